import { type Prediction, previewCalls } from "#main/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { give } from "#server/features/items/items";
import { onOpening } from "#server/features/player/openings";
import { EVENT_NAMES, EVENTS, type TimedEvent } from "#server/world/events";
import { dayOf, weekdayOf } from "#server/world/time";

/** Enough editions of the shortest event to fill the schedule. */
const EDITIONS = 5;
/** The raid's row of "info_prediction", and its feature. It follows the week, not the calendar: Monday to Friday. */
const [RAID, RAID_CODE] = [2001, "YZ"];

/** The calendar in world days, without what is closed to the player. */
function predictions(player: Player): Prediction[] {
  const { server, worldDay } = player;
  const worldDayOf = (time: number): number => worldDay + dayOf(time) - server.today();
  const monday = worldDay + 1 - weekdayOf(server.today());
  const weeks = isUnlocked(player, RAID_CODE) ? EDITIONS : 0;
  const raids = Array.from({ length: weeks }, (_, week) => ({ id: RAID, startDay: monday + 7 * week, endDay: monday + 7 * week + 4 }));
  const events = EVENT_NAMES.flatMap((event) => {
    const { schedule: id, feature: code }: TimedEvent = EVENTS[event];
    if (!id || (code && !isUnlocked(player, code))) return [];
    return server.calendar
      .coming(event, EDITIONS)
      .map(({ startTs, endTs }) => ({ id, startDay: worldDayOf(startTs), endDay: worldDayOf(endTs - 1) }));
  });
  return [...events, ...raids].filter(({ endDay }) => endDay >= worldDay);
}

const sendSchedule = (player: Player): void =>
  player.push(previewCalls, "rpc_client_prediction_info", player.worldDay, predictions(player));

/** The gifts for newly opened features, and the calendar. */
export default feature({
  name: "sys_preview",
  calls: previewCalls,
  /** Whose gifts have been claimed; a veteran has three left. */
  state: ({ isVeteran }) => new Set(isVeteran ? [1, 2, 3, 4, 5, 6, 7, 8, 11, 13, 14, 15, 16, 17, 18] : []),
  handlers: {
    rpc_server_sys_preview_get_reward({ player, send, state }, id) {
      const row = serverTable("info_lock_pre")[id];
      const allowed = !!row?.keyIndex && !state.has(id) && isUnlocked(player, row.keyIndex);
      if (allowed) {
        state.add(id);
        give(player, "sys_preview.reward", row.previewReward);
      }
      send.rpc_client_sys_preview_get_reward(allowed ? 1 : 0);
      if (allowed) send.rpc_client_sys_preview_list([...state]);
    },
    rpc_server_prediction_info: ({ player }) => sendSchedule(player),
  },
  events: EVENT_NAMES,
  onPhase: ({ player }) => sendSchedule(player),
  onEnter: ({ send, state }) => send.rpc_client_sys_preview_list([...state]),
});

const codes = EVENT_NAMES.flatMap((event) => (EVENTS[event] as TimedEvent).feature ?? []);
for (const code of new Set([...codes, RAID_CODE])) onOpening(code, sendSchedule);
