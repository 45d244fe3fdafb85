import { askAgain } from "#engine/assets/ask_again";
import { GameConst } from "../settings/game_const";
import { ResLoader } from "../resources/res_loader";

export const FilterResult = { FAIL: 0, SUCC: 1, LONG: 2, SHORT: 3 } as const;
export type FilterResult = (typeof FilterResult)[keyof typeof FilterResult];

/** One word can be replaced this often in one text. */
const MOST_REPLACEMENTS = 100;
const NAME = /^(?!_|.*_$)[A-Za-z0-9_\u4e00-\u9fa5]+$/;

/** One expression per line; lines that are empty, match anything or are no expression are skipped. */
function parsePatterns(text: string): RegExp[] {
  return text.split("\r\n").flatMap((line) => {
    try {
      const pattern = new RegExp(line);
      return pattern.test("") ? [] : [pattern];
    } catch {
      console.warn(`The forbidden-word list has a line that is no regular expression: ${line}`);
      return [];
    }
  });
}

/** Masks forbidden words in what players write, and checks names. Lets everything pass until its lists are loaded. */
export class TextTools {
  private static _init = false;
  private static _regExpList: RegExp[] = [];
  private static _regChatList: RegExp[] = [];

  /** Loads the lists of names and of chat, however many tries it takes. */
  static init(this: void): void {
    if (TextTools._init) return;
    const prefix = GameConst.CHANNEL.startsWith("kep_") ? "kep_" : "";
    const paths = [`forbid/${prefix}char_forbid_list`, `forbid/${prefix}chat_forbid_list`];
    ResLoader.load(null, paths, "text", (error, lists) => {
      if (error) {
        console.error("The forbidden-word lists could not be loaded:", error);
        return askAgain(TextTools.init);
      }
      for (const asset of lists) {
        const patterns = parsePatterns(asset.text);
        if (asset.path.includes("char_forbid_list")) TextTools._regExpList = patterns;
        else TextTools._regChatList = patterns;
      }
      TextTools._init = true;
      ResLoader.releaseRes(null, paths);
    });
  }

  /** The text with each forbidden word replaced by "***". */
  static fliterStr(text: string): string {
    let result = text;
    for (const pattern of TextTools._regChatList) {
      for (let i = 0; i < MOST_REPLACEMENTS && pattern.test(result); i++) result = result.replace(pattern, "***");
    }
    return result;
  }

  /** Checks a proposed name; `min` and `max` are lengths in which a Chinese character counts 2. */
  static isValidStr(text: string, min: number, max: number): FilterResult {
    if (!NAME.test(text) || TextTools._regExpList.some((pattern) => pattern.test(text))) return FilterResult.FAIL;
    const length = TextTools.utf8StringLen(text);
    if (length < min) return FilterResult.SHORT;
    return length > max ? FilterResult.LONG : FilterResult.SUCC;
  }

  static utf8StringLen(text: string): number {
    let length = 0;
    for (let i = 0; i < text.length; i++) length += text.charCodeAt(i) > 127 || text[i] === "^" ? 2 : 1;
    return length;
  }
}
