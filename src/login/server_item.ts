import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import type { InternalServerEntry } from "./login_config";

/** A server on the login screen of internal builds. */
@component("ServerItem")
export class ServerItem extends ListItem {
  @BindView(Label) buttonLabel!: Label;

  setServerInfo(entry: InternalServerEntry): void {
    this.buttonLabel.text = entry.serverName;
  }
}
