import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ACT_Id } from "../act_id";
import type { ExchangeEntry } from "../schema";

/** What an exchange's table says of an offer, whichever table it is. */
export interface Offer {
  good: RewardEntry;
  cost: RewardEntry;
  /** The round or the vault's level that opens it. */
  level: number;
}

export function offerOf(actId: number, exchangeId: number): Offer | undefined {
  const name = actId === ACT_Id.BHHM ? TableConfig.INFO_BHHM_EXCHABGE : TableConfig.INFO_WEEKLY_ACT_EXCHANGE;
  const row = TableManager.Instance.getTable(name, exchangeId);
  if (!row) return undefined;
  const level = "productLv" in row ? row.productLv : row.roundLimit;
  return { good: rewardsToArray(row.good)[0]!, cost: rewardsToArray(row.cost)[0]!, level };
}

/** What opens a level of a vault. */
export const vaultLockText = (level: number): string => `兑换1次${level - 1}级宝库奖励解锁`;

export interface TitleRow {
  title: true;
  round: number;
}
export interface LevelRow {
  round: number;
  list: ExchangeEntry[];
}

/** A vault as its list shows it: for each level, ascending, a title and then its offers. */
export function vaultRows(actId: number, entries: readonly ExchangeEntry[]): (TitleRow | LevelRow)[] {
  const levelOf = ({ exchangeId }: ExchangeEntry): number | undefined => offerOf(actId, exchangeId)?.level;
  const sorted = entries.toSorted((a, b) => a.exchangeId - b.exchangeId);
  const levels = [...new Set(sorted.flatMap((entry) => levelOf(entry) ?? []))].sort((a, b) => a - b);
  return levels.flatMap((round) => [
    { title: true, round },
    { round, list: sorted.filter((entry) => levelOf(entry) === round) },
  ]);
}
