import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { PlayerRankCell } from "./player_rank_cell";

/** A player by the score in the drill. */
@component("RankManeuverItem")
export class RankManeuverItem extends PlayerRankCell {
  @BindView(Label) lblPower!: Label;

  protected override showValue({ score = 0 }: RankEntry): void {
    this.lblPower.text = Tools.getNumberSimplify(score);
  }
}
