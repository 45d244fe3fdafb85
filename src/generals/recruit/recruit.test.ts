/*
 * Plays the recruit screen through a simulated game: tests tap nodes by name, let time pass and
 * then compare the requests sent, the items received, the red dots and the text on screen. The
 * screen is already open when a test begins. Answers of the server can be delayed, lost, refused
 * or pushed by hand, which lets a test put a tap or a closed screen between a request and its
 * answer. Spies and global flags that a test changes are put back inside that test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EffectManager } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { ItemPto } from "#items/item_pto";
import { itemCalls } from "#items/schema";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { useGame } from "#tests/game";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { drawnGeneral } from "./drawn_general";
import { RecruitPto } from "./recruit_pto";
import { RateType } from "./recruit_rate_view";
import { RECRUIT_AD, recruitCalls } from "./schema";

const game = useGame({ player: "veteran" });

const TOKEN = 103010;
/**
 * This text appears when a reveal has ended, and a tap on the mask closes the result only from
 * then on, so tests wait for it first.
 */
const EXIT = "点击空白位置退出";
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);
/**
 * One argument list for each request: [[1, 1]] is a single request for one draw from pool 1.
 */
const draws = () => game.net.sent(recruitCalls, "rpc_server_recruit");
/**
 * Item notices have other sources as well, so only those of a draw count. The lists are joined,
 * and two draws of ten give 20 entries.
 */
const drawn = () =>
  game.net.received(itemCalls, "rpc_client_item_tips").flatMap(([source, items]) => (source === "recruit.general" ? items : []));
/**
 * Read afresh on each call, because setWish replaces the array instead of changing it.
 */
const wishes = () => RecruitPto.getRecuitInfo(1)!.wishList;

/**
 * The pause gives a view time to open before the next name is looked up. Where two taps must fall
 * together, tests call game.tap directly.
 */
async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.5);
  }
}

/**
 * Takes positions in the list of candidates, not ids: 0, 1 and 2 stand for 201005, 201006 and
 * 201007.
 */
async function wishFor(...candidates: number[]): Promise<void> {
  await tap("btnWish");
  for (const index of candidates) game.tap(game.cell("genList", index));
}

beforeEach(() => game.open(ViewConfig.RECRUIT_VIEW));

test("the free draw costs nothing, can't be closed while its card turns, and is back the next day", async () => {
  const tokens = ItemPto.getItemCounts(TOKEN);
  // Ten draws have no dot yet, because the player can't pay for them.
  expect([isRed(RedDotConfig.RECRUIT_FREE), isRed("RecruitOnly|1|1"), isRed("RecruitOnly|1|10")]).toEqual([true, true, false]);
  await tap("btn1");
  // This tap comes while the first draw is under way and must not send a second request.
  game.tap("btn1");
  expect([draws(), game.find("btnBack")]).toEqual([[[1, 1]], null]);
  await game.until(() => game.find("recruit_result_view"));
  // The result is there but its card still turns, so this tap must do nothing; the one after the
  // exit text closes it.
  await tap("nodeMask");
  await game.see(EXIT);
  await tap("nodeMask");
  expect([game.find("recruit_result_view"), ItemPto.getItemCounts(TOKEN), isRed(RedDotConfig.RECRUIT_FREE)]).toEqual([null, tokens, false]);
  // A new day makes RecruitPto ask for the state again, and that state brings the free draw back.
  await game.jump({ days: 1 });
  await game.see("本次免费");
});

