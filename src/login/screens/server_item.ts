import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { InternalServerEntry } from "../flow/login_config";

/** A server on the login screen of internal builds. */
@component("ServerItem")
export class ServerItem extends ListItem {
  @BindView(Label) buttonLabel!: Label;

  setServerInfo(entry: InternalServerEntry): void {
    this.buttonLabel.text = entry.serverName;
  }
}
