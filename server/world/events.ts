import { DAY, HOUR } from "./time";

/** A timed event. It goes through its phases and begins anew; "before" and "over" are no part of its running time. */
export interface TimedEvent {
  readonly title: string;
  /** Its row of "info_prediction", if the schedule shows it. */
  readonly schedule?: number;
  /** The feature that it is all about: while that is closed to a player, so is the event. */
  readonly feature?: string;
  /** Days after the server's start at which its first edition opens, for events that take turns. */
  readonly later?: number;
  /** Seconds of each phase, in their order; together whole days. */
  readonly phases: Readonly<Record<string, number>>;
}

/** Open for some days of a cycle. */
const open = (days: number, cycle = 14) => ({ before: DAY, open: days * DAY, over: (cycle - days - 1) * DAY });

/** Every timed event. When the server starts, each is on the first day of its first phase after "before", unless `later`. */
export const EVENTS = {
  guyHunt: { title: "名士寻访", schedule: 1001, feature: "MSXF", phases: open(3, 10) },
  treaHunt: { title: "洛阳探宝", schedule: 1002, feature: "LYTB", phases: open(4, 12) },
  warSimulate: { title: "沙盘演武", schedule: 1003, feature: "SPYW", phases: open(5) },
  millionForge: { title: "百炼成兵", schedule: 1004, feature: "BLCB", phases: open(7) },
  prayer: { title: "祈福", schedule: 1005, feature: "CQHD", phases: open(4, 9) },
  horse: { title: "厉兵秣马", schedule: 1006, feature: "BLXM", phases: open(4, 11) },
  recruitTarget: { title: "点将达标", schedule: 1007, feature: "DB", phases: open(3, 12) },
  lassoTarget: { title: "套索达标", schedule: 1008, feature: "HORSE", later: 3, phases: open(3, 12) },
  researchTarget: { title: "研究达标", schedule: 1009, feature: "ZF", later: 6, phases: open(3, 12) },
  appraisalTarget: { title: "鉴宝达标", schedule: 1010, feature: "BW", later: 9, phases: open(3, 12) },
  // No part of their round: the console opens it.
  ingotTarget: { title: "消耗达标", later: 1000, phases: open(3, 1000) },
  wheel: { title: "夺宝奇兵", schedule: 1011, feature: "DBDB", phases: open(7) },
  dig: { title: "披荆斩棘", schedule: 1012, feature: "PJZJ", phases: open(4, 10) },
  alliance: { title: "八荒会盟", schedule: 1013, feature: "LEGION", phases: open(5) },
  voucherDouble: { title: "点券翻倍", schedule: 1014, feature: "DQFB", phases: open(2, 11) },
  contest: {
    title: "军团竞赛",
    schedule: 2002,
    feature: "JTJS",
    phases: { before: DAY, signUp: 2 * DAY, pairing1: 2 * HOUR, fight1: 22 * HOUR, pairing2: 2 * HOUR, fight2: 22 * HOUR, over: 2 * DAY },
  },
  brawl: { title: "军团乱斗", schedule: 2003, feature: "LEGION_BRAWL", phases: { before: DAY, fight: 5 * DAY, settle: DAY } },
  dungeon: {
    title: "地宫探宝",
    schedule: 2004,
    feature: "DGTB",
    phases: { before: DAY, team: 2 * DAY, play: 3 * DAY, reward: DAY, over: 3 * DAY },
  },
  adventure: { title: "冒险冲榜", phases: open(7) },
  sealScore: { title: "封金挂印", phases: open(7) },
  tokenPass: { title: "三国令", phases: open(28, 30) },
} as const satisfies Record<string, TimedEvent>;

export type EventName = keyof typeof EVENTS;
export type PhaseOf<E extends EventName> = E extends EventName ? keyof (typeof EVENTS)[E]["phases"] & string : never;

export const EVENT_NAMES = Object.keys(EVENTS) as EventName[];

export const PHASE_TITLES: Record<PhaseOf<EventName>, string> = {
  before: "即将开始",
  open: "进行中",
  over: "已结束",
  signUp: "报名",
  pairing1: "首轮匹配",
  fight1: "首轮战斗",
  pairing2: "次轮匹配",
  fight2: "次轮战斗",
  fight: "战斗",
  settle: "结算",
  team: "组队",
  play: "探索",
  reward: "领奖",
};
