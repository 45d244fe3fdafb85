import { createHash } from "node:crypto";
import { afterEach, expect, test, vi } from "vitest";
import type { AppConfig } from "#core/settings/game_const";
import type { RemoteConfig } from "#core/settings/client_config";
import type { Platform } from "#host/host";
import type { LoginHandler } from "#login/flow/login_handler";
import type { LoginCallback, WebSdkImp } from "#sdk/sdk_imp";
import type { loginCalls, LoginInfo } from "#login/schema";
import type { Session } from "#server/feature";
import type { Game } from "./game";

/** The client from its splash on, with everything loaded anew, as each platform starts it. */
class Road {
  game!: Game;
  /** All that was logged. */
  log = "";
  errors: string[] = [];
  config: RemoteConfig & Record<string, unknown> = { gVersion: "1.1.0", gServerList: [{ url: "ws://local/game" }], surportPay: true };
  /** Addresses that were asked for, and those that don't answer. */
  requests: string[] = [];
  broken = /^$/;
  /** What an update server has, by address. */
  files: Record<string, string> = {};
  logins: LoginInfo[] = [];

  /** So many logins are refused. */
  refusals = 0;

  constructor(
    readonly platform: Platform,
    /** A build for players; without it one for testers. */
    readonly app?: Partial<AppConfig>,
  ) {}

  async start(prepare: (game: Game) => void = () => {}): Promise<this> {
    vi.resetModules();
    await import("./canvas");
    const { Game } = await import("./game");
    const time = await import("#engine/time/time");
    const assets = await import("#engine/assets/assets");
    const { setHost } = await import("#host/host");
    const { diskAssets } = await import("./disk_assets");
    this.game = new Game({ platform: this.platform });
    const { game } = this;
    time.setTimeSource({ now: () => Date.UTC(2026, 0, 5, 4) + game["elapsed"], elapsed: () => game["elapsed"], random: () => 0.5 });
    setHost(game.host);
    assets.setAssetReader({
      ...diskAssets,
      text: (url) => (this.broken.test(url) ? Promise.reject(new Error("no network")) : diskAssets.text(url)),
    });
    await game["startServer"]();
    const login = game.server.features.find(({ name }) => name === "login")!;
    const handlers = login.handlers as { rpc_server_login: (session: Session<unknown, typeof loginCalls>, info: LoginInfo) => void };
    const accept = handlers.rpc_server_login;
    vi.spyOn(handlers, "rpc_server_login").mockImplementation((session, info) => {
      this.logins.push(info);
      if (this.refusals-- > 0) {
        session.send.rpc_client_close_reason(-3, "[]", "");
        session.close();
      } else accept(session, info);
    });
    const keep = (...parts: unknown[]): void =>
      void (this.log += `${parts.map((part) => (part instanceof Error ? part.message : String(part))).join(" ")}\n`);
    for (const level of ["log", "warn"] as const) vi.spyOn(console, level).mockImplementation(keep);
    vi.spyOn(console, "error").mockImplementation((...parts) => {
      keep(...parts);
      this.errors.push(parts.map(String).join(" "));
    });
    vi.stubGlobal("fetch", (url: string) => this.answer(url));
    if (this.app && !game.host.native) (await import("#core/settings/game_const")).GameConst.setUpAppConfig(this.app);
    if (this.app) game.host.fake.files.set("/app/app_native_cfg.json", new TextEncoder().encode(JSON.stringify(this.app)));
    prepare(game);
    const { app } = await import("#engine/scene/app");
    const { instantiate } = await import("#engine/scene/prefab");
    await import("#boot/splash");
    // Compiling it takes its time, which is not the game's.
    await import("#scripts");
    app.runScene(
      instantiate((await (await assets.loadBundle("main")).load<InstanceType<typeof assets.SceneAsset>>("scene_splash", "scene")).addRef()),
    );
    return this;
  }

  async answer(url: string): Promise<Response> {
    this.requests.push(url.replace(/\?.*/, ""));
    if (this.broken.test(url)) throw new TypeError("no network");
    const file = this.files[url];
    if (file !== undefined) return new Response(file);
    if (url.includes("/client_info")) return Response.json({ IP: "10.1.2.3" });
    if (url.includes("/internal.json")) return Response.json([{ serverName: "本地服务器", url: "ws://local/game" }]);
    return Response.json(this.config);
  }

