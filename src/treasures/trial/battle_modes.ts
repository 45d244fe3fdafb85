import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { TrialPto } from "./trial_pto";

const fightForReal = (): void => TrialPto.rpc_server_trial_challenge(0);

registerBattleMode(BattleType.Trial, {
  buttons({ won }) {
    const { curLevel, nextLevel, tryTimes } = TrialPto.trialInfo ?? {};
    return curLevel === nextLevel || (!won && !tryTimes) ? {} : { next: { text: won ? "下一关" : "重 试" } };
  },
  canNext: () => TrialPto.checkChallengeCon(),
  next: fightForReal,
  reopen: () => [{ view: ViewConfig.TRIAL }],
  fightSkippedAgain() {
    if (TrialPto.checkChallengeCon()) fightForReal();
  },
});
