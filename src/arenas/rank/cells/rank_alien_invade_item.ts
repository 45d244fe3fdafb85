/*
 * Adds the damage value to the common player row, whose base class calls `showValue` last.
 */
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { PlayerRankCell } from "./player_rank_cell";

/** A player by the damage done to the invaders. */
@component("RankAlienInvadeItem")
export class RankAlienInvadeItem extends PlayerRankCell {
  @BindView(Label) lblProgress!: Label;

  /**
   * An entry without damage counts as zero, so a reused row doesn't keep the former player's
   * number.
   */
  protected override showValue({ totalDamage = [0, 0] }: RankEntry): void {
    this.lblProgress.text = Tools.getNumberSimplify(totalDamage);
  }
}
