import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

/** A category that no code asks for. */
const MINERS = 22;

/** Currencies and counters. */
const currencies: Entry[] = [
  { id: 101000, name: "元宝", icon: "yuanbao", symbol: "gold-bar", tint: "#f6b52e", quality: 5, category: ItemCategory.currency, small: true, source: [9], desc: "珍贵的货币，可在商店中购买各种道具。" },
  { id: 101001, name: "金钱", icon: "jinbi", symbol: "two-coins", tint: "#d99a3c", quality: 3, category: ItemCategory.currency, small: true, source: [7, 13, 23], desc: "通用的货币，用于升级与培养。" },
  { id: 101003, name: "点券", icon: "dianquan", symbol: "ticket", tint: "#e8724a", quality: 5, category: ItemCategory.currency, small: true, desc: "可代替人民币购买礼包，100点券相当于1元。" },
  { id: 101005, name: "夺宝券", symbol: "cash", tint: "#e06a96", quality: 5, category: ItemCategory.currency, small: true, desc: "夺宝转盘的抽奖凭证，每转动一次消耗一张。" },
  { id: 102000, name: "战功", icon: "zhangong", symbol: "medal", tint: "#b070e0", quality: 4, category: ItemCategory.exp, small: true, source: [23], desc: "征战与锻造积累的功勋，战功充足即可提升主公等级。" },
  { id: 103002, name: "贡献", symbol: "tied-scroll", tint: "#5f9ad0", quality: 4, category: ItemCategory.currency, small: true, desc: "为军团出力所得的贡献，可在军团商店兑换道具。" },
  { id: 108002, name: "功勋", symbol: "achievement", tint: "#e0a034", quality: 4, category: ItemCategory.specialItem, small: true, source: [2], desc: "攻城掠地所得的积分，决定在战区中的名次。" },
  { id: 108004, name: "每日活跃", icon: "item_29", symbol: "sunrise", tint: "#e8863a", quality: 3, category: ItemCategory.specialItem, small: true, source: [13], desc: "完成每日任务获得，积累到一定数量可开启每日宝箱。" },
  { id: 108005, name: "每周活跃", icon: "item_30", symbol: "calendar", tint: "#9a6fd0", quality: 4, category: ItemCategory.specialItem, small: true, source: [13], desc: "完成每周任务获得，积累到一定数量可开启每周宝箱。" },
  { id: 108008, name: "军团活跃", symbol: "flying-flag", tint: "#4c8fd0", quality: 3, category: ItemCategory.specialItem, small: true, desc: "完成军团任务获得，活跃越高，军团礼包越实惠。" },
  { id: 108010, name: "三国令积分", symbol: "laurels-trophy", tint: "#e0a034", quality: 5, category: ItemCategory.specialItem, small: true, desc: "完成三国令任务获得，用于提升三国令等级。" },
  { id: 108011, name: "会盟功绩", symbol: "shaking-hands", tint: "#6fae5a", quality: 4, category: ItemCategory.specialItem, small: true, desc: "修建会盟大帐所得的功绩，用于军团与个人排名。" },
];

