/*
 * Fits the shared two-board view to the brawl: it names the two boards, sends the request that
 * belongs to each and reads the result back from `LegionBrawlPto`. Requests return nothing here,
 * so the update event is what tells the view that a board has come.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { component } from "#engine/scene/component";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { boardTabs, TwoBoardsView } from "./two_boards_view";

/** The brawl's players and legions by their score. */
@component("LegionBrawlRankView")
export class LegionBrawlRankView extends TwoBoardsView {
  protected readonly tabs = boardTabs(Rank_Type.LEGION_BRAWL_PERSON, Rank_Type.LEGION_BRAWL_LEGION);

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_RANK_UPDATE, this.onBoard, this);
  }

  protected ask(kind: Rank_Type): void {
    if (kind === Rank_Type.LEGION_BRAWL_PERSON) LegionBrawlPto.rpc_server_legion_brawl_person_rank();
    else LegionBrawlPto.rpc_server_legion_brawl_legion_rank();
  }

  protected boardOf(kind: Rank_Type) {
    return LegionBrawlPto.getRankData(kind);
  }

  /**
   * The score is written out in full, and an entry without one reads 0.
   */
  protected scoreText({ score = 0 }: RankEntry): string {
    return String(score);
  }
}
