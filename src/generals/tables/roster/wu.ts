/*
 * Supplies the generals of camp 3 to roster.ts. Their skills go on to `resolve`, which counts the
 * arguments against the places of the text but doesn't compare their meaning. Arguments and places
 * belong together by position alone, so keep both in step when a text is reworded.
 */
import type { General } from "./general";

/**
 * In the active skill of 203001, [14000, 1100] belongs to "{%}", 140% at level 1, and [1, 0], [3,
 * 0] and [4, 0] to the three "{}" after it, which gives the flags 1, 0, 0, 0. Numbers for "{}" are
 * plain, not hundredths: [6, 1] of 204012 is 6 points at level 1 and 6 + 14 = 20 at level 15. The
 * hits of 202007, 203006 and 203011 (4, 4 and 5) have to agree with `times` in skills.ts.
 */
export const wu: General[] = [
  { id: 201002, key: "panzhang", name: "潘璋", camp: 3, quality: 4, about: "粗猛善战，所领不过数千，在军中常若万人。", active: ["横冲直撞", "smash"], passives: [["粗猛", "atk"], ["截击", "stun"], ["夺刀", "drain"]] },
  { id: 201007, key: "huanggai", name: "黄盖", camp: 3, quality: 8, about: "三世老臣，献苦肉计，赤壁一把火烧尽曹军战船。", active: ["苦肉火攻", "quake"], passives: [["苦肉计", "desperate"], ["诈降", "scorch"], ["铁骨铮铮", "hp"]] },
  { id: 201012, key: "zhoutai", name: "周泰", camp: 3, quality: 8, about: "身被十二创，三救孙权，战如熊虎，不惜躯命。", active: ["不屈", "guard", [1600, 130], [8, 0]], passives: [["身被十创", "regain"], ["同生共死", "为受伤最重的{}名武将分担{%}的伤害。", [2, 0], [1500, 150]], ["青罗伞盖", "tough"]] },
  { id: 202002, key: "lingtong", name: "凌统", camp: 3, quality: 4, about: "十五岁从军，轻财重义，逍遥津死战护主突围。", active: ["旋风斩", "sweep"], passives: [["死战突围", "desperate"], ["国士之风", "tough"], ["破贼", "siege"]] },
  { id: 202007, key: "ganning", name: "甘宁", camp: 3, quality: 8, about: "锦帆铃响，百骑劫营。孟德有张辽，孤有兴霸！", active: ["百骑劫营", "combo", [4, 0], [6800, 550]], passives: [["锦帆", "dodge"], ["奇袭", "cow"], ["铃声夺魄", "stun"]] },
  { id: 202010, key: "sunce", name: "孙策", camp: 3, quality: 8, about: "少年英雄，横扫江东，人称小霸王。", active: ["霸王之勇", "sweep", [4, 0], [19000, 1500]], passives: [["小霸王", "atk"], ["激昂", "crit"], ["江东猛虎", "triumph"]] },
  { id: 203001, key: "handang", name: "韩当", camp: 3, quality: 4, about: "便弓马、有膂力，历仕孙氏三代的江东宿将。", active: ["陨星火矢", "射出陨星火矢，造成攻击力{%}的伤害并击退{}格，波及{}格内至多{}名敌人。", [14000, 1100], [1, 0], [3, 0], [4, 0]], passives: [["弓马娴熟", "swift"], ["江东宿将", "hp"], ["水战", "atk"]] },
  { id: 203006, key: "sunshangxiang", name: "孙尚香", camp: 3, quality: 8, about: "孙权之妹，才捷刚猛，侍婢百余人皆执刀侍立。", active: ["枭姬飞羽", "volley", [4, 0], [7600, 620]], passives: [["弓腰姬", "crit"], ["巾帼不让", "dodge"], ["结姻", "drain"]] },
  { id: 203011, key: "taishici", name: "太史慈", camp: 3, quality: 8, about: "弦不虚发，神亭酣战小霸王，生当带三尺剑立不世之功。", active: ["神亭连珠", "volley", [5, 0], [6400, 520]], passives: [["猿臂善射", "swift"], ["天义", "ruthless"], ["信义笃烈", "ward"]] },
  { id: 204004, key: "lusu", name: "鲁肃", camp: 3, quality: 5, about: "榻上献策，联刘抗曹，单刀赴会的江东都督。", active: ["榻上策", "inspire"], passives: [["好施", "aid"], ["缔盟", "shelter"], ["远见", "skill"]] },
  { id: 204009, key: "daqiao", name: "大乔", camp: 3, quality: 8, about: "乔公长女，国色天香，与小霸王结下英雄美人之缘。", active: ["国色流离", "heal"], passives: [["国色", "dodge"], ["安娴", "aid"], ["江东春暖", "regain"]] },
  { id: 204012, key: "zhouyu", name: "周瑜", camp: 3, quality: 8, about: "雄姿英发，羽扇纶巾，谈笑间樯橹灰飞烟灭。", active: ["火烧赤壁", "blaze", [5, 0], [18000, 1500]], passives: [["曲有误周郎顾", "cow"], ["英姿", "lead"], ["琴音激昂", "技能施展后，为全体武将恢复{}点怒气。", [6, 1]]] },
];
