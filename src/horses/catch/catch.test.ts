import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { ClientConfig } from "#core/settings/client_config";
import { ItemPto } from "#items/item_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { HorsePto } from "../horse_pto";
import { horseCalls } from "../schema";
import { catchCalls, RefreshKind } from "./schema";

const game = useGame({ player: "veteran" });
const plain = (name: string): string => game.text(name).replace(/<[^>]*>/g, "");
const lassos = (): number => ItemPto.getItemCounts(106001);
const offers = (): number[] => HorsePto.catchInfo!.hList.map(({ tmpId }) => tmpId);
const refreshes = () => game.net.sent(catchCalls, "rpc_server_horse_catch_list_refresh").flat();
const catches = () => game.net.sent(catchCalls, "rpc_server_horse_catch").flat();

async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

async function openField(): Promise<void> {
  await game.open(ViewConfig.HORSE_CATCH);
  await game.see("枣红马");
}

test("a tamed horse is paid, revealed and marked; a second of its kind asks first", async () => {
  await openField();
  const before = lassos();
  await tap("item1/btnCatch");
  // Not before its effect has come to the horse.
  expect(game.find("itemList")).toBeNull();
  await game.until(() => game.find("itemList"));
  expect([before - lassos(), game.text("itemList"), HorsePto.getListByTmpId(250203).length]).toEqual([30, "枣红马", 1]);
  await tap("lblTips");
  expect([game.text("item1/imgCatched"), game.find("item1/btnCatch"), !!game.find("item1/imgHave")]).toEqual(["已驯服", null, true]);
  expect(isLit(RedDotConfig.HORSE_CATCH_1)).toBe(true);
  await tap("item2/btnCatch");
  await game.see("已拥有该坐骑");
  await tap("btnSure");
  expect([game.net.sent(catchCalls, "rpc_server_horse_accquire"), isLit(RedDotConfig.HORSE_CATCH_1)]).toEqual([[[1], [2]], false]);
});

test("a full bag offers slots in place of the horse", async () => {
  while (!HorsePto.isBagFulled()) await game.command("$horse 250201");
  await openField();
  await tap("item1/btnCatch");
  await game.see("永久解锁坐骑空位*5");
  await tap("btnCancel");
  expect([game.toasts, HorsePto.isBagFulled(), game.net.sent(catchCalls, "rpc_server_horse_accquire")]).toEqual([["解锁成功"], false, []]);
});

test("whoever taps on for a horse while the bag is full doesn't pay for slots", async () => {
  while (!HorsePto.isBagFulled()) await game.command("$horse 250201");
  await openField();
  for (const offer of ["item1", "item2", "item3"]) {
    const place = middleOf(game.get(`${offer}/btnCatch`));
    await game.tapOn(place, 3);
    expect([game.text("sure_tip_view"), HorsePto.isBagFulled()]).toEqual([expect.stringContaining("开启空位"), true]);
    ViewManager.Instance.closeView(ViewConfig.SURE_TIP);
    await game.play(1);
  }
});

test("the free refresh asks while a legendary horse waits, and comes back the next day", async () => {
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(false);
  await openField();
  expect([game.text("btnCommon"), isLit(RedDotConfig.HORSE_CATCH_FREE)]).toEqual(["本次免费", true]);
  await tap("btnCommon");
  expect(refreshes()).toEqual([]);
  await tap("btnSure");
  await game.command("$offers 250201 250202 250203");
  await tap("btnCommon");
  expect([refreshes(), game.text("btnCommon"), game.text("lblFree"), isLit(RedDotConfig.HORSE_CATCH_FREE)]).toEqual([
    [1],
    "普通刷新",
    "0/1",
    false,
  ]);
  await game.jump({ days: 1 });
  await game.see("本次免费");
});

test("whoever has called for other horses doesn't tame one of them unseen in place of the one that is still shown", async () => {
  await openField();
  const arrive = game.net.delay(catchCalls, "rpc_server_horse_catch_list_refresh");
  await tap("btnCommon", "btnSure", "item1/btnCatch");
  expect(game.net.sent(catchCalls, "rpc_server_horse_accquire")).toEqual([]);
  arrive();
  await game.play(1);
  await tap("item1/btnCatch");
  expect(game.net.sent(catchCalls, "rpc_server_horse_accquire")).toEqual([[1]]);
});

test("nor does an advert's refresh leave a moment for it", async () => {
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  await game.command("$card 1");
  await openField();
  await tap("btnCommon", "btnSure");
  await game.command("$offers 250203 250202 250201");
  const arrive = game.net.delay(catchCalls, "rpc_client_horse_catch_info");
  await tap("btnCommon", "item1/btnCatch");
  expect(game.net.sent(catchCalls, "rpc_server_horse_accquire")).toEqual([]);
  arrive();
});

test("the field shows its horses with the server's answer, and none is sent away before", async () => {
  const arrive = game.net.delay(catchCalls, "rpc_server_horse_catch_info");
  await game.open(ViewConfig.HORSE_CATCH);
  await tap("btnCommon", "btnAdvance");
  expect([game.find("item1"), game.find("sure_tip_view"), refreshes()]).toEqual([null, null, []]);
  arrive();
  await game.see("枣红马");
  await tap("btnAdvance", "btnSure");
  expect(refreshes()).toEqual([RefreshKind.ADVANCED]);
});

