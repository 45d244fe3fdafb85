import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { ListItem } from "#core/widgets/list_item";
import type { RewardEntry } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { TouchEvent } from "#engine/input/touch";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { countText, SHINING } from "./item_base";
import { ItemPto } from "../item_pto";
import type { ItemRow } from "../tables/items";

/** An item on a disc, as wheels and draws show their prizes. */
@component("ItemBaseRound")
export class ItemBaseRound extends ListItem {
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;
  @BindView(Label) lblCounts!: Label;
  @BindView() actNode!: Node;

  private _table?: ItemRow;
  private _item?: RewardEntry;
  private _isClick = false;

  override onLoad(): void {
    super.onLoad();
    this.node.on(TouchEvent.END, this.onClick, this);
  }

  updateData(item: RewardEntry, isClick = true): void {
    const row = ItemPto.getTable(item.id);
    this._table = row;
    if (!row) return console.error("物品表没有：", item.id);
    this._item = item;
    this._isClick = isClick;
    this.lblCounts.text = countText(item.amount);
    const quality = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, row.quality);
    this.imgQuality.loadSpriteFrame(quality?.duobaoBg, UrlConfig.QUALITY_ATLAS);
    this.itemIcon.loadSpriteFrame(UrlConfig.getItemIcon(row.icon));
    EffectManager.Instance.checkAndDelete(this.actNode);
    if (row.quality >= SHINING) EffectManager.Instance.showEft(`tx_ui_quan_0${row.quality}`, 0, null, EffectType.ACTION, this.actNode);
  }

  onClick(): void {
    if (!this._isClick) return;
    playClick();
    this.openView();
  }

  /** Explains the item. */
  openView(): void {
    if (this._table && this._item) JumpViewUtils.clickItemShowView(this._item.id, this._item.amount, this.node);
  }
}
