/*
 * Plays the treasure dialogs through a running game: it opens views, taps nodes by name and
 * compares the texts and holdings that result. Commands starting with $ set up fragments and
 * stages, while game.net refuses, delays or loses calls and records what was sent. Several facts
 * are gathered into one array per expect, so a failure shows them side by side.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { getInt64 } from "#core/text/number_text";
import { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { treasureCalls } from "../collection/schema";
import { TreasureMainPto as Treasures } from "../treasure_main_pto";

const game = useGame({ player: "veteran" });
const ESSENCE = 105000;
/**
 * Runs of white space shrink to one space, so the labels of a whole row compare as one line.
 */
const words = (name: string): string => game.text(name).replace(/\s+/g, " ");
/**
 * Keeps the order of the names passed in, so expected arrays follow that order. It relies on find
 * passing over inactive nodes.
 */
const shown = (...names: string[]): string[] => names.filter((name) => game.find(`treasure_info_view/${name}`));
/**
 * Opens the first treasure of the list; the others are reached with the arrows.
 */
const openDetail = (...list: number[]) => game.open(ViewConfig.TREASURE_INFO_VIEW, { id: list[0], idx: 0, list });
/**
 * An empty place in the team counts as 0.
 */
const power = (): number => GeneralPto.teamGenerals.reduce((sum, general) => sum + (general ? getInt64(general.force) : 0), 0);

async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    // The pause lets an answer or a new dialog arrive before the next tap.
    game.tap(name);
    await game.play(0.6);
  }
}

test("a treasure is composed and raised: fragments go, power rises, the result compares the stages", async () => {
  const before = power();
  // After the 40 given and the 30 paid for composing, 40 are left, so the player held 30 before.
  // The two raises below use up those 40.
  await game.command("$give 105201 40");
  await openDetail(220201);
  expect([words("lblPrice"), words("listSpAttr"), shown("nodeStep", "arrow2", "btnLeft", "btnRight")]).toEqual(["30", "攻击： 3%", []]);
  await tap("btnUp");
  expect([game.find("treasure_result_view/imgArrow"), game.find("treasure_result_view/nodeStep")]).toEqual([null, null]);
  await tap("lblTips");
  expect([words("lblPrice"), words("lblHave"), words("lblUp")]).toEqual(["20", "40", "升 阶"]);
  await tap("btnUp", "lblTips", "btnUp");
  expect([words("treasure_result_view/listSpAttr"), words("lblStep")]).toEqual(["攻击： 3% 3.84%", "2 阶"]);
  expect([ItemPto.getItemCounts(105201), power() > before]).toEqual([0, true]);
});

test("too few fragments send nothing, and the price turns white when they come", async () => {
  await openDetail(220101);
  const price = game.get("lblPrice").getComponent(Label)!;
  expect(price.color).toBe("#ff0000");
  // The tap comes while the price is still red, so checkItemEnough has to stop it before anything
  // is sent.
  await tap("btnUp");
  await game.command("$give 105101 18");
  await game.play(0.5);
  expect([price.color, game.net.sent(treasureCalls, "rpc_server_treasure_compose")]).toEqual(["#ffffff", []]);
});

test("the button rests until the answer, and a refusal changes nothing", async () => {
  await openDetail(220201);
  game.net.refuse(treasureCalls, "rpc_server_treasure_compose", "rpc_client_treasure_compose", 220201, 0);
  // While the answer is held back, the second tap must not send a second call.
  const release = game.net.delay(treasureCalls, "rpc_client_treasure_compose");
  await tap("btnUp", "btnUp");
  release();
  await game.play(0.6);
  expect(game.net.sent(treasureCalls, "rpc_server_treasure_compose")).toEqual([[220201]]);
  expect([game.find("treasure_result_view"), words("lblUp")]).toEqual([null, "合 成"]);
});

test("composed on a line that broke, a treasure shows itself and the right dot", async () => {
  // With the 30 already held this makes 40, and composing leaves 10. That is short of the 20 for
  // the next raise, so the dot has to go out after the reconnection.
  await game.command("$give 105201 10");
  await openDetail(220201);
  game.net.lose(treasureCalls, "rpc_server_treasure_compose");
  await tap("btnUp");
  expect(isLit(Treasures.getTreasureKey(220201))).toBe(true);
  await game.reconnect();
  await game.play(1);
  expect([words("lblUp"), isLit(Treasures.getTreasureKey(220201))]).toEqual(["升 阶", false]);
});

