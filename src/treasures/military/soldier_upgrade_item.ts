/*
 * Shows one training item as a list cell: quality frame, icon, shortened count and red dot.
 * updateData draws the cell and also stores the id and count, because a later click passes those
 * stored values to the item's view. The selection mark is switched separately, through itemChoose
 * when the list makes a choice or directly through setItemSelect.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";

/** An item with which soldiers are trained. */
@component("SoldierUpgradeItem")
export class SoldierUpgradeItem extends ListItem {
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;
  @BindView(Label) lblCounts!: Label;
  @BindView() imgSelect!: Node;
  @BindView() redDot!: Node;

  private itemId = 0;
  private count = 0;

  updateData(itemId: number, count: number): void {
    const row = ItemPto.getTable(itemId);
    // An id without a row changes nothing: the cell keeps its former pictures and the id and count
    // that openView hands on.
    if (!row) return;
    this.itemId = itemId;
    this.count = count;
    this.imgQuality.loadSpriteFrame(...UrlConfig.getQualityFrame(row.quality));
    this.itemIcon.loadSpriteFrame(UrlConfig.getItemIcon(row.icon));
    this.lblCounts.text = Tools.getNumberSimplify(count);
    this.redDot.active = count > 0;
  }

  override itemChoose(selected: boolean): void {
    this.setItemSelect(selected);
  }

  setItemSelect(on: boolean): void {
    this.imgSelect.active = on;
  }

  onClick(): void {
    playClick();
    this.openView();
  }

  openView(): void {
    JumpViewUtils.clickItemShowView(this.itemId, this.count, this.node);
  }
}
