/*
 * Adds up the attributes of the owned treasures class by class and lays them out as a list of
 * lists. On opening, `TreasureAttrView` builds one group for each class through `sumUp`, and its
 * list hands each group to a `TreasureAttrItem`, which sizes itself and passes single entries on
 * to `TreasureAttrAttrItem`. The groups are worked out once in `initView` and kept by the render
 * callback, so a treasure raised while the popup is open does not change them.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { getInt64, getNumberSimplify } from "#core/text/number_text";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import { TreasureMainPto } from "../treasure_main_pto";
import type { TreasureRecord } from "./schema";
import type { TreasureAttrs } from "./stage_rules";
import { attrName } from "./treasure_look";

interface AttrEntry {
  key: number;
  value: number;
  /** A special attribute, whose value is in hundredths of a percent. */
  sp?: boolean;
}

interface AttrGroup {
  type: number;
  list: AttrEntry[];
}

/** What the background adds to the height of a group's entries. */
const MARGIN = 30;

/** The attributes of treasures together, one entry for each name. */
function sumUp(treasures: readonly TreasureRecord[]): AttrEntry[] {
  // One record goes into each call and the totals are read from it afterwards, so two treasures
  // that give 200 and 300 on the same row end up as 500, which is 5 percent.
  const sums: TreasureAttrs = {};
  for (const { tid, star } of treasures) TreasureMainPto.getTreasureSpAttr(tid, star, sums);
  const byName = new Map<string, AttrEntry>();
  for (const [key, value] of Object.entries(sums)) {
    // Different rows can bear one name, and those are merged under the key met first. A row
    // without a name keeps its key here and is left blank by the cell.
    const name = attrName(key) ?? key;
    const entry = byName.get(name) ?? { key: Number(key), value: 0, sp: true };
    entry.value += value;
    byName.set(name, entry);
  }
  return [...byName.values()].toSorted((a, b) => TreasureMainPto.getSortKey(a.key) - TreasureMainPto.getSortKey(b.key));
}

@component("TreasureAttrAttrItem")
export class TreasureAttrAttrItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblVal!: Label;

  updateData(entry?: AttrEntry): void {
    const name = entry && attrName(entry.key);
    this.lblName.text = name ?? "";
    this.lblVal.text = !entry || !name ? "" : entry.sp ? percentText(entry.value) : Math.floor(entry.value);
  }
}

/** The bonuses of one class; as high as they need. */
@component("TreasureAttrItem")
export class TreasureAttrItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(List) listAttr!: List;
  @BindView() bgContent!: Node;
  @BindView() imgLine!: Node;

  updateData({ type, list }: AttrGroup): void {
    const entries = this.listAttr;
    // Entries stand two to a row, with no gap after the last row. Five entries with cells 30 high
    // and a gap of 10 give 3 * 40 - 10 = 110; an empty list would give -10 without the lower
    // bound.
    const height = Math.max(0, Math.ceil(list.length / 2) * (entries.cellHeight + entries.gapY) - entries.gapY);
    this.lblName.text = `${Tools.getTreasureName(type)}加成`;
    entries.node.height = height + 1;
    entries.onRender = (cell, i) => cell.getComponent(TreasureAttrAttrItem)!.updateData(list[i]);
    entries.count = list.length;
    this.bgContent.height = height + MARGIN;
    this.imgLine.height = height;
    // Needs the background's new height, so it comes after that is set. With the background at y
    // -40 and 140 high, line and list are centred on -110 and the item becomes 180 high.
    this.imgLine.y = entries.node.y = this.bgContent.y - this.bgContent.height / 2;
    this.node.height = this.bgContent.height - this.bgContent.y;
  }
}

/** What all treasures add to each class, and their power. */
@component("TreasureAttrView")
export class TreasureAttrView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Label) warNum!: Label;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const owned = TreasureMainPto.treasureList;
    // The keys are strings, and the strict comparison with the row's `type` needs numbers. Classes
    // without any attribute are dropped.
    const groups = Object.keys(TreasureMainPto.getReasureTypeDic())
      .map(Number)
      .map((type) => ({ type, list: sumUp(owned.filter(({ tid }) => TreasureMainPto.getTable(tid)?.type === type)) }))
      .filter(({ list }) => list.length);
    this.nodeEmpty.active = !owned.length;
    this.list.node.active = owned.length > 0;
    this.list.onRender = (cell, i) => cell.getComponent(TreasureAttrItem)!.updateData(groups[i]!);
    this.list.count = groups.length;
    this.warNum.text = getNumberSimplify(owned.reduce((sum, { force }) => sum + getInt64(force), 0));
  }
}
