/*
 * Plays the prayer event through its screens, by tapping nodes and then comparing what is shown,
 * what was sent and what the player owns. The helper open hands out charms and enters the draw
 * tab. Through game.net single messages are delayed, lost, refused or pushed, which puts the list
 * of items and the draw's answer in a chosen order. The waits are tied to the run in
 * act_talent_view, which reveals the hits after 0.75 seconds and ends after 1.95; a change of
 * those times can break tests here.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { Label } from "#engine/text/label";
import { itemCalls } from "#items/schema";
import { Mission_Type } from "#missions/mission_const";
import prayer from "#server/features/activities/prayer";
import { countOf, take } from "#server/features/items/items";
import { openTab, own, received } from "#tests/events";
import missions from "#server/features/missions/missions";
import { rowOf } from "#server/features/missions/rules";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { ActTalentPto } from "./act_talent_pto";
import { prayerCalls } from "./schema";

const game = useGame({ player: "veteran" });
const CHARM = 112013;
const draws = () => game.net.sent(prayerCalls, "rpc_server_draw_act_draw");
/**
 * Gives the indexes of the lit cells, in the same numbering as the hits of an answer.
 */
const lit = () => game.get("nodeGrid").children.flatMap((cell, i) => (cell.find("light")!.active ? i : []));

async function open(charms: number): Promise<void> {
  if (charms) await own(game, { [CHARM]: charms });
  await openTab(game, ViewConfig.ACT_TALENT_MENU, 1, "act_talent_view");
}

test("five different lanterns light up, then those that were hit, and only then the rewards come", async () => {
  await open(25);
  game.tap("btnAdvance");
  const lights = new Set<string>();
  // The 90 frames have to end while the hits still shine, or the comparison with lit() below would
  // find other lanterns or none.
  for (let frame = 0; frame < 90; frame++) {
    game.step();
    if (lit().length) lights.add(lit().join());
  }
  const hits = game.net.received(prayerCalls, "rpc_client_draw_act_draw")[0]![2];
  // A text without a comma stands for a moment with one lantern lit. The set keeps each such
  // lantern once, so five entries mean five different ones. Ten hits may repeat a cell, hence the
  // second set.
  expect([[...lights].filter((cells) => !cells.includes(",")).length, lit()]).toEqual([5, [...new Set(hits)].sort()]);
  // A tap during the run must send no further draw: the one request is still the draw of ten.
  game.tap("btnCommon");
  expect([game.find("item_get_view"), draws()]).toEqual([null, [[10, 1]]]);
  const cells = ActTalentPto.actCfg!.drawWeight;
  // The rewards keep the order of the hits, and a cell hit twice is listed twice. The second
  // element of a drawWeight entry maps an item's id to its amount.
  expect((await received(game)).map(({ id, amount }) => ({ [id]: amount }))).toEqual(hits.map((hit) => cells[hit]![1]));
  // Ten of the 25 charms are spent, which leaves 15.
  expect([lit(), countOf(game.player, CHARM), game.text("lblScore")]).toEqual([[], 15, "22/200"]);
});

test("nine charms pay for one draw and not for ten; a refused draw shows nothing and leaves the tab ready", async () => {
  await open(9);
  const colorOf = (button: string) => game.get(`${button}/lblPrice`).getComponent(Label)!.color.toLowerCase();
  expect([colorOf("nodeOne"), colorOf("nodeTen")]).toEqual(["#fff263", "#ff4d37"]);
  expect([isLit(RedDotConfig.ACT_TALENT_DO_1), isLit(RedDotConfig.ACT_TALENT_DO_10)]).toEqual([true, false]);
  game.net.refuse(prayerCalls, "rpc_server_draw_act_draw", "rpc_client_draw_act_draw", 1, 1, [], 0);
  // Holding back the answer lets the second tap fall into the wait for the first; it must not send
  // a draw of its own.
  const answer = game.net.delay(prayerCalls, "rpc_client_draw_act_draw");
  game.tap("btnCommon");
  game.tap("btnCommon");
  answer();
  await game.play(0.3);
  expect(lit()).toEqual([]);
  game.tap("btnTick");
  game.tap("btnCommon");
  // Half a second is shorter than the run, so a dialog by then shows that the tick box has skipped
  // it. Two requests in all: the refused one and this one.
  await game.play(0.5);
  expect([draws().length, !!game.find("item_get_view")]).toEqual([2, true]);
  await receive(game);
  // Eight charms are left after the paid draw, too few for ten, so the count of requests stays at
  // two.
  game.tap("btnAdvance");
  await game.play(0.5);
  expect(draws()).toHaveLength(2);
});

