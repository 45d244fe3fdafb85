import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { parseObject } from "#core/data/json";
import { SentAgain } from "#core/data/sent_again";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { host } from "#host/host";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { ChatMsgType, ChatType, COOLDOWNS } from "./chat_const";
import { argsOf, noticeText } from "./chat_text";
import type { chatCalls, ChatCdInfo, ChatMsg, ChatPeerInfo } from "./schema";

export { ChatMsgType, ChatType };

type Calls = typeof chatCalls;

/** Their lines belong to a screen of their own. */
const elsewhere: readonly string[] = [ChatType.YIZU, ChatType.DUNGEON, ChatType.DUNGEON_TEAM];

const byTime = (a: ChatMsg, b: ChatMsg): number => a.time - b.time;

export const isSameLine = (a: ChatMsg, b: ChatMsg): boolean =>
  a.id === b.id && a.uid === b.uid && a.time === b.time && a.message === b.message;

const isNewTo = (known: readonly ChatMsg[]) => (line: ChatMsg) => !known.some((other) => isSameLine(other, line));

/**
 * After a reconnect the server may repeat a conversation, line by line or whole. Of one that it repeats, lines that are older
 * than all known ones have been dropped here for their age.
 */
function newLines(lines: readonly ChatMsg[], known: readonly ChatMsg[]): ChatMsg[] {
  const found = lines.filter(isNewTo(known)).toSorted(byTime);
  const oldest = Math.min(...known.map(({ time }) => time));
  return found.length === lines.length ? found : found.filter(({ time }) => time >= oldest);
}

/** What players write to each other, by channel and in private, and what of it is unread. */
export class ChatPto {
  static readonly chatMsgMap = new Map<string, ChatMsg[]>();
  /** The private conversations, by the partner's uid. */
  static readonly privateInfo = new Map<number, ChatMsg[]>();
  private static readonly _nameInfos = new Map<number, ChatPeerInfo>();
  private static readonly _redInfo = new Map<number, number>();
  private static readonly readTimeDic = new Map<string, number>();
  private static _cdInfo?: ChatCdInfo;
  private static _initFlag = false;
  /** The main channel chosen last, which the main screen follows. */
  static chatType: string = ChatType.WORLD;
  /** The channel that the chat window shows, while it is open. */
  static openingType: string | null = null;
  /** The newest line for the main screen. */
  static newChat: ChatMsg | null = null;
  /** The main screen hasn't shown a line yet. */
  static isFirst = true;
  /** The text sent last, for a channel or a partner's uid, until it is heard: the connection may have broken before. */
  private static unheard?: { text: string; place: string | number; entry: number };

  @c2s() static rpc_server_chat: Send<Calls, "rpc_server_chat">;

  /** False when the line was not sent; the player has been told why. */
  static sendChat(channel: string, message: string, type: ChatMsgType, args = ""): boolean {
    const kind = channel?.split("_")[0] ?? "";
    const cooldown = COOLDOWNS.get(kind);
    const wait = Math.ceil(((cooldown && this._cdInfo?.[cooldown]) ?? 0) - ServerClock.serverTime);
    const refusal = Tools.openLock(UnLockConfig.LT) || (wait > 0 && `主公,您的发言过于频繁,下次发言还需${wait}秒!`);
    if (refusal) TipsManager.Instance.showTips(refusal);
    if (refusal || !(cooldown || kind === ChatType.LEGION || kind === ChatType.PLAYER)) return false;
    const place = parseObject<{ targetUid: number }>(args)?.targetUid ?? channel;
    if (type === ChatMsgType.TEXT) this.unheard = { text: message, place, entry: SentAgain.entry };
    this.rpc_server_chat(channel, message, type, args);
    return true;
  }

  /** Gives back, once, a text that was lost with the connection. */
  static takeLost(): { text: string; place: string | number } | undefined {
    const { unheard } = this;
    if (!unheard || unheard.entry === SentAgain.entry) return undefined;
    this.unheard = undefined;
    return unheard;
  }

  private static hear(lines: readonly ChatMsg[], known: readonly ChatMsg[] = []): void {
    const isNew = isNewTo(known);
    if (lines.some((line) => line.uid === BasicPto.playerInfo?.uid && isNew(line))) this.unheard = undefined;
  }

