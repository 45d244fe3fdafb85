import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

export interface Horse {
  id: number;
  name: string;
  /** 2 普通, 3 精英, 4 卓越, 5 传说. */
  quality: number;
  coat: string;
  about: string;
}

const kinds: [quality: number, first: number, horses: [name: string, coat: string, about: string][]][] = [
  [
    2,
    250201,
    [
      ["黄骠马", "#d0a04c", "寻常军马，吃苦耐劳。"],
      ["青骢马", "#8fa8b0", "毛色青白相间，性情温顺。"],
      ["枣红马", "#b0603c", "脚力稳健，最宜远行。"],
      ["灰斑马", "#a8a098", "身带斑纹，善走山路。"],
    ],
  ],
  [
    3,
    250301,
    [
      ["河曲马", "#9a7050", "黄河曲处所产，体格雄壮。"],
      ["乌孙马", "#5c5660", "西域乌孙所献，奔走如飞。"],
      ["雪花骢", "#e6e4dc", "毛色如雪，踏霜而行。"],
      ["铁脚枣骝", "#a04a34", "蹄坚如铁，久战不疲。"],
      ["五花马", "#c0a880", "鬃毛剪作五瓣，华贵非常。"],
    ],
  ],
  [
    4,
    250401,
    [
      ["大宛驹", "#c07a44", "大宛良种，日行五百里。"],
      ["惊帆", "#5f8fb8", "疾如风帆，乃曹真坐骑。"],
      ["紫骍", "#8a4a6a", "曹植所献的紫色良驹。"],
      ["快航", "#6a9a8a", "江东快马，踏浪如舟。"],
      ["白鹤", "#f0ece0", "四蹄皆白，奔跑时如鹤展翅。"],
    ],
  ],
  [
    5,
    250501,
    [
      ["赤兔", "#d6402c", "人中吕布，马中赤兔。日行千里，渡水登山如履平地。"],
      ["的卢", "#e8e0cc", "檀溪一跃三丈，救刘备于危难。"],
      ["绝影", "#3a3440", "快得连影子也追不上，宛城护主而亡。"],
      ["爪黄飞电", "#f0e4b0", "通体雪白，四蹄金黄，曹操最爱的仪仗名驹。"],
      ["照夜玉狮子", "#f6f4ee", "夜行千里，周身发光，随赵云七进七出。"],
      ["乌云踏雪", "#2c2a30", "通体乌黑，四蹄如雪，张飞的坐骑。"],
      ["汗血宝马", "#b8482c", "汗出如血，千里不倦的天马。"],
      ["里飞沙", "#e0c890", "西凉沙场上的白色旋风，马超的坐骑。"],
      ["万里烟云罩", "#8c94a4", "毛色如烟似云，一日可行万里。"],
      ["黄骠透骨龙", "#d8a83c", "看似瘦骨嶙峋，实为龙种。"],
      ["卷毛赤", "#c0603c", "鬃毛卷曲，性烈如火，非猛将不能驾驭。"],
      ["夜照飞霜", "#a8c0d8", "月下奔驰，蹄声如霜落瓦。"],
    ],
  ],
];

export const horses: Horse[] = kinds.flatMap(([quality, first, list]) =>
  list.map(([name, coat, about], i) => ({ id: first + i, name, quality, coat, about })),
);

/** The item that stands for a kind of horse. */
export const horseItem = (id: number): number => id - 20000;

export const horseItems: Entry[] = horses.map(({ id, name, quality, coat, about }): Entry => ({
  id: horseItem(id),
  name,
  quality,
  symbol: "horse-head",
  tint: coat,
  category: ItemCategory.zuoqi,
  source: [18],
  desc: about,
  extraData: { tmpId: id },
}));
