import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { type AppConfig, GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { SentAgain } from "#core/data/sent_again";
import { AUTH_TYPE, CHANNEL_LIST } from "#core/settings/sdk_const";
import { ServerClock } from "#core/time/server_clock";
import { TableManager } from "#core/data/table_manager";
import { provideFacts } from "#core/data/facts";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { setTimeSource } from "#engine/time/time";
import { fakeHost } from "#host/fake";
import { host, setHost } from "#host/host";
import { ItemId, ItemPto } from "#items/item_pto";
import { server as senders } from "#net/decorators";
import { NetworkManager } from "#net/network_manager";
import { calls, schemaText } from "#net/schema_dsl";
import { setSocketFactory } from "#net/socket";
import { onPurchase } from "#server/deliveries";
import { feature } from "#server/feature";
import ads from "#server/features/sdk/ads";
import items, { countOf } from "#server/features/items/items";
import pay from "#server/features/sdk/pay";
import { GameServer } from "#server/game_server";
import { connectLocal, flush } from "#server/local";
import { serverTable } from "#server/tables";
import { PayPto } from "#sdk/pay_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import * as schema from "#sdk/schema";
import { SDK } from "#sdk/sdk";
import type { AdCallback, SdkImp } from "#sdk/sdk_imp";

const entryCalls = calls("entry", { rpc_server_entry: [900] });
const entry = feature({
  name: "entry",
  calls: entryCalls,
  handlers: {
    rpc_server_entry(session) {
      session.login(account);
      session.enter();
    },
  },
});

let server: GameServer;
/** Who logs in. */
let account: string;
let elapsed: number;
let tips: string[];
let logged: string;
let delivered: unknown[];
/** The store's answers, given when the test says so; its receipt is the order. */
let payments: { order: string; pay: () => void }[];
let adverts: AdCallback[];
const showView = vi.fn();

onPurchase((_, productId, extra) => delivered.push([productId, extra["level"]]));

const held = (item: number): number => countOf(server.playerOf("liu"), item);

function connect(): void {
  NetworkManager.getNet("default").connectURL("ws://local/game");
  flush();
}

/** What the login controller does between the connection and the main scene. */
function enter(): void {
  NetworkManager.getNet("default").send("rpc_server_entry");
  SentAgain.beginEntry();
  SentAgain.beginState();
  flush();
  PayPto.checkPurchasesStatus();
  SentAgain.sendReports(senders);
  flush();
}

/** The line ends, and somebody plays on this device. */
function comeAs(name: string): void {
  NetworkManager.closeNet("default");
  flush();
  account = name;
  // Nobody orders twice within seconds.
  wait(5);
  connect();
  enter();
}

/** Moves the clocks; the one-second clock looks at the real-time timers. */
function wait(seconds: number): void {
  elapsed += seconds * 1000;
  ServerClock.serverTime += seconds;
  GlobalSchedule.Instance.update();
}

beforeEach(() => {
  elapsed = 0;
  logged = "";
  account = "liu";
  provideFacts({ playerId: () => server.playerOf(account).uid });
  [tips, delivered, payments, adverts] = [[], [], [], []];
  for (const level of ["log", "warn", "error"] as const) {
    vi.spyOn(console, level).mockImplementation((...values: unknown[]) => void (logged += `${values.join(" ")}\n`));
  }
  setTimeSource({ now: () => 1.7e12 + elapsed, elapsed: () => elapsed, random: () => 0 });
  ServerClock.serverTime += 1000;
  setHost(fakeHost("android"));
  GameConst.setUpAppConfig({ channel: CHANNEL_LIST.KEP_TAPTAP, authType: AUTH_TYPE.KEP_ANDROID, internalDebug: true });
  vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(((text: string) => void tips.push(text)) as never);
  vi.spyOn(ViewManager.Instance, "showView").mockImplementation(showView.mockReset());
  vi.spyOn(ViewManager.Instance, "showWaittingView").mockReturnValue();
  vi.spyOn(ViewManager.Instance, "closeView").mockImplementation(() => undefined as never);
  vi.spyOn(AudioManager.ins, "pauseGameSound").mockImplementation((() => {}) as never);
  vi.spyOn(AudioManager.ins, "resumeGameSound").mockImplementation((() => {}) as never);
  TableManager.Instance.setTables(
    Object.fromEntries(["info_ios_iap", "info_adv", "info_adv_gift", "info_lock_lv"].map((name) => [name, serverTable(name)])),
  );
  EventManager.Instance.init();
  RewardAdHandler["_hasInit"] = false;
  RewardAdHandler.init();
  SDK.sdkImpl = {
    pay: (order, _id, _name, _count, done) => void payments.push({ order, pay: () => done(1, undefined, order) }),
    showAd: (_place, done) => void adverts.push(done),
  } as Partial<SdkImp> as SdkImp;

  server = new GameServer(schemaText({ sdk: schema, items: { itemCalls: items.calls }, entry: { entryCalls } }), [entry, pay, ads]);
  NetworkManager.initRpc(server.schema);
  // What the bag does with its messages is not tried here.
  const handlers = NetworkManager.getDispatch("default");
  const find = handlers.getFunction.bind(handlers);
  vi.spyOn(handlers, "getFunction").mockImplementation((name) => (name.startsWith("rpc_client_item_") ? () => {} : find(name)));
  setSocketFactory(connectLocal(server));
  connect();
  enter();
});
afterEach(() => {
  NetworkManager.closeNet("default");
  flush();
  setSocketFactory();
  setTimeSource();
  SDK.sdkImpl = undefined;
  GameConst.setUpAppConfig(undefined as unknown as AppConfig);
  setHost(null);
  vi.restoreAllMocks();
});

test("a purchase for money goes from the order over the store to its delivery", () => {
  const success = vi.fn();
  const before = held(ItemId.yuanbao);
  EventManager.Instance.on(EventConfig.PAY_SUCCESS, success);
  PayPto.createOrder("yuanbao_6", { level: 3 });
  // The second tap comes too early.
  wait(4);
  PayPto.createOrder("yuanbao_6");
  flush();
  expect(payments).toHaveLength(1);
  payments[0]!.pay();
  flush();
  expect(delivered).toEqual([["yuanbao_6", 3]]);
  expect(tips).toEqual(["充值成功"]);
  expect(success).toHaveBeenCalledTimes(1);
  // No payment's address was on show.
  expect(ViewManager.Instance.closeView).not.toHaveBeenCalled();
  // The bonus of a first purchase has come, and is gone.
  expect(held(ItemId.yuanbao) - before).toBe(1200);
  expect(PayPto.firstDonate).toEqual([0, 1, 1, 1, 1, 1]);
  expect(logged).not.toContain(payments[0]!.order);
  wait(1);
  PayPto.createOrder("yuanbao_6");
  flush();
  expect(payments).toHaveLength(2);
});

test("an order that is still on its way is not placed again, however slow the line", () => {
  for (let taps = 3; taps > 0; taps--) {
    PayPto.createOrder("yuanbao_6");
    wait(6);
  }
  flush();
  expect(payments).toHaveLength(1);
});

test("a receipt that the server hasn't confirmed is sent again after a reconnect, once for each", () => {
  PayPto.createOrder("dglb_1");
  flush();
  server.control.drop("liu");
  flush();
  payments[0]!.pay();
  flush();

  // The next line breaks before the answer.
  connect();
  server.control.silent(true);
  enter();
  expect(delivered).toEqual([]);
  server.control.silent(false);
  NetworkManager.closeNet("default");
  flush();

  const send = vi.spyOn(PayPto, "rpc_server_pay_confirm");
  for (let i = 0; i < 2; i++) {
    connect();
    enter();
    // At each entry into the main scene, such as after a battle.
    PayPto.checkPurchasesStatus();
    flush();
    NetworkManager.closeNet("default");
    flush();
  }
  expect(send.mock.calls).toEqual([[payments[0]!.order]]);
  expect(delivered).toEqual([["dglb_1", undefined]]);
});

test("a receipt that comes before the login waits for it", () => {
  PayPto.createOrder("dglb_1");
  flush();
  NetworkManager.closeNet("default");
  flush();
  connect();
  payments[0]!.pay();
  flush();
  enter();
  expect(delivered).toEqual([["dglb_1", undefined]]);
});

test("a receipt waits for the player who has paid, whoever plays on this device meanwhile", () => {
  comeAs("guan");
  PayPto.createOrder("dglb_2");
  flush();
  comeAs("liu");
  PayPto.createOrder("dglb_1");
  flush();
  // The store answers when the other one plays again.
  comeAs("guan");
  payments[1]!.pay();
  flush();
  comeAs("guan");
  expect(delivered).toEqual([]);
  comeAs("liu");
  expect(delivered).toEqual([["dglb_1", undefined]]);
});

test("vouchers or money: the product and the balance decide", () => {
  const rows = { money: { CNY: 6, permit_pay_method: 1 }, voucher: { CNY: 6, permit_pay_method: 2 }, either: { CNY: 6 } };
  TableManager.Instance.setTables({ info_ios_iap: rows, info_lock_lv: {} });
  const order = vi.spyOn(PayPto, "callCreateOrder").mockImplementation(() => {});
  const way = (id: string, vouchers: number): string => {
    vi.spyOn(ItemPto, "getItemCounts").mockImplementation((item) => (item === ItemId.VOUCHER ? vouchers : 0));
    for (const spy of [order, showView]) spy.mockClear();
    PayPto.createOrder(id, { a: 1 });
    if (order.mock.calls.length) return "order";
    const [view, params] = showView.mock.lastCall ?? [];
    if (view === ViewConfig.ACTIVITY) return "top up";
    if (view) expect([view, params]).toEqual([ViewConfig.VOUCHER_TIP, { productId: id, extra: { a: 1 } }]);
    return view ? "confirm" : "";
  };
  expect(["money", "voucher", "either", "unknown"].map((id) => [way(id, 600), way(id, 599)])).toEqual([
    ["order", "order"],
    ["confirm", "top up"],
    ["confirm", "order"],
    ["", ""],
  ]);
  expect(JSON.parse(PayPto.getExtra({ a: 1 }))).toEqual({ pay_method: "Android", a: 1 });
});

test("vouchers are spent, and buy nothing that they don't cover", () => {
  const before = held(ItemId.VOUCHER);
  PayPto.useVoucher("dglb_7");
  PayPto.useVoucher("startup_1");
  flush();
  expect([delivered, before - held(ItemId.VOUCHER), tips]).toEqual([[["startup_1", undefined]], 100, ["创建订单失败", "充值成功"]]);
});

test("where receipts have to be consumed, what was paid for earlier is delivered at the next entry", () => {
  GameConst.setUpAppConfig({ channel: CHANNEL_LIST.KEP_HUAWEI });
  const owned: string[] = [];
  let isPaid = true;
  const consumeOwnedPurchase = vi.fn();
  SDK.sdkImpl = {
    consumePay: (order) => void (isPaid && owned.push(order)),
    checkPurchasesStatus: (done) => done(1, owned),
    consumeOwnedPurchase,
  } as Partial<SdkImp> as SdkImp;
  PayPto.createOrder("dglb_1");
  flush();
  // The store knows the device, not the player: another one comes, and orders something that he doesn't pay.
  isPaid = false;
  comeAs("guan");
  PayPto.createOrder("dglb_2");
  flush();
  comeAs("guan");
  expect(delivered).toEqual([]);
  comeAs("liu");
  expect([delivered, consumeOwnedPurchase.mock.lastCall]).toEqual([[["dglb_1", undefined]], [owned]]);
});

test("builds without a store: internal ones buy at once, others tell the player", () => {
  SDK.sdkImpl = undefined;
  PayPto.callCreateOrder("yuanbao_6");
  flush();
  expect(tips).toEqual([expect.stringContaining("无法支付")]);
  GameConst.setUpAppConfig({ channel: CHANNEL_LIST.INTERNAL });
  for (let i = 0; i < 3; i++) {
    PayPto.callCreateOrder("dglb_1");
    flush();
  }
  expect(delivered).toHaveLength(3);
});

test("an advert is paid for when it was watched to its end", () => {
  const [first, second, refresh] = [vi.fn(), vi.fn(), vi.fn()];
  RewardAdHandler.addAdInfoUpdate({}, refresh);
  expect([RewardAdHandler.getAdLeftPlayCnt(9), RewardAdHandler.checkAdCanPlay(9)]).toEqual([2, true]);

  RewardAdHandler.playAd(9, first);
  RewardAdHandler.playAd(10, second);
  flush();
  expect(AudioManager.ins.pauseGameSound).toHaveBeenCalledTimes(1);
  adverts[0]!(true, true);
  flush();
  expect(first.mock.calls).toEqual([[true, true, undefined]]);
  expect(second).not.toHaveBeenCalled();
  expect(refresh).toHaveBeenCalled();
  expect(AudioManager.ins.resumeGameSound).toHaveBeenCalledTimes(1);
  expect(RewardAdHandler.getAdLeftPlayCnt(9)).toBe(1);

  // Closed early, then failed, then skipped by a card.
  RewardAdHandler.playAd(9, first);
  flush();
  adverts[1]!(true, false);
  RewardAdHandler.playAd(9, first);
  flush();
  adverts[2]!(false, false, new Error("没有广告"));
  expect([first.mock.calls.length, tips, RewardAdHandler.getAdLeftPlayCnt(9)]).toEqual([1, ["没有广告"], 1]);
  RewardAdHandler.vipPlayAd(9, first);
  flush();
  expect([first.mock.calls.length, adverts.length, RewardAdHandler.getAdLeftPlayCnt(9)]).toEqual([2, 3, 0]);
  expect(logged).not.toContain("advert-1");
});

test("an advert whose end nobody heard is paid for when its player is back, once, whatever was asked for meanwhile", () => {
  const left = () => [RewardAdHandler.getAdLeftPlayCnt(9), RewardAdHandler.getAdLeftPlayCnt(10)];
  const before = left();
  RewardAdHandler.playAd(9);
  flush();
  server.control.drop("liu");
  flush();
  adverts[0]!(true, true);
  const [phone, tablet] = [host(), fakeHost("android")];
  setHost(tablet);
  comeAs("liu");
  RewardAdHandler.playAd(10);
  flush();
  adverts[1]!(true, false);
  setHost(phone);
  comeAs("guan");
  expect(left()).toEqual(before);
  const report = vi.spyOn(server, "handle");
  for (let i = 0; i < 2; i++) {
    comeAs("liu");
    expect(left()).toEqual([before[0]! - 1, before[1]]);
  }
  expect(report.mock.calls.filter(([, name]) => name === "rpc_server_ads_finish")).toHaveLength(1);
});

test("a lost request or advert gives up and leaves the next one its turn", () => {
  const done = vi.fn();
  server.control.silent(true);
  RewardAdHandler.playAd(14, done);
  flush();
  wait(10);
  expect(tips).toEqual([]);
  wait(5);
  expect(tips).toEqual(["广告请求超时，请稍后重试"]);
  server.control.silent(false);

  RewardAdHandler.playAd(14, done);
  flush();
  wait(200);
  expect(AudioManager.ins.resumeGameSound).toHaveBeenCalledTimes(1);
  RewardAdHandler.playAd(16, done);
  // The one given up was watched after all: it counts, and the sound stays with the next one.
  const finish = vi.spyOn(RewardAdPto, "rpc_server_ads_finish");
  adverts[0]!(true, true);
  expect(finish).toHaveBeenCalledWith(14, expect.any(String));
  flush();
  expect(adverts).toHaveLength(2);
  expect(AudioManager.ins.resumeGameSound).toHaveBeenCalledTimes(1);
  adverts[1]!(true, true);
  expect(done).toHaveBeenCalledTimes(2);
});

test("the late answer to a request that was given up doesn't cost the next advert its reward", () => {
  // The line only holds them back.
  RewardAdHandler.playAd(9);
  wait(15);
  RewardAdHandler.playAd(10);
  flush();
  expect(adverts).toHaveLength(1);
  adverts[0]!(true, true);
  flush();
  expect([RewardAdHandler.getAdLeftPlayCnt(9), RewardAdHandler.getAdLeftPlayCnt(10)]).toEqual([2, 0]);
});

test("where adverts have no place the player is told, and the caller too", () => {
  setHost(fakeHost("desktop"));
  const done = vi.fn();
  RewardAdHandler.playAd(9, done);
  flush();
  expect([tips, done.mock.calls]).toEqual([["获取广告位失败(9)"], [[false, false]]]);
  expect(AudioManager.ins.resumeGameSound).toHaveBeenCalledTimes(1);
});

test("cooldowns run on the server's clock", () => {
  RewardAdPto.rpc_client_ads_info([{ id: 1, cnt: 7, ts: ServerClock.serverTime + 5 }]);
  expect([RewardAdHandler.getAdLeftPlayCnt(1), RewardAdHandler.getAdCdWithSec(1), RewardAdHandler.checkAdCanPlay(1)]).toEqual([
    1,
    5,
    false,
  ]);
  wait(5);
  expect([RewardAdHandler.getAdCdWithSec(1), RewardAdHandler.checkAdCanPlay(1), RewardAdHandler.checkAdCanPlay(999)]).toEqual([
    0,
    true,
    false,
  ]);
});
