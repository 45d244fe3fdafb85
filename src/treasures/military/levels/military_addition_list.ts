import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { buildingRow } from "#pve/city/building_pto";
import { bonusesAt, bonusName, bonusValue } from "../bonuses";
import { type MilitaryEntry, MilitaryShowType } from "../military_const";
import { SoldierPto } from "../soldier_pto";
import { MilitaryAdditionItem } from "./military_addition_item";

/** The commander's bonus of a building or a soldier, level by level. */
@component("MilitaryAdditionList")
export class MilitaryAdditionList extends BaseView {
  @BindView(CommonPopupBg1) common!: CommonPopupBg1;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, entry: MilitaryEntry): void {
    super.initView(viewInfo, entry);
    this.common.setCloseCallBack(this.closeView, this);
    const rows = createList(entry);
    this.list.onRender = (cell, index) => {
      const { condDesc, buffDesc, unlock } = rows[index]!;
      cell.getComponent(MilitaryAdditionItem)!.setItemData(index + 1, condDesc, buffDesc, unlock);
    };
    this.list.count = rows.length;
    this.list.scrollTo(rows.findLastIndex(({ unlock }) => unlock));
  }
}

function createList({ showType, id, grade: curGrade }: MilitaryEntry) {
  const building = showType === MilitaryShowType.Building ? buildingRow(id) : undefined;
  const soldier = building ? undefined : SoldierPto.getSoldierTable(id);
  const ladder = building?.cmderProps ?? soldier?.buff ?? {};
  return Object.keys(ladder)
    .map(Number)
    .map((lv) => {
      const bonus = bonusesAt(ladder, lv)[0]!;
      const buffDesc = `${bonusName(bonus)}  ${bonusValue(bonus, String)}`;
      return { condDesc: `${(building ?? soldier)!.name}${lv}级`, buffDesc, unlock: curGrade >= lv };
    });
}
