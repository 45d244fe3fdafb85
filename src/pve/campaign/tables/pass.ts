import type { RewardMap } from "#core/data/records";
import { table } from "#content/table";

/** A stage of the campaign. */
export interface PassRow {
  /** Its chapter, and its number within it. */
  cid: number;
  lid: number;
  /** The first stage of the next chapter; 0 in the last one. */
  next_id: number;
  /** The stars that clear it. */
  pass_star: number;
  robot_id: number;
  /** 1 on a chapter's first stage. */
  trigger: number;
  /** 101 to 200 are ordinary stages, all others a boss's. */
  type: number;
  /** The taxes of a minute while it is the next stage. */
  hook_rewards: RewardMap;
  /** For clearing it, by stars. */
  rewards: Record<string, RewardMap>;
  extraReward?: RewardMap;
}

export interface ChapterRow {
  name: string;
  /** The taxes of a full hour, beside those of its minutes. */
  extra_rewards_show: RewardMap;
  /** Its story. */
  bg: string;
  levels: number;
}

const [INGOTS, COINS, IRON, BRICKS, SUMMONS] = [101000, 101001, 103000, 103003, 103010];

const chapters: [name: string, levels: number, story: string][] = [
  ["巨鹿", 10, "苍天已死，黄巾蜂起，义军自涿郡出征。"],
  ["广宗", 20, "张角退守广宗，官军合围。"],
  ["虎牢关", 30, "十八路诸侯会盟，共讨董卓。"],
  ["洛阳", 40, "旧都焚于一炬，玉玺下落不明。"],
  ["宛城", 50, "降而复叛，淯水夜战。"],
  ["下邳", 50, "水淹下邳，飞将末路。"],
  ["官渡", 50, "火烧乌巢，以少胜多。"],
  ["新野", 50, "卧龙出山，初试锋芒。"],
  ["长坂坡", 50, "携民渡江，单骑救主。"],
  ["赤壁", 50, "东风既起，樯橹灰飞烟灭。"],
  ["潼关", 60, "西凉铁骑，直叩关中。"],
  ["合肥", 60, "八百锐士，威震逍遥津。"],
  ["定军山", 60, "老将登高，一战而定汉中。"],
  ["樊城", 60, "水淹七军，威震华夏。"],
  ["夷陵", 60, "连营七百里，尽付一炬。"],
  ["祁山", 60, "六出祁山，北定中原。"],
  ["五丈原", 60, "秋风星落，天下将归于一。"],
];

const stages: PassRow[] = [];
for (const [c, [, levels]] of chapters.entries()) {
  const [cid, before] = [c + 1, stages.length];
  for (let lid = 1; lid <= levels; lid++) {
    const [id, closes] = [before + lid, lid === levels];
    const extraReward = { [INGOTS]: closes ? 200 : 50, [IRON]: 20 + 10 * cid, [SUMMONS]: closes ? 5 : 1 };
    stages.push({
      cid,
      lid,
      next_id: cid < chapters.length ? before + levels + 1 : 0,
      pass_star: 3,
      robot_id: 3000 + id,
      trigger: Number(lid === 1),
      type: closes ? 202 - (cid % 2) : 102 - (lid % 2),
      hook_rewards: { [COINS]: 10 * cid },
      rewards: { 3: { [COINS]: 500 * cid, [IRON]: (closes ? 20 : 5) + cid } },
      ...(lid % 10 === 0 && { extraReward }),
    });
  }
}

/** As the campaign calls it: "1-5". */
export function stageName(id: number): string {
  const { cid, lid } = stages[id - 1]!;
  return `${cid}-${lid}`;
}

const chapterRows = chapters.map(([name, levels, bg], c): ChapterRow => {
  const extra_rewards_show = { [COINS]: 200 * (c + 1), [IRON]: c + 1, ...(c > 0 && { [BRICKS]: c }) };
  return { name, extra_rewards_show, bg, levels };
});

const capPrices: Record<number, { productId: string }> = {
  1: { productId: "pve_hook_time_1" },
  2: { productId: "pve_hook_time_6" },
  3: { productId: "pve_hook_time_12" },
  5: { productId: "pve_hook_time_30" },
};

const misc = {
  min_lv: 1,
  max_lv: stages.length,
  /** From this stage on a fight's result leads on to the next, after so many seconds. */
  next_show_lv: 7,
  jump_next_time: 5,
  /** The cap of the taxes in hours: at first, how often it can be raised, by how much, and the products by purchase. */
  init_hook_time: 6,
  max_buy_hook_time: 9,
  per_inc_time: 2,
  inc_max_hook_time_cost: capPrices,
  /** Minutes between two incomes of the stage, and of the chapter. */
  calc_hook_gap: 1,
  calc_hook_extra_gap: 60,
  /** Quick claims: how many a day, the hours that one brings, and the price from the day's `bt`-th on. */
  max_buy_quick_hook: 6,
  quick_gain_time: 6,
  quick_cost: [1000, 2000, 3000, 4000, 5000, 8000].map((amount, i) => ({ bt: i + 1, cost: { [INGOTS]: amount } as RewardMap })),
};
export type PassMiscRow = typeof misc;

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_pass: PassRow;
    pve_chapter: ChapterRow;
    pve_misc: PassMiscRow;
  }
}

export default [
  table<PassRow>("pve_pass", Object.fromEntries(stages.map((stage, i) => [i + 1, stage]))),
  table<ChapterRow>("pve_chapter", Object.fromEntries(chapterRows.map((chapter, i) => [i + 1, chapter]))),
  table("pve_misc", { 1: misc }),
];
