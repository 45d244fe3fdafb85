import type { Player } from "#server/feature";
import missions, { advance, renewMissions } from "#server/features/missions/missions";

/** Starts an event's missions anew, or ends them with no ids. Today's login may have been counted before they were there. */
export function restartMissions(player: Player, type: number, ids: readonly string[]): void {
  renewMissions(player, type, ids);
  if (player.of(missions).loginDay === player.worldDay) advance(player, "LoginCntTemplate", 1, (row) => row.type === type);
}
