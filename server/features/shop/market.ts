import { marketCalls } from "#shop/schema";
import { feature } from "#server/feature";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";

/** The shops. */
export default feature({
  name: "market",
  calls: marketCalls,
  handlers: {
    rpc_server_market_fast_buy(session, id, count, key) {
      const price = Object.entries(serverTable("info_market_fast_buy")[id]?.costItem ?? {});
      const paid =
        price.length > 0 && count > 0 && take(session.player, Object.fromEntries(price.map(([item, amount]) => [item, amount * count])));
      if (paid) give(session.player, "market.fastBuy", { [id]: count });
      session.send.rpc_client_market_fast_buy(paid ? 1 : 0, key);
    },
  },
});
