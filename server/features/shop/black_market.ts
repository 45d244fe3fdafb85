import { ShopType } from "#core/catalogues/view_config";
import { ItemId } from "#items/item_const";
import { advance } from "#server/features/missions/missions";
import { dice } from "#server/world/dice";
import { HOUR, startOfDay } from "#server/world/time";
import { type Goods, isUseful, openShop } from "./market";

const RESTOCK = 8 * HOUR;
const PERCENTS = [100, 100, 100, 80, 70, 50];

/** By currency: how many are on offer, out of these items with their amounts and full prices. */
const WARES = [
  {
    currency: ItemId.jinBi,
    offered: 2,
    pool: [
      [106000, 100, 15000],
      [104000, 20, 30000],
      [103003, 200, 24000],
    ],
  },
  {
    currency: ItemId.yuanbao,
    offered: 6,
    pool: [
      // Not for coins: what is forged from it sells for many times its price.
      [103000, 20, 200],
      [103010, 1, 300],
      [108003, 10, 1500],
      [103001, 10, 200],
      [103006, 100, 400],
      [105007, 1, 300],
      [106001, 20, 240],
      [103011, 5, 1000],
      [200100, 1, 600],
      [108001, 2, 100],
      [103015, 1, 100],
    ],
  },
] as const;

openShop({
  type: ShopType.SECRET_ID,
  goods(player, ver) {
    const roll = dice("black market", player.uid, ver);
    const gift = { cost: { id: ItemId.jinBi, amount: 0 }, reward: { id: 103000, amount: 5 }, totalAmount: 1 };
    const wares = WARES.flatMap(({ currency, offered, pool }) => {
      const left = pool.filter(([id]) => isUseful(player, id));
      return Array.from({ length: Math.min(offered, left.length) }, () => {
        const [id, amount, price] = left.splice(roll(left.length), 1)[0]!;
        const percent = PERCENTS[roll(PERCENTS.length)]!;
        return { cost: { id: currency, amount: (price * percent) / 100 }, reward: { id, amount }, percent, totalAmount: 2 + roll(4) };
      });
    });
    // Whoever lacks coins is sent here.
    const coins = { cost: { id: ItemId.yuanbao, amount: 200 }, reward: { id: ItemId.jinBi, amount: 20000 } };
    return [gift, ...wares, coins].map((goods, i): Goods => ({ ...goods, pid: 10001 + i }));
  },
  restockAt({ server }) {
    const midnight = startOfDay(server.today());
    return midnight + (Math.floor((server.now() - midnight) / RESTOCK) + 1) * RESTOCK;
  },
  refreshCost: (_, refreshes) => ({ id: ItemId.yuanbao, amount: Math.min(200, 50 * refreshes) }),
  onBought: (player) => advance(player, "ShopBuyTemplate"),
  onRefreshed: (player) => advance(player, "ShopRefreshTemplate"),
});
