import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** One run of an event in the calendar; days are the server's, both included. */
export const Prediction = record("Prediction", { id: int, startDay: int, endDay: int });
export type Prediction = Rec<typeof Prediction>;

export const previewCalls = calls("sys_preview", {
  rpc_server_prediction_info: [4000],
  rpc_server_sys_preview_get_reward: [4001, { id: int }],

  rpc_client_prediction_info: [4010, { curDay: int }, { entries: list(Prediction) }],
  rpc_client_sys_preview_list: [4011, { ids: list(int) }],
  rpc_client_sys_preview_get_reward: [4012, { result: int }],
  rpc_client_sys_open_user_state: [4013, { state: int }],
});

/** An announcement of the server's operators. */
export const Announcement = record("Announcement", {
  id: int,
  title: str,
  /** Rich text. */
  content: str,
  /** A web address, or empty. */
  link: str,
});
export type Announcement = Rec<typeof Announcement>;

export const announcementCalls = calls("gonggao", {
  rpc_client_gonggao: [4100, { announcements: list(Announcement) }],
  rpc_client_gonggao_scroll: [4101, { kind: int }, { lines: list(Announcement) }],
  rpc_client_gonggao_scroll_end: [4102],
});
