/*
 * Fills the small parts of the raid's room: a player's figure, a line of the camp ranking and the
 * text of the chat strip. The two components take a record from the server and write it into the
 * nodes bound to them. The chat text is built by raidChatLine, which searches from the newest line
 * back and lets wordsOf decide whether a line can be shown.
 */
import type { RankEntry } from "#arenas/rank/schema";
import { parseObject } from "#core/data/json";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { parseRichText } from "#engine/text/rich_text_markup";
import { ChatType } from "#social/chat/chat_const";
import { ChatMsgType, ChatPto } from "#social/chat/chat_pto";
import { richTextOf } from "#social/chat/chat_text";
import type { ChatMsg } from "#social/chat/schema";
import { campOf } from "./raid_rules";
import type { YzRoomPlayer } from "./schema";

/** A player who stands in the raid's room. */
@component("YzPlayerItem")
export class YzPlayerItem extends BaseComponent {
  @BindView(Label) playerName!: Label;
  @BindView(SpriteExtends) spHead!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;

  /**
   * Overwrites name, head and frame together, so a figure can be given another player without
   * traces of the last.
   */
  updateData({ name, avatar, avaFrame }: YzRoomPlayer): void {
    this.playerName.text = name;
    this.spHead.loadHeadSpriteFrame(avatar);
    this.imgFrame.loadAvatarFrame(avaFrame);
  }
}

/** A line of the room's ranking of the camps. */
@component("YzTopItem")
export class YzTopItem extends ListItem {
  @BindView(Label) lblName!: Label;

  updateData({ rankOrder, campId }: RankEntry): void {
    // Rank 1 and camp 1 give "1 洛阳攻坚队"; a camp without a row leaves the rank alone.
    this.lblName.text = `${rankOrder} ${campOf(campId)?.name ?? ""}`;
  }
}

const MOST_CHARACTERS = 14;

/** Nothing for a line that can't be read. */
function wordsOf(line: ChatMsg): string {
  // Lines of other types get their replacement word whole, without the cut below.
  if (line.type !== ChatMsgType.TEXT) return ChatPto.faceWord(line.message);
  // Comes before richTextOf, so arguments that can't be parsed never get there. Lines without
  // arguments pass.
  if (line.msgArgs && !parseObject(line.msgArgs)) return "";
  // Breaks and tags become spaces first, so the strip stays on one line; the parser then yields
  // the remaining text in pieces.
  const pieces = parseRichText(richTextOf(line).replace(/\r\n|\n|\r|<\/?.+?\/?>/g, " "));
  // Spreading splits by code point, so the cut can't halve a character made of two UTF-16 units.
  const characters = pieces.flatMap(({ text }) => [...text]);
  // Fourteen characters stay whole; fifteen become fourteen and the dots.
  return characters.slice(0, MOST_CHARACTERS).join("") + (characters.length > MOST_CHARACTERS ? "..." : "");
}

/** The newest line of the raid's talk that can be read. */
export function raidChatLine(): string {
  // wordsOf serves as the test: its empty string is falsy, so the search goes on to the line
  // before.
  const line = ChatPto.getChatInfos(ChatType.YIZU)?.findLast(wordsOf);
  return line ? `[活动] ${wordsOf(line)}` : "";
}
