import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { legionOf } from "#server/world/legions";
import { type Person, personOf } from "#server/world/people";
import { shared } from "#server/world/shared";
import { ChatMsgType, ChatType } from "#social/chat/chat_const";
import { chatCalls, type ChatMsg } from "#social/chat/schema";

export { tell } from "./tell";

/** A line to be posted. Only one that is `typed` counts as unread; the others may have markup. */
export interface Line {
  /** Who speaks in place of the player; "system" is a plain notice in the legion's channel. */
  from?: Person | "system";
  message?: string;
  /** A row of "info_message_id", in place of a message. */
  template?: number;
  /** For the line's "%s" and "%d". */
  values?: readonly (string | number)[];
  /** What its links look up: `{ uid }`, `{ itemId }`, `{ team: { teamId } }`. */
  links?: Record<string, unknown>;
  type?: ChatMsgType;
  redPacket?: boolean;
  typed?: boolean;
}

const talk = shared(() => ({
  lastId: 0,
  /** By channel and room. */
  lines: new Map<string, ChatMsg[]>(),
  /** The rooms that players were put in, by uid and channel. */
  seats: new Map<string, string>(),
}));

/** Those with the same room hear each other; nothing when the player isn't on the channel. */
export function roomOf({ server, uid, host, isVeteran }: Player, channel: string): string | undefined {
  if (channel === ChatType.WORLD) return `${host.id}`;
  if (channel === ChatType.LEGION) return legionOf(server, uid)?.id;
  if (channel === ChatType.ALL || channel === ChatType.HEFU) return isVeteran ? "hosts" : undefined;
  return talk(server).seats.get(`${uid}/${channel}`);
}

/** What has been said in a room, the oldest first. */
export function linesOf(server: GameServer, channel: string, room: string): ChatMsg[] {
  const { lines } = talk(server);
  const key = `${channel}/${room}`;
  if (!lines.has(key)) lines.set(key, []);
  return lines.get(key)!;
}

/** Adds a line to a room's record, without telling anybody. */
export function recordLine(server: GameServer, channel: string, room: string, line: Line): ChatMsg {
  const { message = "", template, values, links, type = ChatMsgType.TEXT, redPacket, typed } = line;
  const from = line.from === "system" ? undefined : line.from;
  const args = JSON.stringify({
    fmtArgs: values && JSON.stringify(values),
    hFmtArgs: template || links ? { msgId: template, ...links } : undefined,
    msgRedPack: redPacket ? 1 : undefined,
  });
  const nearby = channel === ChatType.WORLD || channel === ChatType.LEGION || channel === ChatType.PLAYER;
  const said: ChatMsg = {
    id: ++talk(server).lastId,
    uid: from?.uid ?? 0,
    name: from?.name ?? "",
    hostName: from && !nearby ? from.host.name : "",
    icon: from?.avatar ?? "",
    avaFrame: Number(from?.avatarFrame ?? 0),
    time: server.now(),
    message,
    type,
    msgArgs: args === "{}" ? "" : args,
    channel,
    uSend: typed ? 1 : 0,
  };
  const lines = linesOf(server, channel, room);
  if (lines.push(said) > serverTable("info_chat")[1]!.showMsgNum) lines.shift();
  return said;
}

/** Posts a line for all who share this channel with the player; false when the player isn't on it. */
export function postLine(player: Player, channel: string, line: Line): boolean {
  const { server } = player;
  const room = roomOf(player, channel);
  if (room === undefined) return false;
  const said = recordLine(server, channel, room, { ...line, from: line.from ?? personOf(player) });
  for (const other of server.players) if (roomOf(other, channel) === room) other.push(chatCalls, "rpc_client_chat", channel, [said]);
  return true;
}

/** Gives the player the lines of a channel: the client hears nothing of one before that. */
export function sendChannel(player: Player, channel: string): void {
  const room = roomOf(player, channel);
  if (room !== undefined) player.push(chatCalls, "rpc_client_chat_init", channel, linesOf(player.server, channel, room));
}

/** Seats a player in a room of a raid, a dungeon or a team. */
export function joinChannel(player: Player, channel: string, room: string | number): void {
  talk(player.server).seats.set(`${player.uid}/${channel}`, `${room}`);
  sendChannel(player, channel);
}

export function leaveChannel(player: Player, channel: string): void {
  talk(player.server).seats.delete(`${player.uid}/${channel}`);
  player.push(chatCalls, "rpc_client_chat_leave", channel);
}