/** What generals, buildings and equipment are raised with. */
const materials: Entry[] = [
  { id: 103000, name: "百炼钢", symbol: "metal-bar", tint: "#7fa8c8", quality: 4, category: ItemCategory.shenbing_item, small: true, source: [1, 7, 13], desc: "千锤百炼的精钢，锻造神兵时消耗。" },
  { id: 103001, name: "天赋石", symbol: "rune-stone", tint: "#9a6fd0", quality: 4, category: ItemCategory.general_item, small: true, bag: true, source: [29, 45], desc: "蕴藏灵气的奇石，用于参悟武将天赋。" },
  { id: 103003, name: "砖石", symbol: "brick-pile", tint: "#c08a5c", quality: 3, category: ItemCategory.general_item, small: true, bag: true, source: [2, 45], desc: "修筑城防的石料，用于提升城墙与箭塔。" },
  { id: 103004, name: "兵符·下", symbol: "tiger", tint: "#6fae5a", quality: 2, category: ItemCategory.general_item, small: true, bag: true, source: [45, 2], desc: "调兵遣将的凭信，使用后增加少量士兵训练经验。" },
  { id: 103005, name: "潜能玉石", symbol: "crystal-eye", tint: "#e08a34", quality: 5, category: ItemCategory.general_item, small: true, bag: true, source: [29, 44], desc: "温润的美玉，用于激发天赋的潜能。" },
  { id: 103006, name: "战法残页", symbol: "papers", tint: "#b9a070", quality: 4, category: ItemCategory.general_item, small: true, bag: true, source: [2, 3], desc: "散佚的兵书残页，用于研究战法。" },
  { id: 103010, name: "求贤令", symbol: "scroll-unfurled", tint: "#e0a034", quality: 5, category: ItemCategory.general_item, small: true, bag: true, source: [33, 3, 9], desc: "招揽天下英才的令书，点将时消耗。" },
  { id: 103011, name: "万能碎片", symbol: "jigsaw-piece", tint: "#e0503a", quality: 8, category: ItemCategory.general_item, small: true, bag: true, source: [33, 9], desc: "可代替任意红色武将的碎片，用于升星。" },
  { id: 103012, name: "琉璃", symbol: "gem-pendant", tint: "#58c7d8", quality: 4, category: ItemCategory.currency, small: true, source: [11], desc: "矿脉中的五彩琉璃，用于招募矿工。" },
  { id: 103013, name: "兵符·中", symbol: "tiger", tint: "#4c8fd0", quality: 3, category: ItemCategory.general_item, small: true, bag: true, source: [45, 2], desc: "调兵遣将的凭信，使用后增加士兵训练经验。" },
  { id: 103014, name: "兵符·上", symbol: "tiger", tint: "#9a5fd0", quality: 4, category: ItemCategory.general_item, small: true, bag: true, source: [45, 2], desc: "调兵遣将的凭信，使用后增加大量士兵训练经验。" },
  { id: 103015, name: "战书", symbol: "envelope", tint: "#d6503a", quality: 4, category: ItemCategory.specialItem, small: true, source: [30], desc: "约战的书信，参加沙场演武时消耗。" },
  { id: 103016, name: "体力", symbol: "heart-beats", tint: "#e06a5a", quality: 3, category: ItemCategory.specialItem, small: true, desc: "游历四方所需的体力，每半个时辰恢复一点。" },
  { id: 103017, name: "体力丹", symbol: "medicine-pills", tint: "#e0763a", quality: 4, category: ItemCategory.general_item, small: true, bag: true, use: true, source: [44, 9], desc: "服用后获得与体力上限等量的体力。" },
  { id: 103019, name: "凝魂丹", symbol: "magic-potion", tint: "#9a5fd0", quality: 5, category: ItemCategory.zuoqi_item, small: true, bag: true, source: [44], desc: "凝聚马魂的灵丹，用于觉醒传说坐骑。" },
  { id: 103020, name: "清心露", symbol: "drop", tint: "#4cb0d0", quality: 4, category: ItemCategory.zuoqi_item, small: true, bag: true, source: [44], desc: "清晨采集的甘露，用于洗练坐骑的特性。" },
  { id: 103021, name: "灵晶石", symbol: "crystal-shine", tint: "#6f8ff0", quality: 5, category: ItemCategory.zuoqi_item, small: true, bag: true, source: [44], desc: "剔透的晶石，洗练坐骑时用于锁定特性。" },
  { id: 104000, name: "印泥", symbol: "wax-seal", tint: "#d6503a", quality: 3, category: ItemCategory.jiangyin_item, small: true, bag: true, source: [1, 45], desc: "朱砂调制的印泥，用于提升将印的等级。" },
  { id: 104001, name: "玉髓", symbol: "emerald", tint: "#6fae8c", quality: 5, category: ItemCategory.jiangyin_item, small: true, bag: true, source: [2, 3], desc: "玉石精髓，用于提升将印的品阶。" },
  { id: 105000, name: "宝物精粹", symbol: "sparkles", tint: "#e0a034", quality: 4, category: ItemCategory.baowu_item, small: true, bag: true, source: [6], desc: "宝物中提炼的精粹，可兑换宝物碎片。" },
  { id: 105005, name: "矿工", icon: "kuanggong", symbol: "mining", tint: "#c89a5c", quality: 3, category: MINERS, small: true, source: [11], desc: "可派往矿点采集资源。" },
  { id: 105007, name: "鉴宝石", symbol: "magnifying-glass", tint: "#58b0a0", quality: 5, category: ItemCategory.baowu_item, small: true, bag: true, source: [3, 8, 23, 47], desc: "能辨真伪的奇石，鉴宝时消耗。" },
  { id: 106000, name: "饲料", icon: "siliao", symbol: "wheat", tint: "#c8a034", quality: 3, category: ItemCategory.zuoqi_item, small: true, bag: true, source: [19, 45], desc: "用于提升坐骑的等级。" },
  { id: 106001, name: "套马索", icon: "taomasuo", symbol: "lasso", tint: "#b9864c", quality: 3, category: ItemCategory.zuoqi_item, small: true, bag: true, source: [19, 45], desc: "用于在驯马场捕获坐骑。" },
  { id: 107001, name: "征税令·二时辰", symbol: "coins-pile", tint: "#4c8fd0", quality: 3, category: ItemCategory.pve_onhook_item, bag: true, use: true, source: [7], desc: "使用后立即获得两个时辰的征收赋税收益。" },
  { id: 107002, name: "征税令·六时辰", symbol: "coins-pile", tint: "#9a5fd0", quality: 4, category: ItemCategory.pve_onhook_item, bag: true, use: true, source: [7], desc: "使用后立即获得六个时辰的征收赋税收益。" },
  { id: 108001, name: "出征令", symbol: "vertical-banner", tint: "#c0452c", quality: 3, category: ItemCategory.specialItem, small: true, source: [3], desc: "参加群雄争霸时消耗，每日自动恢复。" },
  { id: 108003, name: "加速令", symbol: "hourglass", tint: "#58a0d8", quality: 3, category: ItemCategory.shenbing_item, small: true, bag: true, source: [45, 2, 8], desc: "使用后缩短锻造台升级所需的时间。" },
  { id: 108006, name: "试炼令", symbol: "rule-book", tint: "#6fae5a", quality: 4, category: ItemCategory.specialItem, small: true, source: [20], desc: "挑战兵法试炼时消耗，每日自动恢复。" },
];