  async until(happened: () => boolean, what: string): Promise<void> {
    const { pendingLoads } = await import("#engine/assets/assets");
    for (let left = 6000; left > 0; left--) {
      if (happened()) return;
      // The disk is slower than the game's clock in here.
      await new Promise((done) => (pendingLoads() ? setTimeout(done, 5) : setImmediate(done)));
      this.game.step();
    }
    throw new Error(`${what}; the screen shows:\n${this.game.text()}\n${this.errors.join("\n")}`);
  }

  /** Plays on until the text can be read. */
  see(text: string): Promise<void> {
    return this.until(() => this.game.text().includes(text), `"${text}" never came`);
  }

  /** Logs in by account name, until the hosts can be chosen. */
  async chooseServer(account: string): Promise<void> {
    await this.see("本地服务器");
    this.game.tap("edUser");
    this.game.textFields.type(account);
    this.game.tap("listServers/cell");
    await this.see("最近登录");
    this.game.step(0.5);
  }

  async chooseHost(): Promise<void> {
    const { game } = this;
    await this.see("最近登录");
    game.step(0.5);
    game.tap(game.get("tapServer/content").children[1]!);
    game.tap(game.get("listServer/content").children[0]!);
  }

  arrive(): Promise<void> {
    return this.until(() => !this.game.find("login_view") && !!this.game.find("main_view"), "The game was never entered");
  }

  /** Gives the build an SDK, as whoever runs the game does. */
  async plugIn(own: Partial<WebSdkImp>): Promise<void> {
    const { NativeSdkImp } = await import("#sdk/native_sdk_imp");
    vi.spyOn(await import("#sdk/create_sdk_imp"), "createSdkImp").mockReturnValue(Object.assign(new NativeSdkImp(), own));
  }

  /** The names of the requests that reach the server from now on. */
  listen(): string[] {
    const { server } = this.game;
    const handle = server.handle.bind(server);
    const heard: string[] = [];
    vi.spyOn(server, "handle").mockImplementation((line, name, values) => {
      heard.push(name.replace("rpc_server_", ""));
      handle(line, name, values);
    });
    return heard;
  }

  get handler(): Promise<LoginHandler> {
    return import("#login/flow/login_handler").then((module) => module.LoginHandler.ins);
  }
}

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

const storeApp = {
  clientVersion: "1.1.0",
  clientCfgDomain: "https://cfg.test",
  serverType: "release",
  channel: "kep_30001",
  authType: 12,
  language: "zh-CN",
} as const;

test("a store app updates nothing, logs in through its SDK and enters the best host", async () => {
  const road = await new Road("android", storeApp).start(({ host }) => {
    host.storage.set("native_client_version", "1.0.5");
    host.fake.answers["AppUtils.getVersionName"] = "1.1.0";
  });
  const { fake, storage } = road.game.host;
  await road.until(() => fake.calls.some((call) => call.includes('"callType":2')), "The SDK was never asked to log in");
  const ext = { subChannel: "7", launchParams: '{"launch_activity":"1011"}' };
  fake.receive(
    "native_call",
    JSON.stringify({ callType: 2, code: 1, data: JSON.stringify({ userId: "u1", token: "secret-token", userName: "刘备", ext }) }),
  );
  await road.arrive();
  expect(storage.get("native_client_version")).toBe("1.1.0");
  expect(new Set(road.requests)).toEqual(
    new Set(["https://cfg.test/configs/native/release/kep_30001/config.json", "https://cfg.test/client_info"]),
  );
  expect(road.logins).toMatchObject([{ openid: "u1", channel: "kep_30001_7", ip: "10.1.2.3", authType: 12, accessToken: "secret-token" }]);
  expect(JSON.parse(road.logins[0]!.extData)).toEqual({ ...ext, name: "刘备", avatar: "" });
  // The host of the only role, and what the link into the game has named.
  const handler = await road.handler;
  expect([handler.hostId, handler.launchOpenActivity]).toEqual([9, 1011]);
  expect(road.log).not.toContain("secret-token");
  expect(road.errors).toEqual([]);
});

