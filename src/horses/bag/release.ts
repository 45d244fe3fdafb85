import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { SureTipView } from "#core/tips/sure_tip_view";
import { Button } from "#engine/input/button";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { HorsePto } from "../horse_pto";
import { kindQuality, qualityRow, refundOf } from "../horse_rules";
import type { HorseRecord } from "../schema";

/** May one tap choose it with all others? Nothing pays back what awakening has cost, so an awakened horse goes only by itself. */
export const isSpare = ({ awakenLv }: HorseRecord): boolean => !awakenLv;

/** Sends horses away; the button rests until the answer. */
export function releaseHorses(hids: string[], button: Button): void {
  HorsePto.rpc_server_horse_break(hids);
  awaitAnswer(button, "rpc_client_horse_break");
}

export const askRelease = (text: string, hids: string[], button: Button): void =>
  SureTipView.openSureTip({ text, sureFun: () => releaseHorses(hids, button) });

/** What these horses bring, as "饲料*500": the feed, and for legendary ones the extra item. */
export function refundTexts(horses: readonly HorseRecord[], legendary: readonly HorseRecord[]): string[] {
  const { breakItemId, exBreakReward } = HorsePto.getMisc();
  const extra = Tools.rewardsToArray(exBreakReward)[0]!;
  const points = legendary.reduce((sum, { stars }) => sum + stars + 1, 0);
  const items = [
    { id: breakItemId, amount: horses.reduce((sum, horse) => sum + refundOf(horse), 0) },
    ...(points ? [{ id: extra.id, amount: points * extra.amount }] : []),
  ];
  return items.map(({ id, amount }) => `${ItemPto.getTable(id)?.name}*${amount}`);
}

/** What is asked before legendary horses go; nothing without any. */
export function legendaryQuestion(horses: readonly HorseRecord[]): string | undefined {
  const { ORANGE } = GeneralQuality;
  const legendary = horses.filter((horse) => kindQuality(horse) === ORANGE);
  if (!legendary.length) return undefined;
  return `已选择${qualityRow(ORANGE)!.name}坐骑进行放生，可获得${refundTexts(horses, legendary).join("，")}，是否继续?`;
}
