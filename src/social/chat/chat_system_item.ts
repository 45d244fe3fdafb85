import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { systemTextOf } from "./chat_text";
import type { ChatMsg } from "./schema";

/** A notice of the system in the legion's channel, on one line. */
@component("ChatSystemItem")
export class ChatSystemItem extends ListItem {
  @BindView(Label) lblDesc!: Label;

  updateData(line: ChatMsg): void {
    this.lblDesc.text = systemTextOf(line);
  }
}
