import { isOwnEntry, PlayerRow } from "#arenas/rank/player_row";
import type { RankEntry } from "#arenas/rank/schema";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markOwnRow, showPlace } from "#families/rank_board";
import { ACT_Id } from "../act_id";

/** A player's row for a weekly board without a podium. */
@component("WeeklyActRankItem")
export class WeeklyActRankItem extends PlayerRow {
  @BindView(SpriteExtends) bgRank1!: SpriteExtends;
  @BindView() bgRank2!: Node;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblProgress!: Label;

  updateData(entry: RankEntry, actId: number): void {
    this.showPlayer(entry);
    markOwnRow(this.bgSp, isOwnEntry(entry));
    showPlace(this, entry.rankOrder);
    this.lblLv.text = `#${entry.grade ?? 0}`;
    this.lblProgress.text = `${entry.actVal ?? 0}${actId === ACT_Id.MILLION_FORGE ? "分" : "次"}`;
  }
}
