import type { RewardMap } from "#core/data/records";
import { feature, type Player } from "#server/feature";
import { add, give } from "#server/features/items/items";

/** The mailboxes: `sortType` on the wire. */
export const MailBox = { SYSTEM: 1, DAILY: 2, PUBLIC: 3 } as const;
export type MailBox = (typeof MailBox)[keyof typeof MailBox];

const [FROM_PLAYER, FROM_SYSTEM] = [1, 2];
const [PLAIN, TEMPLATE] = [0, 1];
const MOST_IN_A_BOX = 100;

/** A mail as the client gets it. */
export interface Mail {
  glbkey: string;
  title: { type: number; msg: string };
  /** Of a template, `msg` is a JSON array of its id and its arguments. */
  message: { type: number; msg: string };
  from: number;
  sender: { name: string };
  time: number;
  /** The attachment as JSON; empty without one. */
  reward: string;
  isRead: number;
  isPicked: number;
  link: string;
}

export interface Letter {
  title: string;
  /** Plain, or a row of "info_mail_text" with its arguments. */
  text: string | readonly [template: number, ...values: (string | number)[]];
  reward?: RewardMap;
  /** The system's by default. */
  box?: MailBox;
  /** The name of a player who sends it. */
  sender?: string;
  link?: string;
}

/** The three mailboxes, the oldest mail first. */
const mail = feature({
  name: "mail",
  calls: [],
  state: () => ({ boxes: { 1: [], 2: [], 3: [] } as Record<MailBox, Mail[]>, lastKey: 0 }),
  handlers: {},
});
export default mail;

const isUnclaimed = ({ reward, isPicked }: Mail): boolean => !!reward && !isPicked;

/** Puts a mail into a player's box, in the game or not. A full box loses its oldest mail, but never an attachment. */
export function sendMail(player: Player, { title, text, reward = {}, box = MailBox.SYSTEM, sender, link = "" }: Letter): Mail {
  const state = player.of(mail);
  const mails = state.boxes[box];
  if (mails.length >= MOST_IN_A_BOX) {
    const oldest = Math.max(
      0,
      mails.findIndex((other) => !isUnclaimed(other)),
    );
    claimAttachments(player, mails.splice(oldest, 1));
  }
  const sent: Mail = {
    glbkey: `m${++state.lastKey}`,
    title: { type: PLAIN, msg: title },
    message: typeof text === "string" ? { type: PLAIN, msg: text } : { type: TEMPLATE, msg: JSON.stringify(text) },
    from: sender ? FROM_PLAYER : FROM_SYSTEM,
    sender: { name: sender ?? "" },
    time: player.server.now(),
    reward: Object.keys(reward).length ? JSON.stringify(reward) : "",
    isRead: 0,
    isPicked: 0,
    link,
  };
  mails.push(sent);
  return sent;
}

/** Hands out, all at once, what is still attached to these mails; answers with those that had something. */
export function claimAttachments(player: Player, mails: readonly Mail[]): Mail[] {
  const claimed = mails.filter(isUnclaimed);
  const rewards: RewardMap = {};
  for (const one of claimed) {
    one.isPicked = 1;
    add(rewards, JSON.parse(one.reward) as RewardMap);
  }
  if (claimed.length) give(player, "mail.attach", rewards);
  return claimed;
}
