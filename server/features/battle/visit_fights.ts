/*
 * Serves two requests for fights that change nothing for either side, both through one function
 * that differs just in type and host.
 */
import { BattleType } from "#battle/battle_const";
import { visitCalls } from "#player/cards/schema";
import { armyOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player } from "#server/feature";
import { personFor } from "#server/features/player/cards";

/**
 * A request during another fight is dropped without an answer. The empty `settle` returns no
 * rewards; for one's own city the same player supplies both armies.
 */
function fightForNothing(player: Player, type: BattleType, uid: number): void {
  if (isFighting(player)) return;
  const host = personFor(player, uid);
  startFight(player, { type, attack: armyOf(player), defence: armyOf(host), layout: host.city, settle() {} });
}

/** The fights in which nothing is at stake: against a friend's city and against one's own. */
export default feature({
  name: "visit_fights",
  calls: visitCalls,
  handlers: {
    rpc_server_visit_fight: ({ player }, uid) => fightForNothing(player, BattleType.Friend, uid),
    rpc_server_visit_fight_self: ({ player }) => fightForNothing(player, BattleType.FightSelf, player.uid),
  },
});
