import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** An offer of the alliance's vault, open from the level `productLv`. */
export interface AllyExchangeRow {
  limit: number;
  productLv: number;
  /** One item each. */
  cost: RewardMap;
  good: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    bhhm_exchange: AllyExchangeRow;
  }
}

export default table<AllyExchangeRow>("bhhm_exchange", {
  1: { limit: 5, productLv: 1, cost: { 103024: 10 }, good: { 103000: 100 } },
  2: { limit: 3, productLv: 2, cost: { 103024: 30 }, good: { 103010: 10 } },
});
