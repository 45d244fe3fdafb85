import { onPurchase } from "#server/deliveries";
import type { Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { startOfDay } from "#server/world/time";

/** The product type of the voucher doubling, which counts for no event. */
const DOUBLED_VOUCHERS = 34;

/** Hears the price of every purchase that counts as a recharge; here also of those paid with vouchers. */
export function onRecharge(count: (player: Player, yuan: number) => void): void {
  onPurchase((player, id) => {
    const { productType, CNY } = serverTable("info_ios_iap")[id]!;
    if (productType !== DOUBLED_VOUCHERS) count(player, CNY);
  });
}

/** Of rounds that have followed each other since the host opened: the present one, from 0, and its end. */
export function roundOf({ worldDay, server }: Player, days: number): { round: number; endTime: number } {
  const round = Math.floor((worldDay - 1) / days);
  return { round, endTime: startOfDay(server.today() + (round + 1) * days - worldDay + 1) };
}
