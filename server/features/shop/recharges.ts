import { onPurchase } from "#server/deliveries";
import type { Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { startOfDay } from "#server/world/time";

/** The product types of vouchers, plain and doubled: they count when they are spent, not when they are bought. */
const VOUCHERS = [3, 34];

/** Hears the price of every purchase that counts as a recharge; here also of those paid with vouchers. */
export function onRecharge(count: (player: Player, yuan: number) => void): void {
  onPurchase((player, id) => {
    const { productType, CNY } = serverTable("info_ios_iap")[id]!;
    if (!VOUCHERS.includes(productType)) count(player, CNY);
  });
}

/** Of rounds that have followed each other since the host opened: the present one, from 0, and its end. */
export function roundOf({ worldDay, server }: Player, days: number): { round: number; endTime: number } {
  const round = Math.floor((worldDay - 1) / days);
  return { round, endTime: startOfDay(server.today() + (round + 1) * days - worldDay + 1) };
}
