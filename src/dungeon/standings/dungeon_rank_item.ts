/*
 * Fills one row of the rank list, for a player or for a team. The kind handed over with the entry
 * decides the wording, which row counts as one's own and what a tap on the head opens.
 */
import { isOwnEntry, PlayerRow } from "#arenas/rank/player_row";
import { lordTitle, serverText } from "#arenas/rank/rank_texts";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { DungeonPto } from "../dungeon_pto";
import { openTeamDetails, TeamSource } from "../team/seats";

/** A player or a team below the podium; the head opens the one's card or the other's details. */
@component("DungeonRankItem")
export class DungeonRankItem extends PlayerRow {
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(Label) lblProgress1!: Label;

  /**
   * Kept from the last `updateData`, because `onClickHead` is given no kind.
   */
  private isTeam = false;

  updateData(entry: RankEntry, kind: Rank_Type): void {
    this.isTeam = kind === Rank_Type.DUNGEON_TEAM;
    // Comes before the labels below, so that for a team the captain's wording is what stays in
    // `lblName`.
    this.showPlayer(entry);
    markOwnRow(this.bgSp, this.isTeam ? entry.teamId === DungeonPto.info?.teamId : isOwnEntry(entry));
    this.lblRank.text = `${entry.rankOrder}`;
    if (this.isTeam) this.lblName.text = `队长：${entry.name}`;
    this.lblTitle.text = this.isTeam ? `ID：${entry.teamId}` : lordTitle(entry);
    this.lblProgress.text = `${entry.score ?? 0}`;
    this.lblProgress1.text = serverText(entry);
  }

  override onClickHead(): void {
    if (this.isTeam) openTeamDetails({ type: TeamSource.BOARD, info: this._data });
    else super.onClickHead();
  }
}
