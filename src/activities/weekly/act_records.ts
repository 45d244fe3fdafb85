/** What the shared tabs and cells read of an activity, from whichever service keeps it. */
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { ACT_Id } from "../act_id";
import { MillionForgePto } from "../forge/million_forge_pto";
import type { ExchangeEntry, WeeklyGiftEntry } from "../schema";
import { WeeklyActPto } from "../weekly_act_pto";

/** What a weekly menu hands to its tabs, and what the rank dialogs are opened with. */
export interface ActParams {
  actId: number;
}

const isForge = (actId: number): boolean => actId === ACT_Id.MILLION_FORGE;

export const stopTimeOf = (actId: number): number => (isForge(actId) ? MillionForgePto.getExStopTime() : WeeklyActPto.getExStopTime(actId));

export const giftsOf = (actId: number): WeeklyGiftEntry[] => (isForge(actId) ? MillionForgePto.giftList : WeeklyActPto.getGiftList(actId));

export const offersOf = (actId: number): ExchangeEntry[] =>
  isForge(actId) ? MillionForgePto.exchangeList : WeeklyActPto.getExchangeList(actId);

/** The round, or the level of the vault, that has been reached. */
export function levelOf(actId: number): number {
  if (actId === ACT_Id.BHHM) return LegionAllyPto.exUnlockLv;
  return (isForge(actId) ? MillionForgePto.roundNum : WeeklyActPto.getRound(actId)) ?? 0;
}
