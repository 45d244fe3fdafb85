import { Tools } from "#core/data/tools";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { gradeCost, horseMisc, horseQualities, kindQuality, qualityRow } from "./horse_rules";
import type { HorseRecord } from "./schema";

/** What a team slot can call for: a horse, a level, a fusion. */
export const SLOT_LEAVES = ["apply", "lvup", "fusion"] as const;

/** The dot of a team slot, or one of its leaves. */
export const slotDot = (slot: number, leaf?: (typeof SLOT_LEAVES)[number]): string =>
  `${RedDotConfig.HORSE_STRENGTH}|${slot}${leaf ? `|${leaf}` : ""}`;

/** The item with which offers are tamed. */
export const lassoId = (): number | undefined => Tools.rewardsToArray(qualityRow(horseQualities()[0]!)?.pickCost)[0]?.id;

export function canLevel(horse: HorseRecord | undefined): boolean {
  const cost = horse && horse.lv < horseMisc().maxLv ? gradeCost(horse.lv, kindQuality(horse)) : undefined;
  return cost !== undefined && ItemPto.checkItemEnough(horseMisc().upGradeCostItemId, cost, false);
}
