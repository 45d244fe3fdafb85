import { calls, int, list } from "#net/schema_dsl";

export const giftFeedbackCalls = calls("activity_gift_feedback", {
  rpc_client_activity_gift_feedback: [18120, { dayNo: int }, { claimed: list(int) }],
  rpc_server_activity_gift_feedback_get_reward: [18121],
});
