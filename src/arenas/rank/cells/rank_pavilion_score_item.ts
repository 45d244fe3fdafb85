import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player by the score in the tower defence. */
@component("RankPavilionScoreItem")
export class RankPavilionScoreItem extends OwnRankCell {
  @BindView(Label) fightNum!: Label;

  protected override showValue({ score = 0 }: RankEntry): void {
    this.fightNum.text = `${score}分`;
  }
}
