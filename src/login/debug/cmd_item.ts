import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import type { Cmd } from "./cmd_history";

const PADDING = 28;

/** A command in the debug console, as high as its name needs. */
@component("CmdItem")
export class CmdItem extends ListItem {
  @BindView(Label) lblDesc!: Label;
  @BindView() spBg!: Node;

  setCmd(cmd: Cmd): void {
    this.lblDesc.text = cmd.name;
    const height = Math.max(64, this.lblDesc.textHeight + PADDING);
    this.node.height = height;
    this.spBg.height = height;
  }
}
