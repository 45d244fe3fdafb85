import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

/** The treasures by quality: names with the symbol they are drawn with. Each quality goes through the four classes in turn. */
const names: [quality: number, first: number, list: string][] = [
  [2, 220101, "陶埙:ocarina 竹简:papers 铁镜:shinto-shrine-mirror 木牛:bull 麻鞋:sandal 陶罐:amphora 骨笄:ice-spear 草药囊:powder-bag"],
  [
    3,
    220201,
    "铜雀灯:magic-lamp 漆耳杯:jug 青铜爵:holy-grail 错银壶:water-flask 云纹镜:shinto-shrine-mirror 兽面铺首:lion 鎏金带钩:belt-buckles 彩绘陶俑:ceremonial-mask 石砚:ink-swirl 狼毫笔:quill-ink 铜漏壶:sands-of-time 算筹:tally-mark-5 " +
      "丝竹笛:flute 牛角号:hunting-horn 铜铃:ringing-bell 铜鼓:drum 皮水囊:waterskin 行军锅:camp-cooking-pot 信鸽笼:bird-cage 火镰:flint-spark 铁蒺藜:caltrops 飞爪:grapple 牛皮靴:leather-boot 狐裘:cape",
  ],
  [
    4,
    220301,
    "博山炉:incense 司南:compass 浑天仪:astrolabe 地动仪:planet-core 七弦琴:harp 玉如意:winged-scepter 玛瑙串:prayer-beads 珊瑚树:coral 琥珀杯:wine-glass 金缕衣:layered-armor 错金虎符:tiger 连弩机:crossbow " +
      "孟德新书:secret-book 遁甲天书:spell-book 太平要术:book-aura 青囊书:book-pile 伤寒论:caduceus 墨子残卷:tied-scroll 孙子兵法:open-book 六韬:bookmark 马镫:horseshoe 金鞍:saddle 银甲片:scale-mail 护心镜:round-shield",
  ],
  [
    5,
    220401,
    "铜雀台瓦:pagoda 五铢钱范:coins 九枝灯:candles 蟠龙柱:spiral-thrust 鹿角杖:stag-head 夜光杯:jeweled-chalice 避尘珠:crystal-ball 定风珠:wind-hole 辟水犀角:rhinoceros-horn 火浣布:flame-spin 冰蚕丝:spider-web 龙鳞铠片:dragon-shield " +
      "凤翎扇:feathered-wing 麒麟香囊:drop-earrings 七宝刀:curvy-knife 双股剑穗:knot 古锭刀:broadsword 养由基弓:high-shot 白羽箭壶:quiver 鹰眼扳指:ring 卧龙琴:lyre 凤雏印:stamper 水镜:mirror-mirror 隆中草图:treasure-map " +
      "赤壁火船:sinking-ship 木牛流马图:gears 诸葛灯:asian-lantern 八阵石:stone-pile 千里镜:spyglass 寒铁锁:padlock 连环甲:chain-mail 天蚕手套:gloves",
  ],
  [
    8,
    220501,
    "传国玉玺:stamper 和氏璧:ring-mould 随侯珠:pearl-necklace 昆吾刀:sparkling-sabre 轩辕鼎:cauldron 神农尺:herbs-bundle 伏羲琴:harp 女娲石:rune-stone 崆峒印:wax-seal 昆仑镜:mirror-mirror 盘古斧:battle-axe 东皇钟:ringing-bell " +
      "炼妖壶:brandy-bottle 山河社稷图:scroll-unfurled 河图:abstract-092 洛书:turtle-shell 九州鼎:cauldron 禹王锁:padlock 龙渊剑:relic-blade 泰阿剑:winged-sword 湛卢剑:gladius 鱼肠剑:bowie-knife 干将:sword-wound 莫邪:sword-altar " +
      "射日弓:sunbeams 震天箭:broadhead-arrow 落月弓:moon-claws 乾坤圈:ring 混天绫:ribbon-shield 风火轮:fire-ring 八卦镜:yin-yang 太极图:yin-yang 青牛角:bull-horns 白泽图:sheep 獬豸冠:crown 饕餮鼎:gluttonous-smile " +
      "九龙杯:dragon-orb 凤首箜篌:lyre 麒麟甲:armadillo 玄龟甲:turtle-shell 朱雀羽:feather 青龙鳞:dragon-spiral 白虎牙:saber-tooth " +
      "应龙翼:dragon-head 日精轮:sun 月华轮:moon 北斗七星幡:star-formation 招魂幡:haunting 定海珠:sea-dragon 翻天印:falling-rocks " +
      "打神鞭:whip 捆仙绳:rope-coil 照妖镜:evil-eyes 斩仙葫芦:brandy-bottle 芭蕉扇:palm-tree 紫金冠:queen-crown 锁子黄金甲:breastplate " +
      "藕丝步云履:boots 避火罩:fire-shield 昊天塔:pagoda 天机伞:umbrella 玲珑心:glass-heart 金刚杵:bird-scepter 舍利子:floating-crystal " +
      "长生灯:lantern-flame 不死药:potion-ball 蟠桃核:peach 人参果:plant-roots 甘露瓶:amphora 灵芝草:mushrooms 千年雪莲:lotus 万年玄冰:ice-cube",
  ],
];

const tints = ["#d9a860", "#d0583a", "#5fa06a", "#5f8fd0"];
const classes = ["盾", "剑", "弓", "扇"];

export interface Treasure {
  id: number;
  name: string;
  quality: number;
  /** The class whose generals it serves, 1 to 4. */
  type: 1 | 2 | 3 | 4;
  symbol: string;
}

export const treasures: Treasure[] = names.flatMap(([quality, first, list]) =>
  list.split(" ").map((word, i): Treasure => {
    const [name, symbol] = word.split(":") as [string, string];
    return { id: first + i, name, quality, type: ((i % 4) + 1) as Treasure["type"], symbol };
  }),
);

/** Treasure 220101 is put together from the fragments 105101. */
export const treasureFragment = (id: number): number => 105000 + (id % 1000);

export const treasureItems: Entry[] = treasures.flatMap(({ id, name, quality, type, symbol }): Entry[] => [
  {
    id,
    name,
    quality,
    symbol,
    tint: tints[type - 1],
    category: ItemCategory.baowu,
    source: [26],
    desc: `世间珍宝，收藏后提升${classes[type - 1]}类武将的属性。`,
  },
  {
    id: treasureFragment(id),
    name: `${name}碎片`,
    quality,
    icon: `item_${id}`,
    category: ItemCategory.treasure_frag,
    bag: true,
    source: [26, 6],
    desc: `集齐后可合成宝物“${name}”，也可用于提升其品阶。`,
  },
]);
