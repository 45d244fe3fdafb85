import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { int64ToNumArr } from "#core/text/number_text";
import { random } from "#engine/time/time";
import { chiefs } from "#generals/tables/roster/others";
import { stepAt, thresholdsOf } from "#pve/invasion/damage_steps";
import { alienInvadeCalls, type AlienInvadeInfo } from "#pve/invasion/schema";
import { armyOf, boss, forceOf, isFighting, startFight, usualDamage } from "#server/battle/start_fight";
import { feature, type Player } from "#server/feature";
import { rankBoardOf, rankBy } from "#server/features/arenas/rank_kinds";
import { add, give } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { onOpening } from "#server/features/player/openings";
import { sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { MINUTE, startOfDay } from "#server/world/time";

/** Fights stop so long before midnight, when the places are paid. */
const SETTLING = 10 * MINUTE;
/** The boss's force in the attacker's. */
const BOSS_STRENGTH = 0.6;

const misc = () => serverTable("info_alien_invade_misc")["1"]!;
const untouched = () => ({ tries: 0, best: 0, total: 0 });

/** The daily boss. */
const invasion = feature({
  name: "invasion",
  calls: alienInvadeCalls,
  state: ({ isVeteran }) => (isVeteran ? { tries: 2, best: 386_000, total: 712_000 } : untouched()),
  handlers: {
    rpc_server_alien_invade_info: ({ player, send }): void => send.rpc_client_alien_invade_info(infoOf(player)),
    rpc_server_alien_invade_fight({ player, send }): void {
      const allowed = spendTry(player);
      send.rpc_client_alien_invade_fight(Number(allowed));
      if (allowed) fight(player);
    },
    rpc_server_alien_invade_mop_up({ player, state, send }): void {
      if (!state.best || !spendTry(player)) return send.rpc_client_alien_invade_mop_up([0, 0], [], 0);
      const rewards = score(player, state.best);
      give(player, "alienInvade.mopReward", rewards);
      advance(player, "FightCountsTemplate", 1, BattleType.AlienInvade);
      send.rpc_client_alien_invade_mop_up(int64ToNumArr(state.best), rewardsToArray(rewards), 1);
    },
  },
  onEnter: ({ player }): void => tell(player),
  // A veteran's first day must end too, whether or not anybody has looked at it.
  newPlayer: (player): void => void player.of(invasion),
  endDay(_, player): void {
    const rank = rankBoardOf(player, Rank_Type.ALIEN_INVADE).mine.rankOrder;
    const row = Object.values(serverTable("info_alien_invade_reward")).find(({ scope: [first, last] }) => first <= rank && rank <= last);
    if (row) sendMail(player, { title: "蛮族入侵排行奖励", text: `主公讨伐蛮族，伤害名列第${rank}名，请查收奖励。`, reward: row.reward });
  },
  newDay: (state): void => void Object.assign(state, untouched()),
});
export default invasion;

const bossOfToday = ({ worldDay }: Player): number => (worldDay % Object.keys(serverTable("info_alien_invade_boss")).length) + 1;
const endOfToday = ({ server }: Player): number => startOfDay(server.today() + 1) - SETTLING;

function infoOf(player: Player): AlienInvadeInfo {
  const { tries, best } = player.of(invasion);
  return { bossIdx: bossOfToday(player), fightTimes: tries, maxDamage: int64ToNumArr(best), endTime: endOfToday(player) };
}

const tell = (player: Player): void => player.push(alienInvadeCalls, "rpc_client_alien_invade_info", infoOf(player));
onOpening("MZRQ", tell);

function spendTry(player: Player): boolean {
  const state = player.of(invasion);
  const isOpen = isUnlocked(player, "MZRQ") && player.server.now() < endOfToday(player);
  if (!isOpen || isFighting(player) || state.tries >= misc().fightTimes) return false;
  state.tries++;
  return true;
}

function fight(player: Player): void {
  const attack = armyOf(player);
  const { image } = serverTable("info_alien_invade_boss")[bossOfToday(player)]!;
  const chief = chiefs.find(({ key }) => image === `body_${key}`)!;
  startFight(player, {
    type: BattleType.AlienInvade,
    attack,
    defence: boss(chief.id, forceOf(attack) * BOSS_STRENGTH, attack.user.grade),
    goal: { bossLayers: Infinity },
    settle({ damage, seconds }) {
      const state = player.of(invasion);
      // Whoever leaves before the first blow keeps the try.
      if (!seconds) state.tries = Math.max(0, state.tries - 1);
      return { rewards: score(player, damage), ext: { totalDamage: damage } };
    },
  });
}

/** Counts a fight's damage, and draws a reward for each threshold that it has reached. */
function score(player: Player, damage: number): RewardMap {
  const state = player.of(invasion);
  state.best = Math.max(state.best, damage);
  state.total += damage;
  tell(player);
  const drops = Object.values(serverTable("info_alien_invade_reward_list"));
  const rewards: RewardMap = {};
  for (let left = stepAt(damage, thresholdsOf(serverTable("info_alien_invade_hurt_reward")), misc()).rewards; left > 0; left--) {
    let at = random() * drops.reduce((sum, { weight }) => sum + weight, 0);
    add(rewards, drops.find(({ weight }) => (at -= weight) < 0)!.reward);
  }
  return rewards;
}

/** The cast uses two to five of its tries. */
rankBy(Rank_Type.ALIEN_INVADE, {
  value: (player) => player.of(invasion).total,
  cast: (person) => usualDamage(person) * (2 + (person.uid % 4)),
});
