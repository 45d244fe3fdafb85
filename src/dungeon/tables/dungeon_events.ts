import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import type { TraderKind } from "../dungeon_const";

export interface DungeonLayerRow {
  layerName: string;
  mapPath: string;
  /** Of a step, and of every attack but the first. */
  costEnergy: number;
  suggestPower: number;
  /** The two ways up: kills by monster, or items. The top layer has neither. */
  upLayerEvent?: Record<number, number>;
  upLayerItem?: RewardMap;
}

/** One of these is drawn. */
export type WeightedRewards = Record<string, { weight: number; reward: RewardMap }>;

interface Shown {
  name: string;
  desc: string;
  icon: string;
}

interface Met {
  /** How often a step lands on it, among the events of its layer. */
  weight: number;
  score: number;
}

export interface DungeonMonsterRow extends Shown, Met {
  layer: number;
  robotId: number;
  reward: WeightedRewards;
  /** Comes with every win. */
  gemReward: RewardMap;
}

export interface DungeonPvpRow extends Shown, Met {
  reward: WeightedRewards;
  /** What a beaten player drops, from each of these win streaks on. */
  teamScore: Record<number, number>;
}

export interface DungeonBoxEventRow extends Met {
  layer: number;
  reward: WeightedRewards;
}

/** Sells its `reward` for its `price`, or else a product. */
export interface DungeonTraderRow extends Shown, Met {
  type: TraderKind;
  price?: RewardMap;
  reward?: RewardMap;
  productId?: string;
}

export interface DungeonSecretsRoomRow extends Shown, Met {
  layer: number;
  reward: WeightedRewards;
}

/** By the box's item. */
export interface DungeonBoxRewardRow {
  bg: string;
  desc: string;
  icon: string;
  nameColor: string;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_layer: DungeonLayerRow;
    dungeon_monster_event: DungeonMonsterRow;
    dungeon_pvp_event: DungeonPvpRow;
    dungeon_box_event: DungeonBoxEventRow;
    dungeon_trader_event: DungeonTraderRow;
    dungeon_secrets_room_event: DungeonSecretsRoomRow;
    dungeon_box_reward: DungeonBoxRewardRow;
    /** By the gem's item: what each one held adds, in hundredths of a percent. */
    dungeon_ball: { buff: Record<string, number> };
  }
}

const [FIRST_GEM, PASS, SOUP, SILVER_BOX, GOLD_BOX, SILVER_KEY, GOLD_KEY] = [250001, 250010, 250011, 250012, 250013, 250014, 250015];
const [INGOTS, IRON] = [101000, 103000];
const LAYERS = [1, 2, 3];

const oneOf = (...choices: [weight: number, reward: RewardMap][]): WeightedRewards =>
  Object.fromEntries(choices.map(([weight, reward], i) => [i + 1, { weight, reward }]));

/** Three for each layer, the weakest first; the third guards the way up. */
const MONSTERS = [
  ["硕鼠", "在墓道里啃了多年供品的大老鼠，见了火光也不肯让路。"],
  ["洞蝠", "倒挂在墓顶的巨蝠，专挑落单的探宝人下手。"],
  ["荒冢狼王", "盘踞在荒冢深处的狼王，守着通往皇陵的甬道。"],
  ["持戈陶俑", "随葬的陶俑，听见生人的脚步便会举起长戈。"],
  ["镇墓石兽", "蹲守墓门的石兽，皮坚如铁，寻常刀剑难伤。"],
  ["金甲陵卫", "身披金甲的守陵大将，至死仍在替先王把守地宫。"],
  ["噬魂蛛", "在妖穴里结网千年的毒蛛，网上挂满了前人的兵刃。"],
  ["碧鳞巨蟒", "吞吐毒雾的巨蟒，鳞片在黑暗里泛着绿光。"],
  ["九尾妖狐", "妖穴之主，修行千年，地宫的至宝都藏在它的尾下。"],
] as const;

const monsters = MONSTERS.map(([name, desc], i) => {
  const [layer, rank] = [Math.floor(i / 3) + 1, i % 3];
  const id = 10001 + (layer - 1) * 10 + rank;
  const key = i ? { [rank < 2 ? SILVER_KEY : GOLD_KEY]: 1 } : {};
  return {
    id,
    layer,
    name,
    desc,
    icon: `monster_${id}`,
    robotId: 900000 + id,
    weight: 20,
    score: 100 * layer * (rank + 1),
    reward: oneOf([35, { 103003: i + 1 }], [35, { 103001: i + 1 }], [20, { 108003: layer }], [10, { 103004: i + 1, ...key }]),
    gemReward: { [FIRST_GEM + i]: 1 },
  };
});

