/*
 * Drives two dialogs about the event's rankings: the boards themselves, and the rewards with the
 * player's own standing. Both ask the server through RankPto and draw when UPDATE_RANK_INFO
 * reports that a board has come, reading the board back from RankPto. BHHM_CLOSE closes either of
 * them.
 */
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { getInt64, getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { placeText } from "#families/rank_board";
import { boardTabs, TwoBoardsView } from "../brawl/boards/two_boards_view";
import { showTiers } from "../brawl/rewards/legion_brawl_reward_item";
import { BrawlScope } from "../brawl/schema";
import { TabbedDialog } from "../tabbed_dialog";

const { BHHM_PLAYER, BHHM_LEGION } = Rank_Type;

/** A legion's points come as a pair. */
const pointsOf = ({ score = 0 }: RankEntry): number => (typeof score === "number" ? score : getInt64(score));

/** The players and the legions of the alliance by their points. */
@component("LegionBhhmRankView")
export class LegionBhhmRankView extends TwoBoardsView {
  protected readonly tabs = boardTabs(BHHM_PLAYER, BHHM_LEGION);

  /**
   * Listening starts before any reply can be handled; `onBoard` and `closeView` are inherited
   * here.
   */
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
    EventManager.Instance.on(EventConfig.BHHM_CLOSE, this.closeView, this);
  }

  protected ask(kind: Rank_Type): void {
    RankPto.rpc_server_fetch_rank_info(kind);
  }

  protected boardOf(kind: Rank_Type) {
    return RankPto.getRank(kind);
  }

  protected scoreText(mine: RankEntry): string {
    return getNumberSimplify(pointsOf(mine));
  }
}

/** What the places of the two boards bring, and where the player stands on each. */
@component("LegionBhhmAwardView")
export class LegionBhhmAwardView extends TabbedDialog<BrawlScope> {
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblScore!: Label;

  protected readonly tabs = [
    { type: BrawlScope.PERSON, name: "个 人", title: "个人奖励" },
    { type: BrawlScope.LEGION, name: "军 团", title: "军团奖励" },
  ];
  /**
   * A key with the value undefined means that the board came without a row for the player; a
   * missing key means that no reply has come yet.
   */
  private readonly own = new Map<Rank_Type, RankEntry | undefined>();

  private get kind(): Rank_Type {
    return this.type === BrawlScope.PERSON ? BHHM_PLAYER : BHHM_LEGION;
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
    EventManager.Instance.on(EventConfig.BHHM_CLOSE, this.closeView, this);
  }

  /**
   * Asks once per board, as long as the reply is in; going back to a tab reuses the stored row.
   * The standing is redrawn at once, so the other tab's numbers don't linger during the wait.
   */
  protected showTab(): void {
    if (!this.own.has(this.kind)) RankPto.rpc_server_fetch_rank_info(this.kind);
    this.showStanding();
    showTiers(this.list, this.type, UnLockConfig.BHHM);
  }

  /**
   * Stored under the kind that arrived, not the open tab, so a late reply for the other board
   * can't show up here.
   */
  private onBoard(kind: Rank_Type): void {
    this.own.set(kind, RankPto.getRank(kind)?.mine);
    this.showStanding();
  }

  private showStanding(): void {
    // The test is on the row, not on the points, so a player with 0 points sees 0 and one without
    // a row sees a blank.
    const mine = this.own.get(this.kind);
    this.lblRank.text = `我的排名：${mine ? placeText(mine.rankOrder) : ""}`;
    this.lblScore.text = `我的积分：${mine ? pointsOf(mine) : ""}`;
  }
}
