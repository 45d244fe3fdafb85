/*
 * Shows a weapon's name, amount held, description and a list of attributes whose length varies.
 * The opener passes the attributes along with the id; `initView` keeps them in `_lvAttr`,
 * `arrange` moves the parts below the list to fit, and setting the list's count comes last. The
 * list then draws its cells through `onRender`, which reads `_lvAttr` by index.
 */
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Tools } from "#core/data/tools";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";
import { ItemTipsAttrRender, type TipsAttribute } from "./item_tips_attr_render";

/**
 * Height of one attribute's row, without the gap.
 */
const ROW = 30;

/** A card about a weapon, with the attributes of its level between the icon and the description. */
@component("ItemWeaponTips")
export class ItemWeaponTips extends BaseView {
  /** The card; what is below the attributes moves with their number. */
  @BindView() nodeContent!: Node;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblCount!: Label;
  @BindView(Label) lblPart!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(List) listLvAttr!: List;
  @BindView() imgLine!: Node;

  private _lvAttr: readonly TipsAttribute[] = [];

  override onLoad(): void {
    super.onLoad();
    // The field is read at each render, so replacing the array in `initView` needs no new handler.
    this.listLvAttr.onRender = (cell, index) => cell.getComponent(ItemTipsAttrRender)!.setStr(this._lvAttr[index]!);
  }

  override initView(viewInfo: ViewEntry, params?: { id: number; attributes?: readonly TipsAttribute[] }): void {
    super.initView(viewInfo, params);
    const row = params && ItemPto.getTable(params.id);
    if (!row) return;
    this.lblName.text = row.name;
    this.lblName.color = Tools.getColorByQuality(row.quality);
    this.lblCount.text = `拥有: ${ItemPto.getItemCounts(params.id)}`;
    this.lblDesc.text = row.desc;
    this.item.updateData(params.id);
    this._lvAttr = params.attributes ?? [];
    this.arrange();
    // The count must match `_lvAttr`, already replaced above, or a cell would get undefined.
    this.listLvAttr.count = this._lvAttr.length;
  }

  /**
   * Works from top to bottom, each place resting on the one before. With the list at -100 and 100
   * high, the line lies at -254 and the description at -310; if that is 40 high, the card becomes
   * 40 + 310 + 60 = 410.
   */
  private arrange(): void {
    const { listLvAttr, imgLine, lblDesc } = this;
    listLvAttr.node.height = this.calH(this._lvAttr);
    // The list hangs from its upper edge.
    listLvAttr.view!.y = -listLvAttr.node.height / 2;
    imgLine.y = listLvAttr.node.y - listLvAttr.node.height - 54;
    lblDesc.node.y = imgLine.y - 56;
    this.nodeContent.height = lblDesc.node.height - lblDesc.node.y + 60;
  }

  /**
   * Gaps lie only between rows: three rows with a gap of 5 take 90 + 10 = 100. No rows give 0,
   * where the formula would give minus one gap.
   */
  calH(rows: readonly TipsAttribute[]): number {
    return rows.length ? ROW * rows.length + this.listLvAttr.gapY * (rows.length - 1) : 0;
  }
}
