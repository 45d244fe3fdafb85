/*
 * Holds the odds of an appraisal in a single row under id 1. The figures typed in below are only
 * weights and chances of a whole treasure; helpers turn them into pools of fragment ids, read from
 * the treasure catalogue by quality, and into a split between 1 and 30 fragments.
 */
import { table } from "#content/table";
import { treasureFragment, treasures } from "#items/tables/catalogue/treasures";

/** By quality: its chance in 1/10000, and its fragments. */
export type AppraisalPools = Record<string, { weight: number; treasures: number[] }>;
/** By quality and amount of fragments: the chance in 1/10000. */
export type AppraisalAmounts = Record<string, Record<string, number>>;

export interface TreasureRecruitRow {
  normalRecruit: AppraisalPools;
  normalNum: AppraisalAmounts;
  /** Of the guaranteed appraisal. */
  superRecruit: AppraisalPools;
  superNum: AppraisalAmounts;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    treasure_recruit: TreasureRecruitRow;
  }
}

const fragmentsOf = (wanted: number): number[] =>
  treasures.filter(({ quality }) => quality === wanted).map(({ id }) => treasureFragment(id));
/**
 * Object keys come back as strings, so without `Number` the strict comparison in `fragmentsOf`
 * would match nothing and leave the pools empty.
 */
const pools = (weights: Record<number, number>): AppraisalPools =>
  Object.fromEntries(Object.entries(weights).map(([quality, weight]) => [quality, { weight, treasures: fragmentsOf(Number(quality)) }]));
/** From the chances of a whole treasure. */
const amounts = (wholes: Record<number, number>): AppraisalAmounts =>
  Object.fromEntries(Object.entries(wholes).map(([quality, whole]) => [quality, { 1: 10000 - whole, 30: whole }]));

/**
 * The weights of each pool add up to 10000. Quality 2 with 4100 becomes 5900 for one fragment and
 * 4100 for 30; the 10000 of the guaranteed appraisal leave 0 for a single one.
 */
export default table<TreasureRecruitRow>("treasure_recruit", {
  1: {
    normalRecruit: pools({ 2: 3500, 3: 2800, 4: 1900, 5: 1350, 8: 450 }),
    normalNum: amounts({ 2: 4100, 3: 3350, 4: 2500, 5: 1750, 8: 1000 }),
    superRecruit: pools({ 4: 7800, 5: 2000, 8: 200 }),
    superNum: amounts({ 4: 10000, 5: 10000, 8: 10000 }),
  },
});
