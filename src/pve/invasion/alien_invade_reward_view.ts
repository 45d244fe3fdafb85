/*
 * Lists the rewards by place in a popup, joining the reward table with the player's own place on
 * the invasion's board. A board that is already at hand fills the list at once; otherwise it is
 * requested, and the event for rank updates fills the list later.
 */
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { AlienInvadeRewardItem } from "./alien_invade_reward_item";

/** What the day's places on the invasion's board bring. */
@component("AlienInvadeRewardView")
export class AlienInvadeRewardView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("排行奖励");
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    if (RankPto.getRank(Rank_Type.ALIEN_INVADE)) this.fill();
    else RankPto.rpc_server_fetch_rank_info(Rank_Type.ALIEN_INVADE);
  }

  private fill(): void {
    const board = RankPto.getRank(Rank_Type.ALIEN_INVADE);
    // The event doesn't say here which board changed, so the one needed may still be missing.
    if (!board) return;
    // Sorting by the first place keeps the best on top whatever the rows' ids are; rows without a
    // scope are left out.
    const rows = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_ALIEN_INVADE_REWARD) ?? {})
      .filter((row) => row?.scope)
      .sort((a, b) => a.scope[0] - b.scope[0]);
    // `rows[i]` exists for each cell because the count below is the length of the same array.
    this.list.onRender = (cell, i) => cell.getComponent(AlienInvadeRewardItem)!.updateData(rows[i]!, board.mine.rankOrder);
    this.list.count = rows.length;
  }
}
