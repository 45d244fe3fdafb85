import { BattleType } from "#battle/battle_const";
import { BattleManager } from "#battle/battle_manager";
import { SkipfightPto } from "#battle/flow/skipfight_pto";
import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import type { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { openPlayerCard } from "../rank/player_row";
import { canChallenge } from "./match_fight";
import type { MatchFighter } from "./schema";

/** Base of all that shows one place of the ladder: its holder's name and power, and the challenge where it has a button for that. */
export class FighterCard extends BaseComponent {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPower!: Label;

  private fighter?: MatchFighter;

  protected showFighter(fighter: MatchFighter): void {
    this.fighter = fighter;
    this.lblName.text = fighter.name;
    this.lblPower.text = Tools.getNumberSimplify(fighter.force);
  }

  protected onClickHead(): void {
    if (this.fighter) openPlayerCard(this.fighter);
  }

  override onClickHandler(button: Button): void {
    if (!this.fighter) return;
    if (canChallenge(this.fighter)) awaitAnswer(button, "rpc_client_match_fight");
    BattleManager.Instance.gotoPvPMatch(this.fighter, SkipfightPto.getSkipFight(BattleType.PvPMatch));
    playClick();
  }
}
