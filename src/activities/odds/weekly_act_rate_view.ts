import type { ViewEntry } from "#core/catalogues/view_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import { qualityTools } from "#core/data/quality_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import { ItemPto } from "#items/item_pto";
import { ACT_Id } from "../act_id";
import type { ActParams } from "../weekly/act_records";
import { VERBS } from "../weekly/games";

/** A quality's chances in 1/10000. */
export interface RateRow {
  quality: number;
  whole?: number;
  fragment?: number;
}

/** A code up to this one is the quality of fragments; above it, ten times the quality of whole items. */
const LAST_FRAGMENT_CODE = 10;

export function rateRows(codes: readonly (readonly [code: number, rate: number])[]): RateRow[] {
  const rows: RateRow[] = [];
  for (const [code, rate] of codes) {
    const known = rows.findLast(({ quality }) => quality === code / 10);
    if (code <= LAST_FRAGMENT_CODE) rows.push({ quality: code, fragment: rate });
    else if (known) known.whole = rate;
    else rows.push({ quality: code / 10, whole: rate });
  }
  return rows;
}

/** The widths of a bar beside another, and of one alone. */
const [HALF, FULL] = [240, 485];

/** A quality's name, and a bar in its colour for each of its chances. */
@component("WeeklyActRateItem")
export class WeeklyActRateItem extends ListItem {
  @BindView(SpriteExtends) imgName!: SpriteExtends;
  @BindView(Sprite) barWhole!: Sprite;
  @BindView(Sprite) barFragment!: Sprite;
  @BindView(Label) lblWhole!: Label;
  @BindView(Label) lblFragment!: Label;

  updateData({ quality, whole, fragment }: RateRow): void {
    const name = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)?.trasureRecruitName;
    this.imgName.loadSpriteFrame(name ?? "", UrlConfig.QUALITY_ATLAS);
    const show = (bar: Sprite, label: Label, rate?: number): void => {
      bar.node.active = rate !== undefined;
      bar.node.width = whole !== undefined && fragment !== undefined ? HALF : FULL;
      bar.color = qualityTools.getQualityColor(quality);
      label.text = percentText(rate ?? 0);
    };
    show(this.barWhole, this.lblWhole, whole);
    show(this.barFragment, this.lblFragment, fragment);
  }
}

/** The chances of a weekly draw by quality, for whole items and for fragments. */
@component("WeeklyActRateView")
export class WeeklyActRateView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(Label) lblTips!: Label;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: ActParams): void {
    super.initView(viewInfo, params);
    const { actId } = params;
    const rules = TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_MISC, actId);
    const verb = actId === ACT_Id.TREA_HUNT || actId === ACT_Id.WAR_SIMULATE ? VERBS[actId] : "";
    const extras = rewardsToArray(rules?.pickExtraRwrd).map(({ id, amount }) => `${ItemPto.getTable(id)?.name}*${amount}`);
    const rows = rateRows(rules?.pickRewardShow ?? []);
    this.bgCommon.setTitle(`${verb}概率`);
    this.lblTips.text = rules?.pickExtraRate ? `每次${verb}有${percentText(rules.pickExtraRate)}几率获得${extras.join("")}` : "";
    this.list.onRender = (cell, index) => cell.getComponent(WeeklyActRateItem)!.updateData(rows[index]!);
    this.list.count = rows.length;
  }
}
