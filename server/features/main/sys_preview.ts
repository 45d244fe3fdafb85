import { type Prediction, previewCalls } from "#main/schema";
import { feature } from "#server/feature";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { give } from "#server/features/items/items";
import { worldDay } from "#server/features/login/login";

/** Every event comes back after this many days. */
const CYCLE = 14;
/** The first day of an event in the cycle, and how many days it runs. */
const events: Record<number, [first: number, days: number][]> = {
  1001: [[0, 3]],
  1002: [[3, 4]],
  1003: [[7, 3]],
  1004: [[10, 4]],
  1005: [[1, 4]],
  1006: [[5, 4]],
  1007: [[0, 3]],
  1008: [[3, 3]],
  1009: [[6, 3]],
  1010: [[9, 3]],
  1011: [[3, 7]],
  1012: [[3, 4]],
  1013: [[3, 3]],
  1014: [[11, 2]],
  2001: [
    [0, 1],
    [2, 1],
    [4, 1],
    [6, 1],
    [8, 1],
    [10, 1],
    [12, 1],
  ],
  2002: [
    [4, 3],
    [11, 3],
  ],
  2003: [
    [5, 2],
    [12, 2],
  ],
  2004: [
    [3, 5],
    [10, 4],
  ],
};

/** Runs from the cycle that is under way to the one after the next. */
function predictions(today: number): Prediction[] {
  const start = today - (today % CYCLE);
  return Object.entries(events).flatMap(([id, runs]) =>
    [0, CYCLE, 2 * CYCLE].flatMap((later) =>
      runs.map(([first, days]) => ({ id: Number(id), startDay: start + later + first, endDay: start + later + first + days - 1 })),
    ),
  );
}

/** The gifts for newly opened features, and the calendar. */
export default feature({
  name: "sys_preview",
  calls: previewCalls,
  /** Whose gifts have been claimed. */
  state: () => new Set([1, 3, 4, 5, 6, 7, 8]),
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
    rpc_server_prediction_info({ send, server }) {
      const today = worldDay(server);
      send.rpc_client_prediction_info(today, predictions(today));
    },
  },
  onEnter: ({ send, state }) => send.rpc_client_sys_preview_list([...state]),
});
