import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { ItemPto } from "#items/item_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { MissionPto } from "#missions/mission_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import ledger from "#server/features/mines/ledger";
import { payCalls } from "#sdk/schema";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { followGuide, playGuide } from "#tests/guides";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { pointReward } from "./mine_rows";
import { MinePto } from "./mine_pto";
import { MINE_ADVERT, type MineLogEntry, mineCalls, PointKind } from "./schema";
import { nextHour } from "./work_rules";

const game = useGame({ player: "veteran" });
const own = () => MinePto.getMineInfo()!;

async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

/** Visits the first area nearby; answers with the place of a point that nobody works. */
async function visit(): Promise<number> {
  await game.open(ViewConfig.MINE_VIEW);
  await tap("btnPlunder");
  game.tap(game.cell("list", 1).find("btnGo")!);
  await game.play(1);
  return MinePto.getOhterMineInfo()!.publicMines.findIndex(({ endTime }) => !endTime) + 1;
}

test("miners pull a point home as estimated, and the log tells of it", async () => {
  await game.open(ViewConfig.MINE_VIEW);
  const { id, amount } = pointReward(own().publicMines[1]!.mineTmp)!;
  await tap("mine_2");
  expect([game.text("lblCount"), game.text("lblTime")]).toEqual(["1/2", "采集时间: 00:55"]);
  await tap("btnPlus", "btnPlus");
  expect([game.text("lblCount"), game.text("lblTime")]).toEqual(["2/2", "采集时间: 00:28"]);
  await tap("btnDispatch");
  const before = ItemPto.getItemCounts(id);
  await game.play(14);
  expect([game.text("lblLeisure"), game.get("mine_2").y < -100]).toEqual(["[6]", true]);
  await game.jump({ seconds: 20 });
  expect([game.find("mine_2"), ItemPto.getItemCounts(id) - before, isLit(RedDotConfig.MINE_LOG)]).toEqual([null, amount, true]);
  await tap("btnLog");
  expect([game.text(game.cell("list", 0)), isLit(RedDotConfig.MINE_LOG)]).toEqual([expect.stringContaining("完整采集"), false]);
});

test("a point is as far on its way as its countdown says when the player has been elsewhere", async () => {
  await game.open(ViewConfig.MINE_VIEW);
  await tap("mine_5", "btnDispatch");
  await game.leaveFor(1);
  expect([game.text("mine_5/lblCollTime"), Math.round(game.get("mine_5").y)]).toEqual(["30:54", -164]);
});

test("a refused dispatch keeps the dialog; the manager recalls and hires", async () => {
  await game.open(ViewConfig.MINE_VIEW);
  await tap("mine_1");
  game.net.refuse(mineCalls, "rpc_server_mine_dispatch", "rpc_client_mine_dispatch", "", 3, 0);
  await tap("btnDispatch");
  expect(game.toasts).toEqual(["派遣失败"]);
  await tap("btnDispatch", "btnManage", "btnRecall", "btnSure", "btnBuy", "btnSure");
  expect(game.toasts).toEqual(expect.arrayContaining(["派遣成功", "已撤回所有矿工", "购买成功"]));
  expect([game.text("lblCost"), game.text("lblLeisure"), game.text("nodeEmpty")]).toEqual(["0/600", "[9]", "暂无采集"]);
});

test("on the first visit the finger waits for the area, and leads on to robbing one of its points", async () => {
  GuideManager.ins.startTaskGuide([30, 31, 42, 43, 11301, 41]);
  await followGuide(game);
  expect([game.find("mine_collect_view"), game.toasts]).toEqual([null, ["派遣成功"]]);
});

test("a robber lights the dot until he is seen, and becomes an enemy", async () => {
  await game.command("$robbed 2");
  const { robOneId } = own().publicMines[1]!;
  expect(isLit(RedDotConfig.MINE_ROB)).toBe(true);
  await game.open(ViewConfig.MINE_VIEW);
  expect(isLit(RedDotConfig.MINE_ROB)).toBe(false);
  await game.jump({ minutes: 1 });
  await tap("btnPlunder");
  expect(MinePto.getMatchInfo()!.antiInfos.at(-1)!.oneId).toBe(robOneId);
});