test("the arrows step through the list; at the cap there is nothing to do", async () => {
  // Stage 100 is the cap, so the second treasure of the list has no price, no button and no arrow.
  await game.command("$treasure 220101 100");
  await openDetail(220201, 220101);
  const parts = ["btnLeft", "btnRight", "btnUp", "red", "nodePrice", "maxTag", "arrow2"];
  expect(shown(...parts)).toEqual(["btnRight", "btnUp", "red", "nodePrice"]);
  await tap("btnRight");
  expect([shown(...parts), words("listSpAttr")]).toEqual([["btnLeft", "maxTag"], "攻击： 89%"]);
  await tap("fightType");
  await game.see("属性对盾将生效");
});

test("the exchange is bounded by the essence, and by what the treasure can still use", async () => {
  await game.open(ViewConfig.TREASURE_EXCHANGE, 220501);
  // Six fragments cost 60 of the 63 essence. The 3 left over do not pay for a seventh, so the plus
  // button stays at 6.
  await tap("maxBtn", "plusBtn");
  expect(words("numLabel")).toBe("6");
  await tap("btnUse");
  expect([ItemPto.getItemCounts(ESSENCE), ItemPto.getItemCounts(105501), game.find("treasure_exchange_view")]).toEqual([3, 8, null]);

  await game.toMain();
  await game.open(ViewConfig.TREASURE_EXCHANGE, 220501);
  // With nothing affordable the count drops from 1 to 0, which greys the button, and the tap on it
  // sends nothing more.
  await tap("reduceBtn", "btnUse");
  const isGrey = () => game.get("treasure_exchange_view/btnUse").getComponent(Button)!.gray;
  expect([words("numLabel"), isGrey(), game.net.sent(treasureCalls, "rpc_server_treasure_convert")]).toEqual(["0", true, [[220501, 6]]]);
  // Now the essence would pay for hundreds, so the 102 below is the bound set by what the treasure
  // still needs.
  for (const line of ["$treasure 220501 99", `$give ${ESSENCE} 9000`]) await game.command(line);
  await game.toMain();
  await game.open(ViewConfig.TREASURE_EXCHANGE, 220501);
  await tap("maxBtn", "plusBtn");
  expect([words("numLabel"), isGrey()]).toEqual(["102", false]);
  await game.toMain();
  await game.command("$treasure 220501 100");
  await game.open(ViewConfig.TREASURE_EXCHANGE, 220501);
  expect(words("lblHave")).toBe("碎片已足够升至满阶");
});

test("a refused exchange keeps its dialog and its count", async () => {
  game.net.refuse(treasureCalls, "rpc_server_treasure_convert", "rpc_client_treasure_convert", 220101, 0);
  await game.open(ViewConfig.TREASURE_EXCHANGE, 220101);
  await tap("plusBtn", "btnUse");
  expect([words("numLabel"), ItemPto.getItemCounts(ESSENCE)]).toEqual(["2", 63]);
});

test("the description switches between now and the cap, whose power the treasure then really has", async () => {
  await game.open(ViewConfig.TREASURE_DESC, 220102);
  expect([words("stepLabel"), words("arrtNode")]).toEqual(["4", "攻击 3.68%"]);
  await tap("btnMax");
  expect([words("stepLabel"), words("arrtNode"), words("warNum")]).toEqual(["100", "攻击 89%", "24万"]);
  // The preview is checked against the real thing: 24万 is 240000, the force once the treasure
  // stands at the cap.
  await game.command("$treasure 220102 100");
  expect(getInt64(Treasures.getTreasure(220102)!.force)).toBe(240000);
  // This treasure is not owned, so the view opens at the cap and offers no switch.
  await game.open(ViewConfig.TREASURE_DESC, 220501);
  expect([words("stepLabel"), game.find("btnMax")]).toEqual(["100", null]);
});
