import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { TouchEvent } from "#engine/input/touch";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { ItemCategory, ItemPto } from "../item_pto";
import { drawStars } from "./star_row";
import type { ItemRow } from "../tables/items";

/** An item id, or a record with one and perhaps with its row at hand. */
export type ItemLike = number | string | { id: number; table?: ItemRow };

const COUNT_SIZE = 24;
/** An icon has room for seven digits. */
const WHOLE_BELOW = 10_000_000;
/** From this quality on a light runs round the icon. */
export const SHINING = 5;

/** A whole number as long as the icon has room for it. */
export const countText = (count: number): string => (Math.abs(count) < WHOLE_BELOW ? `${count}` : Tools.getNumberSimplify(count));

/**
 * The icon of an item on every screen: quality frame, picture or general's head, count. It shows what it was given last,
 * and a tap explains the item.
 */
@component("ItemBase")
export class ItemBase extends ListItem {
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;
  @BindView(Label) lblCounts!: Label;
  @BindView(Label) lblNameItem!: Label;
  @BindView() imgFragment!: Node;
  @BindView() starNode!: Node;
  @BindView() starNodeBg!: Node;
  /** Holds the glow that invites to a tap. */
  @BindView() nodeEft!: Node;
  /** Holds the light of valuable items. */
  @BindView() actNode!: Node;

  private _itemId = 0;
  private _table?: ItemRow;
  private _counts = 0;
  private _isClick = false;
  /** The quality whose light runs now. */
  private shining = 0;
  private _eft: ActionEffect | null = null;

  override onLoad(): void {
    super.onLoad();
    this.node.on(TouchEvent.END, this.onClick, this);
  }

  updateData(
    item: ItemLike,
    counts = 0,
    isClick = true,
    gray = false,
    showName = false,
    showCountAlways = false,
    nameInQualityColor = false,
  ): void {
    const record = typeof item === "object" ? item : { id: Number(item) };
    if (typeof record.id !== "number") return;
    const row = record.table ?? ItemPto.getTable(record.id);
    this._table = row;
    if (!row) return console.error("物品表没有：", item);
    this._itemId = record.id;
    this._counts = counts;
    this._isClick = isClick;
    this.lblNameItem.node.active = showName;
    this.lblNameItem.text = row.name;
    this.lblNameItem.color = nameInQualityColor ? Tools.getQualityColor(row.quality) : "#ffffff";
    this.imgQuality.loadSpriteFrame(...UrlConfig.getQualityFrame(row.quality));
    this.showPicture(row);
    this.showCount(counts > 0 || showCountAlways);
    this.imgQuality.gray = gray;
    this.itemIcon.gray = gray;
    this.shine(gray || row.quality < SHINING ? 0 : row.quality);
  }

  private showPicture(row: ItemRow): void {
    const isFragment = row.category === ItemCategory.general_frag;
    this.imgFragment.active = isFragment;
    this.showGeneralStar(0);
    if (!isFragment && row.category !== ItemCategory.general) return this.drawIcon(UrlConfig.getItemIcon(row.icon));
    const { generalId = this._itemId, star = 0 } = (row.extraData ?? {}) as { generalId?: number; star?: number };
    const general = isFragment ? ItemPto.getGeneralFragment(this._itemId) : generalId;
    this.showGeneralStar(star);
    if (!TableManager.Instance.getTable(TableConfig.INFO_GENERALS, general)) console.error("武将表没有：", general);
    const looks = TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, general);
    if (looks) this.drawIcon(looks.head, UrlConfig.GENERAL_HEAD_ATLAS);
  }

  /** Until the picture has come there is none: that of the cell's former item would be a wrong promise. */
  private drawIcon(name: string, atlas?: string): void {
    if (this.itemIcon.src !== name) this.itemIcon.frame = null;
    this.itemIcon.loadSpriteFrame(name, atlas);
  }

  private showCount(shown: boolean): void {
    const label = this.lblCounts;
    label.node.active = shown;
    if (!shown) return;
    label.text = countText(this._counts);
    label.color = this._counts < 0 ? "#ff0000" : "#ffffff";
    label.size = Math.floor(COUNT_SIZE * (2 - this.shrunk()));
  }

  /** How much smaller than drawn the icon stands on the screen: its count stays readable. */
  private shrunk(): number {
    let node: Node | null = this.node;
    for (let i = 0; node && i < 5 && !node.getComponent(List); i++, node = node.parent) {
      if (node.scaleX < 1) return node.scaleX;
    }
    return 1;
  }

  private shine(quality: number): void {
    if (quality === this.shining) return;
    this.shining = quality;
    EffectManager.Instance.checkAndDelete(this.actNode);
    if (quality) EffectManager.Instance.showEft(`tx_ui_kuang_0${quality}`, 0, null, EffectType.ACTION, this.actNode);
  }

  /** The stars of a general, five in each colour. */
  showGeneralStar(stars: number): void {
    this.starNode.active = stars > 0;
    this.starNodeBg.active = stars > 0;
    if (stars > 0) drawStars(this.starNode, stars);
  }

  setCunts(counts: number): void {
    this._counts = counts;
    this.lblCounts.node.active = true;
    this.lblCounts.text = countText(counts);
  }

  setLabelColor(color: string): void {
    this.lblCounts.color = color;
  }

  onClick(): void {
    if (!this._isClick) return;
    playClick();
    this.openView();
  }

  /** Explains the item. */
  openView(): void {
    if (this._table) JumpViewUtils.clickItemShowView(this._itemId, this._counts, this.node);
  }

  /** The glow of something that can be taken now. */
  updateEft(on = true): void {
    if (on) this.playEft();
    else this.removeEft();
  }

  playEft(): void {
    if (this._eft?.isNostate) this.removeEft();
    this._eft ??= EffectManager.Instance.showEft("tx_ui_lg_huang", 0, null, EffectType.ACTION, this.nodeEft);
  }

  removeEft(): void {
    this._eft?.destroy();
    this._eft = null;
  }

  override onDestroy(): void {
    super.onDestroy();
    this.removeEft();
  }
}
