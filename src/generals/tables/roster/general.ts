/** How the generals are written down; the tables, the items and the art are made from it. */

/** First value and growth per level; a growth of 0 keeps it the same at every level. Chances and rates are hundredths of a percent. */
export type Argument = readonly [base: number, growth: number];

/** A name, and a kind of `actives` or `passives` or a text of its own with its arguments. */
export type Skill = readonly [name: string, kind: string, ...args: Argument[]];

export interface General {
  /** The third digit is the class: 1 shield, 2 sword, 3 bow, 4 fan. */
  id: number;
  /** Ends the names of the pictures: `head_guanyu`, `body_guanyu`. */
  key: string;
  name: string;
  /** 1 魏, 2 蜀, 3 吴, 4 群. */
  camp: 1 | 2 | 3 | 4;
  quality: 4 | 5 | 8;
  about: string;
  active: Skill;
  passives: readonly [Skill, Skill, Skill];
}

interface Kind {
  /** "{}" is a number, "{%}" a rate; in the order of the arguments. */
  text: string;
  icon: string;
  args: readonly Argument[];
}

export const actives: Record<string, Kind> = {
  taunt: {
    text: "怒吼震慑{}格内的敌人，迫使其攻击自己，并获得血量上限{%}的护盾。",
    icon: "tiger",
    args: [
      [4, 0],
      [2000, 150],
    ],
  },
  smash: {
    text: "重击前方的敌人，造成攻击力{%}的伤害，并击晕{}秒。",
    icon: "shield-impact",
    args: [
      [16000, 1200],
      [2, 0],
    ],
  },
  quake: {
    text: "猛击地面，对{}格内的敌人造成攻击力{%}的伤害。",
    icon: "earth-crack",
    args: [
      [4, 0],
      [14000, 1100],
    ],
  },
  guard: {
    text: "为全体武将施加血量上限{%}的护盾，持续{}秒。",
    icon: "shield-echoes",
    args: [
      [1200, 100],
      [6, 0],
    ],
  },
  sweep: {
    text: "挥舞兵刃横扫{}格内的敌人，造成攻击力{%}的伤害。",
    icon: "spinning-blades",
    args: [
      [3, 0],
      [16000, 1300],
    ],
  },
  thrust: { text: "全力刺向目标，造成攻击力{%}的伤害。", icon: "spear-hook", args: [[24000, 1800]] },
  charge: {
    text: "策马冲锋，对沿途的敌人造成攻击力{%}的伤害。",
    icon: "cavalry",
    args: [[18000, 1400]],
  },
  combo: {
    text: "连续斩击目标{}次，每次造成攻击力{%}的伤害。",
    icon: "crossed-slashes",
    args: [
      [3, 0],
      [7500, 600],
    ],
  },
  arrow: { text: "瞄准要害射出一箭，造成攻击力{%}的伤害。", icon: "on-target", args: [[26000, 2000]] },
  volley: {
    text: "向目标连射{}箭，每箭造成攻击力{%}的伤害。",
    icon: "arrow-flights",
    args: [
      [3, 0],
      [8000, 650],
    ],
  },
  rain: {
    text: "箭雨覆盖{}格内的敌人，造成攻击力{%}的伤害。",
    icon: "striking-arrows",
    args: [
      [4, 0],
      [13000, 1100],
    ],
  },
  heal: { text: "为全体武将恢复攻击力{%}的血量。", icon: "lotus", args: [[12000, 1000]] },
  inspire: {
    text: "鼓舞全军，使全体武将的攻击提升{%}，持续{}秒。",
    icon: "rally-the-troops",
    args: [
      [1500, 120],
      [8, 0],
    ],
  },
  rage: {
    text: "为全体武将恢复{}点怒气，并使其攻击提升{%}，持续5秒。",
    icon: "drum",
    args: [
      [20, 1],
      [1000, 80],
    ],
  },
  blaze: {
    text: "引燃{}格内的敌人，造成攻击力{%}的伤害，并持续灼烧。",
    icon: "fire-wave",
    args: [
      [4, 0],
      [15000, 1200],
    ],
  },
  confuse: {
    text: "施展计谋，使{}格内的敌人陷入混乱，造成攻击力{%}的伤害。",
    icon: "yin-yang",
    args: [
      [4, 0],
      [11000, 900],
    ],
  },
  thunder: {
    text: "召唤天雷轰击{}名敌人，造成攻击力{%}的伤害。",
    icon: "lightning-storm",
    args: [
      [4, 0],
      [16000, 1300],
    ],
  },
};

