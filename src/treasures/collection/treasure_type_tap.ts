/*
 * Draws one class tab and ties its red dot to that class. `updateData` can run again on the same
 * cell, so it replaces the former callback and applies the selection itself.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** The tab of one class; its dot shows when one of its treasures can be composed or raised. */
@component("TreasureTypeTap")
export class TreasureTypeTap extends ListItem {
  @BindView() bgSel!: Node;
  @BindView(SpriteExtends) imgName!: SpriteExtends;
  @BindView() red!: Node;

  private path = "";

  updateData({ type }: { type: number }): void {
    this.imgName.loadSpriteFrame(`icon_treasure_sign0${type}`, UrlConfig.TREASURE_ATLAS);
    // A cell that is drawn after the selection was made would otherwise keep the look it had
    // before.
    this.itemChoose(this.listId === this.list.selectedIndex);
    // Uses the old path, so it must come before the new one is stored.
    this.deleteCb(this.path, "TreasureTypeTap");
    this.path = `${RedDotConfig.TREASURE_MAIN}|${type}`;
    this.setRedCb(this.path, "TreasureTypeTap", () => (this.red.active = RedDotManager.Instance.isRedDot(this.path)));
  }

  override itemChoose(selected: boolean): void {
    this.imgName.color = selected ? "#fff995" : "#83735b";
    this.bgSel.active = selected;
  }
}