test("ten cards show their own entries, keep the guarantee and earn the count reward; the result draws again", async () => {
  await game.command(`$give ${TOKEN} 13`);
  await game.play(7);
  expect(isRed("RecruitOnly|1|10")).toBe(true);
  await tap("btn10");
  await game.see(EXIT);
  await game.play(0.5);
  const generals = drawn().map((entry) => drawnGeneral(entry)!);
  // The guarantee has to be kept within the first eight cards, not just somewhere among the ten.
  expect(generals.slice(0, 8).map(({ row }) => row.quality)).toContain(8);
  // Cards drop in a shuffled order, yet card i must show entry i. Fragments add their number to
  // the name.
  for (const [i, { row, fragments }] of generals.entries())
    expect(game.text(`item${i + 1}/generalName`)).toBe(fragments ? `${row.name}碎片*${fragments}` : row.name);
  // The path picks the button inside the result, since the recruit screen has a btn10 of its own.
  await tap("btnRecruit1/btn10");
  await game.see(EXIT);
  expect([drawn().length, ItemPto.getItemCounts(TOKEN), isRed(RedDotConfig.RECRUIT_AWARD)]).toEqual([20, 0, true]);
  await tap("nodeMask");
  expect(game.find("btnUp/upRed")).not.toBeNull();
  const chests = ItemPto.getItemCounts(200151);
  await tap("btnUp");
  expect([ItemPto.getItemCounts(200151), game.text("desc"), isRed(RedDotConfig.RECRUIT_AWARD)]).toEqual([
    chests + 1,
    "再点将18次可领取奖励",
    false,
  ]);
});

test("no other draw is asked for until the first is answered", async () => {
  await game.command(`$give ${TOKEN} 13`);
  await game.play(7);
  game.tap("btn1");
  // No time passes between the two taps, so the first request is still open.
  game.tap("btn10");
  await game.see(EXIT);
  expect(draws()).toEqual([[1, 1]]);
});

test("the buttons also rest after drawing again", async () => {
  await tap("btn1");
  await game.see(EXIT);
  // With the answer held back, the tap on the screen's own btn1 falls between the second request
  // and its answer.
  const arrive = game.net.delay(recruitCalls, "rpc_server_recruit");
  await tap("btnRecruit1/btn1", "btn1");
  arrive();
  // One request is the first draw, the other the repeated one; a third would come from the tap in
  // between.
  expect(draws()).toHaveLength(2);
});

test("the buttons also rest after an advert", async () => {
  const spies = [vi.spyOn(ClientConfig, "isSupportAds", "get"), vi.spyOn(YuekaPto, "isJumpAdv", "get")];
  for (const spy of spies) spy.mockReturnValue(true);
  // Opened again so that the screen is set up under the mocked getters, not the real ones that
  // applied before the test.
  await game.open(ViewConfig.RECRUIT_VIEW);
  // Without these two messages the screen goes on waiting, so the tap on btn1 meets resting
  // buttons.
  game.net.lose(itemCalls, "rpc_client_item_tips");
  game.net.lose(recruitCalls, "rpc_client_recruit");
  await tap("btnAd", "btn1");
  for (const spy of spies) spy.mockRestore();
  // The lost notice still counts as received, while btn1 has sent nothing.
  expect([drawn().length, draws()]).toEqual([1, []]);
});

test.each(["0", "1"])("results that come together are shown one after the other (animations skipped: %s)", async (skip) => {
  game.host.storage.set("recruit_skip_ani", skip);
  const ids = [201001, 202012, 202003];
  // All three arrive before the first is shown, so two of them have to queue.
  for (const id of ids) EventManager.Instance.emit(EventConfig.UPDATE_RECRUIT_RESULT, [{ id, amount: 1 }]);
  for (const id of ids) {
    await game.see(EXIT);
    // Drawing again is offered on the last result alone, when nothing waits behind it.
    expect([game.text("node1/generalName"), !!game.find("btnRecruit1")]).toEqual([
      drawnGeneral({ id, amount: 1 })!.row.name,
      id === 202003,
    ]);
    await tap("nodeMask");
  }
  expect(game.find("recruit_result_view")).toBeNull();
});

