/*
 * Fixes the ids, names and arguments of the messages for the version exchange, config files, GM
 * support, rewards and the like. `calls` checks each id and name as soon as this module loads,
 * while an id used twice is found only when `schemaText` gathers the exports. Senders and handlers
 * take their argument types from the same values through `typeof`. Arguments travel by position,
 * so swapping two of them changes the message even where the types still fit.
 */
import { calls, int, list, record, str } from "./schema_dsl";

/**
 * The version exchange. The ids of the first three never change: they are used before client and server have agreed on
 * one schema.
 */
export const versionCalls = calls("version", {
  rpc_server_version: [1, { engineVersion: str }, { scriptVersion: str }, { extra: str }, { channel: str }],
  rpc_client_version_return: [2, { result: int }, { info: str }],
  rpc_client_update_pto_str: [3, { schema: str }],
  rpc_client_update_pto: [4, { value: int }],
  rpc_client_verify_ext_method: [5, { value: int }],
});

/**
 * A call without arguments still gets `arg_count:1` in the schema text, for the `user` argument
 * that `schemaText` puts first; id 21, with three of its own, gets 4.
 */
export const configdCalls = calls("configd", {
  rpc_server_config_files: [20],
  rpc_client_config_files: [21, { name: str }, { version: int }, { text: str }],
});

export const globalServerCalls = calls("global_server", {
  rpc_server_req_ls: [30],
  rpc_client_req_ls_return: [31, { result: int }, { info: str }],
});

/**
 * Ids 42 to 46 end in the same name and data and differ in the first argument: uid in 42 to 44,
 * hostId in 45, legionId in 46. To the schema, data is one plain string, so a change inside it
 * goes unnoticed here.
 */
export const glProtoCalls = calls("gl_proto", {
  rpc_gs_regist: [40, { hostId: int }, { name: str }, { address: str }, { port: int }, { version: str }, { extra: str }],
  rpc_ls_regist_result: [41, { hostId: int }, { result: int }, { info: str }],
  rpc_gs_client_proto: [42, { uid: str }, { name: str }, { data: str }],
  rpc_ls_client_proto: [43, { uid: str }, { name: str }, { data: str }],
  rpc_gs_ls_proto_by_uid: [44, { uid: str }, { name: str }, { data: str }],
  rpc_gs_ls_proto: [45, { hostId: int }, { name: str }, { data: str }],
  rpc_gs_ls_proto_by_legion: [46, { legionId: str }, { name: str }, { data: str }],
});

/**
 * Id 74 puts uid and name between the id and kind that are neighbours in 70, so one handler
 * reading by position can't serve both.
 */
export const gmCalls = calls("gm", {
  rpc_server_gm_report: [60, { kind: int }, { text: str }],
  rpc_server_gm_chat: [61, { text: str }],
  rpc_server_gm_show_undeal_report: [62],
  rpc_server_gm_reopen_report: [63, { id: int }],
  rpc_server_gm_re_report: [64, { id: int }, { text: str }],
  rpc_server_got_gm_url: [65],
  rpc_client_gm_report: [70, { id: int }, { kind: int }, { text: str }, { state: int }, { ts: int }],
  rpc_client_gm_chat: [71, { text: str }],
  rpc_client_open_debug: [72],
  rpc_client_gm_reopen_report: [73, { id: int }, { state: int }, { ts: int }],
  rpc_client_gm_show_report: [74, { id: int }, { uid: str }, { name: str }, { kind: int }, { text: str }, { state: int }, { ts: int }],
  rpc_client_open_www_window: [75, { url: str }],
  rpc_ls_test: [76, { text: str }],
  rpc_gs_send_test: [77, { text: str }],
});

/**
 * Id 95 carries this as a list (`array:-1`) and id 96 as one record (`array:0`); both refer to the
 * same class, so a changed field alters both messages.
 */
export const GmQuestion = record("GmQuestion", { id: int, question: str, answer: str, ts: int });

export const gmQuestionCalls = calls("gm_question", {
  rpc_server_gm_question: [90, { text: str }],
  rpc_server_gm_question_list: [91, { page: int }],
  rpc_server_gm_question_limited: [92],
  rpc_client_gm_question_list: [95, { page: int }, { pages: int }, { questions: list(GmQuestion) }],
  rpc_client_gm_question_info: [96, { question: GmQuestion }],
  rpc_client_gm_question_limited: [97, { left: int }],
});

export const loginGamedCalls = calls("login_gamed", {
  rpc_gamed_user_login: [110, { uid: str }, { hostId: int }],
  rpc_gamed_user_new: [111, { uid: str }, { hostId: int }],
});

export const updateCalls = calls("update", {
  rpc_internal_update_rpc: [120],
  rpc_internal_update_netd: [121, { value: int }],
});

/** An amount of one item. */
export const RewardItem = record("RewardItem", { id: int, amount: int });

/**
 * Id 136 is 135 with a source at the end; each has its own id because an id stands for exactly one
 * argument list.
 */
export const rewardCalls = calls("reward", {
  rpc_server_gold_silver_box_open: [130, { itemId: int }, { count: int }],
  rpc_server_reward_preview: [131, { itemId: int }],
  rpc_client_common_reward: [135, { kind: int }, { rewards: list(RewardItem) }, { extra: str }],
  rpc_client_common_reward_v2: [136, { kind: int }, { rewards: list(RewardItem) }, { extra: str }, { source: int }],
  rpc_client_common_sub_reward: [137, { kind: int }, { costs: list(RewardItem) }],
  rpc_client_reward_preview: [138, { itemId: int }, { rewards: list(RewardItem) }, { weights: list(int) }, { extra: str }],
});
