/*
 * Turns a mail record into the words the mail views show. wordsOf gives the title and body, from
 * plain text or from a row of the mail_text table, and ageOf tells how long ago the mail was sent.
 */
import { Tools } from "#core/data/tools";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { fill, fillMarkup, parseList } from "../fill";
import { MailFromType, MailPto } from "./mail_pto";
import type { MailRecord } from "./schema";

const TEMPLATE = 1;

/** A mail's title, and its body as rich text; only the system's mails have markup. */
export function wordsOf({ title, message, from }: MailRecord): { title: string; body: string } {
  if (message.type !== TEMPLATE)
    return { title: title.msg, body: from === MailFromType.SYSTOM ? message.msg : escapeRichText(message.msg) };
  // With [7,"3"], id 7 picks the row and "3" takes the place of its "%s", so the body reads 第3名.
  const [id, ...values] = parseList(message.msg);
  const row = MailPto.getMailTextTabel(Number(id));
  // An id without a row falls back to the title as sent and an empty body text.
  return { title: row ? fill(row.title, values) : title.msg, body: fillMarkup(row?.contain ?? "", values) };
}

export const ageOf = ({ time }: MailRecord): string => Tools.getTimeDesc(ServerClock.serverTime - time, TimeType.TIME_1);