test("a store app installs a newer version and starts again from it", async () => {
  const site = "https://update.test";
  const manifest = (version: string, assets = {}) =>
    JSON.stringify({ version, assetsUrl: `${site}/files`, versionUrl: `${site}/version.json`, projectUrl: `${site}/project.json`, assets });
  const asset = { "game.js": { md5: createHash("md5").update("new").digest("hex"), size: 3 } };
  const road = new Road("ios", storeApp);
  road.config.gVersion = "1.2.0";
  road.files = {
    [`${site}/version.json`]: manifest("1.2.1"),
    [`${site}/project.json`]: manifest("1.2.1", asset),
    [`${site}/files/game.js`]: "new",
  };
  await road.start(({ host }) => host.fake.files.set("/app/resources/project.json", new TextEncoder().encode(manifest("1.1.0"))));
  await road.see("更新完毕，游戏即将重启，请稍后。");
  road.game.step(1.1);
  const { fake, storage } = road.game.host;
  // What is installed counts, not what the configuration has announced.
  expect([fake.calls, storage.get("native_client_version")]).toEqual([["reload"], "1.2.1"]);
});

test("a mini game fetches its code apart; without an SDK its players are told at once", async () => {
  const road = await new Road("wechat", { ...storeApp, authType: 13 }).start();
  await road.see("当前版本没有接入平台SDK，无法登录");
  expect(road.game.host.fake.calls).toEqual(["keep screen on", "load scripts"]);
  // The debug console is not for them.
  (await import("#engine/input/input")).input.keyDown("Escape");
  await road.game.settle();
  expect(road.game.text()).not.toContain("GM");
  expect(road.logins).toEqual([]);
});

test("a mini game with an SDK enters the host that was asked for, proves its shortcut, and follows its network", async () => {
  const road = await new Road("wechat", { ...storeApp, authType: 13 }).start(({ host }) => {
    host.storage.set("select_new_host", "10");
    host.fake.wechat.getEnterOptionsSync = () => ({ scene: 1023 });
  });
  const { game } = road;
  const { fake, storage } = game.host;
  const { control } = game.server;
  await road.plugIn({
    login: (_, done) => done(true, { openId: "w1", accessToken: "t", name: "孙权" }),
    getLaunchParams: () => ({ inviteFrom: "42" }),
  });
  const heard = road.listen();
  // The wish outlives a drop on the way to its host.
  await road.see("资源加载中");
  control.drop();
  await road.arrive();
  const handler = await road.handler;
  expect([road.logins.length, handler.hostId, storage.get("select_new_host")]).toEqual([2, 10, null]);
  expect(JSON.parse(road.logins[0]!.extData)).toEqual({ name: "孙权", avatar: "", inviteFrom: "42" });
  game.step(3);
  const early = [
    "pve_info",
    "mine_info",
    "mine_log",
    "match_info",
    "mbox_grade",
    "legion_my_status",
    "treasure_recruit_info",
    "legion_battle_overview",
    "defence_war_info",
  ];
  expect([...new Set(heard)].filter((name) => early.includes(name))).toEqual(early);
  expect((await import("#sdk/wechat_game_pto")).WechatGamePto.hasAdd2Desktop).toBe(true);

  // A drop in the background waits for the platform's word.
  fake.setBackground(true);
  control.drop();
  game.step(5);
  expect(road.logins).toHaveLength(2);
  fake.setOnline(true);
  await road.see("已重连至游戏");
  fake.setBackground(false);
  expect(road.log).not.toContain("nobody answers");

  // Nine more attempts, then the end.
  const open = game.server.open.bind(game.server);
  const attempts = vi.spyOn(game.server, "open").mockImplementation((path, wire) => {
    wire.close();
    return open(path, wire);
  });
  control.silent(true);
  control.drop();
  await road.see("请检查网络后重试，如长时间无法连接，联系客服处理(-99)");
  game.step(5);
  expect(attempts).toHaveBeenCalledTimes(9);
  expect(game.text()).not.toContain("游戏重连中");
});

