/*
 * Lists the generals of camp 4 as plain data, which roster.ts joins with the other three camps and
 * sorts by id. From there skills.ts turns `active` and `passives` into rows through `resolve`. The
 * id does more than identify: the class is read from it, and skills.ts finds a general's own
 * battle look by it, so changing one touches all three.
 */
import type { General } from "./general";

/**
 * Arguments after a kind replace its defaults as a whole, so those that stay the same are
 * repeated: 201011 keeps the 4 tiles of "taunt", but its shield ends at 3000 + 250 * 14 = 6500
 * (65%) at level 15 instead of 2000 + 150 * 14 = 4100 (41%). A text in place of a kind, as for
 * 203012, has no defaults and must bring an argument for each place.
 */
export const qun: General[] = [
  { id: 201004, key: "huaxiong", name: "华雄", camp: 4, quality: 5, about: "汜水关前连斩数将，令十八路诸侯为之失色。", active: ["汜水扬威", "smash"], passives: [["骁骑校尉", "atk"], ["扬威", "triumph"], ["恃勇", "hp"]] },
  { id: 201010, key: "yanliang", name: "颜良", camp: 4, quality: 8, about: "河北四庭柱之首，勇冠三军，袁绍倚为干城。", active: ["河北庭柱", "quake"], passives: [["勇冠三军", "atk"], ["双雄", "counter"], ["横刀立马", "stun"]] },
  { id: 201011, key: "dongzhuo", name: "董卓", camp: 4, quality: 8, about: "拥兵入洛，废立天子，权倾朝野的西凉太师。", active: ["暴虐无道", "taunt", [4, 0], [3000, 250]], passives: [["酒池肉林", "regain"], ["横征暴敛", "drain"], ["西凉太师", "hp"]] },
  { id: 202001, key: "zhangxiu", name: "张绣", camp: 4, quality: 4, about: "北地枪王，宛城夜袭，令曹操痛失爱将。", active: ["百鸟朝凰枪", "thrust"], passives: [["枪王", "crit"], ["夜袭", "chase"], ["降而复叛", "dodge"]] },
  { id: 202004, key: "wenchou", name: "文丑", camp: 4, quality: 5, about: "与颜良齐名的河北上将，磐河桥上单骑逼退公孙瓒。", active: ["磐河追袭", "charge"], passives: [["河北名枪", "atk"], ["穷追", "chase"], ["双雄", "counter"]] },
  { id: 202008, key: "lvbu", name: "吕布", camp: 4, quality: 8, about: "人中吕布，马中赤兔。辕门射戟，虎牢关前无人能敌。", active: ["天下无双", "sweep", [4, 0], [22000, 1800]], passives: [["无双", "ruthless"], ["赤兔追风", "chase"], ["神戟", "triumph"]] },
  { id: 203004, key: "zhangren", name: "张任", camp: 4, quality: 5, about: "蜀郡名将，落凤坡伏弩射杀凤雏，宁死不事二主。", active: ["落凤伏弩", "rain"], passives: [["伏兵", "crit"], ["忠烈", "desperate"], ["守雒", "tough"]] },
  { id: 203007, key: "gongsunzan", name: "公孙瓒", camp: 4, quality: 8, about: "白马义从横行塞外，乌桓闻其名而远避。", active: ["白马义从", "volley", [3, 0], [9500, 780]], passives: [["骑射", "swift"], ["威震塞外", "cow"], ["易京高楼", "ward"]] },
  { id: 203012, key: "zhurong", name: "祝融", camp: 4, quality: 8, about: "火神后裔，南中女杰，飞刀百发百中。", active: ["南疆毒矢", "毒箭如雨，对{}格内的敌人造成攻击力{%}的伤害，并使其中毒。", [4, 0], [14000, 1200]], passives: [["巨象", "tough"], ["蛊毒", "venom"], ["烈刃", "counter"]] },
  { id: 204002, key: "chengong", name: "陈宫", camp: 4, quality: 4, about: "刚直烈士，捉放曹操，辅佐吕布，白门楼慷慨赴死。", active: ["明策", "inspire"], passives: [["智迟", "tough"], ["刚直", "skill"], ["谋定后动", "spirit"]] },
  { id: 204010, key: "diaochan", name: "貂蝉", camp: 4, quality: 8, about: "闭月之容，连环妙计，以一己之身除去国贼。", active: ["连环计", "confuse", [5, 0], [13000, 1100]], passives: [["闭月", "regain"], ["离间", "使{}名敌将的攻击降低{%}。", [2, 0], [800, 120]], ["倾国倾城", "dodge"]] },
  { id: 204011, key: "huatuo", name: "华佗", camp: 4, quality: 8, about: "悬壶济世的神医，创五禽戏，能刮骨疗毒。", active: ["青囊济世", "heal", [15000, 1300]], passives: [["五禽戏", "shelter"], ["麻沸散", "aid"], ["妙手回春", "武将血量低于三成时，立即为其恢复攻击力{%}的血量，每场战斗{}次。", [10000, 1200], [2, 0]]] },
];
