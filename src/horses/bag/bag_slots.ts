/** The slots of the horse bag, and buying more of them. */
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { type SureTipInfo, SureTipView } from "#core/tips/sure_tip_view";
import { Purchases, spendQuestion } from "#families/ask_to_spend";
import { ItemPto } from "#items/item_pto";
import { HorsePto } from "../horse_pto";
import { byWorth } from "../horse_rules";
import type { HorseRecord } from "../schema";

/** What a cell of the bag shows: a horse, a free slot, the slot that sells more, or a locked one. */
export interface HorseBagSlotInfo {
  horse?: HorseRecord;
  open?: boolean;
  showCost?: boolean;
  /** A multiplier on the horse. */
  two?: number;
  /** Hides the tags of team and patrol. */
  isNoTag?: boolean;
}

/** The order of the bag: the team's horses in front. */
export const byTeam = (a: HorseRecord, b: HorseRecord): number =>
  Number(HorsePto.formationMap.has(b.hid)) - Number(HorsePto.formationMap.has(a.hid)) || byWorth(a, b);

/** These horses, the free slots, and locked ones to the end of the row; no slots at all without a horse. */
export function bagSlots(horses: readonly HorseRecord[], columns: number): HorseBagSlotInfo[] {
  const { initSlotCnt, maxSlotCnt } = HorsePto.getMisc();
  const usable = initSlotCnt + HorsePto.extSize;
  const count = horses.length && Math.min(maxSlotCnt, Math.ceil(Math.max(horses.length, usable + 1) / columns) * columns);
  return Array.from({ length: count }, (_, i) => ({
    horse: horses[i],
    open: !!horses[i] || i < usable,
    showCost: !horses[i] && i === usable,
  }));
}

/** What one purchase brings and costs; the last one only fills the bag up. */
export function slotOffer(): RewardEntry & { slots: number } {
  const { slotUpCfg, initSlotCnt, maxSlotCnt } = HorsePto.getMisc();
  const [slots, cost] = Object.entries(slotUpCfg)[0]!;
  return { slots: Math.min(Number(slots), maxSlotCnt - initSlotCnt - HorsePto.extSize), ...Tools.rewardsToArray(cost).at(-1)! };
}

/** The text of the dialog that offers it. */
export function slotQuestion(): SureTipInfo {
  const offer = slotOffer();
  return spendQuestion(offer, `永久解锁坐骑空位*${offer.slots}`);
}

/** A dialog's answer: true keeps it open, when the price is not at hand. */
export function buySlots(): boolean {
  const { id, amount } = slotOffer();
  const paid = ItemPto.checkItemEnough(id, amount);
  if (paid) Purchases.buyOnce("rpc_client_horse_pack_size_upgrade", () => HorsePto.rpc_server_horse_pack_size_upgrade());
  return !paid;
}

export const offerSlots = (): void => SureTipView.openSureTip({ ...slotQuestion(), sureFun: buySlots });
