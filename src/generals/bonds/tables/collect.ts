import { table } from "#content/table";
import { tactics } from "#items/tables/catalogue/arms";
import { horses } from "#items/tables/catalogue/mounts";
import { treasures } from "#items/tables/catalogue/treasures";
import { CollectType } from "../../general_const";
import { roster } from "../../tables/roster/roster";

/** A bond: a set of generals, horses, treasures or tactics that is worth a bonus. */
export interface CollectRow {
  sys: CollectType;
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
  乱世枭雄: "张绣 张任 陈宫 华雄 公孙瓒",
  濡须死战: "甘宁 周泰 凌统",
  魏武雄师: "曹仁 李典 夏侯惇 典韦 许褚 张辽 徐晃 夏侯渊",
};
const HORSES = "老骥伏枥 一马当先 塞上良驹 踏雪寻梅 西域名骏 追风逐电 龙马精神 万马奔腾 天马行空 汗血千里 神驹降世".split(" ");
const TACTICS =
  "固若金汤 步步为营 坚壁清野 不动如山 势如破竹 出奇制胜 所向披靡 百步穿杨 箭无虚发 长虹贯日 运筹帷幄 神机妙算 决胜千里".split(" ");
const TREASURES = "乡野 市井 军中 汉宫 王侯 名士 上古 仙家"
  .split(" ")
  .flatMap((whose) => "旧藏 雅玩 奇珍 遗韵 秘宝 重器 至宝".split(" ").map((what) => whose + what));

const BUFFS = [1017, 1010, 1005, 1006, 1014, 1015, 1008, 1007, 1016, 1011, 1026, 1027, 1019];

function generalNamed(name: string): number {
  const general = roster.find((one) => one.name === name);
  if (!general) throw new Error(`A bond names the general "${name}", who is not in the roster`);
  return general.id;
}

/** Shares the things out among the names, in their order. */
const shared = (things: readonly { id: number }[], names: readonly string[]): [string, number[]][] =>
  names.map((name, i) => {
    const [from, to] = [i, i + 1].map((edge) => Math.floor((edge * things.length) / names.length));
    return [name, things.slice(from, to).map(({ id }) => id)];
  });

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

export default table<CollectRow>("collect", [
  ...rows(
    CollectType.General,
    Object.entries(GENERALS).map(([name, members]) => [name, members.split(" ").map(generalNamed)]),
    (i) => 101 + i,
  ),
  ...rows(CollectType.Horse, shared(horses, HORSES), (i) => 201 + i),
  ...rows(CollectType.Treasure, shared(treasures, TREASURES), (i) => (i < 40 ? 301 + i : 414 + i - 40)),
  ...rows(CollectType.War, shared(tactics, TACTICS), (i) => 401 + i),
]);
