import { chatWords } from "#families/chat_face";
import { LegionPto } from "#legion/legion_pto";
import { ChatPto, ChatType } from "#social/chat/chat_pto";
import type { ChatMsg } from "#social/chat/schema";

/** Where many hosts talk, names are long and the room for the line is short. */
const wide: readonly string[] = [ChatType.ALL, ChatType.HEFU];

function channelOf({ channel, hostName }: ChatMsg): string {
  const host = `[${hostName}]`;
  switch (channel) {
    case ChatType.WORLD:
      return "[本服]";
    case ChatType.LEGION:
      return hostName ? `[军团]${host}` : "[军团]";
    case ChatType.YIZU:
      return "[活动]";
    case ChatType.ALL:
      return `[全服]${host}`;
    case ChatType.HEFU:
      return `[联盟]${host}`;
    default:
      return "[私聊]";
  }
}

/** What the main screen shows of the talk: its newest line, cut to its room. */
export function newestChatLine(): string {
  const first = ChatPto.isFirst || !ChatPto.newChat;
  const message = first ? ChatPto.getChatInfos(ChatType.WORLD)?.at(-1) : ChatPto.newChat;
  if (first) ChatPto.isFirst = false;
  if (!message) return "";
  return `${channelOf(message)}[${message.name}]${chatWords(message, wide.includes(message.channel) ? 10 : 15)}`;
}

/** Lines that the player hasn't read, and partners who wait for him; those of the legion count while the player is in one. */
export function unreadChatLines(): number {
  const channels = ChatPto.getMainChatTypes().filter((channel) => channel !== ChatType.LEGION || LegionPto.inLegion());
  return channels.reduce((sum, channel) => sum + ChatPto.getChannelRedNum(channel), ChatPto.unreadPrivate);
}
