import { table } from "#content/table";

/** A chapter of the strategy trial. */
export interface TrialChapterRow {
  /** Ten chapters share a name, and are told apart by the number after it. */
  name: string;
  cshow: number;
  levels: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_trial_chapter: TrialChapterRow;
  }
}

const names = ["选卒", "论将", "治兵", "略甲", "励士", "势备", "料敌", "兵情", "应变", "延气"];

const chapters = names.flatMap((name) => Array.from({ length: 10 }, (_, i) => ({ name, cshow: i + 1, levels: 10 })));

export default table<TrialChapterRow>("pve_trial_chapter", Object.fromEntries(chapters.map((chapter, i) => [i + 1, chapter])));
