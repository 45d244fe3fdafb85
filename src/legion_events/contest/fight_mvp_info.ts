/*
 * Shows a member's face and force through the base class and adds the round's score and the force
 * gained in it.
 */
import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { FighterFace } from "./fighter_face";
import type { LegionBattlePlayerEntry, LegionBattleScore } from "./schema";

/** The legion's best member of a round. */
@component("FightMvpInfo")
export class FightMvpInfo extends FighterFace {
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblTotalForce!: Label;

  /**
   * The player's own force goes to the inherited `lblForce`; `fightGetForce` is a separate figure.
   * A score of 85 reads "85%".
   */
  initView({ score, fightGetForce }: LegionBattleScore, player: LegionBattlePlayerEntry): void {
    this.showFighter(player);
    this.lblScore.text = `${score}%`;
    this.lblTotalForce.text = getNumberSimplify(fightGetForce);
  }
}