  @s2c<Calls>()
  static rpc_client_chat_init(channel: string, messages: ChatMsg[]): void {
    if (!this._initFlag) for (const id of Object.values(ChatType)) RedDotManager.Instance.insertNode(this.getChannelRedKey(id));
    this._initFlag = true;
    const lines = messages.toSorted(byTime);
    this.hear(lines, this.chatMsgMap.get(channel));
    this.chatMsgMap.set(channel, lines);
    this.clearChannelRed(channel);
    const readTime = this.getChannelReadTime(channel);
    for (const line of lines) if (line.time > readTime) this.addChannelRed(channel, line);
    EventManager.Instance.emit(EventConfig.CHAT_UPDATE, channel);
  }

  @s2c<Calls>()
  static rpc_client_chat(channel: string, messages: ChatMsg[]): void {
    const known = this.chatMsgMap.get(channel);
    const line = messages.toSorted(byTime)[0];
    if (!known || !line) return;
    this.hear(messages);
    this.append(known, line);
    if (channel === this.chatType && line.uid && argsOf(line).msgRedPack === undefined && !elsewhere.includes(channel))
      this.setNewChat(line);
    if (channel !== this.openingType) this.addChannelRed(channel, line);
    EventManager.Instance.emit(EventConfig.CHAT_UPDATE, channel);
  }

  @s2c<Calls>()
  static rpc_client_private_chat(peer: ChatPeerInfo, messages: ChatMsg[]): void {
    const known = this.privateInfo.get(peer.uid);
    const lines = known ? newLines(messages, known) : messages;
    const line = lines.at(-1);
    this._nameInfos.set(peer.uid, peer);
    this.hear(messages, known);
    if (known && !line) return;
    if (known) for (const one of lines) this.append(known, one);
    else this.privateInfo.set(peer.uid, messages);
    if (line && this.chatType === ChatType.PLAYER && (known || !this.isFirst)) this.setNewChat(line);
    // Whoever has answered has read it, maybe on another device.
    if (line && line.uid === BasicPto.playerInfo?.uid) this.setRed(peer.uid, 0);
    else if (!line || !this.wasRead(peer.uid, line)) this.setRed(peer.uid, 1);
    EventManager.Instance.emit(EventConfig.CHAT_PRIVATE_UPDATE, !known);
  }

  @s2c<Calls>()
  static rpc_client_chat_channel_list(channels: string[]): void {
    console.log("chat channels:", channels.join());
  }

  @s2c<Calls>()
  static rpc_client_chat_info(info: ChatCdInfo): void {
    this._cdInfo = info;
  }

  @s2c<Calls>()
  static rpc_client_tell_me(_kind: number, text: string): void {
    TipsManager.Instance.showTips(noticeText(text));
  }

  @s2c<Calls>()
  static rpc_client_chat_leave(channel: string): void {
    this.cleanMsgByChannel(channel);
  }

  private static append(lines: ChatMsg[], line: ChatMsg): void {
    if (lines.length >= this.getChatTabel.showMsgNum) lines.shift();
    lines.push(line);
  }

  private static setNewChat(line: ChatMsg | null): void {
    this.newChat = line;
    EventManager.Instance.emit(EventConfig.CHAT_NEW);
  }

  static cleanMsgByChannel(channel: string): void {
    this.chatMsgMap.delete(channel);
    this.clearChannelRed(channel);
  }

  /** The player has lost the legion. */
  static cleanLegionMsg(): void {
    this.cleanMsgByChannel(ChatType.LEGION);
    if (this.newChat?.channel === ChatType.LEGION) this.setNewChat(null);
  }

  /** The lines of a channel, the oldest first. */
  static getChatInfos(channel: string): ChatMsg[] | null {
    return this.chatMsgMap.get(channel) ?? null;
  }

  // Private conversations.

  static getPrivateInfo(uid: number): ChatMsg[] {
    return this.privateInfo.get(uid) ?? [];
  }

  static getNameInfo(uid: number): ChatPeerInfo {
    return this._nameInfos.get(uid) ?? { uid: 0, name: "", avatar: "", avaFrame: 0 };
  }

