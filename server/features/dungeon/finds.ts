import { DUNGEON_LOG_TYPE, DUNGEON_TEAM_LOG_TYPE } from "#dungeon/dungeon_const";
import { dungeonCalls, type DungeonTrader } from "#dungeon/schema";
import { onItemsGained, onPurchase } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { countOf, give, take } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { gainEnergy, journeyOf, sendScene } from "./journey";
import { logOwn, logTeam } from "./logs";
import { misc, phaseOf, sendInfo } from "./store";

const traderRows = () => serverTable("info_dungeon_trader_event");
const traderOf = (player: Player, eventId: unknown): DungeonTrader | undefined =>
  journeyOf(player).traders.find((one) => one.eventId === eventId);
const isAround = (player: Player, trader?: DungeonTrader): trader is DungeonTrader => !!trader && trader.endTime > player.server.now();
const isTradersProduct = (id: string): boolean => Object.values(traderRows()).some(({ productId }) => productId === id);

/** A trader has one pack, and leaves when it is sold. */
function sold(player: Player, trader: DungeonTrader): void {
  const journey = journeyOf(player);
  journey.traders = journey.traders.filter((other) => other !== trader);
  if (journey.meeting?.id === trader.eventId) journey.meeting = undefined;
  logOwn(player, DUNGEON_LOG_TYPE.LOG_TYPE_BUY_SELL, { e: trader.eventIdx });
  logTeam(player, DUNGEON_TEAM_LOG_TYPE.TEAM_LOG_TYPE_BUY_SELL, { e: trader.eventIdx });
}

onPurchase(
  (player, id, { dungeonEventId }) => {
    if (!isTradersProduct(id)) return;
    const trader = traderOf(player, dungeonEventId);
    give(player, "dungeon.eSellBuy", serverTable("info_ios_iap")[id]?.reward ?? {});
    if (trader) sold(player, trader);
    sendScene(player);
  },
  (player, id, { dungeonEventId }) => {
    const trader = traderOf(player, dungeonEventId);
    return !isTradersProduct(id) || (isAround(player, trader) && traderRows()[trader.eventIdx]?.productId === id);
  },
);

/** Energy, scores and boxes come as items, from wherever. */
onItemsGained((player, items) => {
  const { energyItemId, scoreItemId, boxKey } = misc();
  const energy = items[energyItemId];
  if (energy && take(player, { [energyItemId]: energy })) gainEnergy(player, energy);
  if ((energy || items[scoreItemId]) && phaseOf(player.server) === "play") sendScene(player);
  if (Object.keys(boxKey).some((box) => items[box])) sendInfo(player);
});

/** Gems, boxes and what traders sell. */
export default feature({
  name: "dungeon_finds",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_buff_item({ player, send }) {
      const gems = Object.keys(serverTable("info_dungeon_ball")).map((id) => ({ itemId: Number(id), num: countOf(player, Number(id)) }));
      send.rpc_client_dungeon_buff_item(gems.filter(({ num }) => num));
    },
    rpc_server_dungeon_open_box({ player }, boxId) {
      const box = serverTable("info_dungeon_box_reward")[boxId];
      if (box && take(player, { [boxId]: 1, [misc().boxKey[boxId]!]: 1 })) {
        give(player, "dungeon.openBox", box.reward);
        logOwn(player, DUNGEON_LOG_TYPE.LOG_TYPE_OPEN_BOX, { r: boxId });
        logTeam(player, DUNGEON_TEAM_LOG_TYPE.TEAM_LOG_TYPE_OPEN_BOX, { r: boxId });
      }
      sendInfo(player);
    },
    rpc_server_sell_buy({ player }, eventId) {
      const trader = traderOf(player, eventId);
      const { price, reward = {} } = traderRows()[trader?.eventIdx ?? 0] ?? {};
      if (isAround(player, trader) && price && take(player, price)) {
        give(player, "dungeon.eSellBuy", reward);
        sold(player, trader);
      }
      sendScene(player);
    },
  },
});
