/*
 * Starts a made-up fight and, for two battle types, adds the points that go with their results.
 * `sampleFight` makes the order and `startFight` runs it; the wrapped `settle` pushes the points
 * before it passes the outcome on to the order's own `settle`.
 */
import { maneuverCalls } from "#arenas/drill/schema";
import { BattleType } from "#battle/battle_const";
import { random } from "#engine/time/time";
import { legionBrawlCalls } from "#legion_events/brawl/schema";
import { sampleFight, type SampleOptions } from "#server/battle/samples";
import { type Army, armyOf, type FightOrder, isFighting, startFight } from "#server/battle/start_fight";
import type { Player } from "#server/feature";

/** Starts a fight that belongs to no mode, unless the player is in one. */
export function fightSample(
  player: Player,
  type: BattleType,
  { skip, ...options }: Partial<SampleOptions> & { skip?: boolean } = {},
): void {
  if (isFighting(player)) return;
  // The options are spread last, so a seed among them replaces the random one.
  const order = sampleFight(type, armyOf(player), { seed: Math.floor(random() * 2 ** 31), ...options });
  startFight(player, {
    ...order,
    skip,
    // Must stand after `...order`, or the order's own `settle` would replace it and no points
    // would be sent.
    settle(outcome) {
      sendScores(player, order, outcome.stars === 3 ? 12 : -8);
      return order.settle(outcome);
    },
  });
}

/** The results of a drill and of a brawl show the points of both sides. */
function sendScores(player: Player, { type, attack, defence }: FightOrder, gain: number): void {
  if (type === BattleType.Maneuver) {
    // Three stars give 1212 to 1188, anything less 1192 to 1208.
    const side = ({ user }: Army, delta: number) => ({ ...user, score: 1200 + delta, delta });
    player.push(maneuverCalls, "rpc_client_maneuver_score_delta", side(attack, gain), side(defence, -gain));
  } else if (type === BattleType.LegionBrawl) {
    const side = ({ user }: Army, score: number) => ({ ...user, score, totalScore: 300 + score });
    player.push(legionBrawlCalls, "rpc_client_legion_brawl_battle_result", side(attack, gain), side(defence, -gain));
  }
}