/** Items of events that come and go. */
const events: Entry[] = [
  { id: 103022, name: "开山斧", symbol: "wood-axe", tint: "#c08a4c", quality: 4, category: ItemCategory.specialItem, small: true, desc: "披荆斩棘活动中用于开路，每次消耗一把。" },
  { id: 103023, name: "会盟木料", symbol: "wood-pile", tint: "#b07a44", quality: 3, category: ItemCategory.specialItem, small: true, desc: "八荒会盟活动中用于修建大帐。" },
  { id: 103024, name: "会盟晶石", symbol: "crystal-growth", tint: "#6f8ff0", quality: 5, category: ItemCategory.specialItem, small: true, desc: "修建大帐所得，可在会盟宝库中兑换珍宝。" },
  { id: 112002, name: "名帖", symbol: "love-letter", tint: "#e08a6a", quality: 4, category: ItemCategory.specialItem, small: true, desc: "拜访名士的名帖，名士寻访时每次消耗一张。" },
  { id: 112003, name: "贤名", symbol: "feather", tint: "#e0a034", quality: 5, category: ItemCategory.specialItem, small: true, desc: "寻访名士所积累的声名，达到一定数量可领取奖励。" },
  { id: 112004, name: "洛阳铲", symbol: "spade", tint: "#a98a6a", quality: 4, category: ItemCategory.specialItem, small: true, desc: "探寻地下珍宝的利器，洛阳探宝时每次消耗一把。" },
  { id: 112006, name: "推演令", symbol: "meeple-army", tint: "#5f9ad0", quality: 4, category: ItemCategory.specialItem, small: true, desc: "沙盘演武的凭证，每次推演消耗一枚。" },
  { id: 112008, name: "双倍积分符", symbol: "upgrade", tint: "#e0a034", quality: 5, category: ItemCategory.specialItem, small: true, desc: "百炼成兵活动中使用，锻造时获得双倍积分。" },
  { id: 112009, name: "神匠印", symbol: "anvil-impact", tint: "#d6503a", quality: 5, category: ItemCategory.specialItem, small: true, desc: "百炼成兵活动的兑换凭证，可换取稀有道具。" },
  { id: 112012, name: "伯乐钱", symbol: "horseshoe", tint: "#c89a3c", quality: 5, category: ItemCategory.specialItem, small: true, desc: "百里寻马活动中使用，每次寻访消耗一枚。" },
  { id: 112013, name: "青龙祈福符", symbol: "spiked-dragon-head", tint: "#4c9f8a", quality: 5, category: ItemCategory.specialItem, small: true, desc: "祈福活动中使用，每次祈福消耗一张。" },
  { id: 112014, name: "白虎祈福符", symbol: "tiger-head", tint: "#a9b4c0", quality: 5, category: ItemCategory.specialItem, small: true, desc: "祈福活动中使用，每次祈福消耗一张。" },
  { id: 112015, name: "朱雀祈福符", symbol: "eagle-emblem", tint: "#d6503a", quality: 5, category: ItemCategory.specialItem, small: true, desc: "祈福活动中使用，每次祈福消耗一张。" },
  { id: 112016, name: "玄武祈福符", symbol: "turtle", tint: "#5f6fa0", quality: 5, category: ItemCategory.specialItem, small: true, desc: "祈福活动中使用，每次祈福消耗一张。" },
  { id: 112017, name: "乱斗令", symbol: "crossed-axes", tint: "#d0703a", quality: 4, category: ItemCategory.specialItem, small: true, bag: true, desc: "军团乱斗体力耗尽后，可消耗此令继续匹配。" },
  { id: 112018, name: "挑战令", symbol: "swords-emblem", tint: "#c0452c", quality: 4, category: ItemCategory.specialItem, small: true, bag: true, desc: "军团乱斗中挑战榜上对手或复仇时消耗。" },
  { id: 112022, name: "易将令", symbol: "cycle", tint: "#d6503a", quality: 8, category: ItemCategory.specialItem, small: true, bag: true, source: [9], desc: "可将一名红色武将的星级转换给另一名同职业的红色武将。" },
];

