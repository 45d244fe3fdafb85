/*
 * Expands a compact table of horses, grouped by quality, into the rows of `horses`, and derives
 * from each row one item of the category `zuoqi`. A horse's id isn't written down: it follows from
 * its group's first id and its place in the group. The item's id follows from the horse's, and
 * `extraData.tmpId` leads back from item to horse.
 */
import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

export interface Horse {
  id: number;
  name: string;
  /** 2 普通, 3 精英, 4 卓越, 5 传说. */
  quality: number;
  about: string;
}

/**
 * New horses go at the end of their group: inserting or removing one earlier shifts the ids of
 * those after it.
 */
const kinds: [quality: number, first: number, horses: [name: string, about: string][]][] = [
  [
    2,
    250201,
    [
      ["黄骠马", "寻常军马，吃苦耐劳。"],
      ["青骢马", "毛色青白相间，性情温顺。"],
      ["枣红马", "脚力稳健，最宜远行。"],
      ["灰斑马", "身带斑纹，善走山路。"],
    ],
  ],
  [
    3,
    250301,
    [
      ["河曲马", "黄河曲处所产，体格雄壮。"],
      ["乌孙马", "西域乌孙所献，奔走如飞。"],
      ["雪花骢", "毛色如雪，踏霜而行。"],
      ["铁脚枣骝", "蹄坚如铁，久战不疲。"],
      ["五花马", "鬃毛剪作五瓣，华贵非常。"],
    ],
  ],
  [
    4,
    250401,
    [
      ["大宛驹", "大宛良种，日行五百里。"],
      ["惊帆", "疾如风帆，乃曹真坐骑。"],
      ["紫骍", "曹植所献的紫色良驹。"],
      ["快航", "江东快马，踏浪如舟。"],
      ["白鹤", "四蹄皆白，奔跑时如鹤展翅。"],
    ],
  ],
  [
    5,
    250501,
    [
      ["赤兔", "人中吕布，马中赤兔。日行千里，渡水登山如履平地。"],
      ["的卢", "檀溪一跃三丈，救刘备于危难。"],
      ["绝影", "快得连影子也追不上，宛城护主而亡。"],
      ["爪黄飞电", "通体雪白，四蹄金黄，曹操最爱的仪仗名驹。"],
      ["照夜玉狮子", "夜行千里，周身发光，随赵云七进七出。"],
      ["乌云踏雪", "通体乌黑，四蹄如雪，张飞的坐骑。"],
      ["汗血宝马", "汗出如血，千里不倦的天马。"],
      ["里飞沙", "西凉沙场上的白色旋风，马超的坐骑。"],
      ["万里烟云罩", "毛色如烟似云，一日可行万里。"],
      ["黄骠透骨龙", "看似瘦骨嶙峋，实为龙种。"],
      ["卷毛赤", "鬃毛卷曲，性烈如火，非猛将不能驾驭。"],
      ["夜照飞霜", "月下奔驰，蹄声如霜落瓦。"],
    ],
  ],
];

/**
 * 绝影 is third in quality 5, so it gets 250501 + 2 = 250503, and its item 230503.
 */
export const horses: Horse[] = kinds.flatMap(([quality, first, list]) =>
  list.map(([name, about], i) => ({ id: first + i, name, quality, about })),
);

/** The item that stands for a kind of horse. */
export const horseItem = (id: number): number => id - 20000;

/** Their pictures are drawn with the horses' figures. */
export const horseItems: Entry[] = horses.map(({ id, name, quality, about }): Entry => ({
  id: horseItem(id),
  name,
  quality,
  category: ItemCategory.zuoqi,
  source: [18],
  desc: about,
  extraData: { tmpId: id },
}));
