import { table } from "#content/table";

/** An attribute of generals. */
export interface BuffAttRow {
  /** Its group: 1 has plain numbers, 2 to 6 hundredths of a percent. */
  type: number;
  name: string;
  /** Its key in what the server sends. */
  serverName: string;
  color: string;
  desc: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    att_buff: BuffAttRow;
  }
}

type Attribute = [name: string, serverName: string, desc: string];

const against = (kinds: Record<string, string>, whom: string): Attribute[] =>
  Object.entries(kinds).flatMap(([key, name]): Attribute[] => [
    [`灭${name}`, `${key}DAP`, `提升对${name}${whom}造成的伤害。`],
    [`抗${name}`, `${key}DRP`, `降低受到${name}${whom}的伤害，最多减半。`],
  ]);

const groups: Attribute[][] = [
  [
    ["攻击", "attack", "决定普通攻击、技能伤害和治疗的基础数值。"],
    ["血量", "hp", "血量归零时，武将退出战斗。"],
    ["攻速", "atkSpeed", "每秒发动普通攻击的次数。"],
    ["射程", "atkRange", "普通攻击能够到达的格数。"],
    ["移速", "moveSpeed", "每秒移动的格数。"],
    ["回怒", "anger", "每次普通攻击获得的怒气，怒气满时释放技能。"],
  ],
  [
    ["追击", "zjRate", "普通攻击后，立即再攻击一次的概率。"],
    ["反击", "fjRate", "受到普通攻击时，还击一次的概率。"],
    ["暴击", "critRate", "攻击造成暴击伤害的概率。"],
    ["闪避", "antiHitRate", "躲开普通攻击的概率。"],
    ["击晕", "jyRate", "普通攻击使目标眩晕的概率。"],
    ["吸血", "xxRate", "造成的伤害转化为自身血量的比例。"],
  ],
  [
    ["追击抵抗", "antiZjRate", "降低敌方对自己追击的概率。"],
    ["反击抵抗", "antiFjRate", "降低敌方对自己反击的概率。"],
    ["暴击抵抗", "antiCritRate", "降低自己受到暴击的概率。"],
    ["闪避抵抗", "hitRate", "降低目标闪避的概率。"],
    ["击晕抵抗", "antiJyRate", "降低自己被击晕的概率。"],
    ["吸血抵抗", "antiXxRate", "降低敌方从自己身上吸血的比例。"],
  ],
  [
    ["治疗强化", "zlRate", "提升自己的治疗效果。"],
    ["治疗弱化", "jlRate", "降低敌方的治疗效果。"],
    ["护盾强化", "qdRate", "提升自己获得的护盾。"],
    ["护盾弱化", "xdRate", "降低敌方获得的护盾。"],
    ["伤害强化", "dmgAugmentP", "提升造成的所有伤害。"],
    ["伤害弱化", "dmgReduceP", "降低受到的所有伤害。"],
    ["暴伤强化", "critDmgAugmentP", "提升暴击时造成的伤害。"],
    ["暴伤弱化", "critDmgReduceP", "降低受到的暴击伤害。"],
  ],
  against({ dun: "盾", jian: "剑", gong: "弓", shan: "扇" }, "将"),
  against({ wei: "魏", shu: "蜀", wu: "吴", qun: "群" }, "阵营武将"),
];

export default table<BuffAttRow>(
  "att_buff",
  groups
    .flatMap((group, i) => group.map(([name, serverName, desc]) => ({ type: i + 1, name, serverName, color: "#FFFFFF", desc })))
    .map((row, i) => ({ id: i + 1, ...row })),
);
