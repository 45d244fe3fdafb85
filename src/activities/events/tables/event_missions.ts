/*
 * Builds the `mission` rows of the prayer, horse, forge and seal events. A deed says what is
 * counted, a task adds the amount and perhaps a reward, and `missions` turns a list of tasks into
 * rows. Ids and sort numbers follow from a task's place in its list, so inserting one in the
 * middle renumbers those after it. The seal rows are kept in a constant because a second table is
 * derived from them.
 */
import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { featureOf } from "#missions/features";
import { Mission_Type } from "#missions/mission_const";
import type { MissionExtraData, MissionRow } from "#missions/tables/mission";

/**
 * `type` is the kind of battle that the template counts, not the kind of mission.
 */
type Deed = Pick<MissionRow, "description" | "template" | "jumpId"> & Pick<MissionExtraData, "type">;

const deeds = {
  login: { description: "登录%d天", template: "LoginCntTemplate" },
  forge: { description: "锻造%d次", template: "OpenBoxTemplate", jumpId: 23 },
  forgeInEvent: { description: "活动期间锻造%d次", template: "MillionForgeCntTemplate", jumpId: 23 },
  recruit: { description: "点将%d次", template: "RecruitCntTemplate", jumpId: 33 },
  taxes: { description: "征收%d次赋税", template: "PveRewardCountsTemplate", jumpId: 7 },
  market: { description: "在黑市购买%d次", template: "ShopBuyTemplate", jumpId: 8 },
  siege: { description: "攻城掠地%d次", template: "FightCountsTemplate", type: BattleType.PvPSiege, jumpId: 2 },
  talent: { description: "领悟天赋%d次", template: "TalentDrawTemplate", jumpId: 24 },
  tame: { description: "驯服%d匹坐骑", template: "HorseAccquireTemplate", jumpId: 18 },
  groom: { description: "升级坐骑%d次", template: "HorseUpgradeTemplate", jumpId: 21 },
  // Only the server counts these: it tells of each step.
  refit: { description: "累计整备%d次" },
} satisfies Record<string, Deed>;

/**
 * A task without a reward pays the `usual` one handed to `missions`.
 */
type Task = [deed: keyof typeof deeds, amount: number, reward?: RewardMap];

/** Rows "<prefix>1001" and on. */
export const missions = (prefix: string, type: Mission_Type, tasks: Task[], usual: RewardMap = {}) =>
  tasks.map(([name, amount, reward = usual], i) => {
    // The deed's own `type` moves into `extraData`, since the row's `type` is the mission type. It
    // is undefined for deeds other than "siege".
    const { type: key, ...deed }: Deed = deeds[name];
    const extraData = { amount, type: key };
    return { ...deed, id: `${prefix}${1001 + i}`, type, sort: i + 1, extraData, reward, feature: featureOf({ ...deed, extraData }) };
  });

/**
 * Steps count from 1: the third amount pays `reward(3)`.
 */
const ladder = (deed: Task[0], amounts: number[], reward: (step: number) => RewardMap): Task[] =>
  amounts.map((amount, i) => [deed, amount, reward(i + 1)]);

const prayerDay: Task[] = [
  ["login", 1],
  ["forge", 100],
  ["recruit", 5],
  ["taxes", 2],
  ["market", 2],
  ["siege", 3],
];

const horseDay: Task[] = [
  ["login", 1],
  ["tame", 1],
  ["groom", 3],
  ["forge", 100],
  ["taxes", 2],
  ["siege", 3],
];

/**
 * Step 3 pays 150 of 106001 and 1500 of 106000. From step 4 a single 230100 replaces the 106000,
 * and step 7 gives a single 230104 instead.
 */
const refits = ladder("refit", [10, 30, 60, 100, 150, 200, 300], (step) => ({
  106001: 50 * step,
  ...(step < 4 ? { 106000: 500 * step } : { [step < 7 ? 230100 : 230104]: 1 }),
}));

const forging = ladder("forgeInEvent", [10, 50, 100, 300, 600, 1000, 2000, 4000, 7000, 10000], (step) => ({
  112009: 4 * step,
  112008: 20 * step,
  101000: 100 * step,
}));

/** Seven deeds in seven steps each. */
const sealUnits = { login: 1, forge: 100, recruit: 10, taxes: 3, market: 3, siege: 5, talent: 20 };
/**
 * Runs step by step, not deed by deed: "fjgs1008" is "login" again, for 2 days, and pays 10 and
 * 20. The cast keeps the compiler from checking the keys of `sealUnits`, so they must be keys of
 * `deeds`.
 */
const sealTasks = [1, 2, 3, 4, 5, 6, 7].flatMap((step) =>
  Object.entries(sealUnits).map(([deed, unit]): Task => [deed as Task[0], unit * step, { 112010: 5 * step, 104000: 10 * step }]),
);
const sealMissions = missions("fjgs", Mission_Type.FENGJIN_TASK, sealTasks);

/** Each edition of the prayer draw pays its own draw item; the server hands out the running edition's rows. */
const prayers = ["qfwj", "qfzq", "qfzf", "qfbw"].flatMap((prefix, i) =>
  missions(prefix, Mission_Type.ACT_TALENT_TASK, prayerDay, { [112013 + i]: 1, 101000: 100 }),
);

export default [
  table<MissionRow>("mission", [
    ...prayers,
    ...missions("blxm", Mission_Type.ACT_HORSE_TASK, horseDay, { 112012: 1, 106000: 100 }),
    ...missions("blxmtz", Mission_Type.ACT_HORSE_CHALLENGE_TASK, refits),
    ...missions("blcb", Mission_Type.MILLION_FORGE_TASK, forging),
    ...sealMissions,
  ]),
  table("act_seal_task", Object.fromEntries(sealMissions.map(({ id, sort }) => [id, { sort }]))),
];
