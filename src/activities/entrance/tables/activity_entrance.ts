import { table } from "#content/table";

/** An event in the entrance. `isOpenFun` and those that begin with "get" name one of the entrance's questions. */
export interface EntranceRow {
  name: string;
  sort: number;
  isOpenFun?: string;
  getTime?: string;
  bg?: string;
  getBg?: string;
  reward?: number[];
  getReward?: string;
  /** Keys of `RedDotConfig`, `UnLockConfig` and `ViewConfig`. */
  red?: string;
  unlock: string;
  entrance: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    activity_entrance: EntranceRow;
  }
}

const row = (id: number, name: string, sort: number, [red, unlock, entrance]: [string, string, string], more: Partial<EntranceRow>) => ({
  ...{ id, name, sort, isOpenFun: `isOpen${id}`, getTime: `getTime${id}`, red, unlock, entrance },
  ...(!more.getBg && { bg: `pic_activity_banner0${id}` }),
  ...more,
});

export default table<EntranceRow>("activity_entrance", [
  row(1, "百炼成兵", 7, ["MILLION_FORGE", "BLCB", "MILLION_FORGE_MENU"], { reward: [103011, 103010, 103000] }),
  row(2, "祈福", 5, ["ACT_TALENT", "CQHD", "ACT_TALENT_MENU"], { getReward: "getQFReward" }),
  row(3, "达标", 6, ["COMLIANCE", "DB", "ACT_COMPLIANCE"], { getReward: "getDBReward", getBg: "getBgImg3" }),
  row(4, "名士寻访", 1, ["GUY_HUNT", "MSXF", "GUY_HUNT_MENU"], { reward: [103010, 200100, 200103] }),
  row(5, "厉兵秣马", 2, ["ACT_HORSE", "BLXM", "ACT_HORSE_MENU"], { reward: [106001, 230100, 230104] }),
  row(6, "沙盘演武", 3, ["WAR_SIM", "SPYW", "WAR_SIMULATE_MENU"], { reward: [103006, 103211, 103205] }),
  row(7, "洛阳探宝", 4, ["TREA_HUNT", "LYTB", "TREA_HUNT_MENU"], { reward: [105007, 109014, 109015] }),
  row(8, "封金挂印", 8, ["FENGJIN", "FJGS", "FENGJIN"], { reward: [103010, 104001, 105007] }),
]);
