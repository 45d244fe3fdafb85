import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { app } from "#engine/scene/app";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { TouchEvent } from "#engine/input/touch";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";
import type { ItemRow } from "../tables/items";

export interface ItemTipsParams {
  id: number;
  /** What the opener shows; the card tells the amount held. */
  counts?: number;
  /** The middle of the icon that was tapped, in world space, and its height. */
  pos?: Vec2;
  itemH?: number;
}

/** Below the description. */
const MARGIN = 19;

/** A card that explains an item, beside the icon that was tapped; the next touch closes it. */
@component("ItemCommonTips")
export class ItemCommonTips extends BaseView {
  /** The card; its place is that of its upper edge. */
  @BindView() nodeContent!: Node;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblCount!: Label;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(SpriteExtends) bgQua!: SpriteExtends;

  override onLoad(): void {
    super.onLoad();
    this.node.on(TouchEvent.END, this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params?: ItemTipsParams): void {
    super.initView(viewInfo, params);
    if (params) this.initdata(params);
  }

  initdata({ id, pos, itemH }: ItemTipsParams): void {
    const row = ItemPto.getTable(id);
    if (!row) return;
    const { nodeContent } = this;
    const at = pos ? this.node.toLocal(pos) : { x: 0, y: 0 };
    const [right, top] = [app.visibleWidth / 2, app.visibleHeight / 2];
    const room = Math.max(0, right - nodeContent.width / 2);
    nodeContent.x = Math.min(room, Math.max(-room, at.x));
    this.fill(id, row);
    const height = this.lblDesc.node.height - this.lblDesc.node.y + MARGIN;
    // The background follows.
    nodeContent.height = height;
    const half = (Number(itemH) || 0) / 2;
    const above = at.y + half + height;
    if (above > top) nodeContent.y = at.y - half;
    else nodeContent.y = above < -top ? height - top : above;
  }

  private fill(id: number, { name, desc, quality, showCounts }: ItemRow): void {
    this.item.updateData(id, 0, false);
    this.lblName.text = name;
    this.lblName.color = Tools.getColorByQuality(quality);
    this.lblDesc.text = desc;
    this.lblCount.text = showCounts === 1 ? `拥有:${ItemPto.getItemCounts(id)}` : "";
    this.bgQua.loadSpriteFrame(...UrlConfig.getQualityBg(quality));
  }
}
