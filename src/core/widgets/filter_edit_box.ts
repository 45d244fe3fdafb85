import { component } from "#engine/scene/component";
import { EditBox, EditEvent } from "#engine/input/edit_box";
import { ClientConfig } from "../settings/client_config";
import { TextTools } from "../text/text_tools";

/** An edit box for names and notices: masks forbidden words when the player has finished, while the filter is on. */
@component("FilterEditBox")
export class FilterEditBox extends EditBox {
  override onLoad(): void {
    if (ClientConfig.isOpenTxtFilter) this.node.on(EditEvent.ENDED, this.onEditEnded, this);
  }

  override onDestroy(): void {
    this.node.off(EditEvent.ENDED, this.onEditEnded, this);
  }

  private onEditEnded(): void {
    this.text = TextTools.fliterStr(this.text);
  }
}
