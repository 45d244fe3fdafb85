/*
 * Lists the chances of the normal appraisal, one cell for each quality. The view joins each
 * quality's pool with its amounts from row 1 of the table, and the cell multiplies the two and
 * hands the results to its `OddsFace`.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { OddsFace } from "#families/odds_face";
import type { AppraisalAmounts, AppraisalPools } from "./tables/treasure_recruit";
import { WHOLE } from "./treasure_recruit_result_item";

interface RateRow {
  qua: number;
  normalRecruit: AppraisalPools[string];
  normalNum?: AppraisalAmounts[string];
}

/** A quality's chances of a whole treasure and of one fragment. */
@component("TreasureRecruitRateItem")
export class TreasureRecruitRateItem extends ListItem {
  updateData({ qua, normalRecruit, normalNum }: RateRow): void {
    // Whole treasure first, then one fragment. Quality 2 gives 3500 * 4100 / 10000 = 1435 and 3500
    // * 5900 / 10000 = 2065, again in 1/10000; together they are its weight of 3500. A missing
    // amount counts as 0.
    const chances = [WHOLE, 1].map((amount) => (normalRecruit.weight * (normalNum?.[amount] ?? 0)) / 10000);
    this.getComponent(OddsFace)!.show({ quality: qua, chances });
  }
}

@component("TreasureRecruitRateView")
export class TreasureRecruitRateView extends BaseView {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const odds = TableManager.Instance.getTable(TableConfig.INFO_TREASURE_RECRUIT, 1)!;
    // Integer keys are walked in ascending order, so the rows run from quality 2 up to 8.
    const rows = Object.entries(odds.normalRecruit).map(([qua, normalRecruit]) => ({
      qua: Number(qua),
      normalRecruit,
      normalNum: odds.normalNum[qua],
    }));
    this.list.onRender = (cell, i) => cell.getComponent(TreasureRecruitRateItem)!.updateData(rows[i]!);
    this.list.count = rows.length;
  }
}
