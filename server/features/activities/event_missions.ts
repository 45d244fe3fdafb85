import type { Player } from "#server/feature";
import { advance, renewMissions } from "#server/features/missions/missions";

/** Starts an event's missions anew, or ends them with no ids. Today's login may have been counted before they were there. */
export function restartMissions(player: Player, type: number, ids: readonly string[]): void {
  renewMissions(player, type, ids);
  if (!player.awayFor) advance(player, "LoginCntTemplate", 1, (row) => row.type === type);
}
