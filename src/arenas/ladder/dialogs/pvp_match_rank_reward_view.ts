import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { MatchPto } from "../match_pto";
import { PvpMatchRankRewardItem } from "./pvp_match_rank_reward_item";

/** The ladder's achievements; it opens at the first that can be claimed. */
@component("PvpMatchRankRewardView")
export class PvpMatchRankRewardView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;

  override onLoad(): void {
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPATE_MATCH_USER_INFO, () => this.list.refresh(), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const rows = MatchPto.achievements;
    this.list.onRender = (cell, i) => cell.getComponent(PvpMatchRankRewardItem)!.setData(rows[i]![1], rows[i]![0]);
    this.list.count = rows.length;
    const first = rows.findIndex(([id, row]) => MatchPto.isClaimable(id, row));
    this.list.scrollTo(Math.max(0, first));
  }
}