test("adverts refresh three times, and each counts", async () => {
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  await game.command("$card 1");
  await openField();
  const [before, counters] = [HorsePto.refreshCnt, [] as string[]];
  for (let i = 0; i < 5; i++) {
    await game.command("$offers 250201 250202 250203");
    await tap("btnCommon");
    counters.push(game.text("lblFree"));
  }
  expect([counters, HorsePto.refreshCnt - before, refreshes()]).toEqual([["3/3", "2/3", "1/3", "0/3", "0/3"], 4, [1]]);
});

test("a double tap uses up one of the adverts that a card spares", async () => {
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  await game.command("$card 1");
  await openField();
  await game.command("$offers 250201 250202 250203");
  await tap("btnCommon");
  await game.command("$offers 250201 250202 250203");
  for (let taps = 2; taps; taps--) {
    game.tap("btnCommon");
    game.step(0.1);
  }
  expect(game.text("lblFree")).toBe("2/3");
});

test("with the lifetime card the twentieth advanced refresh brings a legendary horse, and in the end the wished one", async () => {
  await openField();
  expect(plain("horse_catch_view/lblDesc")).toBe("刷新20次后，必定出现传说坐骑(开通终身卡权益)");
  await game.command("$card 2");
  await tap("btnBreak");
  expect([game.text("horse_wish_view/lblName"), plain("lblTimes")]).toEqual(["赤兔", "再出现3次传说坐骑必定为心愿坐骑"]);
  game.tap(game.cell("list", 4));
  game.net.refuse(catchCalls, "rpc_server_horse_catch_set", "rpc_client_horse_catch_set", 0);
  await tap("btnSure", "btnSure");
  expect([game.toasts.at(-1), game.find("horse_wish_view"), plain("horse_catch_view/lblDesc")]).toEqual([
    "设置成功",
    null,
    "刷新8次后，必定出现传说坐骑",
  ]);
  const [before, seen] = [lassos(), [] as number[][]];
  for (let i = 0; i < 68; i++) {
    game.tap("btnAdvance");
    await game.play(0.4);
    if (refreshes().length === i) await tap("btnSure");
    seen.push(offers());
  }
  expect([before - lassos(), seen[7]![1]! > 250500, seen.flat().includes(250505)]).toEqual([680, true, true]);
});

test("a state without offers keeps those that stand", async () => {
  await openField();
  game.net.push(catchCalls, "rpc_client_horse_catch_info", 250502, 0, 1, 0, 1, [], 0);
  await game.play(0.1);
  await tap("btnBreak");
  expect([offers(), game.text("horse_wish_view/lblName"), plain("lblTimes")]).toEqual([
    [250203, 250402, 250506],
    "的卢",
    "下次出现传说坐骑必定为心愿坐骑",
  ]);
});

test("before the first state there is no wish and nothing to refresh", async () => {
  HorsePto.catchInfo = undefined;
  game.net.lose(catchCalls, "rpc_client_horse_catch_info");
  await game.open(ViewConfig.HORSE_CATCH);
  await tap("btnCommon", "btnAdvance", "btnBreak");
  expect([refreshes(), game.find("mountMask"), game.text("horse_wish_view/lblName")]).toEqual([[], null, "赤兔"]);
});

test("odds keep their decimals, and an offer's skill reads as on the wish screen", async () => {
  await game.command("$offers 250203 250402 250501");
  await openField();
  await tap("btnTips1");
  expect(game.text(game.cell("list", 2)).split(/\s+/)).toEqual(["卓越", "9.5%", "28%"]);
  await tap("horse_catch_rate_view/btnClose", "btnBreak");
  const wished = plain("horse_wish_view/lblDesc");
  await tap("horse_wish_view/btnClose", "item3/btnTips");
  expect(plain("horse_catch_pre_view/lblDesc")).toBe(wished);
});

test("a horse that is caught while the dialog falls away is revealed in a new one", async () => {
  await game.open(ViewConfig.HORSE_GET, ["nobody"]);
  const arrive = game.net.delay(catchCalls, "rpc_server_horse_catch");
  game.tap("btnAdvance");
  ViewManager.Instance.closeView(ViewConfig.HORSE_GET);
  await game.play(0.1);
  arrive();
  await game.play(1);
  expect(game.text("itemList")).toBe(HorsePto.getHorseTmp(HorsePto.getHorseList().at(-1)!.tmpId)!.name);
});

test("the reveal passes over an unknown horse, and takes no catch while its effect plays", async () => {
  await game.open(ViewConfig.HORSE_GET, ["nobody"]);
  expect(game.find("nodeMask")).toBeNull();
  game.tap("btnAdvance");
  await game.until(() => game.find("nodeMask"));
  await tap("btnCommon");
  expect(catches()).toEqual([2]);
  await game.until(() => !game.find("nodeMask"));
  expect(game.text("itemList")).toBe(HorsePto.getHorseTmp(HorsePto.getHorseList().at(-1)!.tmpId)!.name);
  await tap("btnCommon");
  expect(catches()).toEqual([2, 1]);
});

test("a caught horse is revealed also when the server sends it only after its answer", async () => {
  await game.open(ViewConfig.HORSE_GET, ["nobody"]);
  const arrive = game.net.delay(horseCalls, "rpc_client_horse_update");
  await tap("btnAdvance");
  arrive();
  await game.until(() => game.find("itemList"));
  expect(game.text("itemList")).toBe(HorsePto.getHorseTmp(HorsePto.getHorseList().at(-1)!.tmpId)!.name);
});
