/*
 * Shows a price on a tab and keeps its dot in step with one red-dot path. updateData moves the
 * callback whenever the cell is given another path, so a reused cell follows only its latest one.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

const KEY = "GiftRecItem";

/** The tab of a tier of the first purchase; it follows its red dot by itself. */
@component("ActivityFristTapItem")
export class ActivityFristTapItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;
  @BindView() red!: Node;

  private redPath = "";

  updateData(moneyText: string, redPath?: string): void {
    this.lblPrice.text = moneyText;
    // Without a path, the callback and the dot stay as they were.
    if (!redPath) return;
    if (redPath === this.redPath) return this.updateRed();
    // Must run while the field still holds the old path, or that path's callback would stay
    // registered and go on redrawing this cell.
    this.deleteCb(this.redPath, KEY);
    this.redPath = redPath;
    this.setRedCb(redPath, KEY, () => this.updateRed());
  }

  choose(chosen: boolean): void {
    this.img.loadSpriteFrame(chosen ? "btn_sc_01" : "btn_sc_02", UrlConfig.GIFT_FRIST_ATLAS);
  }

  private updateRed(): void {
    this.red.active = RedDotManager.Instance.isRedDot(this.redPath);
  }
}
