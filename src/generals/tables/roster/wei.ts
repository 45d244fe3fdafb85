/*
 * Supplies the generals of camp 1 to roster.ts, whose sort by id settles the final order, so the
 * order of the lines here is free. Numbers per level aren't written out: an argument is a first
 * value and a growth, from which `levels` derives fifteen. A skill that names a bare kind follows
 * the defaults in general.ts, so a change there reaches these generals too.
 */
import type { General } from "./general";

/**
 * Fewer arguments than places make `resolve` throw, but more are accepted: 202009 gives "charge" a
 * second one, [3, 0], which the text has no place for and which stays in the arguments returned.
 * Arguments follow the order of the places, not a fixed order of meaning: the first passive of
 * 203010 has the seconds first, then the rate, 2000 + 250 * 14 = 5500 (55%) at level 15.
 */
export const wei: General[] = [
  { id: 201003, key: "caoren", name: "曹仁", camp: 1, quality: 5, about: "曹操从弟，镇守江陵、樊城，以坚忍善守闻名。", active: ["铁壁坚守", "guard"], passives: [["固若金汤", "tough"], ["据城死守", "hp"], ["八门金锁", "ward"]] },
  { id: 201005, key: "xuchu", name: "许褚", camp: 1, quality: 8, about: "力能拖牛的虎卫统领，人称“虎痴”，曾裸衣大战马超。", active: ["裸衣死战", "quake"], passives: [["虎痴", "atk"], ["倒拽牛尾", "ruthless"], ["忠勇护主", "counter"]] },
  { id: 201008, key: "dianwei", name: "典韦", camp: 1, quality: 8, about: "手持双戟的古之恶来，宛城一战以命护主。", active: ["恶来之怒", "taunt"], passives: [["双铁戟", "counter"], ["万夫莫当", "hp"], ["舍身护主", "desperate"]] },
  { id: 202003, key: "xiahoudun", name: "夏侯惇", camp: 1, quality: 5, about: "拔矢啖睛的独目将军，性情刚烈，随曹操起兵最早。", active: ["拔矢啖睛", "thrust"], passives: [["刚烈", "counter"], ["独目悍将", "atk"], ["越战越勇", "desperate"]] },
  { id: 202005, key: "xuhuang", name: "徐晃", camp: 1, quality: 8, about: "治军严整，有周亚夫之风，长驱直入解樊城之围。", active: ["长驱直入", "charge"], passives: [["开山大斧", "siege"], ["治军严整", "tough"], ["断粮", "cow"]] },
  { id: 202009, key: "zhangliao", name: "张辽", camp: 1, quality: 8, about: "合肥城下以八百破十万，威名可止江东小儿夜啼。", active: ["威震逍遥津", "charge", [20000, 1600], [3, 0]], passives: [["突袭", "chase"], ["止啼", "cow"], ["八百破阵", "triumph"]] },
  { id: 203003, key: "lidian", name: "李典", camp: 1, quality: 5, about: "好学儒雅，不与诸将争功，军中称其长者。", active: ["儒将穿杨", "arrow"], passives: [["忘隙", "shelter"], ["明断", "crit"], ["持重", "tough"]] },
  { id: 203005, key: "zhanghe", name: "张郃", camp: 1, quality: 8, about: "识变数、善处营陈，街亭一战大破马谡。", active: ["巧变", "射出贯穿之箭，对直线上的敌人造成攻击力{%}的伤害，射程{}格。", [17000, 1400], [12, 0]], passives: [["料敌机先", "crit"], ["处营布阵", "hp"], ["街亭断水", "普通攻击有{%}的概率追加一支贯穿之箭。", [1500, 150]]] },
  { id: 203010, key: "xiahouyuan", name: "夏侯渊", camp: 1, quality: 8, about: "三日五百，六日一千。用兵神速，虎步关右。", active: ["烈焰奔袭", "射出烈焰之矢，造成攻击力{%}的伤害，波及宽{}格、长{}格的直线区域。", [15000, 1300], [2, 0], [12, 0]], passives: [["烈火燎原", "被烈焰之矢命中的敌人在{}秒后燃起烈火，每秒受到攻击力{%}的伤害。", [2, 0], [2000, 250]], ["火势蔓延", "攻击灼烧中的敌人时，火焰会溅向{}格内其他灼烧中的敌人，造成攻击力{%}的伤害。", [4, 0], [3000, 350]], ["虎步关右", "triumph"]] },
  { id: 204003, key: "xunyu", name: "荀彧", camp: 1, quality: 5, about: "王佐之才，居中持重，为曹操举荐天下贤士。", active: ["驱虎吞狼", "confuse"], passives: [["王佐之才", "lead"], ["居中持重", "hp"], ["举贤", "spirit"]] },
  { id: 204005, key: "guojia", name: "郭嘉", camp: 1, quality: 8, about: "算无遗策的鬼才，十胜十败之论令曹操定下北伐大计。", active: ["遗计定辽东", "confuse", [5, 0], [14000, 1200]], passives: [["十胜论", "lead"], ["天妒英才", "skill"], ["鬼谋", "cow"]] },
  { id: 204006, key: "simayi", name: "司马懿", camp: 1, quality: 8, about: "鹰视狼顾，隐忍多年，终为三国的最后赢家。", active: ["狼顾天雷", "thunder"], passives: [["鹰视狼顾", "counter"], ["隐忍", "regain"], ["反客为主", "drain"]] },
];