test("a browser's players log in, pay and watch adverts as the SDK says, and without it get nothing for free", async () => {
  for (const [name, value] of Object.entries({ MODE: "release", VITE_CHANNEL: "portal", VITE_AUTH_TYPE: "31" })) vi.stubEnv(name, value);
  const road = await new Road("desktop").start();
  const { game } = road;
  const [pay, showAd] = [vi.fn<WebSdkImp["pay"]>(), vi.fn<WebSdkImp["showAd"]>()];
  // The first time the player closes the portal's window.
  const login = vi.fn<WebSdkImp["login"]>((_, done) => done(true, { openId: "p1", accessToken: "t", name: "孙权" }));
  login.mockImplementationOnce((_, done) => done(false, undefined, new Error("已取消登录")));
  await road.plugIn({ placementOf: (id) => `portal-${id}`, login, pay, showAd });
  road.config.surportAds = true;
  await road.see("已取消登录");
  game.step(0.5);
  game.tap("btnLogin");
  await road.arrive();
  expect(road.logins).toMatchObject([{ openid: "p1", channel: "portal", authType: 31 }]);
  expect(road.requests).toContainEqual(expect.stringContaining("/configs/portal/config.json"));

  const heard = road.listen();
  const { ShopType, ViewConfig } = await import("#core/catalogues/view_config");
  await game.open(ViewConfig.ACTIVITY, ShopType.PAY_VIEW_ID);
  expect(game.get("rechargeList").getComponent("List")).toMatchObject({ count: 6 });
  const { PayPto } = await import("#sdk/pay_pto");
  PayPto.createOrder("yuanbao_6");
  await road.until(() => pay.mock.calls.length > 0, "The SDK was never asked to sell");
  (await import("#sdk/reward_ad_handler")).RewardAdHandler.playAd(10);
  await road.until(() => showAd.mock.calls.length > 0, "The SDK was never asked for an advert");
  expect(showAd.mock.calls[0]![0]).toBe("portal-10");

  (await import("#sdk/sdk")).SDK.sdkImpl = undefined;
  game.step(5);
  PayPto.createOrder("yuanbao_6");
  await road.see("当前版本没有接入平台SDK，无法支付");
  expect(heard.filter((name) => name.startsWith("pay_") && name !== "pay_first_donate")).toEqual(["pay_create_order", "pay_create_order"]);
});

test("who logs in with another account after a refusal begins with a new page, and sees nothing of the former player", async () => {
  for (const [name, value] of Object.entries({ MODE: "release", VITE_CHANNEL: "portal", VITE_AUTH_TYPE: "31" })) vi.stubEnv(name, value);
  const road = await new Road("desktop").start();
  const { calls } = road.game.host.fake;
  const accounts = ["elder", "elder", "younger"];
  await road.plugIn({ login: (_, done) => done(true, { openId: accounts.shift()!, accessToken: "t", name: "孙权" }) });
  await road.arrive();
  const refuse = (): void => {
    road.refusals = 1;
    road.game.server.control.drop();
  };
  refuse();
  await road.until(() => road.logins.length === 3, "The refused login was not tried again");
  await road.until(() => road.game.server.lineOf("elder")!.entered, "The host was not entered again");
  expect(calls).not.toContain("reload");
  refuse();
  await road.until(() => calls.includes("reload"), "The page was never loaded anew");
  expect(new Set(road.logins.map(({ openid }) => openid))).toEqual(new Set(["elder"]));
});

test("who can't be logged in anew in the middle of the game is told so, and can start again", async () => {
  for (const [name, value] of Object.entries({ MODE: "release", VITE_CHANNEL: "portal", VITE_AUTH_TYPE: "31" })) vi.stubEnv(name, value);
  const road = await new Road("desktop").start();
  const { game } = road;
  let works = true;
  await road.plugIn({
    login: (_, done) =>
      works ? done(true, { openId: "p1", accessToken: "t", name: "孙权" }) : done(false, undefined, new Error("网络异常")),
  });
  await road.arrive();
  works = false;
  road.refusals = 1;
  game.server.control.drop();
  await road.see("登录失败");
  game.step(0.5);
  game.tap("btnSure");
  expect(game.host.fake.calls).toContain("reload");
});

test("a trial build logs in by name and button, and says so when the main screen can't be fetched", async () => {
  const road = await new Road("desktop", { ...storeApp, experience: true }).start(({ host }) =>
    host.storage.set("user_account_name", " 曹操"),
  );
  const { game } = road;
  // Of two roles the one played last counts.
  const { default: login } = await import("#server/features/login/login");
  const { NEW_HOST } = await import("#server/world/hosts");
  game.server.playerOf("曹操").of(login).lastLogin = 100;
  game.server.playerOf("曹操", NEW_HOST).of(login).lastLogin = 200;
  road.broken = /main_view/;
  await road.see("登 录");
  game.step(0.5);
  // The second tap comes while the server is still to answer.
  game.server.control.silent(true);
  game.tap("btnLogin");
  game.tap("btnLogin");
  expect(road.log.match(/login handler connect/g)).toHaveLength(1);
  game.server.control.silent(false);
  await road.see("场景加载失败，请检查网络后重试");
  expect([road.logins.map(({ openid }) => openid), (await road.handler).hostId]).toEqual([["曹操"], 10]);
  game.step(0.5);
  const layers = game.get("Canvas").children.map(({ name }) => name);
  expect(layers.slice(0, layers.indexOf("dialog"))).toContain("login_view");
  game.tap("btnSure");
  expect(game.host.fake.calls).toEqual(["reload"]);
});

