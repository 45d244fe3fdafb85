/*
 * Supplies the generals of camp 2 to roster.ts, from where their skills reach the tables. The
 * second element of a skill is looked up among the kinds first, and what isn't found there is
 * taken as a text. Such a text has no icon of a kind, so skills.ts names a picture after the
 * general: `skill_202012` for an active skill, `talent_202011_3` for a third passive. The order of
 * the passives matters, since the position is part of the row's key and of that picture's name.
 */
import type { General } from "./general";

/**
 * The hits of 202011 stand in two places: [7, 0] here for the text and `times: 7` in skills.ts for
 * the effect, so change them together. The rate is per hit: 4200 is 42%, which makes 294% over 7
 * hits at level 1, and 4200 + 350 * 14 = 9100 makes 637% at level 15.
 */
export const shu: General[] = [
  { id: 201001, key: "liaohua", name: "廖化", camp: 2, quality: 4, about: "自关羽帐下起，历经蜀汉兴亡，年过古稀仍为先锋。", active: ["先锋号令", "taunt"], passives: [["老当益壮", "hp"], ["久经沙场", "tough"], ["号角齐鸣", "lead"]] },
  { id: 201006, key: "weiyan", name: "魏延", camp: 2, quality: 8, about: "镇守汉中的猛将，献子午谷奇谋，生有反骨之相。", active: ["子午奇袭", "smash"], passives: [["反骨", "desperate"], ["狂骨", "drain"], ["镇守汉中", "ward"]] },
  { id: 201009, key: "zhangfei", name: "张飞", camp: 2, quality: 8, about: "长坂桥头一声喝，曹军百万不敢前。燕人张翼德在此！", active: ["长坂怒吼", "taunt", [5, 0], [2500, 200]], passives: [["喝断当阳", "cow"], ["万人敌", "atk"], ["据水断桥", "stun"]] },
  { id: 202006, key: "machao", name: "马超", camp: 2, quality: 8, about: "西凉锦马超，潼关一战杀得曹操割须弃袍。", active: ["西凉铁骑", "charge"], passives: [["锦马超", "swift"], ["割须弃袍", "chase"], ["神威天将军", "ruthless"]] },
  { id: 202011, key: "zhaoyun", name: "赵云", camp: 2, quality: 8, about: "单骑救主，七进七出。常山赵子龙，一身是胆。", active: ["七进七出", "combo", [7, 0], [4200, 350]], passives: [["龙胆", "dodge"], ["银枪白马", "swift"], ["百鸟朝凤", "技能施展后，普通攻击会追加{}次突刺，每次造成攻击力{%}的伤害。", [3, 0], [3000, 300]]] },
  { id: 202012, key: "guanyu", name: "关羽", camp: 2, quality: 8, about: "温酒斩华雄，千里走单骑，义薄云天的武圣。", active: ["青龙偃月", "挥出青龙刀气，对沿途敌人造成攻击力{%}的伤害，刀气宽{}格，飞行{}格。", [20000, 1600], [2, 0], [12, 0]], passives: [["武圣", "atk"], ["拖刀计", "普通攻击有{%}的概率改为挥出刀气，飞行{}格。", [2000, 200], [10, 0]], ["威震华夏", "triumph"]] },
  { id: 203002, key: "wangping", name: "王平", camp: 2, quality: 4, about: "识字不过十个，却深明兵略，于街亭收拢残军而还。", active: ["鸣鼓自持", "rain"], passives: [["谨慎", "tough"], ["飞军", "swift"], ["据险", "hp"]] },
  { id: 203008, key: "huangzhong", name: "黄忠", camp: 2, quality: 8, about: "定军山上老将建奇功，百步穿杨，箭无虚发。", active: ["百步穿杨", "arrow", [30000, 2400]], passives: [["老骥伏枥", "desperate"], ["烈弓", "ruthless"], ["定军斩将", "crit"]] },
  { id: 203009, key: "madai", name: "马岱", camp: 2, quality: 8, about: "马超从弟，受丞相遗计，一刀斩下反将魏延。", active: ["寒弓凛冽", "向目标射出冰箭，造成攻击力{%}的伤害，并冰冻{}秒。", [20000, 1600], [2, 0]], passives: [["潜袭", "chase"], ["西凉骑射", "swift"], ["冰封千里", "技能命中后，使目标的攻击速度降低{%}，持续4秒。", [1500, 200]]] },
  { id: 204001, key: "masu", name: "马谡", camp: 2, quality: 4, about: "才器过人，好论军计，惜言过其实，失守街亭。", active: ["攻心为上", "confuse"], passives: [["纸上谈兵", "skill"], ["好论军计", "spirit"], ["居高临下", "atk"]] },
  { id: 204007, key: "huangyueying", name: "黄月英", camp: 2, quality: 8, about: "沔南名士之女，精通机关之术，木牛流马传出其手。", active: ["机关护阵", "guard", [1800, 150], [8, 0]], passives: [["奇才", "武将的护盾破碎时，将{%}的护盾转移给另一名武将。", [3000, 300]], ["木牛流马", "regain"], ["集智", "skill"]] },
  { id: 204008, key: "zhugeliang", name: "诸葛亮", camp: 2, quality: 8, about: "隆中一对定三分，六出祁山，鞠躬尽瘁，死而后已。", active: ["借东风", "blaze", [5, 0], [17000, 1400]], passives: [["七星灯", "每施展一次技能点亮一盏灯，每盏灯使攻击提升{%}，最多{}盏。", [300, 50], [7, 0]], ["神机妙算", "cow"], ["出师表", "lead"]] },
];
