/*
 * Opens the legion's shop, which sells a fixed list of wares for contribution to players who have
 * a legion and restocks at the next midnight.
 */
import { ShopType } from "#core/catalogues/view_config";
import { isUseful, openShop } from "#server/features/shop/market";
import { legionOf } from "#server/world/legions";
import { startOfDay } from "#server/world/time";

const CONTRIBUTION = 103002;

/**
 * The position of a row decides its pid, counting from 40001, so a row inserted in the middle
 * renumbers all that follow. A row without a percent gets 100.
 */
const WARES: [id: number, amount: number, price: number, limit: number, percent?: number][] = [
  [103000, 10, 0, 1],
  [103010, 1, 240, 2, 80],
  [108001, 2, 50, 3, 50],
  [103000, 20, 60, 5],
  [108003, 1, 150, 5],
  [106001, 20, 200, 3],
  [105007, 1, 300, 2],
  [104001, 1, 400, 2],
  [103005, 1, 180, 5],
  [105000, 10, 150, 5],
  [200100, 1, 800, 1],
  [103001, 10, 120, 5],
  [103017, 1, 150, 2],
  [103020, 5, 100, 4],
  [103021, 5, 150, 2],
  [101001, 10000, 30, 0],
];

openShop({
  type: ShopType.LEGION_ID,
  goods: () =>
    WARES.map(([id, amount, price, totalAmount, percent = 100], i) => ({
      pid: 40001 + i,
      cost: { id: CONTRIBUTION, amount: price },
      reward: { id, amount },
      totalAmount,
      percent,
    })),
  isOffered: (player, { reward }) => isUseful(player, reward.id),
  restockAt: ({ server }) => startOfDay(server.today() + 1),
  mayBuy: ({ server, uid }) => !!legionOf(server, uid),
});
