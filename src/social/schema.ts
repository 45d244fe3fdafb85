import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

export const ChatMsg = record("ChatMsg", {
  id: int,
  /** The sender; 0 for a line of the system. */
  uid: int,
  name: str,
  /** The sender's host; may be empty. */
  hostName: str,
  icon: str,
  avaFrame: int,
  /** Server seconds. */
  time: int,
  message: str,
  /** A `ChatMsgType`. */
  type: int,
  /** A JSON object, or empty. */
  msgArgs: str,
  /** A `ChatType`. */
  channel: str,
  /** 1 when a player has written it. */
  uSend: int,
});
export type ChatMsg = Rec<typeof ChatMsg>;

export const chatCalls = calls("chat", {
  /** All lines of a channel. */
  rpc_client_chat_init: [17150, { channel: str }, { messages: list(ChatMsg) }],
  /** A new line. */
  rpc_client_chat: [17151, { channel: str }, { messages: list(ChatMsg) }],
});
