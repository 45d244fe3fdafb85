/*
 * Draws one button of the own card's grid: its picture and, if the entry names one, its red dot.
 * The list hands an entry to updateData, which also moves the cell's red dot callback from the
 * former key to the new one. The callback then keeps the dot current without the list drawing the
 * cell again.
 */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { ProfileButtonEntry } from "./profile_buttons";

const RED_KEY = "SelfInfoItem";

/** One of the round buttons below the own card. */
@component("SelfInfoItem")
export class SelfInfoItem extends ListItem {
  @BindView(SpriteExtends) btn!: SpriteExtends;
  @BindView() red!: Node;
  private redKey = "";

  /**
   * A cell may get another entry later. With an unchanged key the callback stays as it is;
   * otherwise the old one is removed first, or the former entry's dot would still act on this
   * cell.
   */
  updateData({ btnImg, red = "" }: ProfileButtonEntry): void {
    this.btn.loadSpriteFrame(btnImg, UrlConfig.PERSONAL_INFO_ATLAS);
    if (red === this.redKey) return;
    if (this.redKey) this.deleteCb(this.redKey, RED_KEY);
    // Stored before the new callback is set, because updateRed reads the key from here.
    this.redKey = red;
    this.red.active = false;
    if (red) this.setRedCb(red, RED_KEY, this.updateRed);
  }

  /**
   * An arrow function, so that "this" is still the cell when the red dot code calls it.
   */
  private readonly updateRed = (): void => {
    this.red.active = RedDotManager.Instance.isRedDot(this.redKey);
  };
}