test("an address that nobody tells keeps no player waiting", async () => {
  const wait = setTimeout;
  const limits: number[] = [];
  vi.stubGlobal("setTimeout", (run: () => void, ms: number) => {
    limits.push(ms);
    return wait(run, Math.min(ms, 20));
  });
  const road = await new Road("desktop").start();
  vi.stubGlobal("fetch", (url: string, { signal }: RequestInit) => {
    if (!url.includes("client_info")) return road.answer(url);
    return new Promise((_, reject) => signal!.addEventListener("abort", () => reject(new Error("aborted"))));
  });
  await road.see("本地服务器");
  expect(limits).toContain(5000);
});

test("a quick game asks for consent first, and its login can be tried again", async () => {
  const road = await new Road("huawei", { ...storeApp, authType: 15 }).start();
  let answer: LoginCallback = () => {};
  await road.plugIn({ login: (_, callback) => void (answer = callback) });
  const heard = road.listen();
  await road.see("用户协议和隐私政策");
  expect(road.requests).toEqual([]);
  road.game.step(0.5);
  road.game.tap("btnSure");
  await road.see("登录中");
  answer(false, undefined, new Error("取消"));
  await road.see("登 录");
  // The line is kept alive while the player hesitates, and no longer.
  road.game.step(20);
  road.game.tap("btnLogin");
  answer(true, { openId: "h1", accessToken: "t", name: "孙权" });
  await road.arrive();
  expect(road.game.host.storage.get("user_private_check")).toBe("true");
  expect(road.logins).toMatchObject([{ openid: "h1", channel: "kep_30001" }]);
  road.game.step(11);
  expect(heard.filter((name) => name === "fightd_reserve")).toHaveLength(2);
});

test.each([
  ["加载配置文件失败，请检查网络后重试", 30, { config: { gServerList: [{ url: "ws://x.test" }] } }],
  ["本地 Manifest 文件读取失败，请联系客服反馈。", 1, { config: { gVersion: "1.2.0" } }],
])("a store app stops with a message: %s", async (text, requests, trouble) => {
  const road = Object.assign(new Road("android", storeApp), trouble);
  await road.start();
  await road.see(text);
  road.game.step(5);
  expect(road.requests.length).toBe(requests);
});

test.each([
  ["没有这样的地址", "加载配置文件失败，请稍后重试", { config: { gVersion: "1.0.0", gServerList: [] } }],
  ["维护", "游戏正在维护中...", { config: { gServerList: [{ url: "wss://x.test" }], isMaintenance: true } }],
  ["断网", "加载配置文件失败，请检查网络后重试", { broken: /config\.json/ }],
])("a player who can't get in reads why: %s", async (_, text, trouble) => {
  const road = Object.assign(new Road("desktop", storeApp), trouble);
  await road.start();
  await road.see(text);
  road.game.step(0.5);
  road.game.tap("btnSure");
  expect(road.game.host.fake.calls).toEqual(["reload"]);
});

test("the dialog that says why comes as soon as it can be fetched itself", async () => {
  const road = Object.assign(new Road("desktop", storeApp), { broken: /config\.json|sure_tip/ });
  await road.start();
  await road.see("加载失败，请检查网络后重试");
  road.broken = /^$/;
  await road.see("加载配置文件失败，请检查网络后重试");
});