test("one point of an area can be robbed, which fills the bowl", async () => {
  const place = await visit();
  await tap(`mine_other_view/mine_${place}`, "btnDispatch", `mine_other_view/mine_${(place % 6) + 1}`);
  expect(game.toasts).toContain("同个矿区同时仅能对一个资源点发起抢夺");
  await game.jump({ seconds: own().disInfos[0]!.endTime - ServerClock.serverTime + 3 });
  await game.play(2);
  expect(own().robCount).toBe(20);
  await tap("mine_other_view/btnClose", "btnReward", "btnGet");
  await receive(game);
  expect([game.text("nodeClaimed"), isLit(RedDotConfig.MINE_REWARD)]).toEqual(["已领取", false]);
  await tap("白银");
  await buyWithVouchers(game, "btnBuy");
  expect([game.find("btnBuy"), own().totalMinerNum]).toEqual([null, 10]);
});

test("a visited point whose end the server does not tell asks for it once", async () => {
  await visit();
  const area = MinePto.getOhterMineInfo()!;
  const point = { ...area.publicMines[0]!, dispatchNum: 1, endTime: ServerClock.serverTime + 5 };
  MinePto.rpc_client_goto_mine_info(0, { ...area, publicMines: [point] }, 0);
  game.net.lose(mineCalls, "rpc_server_goto_mine_info");
  await game.jump({ seconds: 9 });
  await game.play(3);
  expect(game.net.sent(mineCalls, "rpc_server_goto_mine_info").filter(([, flag]) => flag)).toHaveLength(1);
});

test("who is robbed keeps his head after a restart, and the countdown keeps clear of the miners", async () => {
  const place = await visit();
  const [head, mine] = ["mine_other_view/headImg1", `mine_other_view/mine_${place}`];
  const shown = () => game.get(head).getComponent(SpriteExtends)!.src;
  const before = shown();
  await tap(mine, "btnDispatch");
  const end = own().disInfos[0]!.endTime;
  const timeSide = () => Math.sign(game.get(`${mine}/lblCollTime`).y);
  expect(timeSide()).toBe(1);
  await game.restart();
  await game.open(ViewConfig.MINE_VIEW);
  await tap("btnManage", "btnGo");
  expect([shown(), before]).toEqual([before, expect.stringMatching(/./)]);
  await game.play(end - ServerClock.serverTime - 2);
  expect(timeSide()).toBe(-1);
});

test("an area that has not come shows no half-filled text", async () => {
  await game.open(ViewConfig.MINE_OHTER_VIEW, { mineInfo: { oneId: "nobody" } });
  expect(game.text("nodeOther")).toBe("……");
});

test("new neighbours take two questions while one is robbed, who stays; a visit that is off the list ends", async () => {
  await tap(`mine_other_view/mine_${await visit()}`, "btnDispatch", "btnPlunder");
  game.tap(game.cell("list", 2).find("btnGo")!);
  await game.play(1);
  await tap("btnPlunder", "btnRefresh", "btnSure");
  await game.see("处于抢夺中的目标将继续保留在列表中");
  await tap("btnSure");
  expect([game.text("lblTime"), game.text(game.cell("list", 1))]).toEqual([
    expect.stringMatching(/^1\d\d秒后刷新/),
    expect.stringContaining("抢夺中"),
  ]);
  await tap("mine_rob_view/btnClose");
  await game.see("当前目标已无法抢夺");
  await tap("btnSure");
  expect(game.find("mine_other_view")).toBeNull();
});

test("a refresh is announced for its price or its own advert, and not for another advert", async () => {
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  await game.open(ViewConfig.MINE_VIEW);
  const refreshes = (): number => game.toasts.filter((text) => text === "刷新成功").length;
  const ingots = ItemPto.getItemCounts(101000);
  await tap("btnRefresh", "btnSure");
  expect([refreshes(), ingots - ItemPto.getItemCounts(101000)]).toEqual([1, 200]);
  for (const advert of [MINE_ADVERT, 14]) {
    RewardAdHandler.vipPlayAd(advert);
    await game.play(1);
  }
  expect([refreshes(), game.text("lblAd"), game.text("nodeOwn")]).toEqual([2, "2/3", "专 属"]);
});