/** Heads and cards. */
const privileges: Entry[] = [
  { id: 110001, name: "月卡", symbol: "laurel-crown", tint: "#4c8fd0", quality: 5, category: ItemCategory.moon_card, desc: "购买后三十日内每日领取元宝，并享有多项特权。" },
  { id: 110002, name: "终身卡", symbol: "imperial-crown", tint: "#d6503a", quality: 8, category: ItemCategory.forever_card, desc: "购买后每日领取元宝，终身享有多项特权。" },
  { id: 112019, name: "头像框-乱斗", symbol: "laurels", tint: "#4c8fd0", quality: 3, category: ItemCategory.head_frame, desc: "初始拥有的头像框。" },
  { id: 112020, name: "头像框-破阵", symbol: "laurels", tint: "#9a5fd0", quality: 4, category: ItemCategory.head_frame, desc: "完成新手七天签到后获得的头像框。" },
  { id: 112021, name: "头像框-千钧", symbol: "laurels", tint: "#e0763a", quality: 5, category: ItemCategory.head_frame, desc: "彰显身份的头像框，敬请期待。" },
];

const gems = ["青玉", "翡翠", "碧玺", "蓝晶", "紫晶", "琥珀", "赤玉", "金刚石", "夜明珠"];
const gemTints = ["#8fc07a", "#4fa565", "#3fb0a0", "#4c8fd0", "#9a5fd0", "#e0a034", "#d6503a", "#c8d4e0", "#f0e08a"];
const gemSymbols = ["gem-chain", "emerald", "cut-diamond", "saphir", "crystal-growth", "floating-crystal", "rupee", "gems", "pearl-necklace"];

