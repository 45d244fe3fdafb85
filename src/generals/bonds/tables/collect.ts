/*
 * Builds the bond table when the module loads. Each bond is written as a name with its members'
 * names in one string; bondsOf turns those names into ids by searching the matching catalogue, and
 * rows adds the id, the top level and the bonus. Row ids, the buff and, for horses, the size of
 * the bonus follow from a bond's position in its object, so the order of the entries is data: a
 * bond inserted in the middle shifts the ids of those after it.
 */
import { table } from "#content/table";
import { tactics } from "#items/tables/catalogue/arms";
import { horses } from "#items/tables/catalogue/mounts";
import { treasures } from "#items/tables/catalogue/treasures";
import { CollectType } from "../../general_const";
import { roster } from "../../tables/roster/roster";

/** A bond: a set of generals, horses, treasures or tactics that is worth a bonus. */
export interface CollectRow {
  sys: CollectType;
  /**
   * Ids from the catalogue that belongs to sys, in the order in which the bond names them.
   */
  members: number[];
  maxLv: number;
  /** A row of the buff description table. */
  buffId: string;
  /** For each level, in hundredths of a percent. */
  buffValFactor: number;
  /** The bond's name. */
  desc: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    collect: CollectRow;
  }
}

/**
 * These take the ids 101 to 121 in this order. A general may stand in several bonds, and each of
 * them resolves the name on its own.
 */
const GENERALS = {
  夏侯虎将: "夏侯惇 夏侯渊",
  桃园结义: "关羽 张飞",
  蜀中先锋: "廖化 王平 马谡",
  江表虎臣: "潘璋 凌统 韩当",
  虎卫双雄: "典韦 许褚",
  五子良将: "张辽 徐晃 张郃",
  曹魏智囊: "荀彧 郭嘉 司马懿",
  五虎上将: "关羽 张飞 赵云 马超 黄忠",
  卧龙伉俪: "诸葛亮 黄月英",
  西凉铁骑: "马超 马岱",
  江东双璧: "孙策 周瑜",
  赤壁鏖兵: "周瑜 黄盖 鲁肃 诸葛亮",
  神亭酣战: "孙策 太史慈",
  巾帼红颜: "貂蝉 大乔 孙尚香 黄月英 祝融",
  凤仪亭畔: "吕布 貂蝉 董卓",
  河北庭柱: "颜良 文丑",
  刮骨疗毒: "关羽 华佗",
  长沙双杰: "黄忠 魏延",
  群雄并起: "张绣 张任 陈宫 华雄 公孙瓒",
  濡须死战: "甘宁 周泰 凌统",
  魏武雄师: "曹仁 李典 夏侯惇 典韦 许褚 张辽 徐晃 夏侯渊",
};
const HORSES = {
  老骥伏枥: "黄骠马 青骢马",
  一马当先: "枣红马 灰斑马",
  塞上良驹: "河曲马 铁脚枣骝",
  踏雪寻梅: "雪花骢 五花马",
  西域名骏: "乌孙马 大宛驹",
  追风逐电: "惊帆 紫骍 快航 白鹤",
  桃园三骏: "赤兔 的卢 乌云踏雪",
  曹公双骑: "绝影 爪黄飞电",
  白马银枪: "照夜玉狮子 里飞沙",
  汗血千里: "汗血宝马 卷毛赤 万里烟云罩",
  神驹降世: "黄骠透骨龙 夜照飞霜",
};
/**
 * The thirteen bonds here fill the ids 401 to 413, directly below 414, where the treasures go on.
 * A fourteenth would take an id that a treasure bond already has.
 */