test("what tired miners have begun at night, they go on with rested", async () => {
  await game.command("$miners 10");
  const { ownerOneId, publicMines } = own();
  const rich = publicMines.findIndex(({ mineTmp }) => mineTmp % 10 === 5);
  MinePto.rpcMineDispatch(ownerOneId, PointKind.PUBLIC, rich, 2);
  await game.play(0.5);
  expect(own().disInfos[0]!.endTime - ServerClock.serverTime).toBeGreaterThan(3 * 86400);
  await game.jump({ hours: 12 });
  expect([own().energy, own().disInfos[0]!.endTime - ServerClock.serverTime < 3600]).toEqual([1000, true]);
});

test("the hours of refresh are watched from the login on", async () => {
  await game.jump({ seconds: nextHour(ServerClock.serverTime, [8]) - ServerClock.serverTime + 3 });
  await game.play(2);
  expect([isLit(RedDotConfig.MINE_REFRESH), game.net.sent(mineCalls, "rpc_server_mine_match_info").length]).toEqual([true, 1]);
});

test("the overseer collects for an hour and stops with his hire; what he looks for is remembered", async () => {
  await game.open(ViewConfig.MINE_AUTO_COLLECT);
  await tap("btnTrial", "btnStart");
  expect([game.toasts, isLit(RedDotConfig.MINE_AUTO_COLLECT_EMPTY)]).toEqual([["请先设定需要采集的设定"], true]);
  for (let row = 0; row < 6; row++) game.tap(game.cell("list", row).find("btnTick")!);
  await tap("btnStart");
  for (let minute = 0; minute < 60; minute++) await game.jump({ minutes: 1 });
  expect([own().collCount > 46, own().robCount > 19]).toEqual([true, true]);
  expect(
    game.net
      .received(mineCalls, "rpc_client_mine_multi_dispatch")
      .flat(2)
      .filter(({ ret }) => ret),
  ).toEqual([]);
  await game.jump({ days: 3 });
  await game.play(2);
  expect([MinePto.autoCollecting, own().autoEndTime]).toEqual([false, 0]);
  await game.restart();
  expect(MinePto.getAutoSelectData()[103012]).toEqual({ isSel: true });
});

test("a double tap that stops the overseer doesn't start him again", async () => {
  await game.open(ViewConfig.MINE_AUTO_COLLECT);
  await tap("btnTrial");
  game.tap(game.cell("list", 0).find("btnTick")!);
  await tap("btnStart");
  await game.open(ViewConfig.MINE_AUTO_COLLECT);
  game.tap("btnStop");
  game.step(0.1);
  game.tap("btnStart");
  expect(MinePto.autoCollecting).toBe(false);
  await game.play(0.7);
  await tap("btnStart");
  expect(MinePto.autoCollecting).toBe(true);
});

test("the guides lead through dispatching, hiring and a visit", async () => {
  await playGuide(game, 12);
  await game.play(1);
  await playGuide(game, 13);
  expect([own().disInfos.length, own().buyMinerNum, !!game.find("mine_other_view")]).toEqual([1, 2, true]);
});

test("a recall that is asked about when the work ends orders nothing; one in the manager goes out once", async () => {
  await game.open(ViewConfig.MINE_VIEW);
  await tap("mine_1", "btnDispatch", "mine_2", "btnDispatch", "mine_2", "btnRecall");
  await game.jump({ minutes: 1 });
  await game.play(1);
  await tap("btnSure", "btnManage");
  const arrive = game.net.delay(mineCalls, "rpc_server_mine_dispatch");
  await tap("btnRecall", "btnSure", "btnRecall");
  expect(game.find("sure_tip_view")).toBeNull();
  arrive();
  expect(game.net.sent(mineCalls, "rpc_server_mine_dispatch").map(([, , idx, num]) => [idx, num])).toEqual([
    [0, 1],
    [1, 1],
    [0, 0],
  ]);
});

