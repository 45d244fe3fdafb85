/** What the visit hunt, the treasure hunt and the war simulation have in common. */
import { type ACT_Id, PlayType } from "#activities/act_id";
import type { Rank_Type } from "#arenas/rank/rank_type";
import { getFloorValue, rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import type { Player } from "#server/feature";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import { countOf, take } from "#server/features/items/items";
import { takeDone } from "#server/features/missions/claims";
import { addMissions, advance, renewMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";
import type { Run } from "#server/world/calendar";
import { EVENTS } from "#server/world/events";
import { isRunning, WEEKLY_EVENTS } from "./running";

const nameOf = (actId: number): string => EVENTS[WEEKLY_EVENTS[actId]!].title;
const times = (items: RewardMap, count: number): RewardMap =>
  Object.fromEntries(rewardsToArray(items).map(({ id, amount }) => [id, amount * count]));

/** Mails the reward for the player's place on an activity's board, if there is a place. */
export function mailRankReward(player: Player, actId: number, kind: Rank_Type): void {
  const { rankOrder } = rankBoardOf(player, kind).mine;
  const rewards = getFloorValue(rankOrder, serverTable("info_weekly_act_rank_reward"))?.[`actRankRwrd_${actId}`];
  if (!rewards) return;
  const text = `主公在本期${nameOf(actId)}中名列第${rankOrder}名，特此奉上奖励。`;
  sendMail(player, { title: `${nameOf(actId)}排行奖励`, text, reward: Object.assign({}, ...rewards) });
}

/** One game's plays and missions. Its challenges, of the type `challenge`, count plays by the tracker `tracker`. */
export function weeklyGame(actId: ACT_Id, challenge: number, tracker: string) {
  const rules = () => serverTable("info_weekly_act_misc")[actId]!;

  function renew(player: Player, type: number, isOpen: boolean): void {
    renewMissions(player, type, isOpen ? undefined : []);
  }

  function takeBackLeftovers(player: Player): void {
    const { id } = rewardsToArray(rules().pickCost)[0]!;
    const left = countOf(player, id);
    if (!left || !take(player, { [id]: left })) return;
    const text = `${nameOf(actId)}已经结束，主公未使用的${serverTable("info_items")[id]!.name}已折算为以下物资。`;
    sendMail(player, { title: `${nameOf(actId)}道具回收`, text, reward: times(rules().transReward, left) });
  }

  return {
    rules,

    /** Takes the cost of the plays that a request asks for, `most` at most, and counts them; 0 when there are none. */
    play(player: Player, type: number, most = Infinity): number {
      const plays = Math.min(most, type === PlayType.MULTI ? rules().multiTimes : 1);
      if (!plays || !isRunning(player, actId) || !take(player, times(rules().pickCost, plays))) return 0;
      advance(player, tracker, plays);
      return plays;
    },

    enter(player: Player): void {
      if (isRunning(player, actId)) addMissions(player, [rules().msnType, challenge].flatMap(idsOfType));
    },

    newDay: (player: Player): void => renew(player, rules().msnType, isRunning(player, actId)),

    newPhase(player: Player, run: Run): void {
      const { phase, isOpen } = run;
      if (phase === "over") mailLeftovers(player, ofEvent(run), [takeDone(player, challenge)]);
      for (const type of [rules().msnType, challenge]) renew(player, type, isOpen);
      if (phase === "over") takeBackLeftovers(player);
    },
  };
}
