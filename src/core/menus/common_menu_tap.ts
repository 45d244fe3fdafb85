import { component } from "#engine/scene/component";
import { BindView } from "../views/bind_view";
import { CommonGameTap } from "./common_game_tap";
import { EffectManager, EffectType } from "../effects/effect_manager";
import { ListItem } from "../widgets/list_item";
import type { MenuTapData } from "./menu_tap_data";
import { RedDotManager } from "../red_dots/red_dot_manager";

/** One tab of a `CommonMenuView`. */
@component("CommonMenuTap")
export class CommonMenuTap extends ListItem {
  @BindView(CommonGameTap) gameTap!: CommonGameTap;

  private _info?: MenuTapData;
  private _redKey = "";

  updateData(tap: MenuTapData, width = 220): void {
    // The cell may have shown another tab before.
    if (tap !== this._info) this.deleteCb(this._redKey, "CommonMenuTap");
    this._info = tap;
    this.node.width = width;
    this.gameTap.updateData(tap.iconTitle, this.listId < this.list.count - 1, width, false);
    this.setSelect(this.listId === this.list.selectedIndex);
    if (tap.redConfig) this.updateRedKey(tap.redConfig);
  }

  get info(): MenuTapData | undefined {
    return this._info;
  }

  /** The chosen look; a tap also sparkles. */
  setSelect(on: boolean, withEffect = false): void {
    this.gameTap.itemChoose(on);
    if (on && withEffect) EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, this.node);
  }

  updateRed(): void {
    this.gameTap.red.active = RedDotManager.Instance.isRedDot(this._redKey);
  }

  /** Follows another red dot from now on. */
  updateRedKey(key: string): void {
    if (this._redKey && this._redKey !== key) this.deleteCb(this._redKey, "CommonMenuTap");
    this._redKey = key;
    this.setRedCb(key, "CommonMenuTap", this.updateRed);
  }
}
