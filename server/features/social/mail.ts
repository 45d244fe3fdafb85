/*
 * Keeps a player's three mailboxes and answers the requests to read, claim and delete. Mails come
 * in through `sendMail`, which first makes room in a full box. Attachments go out through
 * `claimAttachments`, whether one mail is claimed, a whole box, or a mail that has to make room.
 * `isUnclaimed` tells both of them, and the deletion of a single mail, whether something is still
 * attached. The records are changed in place, and the client is told of the change by key or by
 * box.
 */
import type { RewardMap } from "#core/data/records";
import { feature, type Player, wholeNumber } from "#server/feature";
import { add, give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { DAY, HOUR } from "#server/world/time";
import { mailCalls, type MailRecord } from "#social/mail/schema";

/** The mailboxes: `sortType` on the wire. */
export const MailBox = { SYSTEM: 1, DAILY: 2, PUBLIC: 3 } as const;
export type MailBox = (typeof MailBox)[keyof typeof MailBox];

const [FROM_PLAYER, FROM_SYSTEM] = [1, 2];
const [PLAIN, TEMPLATE] = [0, 1];
const BOXES = Object.values(MailBox);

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

/** What a veteran finds, with its age; a newcomer finds the first. */
const waiting: [age: number, Letter][] = [
  [
    5 * DAY,
    {
      title: "欢迎主公",
      text: "天下大乱，群雄并起。\n属下备了一份薄礼，愿主公广纳良将，早日一统河山！",
      reward: { 101000: 200, 101001: 5000 },
    },
  ],
  [2 * DAY, { title: "共讨董贼", text: "久闻主公高义，今晚八点军团集结，还望准时赴约。", sender: "江畔采薇" }],
  [
    3 * HOUR,
    { title: "维护补偿", text: "今晨的维护已经结束，奉上补偿，感谢主公的耐心等待。", reward: { 101000: 300, 101001: 20000, 103010: 2 } },
  ],
  [16 * HOUR, { title: "演武每日奖励", text: [7, 12], reward: { 104000: 6, 101000: 500 }, box: MailBox.DAILY }],
  [
    DAY,
    { title: "版本更新公告", text: "好友赠礼与全服频道现已开放，详情请见官网。", box: MailBox.PUBLIC, link: "https://example.com/news" },
  ],
];

const isBox = (box: number): box is MailBox => BOXES.includes(box as MailBox);

/**
 * A key doesn't tell its box, so the boxes are searched in turn. If none has it, the answer is
 * `SYSTEM` with no mail: callers must check the mail, not the box.
 */
function find(boxes: Record<MailBox, MailRecord[]>, key: string): [MailBox, MailRecord | undefined] {
  const isIt = ({ glbkey }: MailRecord): boolean => glbkey === key;
  const box = BOXES.find((one) => boxes[one].some(isIt)) ?? MailBox.SYSTEM;
  return [box, boxes[box].find(isIt)];
}

/** The three mailboxes, the oldest mail first. */
const mail = feature({
  name: "mail",
  calls: mailCalls,
  // `lastKey` only counts up, so a key doesn't come back after its mail was deleted.
  state: () => ({ boxes: { 1: [], 2: [], 3: [] } as Record<MailBox, MailRecord[]>, lastKey: 0 }),
  handlers: {
    rpc_server_mail_read({ state, send }, key) {
      const [box, one] = find(state.boxes, key);
      if (!one) return;
      one.isRead = 1;
      send.rpc_client_mail_read(box, key);
    },
    rpc_server_mail_pick_reward({ player, state, send }, key) {
      const [box, one] = find(state.boxes, key);
      // Answers only if something was handed out; a second request for the same mail finds it
      // picked and gets no answer.
      if (one && claimAttachments(player, [one]).length) send.rpc_client_mail_pick_reward(box, key);
    },
    rpc_server_mail_del({ state, send }, key) {
      const [box, one] = find(state.boxes, key);
      // A mail with something still attached can't be deleted. One without can, even unread.
      if (!one || isUnclaimed(one)) return;
      state.boxes[box].splice(state.boxes[box].indexOf(one), 1);
      send.rpc_client_mail_del(box, key);
    },
    rpc_server_mail_all_read({ state, send }, box) {
      if (!isBox(box)) return;
      for (const one of state.boxes[box]) one.isRead = 1;
      send.rpc_client_mail_all_read(box);
    },
    rpc_server_mail_pick_all_reward({ player, state, send }, box) {
      if (!isBox(box)) return;
      claimAttachments(player, state.boxes[box]);
      // Mails whose attachment was picked earlier become read as well, while those that never had
      // one keep their state.
      for (const one of state.boxes[box]) if (one.reward) one.isRead = 1;
      send.rpc_client_mail_pick_all_reward(box);
    },
    rpc_server_del_read({ state, send }, box) {
      if (!isBox(box)) return;
      // A mail with a reward goes once that is picked, one without goes once it is read. So a
      // letter that was read but not claimed stays. The box gets a new array here: don't hold on
      // to the old one across this call.
      state.boxes[box] = state.boxes[box].filter((one) => !(one.reward ? one.isPicked : one.isRead));
      send.rpc_client_del_read(box);
    },
  },
  newPlayer(player): void {
    // `sendMail` stamps the present time, so the age is taken off the record that it returns. It
    // also appends, so the letters of one box must be listed from the oldest to the newest.
    for (const [age, letter] of player.isVeteran ? waiting : waiting.slice(0, 1))
      sendMail(player, letter).time -= player.isVeteran ? age : 0;
  },
  onEnter: ({ send, state }) => send.rpc_client_mail_list(BOXES.map((sortType) => ({ sortType, mailList: state.boxes[sortType] }))),
  commands: {
    mail: {
      list: { 收到一封邮件: "1", 塞满邮箱: "100" },
      run(player, word): string | void {
        const count = wholeNumber(word, 1, 200);
        if (!count) return "the count must be from 1 to 200";
        for (let i = 1; i <= count; i++)
          sendMail(player, { title: `军需补给 ${i}`, text: "粮草已到，请主公查收。", reward: { 101001: 1000 } });
      },
    },
  },
});
export default mail;

export const isUnclaimed = ({ reward, isPicked }: MailRecord): boolean => !!reward && !isPicked;

/** Puts a mail into a player's box, in the game or not. A full box loses its oldest mail, but never an attachment. */
export function sendMail(player: Player, { title, text, reward = {}, box = MailBox.SYSTEM, sender, link = "" }: Letter): MailRecord {
  const state = player.of(mail);
  const mails = state.boxes[box];
  if (mails.length >= serverTable("info_mail_other")[1]!.maxNum) {
    // `findIndex` gives -1 if all the mails still have something attached, and then the oldest
    // goes, at 0. Otherwise it is the first without: with attachments at 0 and 1 and none at 2,
    // the mail at 2 goes.
    const oldest = Math.max(
      0,
      mails.findIndex((other) => !isUnclaimed(other)),
    );
    // The key has to be read before `splice` takes the mail out.
    player.push(mailCalls, "rpc_client_mail_del", box, mails[oldest]!.glbkey);
    // `splice` returns the mail that was removed, so what was attached to it reaches the player
    // instead of vanishing with it.
    claimAttachments(player, mails.splice(oldest, 1));
  }
  // A template travels as JSON: `[7, 12]` becomes the text "[7,12]", and the type tells the client
  // how to read it.
  const sent: MailRecord = {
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
  player.push(mailCalls, "rpc_client_mail_add", box, sent);
  return sent;
}

/** Hands out, all at once, what is still attached to these mails; answers with those that had something. */
export function claimAttachments(player: Player, mails: readonly MailRecord[]): MailRecord[] {
  // Mails without an attachment and those already picked drop out here, so callers may pass a
  // whole box, and passing it twice pays once.
  const claimed = mails.filter(isUnclaimed);
  const rewards: RewardMap = {};
  for (const one of claimed) {
    one.isPicked = 1;
    add(rewards, JSON.parse(one.reward) as RewardMap);
  }
  // One `give` for the sum of all: two mails with 200 and 300 of an item make a single gift of
  // 500. Nothing is given if nothing was attached.
  if (claimed.length) give(player, "mail.attach", rewards);
  return claimed;
}
