import { expect, test } from "vitest";
import { useServer } from "#tests/server";
import { countOf } from "../features/items/items";
import { serverTable } from "../tables";
import { type Gift, giftSeller } from "./gifts";
import { DAY } from "./time";

const [INGOT, VOUCHER, PRIZE] = [101000, 101003, 103012];
const [ADVERT, PRODUCT] = [901, "test_pack"];
const reward = { [PRIZE]: 1 };
const gifts: Gift[] = [
  { id: 1, reward, limit: 1, renews: "day" },
  { id: 2, reward, limit: 3, renews: "week", cost: { [INGOT]: 5000 } },
  { id: 3, reward, limit: 1, advert: ADVERT },
  { id: 4, limit: 1, renews: "dig", product: PRODUCT },
];
Object.assign(serverTable("info_adv"), { [ADVERT]: { count: -1, cd: 0, skip_need_items: { [INGOT]: 1 } } });
Object.assign(serverTable("info_ios_iap"), { [PRODUCT]: { CNY: 1, productType: 2, reward } });

const seller = giftSeller({ source: "test", gifts: () => gifts, onSold() {} });
const world = useServer();

test("free gifts and those for items: within limit and purse, and again when their time has come", () => {
  const { player } = world.enter("liu");
  const buy = (id: number, count?: number): boolean => seller.buy(player, id, count);
  expect([buy(1), buy(1), buy(3), buy(4), buy(9)]).toEqual([true, false, false, false, false]);
  expect([buy(2, -1), buy(2, 3), buy(2, 2)]).toEqual([false, false, true]);
  expect([countOf(player, PRIZE), countOf(player, INGOT)]).toEqual([3, 2800]);
  world.server.forward(6 * DAY);
  expect([seller.bought(player, 1), seller.bought(player, 2)]).toEqual([0, 2]);
  world.server.forward(DAY);
  expect(seller.bought(player, 2)).toBe(0);
});

test("nothing is taken for what is sold out or closed, and what was paid for is delivered", () => {
  const { player, ask, last } = world.enter("liu");
  const held = (): number[] => [PRIZE, INGOT, VOUCHER].map((id) => countOf(player, id));
  for (let i = 0; i < 2; i++) {
    ask("rpc_server_ads_skip", ADVERT);
    ask("rpc_server_pay_by_voucher", PRODUCT, "");
  }
  expect(held()).toEqual([2, 12799, 228]);
  world.server.setPhase("dig", "before");
  ask("rpc_server_pay_by_voucher", PRODUCT, "");
  expect(held()).toEqual([2, 12799, 228]);

  world.server.setPhase("dig", "open");
  ask("rpc_server_pay_create_order", PRODUCT, "");
  world.server.setPhase("dig", "over");
  ask("rpc_server_pay_confirm", last("rpc_client_pay_create_order")[0]);
  expect(held()).toEqual([3, 12799, 228]);
});

test.each([
  ["a pack of an event that has made way for the next", "dbwj_2", "lassoTarget", { 101000: 3000, 103010: 15 }],
  ["a pack of a prayer whose next edition has begun", "qfwj_2", "prayer", { 101000: 3000, 112013: 10 }],
  ["the pass after its season", "three_kingdoms_token", "tokenPass", { 101000: 9800 + 12000 }],
  ["the wheel's bowl after its event", "dbdb_jbp", "wheel", { 101000: 3000, 101005: 200 }],
] as const)("%s brings all it promised, though its payment comes late", (_, product, event, promised) => {
  const { player, ask, last } = world.enter("liu");
  const held = (): Record<string, number> => Object.fromEntries(Object.keys(promised).map((id) => [id, countOf(player, Number(id))]));
  ask("rpc_server_pay_create_order", product, "");
  const [order] = last("rpc_client_pay_create_order");
  if (event !== "lassoTarget") world.server.setPhase(event, "over");
  if (event === "lassoTarget" || event === "prayer") world.server.setPhase(event, "open");
  const before = held();
  ask("rpc_server_pay_confirm", order);
  expect(held()).toEqual(Object.fromEntries(Object.entries(promised).map(([id, amount]) => [id, before[id]! + amount])));
});

test("a pack of doubled vouchers keeps its multiplier over midnight", () => {
  const { player, ask, last } = world.enter("liu");
  ask("rpc_server_voucher_double_draw");
  const [{ pids }] = last("rpc_client_voucher_double_info");
  const { productId, rate } = pids[2];
  ask("rpc_server_pay_create_order", productId, "");
  world.server.forward(DAY / 2);
  const vouchers = countOf(player, VOUCHER);
  ask("rpc_server_pay_confirm", last("rpc_client_pay_create_order")[0]);
  expect(countOf(player, VOUCHER) - vouchers).toBe((serverTable("info_ios_iap")[productId]!.reward[VOUCHER]! * rate) / 10);
});
