import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { showWithAtlas } from "#core/resources/rich_atlas";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";

/** A price: its text, and before it a frame of the atlas if there is one. */
export function showPriceText(label: RichText, text: string, atlas?: string, frame?: string): void {
  showWithAtlas(label, atlas ? `<img src='${frame}'/>${text}` : text, atlas);
}

/** The tab of one offer, with its price. */
@component("GiftRecItem")
export class GiftRecItem extends ListItem {
  @BindView(RichText) lblPrice!: RichText;
  @BindView() red!: Node;

  private redPath = "";

  updateData(text: string, atlas?: string, frame?: string, redPath = ""): void {
    showPriceText(this.lblPrice, text, atlas, frame);
    this.deleteCb(this.redPath, "GiftRecItem");
    this.redPath = redPath;
    this.setRedCb(redPath, "GiftRecItem", () => (this.red.active = RedDotManager.Instance.isRedDot(redPath)));
  }
}
