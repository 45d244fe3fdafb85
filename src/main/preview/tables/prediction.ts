import { table } from "#content/table";

/** An event of the calendar. */
export interface PredictionRow {
  /** 1 activities, 2 gameplay. */
  type: number;
  /** Smaller ones come first; equal ones share a row when they can. */
  priority: number;
  /** A frame of "common/atlas/array". */
  icon: string;
  desc: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    prediction: PredictionRow;
    prediction_misc: { maxPredictDays: number };
  }
}

export const events: [id: number, priority: number, name: string, symbol: string][] = [
  [1001, 1, "名士寻访", "envelope"],
  [1002, 1, "洛阳探宝", "spade"],
  [1003, 1, "沙盘演武", "meeple-army"],
  [1004, 1, "百炼成兵", "anvil-impact"],
  [1005, 2, "祈福", "asian-lantern"],
  [1006, 3, "厉兵秣马", "horseshoe"],
  [1007, 4, "点将达标", "scroll-unfurled"],
  [1008, 4, "套索达标", "lasso"],
  [1009, 4, "研究达标", "bamboo-slips"],
  [1010, 4, "鉴宝达标", "bronze-tripod"],
  [1011, 5, "夺宝奇兵", "paper-note"],
  [1012, 6, "披荆斩棘", "wood-axe"],
  [1013, 7, "八荒会盟", "shaking-hands"],
  [1014, 8, "点券翻倍", "coins-pile"],
  [2001, 9, "讨伐异族", "tribal-mask"],
  [2002, 10, "军团竞赛", "vertical-banner"],
  [2003, 11, "军团乱斗", "crossed-axes"],
  [2004, 12, "地宫探宝", "stairs-goal"],
];

export default [
  table<PredictionRow>(
    "prediction",
    Object.fromEntries(
      events.map(([id, priority, desc]): [number, PredictionRow] => [
        id,
        { type: Math.floor(id / 1000), priority, icon: `icon_event_${id}`, desc },
      ]),
    ),
  ),
  table("prediction_misc", { 1: { maxPredictDays: 15 } }),
];