// With 0.3 the answer arrives first and the tab is left in mid-run; with 0 the tab is left while
// the request is still held back.
test.each([
  ["during the run", 0.3],
  ["before the answer", 0],
])("what is won is shown although the player leaves the tab %s", async (_, seconds) => {
  await open(1);
  const arrive = game.net.delay(prayerCalls, "rpc_server_draw_act_draw");
  game.tap("btnCommon");
  if (seconds) arrive();
  await game.play(seconds);
  game.tap("任 务");
  if (!seconds) arrive();
  expect(await received(game)).toHaveLength(1);
  // Back on the draw tab, three seconds would be enough for a whole run, so a leftover one would
  // show itself here.
  game.tap(game.cell("itemTap", 0));
  await game.play(3);
  expect([lit(), game.find("item_get_view")]).toEqual([[], null]);
});

test("neither another rewards dialog nor a second list takes the place of what a draw has won", async () => {
  await open(10);
  game.tap("btnAdvance");
  await game.play(0.3);
  // Comes in mid-run as a second list of the same draw. It must wait for the end and then get a
  // dialog of its own, after the ten rewards.
  game.net.push(itemCalls, "rpc_client_item_tips", "drawAct.draw", [{ id: 103010, amount: 7 }], []);
  game.net.push(prayerCalls, "rpc_client_draw_act_draw", 1, 1, [4], 1);
  game.net.push(itemCalls, "rpc_client_item_tips", "mail.attach", [{ id: 101000, amount: 9 }], []);
  // Together with the 0.3 seconds before, this passes the run's end at 1.95.
  await game.play(2);
  expect(await received(game)).toEqual([{ id: 101000, amount: 9 }]);
  expect(await received(game)).toHaveLength(10);
  expect(await received(game)).toEqual([{ id: 103010, amount: 7 }]);
});

test("rewards wait for a slow answer, and the lanterns never run for nothing", async () => {
  await open(2);
  let answer = game.net.delay(prayerCalls, "rpc_client_draw_act_draw");
  game.tap("btnCommon");
  await game.play(3);
  // The wait before rewards are shown without an answer must therefore be longer than three
  // seconds.
  expect(game.find("item_get_view")).toBeNull();
  answer();
  await game.play(0.3);
  expect([lit().length, game.find("item_get_view")]).toEqual([1, null]);
  expect(await received(game)).toHaveLength(1);
  answer = game.net.delay(prayerCalls, "rpc_client_draw_act_draw");
  game.tap("btnCommon");
  // This time the answer is held until the rewards have been shown without it. Coming late, it
  // finds nothing won and must light no lantern.
  expect(await received(game)).toHaveLength(1);
  answer();
  await game.play(0.3);
  expect(lit()).toEqual([]);
});

test("what is won is shown although the draw's own answer is lost", async () => {
  await open(1);
  game.net.lose(prayerCalls, "rpc_client_draw_act_draw");
  game.tap("btnCommon");
  expect(await received(game)).toHaveLength(1);
  // Plays on after the rewards, so that anything still scheduled comes due within the test.
  await game.play(5);
});

test("new counters make boxes claimable, and one tap claims them all; any other box explains its reward", async () => {
  await open(0);
  const { data } = game.player.of(prayer);
  // Object.assign changes the server's own record as well as the message, so the claim that
  // follows is judged by the same 100 points.
  game.net.push(prayerCalls, "rpc_client_draw_act_act_data", Object.assign(data, { amount: 100 }));
  await game.play(0.1);
  const strip = game.get("boxNode");
  // The shares are those of the targets 20, 50, 100, 150 and 200. With 100 points the first three
  // are reached, which is why one tap below brings three rewards.
  expect(strip.children.map(({ x }) => x / strip.width)).toEqual([0.1, 0.25, 0.5, 0.75, 1].map((share) => expect.closeTo(share)));
  expect(isLit(RedDotConfig.ACT_TALENT_TARGET)).toBe(true);
  game.tap(strip.children[1]!);
  expect(await received(game)).toHaveLength(3);
  expect([ActTalentPto.taas!.map(({ status }) => status), isLit(RedDotConfig.ACT_TALENT_TARGET)]).toEqual([[2, 2, 2, 0, 0], false]);
  // The fourth box is not reached yet, so a tap names its reward instead of claiming it.
  game.tap(strip.children[3]!);
  await game.see("红将碎片宝箱");
});

test("a full guarantee brings its reward, and its bar goes with the last one", async () => {
  await open(1);
  expect(game.text("reward2")).toContain("限量0/6\n12/300");
  // One draw short of the 300 that bring the guaranteed reward, and one reward short of the limit
  // of six.
  Object.assign(game.player.of(prayer).data, { limitSafeCnt: 5, limitSafeTrigger: 299 });
  game.tap("btnCommon");
  expect(await received(game)).toEqual([{ id: 200191, amount: 1 }]);
  expect([game.text("reward2/lblLimit"), game.find("pbDraw")]).toEqual(["限量6/6", null]);
});

