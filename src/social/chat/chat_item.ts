import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeDescStyle } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { PlayerType } from "#player/cards/player_type";
import { listWidth } from "./chat_const";
import { ChatMsgType, isSameLine } from "./chat_pto";
import { linkArgsOf, richTextOf } from "./chat_text";
import { ChatTextItem } from "./chat_text_item";
import { EmoItem, EmoType } from "./emo_item";
import type { ChatMsg } from "./schema";

/** How far head, name and content stand from the sender's edge. */
const MARGIN = { head: 40, name: 152, content: 135 };

/** A player's line: head, name and a bubble or a face; the player's own stand at the right. */
@component("ChatItem")
export class ChatItem extends ListItem {
  @BindView(Button) btnHead!: Button;
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) playerLabel!: Label;
  @BindView() chatNode!: Node;
  @BindView(ChatTextItem) chatText!: ChatTextItem;
  @BindView(EmoItem) chatEmo!: EmoItem;

  /** The room above the content. */
  private readonly _startH = 40;
  private _info?: ChatMsg;

  private get isSelf(): boolean {
    return this._info?.uid === BasicPto.playerInfo?.uid;
  }

  updateData(line: ChatMsg, channel: string): void {
    const width = listWidth(channel);
    if (this._info && isSameLine(this._info, line) && this.node.width === width) return;
    this._info = line;
    const { isSelf } = this;
    const time = `(${Tools.timestampToTime(line.time, TimeDescStyle.STYLE_0)})`;
    this.playerLabel.text = isSelf ? `您${time}` : `${line.hostName && `[${line.hostName}]`}${line.name}${time}`;
    this.playerLabel.color = isSelf ? "#487d4c" : "#825524";
    this.playerLabel.align = isSelf ? "right" : "left";
    this.playerLabel.node.width = width - MARGIN.name - 20;
    this.icon.loadHeadSpriteFrame(isSelf ? BasicPto.headUrl : line.icon);
    this.imgFrame.loadAvatarFrame(isSelf ? BasicPto.playerInfo!.avatarFrame : line.avaFrame);

    const isFace = line.type === ChatMsgType.IMAGE;
    const text = isFace ? "" : richTextOf(line);
    this.chatEmo.node.active = isFace;
    this.chatText.node.active = !!text;
    if (isFace) this.chatEmo.updateData(Number(line.message), isSelf ? EmoType.SELF : EmoType.PLAYER);
    else this.chatText.updateData(text, isSelf, channel, linkArgsOf(line));
    const content = isFace ? this.chatEmo.node : this.chatText.node;
    content.y = -content.height / 2;

    const place = (node: Node, margin: number): void => void (node.x = (isSelf ? 1 : -1) * ((width - node.width) / 2 - margin));
    place(this.btnHead.node, MARGIN.head);
    place(this.playerLabel.node, MARGIN.name);
    place(content, MARGIN.content);
    this.node.setSize(width, content.height + this._startH);
  }

  override onClickHandler(): void {
    playClick();
    if (this._info?.uid && !this.isSelf)
      void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: this._info.uid, type: PlayerType.RANK });
  }
}
