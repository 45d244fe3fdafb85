import { dungeonCalls } from "#dungeon/schema";
import { feature, type Player } from "#server/feature";
import { countOf, give, take } from "#server/features/items/items";
import { onOpening } from "#server/features/player/openings";
import { tell } from "#server/features/social/channels";
import { serverTable } from "#server/tables";
import { isJourneyOver } from "./journey";
import { mailRewards } from "./settlement";
import { misc, sendInfo } from "./store";

function sendWindow(player: Player): void {
  const { startTs, endTs } = player.server.calendar.run("dungeon");
  player.push(dungeonCalls, "rpc_client_dungeon_simple_info", { actStartTime: startTs, actEndTime: endTs });
  sendAhead(player);
}

/** For the countdown among the timed challenges. */
function sendAhead(player: Player): void {
  const { startTs, endTs } = player.server.calendar.ahead("dungeon");
  player.push(dungeonCalls, "rpc_client_dungeon_open_time", { startTs, endTs });
}

onOpening("DGTB", sendWindow);

/** Scores and gems don't outlast their edition. What was bought does, and so do boxes, which wait for their keys. */
function clearItems(player: Player): void {
  const { scoreItemId, teamScoreItemId } = misc();
  const ids = [scoreItemId, teamScoreItemId, ...Object.keys(serverTable("info_dungeon_ball"))];
  const held = ids.map((id) => [id, countOf(player, Number(id))] as const).filter(([, count]) => count);
  if (held.length) take(player, Object.fromEntries(held));
}

/** The team dungeon's times and phases. */
export default feature({
  name: "dungeon",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_info: ({ player }) => sendInfo(player),
    rpc_server_dungeon_open_time: ({ player }) => sendAhead(player),
    rpc_server_dungeon_use_energy_item({ player }, count) {
      // The journey that it would strengthen is over.
      if (isJourneyOver(player.server)) return tell(player, "活动未开启");
      const { recoverEnergyItemId, energyItemId, recoverEnergyNum } = misc();
      if (count <= 0 || !take(player, { [recoverEnergyItemId]: count })) return;
      give(player, "dungeon.itemRecoverEnergy", { [energyItemId]: recoverEnergyNum * count });
      // In the bag nothing else shows it.
      tell(player, `恢复${recoverEnergyNum * count}点地宫体力`);
    },
  },
  onEnter: ({ player }) => sendWindow(player),
  events: ["dungeon"],
  newPhase(_state, player, { phase }) {
    if (phase === "over") mailRewards(player);
    if (phase === "before") clearItems(player);
  },
  onPhase({ player }) {
    sendWindow(player);
    sendInfo(player);
  },
});