const trader = { name: "地宫行商", desc: "背着货箱的神秘行商，只在此地停留片刻。", icon: "pic_palace_trader", weight: 2, score: 50 };
const sells = (id: number, reward: RewardMap, ingots: number) => ({ ...trader, id, type: 1, reward, price: { [INGOTS]: ingots } });

const ROOMS = [
  ["荒冢耳室", "塌了半边的耳室，瓦罐里似乎还留着些东西。"],
  ["皇陵秘库", "石门上刻着蟠龙，门后是先王陪葬的珍宝。"],
  ["妖王洞府", "妖气缭绕的洞府，堆满了千年来搜罗的奇珍。"],
] as const;

export default [
  table<DungeonLayerRow>("dungeon_layer", {
    1: {
      layerName: "荒野墓穴",
      mapPath: "bg_palace_map03",
      costEnergy: 1,
      suggestPower: 100000,
      upLayerEvent: { 10003: 2 },
      upLayerItem: { [PASS]: 2 },
    },
    2: {
      layerName: "皇族墓穴",
      mapPath: "bg_palace_map02",
      costEnergy: 2,
      suggestPower: 12000000,
      upLayerEvent: { 10013: 2 },
      upLayerItem: { [PASS]: 2 },
    },
    3: { layerName: "千年妖穴", mapPath: "bg_palace_map01", costEnergy: 3, suggestPower: 38000000 },
  }),
  table<DungeonMonsterRow>("dungeon_monster_event", monsters),
  table<DungeonPvpRow>("dungeon_pvp_event", {
    20001: {
      name: "探宝者",
      desc: "别家队伍的探宝者。击败对方可夺得队伍积分；一击不胜时，可请队友前来协助。",
      icon: "pic_palace_rival",
      weight: 40,
      score: 1200,
      reward: oneOf([70, { [INGOTS]: 100 }], [30, { [IRON]: 20, [GOLD_KEY]: 1 }]),
      teamScore: { 0: 1, 5: 2, 10: 3, 20: 5 },
    },
  }),
  table<DungeonBoxEventRow>(
    "dungeon_box_event",
    LAYERS.map((layer) => ({
      id: 30000 + layer,
      layer,
      weight: 14,
      score: 50 * layer,
      reward: oneOf([100 - 20 * layer, { [SILVER_BOX]: 1 }], [20 * layer, { [GOLD_BOX]: 1 }]),
    })),
  ),
  table<DungeonTraderRow>("dungeon_trader_event", [
    sells(40001, { [PASS]: 4 }, 4000),
    sells(40002, { [SOUP]: 5 }, 5000),
    sells(40003, { [SILVER_KEY]: 1 }, 6000),
    ...[1, 2, 3].map((n) => ({ ...trader, id: 40003 + n, type: 2, productId: `dgxs_${n}` })),
    sells(40007, { [GOLD_KEY]: 1 }, 10000),
  ]),
  table<DungeonSecretsRoomRow>(
    "dungeon_secrets_room_event",
    ROOMS.map(([name, desc], i) => ({
      id: 50001 + i,
      layer: i + 1,
      name,
      desc,
      icon: `pic_palace_room0${i + 1}`,
      weight: 10,
      score: 200 * (i + 1),
      reward: oneOf(
        [50, { [INGOTS]: 50 * (i + 1), [SILVER_KEY]: 1 }],
        [30, { [IRON]: 20 * (i + 1), [SOUP]: 1 }],
        [20, { [PASS]: 1, [GOLD_KEY]: 1 }],
      ),
    })),
  ),
  // At the black market's prices each holds clearly more than the trader asks for its key.
  table<DungeonBoxRewardRow>("dungeon_box_reward", {
    [SILVER_BOX]: {
      bg: "bg_palace_box01",
      desc: "包着银角的宝箱，要用白银钥匙才能打开。",
      icon: "icon_palace_box01",
      nameColor: "#aacfb6",
      reward: { [INGOTS]: 4000, [IRON]: 300, 103001: 100 },
    },
    [GOLD_BOX]: {
      bg: "bg_palace_box02",
      desc: "通体鎏金的宝箱，要用黄金钥匙才能打开。",
      icon: "icon_palace_box02",
      nameColor: "#feefaa",
      reward: { [INGOTS]: 6000, [IRON]: 500, 103001: 200, 103006: 500 },
    },
  }),
  table(
    "dungeon_ball",
    [10, 20, 50, 80, 120, 200, 350, 600, 1000].map((value, i) => ({ id: FIRST_GEM + i, buff: { DGSX1001: value, DGSX1002: value } })),
  ),
  table("buff_desc", {
    DGSX1001: { name: "攻击", desc: "攻击+%s%", descTag: [1], buffId: "atk_percent" },
    DGSX1002: { name: "血量", desc: "血量+%s%", descTag: [1], buffId: "hp_percent" },
  }),
];
