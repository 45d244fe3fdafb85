import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { TextTools } from "#core/text/text_tools";
import { visibleText } from "#core/text/visible_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { DungeonPto } from "#dungeon/dungeon_pto";
import { Button } from "#engine/input/button";
import { EditBox, EditEvent } from "#engine/input/edit_box";
import { type Touch, TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { stopTweens, tween } from "#engine/motion/tween";
import { app } from "#engine/scene/app";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { PrefabAsset } from "#engine/assets/assets";
import { Label } from "#engine/text/label";
import { host } from "#host/host";
import { LegionPto } from "#legion/legion_pto";
import { listWidth } from "./chat_const";
import { ChatItem } from "./chat_item";
import { ChatMsgType, ChatPto, ChatType } from "./chat_pto";
import { ChatSystemItem } from "./chat_system_item";
import { argsOf, cutLine } from "./chat_text";
import { EmoItem, EmoType } from "./emo_item";
import { PlayerTapItem } from "./player_tap_item";
import type { ChatMsg } from "./schema";

const TITLES: Record<string, string> = {
  [ChatType.WORLD]: "本服",
  [ChatType.LEGION]: "军团",
  [ChatType.PLAYER]: "私聊",
  [ChatType.YIZU]: "活动",
  [ChatType.DUNGEON]: "活动",
  [ChatType.DUNGEON_TEAM]: "队伍",
  [ChatType.HEFU]: "联盟",
  [ChatType.ALL]: "全服",
};

const TAB_WIDTH = 160;
/** Seconds. */
const [SLIDE, SCROLL, LEGION_WAIT, DOT] = [0.2, 0.5, 0.22, 0.2];

function channelsFor(opening?: string | number): string[] {
  if (opening === ChatType.YIZU) return [ChatType.YIZU];
  if (opening === ChatType.DUNGEON) return DungeonPto.info?.teamId ? [ChatType.DUNGEON, ChatType.DUNGEON_TEAM] : [ChatType.DUNGEON];
  return [
    ...[ChatType.ALL, ChatType.HEFU].filter((channel) => ChatPto.getChatInfos(channel)),
    ChatType.WORLD,
    ...(LegionPto.myInfo?.legionId ? [ChatType.LEGION] : []),
    ...(ChatPto.privateInfo.size ? [ChatType.PLAYER] : []),
  ];
}

const hidesRedPackets = (): boolean => host().storage.get(ChatPto.legionRedPackKey) === "1";

/** The chat window, which slides up from below. It is opened with a channel, with a partner's uid, or with nothing. */
@component("ChatView")
export class ChatView extends BaseView {
  @BindView(List) tapList!: List;
  @BindView(List) chatList!: List;
  @BindView(List) playerList!: List;
  @BindView(List) emoList!: List;
  @BindView() playerBg!: Node;
  @BindView() emoNode!: Node;
  @BindView() touchNode!: Node;
  @BindView() chatNode!: Node;
  @BindView() bgContent!: Node;
  @BindView() nothing!: Node;
  @BindView() tick!: Node;
  @BindView() lblTick!: Node;
  @BindView(Label) tips!: Label;
  @BindView(EditBox) editBox!: EditBox;
  @BindView(Button) btnSmile!: Button;
  @BindView(Button) btnSend!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnEmoClose!: Button;
  @BindView(Button) btnTick!: Button;
  chatItem!: PrefabAsset;
  systemItem!: PrefabAsset;

  /** What was typed but not sent when the chat closed: it waits until the same channel, or the same partner's uid, is shown. */
  private static unsent: { text: string; place: string | number } = { text: "", place: "" };

  private _type?: string | number;
  private _tapInfos: string[] = [];
  private _chatInfos: ChatMsg[] = [];
  private _playerInfos: number[] = [];
  private _playerUid = 0;
  private _emoInfos: number[] = [];
  private tipsDotNum = 0;
  private channel: string = ChatType.WORLD;
  private closing = false;
  private arrived = false;

  override onLoad(): void {
    super.onLoad();
    this.tapList.onRender = (cell, index) => this.drawTab(cell, this._tapInfos[index]!);
    this.tapList.onSelect = (_cell, index, previous) => this._onTapClick(index, previous);
    this.chatList.templateFor = (index) => (this.isSystemLine(index) ? this.systemItem : this.chatItem);
    this.chatList.onRender = (cell, index) => {
      if (this.isSystemLine(index)) cell.getComponent(ChatSystemItem)!.updateData(this._chatInfos[index]!);
      else cell.getComponent(ChatItem)!.updateData(this._chatInfos[index]!, this.channel);
    };
    this.playerList.onRender = (cell, index) => {
      const uid = this._playerInfos[index]!;
      cell.getComponent(PlayerTapItem)!.updateData(ChatPto.getNameInfo(uid), !!ChatPto.getRed(uid));
    };
    this.playerList.onSelect = (_cell, index) => {
      playClick();
      this.showPartner(this._playerInfos[index]!);
    };
    this.emoList.onRender = (cell, index) => cell.getComponent(EmoItem)!.updateData(this._emoInfos[index]!, EmoType.LIST);
    this.emoList.onSelect = (_cell, index) => {
      playClick();
      this.send(`${this._emoInfos[index]}`, ChatMsgType.IMAGE);
      this.emoNode.active = false;
    };
    this.editBox.node.on(EditEvent.RETURN, this.onReturn, this);
    this.touchNode.on(TouchEvent.END, this.onTouchOutside, this);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.CHAT_UPDATE, this.onChannelUpdate, this);
    events.on(EventConfig.CHAT_PRIVATE_UPDATE, this.onPrivateUpdate, this);
    events.on(EventConfig.CHAT_PRIVATE_RED_UPDATE, this.onPrivateRed, this);
    events.on(EventConfig.GAME_NETWORK_DISCONN, this.slideOut, this);
    events.on(EventConfig.YZ_END, this.onRaidEnd, this);
    events.on(EventConfig.LEGION_STATUS_UPDATE, this.onLegionStatus, this);
  }

  override onDisable(): void {
    super.onDisable();
    const { text } = this.editBox;
    if (text) ChatView.unsent = { text, place: this.place };
    this.leaveChannel();
  }

  override initView(viewInfo: ViewEntry, param?: string | number): void {
    super.initView(viewInfo, param);
    this._type = param;
    this.closing = false;
    if (!ChatView.unsent.text) ChatView.unsent = ChatPto.takeLost() ?? ChatView.unsent;
    const { text, place } = ChatView.unsent;
    if (text && typeof place === "number") this._playerUid = place;
    this._init();
    this.arrived = false;
    const hidden = -app.visibleHeight / 2;
    this.chatNode.y = hidden;
    stopTweens(this.chatNode);
    tween(this.chatNode)
      .to(SLIDE, { y: hidden + this.chatNode.height })
      .call(() => (this.arrived = true))
      .start();
  }

  private _init(): void {
    const opening = this._type;
    if (typeof opening === "number") this._playerUid = opening;
    this._tapInfos = channelsFor(opening);
    const first = Math.max(0, this._tapInfos.indexOf(typeof opening === "number" ? ChatType.PLAYER : (opening ?? ChatPto.chatType)));
    this.tapList.count = this._tapInfos.length;
    this.tapList.selectSilently(first);
    this._onTapClick(first);
  }

  private drawTab(cell: Node, channel: string): void {
    const tab = cell.getComponent(FightTypeTapItem)!;
    // All five tabs must show at once.
    tab.updateLabelDate(TITLES[channel]!, Math.min(TAB_WIDTH, this.tapList.node.width / this._tapInfos.length));
    tab.bindRed(ChatPto.getChannelRedKey(channel), ChatPto.getChatTabel.showMsgNum);
    if (channel === ChatType.PLAYER) tab.red.active = ChatPto.hasUnreadPrivate;
  }

  override updateARedPointNum(): void {
    this.tapList.refresh();
  }

  /** What has come while the channel was open is read, too. */
  private leaveChannel(): void {
    if (ChatPto.openingType) ChatPto.readChannelMsg(ChatPto.openingType);
    ChatPto.openingType = null;
  }

  private _onTapClick(index: number, previous?: number): void {
    if (previous !== undefined) playClick();
    const channel = (this.channel = this._tapInfos[index]!);
    if (ChatPto.getMainChatTypes().includes(channel)) ChatPto.chatType = channel;
    this.leaveChannel();
    ChatPto.openingType = channel;
    ChatPto.readChannelMsg(channel);

    this.stopLoading();
    this.showLines([], 0);
    this.arrange();
    if (channel === ChatType.PLAYER) this.listPartners();
    else if (channel === ChatType.LEGION) this.startLoading();
    else this._updateList(true);
    this.restoreTyped();
  }

  /** Makes room for the partners, or for the legion's switch. */
  private arrange(): void {
    const [inLegion, inPrivate] = [this.channel === ChatType.LEGION, this.channel === ChatType.PLAYER];
    this.btnTick.node.active = this.lblTick.active = inLegion;
    this.tick.active = hidesRedPackets();
    this.playerList.node.active = this.playerBg.active = inPrivate;
    const { bgContent, chatList } = this;
    bgContent.height = inLegion ? 860 : 920;
    chatList.node.setSize(listWidth(this.channel), inLegion ? 816 : 886);
    chatList.node.setPosition(inPrivate ? 124 : 0, bgContent.y - bgContent.height / 2);
    this.nothing.x = chatList.node.x;
  }

  private startLoading(): void {
    this.tips.node.active = true;
    this.nothing.active = false;
    this.addDot();
    this.schedule(this.addDot, DOT);
    this.scheduleOnce(this.endLoading, LEGION_WAIT);
  }

  private addDot(): void {
    this.tipsDotNum = (this.tipsDotNum + 1) % 4;
    this.tips.text = `加载中${".".repeat(this.tipsDotNum)}`;
  }

  private endLoading(): void {
    this._updateList(true);
  }

  private stopLoading(): void {
    this.tips.node.active = false;
    this.unschedule(this.addDot);
    this.unschedule(this.endLoading);
  }

  private _updateList(immediate: boolean): void {
    this.stopLoading();
    const lines = ChatPto.getChatInfos(this.channel) ?? [];
    const filters = this.channel === ChatType.LEGION && hidesRedPackets();
    this.showLines(filters ? lines.filter((line) => argsOf(line).msgRedPack !== 1) : lines, immediate ? 0 : SCROLL);
  }

  private showLines(lines: readonly ChatMsg[], seconds: number): void {
    this._chatInfos = [...lines];
    this.nothing.active = !lines.length;
    this.chatList.stopScrolling();
    this.chatList.count = lines.length;
    if (lines.length) this.chatList.scrollTo(lines.length - 1, seconds);
  }

  private isSystemLine(index: number): boolean {
    const line = this._chatInfos[index];
    return line?.channel === ChatType.LEGION && !line.uid;
  }

  private listPartners(): void {
    this._playerInfos = [...ChatPto.privateInfo.keys()];
    const index = Math.max(0, this._playerInfos.indexOf(this._playerUid));
    this.playerList.count = this._playerInfos.length;
    this.playerList.selectSilently(index);
    this.playerList.scrollTo(index);
    this.showPartner(this._playerInfos[index]!);
  }

  private showPartner(uid: number): void {
    this._playerUid = uid;
    this.showLines(ChatPto.getPrivateInfo(uid), 0);
    ChatPto.updateRed(uid, 0);
    this.restoreTyped();
  }

  private onChannelUpdate(channel: string): void {
    if (channel === this.channel && channel !== ChatType.PLAYER) this._updateList(false);
  }

  private onPrivateUpdate(isNew: boolean): void {
    if (this.channel !== ChatType.PLAYER) return;
    if (isNew) this.listPartners();
    else this.showPartner(this._playerUid);
  }

  private onPrivateRed(): void {
    this.playerList.refresh();
    this.tapList.refresh();
  }

  private get place(): string | number {
    return this.channel === ChatType.PLAYER ? this._playerUid : this.channel;
  }

  private restoreTyped(): void {
    const { text, place } = ChatView.unsent;
    if (!text || this.editBox.text || place !== this.place) return;
    this.editBox.text = text;
    ChatView.unsent.text = "";
  }

  /** Nobody there hears an expelled member any more. */
  private onLegionStatus(): void {
    if (this.channel === ChatType.LEGION && !LegionPto.inLegion()) this.slideOut();
  }

  private onRaidEnd(): void {
    if (this._type === ChatType.YIZU) this.slideOut();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSend) this.sendTyped();
    else if (button === this.btnClose) this.slideOut();
    else if (button === this.btnEmoClose) this.emoNode.active = false;
    else if (button === this.btnSmile) this.toggleFaces();
    else this.toggleRedPackets();
  }

  private toggleFaces(): void {
    this.emoNode.active = !this.emoNode.active;
    this._emoInfos = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_EMO) ?? {}).map(Number);
    this.emoList.count = this._emoInfos.length;
  }

  private toggleRedPackets(): void {
    this.tick.active = !hidesRedPackets();
    host().storage.set(ChatPto.legionRedPackKey, this.tick.active ? "1" : "0");
    this._updateList(false);
  }

  /** At a desk the next line follows at once; on a phone the keyboard makes room for the answers. */
  private onReturn(): void {
    this.sendTyped();
    if (host().platform === "desktop") this.editBox.focus();
  }

  /** A line that can't be sent yet stays in the box, and so does what is too long for one. */
  private sendTyped(): void {
    this.editBox.blur();
    const typed = this.editBox.text;
    if (!visibleText(typed).trim()) return TipsManager.Instance.showTips("请先输入消息");
    const line = cutLine(typed, ChatPto.getChatTabel.msgLen);
    if (this.send(TextTools.fliterStr(line), ChatMsgType.TEXT)) this.editBox.text = typed.slice(line.length).trim();
  }

  private send(message: string, type: ChatMsgType): boolean {
    const args = this.channel === ChatType.PLAYER ? JSON.stringify({ targetUid: this._playerUid }) : "";
    return ChatPto.sendChat(this.channel, message, type, args);
  }

  /** Until the window has come, a touch there is the second tap on what opened it; on a phone one puts the keyboard away. */
  private onTouchOutside(touch: Touch): void {
    if (this.arrived && (!touch.endsTyping || host().platform === "desktop")) this.slideOut();
  }

  private slideOut(): void {
    if (this.closing) return;
    this.closing = true;
    stopTweens(this.chatNode);
    tween(this.chatNode)
      .to(SLIDE, { y: -app.visibleHeight / 2 })
      .call(() => this.closeView())
      .start();
  }
}