export const passives: Record<string, Kind> = {
  hp: { text: "血量提升{%}。", icon: "peach", args: [[2000, 600]] },
  atk: { text: "攻击提升{%}。", icon: "crossed-swords", args: [[1500, 500]] },
  tough: { text: "受到的伤害降低{%}。", icon: "lamellar", args: [[500, 100]] },
  crit: { text: "暴击率提升{%}。", icon: "pointy-sword", args: [[600, 120]] },
  ruthless: { text: "暴击造成的伤害提升{%}。", icon: "sharp-axe", args: [[1200, 250]] },
  dodge: { text: "闪避率提升{%}。", icon: "whirlwind", args: [[500, 100]] },
  counter: { text: "受到普通攻击时，有{%}的概率反击。", icon: "shield-reflect", args: [[1000, 150]] },
  chase: { text: "普通攻击后，有{%}的概率追击一次。", icon: "sword-array", args: [[1000, 150]] },
  stun: { text: "普通攻击有{%}的概率击晕目标1秒。", icon: "star-swirl", args: [[600, 80]] },
  drain: { text: "将造成伤害的{%}转化为自身血量。", icon: "bloody-sword", args: [[500, 100]] },
  regain: { text: "每秒恢复血量上限{%}的血量。", icon: "sprout", args: [[50, 8]] },
  ward: { text: "战斗开始时，获得血量上限{%}的护盾。", icon: "vibrating-shield", args: [[1500, 250]] },
  spirit: { text: "普通攻击额外获得{}点怒气。", icon: "flame", args: [[2, 1]] },
  cow: { text: "技能命中后，使目标失去{}点怒气。", icon: "gong", args: [[6, 1]] },
  skill: { text: "技能造成的伤害提升{%}。", icon: "triple-yin", args: [[1200, 300]] },
  scorch: { text: "技能命中后灼烧目标，每秒造成攻击力{%}的伤害，持续4秒。", icon: "small-fire", args: [[1500, 200]] },
  venom: { text: "技能命中后使目标中毒，每秒造成攻击力{%}的伤害，持续4秒。", icon: "snake-jar", args: [[1500, 200]] },
  siege: { text: "对建筑造成的伤害提升{%}。", icon: "siege-ram", args: [[2000, 400]] },
  swift: { text: "攻击速度提升{%}。", icon: "wind-slap", args: [[600, 120]] },
  desperate: { text: "血量低于一半时，造成的伤害提升{%}。", icon: "tattered-banner", args: [[1500, 300]] },
  triumph: { text: "每击败一名敌将，攻击提升{%}，直至战斗结束。", icon: "tiger-head", args: [[1000, 200]] },
  lead: { text: "全体武将的攻击提升{%}。", icon: "vertical-banner", args: [[500, 100]] },
  shelter: { text: "全体武将的血量提升{%}。", icon: "pagoda", args: [[600, 120]] },
  aid: { text: "全体武将受到的治疗效果提升{%}。", icon: "herbs-bundle", args: [[1000, 200]] },
};

/** Terms that a tap explains, with their rows of "info_jump_text". */
const TERMS: Record<string, number> = { 灼烧: 3, 护盾: 9 };
export const linkTerms = (text: string): string =>
  text.replace(
    new RegExp(Object.keys(TERMS).join("|"), "g"),
    (term) => `<color=#2f6fae click="onClicked" param="jumpTips:${TERMS[term]}"><u>${term}</u></color>`,
  );

/** The text with its places marked as rich text, one flag per place, and the arguments. */
export function resolve(
  [, kind, ...own]: Skill,
  kinds: Record<string, Kind>,
): { desc: string; descTag: number[]; args: readonly Argument[]; icon: string | undefined } {
  const known = kinds[kind];
  const text = known?.text ?? kind;
  const places = [...text.matchAll(/\{(%?)\}/g)];
  const args = own.length ? own : (known?.args ?? []);
  if (!known && !places.length) throw new Error(`"${kind}" is neither a kind of skill nor a text with places`);
  if (args.length < places.length) throw new Error(`The skill text "${text}" has ${places.length} places but ${args.length} arguments`);
  return {
    desc: linkTerms(text).replace(/\{(%?)\}/g, "<color=#a03604>%s$1</color>"),
    descTag: places.map((place) => (place[1] ? 1 : 0)),
    args,
    icon: known && `${kinds === actives ? "active" : "passive"}_${kind}`,
  };
}

/** "1" to "15" -> the numbers of that level. */
export function levels(args: readonly Argument[]): Record<string, number[]> {
  return Object.fromEntries(Array.from({ length: 15 }, (_, i) => [String(i + 1), args.map(([base, growth]) => base + growth * i)]));
}
