import { table } from "#content/table";

/** A stage of the campaign. */
export interface PassRow {
  /** Its chapter, and its number within it. */
  cid: number;
  lid: number;
  /** The stars that clear it. */
  pass_star: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_pass: PassRow;
    pve_chapter: { name: string };
  }
}

const STAGES_OF_CHAPTERS = [10, 20, 30, 40, 50, 50, 50, 50, 50, 50, 60, 60, 60, 60, 60, 60, 60];

const stages = STAGES_OF_CHAPTERS.flatMap((length, c) => Array.from({ length }, (_, l) => ({ cid: c + 1, lid: l + 1, pass_star: 3 })));

const chapters = "巨鹿 广宗 虎牢关 洛阳 下邳 宛城 官渡 新野 长坂坡 赤壁 潼关 合肥 定军山 樊城 夷陵 祁山 五丈原".split(" ");

export default [
  table<PassRow>("pve_pass", Object.fromEntries(stages.map((stage, i) => [i + 1, stage]))),
  table("pve_chapter", Object.fromEntries(chapters.map((name, i) => [i + 1, { name }]))),
];
