/*
 * Answers the calls of the main screen with a sample fight, mostly fixed invasion figures and the
 * times of the "adventure" event. Nothing is stored, so fights here leave those figures unchanged.
 */
import { BattleType } from "#battle/battle_const";
import { int64ToNumArr } from "#core/text/number_text";
import { alienInvadeCalls, pveAdventureCalls, pveCalls } from "#pve/schema";
import { feature, type Player } from "#server/feature";
import { startOfDay } from "#server/world/time";
import { fightSample } from "../battle/fight_sample";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "pve_stand_in",
  calls: [pveCalls, alienInvadeCalls, pveAdventureCalls],
  unheard: ["rpc_server_pve_info"],
  handlers: {
    rpc_server_pve_start_fight: ({ player }) => fightSample(player, BattleType.PvEUnify),
    // Only the damage differs between players, 386000 for a veteran and 0 for others. The end is
    // the start of the next day, so it moves on daily.
    rpc_server_alien_invade_info: ({ send, server, player }) =>
      send.rpc_client_alien_invade_info({
        bossIdx: 1,
        fightTimes: 2,
        maxDamage: int64ToNumArr(player.isVeteran ? 386000 : 0),
        endTime: startOfDay(server.today() + 1),
      }),
  },
  events: ["adventure"],
  onEnter: ({ player }) => sendAdventure(player),
  onPhase: ({ player }) => sendAdventure(player),
});

/**
 * The times come from the calendar and are pushed again when the phase changes, for players who
 * are already in.
 */
function sendAdventure(player: Player): void {
  const { startTs, endTs } = player.server.calendar.run("adventure");
  player.push(pveAdventureCalls, "rpc_client_pve_adventure_main", { beginTime: startTs, endTime: endTs });
}
