import type { RewardMap } from "#core/data/records";
import type { Player } from "#server/feature";
import { together } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import type { Run, Span } from "#server/world/calendar";
import { EVENTS } from "#server/world/events";
import { mailCalls } from "#social/mail/schema";
import mail, { isUnclaimed, MailBox, sendMail } from "./mail";

/** Whose leftovers they are: rows of "info_mail_text". That of `ROUTINE` takes the name of what begins anew, that of `EVENT` comes from `ofEvent`. */
export const LeftBy = {
  BOSS: 19,
  CONTEST: 20,
  BRAWL: 21,
  ALLIANCE: 22,
  DUNGEON: 23,
  OPENING: 25,
  RECHARGE: 26,
  EVENT: 27,
  TOKEN_PASS: 33,
  ROUTINE: 35,
} as const;

/** For timed events without a row of their own. */
export const ofEvent = ({ event }: Pick<Run, "event">) => [LeftBy.EVENT, EVENTS[event].title] as const;

/**
 * The end of every round, be it an event or a day: what was earned or paid for and is still unclaimed comes by mail. Call it
 * before the state begins anew. For who is away, the last such mail grows instead, so that nobody comes back to a full box;
 * and so does one of the same moment, to which several features may add.
 */
export function mailLeftovers(player: Player, text: readonly [row: number, ...values: string[]], rewards: readonly RewardMap[]): void {
  const reward = together(rewards);
  if (!Object.keys(reward).length) return;
  const box = text[0] === LeftBy.ROUTINE ? MailBox.DAILY : MailBox.SYSTEM;
  const mails = player.of(mail).boxes[box];
  const last = mails.findLast((one) => one.message.msg === JSON.stringify(text) && isUnclaimed(one));
  const now = player.server.now();
  if (last && (player.awayFor || last.time === now)) {
    last.reward = JSON.stringify(together([JSON.parse(last.reward) as RewardMap, reward]));
    last.time = now;
    // The newest now: a box that fills up later loses others first.
    mails.push(...mails.splice(mails.indexOf(last), 1));
    player.push(mailCalls, "rpc_client_mail_del", box, last.glbkey);
    player.push(mailCalls, "rpc_client_mail_add", box, last);
  } else {
    const title = serverTable("info_mail_text")[text[0]]!.title.replace("%s", text[1] ?? "");
    sendMail(player, { title, text, reward, box });
  }
}

/** Was the player in the game at some time since a round began? What everybody reaches is earned only by who was there. */
export const wasThere = ({ server, awayFor }: Player, { startTs }: Pick<Span, "startTs">): boolean => server.now() - awayFor >= startTs;
