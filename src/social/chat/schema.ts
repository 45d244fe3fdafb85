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

/** The partner of a private conversation. */
export const ChatPeerInfo = record("ChatPeerInfo", { uid: int, name: str, avatar: str, avaFrame: int });
export type ChatPeerInfo = Rec<typeof ChatPeerInfo>;

/** The server seconds from which the player may write again, by channel. */
export const ChatCdInfo = record("ChatCdInfo", {
  worldCdTime: int,
  fightAlienCdTime: int,
  dungeonCdTime: int,
  dungeonTeamCdTime: int,
  allServerCdTime: int,
  legionAllyCdTime: int,
});
export type ChatCdInfo = Rec<typeof ChatCdInfo>;

export const chatCalls = calls("chat", {
  /** In private, `args` is a JSON object with `targetUid`. */
  rpc_server_chat: [17100, { channel: str }, { message: str }, { type: int }, { args: str }],
  /** All lines of a channel. */
  rpc_client_chat_init: [17150, { channel: str }, { messages: list(ChatMsg) }],
  /** A new line. */
  rpc_client_chat: [17151, { channel: str }, { messages: list(ChatMsg) }],
  rpc_client_chat_channel_list: [17152, { channels: list(str) }],
  rpc_client_chat_info: [17153, { info: ChatCdInfo }],
  /** A notice: a format and its arguments, written as a list in brackets. */
  rpc_client_tell_me: [17154, { kind: int }, { text: str }],
  rpc_client_private_chat: [17155, { peer: ChatPeerInfo }, { messages: list(ChatMsg) }],
  rpc_client_chat_leave: [17156, { channel: str }],
});
