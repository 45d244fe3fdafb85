import { ACT_Id } from "#activities/act_id";
import { runningActCalls } from "#activities/schema";
import { feature, type Player } from "#server/feature";
import type { EventName } from "#server/world/events";

/** The weekly activities on the calendar. */
export const WEEKLY_EVENTS: Readonly<Record<number, EventName>> = {
  [ACT_Id.GUY_HUNT]: "guyHunt",
  [ACT_Id.TREA_HUNT]: "treaHunt",
  [ACT_Id.WAR_SIMULATE]: "warSimulate",
  [ACT_Id.MILLION_FORGE]: "millionForge",
};
export const WEEKLY_IDS = Object.keys(WEEKLY_EVENTS).map(Number);

export const isRunning = ({ server }: Player, actId: number): boolean => server.calendar.run(WEEKLY_EVENTS[actId]!).isOpen;

function tell(player: Player): void {
  const list = WEEKLY_IDS.filter((actId) => isRunning(player, actId)).map((actId) => ({
    actId,
    state: 1,
    endTime: player.server.calendar.run(WEEKLY_EVENTS[actId]!).endTs,
  }));
  player.push(runningActCalls, "rpc_client_running_act_list", list);
}

/** The list of the weekly activities that are running. */
export default feature({
  name: "running_act",
  calls: runningActCalls,
  // The client reads the activities' own records by it.
  order: 90,
  handlers: {},
  events: Object.values(WEEKLY_EVENTS),
  onEnter: ({ player }) => tell(player),
  onPhase: ({ player }) => tell(player),
});