  static openPrivateChat(peer: ChatPeerInfo): void {
    if (!this.privateInfo.has(peer.uid)) {
      this.privateInfo.set(peer.uid, []);
      this._nameInfos.set(peer.uid, peer);
    }
    void ViewManager.Instance.showView(ViewConfig.CHAT, peer.uid);
  }

  static getRed(uid: number): number {
    return this._redInfo.get(uid) ?? 0;
  }

  /** How many partners have written what the player hasn't read. */
  static get unreadPrivate(): number {
    return [...this._redInfo.values()].filter(Boolean).length;
  }
  static get hasUnreadPrivate(): boolean {
    return this.unreadPrivate > 0;
  }

  /** A login, which knows no time yet, brings all conversations again. */
  private static wasRead(uid: number, line: ChatMsg): boolean {
    const readTime = this.getChannelReadTime(`${ChatType.PLAYER}_${uid}`);
    return !ServerClock.serverTime && readTime > 1 && line.time <= readTime;
  }

  /** Marks a conversation as unread (1) or read (0). */
  static updateRed(uid: number, flag: number): void {
    if (this.getRed(uid) && !flag) this.setChannelReadTime(`${ChatType.PLAYER}_${uid}`, this.getPrivateInfo(uid).at(-1)?.time);
    this.setRed(uid, flag);
  }

  private static setRed(uid: number, flag: number): void {
    if (this.getRed(uid) === flag) return;
    this._redInfo.set(uid, flag);
    EventManager.Instance.emit(EventConfig.CHAT_PRIVATE_RED_UPDATE);
    setDot(RedDotConfig.CHAT, this.hasUnreadPrivate);
  }

  // Unread lines of the channels.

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

  static isRedMsg(line?: ChatMsg): boolean {
    return line?.uSend === 1 && line.uid !== BasicPto.playerInfo?.uid;
  }

  static addChannelRed(channel: string, line: ChatMsg): void {
    if (this.isRedMsg(line)) RedDotManager.Instance.updateRedPointCnt(this.getChannelRedKey(channel), 1);
  }

  static clearChannelRed(channel: string): void {
    const dots = RedDotManager.Instance;
    // The private flag has overwritten the sum above the channels: what it no longer holds must not be taken from other features.
    const needed = this.getChannelRedNum(channel) + (this.hasUnreadPrivate ? 1 : 0);
    if (dots.getRedPointCnt(RedDotConfig.CHAT) < needed) dots.setRedPointCnt(RedDotConfig.CHAT, needed);
    dots.setRedPointCnt(this.getChannelRedKey(channel), 0);
  }

  static readChannelMsg(channel: string): void {
    this.setChannelReadTime(channel, this.getChatInfos(channel)?.at(-1)?.time);
    this.clearChannelRed(channel);
  }

  static getChannelReadTime(channel: string): number {
    if (!this.readTimeDic.has(channel)) this.readTimeDic.set(channel, Number(host().storage.get(this.readTimeKey(channel))) || 1);
    return this.readTimeDic.get(channel)!;
  }

  /** The newest line that has been read may be younger than this clock, which can be a second or two behind the server's. */
  static setChannelReadTime(channel: string, newest = 0): void {
    const time = Math.max(Math.floor(ServerClock.serverTime), newest);
    this.readTimeDic.set(channel, time);
    host().storage.set(this.readTimeKey(channel), `${time}`);
  }

  private static readTimeKey(channel: string): string {
    return `${BasicPto.playerInfo?.uid}_${LocalStorageConfig.CHAT_READ_TIME}_${channel}`;
  }

  /** Under this key "1" hides the notices of red packets. */
  static get legionRedPackKey(): string {
    return `${BasicPto.playerInfo?.uid}_${LocalStorageConfig.HIDE_LEGION_REDPACK}`;
  }

  static formatRedNum(count: number): string {
    const most = this.getChatTabel.showMsgNum;
    return count > most ? `${most}+` : `${count}`;
  }

  static get getChatTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_CHAT, 1)!;
  }

  /** Nothing for an id that is no face's; it may be anything that a player sent. */
  static getChatEmoTabel(id: string | number) {
    return TableManager.Instance.getWholeTable(TableConfig.INFO_EMO)?.[Number(id)];
  }

  /** A face in a line of plain text: "[em]大笑". */
  static faceWord(id: string): string {
    return this.getChatEmoTabel(id)?.emoStr ?? "";
  }
}
