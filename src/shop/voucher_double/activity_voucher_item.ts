import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { productOf } from "#families/price";
import { ActivityVoucherPto } from "./activity_voucher_pto";

/** The higher the multiplier, the larger and brighter its figure. */
const LOOKS = [
  ["icon_mrcz_01", 48, "#f3e7c2"],
  ["icon_mrcz_02", 54, "#f8eb7d"],
  ["icon_mrcz_03", 60, "#ffcd33"],
] as const;

/** One pack of the voucher doubling, face down until the draw. */
@component("ActivityVoucherItem")
export class ActivityVoucherItem extends ListItem {
  @BindView() pnlNone!: Node;
  @BindView() pnlDraw!: Node;
  @BindView() nodeSelect!: Node;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) lblRatio!: Label;
  @BindView(Label) lblPrice!: Label;
  @BindView(Label) lblGet!: Label;
  @BindView(Label) lblGetExt!: Label;

  updateDate(index: number): void {
    const { productId, rate } = ActivityVoucherPto.vdInfo!.pids[index]!;
    const product = productId ? productOf(productId) : undefined;
    this.pnlNone.active = !product;
    this.pnlDraw.active = !!product;
    this.itemChoose(this.selected);
    if (!product) return;
    const [icon, size, color] = LOOKS[index] ?? LOOKS[2];
    this.imgIcon.loadSpriteFrame(icon, UrlConfig.ACTIVITY_ATLAS);
    Object.assign(this.lblRatio, { text: `${rate / 10}`, size, color });
    this.lblPrice.text = `¥${product.CNY}`;
    this.lblGet.text = product.product_name;
    this.lblGetExt.text = `得${((rewardsToArray(product.reward)[0]?.amount ?? 0) * rate) / 10}券！`;
  }

  override itemChoose(selected: boolean): void {
    this.nodeSelect.active = ActivityVoucherPto.isBought ? this.listId === ActivityVoucherPto.getBoughtIdx() : selected;
  }
}
