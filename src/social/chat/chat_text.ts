import { parseObject } from "#core/data/json";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { StringUtils } from "#core/text/string_utils";
import { escapeRichText, parseRichText } from "#engine/text/rich_text_markup";
import { fill, fillMarkup, parseList, plainValue } from "../fill";
import type { ChatMsg } from "./schema";

/** What the links of a line look up by key; `msgId` names the line's template. */
export type LinkArgs = Readonly<Record<string, unknown>>;

/** The object in a message's `msgArgs`. */
export interface ChatMsgArgs {
  /** A JSON array of the values for the line's placeholders. */
  fmtArgs?: string;
  hFmtArgs?: LinkArgs | string;
  /** 1 on the notice of a legion's red packet. */
  msgRedPack?: number;
}

export const argsOf = ({ msgArgs }: ChatMsg): ChatMsgArgs => parseObject<ChatMsgArgs>(msgArgs) ?? {};

export function linkArgsOf(line: ChatMsg): LinkArgs | undefined {
  const { hFmtArgs } = argsOf(line);
  return typeof hFmtArgs === "object" ? (hFmtArgs ?? undefined) : parseObject<LinkArgs>(hFmtArgs);
}

/**
 * A line as rich text. What a player typed shows as typed, but without line breaks: the box takes none, and who sends them all
 * the same would push everybody else's lines out of sight. Only the server's lines and templates have markup.
 */
export function richTextOf(line: ChatMsg): string {
  if (line.message && line.uSend === 1) return escapeRichText(line.message.replace(/\s*\n\s*/g, " "));
  const id = Number(plainValue(linkArgsOf(line)?.msgId));
  const template = line.message || (id ? TableManager.Instance.getTable(TableConfig.INFO_TEXT, id)?.message : "");
  return fillMarkup(template ?? "", parseList(argsOf(line).fmtArgs));
}

/** The words of a line without their markup, for tickers. */
export const plainTextOf = (line: ChatMsg): string =>
  parseRichText(richTextOf(line))
    .map(({ text }) => text)
    .join("");

/** A line of the system, which has neither template nor markup. */
export function systemTextOf(line: ChatMsg): string {
  const values = parseList(argsOf(line).fmtArgs);
  return values.length ? (StringUtils.format(line.message, ...values) ?? fill(line.message, values)) : line.message;
}

/** The text of a notice, which comes as `["format",argument,argument]`. */
export function noticeText(notice: string): string {
  const entries = notice.slice(1, -1);
  const piece = /"[^"].+?",/s.exec(entries)?.[0];
  if (!piece) return entries.slice(1, -1);
  // The values may be names that players chose.
  const [format, values] = [piece.slice(1, -2), entries.replace(piece, "").split(",").map(escapeRichText)];
  return StringUtils.format(format, ...values) ?? fill(format, values);
}

/** Cuts a text to a length in which a Chinese character counts 2, and never through a character. */
export function cutLine(text: string, most: number): string {
  const characters = [...text];
  while (Tools.bytesCount(characters.join("")) > most) characters.pop();
  return characters.join("");
}