test("a tester's game survives drops, silence, refusals and missing tables, and ends when it is told to", async () => {
  const road = await new Road("desktop").start();
  const { game } = road;
  const { control } = game.server;
  const { ServerClock } = await import("#core/time/server_clock");

  // Before the first entry a drop leads to a fresh login, and missing tables to a question.
  road.broken = /client_info/;
  await road.see("本地服务器");
  (await import("#engine/input/input")).input.keyDown("Escape");
  await road.see("GM");
  game.step(0.5);
  game.tap("btnClose");
  game.step(0.5);
  await road.chooseServer(" 刘备 ");
  // Who leaves the choice of hosts while the line is down doesn't see it again.
  control.drop();
  game.step(0.3);
  game.tapAt(375, 1320);
  game.step(3);
  expect(game.text()).not.toContain("最近登录");
  game.tap("listServers/cell");
  await road.see("最近登录");
  control.drop();
  await road.until(() => road.logins.length === 3, "No fresh login");
  expect(game.text()).not.toContain("游戏重连中");
  // The dialog can't be fetched any more either.
  road.broken = /info_items|sure_tip/;
  await road.chooseHost();
  await road.see("游戏数据加载失败，请检查网络后重试");
  const tips = Array.from({ length: 22 }, () => {
    game.step(0.5);
    return game.text("lblConnect");
  });
  expect(new Set(tips)).toEqual(new Set(["资源加载中", "资源加载中.", "资源加载中..", "资源加载中..."]));
  expect(road.log).not.toContain("onEnterScene");
  expect(game.text()).toContain("若长时间无法进入游戏");
  road.broken = /^$/;
  game.step(0.5);
  game.tap("btnSure");
  await road.arrive();
  const handler = await road.handler;
  const { hostId } = handler;
  expect(road.logins.map(({ openid }) => openid)).toEqual(["刘备", "刘备", "刘备"]);

  // A drop in the game: the same host, behind the cover.
  control.drop("刘备");
  await road.see("游戏重连中");
  await road.see("已重连至游戏");
  expect([road.logins.length, handler.hostId]).toEqual([4, hostId]);

  // The server falls silent while nothing is asked: noticed ten seconds after the first heartbeat without an answer.
  game.step(3);
  control.silent(true);
  game.step(26);
  expect(handler.userNetworkConnect).toBe(true);
  game.step(13);
  expect(handler.userNetworkConnect).toBe(false);
  // Nor does it answer the next line, which is given up too.
  game.step(3);
  control.silent(false);
  await road.see("已重连至游戏");

  // The day changes.
  const day = ServerClock.worldDay;
  control.nextDay();
  game.step(0.1);
  expect(ServerClock.worldDay).toBe(day + 1);

  // Two refusals, then the login is accepted: a later kick is the end, and the reason is formatted once.
  const before = road.logins.length;
  road.refusals = 2;
  control.drop("刘备");
  await road.until(() => road.logins.length === before + 3, "The refused login was not tried again");
  await road.until(() => game.server.lineOf("刘备")!.entered, "The host was not entered again");
  expect([handler.hadLogin, handler.userNetworkConnect, handler.hostId]).toEqual([true, true, hostId]);
  expect(game.text()).not.toContain("游戏重连中");
  // The refusals are forgotten: a drop in the background is left alone again.
  game.host.fake.setBackground(true);
  control.drop("刘备");
  game.step(3);
  expect(road.logins.length).toBe(before + 3);
  game.host.fake.setBackground(false);
  await road.see("已重连至游戏");
  (await import("#core/views/view_manager")).ViewManager.Instance.closeAllViewExceptMain();
  control.push("刘备", "rpc_client_close_reason", -8, JSON.stringify(["%s已封禁%d天", "100%s", 3]), "");
  control.drop("刘备");
  await road.see("100%s已封禁3天(-8)");
  game.host.fake.setBackground(true);
  game.host.fake.setBackground(false);
  game.step(15);
  expect(road.logins.length).toBe(before + 4);
  game.tap("btnSure");
  expect(game.host.fake.calls).toEqual(["reload"]);
});

test("a kick while the main screen opens is told when it stands", async () => {
  const road = await new Road("desktop").start();
  await road.chooseServer("刘备");
  await road.chooseHost();
  await road.until(() => road.log.includes("onEnterScene"), "The host was never entered");
  road.game.server.control.kick("账号已在其他地方登录", -12);
  await road.arrive();
  road.game.step(1);
  expect(road.game.text()).toContain("账号已在其他地方登录(-12)");
});

