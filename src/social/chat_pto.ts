import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { s2c } from "#net/decorators";
import { BasicPto } from "#player/basic_pto";
import type { chatCalls, ChatMsg } from "./schema";

type Calls = typeof chatCalls;

/** The channels; the server knows them by these texts. */
export const ChatType = {
  WORLD: "1",
  LEGION: "2",
  PLAYER: "3",
  YIZU: "4",
  DUNGEON: "5",
  DUNGEON_TEAM: "6",
  /** The allied hosts. */
  HEFU: "7",
  /** All hosts. */
  ALL: "8",
} as const;

export enum ChatMsgType {
  TEXT = 1,
  /** The message is the number of a face. */
  IMAGE = 2,
  DUNGEON_INVITE = 3,
}

/** Their lines belong to a screen of their own. */
const elsewhere: readonly string[] = [ChatType.YIZU, ChatType.DUNGEON, ChatType.DUNGEON_TEAM];

/** What players write to each other, by channel. */
export class ChatPto {
  private static readonly chatMsgMap = new Map<string, ChatMsg[]>();
  /** The channel that the main screen follows. */
  static chatType: string = ChatType.WORLD;
  /** The newest line there. */
  static newChat: ChatMsg | null = null;
  /** The main screen hasn't shown a line yet. */
  static isFirst = true;

  @s2c<Calls>()
  static rpc_client_chat_init(channel: string, messages: ChatMsg[]): void {
    this.chatMsgMap.set(
      channel,
      messages.toSorted((a, b) => a.time - b.time),
    );
    this.setRed(channel, 0);
    EventManager.Instance.emit(EventConfig.CHAT_UPDATE, channel);
  }

  @s2c<Calls>()
  static rpc_client_chat(channel: string, messages: ChatMsg[]): void {
    const known = this.chatMsgMap.get(channel);
    const message = messages.toSorted((a, b) => a.time - b.time)[0];
    if (!known || !message) return;
    if (known.length >= this.limit) known.shift();
    known.push(message);
    if (channel === this.chatType && message.uid && !isRedPacket(message) && !elsewhere.includes(channel)) {
      this.newChat = message;
      EventManager.Instance.emit(EventConfig.CHAT_NEW);
    }
    if (message.uSend === 1 && message.uid !== BasicPto.playerInfo?.uid) this.setRed(channel, this.getChannelRedNum(channel) + 1);
    EventManager.Instance.emit(EventConfig.CHAT_UPDATE, channel);
  }

  private static setRed(channel: string, count: number): void {
    const path = this.getChannelRedKey(channel);
    RedDotManager.Instance.insertNode(path);
    RedDotManager.Instance.setRedPointCnt(path, count);
  }

  private static get limit(): number {
    return TableManager.Instance.getTable(TableConfig.INFO_CHAT, 1)?.showMsgNum ?? 50;
  }

  /** The lines of a channel, the oldest first. */
  static getChatInfos(channel: string): ChatMsg[] | undefined {
    return this.chatMsgMap.get(channel);
  }

  static getChatEmoTabel(id: string | number) {
    return TableManager.Instance.getTable(TableConfig.INFO_EMO, id);
  }

  /** The channels whose unread lines the main screen counts. */
  static getMainChatTypes(): string[] {
    return [ChatType.ALL, ChatType.HEFU, ChatType.WORLD, ChatType.PLAYER, ChatType.LEGION];
  }

  static getChannelRedKey(channel: string): string {
    return `${RedDotConfig.CHAT_CHANNEL}|${channel}`;
  }
  static getChannelRedNum(channel: string): number {
    return RedDotManager.Instance.getRedPointCnt(this.getChannelRedKey(channel));
  }

  static formatRedNum(count: number): string {
    return count > this.limit ? `${this.limit}+` : `${count}`;
  }
}

function isRedPacket({ msgArgs }: ChatMsg): boolean {
  try {
    return !!msgArgs && "msgRedPack" in (JSON.parse(msgArgs) as object);
  } catch {
    return false;
  }
}
