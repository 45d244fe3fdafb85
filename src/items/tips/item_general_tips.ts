/*
 * Fills a card with an item's name, rarity, description and icon when the view opens. `initView`
 * looks up the item's row, keeps it, sets the texts and the card's height, then hands the count to
 * `updateItem`, which draws the icon part. `updateItem` can be called again to change the count,
 * but only after `initView` has found a row.
 */
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { countText } from "../icons/item_base";
import type { ItemTipsParams } from "./item_common_tips";
import { ItemPto } from "../item_pto";
import type { ItemRow } from "../tables/items";

/** Below the description. */
const MARGIN = 52;

/** A card about an item that names its rarity. */
@component("ItemGeneralTips")
export class ItemGeneralTips extends BaseView {
  @BindView() nodeCotent!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblType!: Label;
  @BindView(Label) lblCounts!: Label;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(SpriteExtends) bgQua!: SpriteExtends;
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;

  /**
   * Stays undefined until an item with a known id is shown.
   */
  private _table?: ItemRow;

  override initView(viewInfo: ViewEntry, params?: ItemTipsParams): void {
    super.initView(viewInfo, params);
    const row = params && ItemPto.getTable(params.id);
    // Without parameters or a known item the card keeps what it had.
    if (!row) return;
    this._table = row;
    const color = Tools.getColorByQuality(row.quality);
    this.lblName.text = row.name;
    this.lblName.color = color;
    this.lblType.text = Tools.getDescByQuality(row.quality);
    this.lblType.color = color;
    this.lblDesc.text = row.desc;
    this.bgQua.loadSpriteFrame(...UrlConfig.getQualityBg(row.quality));
    // Measured after the text is set, since its length decides the height. `y` is negative below
    // the card's upper edge: a description 60 high at -100 gives 60 + 100 + 52 = 212.
    this.nodeCotent.height = this.lblDesc.node.height - this.lblDesc.node.y + MARGIN;
    // Without a count from the opener, 0 hides the number.
    this.updateItem(params.counts ?? 0);
  }

  /**
   * Reads the kept row, so calling it before a row is found throws.
   */
  updateItem(count: number): void {
    const { quality, icon } = this._table!;
    this.imgQuality.loadSpriteFrame(Tools.getTroopsGenByQuality(quality), UrlConfig.COMMON_ATLAS);
    this.imgFrame.loadSpriteFrame(...UrlConfig.getQualityFrame2(quality));
    this.itemIcon.loadSpriteFrame(UrlConfig.getItemIcon(icon));
    this.lblCounts.node.active = count > 0;
    this.lblCounts.text = countText(count);
  }
}
