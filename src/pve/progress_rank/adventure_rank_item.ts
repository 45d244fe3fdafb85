/*
 * Fills one row of the campaign contest's board from a rank entry: the base class shows the
 * player, and this class adds place, stage and title and marks the player's own row.
 */
import type { RankEntry } from "#arenas/rank/schema";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { isOwnEntry, PlayerRow } from "#arenas/rank/player_row";
import { lordTitle } from "#arenas/rank/rank_texts";
import { stageText } from "../campaign/stage_looks";

/** A player below the podium, with the stage reached. */
@component("AdventureRankItem")
export class AdventureRankItem extends PlayerRow {
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblProgress!: Label;

  updateData(entry: RankEntry): void {
    this.showPlayer(entry);
    this.lblRank.text = `${entry.rankOrder}`;
    this.lblProgress.text = stageText(entry.levelId, "~");
    // A missing or zero lordLv counts as 1 for the title; the copy leaves the entry itself
    // unchanged.
    this.lblTitle.text = lordTitle({ ...entry, lordLv: entry.lordLv || 1 });
    markOwnRow(this.bgSp, isOwnEntry(entry));
  }
}
