import { RankPto } from "#arenas/rank/rank_pto";
import type { Rank_Type } from "#arenas/rank/rank_type";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { bandHolds, bandsFrom, bandText, type RankBand, showPlaces, showRewardStrip } from "#families/rank_rewards";
import type { ActParams } from "../weekly/act_records";
import { WeeklyActPto } from "../weekly_act_pto";

type Band = RankBand & { reward: RewardMap[] };

function bandsOf(actId: number): Band[] {
  const rows = TableManager.Instance.getWholeTable(TableConfig.INFO_WEEKLY_ACT_RANK_REWARD) ?? {};
  return bandsFrom(Object.keys(rows)).flatMap((band) => {
    const reward = rows[band.id]![`actRankRwrd_${actId}`];
    return reward ? [{ ...band, reward }] : [];
  });
}

/** A band of places with its reward. */
@component("WeeklyActRankRewardItem")
export class WeeklyActRankRewardItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(List) listItem!: List;
  @BindView() imgSelf!: Node;

  updateData(band: Band, ownRank: number): void {
    showPlaces(this.lblRank, bandText(band, " ~ "));
    this.imgSelf.active = bandHolds(band, ownRank);
    showRewardStrip(this.node, this.listItem, band.reward);
  }
}

/** What the places on a weekly activity's board bring; the player's own band is marked once the board is known. */
@component("WeeklyActRankRewardView")
export class WeeklyActRankRewardView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  private actId = 0;

  private get kind(): Rank_Type {
    return WeeklyActPto.getRankType(this.actId) as Rank_Type;
  }

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, (kind: Rank_Type) => kind === this.kind && this.draw(), this);
  }

  override initView(viewInfo: ViewEntry, params: ActParams): void {
    super.initView(viewInfo, params);
    this.actId = params.actId;
    if (!RankPto.getRank(this.kind)) RankPto.rpc_server_fetch_rank_info(this.kind);
    this.draw();
  }

  private draw(): void {
    const bands = bandsOf(this.actId);
    const ownRank = RankPto.getRank(this.kind)?.mine.rankOrder ?? -1;
    this.list.onRender = (cell, index) => cell.getComponent(WeeklyActRankRewardItem)!.updateData(bands[index]!, ownRank);
    this.list.count = bands.length;
  }
}
