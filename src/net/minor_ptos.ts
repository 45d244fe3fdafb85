import { c2s, s2c } from "./decorators";
import type {
  configdCalls,
  globalServerCalls,
  glProtoCalls,
  gmCalls,
  gmQuestionCalls,
  loginGamedCalls,
  rewardCalls,
  updateCalls,
} from "./schema";
import type { Send } from "./schema_dsl";

/*
 * Protocol classes of messages that mean nothing to the player's client. Their handlers are bound so that such a message
 * passes in silence; their senders are there for the debug console.
 */

export class ConfigdPto {
  @c2s() static rpc_server_config_files: Send<typeof configdCalls, "rpc_server_config_files">;

  @s2c<typeof configdCalls>() static rpc_client_config_files(): void {}
}

export class GlobalServerPto {
  @c2s() static rpc_server_req_ls: Send<typeof globalServerCalls, "rpc_server_req_ls">;

  @s2c<typeof globalServerCalls>() static rpc_client_req_ls_return(): void {}
}

export class GlProtoPto {
  @s2c<typeof glProtoCalls>() static rpc_gs_regist(): void {}
  @s2c<typeof glProtoCalls>() static rpc_ls_regist_result(): void {}
  @s2c<typeof glProtoCalls>() static rpc_gs_client_proto(): void {}
  @s2c<typeof glProtoCalls>() static rpc_ls_client_proto(): void {}
  @s2c<typeof glProtoCalls>() static rpc_gs_ls_proto_by_uid(): void {}
  @s2c<typeof glProtoCalls>() static rpc_gs_ls_proto(): void {}
  @s2c<typeof glProtoCalls>() static rpc_gs_ls_proto_by_legion(): void {}
}

export class GmPto {
  @c2s() static rpc_server_gm_report: Send<typeof gmCalls, "rpc_server_gm_report">;
  @c2s() static rpc_server_gm_chat: Send<typeof gmCalls, "rpc_server_gm_chat">;
  @c2s() static rpc_server_gm_show_undeal_report: Send<typeof gmCalls, "rpc_server_gm_show_undeal_report">;
  @c2s() static rpc_server_gm_reopen_report: Send<typeof gmCalls, "rpc_server_gm_reopen_report">;
  @c2s() static rpc_server_gm_re_report: Send<typeof gmCalls, "rpc_server_gm_re_report">;
  @c2s() static rpc_server_got_gm_url: Send<typeof gmCalls, "rpc_server_got_gm_url">;

  @s2c<typeof gmCalls>() static rpc_client_gm_report(): void {}
  @s2c<typeof gmCalls>() static rpc_client_gm_chat(): void {}
  @s2c<typeof gmCalls>() static rpc_client_open_debug(): void {}
  @s2c<typeof gmCalls>() static rpc_client_gm_reopen_report(): void {}
  @s2c<typeof gmCalls>() static rpc_client_gm_show_report(): void {}
  @s2c<typeof gmCalls>() static rpc_client_open_www_window(): void {}
  @s2c<typeof gmCalls>() static rpc_ls_test(): void {}
  @s2c<typeof gmCalls>() static rpc_gs_send_test(): void {}
}

export class GmQuestionPto {
  @c2s() static rpc_server_gm_question: Send<typeof gmQuestionCalls, "rpc_server_gm_question">;
  @c2s() static rpc_server_gm_question_list: Send<typeof gmQuestionCalls, "rpc_server_gm_question_list">;
  @c2s() static rpc_server_gm_question_limited: Send<typeof gmQuestionCalls, "rpc_server_gm_question_limited">;

  @s2c<typeof gmQuestionCalls>() static rpc_client_gm_question_list(): void {}
  @s2c<typeof gmQuestionCalls>() static rpc_client_gm_question_info(): void {}
  @s2c<typeof gmQuestionCalls>() static rpc_client_gm_question_limited(): void {}
}

export class LoginGamedPto {
  @s2c<typeof loginGamedCalls>() static rpc_gamed_user_login(): void {}
  @s2c<typeof loginGamedCalls>() static rpc_gamed_user_new(): void {}
}

export class UpdatePto {
  @s2c<typeof updateCalls>() static rpc_internal_update_rpc(): void {}
  @s2c<typeof updateCalls>() static rpc_internal_update_netd(): void {}
}

export class RewardPto {
  @c2s() static rpc_server_gold_silver_box_open: Send<typeof rewardCalls, "rpc_server_gold_silver_box_open">;
  @c2s() static rpc_server_reward_preview: Send<typeof rewardCalls, "rpc_server_reward_preview">;

  @s2c<typeof rewardCalls>() static rpc_client_common_reward(): void {}
  @s2c<typeof rewardCalls>() static rpc_client_common_reward_v2(): void {}
  @s2c<typeof rewardCalls>() static rpc_client_common_sub_reward(): void {}
  @s2c<typeof rewardCalls>() static rpc_client_reward_preview(): void {}
}

/** Logins bring no messages of their own here. */
export class LoginInfoPto {}

/** Properties bring no messages of their own here. */
export class PropertyPto {}