test("another account robs the player, who sees it at once and wins the point back; the robber's log tells him", async () => {
  const rival = game.other("caocao");
  await game.open(ViewConfig.MINE_VIEW);
  rival.send(mineCalls, "rpc_server_mine_match_info", 0);
  rival.send(mineCalls, "rpc_server_mine_dispatch", own().ownerOneId, 1, 1, 1, 0);
  await game.play(3);
  expect(game.get("mine_2").y).toBeGreaterThan(0);
  await tap("mine_2", "btnDispatch");
  await game.jump({ minutes: 2 });
  expect(own().collCount).toBe(47);
  rival.send(mineCalls, "rpc_server_mine_log", 0);
  const [{ infos }] = rival.received(mineCalls, "rpc_client_mine_log").at(-1)!;
  expect(infos[0]).toMatchObject({ strTmp: 8, oneId: own().ownerOneId, targetOneId: own().ownerOneId });
});

test("a robber sets back how many miners were counted out, and a tap on its way sends nobody; who is beaten to a point sees the dialog go", async () => {
  const rival = game.other("caocao");
  const rob = (oneId: string, place: number): void => {
    rival.send(mineCalls, "rpc_server_mine_match_info", 0);
    rival.send(mineCalls, "rpc_server_mine_dispatch", oneId, 1, place - 1, 1, 0);
  };
  await game.open(ViewConfig.MINE_VIEW);
  await tap("mine_1", "btnPlus", "btnPlus");
  rob(own().ownerOneId, 1);
  await game.play(0.1);
  await tap("btnDispatch");
  expect(own().publicMines[0]).toMatchObject({ dispatchNum: 0, robNum: 1 });
  await tap("btnDispatch");
  expect(own().publicMines[0]).toMatchObject({ dispatchNum: 1, robNum: 1 });

  await tap("btnPlunder");
  game.tap(game.cell("list", 2).find("btnGo")!);
  await game.play(1);
  const { ownerOneId, publicMines } = MinePto.getOhterMineInfo()!;
  const place = publicMines.findIndex(({ endTime }) => !endTime) + 1;
  await tap(`mine_other_view/mine_${place}`);
  rival.player.of(ledger).nearby.push(ownerOneId);
  rob(ownerOneId, place);
  await game.play(0.6);
  expect(game.find("mine_collect_view")).toBeNull();
});

test("nobody is robbed before his mines open, and a first robbery leads to the cast", async () => {
  await game.beginAs("newcomer");
  const [robber, early] = ["caocao", "sunquan"].map((account) => game.other(account, "newcomer"));
  await game.command("$mission 61");
  const accounts = [game.player, early!.player].map(({ uid }) => `${uid}`);
  const found = (robberies: number): string[] => {
    Object.assign(robber!.player.of(ledger), { robCount: robberies, nextMatchTime: 0 });
    robber!.send(mineCalls, "rpc_server_mine_match_info", 0);
    const [{ infos }] = robber!.received(mineCalls, "rpc_client_mine_match_info").at(-1)!;
    return accounts.filter((id) => infos.some(({ oneId }) => oneId === id));
  };
  expect([found(0), found(1)]).toEqual([[], accounts.slice(0, 1)]);
});

test("at the hour of new neighbours a visit without miners ends", async () => {
  await game.jump({ seconds: nextHour(ServerClock.serverTime, [8]) - ServerClock.serverTime - 20 });
  await game.toMain();
  await tap(`mine_other_view/mine_${await visit()}`);
  await game.jump({ seconds: 20 });
  await game.see("当前目标已无法抢夺");
  await tap("btnSure");
  expect([game.find("mine_collect_view"), game.find("mine_other_view")]).toEqual([null, null]);
});

