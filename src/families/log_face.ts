import type { SpriteExtends } from "#core/resources/sprite_extends";
import { StringUtils } from "#core/text/string_utils";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { UrlConfig } from "#core/catalogues/url_config";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import type { RichText } from "#engine/text/rich_text";
import { escapeRichText } from "#engine/text/rich_text_markup";

export interface LogEntry {
  /** An avatar id or an address. */
  head: string | number;
  /** The id of the portrait frame. */
  frame?: string | number;
  name: string;
  /** Rich text of ours, with "%s" or "%d" for each value. */
  template: string;
  /** They show as they are, whatever tags a player has put into them. */
  values?: readonly (string | number)[];
  /** Server seconds. */
  time: number;
  /** Words for the seconds since; "3分钟前" by default. */
  age?: (seconds: number) => string;
  /** The outcome, for a row with a stamp. */
  won?: boolean;
}

/** Fills a rich text's placeholders with values that players may have written. */
export const fillRichText = (template: string, values: readonly (string | number)[]): string =>
  StringUtils.format(template, ...values.map((value) => escapeRichText(String(value)))) ?? template;

const ago = (seconds: number): string => getTimeDesc(seconds, TimeType.TIME_6);

/** Draws a `LogRow`: `this.getComponent(LogFace)!.show(entry)`. */
@component("LogFace")
export class LogFace extends Component {
  head!: SpriteExtends;
  frame!: SpriteExtends;
  title!: Label;
  text!: RichText;
  age!: Label;
  outcome!: Node;
  result!: SpriteExtends;

  show({ head, frame, name, template, values = [], time, age = ago, won }: LogEntry): void {
    this.head.loadHeadSpriteFrame(head);
    this.frame.node.active = frame !== undefined;
    if (frame !== undefined) this.frame.loadAvatarFrame(frame);
    this.title.text = name;
    this.text.text = fillRichText(template, values);
    // The server may be a moment ahead of its clock here.
    this.age.text = age(Math.max(0, ServerClock.serverTime - time));
    this.outcome.active = won !== undefined;
    if (won !== undefined) this.result.loadSpriteFrame(won ? "img_log_win01" : "img_log_lose02", UrlConfig.COMMON_ATLAS);
  }
}
