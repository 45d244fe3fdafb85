import type { RewardEntry } from "#core/data/records";
import { feature, type Player } from "#server/feature";
import { give, take } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { marketCalls, type MarketProduct } from "#shop/market/schema";

/** A product as a shop stocks it; without a limit by default. */
export type Goods = Pick<MarketProduct, "pid" | "cost" | "reward"> &
  Partial<Pick<MarketProduct, "totalAmount" | "percent" | "maxBuyOnce" | "extra">>;

export interface Shop {
  /** A `ShopType`. */
  readonly type: number;
  /** What it stocks; `ver` is another number at each restock, for `dice`. */
  goods(player: Player, ver: number): readonly Goods[];
  /** The next restock, in server seconds; 0 for none. */
  restockAt(player: Player): number;
  /** The price of a restock at once, after so many since the last one that came by itself. Without it there is none. */
  refreshCost?(player: Player, refreshes: number): RewardEntry;
  /** Does it show the player this product by now? */
  isOffered?(player: Player, product: MarketProduct): boolean;
  /** The shop's own conditions: a legion, its level. */
  mayBuy?(player: Player, product: MarketProduct): boolean;
  onBought?(player: Player, product: MarketProduct, count: number): void;
  onRefreshed?(player: Player): void;
}

interface Shelf {
  ver: number;
  products: MarketProduct[];
  until: number;
  refreshes: number;
}

const REFUSED = 1;

/** By item: the feature that uses it. */
const FEATURES: Readonly<Record<number, string>> = {
  103001: "TALENT",
  103003: "JS",
  103005: "TALENT",
  103006: "ZF",
  103015: "YW",
  103017: "YL",
  103020: "ZQXL",
  103021: "ZQXL",
  104001: "JY",
  105000: "BW",
  105007: "BW",
  106000: "HORSE",
  106001: "HORSE",
  108001: "QXZB",
};

/** Can the player use the item yet? */
export const isUseful = (player: Player, item: number): boolean => !FEATURES[item] || isUnlocked(player, FEATURES[item]);

const shops = new Map<number, Shop>();

/** Lets the market run a room's shop. Call it once, when the room's module loads. */
export const openShop = (shop: Shop): void => void shops.set(shop.type, shop);

/** The shops that sell for items, and the quick purchase of what is missing. */
const market = feature({
  name: "market",
  calls: marketCalls,
  state: () => new Map<number, Shelf>(),
  handlers: {
    rpc_server_market_list: ({ send }) => send.rpc_client_market_list([...shops.keys()]),
    rpc_server_market_info: ({ player }, type) => sendShop(player, type),
    rpc_server_market_buy({ player, send }, type, pid, count, ver) {
      const shop = shops.get(type);
      if (!shop || !buy(player, shop, pid, count, ver)) send.rpc_client_market_tips(REFUSED);
      sendShop(player, type);
    },
    rpc_server_market_update({ player, send }, type) {
      const shop = shops.get(type);
      if (!shop || !refresh(player, shop)) send.rpc_client_market_tips(REFUSED);
      sendShop(player, type);
    },
    rpc_server_market_fast_buy(session, id, count, key) {
      const price = Object.entries(serverTable("info_market_fast_buy")[id]?.costItem ?? {});
      const paid =
        price.length > 0 && count > 0 && take(session.player, Object.fromEntries(price.map(([item, amount]) => [item, amount * count])));
      if (paid) give(session.player, "market.fastBuy", { [id]: count });
      session.send.rpc_client_market_fast_buy(paid ? 1 : 0, key);
    },
  },
});
export default market;

/** Sends a shop as it is now; one that no room has opened is empty. */
export function sendShop(player: Player, type: number): void {
  const shop = shops.get(type);
  const { ver = 0, products = [], until = 0, refreshes = 0 } = shop ? shelfOf(player, shop) : {};
  const { id = 0, amount = 0 } = shop?.refreshCost?.(player, refreshes) ?? {};
  const offered = products.filter((product) => shop?.isOffered?.(player, product) ?? true);
  player.push(marketCalls, "rpc_client_market_info", type, ver, offered, { ts: until, k: id, v: amount, type: 0 });
}

function shelfOf(player: Player, shop: Shop): Shelf {
  const shelf = player.of(market).get(shop.type);
  return shelf && (!shelf.until || player.server.now() < shelf.until) ? shelf : restock(player, shop, 0);
}

function restock(player: Player, shop: Shop, refreshes: number): Shelf {
  const shelves = player.of(market);
  const ver = (shelves.get(shop.type)?.ver ?? 0) + 1;
  const usual = { totalAmount: 0, percent: 100, maxBuyOnce: 0, extra: "" };
  const products = shop.goods(player, ver).map((goods) => ({ ...usual, ...goods, amount: goods.totalAmount ?? 0 }));
  const shelf = { ver, products, until: shop.restockAt(player), refreshes };
  shelves.set(shop.type, shelf);
  return shelf;
}

function buy(player: Player, shop: Shop, pid: number, count: number, ver: number): boolean {
  const shelf = shelfOf(player, shop);
  const product = shelf.products.find((one) => one.pid === pid);
  if (!product || ver !== shelf.ver || shop.mayBuy?.(player, product) === false) return false;
  const { cost, reward, totalAmount, maxBuyOnce } = product;
  if (count < 1 || count > (maxBuyOnce || 999) || (totalAmount > 0 && count > product.amount)) return false;
  if (cost.amount > 0 && !take(player, { [cost.id]: cost.amount * count })) return false;
  if (totalAmount > 0) product.amount -= count;
  give(player, "market.buy", { [reward.id]: reward.amount * count });
  shop.onBought?.(player, product, count);
  return true;
}

function refresh(player: Player, shop: Shop): boolean {
  const { refreshes } = shelfOf(player, shop);
  const cost = shop.refreshCost?.(player, refreshes);
  if (!cost || (cost.amount > 0 && !take(player, { [cost.id]: cost.amount }))) return false;
  restock(player, shop, refreshes + 1);
  shop.onRefreshed?.(player);
  return true;
}