test.each([
  [[201001, 999999], "01"],
  [[201001, 202003], "02"],
  [[202003, 302012], "03"],
])("the light over the altar tells the best of %j", async (ids, variant) => {
  const showEft = vi.spyOn(EffectManager.Instance, "showEft");
  EventManager.Instance.emit(
    EventConfig.UPDATE_RECRUIT_RESULT,
    ids.map((id) => ({ id, amount: 1 })),
  );
  // The light is chosen while the event is being emitted, so the call can be read without waiting.
  // An unknown id does not raise the variant.
  const [name] = showEft.mock.calls[0]!;
  showEft.mockRestore();
  expect(name).toBe(`tx_ui_dj_ck2_${variant}`);
  await game.see(EXIT);
});

test("too few tokens lead to the quick purchase, and guides find the button itself", async () => {
  await tap("btn10");
  expect([draws(), !!game.find("item_fast_buy_view")]).toEqual([[], true]);
  const named: boolean[] = [];
  // Collects every node named btn10, so a wrapper that kept the name would show up as a second
  // entry. The void drops the number that push returns.
  game.get("recruit_view").walk((node) => void (node.name === "btn10" && named.push(!!node.getComponent(Button))));
  expect(named).toEqual([true]);
});

test("an advert is worth a draw, shown at once when animations are off", async () => {
  await tap("btnTick");
  RewardAdHandler.vipPlayAd(RECRUIT_AD);
  await game.until(() => drawn().length);
  // Far shorter than an animated reveal, so the text can only be there if the cards were written
  // at once.
  await game.play(0.4);
  expect(game.text()).toContain(EXIT);
});

test("while an advert is left its dot stays, though the client's clock lags behind the server's", async () => {
  game.step(0.5);
  await game.restart();
  // Sets up the lag: the server's time must be ahead of the client's before the advert is played.
  await game.until(() => game.server.now() > ServerClock.serverTime);
  RewardAdHandler.vipPlayAd(RECRUIT_AD);
  game.step();
  expect([RewardAdHandler.getAdLeftPlayCnt(RECRUIT_AD), isRed(RedDotConfig.RECRUIT_AD)]).toEqual([1, true]);
  await game.play(3);
});

test("a draw is still shown when the screen goes during the intro, without a way to draw again", async () => {
  await tap("btn1");
  // Closed after the answer but before the cards; the result must come anyway, and without a
  // screen behind it there is no repeat button.
  ViewManager.Instance.closeView(ViewConfig.RECRUIT_VIEW);
  await game.see(EXIT);
  expect(game.find("btnRecruit1")).toBeNull();
});

test.each([
  [false, "recruit_result_view"],
  [true, "item_get_view"],
])("who leaves before the answer still sees whom the draw has brought; in a battle (%s) after it", async (fighting, shown) => {
  const arrive = game.net.delay(recruitCalls, "rpc_server_recruit");
  await tap("btn1");
  await game.toMain();
  GameConst.IS_IN_BATTLE = fighting;
  arrive();
  await game.play(1);
  // Outside a battle the result is up within the second; during one it is held back.
  expect(!!game.find(shown)).toBe(!fighting);
  // Ends the battle for the second case, which lets the held result appear, and resets the flag
  // for later tests.
  GameConst.IS_IN_BATTLE = false;
  const { name } = drawnGeneral(drawn()[0]!)!.row;
  await game.until(() => game.find(shown) && game.text(shown).includes(name));
  expect(game.find("btnRecruit1")).toBeNull();
});

test.each([
  ["an unknown item", [999999], "0"],
  ["an item of no general first", [TOKEN, 202012, 202012], "0"],
  ["only unknown items, unanimated", [999999, 999998], "1"],
])("a result with %s can be closed", async (_, ids, skip) => {
  game.host.storage.set("recruit_skip_ani", skip);
  await game.open(ViewConfig.RECRUIT_RESULT_VIEW, { items: ids.map((id) => ({ id, amount: 1 })) });
  // The limit of 4 is below LONGEST_REVEAL, so a reveal that ends only through that fallback fails
  // here.
  await game.until(() => game.text().includes(EXIT), "The reveal never ended", 4);
  await tap("nodeMask");
  expect(game.find("recruit_result_view")).toBeNull();
});