test("gifts are free, for ingots or for money; the next day brings them and the missions anew", async () => {
  await openTab(game, ViewConfig.ACT_TALENT_MENU, 2, "act_talent_mission_view");
  game.tap("btnGet");
  await receive(game);
  game.tap("res/btnAdd");
  await game.see("次日0点重置礼包");
  game.tap("免费");
  await receive(game);
  game.tap("2500");
  await receive(game);
  await buyWithVouchers(game, "￥6");
  expect([countOf(game.player, CHARM), isLit(RedDotConfig.ACT_TALENT_GIFT), isLit(RedDotConfig.ACT_TALENT_MISSION)]).toEqual([
    9,
    false,
    false,
  ]);
  // Takes away all of the item that the gift costs, to get the toast for too few ingots.
  take(game.player, { 101000: countOf(game.player, 101000) });
  await game.play(0.1);
  game.tap("2500");
  await game.play(0.1);
  // The two requests are the free gift and the first one for 2500. The attempt without ingots sent
  // none, and the purchase for money does not go through this call.
  expect([game.toasts.at(-1), game.net.sent(prayerCalls, "rpc_server_draw_act_gift_buy").length]).toEqual(["元宝不足。", 2]);
  await game.command("$day 1");
  await game.see("每日限购0/4");
  expect([isLit(RedDotConfig.ACT_TALENT_GIFT), isLit(RedDotConfig.ACT_TALENT_MISSION)]).toEqual([true, true]);
});

test("the end closes the menu and puts the dots out", async () => {
  await open(10);
  // The end is set in whole seconds, at most three ahead. The menu must still be there after one
  // second and be gone after five.
  game.net.push(prayerCalls, "rpc_client_draw_act_act_info", { ...ActTalentPto.taInfo!, endTs: Math.floor(ServerClock.serverTime) + 3 });
  await game.play(1);
  expect(game.find("act_talent_menu_view")).not.toBeNull();
  await game.play(4);
  expect([game.find("act_talent_menu_view"), isLit(RedDotConfig.ACT_TALENT)]).toEqual([null, false]);
});

test("the end that came with the login is met without a word from the server", async () => {
  await open(10);
  game.net.lose(prayerCalls, "rpc_client_draw_act_act_info");
  // Jumps two seconds past the end. As the server's message is lost, the client has to act on the
  // endTs it already holds.
  await game.jump({ seconds: ActTalentPto.taInfo!.endTs - ServerClock.serverTime + 2 });
  await game.play(1);
  expect([!!game.find("act_talent_menu_view"), isLit(RedDotConfig.ACT_TALENT)]).toEqual([false, false]);
});

test("the server clears the charms at the end, and the next edition has its own", async () => {
  await open(10);
  await game.command("$phase prayer over");
  await game.play(0.5);
  expect([game.find("act_talent_menu_view"), isLit(RedDotConfig.ACT_TALENT), countOf(game.player, CHARM)]).toEqual([null, false, 0]);
  await game.command("$phase prayer open");
  await open(0);
  // The tab is opened without charms, and its texts must come from the new edition: the name of
  // its item and a guarantee of 100 draws instead of 300.
  expect([game.text("lblTips"), game.text("reward2/lblDrawCnt")]).toEqual(["活动结束时，清空白虎祈福符", "0/100"]);
});

test("a newcomer gets the events' dots with their unlock", async () => {
  await game.beginAs("newcomer");
  const dots = () => [RedDotConfig.ACT_TALENT, RedDotConfig.ACT_HORSE, RedDotConfig.MILLION_FORGE, RedDotConfig.COMLIANCE].map(isLit);
  expect(dots()).toEqual([false, false, false, false]);
  await game.command("$open");
  await game.until(() => dots().every(Boolean));
});

test("who has no horses yet prays for generals while others pray for horses, to the event's end", async () => {
  await game.beginAs("newcomer");
  // Nor may missions of an event that is closed to the player send its tokens by mail.
  const types = [Mission_Type.ACT_TALENT_TASK, Mission_Type.PJZJ_TASK, Mission_Type.MILLION_FORGE_TASK, Mission_Type.FENGJIN_TASK];
  // Keeps the missions of the four event types that the player holds on the server.
  const tasks = () => [...game.player.of(missions).records.keys()].filter((id) => types.includes(rowOf(id).type));
  for (const event of ["dig", "millionForge", "sealScore"]) await game.command(`$phase ${event} open`);
  expect(tasks()).toEqual([]);
  await game.command("$level 24");
  expect(tasks()).not.toEqual([]);
  // An edition has to be over before the next can open, so the two commands are awaited one after
  // the other.
  const nextEdition = async (): Promise<void> => {
    for (const phase of ["over", "open"]) await game.command(`$phase prayer ${phase}`);
  };
  const actIds: number[] = [];
  const note = (): void => void actIds.push(ActTalentPto.taInfo!.actId);
  await nextEdition();
  note();
  await game.command("$open");
  note();
  await nextEdition();
  note();
  // Opening everything in mid-edition leaves 1001 in place; the change to 1003 shows with the next
  // edition.
  expect(actIds).toEqual([1001, 1001, 1003]);
});
