import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { StringUtils } from "#core/text/string_utils";
import { giftPrice, isOffered } from "#families/price";
import { BrawlScope, type LegionBrawlEnemyLegion, type LegionBrawlGiftState, type LegionBrawlUser } from "./schema";
import type { BrawlMiscRow } from "./tables/legion_brawl";

/** The item of a cost that names just one. */
export const costOf = (cost: RewardMap): RewardEntry => rewardsToArray(cost).at(-1)!;

/** By how many whole percent the attributes have fallen with this much energy left. */
export const decayOf = ({ initVigor, vigorSubPer }: BrawlMiscRow, vigor: number): number => Math.floor((initVigor - vigor) / vigorSubPer);

/** What is said of a match in which so many of this legion's members were beaten. */
export function verdictOf({ resultDesc }: BrawlMiscRow, { name, host, totalMember }: LegionBrawlEnemyLegion, beaten: number): string {
  const [, format] = resultDesc.find(([percent]) => percent * totalMember >= beaten * 100) ?? resultDesc.at(-1)!;
  // The texts add "服" themselves: of "7服 当阳" they need the number.
  return StringUtils.format(format, host.name.split("服")[0]!, name, beaten) ?? "";
}

/** In the order in which they are listed. */
export enum AchievementStatus {
  CLAIMABLE = 0,
  SHORT = 1,
  CLAIMED = 2,
}

export interface Achievement {
  id: number;
  status: AchievementStatus;
}

export const achievementTable = (scope: BrawlScope) =>
  TableManager.Instance.getWholeTable(
    scope === BrawlScope.PERSON ? TableConfig.INFO_LEGION_BRAWL_PERSON_ACHIEVEMENT : TableConfig.INFO_LEGION_BRAWL_LEGION_ACHIEVEMENT,
  ) ?? {};

export const matchesOf = (scope: BrawlScope, user?: LegionBrawlUser): number =>
  (scope === BrawlScope.PERSON ? user?.matchCnt : user?.legionMatchCnt) ?? 0;

export function achievementsOf(scope: BrawlScope, claimed: readonly number[], user?: LegionBrawlUser): Achievement[] {
  const all = Object.entries(achievementTable(scope)).map(([key, { matchCnt }]) => {
    const id = Number(key);
    if (claimed.includes(id)) return { id, status: AchievementStatus.CLAIMED };
    return { id, status: matchesOf(scope, user) >= matchCnt ? AchievementStatus.CLAIMABLE : AchievementStatus.SHORT };
  });
  return all.sort((a, b) => a.status - b.status || a.id - b.id);
}

export const GiftStatus = { ON_SALE: 1, SOLD_OUT: 2 } as const;

export interface BrawlGift extends LegionBrawlGiftState {
  status: number;
  /** It costs nothing, or just an advert. */
  isFree: boolean;
}

/** The packs that this client can offer; those that are sold out come last. */
export function giftsOf(bought: ReadonlyMap<number, LegionBrawlGiftState>): BrawlGift[] {
  const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BRAWL_GIFT) ?? {});
  const all = rows.flatMap(([id, { giftType, extra, limit }]) => {
    const price = giftPrice(giftType, extra);
    const amount = bought.get(Number(id))?.amount ?? 0;
    const status = limit >= 0 && amount >= limit ? GiftStatus.SOLD_OUT : GiftStatus.ON_SALE;
    return isOffered(price) ? [{ giftId: Number(id), amount, status, isFree: price.by === "nothing" || price.by === "advert" }] : [];
  });
  return all.sort((a, b) => a.status - b.status || a.giftId - b.giftId);
}