/** The dungeon's own things; they are gone when its season ends. */
const dungeon: Entry[] = [
  ...gems.map((gem, i): Entry => ({
    id: 250001 + i,
    name: `地宫${gem}`,
    symbol: gemSymbols[i],
    tint: gemTints[i],
    quality: Math.min(8, 2 + Math.floor(i * 0.75)),
    category: ItemCategory.specialItem,
    desc: "在地宫中持有时，提升全体武将的攻击与血量。",
  })),
  { id: 250010, name: "通行玉牌", symbol: "stairs-goal", tint: "#6fae8c", quality: 4, category: ItemCategory.specialItem, small: true, desc: "集齐后可进入地宫的下一层。" },
  { id: 250011, name: "醒神汤", symbol: "bubbling-bowl", tint: "#e0763a", quality: 4, category: ItemCategory.general_item, small: true, bag: true, use: true, desc: "饮下后恢复五点地宫体力。" },
  { id: 250012, name: "白银宝箱", symbol: "locked-chest", tint: "#a9b8c4", quality: 4, category: ItemCategory.specialItem, small: true, desc: "地宫中的宝箱，用白银钥匙打开。" },
  { id: 250013, name: "黄金宝箱", symbol: "locked-chest", tint: "#e0a034", quality: 5, category: ItemCategory.specialItem, small: true, desc: "地宫中的宝箱，用黄金钥匙打开。" },
  { id: 250014, name: "白银钥匙", symbol: "key", tint: "#a9b8c4", quality: 4, category: ItemCategory.specialItem, small: true, desc: "可打开一个白银宝箱。" },
  { id: 250015, name: "黄金钥匙", symbol: "skeleton-key", tint: "#e0a034", quality: 5, category: ItemCategory.specialItem, small: true, desc: "可打开一个黄金宝箱。" },
  { id: 250016, name: "探宝积分", symbol: "treasure-map", tint: "#c89a5c", quality: 4, category: ItemCategory.specialItem, small: true, desc: "在地宫中探宝所得，决定个人排名。" },
  { id: 250017, name: "队伍积分", symbol: "three-friends", tint: "#5f9ad0", quality: 4, category: ItemCategory.specialItem, small: true, desc: "队友一同探宝所得，决定队伍排名。" },
  { id: 250018, name: "地宫体力", symbol: "torch", tint: "#e0763a", quality: 3, category: ItemCategory.specialItem, small: true, desc: "探索地宫时消耗，随时间恢复。" },
];

const seals = ["玄武", "", "", "白虎", "", "", "青龙", "", "", "朱雀", "宣威", "麒麟", "腾蛇"];
const sealLooks: Record<string, [string, string]> = {
  玄武: ["turtle", "#5f6fa0"],
  白虎: ["tiger-head", "#b9c0c8"],
  青龙: ["spiked-dragon-head", "#4c9f8a"],
  朱雀: ["eagle-emblem", "#d6503a"],
  宣威: ["stamper", "#c89a3c"],
  麒麟: ["unicorn", "#e0a034"],
  腾蛇: ["snake-totem", "#9a5fd0"],
};

const generalSeals = seals.flatMap((name, i): Entry[] =>
  name
    ? [{ id: 210101 + i, name: `${name}印`, symbol: sealLooks[name]![0], tint: sealLooks[name]![1], quality: name === "宣威" ? 4 : 8, category: ItemCategory.jiangyin, source: [22], desc: `刻有“${name}”二字的将印，佩戴后提升全体武将的属性。` }]
    : [],
);

export const goods: Entry[] = [...currencies, ...materials, ...events, ...privileges, ...dungeon, ...generalSeals];