test("who plays on while a newer release has taken the place of his files is offered it", async () => {
  const road = await new Road("desktop").start();
  await road.chooseServer("刘备");
  await road.chooseHost();
  await road.arrive();
  vi.stubGlobal("fetch", async (url: string) =>
    url.endsWith("index.html") ? new Response('<link id="files" href="assets/files-2.json" />') : new Response("", { status: 404 }),
  );
  const { SiteFiles } = await import("#host/site_files");
  await expect(new SiteFiles("site/assets/files-1.json").read("res/a.json")).rejects.toThrow("404");
  await road.see("发现新版本，重启游戏并更新");
  road.game.step(1);
  road.game.tap("btnSure");
  expect(road.game.host.fake.calls).toEqual(["reload"]);
});

test("a newcomer who taps while the main screen's pictures come doesn't miss the narrator's first words", async () => {
  const road = await new Road("desktop").start();
  const { game } = road;
  const { counted } = await import("#engine/assets/assets");
  await road.chooseServer("刘备");
  await road.chooseHost();
  let arrive = () => {};
  void counted(() => new Promise<void>((done) => (arrive = done)));
  // On a slow phone the frame that draws the main screen for the first time takes this long.
  const { EventManager } = await import("#core/events/event_manager");
  EventManager.Instance.once("main_view_show_finish", () => (game["elapsed"] += 1200), road);
  await road.see("欢迎主公的到来");
  for (let taps = 3; taps; taps--) {
    game.tapAt(375, 600);
    game.step(0.2);
  }
  expect(game.find("login_view")).not.toBeNull();
  arrive();
  await road.arrive();
  for (let taps = 2; taps; taps--) game.tapAt(375, 600);
  expect(game.text()).toContain("欢迎主公的到来");
});

test("no step of the login waits for ever: a silent line is replaced, and the third one ends in a dialog", async () => {
  const road = await new Road("desktop").start();
  const { server } = road.game;
  const handle = server.handle.bind(server);
  const ignored = ["rpc_server_login", "rpc_server_roll_login_select_hostid"];
  vi.spyOn(server, "handle").mockImplementation((line, name, values) =>
    name === ignored[0] ? ignored.shift() : handle(line, name, values),
  );
  await road.chooseServer("刘备");
  await road.chooseHost();
  await road.arrive();
  expect(ignored).toEqual([]);

  ignored.push("rpc_server_roll_login_select_hostid", "rpc_server_login", "rpc_server_login");
  server.control.drop();
  await road.see("联系客服处理(-99)");
  expect(ignored).toEqual([]);
  expect(road.game.text()).not.toContain("游戏重连中");
});

test.each(["leaves", "lies below the bag and a notice"])(
  "nothing takes the place of the last dialog, which comes while a question %s",
  async (moment) => {
    const road = await new Road("desktop").start();
    const { game } = road;
    await road.chooseServer("刘备");
    await road.chooseHost();
    await road.arrive();
    const { SureTipView } = await import("#core/tips/sure_tip_view");
    const { ViewConfig } = await import("#core/catalogues/view_config");
    const views = (await import("#core/views/view_manager")).ViewManager.Instance;
    SureTipView.openSureTip({ text: "是否离开？" });
    await road.see("是否离开？");
    game.step(0.5);
    if (moment === "leaves") views.closeView(ViewConfig.SURE_TIP);
    else for (const entry of [ViewConfig.BAG, ViewConfig.NOTICE]) await views.showView(entry, { title: "公告", text: "开服" });
    game.server.control.kick("账号已在其他地方登录", -12);
    await road.see("账号已在其他地方登录(-12)");
    game.step(0.5);
    game.tap("sure_tip_view/desc");

    SureTipView.openSureTip({ text: "再问" });
    (await road.handler).showError("服务器连接失败", -99, "另一个错误");
    await views.showView(ViewConfig.SELF_INFO);
    await views.showView(ViewConfig.MAIN);
    views.closeView(ViewConfig.SURE_TIP);
    game.step(0.5);
    game.tapAt(375, 60);
    views.closeAllViewExceptMain();
    game.step(0.5);
    // Nobody serves the page.
    vi.spyOn(game.host, "reload").mockImplementationOnce((onFail) => onFail!());
    game.tap("sure_tip_view/btnSure");
    await road.see("请检查网络后重试");
    expect([game.text("sure_tip_view/desc"), game.host.fake.calls]).toEqual(["账号已在其他地方登录(-12)", []]);
    // What the platform last said of the network may be wrong.
    game.host.fake.setOnline(false);
    game.tap("sure_tip_view/btnSure");
    expect(game.host.fake.calls).toEqual(["reload"]);
  },
);
