/*
 * Expands lists of names, one string for each quality, into `treasures`, then makes two catalogue
 * entries from each: the treasure itself and its fragment. Place in the list decides both id and
 * class, so the order of names is data: a name added or removed in the middle renumbers the later
 * ones of that quality and changes their classes.
 */
import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

/** The treasures by quality; their room draws them. Each quality goes through the four classes in turn. */
const names: [quality: number, first: number, list: string][] = [
  [2, 220101, "陶埙 竹简 铁镜 木牛 斗笠 陶罐 骨笄 草药囊"],
  [
    3,
    220201,
    "铜雀灯 漆耳杯 青铜爵 错银壶 云纹镜 兽面铺首 鎏金带钩 彩绘陶俑 石砚 狼毫笔 铜漏壶 算筹 " +
      "丝竹笛 牛角号 铜铃 铜鼓 皮水囊 行军釜 竹鸟笼 排箫 铁蒺藜 刀币 牛皮靴 木梳",
  ],
  [
    4,
    220301,
    "博山炉 司南 浑天仪 地动仪 焦尾琴 玉如意 玛瑙串 珊瑚树 琥珀杯 金缕衣 诸葛连弩 错金虎符 " +
      "孟德新书 遁甲天书 太平要术 青囊书 马镫 墨子残卷 孙子兵法 六韬 护心镜 金鞍 铁兜鍪 伤寒论",
  ],
  [
    5,
    220401,
    "铜雀台瓦 五铢钱 九枝灯 蟠龙柱 鸠杖 夜光杯 避尘珠 玉琮 犀角杯 雁鱼灯 玉蝉 白羽扇 " +
      "龙鳞盾 七宝刀 养由基弓 麒麟香囊 连环甲 双股剑 白羽箭壶 卧龙巾 凤雏印 古锭刀 玉韘 隆中图 " +
      "赤壁楼船 木牛流马 孔明灯 八阵盘 铜奔马 玉璜 水镜 楸枰",
  ],
  [
    8,
    220501,
    "传国玉玺 和氏璧 随侯珠 伏羲琴 轩辕鼎 昆吾刀 射日弓 女娲石 东皇钟 倚天剑 昆仑镜 炼妖壶 " +
      "麒麟甲 九龙杯 震天箭 山河社稷图 九州鼎 青釭剑 凤鸟尊 河图 玄龟甲 紫金冠 落月弓 洛书 " +
      "盘古斧 龙渊剑 乾坤圈 八卦镜 饕餮簋 打神鞭 朱雀羽 太极图 黄金锁子甲 泰阿剑 风火轮 凤首箜篌 " +
      "崆峒印 白虎牙 金乌轮 芭蕉扇 四羊方尊 湛卢剑 混天绫 天机伞 狮蛮带 斩仙葫芦 捆仙绳 甘露瓶 " +
      "昊天塔 鱼肠剑 步云履 长生灯 翻天印 青龙偃月刀 指南车 七星幡 双铁戟 十二旒冕 照妖镜 锦囊 " +
      "夔牛鼓 丈八蛇矛 金步摇 八卦炉 青龙鳞 方天画戟 玉猪龙 编钟 金瓯 龙胆枪 青铜神树 出师表",
  ],
];

/**
 * Indexed by `type - 1`, as types start at 1.
 */
const classes = ["盾", "剑", "弓", "扇"];

export interface Treasure {
  id: number;
  name: string;
  quality: number;
  /** The class whose generals it serves, 1 to 4. */
  type: 1 | 2 | 3 | 4;
}

/**
 * 青铜爵 is third in quality 3: id 220201 + 2 = 220203, type 2 % 4 + 1 = 3, class 弓, fragment 105203.
 * Pieces of a long list end in a space, without which two names would join into one and shift the
 * rest.
 */
export const treasures: Treasure[] = names.flatMap(([quality, first, list]) =>
  list.split(" ").map((name, i): Treasure => ({ id: first + i, name, quality, type: ((i % 4) + 1) as Treasure["type"] })),
);

/** Treasure 220101 is put together from the fragments 105101. */
export const treasureFragment = (id: number): number => 105000 + (id % 1000);

/**
 * The fragment names the treasure's picture as its own, and of the two only it is marked for the
 * bag.
 */
export const treasureItems: Entry[] = treasures.flatMap(({ id, name, quality, type }): Entry[] => [
  {
    id,
    name,
    quality,
    category: ItemCategory.baowu,
    source: [6],
    desc: `世间珍宝，收藏后提升${classes[type - 1]}类武将的属性。`,
  },
  {
    id: treasureFragment(id),
    name: `${name}碎片`,
    quality,
    icon: `item_${id}`,
    category: ItemCategory.treasure_frag,
    bag: true,
    source: [26],
    desc: `集齐后可合成宝物“${name}”，也可用于提升其品阶。`,
  },
]);
