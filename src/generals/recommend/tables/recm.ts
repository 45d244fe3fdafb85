/*
 * Supplies the suggested line-ups and the limit on a player's own ones as two tables with numeric
 * keys. Their row types are merged into TableRows, so that a lookup by table name is typed.
 */
import { table } from "#content/table";

/** A line-up that the game suggests. */
export interface RecmRow {
  name: string;
  /** Templates, in the order of the classes. */
  teamGenerals: number[];
}

export interface RecmMiscRow {
  /** How many recommendations a player may keep. */
  maxRecommendNum: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    recm: RecmRow;
    recm_misc: RecmMiscRow;
  }
}

/**
 * Integer keys come out in ascending order, so key 1 is the first row of the suggestions tab
 * whatever the order of writing here.
 */
export default [
  table<RecmRow>("recm", {
    1: { name: "魏国阵营", teamGenerals: [201008, 202009, 203010, 204006] },
    2: { name: "蜀国阵营", teamGenerals: [201009, 202012, 203008, 204008] },
    3: { name: "吴国阵营", teamGenerals: [201012, 202010, 203011, 204012] },
    4: { name: "群雄阵营", teamGenerals: [201011, 202008, 203012, 204010] },
    5: { name: "怒气压制", teamGenerals: [201009, 202012, 203012, 204012] },
    6: { name: "极限单体", teamGenerals: [201011, 202011, 203006, 204012] },
    7: { name: "暴力群伤", teamGenerals: [201005, 202008, 203010, 204012] },
    8: { name: "生存反伤", teamGenerals: [201012, 202011, 203012, 204006] },
  }),
  table<RecmMiscRow>("recm_misc", { 1: { maxRecommendNum: 5 } }),
];
