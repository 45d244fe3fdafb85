import { parseRichText } from "#engine/text/rich_text_markup";
import { ChatMsgType, ChatPto } from "#social/chat/chat_pto";
import { richTextOf } from "#social/chat/chat_text";
import type { ChatMsg } from "#social/chat/schema";

const MOST = 14;

/** A line of the legion's talk as the camp shows it: short, without markup, and a face by its word. */
export function chatPreview(line?: ChatMsg): string {
  return `[军团] ${line ? wordsOf(line) : "暂无消息"}`;
}

function wordsOf(line: ChatMsg): string {
  if (line.type !== ChatMsgType.TEXT) return ChatPto.faceWord(line.message);
  const runs = parseRichText(richTextOf(line).replace(/\r\n|\n|\r|<\/?.+?\/?>/g, " "));
  const characters = runs.flatMap(({ text = "" }) => [...text]);
  return characters.slice(0, MOST).join("") + (characters.length > MOST ? "..." : "");
}