test.each<[Partial<MineLogEntry>, string[]]>([
  [{ strTmp: 5, name: "<b>贼</b>" }, ["我的矿场", "&lt;b&gt;贼&lt;/b&gt;抢夺了我的1级琉璃矿,获得琉璃*3"]],
  [{ strTmp: 7, oneId: "2", targetOneId: "2" }, ["我的矿场", "对%s发动攻击，%s获得胜利"]],
  [{ strTmp: 8, targetOneId: "2" }, ["%s的矿场", "%s对我发动攻击，我获得胜利"]],
])("the log words %j, and takes names as they stand", async (entry, texts) => {
  const [held] = MinePto.getLogList()!.infos;
  const infos = [
    { ...held!, mineTmp: 1001, rewards: [{ itemId: 103012, num: 3 }], targetOneName: "%s", targetOneIcon: held!.icon, ...entry },
  ];
  game.net.refuse(mineCalls, "rpc_server_mine_log", "rpc_client_mine_log", { infos, lastReadTime: 0 });
  await game.open(ViewConfig.MINE_RECORD);
  await game.play(0.5);
  for (const text of texts) expect(game.text(game.cell("list", 0))).toContain(text);
});

test("a paid hire prolongs the trial", async () => {
  await game.command("$give 101003 20000");
  await game.toMain();
  await game.open(ViewConfig.MINE_AUTO_COLLECT);
  await tap("btnTrial", "btnRenew");
  await tap("mine_auto_collect_renew_view/offer2/btnBuy", "voucher_tip_view/btnSure");
  expect(game.text("mine_auto_collect_renew_view/lblTime")).toMatch(/^9天23/);
});

test("a double tap on a hire's price pays once", async () => {
  await game.open(ViewConfig.MINE_AUTO_COLLECT);
  await tap("btnTrial", "btnRenew");
  const { x, y } = middleOf(game.get("offer2/btnBuy"));
  game.tapAt(x, y);
  game.step(0.1);
  game.tapAt(x, y);
  await game.play(1);
  expect(game.net.sent(payCalls, "rpc_server_pay_internal_buy")).toHaveLength(1);
});

test("a review build has no log, overseer or bowl", async () => {
  const review = vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  await game.open(ViewConfig.MINE_VIEW);
  review.mockRestore();
  expect(["btnLog", "btnAuto", "btnReward"].filter((name) => game.find(name))).toEqual([]);
});

test("the hours of refresh are watched from the moment that the mines open", async () => {
  await game.beginAs("newcomer");
  await game.command("$mission 61");
  await game.play(3);
  MinePto.refreshRedFlag = false;
  await game.jump({ hours: 6, minutes: 1 });
  await game.play(2);
  expect(isLit(RedDotConfig.MINE_REFRESH)).toBe(true);
});

test("the overseer's first dispatch, too, pays for a newcomer's first hire", async () => {
  await game.beginAs("newcomer");
  await game.command("$mission 67");
  await game.toMain();
  MinePto.setAutoSelectData(Object.fromEntries(MinePto.getResList().map(({ id }) => [id, { isSel: true }])));
  await game.open(ViewConfig.MINE_VIEW);
  await tap("btnAuto", "btnTrial", "btnStart", "btnManage", "btnBuy", "btnSure");
  expect(own().buyMinerNum).toBe(1);
});

test("a newcomer is guided through the mines, and does their three tasks", async () => {
  const claim = async (id: number): Promise<void> => {
    await game.command(`$mission ${id}`);
    await game.toMain();
    await tap("missionBg");
    expect(MissionPto.mainId).toBe(id + 1);
  };
  await game.beginAs("newcomer");
  await game.command("$mission 61");
  await game.toMain();
  await playGuide(game, 12);
  await game.play(1);
  await followGuide(game);
  expect([own().buyMinerNum, !!game.find("mine_other_view")]).toEqual([1, true]);
  await game.toMain();
  await tap(`mine_other_view/mine_${await visit()}`, "btnDispatch", "mine_other_view/btnClose");
  await tap(`mine_${own().publicMines.findIndex(({ endTime }) => !endTime) + 1}`, "btnDispatch");
  await game.jump({ hours: 3 });
  for (const id of [67, 73, 85]) await claim(id);
});