test("wishes fill the first empty slot, and are announced only once the server has saved them", async () => {
  // Four slots take the first four candidates, and the fifth tap only brings the toast.
  await wishFor(0, 1, 2, 3, 4);
  expect(game.toasts).toContain("最多选择4名武将");
  // Tapping candidate 1 again empties the second slot, and candidate 5 then fills it: 201006 gives
  // way to 201010.
  for (const index of [1, 5]) game.tap(game.cell("genList", index));
  const release = game.net.delay(recruitCalls, "rpc_client_recruit_wish_list");
  await tap("recruit_wish_view/btnClose");
  expect(game.toasts).not.toContain("心愿成功启用");
  release();
  await game.play(0.5);
  expect(game.toasts).toContain("心愿成功启用");
  expect([wishes(), game.text("lblWish"), isRed(RedDotConfig.RECRUIT_WISH)]).toEqual([[201005, 201010, 201007, 201008], "已启用", false]);
});

test("a refused wish list gives way to the former one", async () => {
  // The list holds as soon as it is sent, so the refusal has to bring back the four empty slots.
  game.net.refuse(recruitCalls, "rpc_server_recruit_wish_list", "rpc_client_recruit_wish_list", 0);
  await wishFor(0, 1, 2, 3);
  await tap("recruit_wish_view/btnClose");
  expect([wishes(), game.toasts.includes("心愿成功启用")]).toEqual([[0, 0, 0, 0], false]);
});

const [NONE, FULL, HALF] = [
  [0, 0, 0, 0],
  [201005, 201006, 201007, 201008],
  [201009, 201010, 0, 0],
];
// In the second case FULL is accepted and becomes the fallback of HALF; HALF is then refused, so
// FULL holds. In the last case both are refused and the fallback goes all the way back to NONE.
// Toasts tell of the newest list only.
test.each([
  { lists: [FULL, HALF], results: [1, 1], held: HALF, toasts: [] },
  { lists: [FULL, HALF], results: [1, 0], held: FULL, toasts: ["心愿单保存失败"] },
  { lists: [HALF, FULL], results: [0, 1], held: FULL, toasts: ["心愿成功启用"] },
  { lists: [HALF, FULL], results: [0, 0], held: NONE, toasts: ["心愿单保存失败"] },
])("two wish lists before the first answer, answered with $results", async ({ lists, results, held, toasts }) => {
  for (const list of lists) {
    // Keeps the server from answering by itself, so that both lists are open when the results are
    // pushed below.
    game.net.refuse(recruitCalls, "rpc_server_recruit_wish_list");
    RecruitPto.setWish(1, list);
  }
  for (const result of results) game.net.push(recruitCalls, "rpc_client_recruit_wish_list", result);
  await game.play(0.5);
  expect([wishes(), game.toasts, game.text("lblWish")]).toEqual([held, toasts, held === FULL ? "已启用" : "未启用"]);
});

test("an incomplete wish list is saved after a question", async () => {
  await wishFor(0, 1, 2);
  await tap("recruit_wish_view/btnClose");
  expect(game.text()).toContain("需选择4名武将才能启用心愿单");
  await tap("btnSure");
  // The list is saved with its empty slot but not enabled, hence no toast of success.
  expect([wishes(), game.text("lblWish"), game.toasts]).toEqual([[201005, 201006, 201007, 0], "未启用", []]);
});

// Chances are parts of 10000, so 8667 reads 86.67%. A row that doesn't exist gives no lines and so
// no match.
test.each([
  [RateType.Recruit, 1, "86.67% 10% 3.33%"],
  [RateType.war, 1, "40% 30% 20% 8% 2%"],
  [RateType.Recruit, 7, undefined],
])("the odds of type %i, row %i", async (type, id, shown) => {
  const view = await game.open(ViewConfig.RECRUIT_RATE, { type, id });
  expect(
    game
      .text(view)
      .match(/[\d.]+%/g)
      ?.join(" "),
  ).toBe(shown);
});
