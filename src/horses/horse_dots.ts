/** The rules of the red dots below "Main|horse"; `HorsePto` says when they are applied. */
import { Tools } from "#core/data/tools";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { LOCKED_STALL } from "./horse_const";
import { HorsePto } from "./horse_pto";
import { horseQualities, kindQuality, qualityRow } from "./horse_rules";
import { milestones, patrolMisc } from "./patrol/patrol_rules";
import type { HorseRecord } from "./schema";

/** The share of the patrol's cap from which its income is worth fetching. */
const WORTH_FETCHING = 0.3;

/** The dot of a team slot, or one of its three leaves. */
export const slotDot = (slot: number, leaf?: "apply" | "lvup" | "fusion"): string =>
  `${RedDotConfig.HORSE_STRENGTH}|${slot}${leaf ? `|${leaf}` : ""}`;

/** The item with which offers are tamed. */
export const lassoId = (): number | undefined => Tools.rewardsToArray(qualityRow(horseQualities()[0]!)?.pickCost)[0]?.id;

/** Is there a horse whose kind is not in the team yet? */
export const hasNewKind = (): boolean => HorsePto.getHorseList().some(({ tmpId }) => !HorsePto.formationTmpIdMap.has(tmpId));

export function canLevel(horse: HorseRecord | undefined): boolean {
  const cost = horse && horse.lv < HorsePto.getMaxLv() ? HorsePto.getGradeCost(horse.lv, kindQuality(horse)) : undefined;
  return cost !== undefined && ItemPto.checkItemEnough(HorsePto.getMisc().upGradeCostItemId, cost, false);
}

/** An open offer that could be fed to a team horse, with room and lassos for it. */
export const isWorthTaming = (offer: HorseRecord): boolean =>
  !offer.hid &&
  !HorsePto.isBagFulled() &&
  HorsePto.formationTmpIdMap.has(offer.tmpId) &&
  Tools.rewardsToArray(qualityRow(kindQuality(offer))?.pickCost).every(({ id, amount }) => ItemPto.checkItemEnough(id, amount, false));

/** Would an idle horse bring more in this slot of a stable? */
export function wantsOtherHorse(hid: string, stableQuality: number): boolean {
  if (hid === LOCKED_STALL) return false;
  const idle = HorsePto.getHorseList().filter((horse) => !HorsePto.hookIds.includes(horse.hid));
  if (!hid) return idle.length > 0;
  const standing = HorsePto.getHorseItem(hid);
  return !!standing && standing.qua !== stableQuality && idle.some(({ qua }) => qua === stableQuality);
}

export function patrolRewards(): { income: boolean; milestone: boolean } {
  const { curHad, curGot = 0, accDrawed } = HorsePto;
  if (curHad === undefined) return { income: false, milestone: false };
  return {
    income: curHad >= WORTH_FETCHING * patrolMisc().maxHookIncome,
    milestone: milestones().some((threshold) => threshold <= curGot && !accDrawed?.includes(threshold)),
  };
}
