/*
 * Lists each camp with its bonuses. The rows of the whole table are grouped by camp, and each cell
 * gets its camp and that camp's rows; how many generals count is worked out in HomeBuffItem. A
 * missing table gives an empty list.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { HomeBuffItem } from "./home_buff_item";

/** What generals of one camp give each other, and which of it the line-up has. */
@component("TeamBuffView")
export class TeamBuffView extends BaseView {
  @BindView(List) list!: List;
  @BindView(Button) btnClose!: Button;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const rows = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_GENERAL_TEAM_BUFF) ?? {});
    // A set keeps the order of first appearance, so rows for camps 1, 1, 2, 2 give the cells 1 and
    // 2.
    const camps = [...new Set(rows.map(({ homeCond }) => homeCond))];
    this.list.onRender = (cell, i) =>
      cell.getComponent(HomeBuffItem)!.updateData(
        camps[i]!,
        rows.filter(({ homeCond }) => homeCond === camps[i]),
      );
    this.list.count = camps.length;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.closeView();
  }
}
