import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { OddsFace } from "#families/odds_face";

/** Whose odds are shown. */
export enum RateType {
  Recruit = 0,
  /** The research of war tactics. */
  war = 1,
}

export interface RateParams {
  type: RateType;
  /** The row of the type's table. */
  id: number;
}

/** The chances of one quality, in 1/10000: of a whole general, and of fragments. */
export interface RateLine {
  qua: number;
  wholeRate?: number;
  fragment?: number;
}

const [HEAD, LINE, FOOT] = [92, 60, 40];
const FRAGMENT_ICON = "item_200100";

function linesOf({ type, id }: RateParams): RateLine[] {
  const tables = TableManager.Instance;
  const weights = (): [number, number][] => tables.getTable(TableConfig.INFO_ZHANFA_MISC, id)?.qualityWeight ?? [];
  const chances: Record<number, number> =
    type === RateType.war
      ? Object.fromEntries(weights().map(([chance, quality]) => [quality, chance]))
      : (tables.getTable(TableConfig.INFO_RECRUIT, id)?.qualityRate ?? {});
  return Object.entries(chances).map(([qua, wholeRate]) => ({ qua: Number(qua), wholeRate }));
}

/** One line of odds: a single share over the whole width, or two side by side. */
@component("RecruitActRateItem")
export class RecruitActRateItem extends ListItem {
  @BindView(OddsFace) oneShare!: OddsFace;
  @BindView(OddsFace) twoShares!: OddsFace;

  updateData({ qua, wholeRate, fragment }: RateLine, type = RateType.Recruit): void {
    const shares = [
      { chance: wholeRate, icon: type === RateType.war ? "item_103201" : "item_200101" },
      { chance: fragment, icon: FRAGMENT_ICON },
    ].filter(({ chance }) => chance !== undefined);
    if (!shares.length) return;
    this.oneShare.node.active = shares.length === 1;
    this.twoShares.node.active = shares.length === 2;
    const face = shares.length === 1 ? this.oneShare : this.twoShares;
    face.show({ quality: qua, chances: shares.map(({ chance }) => chance), icons: shares.map(({ icon }) => icon) });
  }
}

/** The chance of each quality in a draw; the panel is as high as its lines. */
@component("RecruitRateView")
export class RecruitRateView extends BaseView {
  @BindView(List) list!: List;
  @BindView(Label) lblTitile!: Label;
  @BindView() viewNode!: Node;

  override initView(viewInfo: ViewEntry, params: RateParams): void {
    super.initView(viewInfo, params);
    const lines = linesOf(params);
    this.lblTitile.text = params.type === RateType.war ? "研究概率" : "点将概率";
    this.viewNode.height = HEAD + LINE * lines.length + FOOT;
    this.viewNode.y = this.viewNode.height / 2;
    this.list.onRender = (cell, i) => cell.getComponent(RecruitActRateItem)!.updateData(lines[i]!, params.type);
    this.list.count = lines.length;
  }
}
