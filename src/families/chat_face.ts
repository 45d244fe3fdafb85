import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseComponent } from "#core/views/base_component";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import { ChatMsgType, ChatPto } from "#social/chat/chat_pto";
import { plainTextOf } from "#social/chat/chat_text";
import type { ChatMsg } from "#social/chat/schema";

/** What a message says, on one line of at most so many characters; a face by its word. */
export function chatWords(line: ChatMsg, most: number): string {
  if (line.type === ChatMsgType.IMAGE) return ChatPto.faceWord(line.message);
  return [...plainTextOf(line).replace(/\r\n|\n|\r/g, " ")].slice(0, most).join("");
}

/** Keeps a `ChatStrip` up to date once `follow` has been called. Its button reports to the screen. */
@component("ChatFace")
export class ChatFace extends BaseComponent {
  private static made = 0;
  line!: Label;
  badge!: Node;
  unread!: Label;
  private readonly key = `ChatFace_${++ChatFace.made}`;
  private channels: readonly string[] = [];
  private text?: (message: ChatMsg) => string;

  /** Shows the newest message of these channels, of two at one time that of the later channel, and their unread count. */
  follow(channels: readonly string[], text: (message: ChatMsg) => string): void {
    this.channels = channels;
    this.text = text;
    this.redDic?.clear();
    for (const channel of channels) this.setRedCb(ChatPto.getChannelRedKey(channel), this.key, this.draw);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.CHAT_UPDATE, this.draw, this);
    this.draw();
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  private draw(): void {
    if (!this.text) return;
    const latest = this.channels.flatMap((channel) => ChatPto.getChatInfos(channel)?.at(-1) ?? []);
    const newest = latest.sort((a, b) => a.time - b.time).at(-1);
    this.line.text = newest ? this.text(newest) : "";
    const count = this.channels.reduce((sum, channel) => sum + ChatPto.getChannelRedNum(channel), 0);
    this.badge.active = count > 0;
    this.unread.text = ChatPto.formatRedNum(count);
  }
}
