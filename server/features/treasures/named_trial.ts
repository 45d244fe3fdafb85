import { BattleType } from "#battle/battle_const";
import { armyOf, boss, forceOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { CardType } from "#shop/cards/schema";
import { namedTrialCalls } from "#treasures/named_trial/schema";
import { bareForce } from "../generals/strength";
import { give, take } from "../items/items";
import { followStanding } from "../missions/missions";
import lord from "../player/lord";
import { hasCard } from "../shop/cards";

const levels = () => serverTable("info_trial_mingjiang_level");

/** The trial of the named generals. */
const namedTrial = feature({
  name: "named_trial",
  calls: namedTrialCalls,
  state: ({ isVeteran }) => ({ passed: isVeteran ? 7 : 0, sweeps: 0 }),
  handlers: {
    rpc_server_trial_mingjiang_fight({ player, state, send }): void {
      const level = levels()[state.passed + 1];
      const allowed = !!level && isUnlocked(player, "MJSL") && player.of(lord).lv >= level.lordLv && !isFighting(player);
      send.rpc_client_trial_mingjiang_fight(Number(allowed));
      if (allowed) fight(player, state.passed + 1);
    },
    rpc_server_trial_mingjiang_mop_up({ player, state, send }): void {
      const { mopUpCostMap, maxNormalMopCnt } = serverTable("info_trial_mingjiang_misc")["1"]!;
      const cost = mopUpCostMap[state.sweeps + 1];
      const isLeft = !!cost && (state.sweeps < maxNormalMopCnt || hasCard(player, CardType.MONTH));
      const done = state.passed > 0 && isLeft && take(player, cost);
      send.rpc_client_trial_mingjiang_mop_up(Number(done));
      if (!done) return;
      state.sweeps++;
      give(player, "trialMJ.mopUp", levels()[state.passed]!.mopReward);
      sendInfo(player);
    },
  },
  standings: { TrialMJLevelTemplate: (player): number => famousPassed(player) },
  commands: {
    famous: {
      list: { 名将试炼通过15关: "15", 名将试炼全部通关: "33" },
      run(player, word): string | void {
        const most = Object.keys(levels()).length;
        const passed = wholeNumber(word, 0, most);
        return passed === undefined ? `the level must be from 0 to ${most}` : setPassed(player, passed);
      },
    },
  },
  newDay: (state): void => void (state.sweeps = 0),
  onDay: ({ player }): void => sendInfo(player),
  onEnter: ({ player }): void => sendInfo(player),
});
export default namedTrial;

export const famousPassed = (player: Player): number => player.of(namedTrial).passed;

function sendInfo(player: Player): void {
  const { passed, sweeps } = player.of(namedTrial);
  player.push(namedTrialCalls, "rpc_client_trial_mingjiang_info", passed + 1, sweeps);
}

function setPassed(player: Player, passed: number): void {
  player.of(namedTrial).passed = passed;
  sendInfo(player);
  followStanding(player);
}

/**
 * The general is of the highest level of his rank, and worth two of his kind. To those who have outgrown him he is worth two fifths
 * of their line-up: they always beat him, but not before he has shown his skill.
 */
function fight(player: Player, id: number): void {
  const { general_id, lordLv, reward } = levels()[id]!;
  const grade = serverTable("info_zhugong_lv")[lordLv]!.maxLv;
  const attack = armyOf(player);
  const force = Math.max(2 * bareForce(general_id, 0, grade), 0.4 * forceOf(attack));
  startFight(player, {
    type: BattleType.Trial_MJ,
    attack: { ...attack, soldiers: [] },
    defence: boss(general_id, force, grade),
    settle({ stars }) {
      if (!stars) return {};
      setPassed(player, id);
      return { rewards: reward };
    },
  });
}