const TACTICS = {
  固若金汤: "固守 盾墙",
  步步为营: "方圆阵 铁壁 八门金锁",
  不动如山: "以逸待劳 背水一战 仁德载世",
  势如破竹: "突刺 疾行 锋矢阵",
  出奇制胜: "雁行阵 擒贼擒王 破釜沉舟",
  所向披靡: "长蛇卷地 青龙破军",
  百步穿杨: "点射 抛射",
  天罗地网: "鹤翼阵 声东击西 十面埋伏",
  箭如雨下: "连弩阵 万箭齐发 朱雀焚天",
  水火无情: "火计 水计",
  运筹帷幄: "鱼鳞阵 八阵图",
  神机妙算: "空城计 反间计",
  决胜千里: "釜底抽薪 连环计",
};
/** From the common ones to the rarest. */
const TREASURES = {
  耕读传家: "竹简 木牛 斗笠",
  山居岁月: "陶埙 陶罐 草药囊",
  荆钗布裙: "骨笄 铁镜",

  笔墨生香: "石砚 狼毫笔",
  丝竹之音: "丝竹笛 排箫",
  鼓角争鸣: "牛角号 铜铃 铜鼓",
  行军千里: "皮水囊 行军釜 牛皮靴 铁蒺藜",
  觥筹交错: "漆耳杯 青铜爵 错银壶",
  对镜梳妆: "云纹镜 木梳 鎏金带钩",
  精打细算: "算筹 刀币",
  侯门深院: "兽面铺首 竹鸟笼 彩绘陶俑",
  秉烛夜游: "铜雀灯 铜漏壶",

  观天测地: "司南 浑天仪 地动仪",
  医者仁心: "青囊书 伤寒论",
  兵法韬略: "孙子兵法 六韬 孟德新书",
  黄天当立: "太平要术 遁甲天书",
  机关巧术: "诸葛连弩 墨子残卷",
  点将出征: "错金虎符 护心镜 铁兜鍪",
  宝马雕鞍: "马镫 金鞍",
  金玉满堂: "玉如意 玛瑙串 珊瑚树 琥珀杯 金缕衣",
  焚香抚琴: "博山炉 焦尾琴",

  隆中对策: "隆中图 卧龙巾 白羽扇",
  孔明巧思: "木牛流马 孔明灯 八阵盘",
  水镜荐贤: "水镜 凤雏印",
  披坚执锐: "龙鳞盾 连环甲 七宝刀 古锭刀",
  挽弓射雕: "养由基弓 白羽箭壶 玉韘",
  对酒当歌: "夜光杯 犀角杯",
  铜雀春深: "铜雀台瓦 蟠龙柱 赤壁楼船",
  华灯初上: "九枝灯 雁鱼灯",
  君子如玉: "玉琮 玉蝉 玉璜",
  汉室遗风: "五铢钱 鸠杖 铜奔马",
  名士清谈: "楸枰 麒麟香囊 避尘珠",

  桃园神兵: "双股剑 青龙偃月刀 丈八蛇矛",
  虎牢飞将: "方天画戟 紫金冠 狮蛮带",
  舍命护主: "双铁戟 龙胆枪",
  曹公佩剑: "倚天剑 青釭剑",
  鞠躬尽瘁: "出师表 锦囊 七星幡 长生灯",
  受命于天: "传国玉玺 十二旒冕 金瓯",
  和璧隋珠: "和氏璧 随侯珠",
  欧冶名剑: "龙渊剑 泰阿剑 湛卢剑 鱼肠剑",
  金甲神将: "昆吾刀 麒麟甲 黄金锁子甲",
  绝代风华: "凤首箜篌 金步摇",
  钟鸣鼎食: "编钟 九州鼎 饕餮簋",
  商周吉金: "四羊方尊 凤鸟尊 青铜神树",
  龙腾四海: "九龙杯 玉猪龙",
  河图洛书: "河图 洛书",
  四象之灵: "青龙鳞 白虎牙 朱雀羽 玄龟甲",
  涿鹿之战: "指南车 夔牛鼓",
  射日落月: "射日弓 落月弓 震天箭 金乌轮",
  三皇遗珍: "伏羲琴 女娲石 轩辕鼎",
  开天辟地: "盘古斧 太极图 山河社稷图",
  上古神器: "东皇钟 昆仑镜 炼妖壶 昊天塔 崆峒印",
  哪吒闹海: "风火轮 混天绫 乾坤圈",
  封神法宝: "打神鞭 翻天印 斩仙葫芦 捆仙绳 照妖镜",
  太上老君: "八卦炉 八卦镜 芭蕉扇",
  羽化登仙: "步云履 天机伞 甘露瓶",
};

/**
 * Dealt out in turn within each kind: the bond at index 13 starts again with the first number.
 */
const BUFFS = [1017, 1010, 1005, 1006, 1014, 1015, 1008, 1007, 1016, 1011, 1026, 1027, 1019];

/** The bonds with the ids of their members. */
const bondsOf = (bonds: Record<string, string>, things: readonly { id: number; name: string }[]): [string, number[]][] =>
  Object.entries(bonds).map(([bond, members]) => [
    bond,
    members.split(" ").map((name) => {
      const thing = things.find((one) => one.name === name);
      // Thrown while the module loads, so a misspelt member stops the import instead of leaving a
      // bond with a gap.
      if (!thing) throw new Error(`The bond "${bond}" names "${name}", which does not exist`);
      return thing.id;
    }),
  ]);

/**
 * The bonus of a general bond grows with its size: two members give 150 + 2 * 50 = 250, eight give
 * 550. For horses it grows with the position, 200 for the first and 250 for the second. The other
 * kinds fall through to 100.
 */
const rows = (sys: CollectType, bonds: [desc: string, members: number[]][], idOf: (i: number) => number) =>
  bonds.map(([desc, members], i) => ({
    id: idOf(i),
    sys,
    desc,
    members,
    maxLv: sys === CollectType.Horse ? 1 : 40,
    buffId: `JB${BUFFS[i % BUFFS.length]}`,
    buffValFactor: { [CollectType.General]: 150 + members.length * 50, [CollectType.Horse]: 200 + i * 50 }[sys as number] ?? 100,
  }));

/**
 * Treasures have only 40 ids before the 401 of the tactics, so the bond at index 39 gets 340 and
 * the one at index 40 jumps to 414.
 */
export default table<CollectRow>("collect", [
  ...rows(CollectType.General, bondsOf(GENERALS, roster), (i) => 101 + i),
  ...rows(CollectType.Horse, bondsOf(HORSES, horses), (i) => 201 + i),
  ...rows(CollectType.Treasure, bondsOf(TREASURES, treasures), (i) => (i < 40 ? 301 + i : 414 + i - 40)),
  ...rows(CollectType.War, bondsOf(TACTICS, tactics), (i) => 401 + i),
]);
