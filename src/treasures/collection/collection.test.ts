/*
 * Plays the treasure house in a running game. Tests change the state by `$` commands, taps or a
 * pushed server message, let game time pass, and then read the client's model, the red dots or the
 * texts on screen. They start with a veteran player; those that need an empty collection or closed
 * features begin again as a newcomer.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { Label } from "#engine/text/label";
import { treasures } from "#items/tables/catalogue/treasures";
import { GuidePto } from "#missions/guides/guide_pto";
import { MissionPto } from "#missions/mission_pto";
import { boostOf } from "#server/features/generals/strength";
import { useGame } from "#tests/game";
import { followGuide, playGuide } from "#tests/guides";
import { isLit } from "#tests/shopping";
import { drawings } from "../pictures/pieces/drawings";
import { TreasureMainPto as Treasures } from "../treasure_main_pto";
import { treasureCalls } from "./schema";

const game = useGame({ player: "veteran" });
const hasDot = (tid: number): boolean => isLit(Treasures.getTreasureKey(tid));

/**
 * Time passes before the check so that the gift window can appear, and after it so that the window
 * is gone before a test taps anything else.
 */
async function give(...lines: string[]): Promise<void> {
  for (const line of lines) await game.command(line);
  await game.play(0.5);
  if (game.find("item_get_view")) ViewManager.Instance.closeView(ViewConfig.ITEM_GET_VIEW);
  await game.play(0.5);
}

/**
 * The pause after each tap lets a window open before the next name is looked up in it.
 */
async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

test("no two treasures share a name or a drawing", () => {
  // A shared name leads to the same drawing, so either kind of duplicate makes the set smaller.
  // The number must grow with the catalogue.
  expect(new Set(treasures.map(({ name }) => drawings[name])).size).toBe(160);
});

test("attributes grow with the stage, and add up in one map", () => {
  expect([0, 1, 2, 100].map((stage) => Treasures.getTreasureSpAttr(220101, stage)[121])).toEqual([200, 200, 256, 8900]);
  // The third argument is the sum so far: 256 from the first treasure at stage 2 and 300 from the
  // second make 556.
  expect(Treasures.getTreasureSpAttr(220201, 1, Treasures.getTreasureSpAttr(220101, 2))).toEqual({ 121: 556 });
  // The listed codes sort by their place, and an unlisted one such as 999 lands behind them.
  expect([121, 122, 101, 106, 999].map((key) => Treasures.getSortKey(key))).toEqual([0, 1, 2, 3, 1000]);
  expect([Treasures.getTreasureSpAttr(1, 5), Treasures.getTreasureKey(1), Treasures.getStarCost(220101)]).toEqual([{}, "", undefined]);
});

// The command sets the stage, and the cost is that of the next step; 99 is the last stage that has
// one.
test.each([
  [220101, 0, 20],
  [220101, 50, 180],
  [220101, 99, 6060],
  [220401, 51, 120],
  [220501, 99, 110],
])("the treasure %d at stage %d costs %d", async (tid, stage, cost) => {
  await give(`$treasure ${tid} ${stage}`);
  expect(Treasures.getStarCost(tid)).toBe(cost);
});

test("a dot follows the fragments, up to the cap, and lights its class", async () => {
  // Composing takes 30 fragments, so 29 must leave both dots dark and one more must light them.
  await give("$give 105502 29");
  expect([hasDot(220502), isLit(RedDotConfig.TREASURE_MAIN_2)]).toEqual([false, false]);
  await give("$give 105502 1");
  expect([hasDot(220502), isLit(RedDotConfig.TREASURE_MAIN_2)]).toEqual([true, true]);
  await give("$treasure 220502 100", "$give 105502 999");
  // At the cap nothing more is needed, so the result is 0 minus the 30 and 999 fragments held:
  // -1029.
  expect([hasDot(220502), Treasures.needToExchangeCounts(220502)]).toEqual([false, -1029]);
});

test("no dot is set before the treasures open, and all are when they do", async () => {
  await game.beginAs("newcomer");
  await give("$give 105101 30");
  expect(isLit(RedDotConfig.TREASURE)).toBe(false);
  // The fragments came while the treasures were closed; opening them has to light dots for what is
  // already owned.
  await give("$open");
  expect([hasDot(220101), isLit(RedDotConfig.TREASURE_RECRUIT_FREE)]).toEqual([true, true]);
});

test("the shelves put first what can be built, then what is owned, and keep their order through a composing", async () => {
  await game.open(ViewConfig.TREASURE_MENU, { selectType: 7 });
  const order = [220201, 220301, 220205, 220105, 220569, 220565];
  expect([Treasures.treasureShowList.slice(0, 6), Treasures.treasureShowList.length]).toEqual([order, 40]);
  // A shelf holds three niches, so `item_2` on shelf 1 is place 1 * 3 + 2 = 5, the sixth treasure,
  // 220565.
  const progress = game.cell("treasure_view/list", 1).find("item_2")!.find("lblFragment")!.getComponent(Label)!;
  await give("$give 105565 29");
  expect([progress.text, progress.color]).toEqual(["29/30", "#ff503a"]);
  await give("$give 105565 16");
  expect([progress.text, progress.color]).toEqual(["45/30", "#ffffff"]);

  game.tap(game.cell("treasure_view/list", 1).find("item_2")!);
  await game.play(0.6);
  await tap("btnUp");
  // Composing hides the fragment count, but the treasure keeps its place although it is now owned.
  expect([progress.node.activeInHierarchy, Treasures.treasureShowList[5]]).toEqual([false, 220565]);
});

test("the shields show again after the appraisal's tab", async () => {
  await game.open(ViewConfig.TREASURE_MENU);
  // Choosing the fourth class and then the appraisal's tab leaves the list at class 4; only the
  // way back to the shelves resets it to class 1.
  for (const [list, index, kind] of [
    ["itemTap1", 3, 4],
    ["itemTap", 1, 4],
    ["itemTap", 0, 1],
  ] as const) {
    game.tap(game.cell(`treasure_menu_view/${list}`, index));
    await game.play(0.3);
    expect(Treasures.getTable(Treasures.treasureShowList[0]!)!.type).toBe(kind);
  }
});

test("the summary adds attributes by class, and is empty without treasures", async () => {
  await game.beginAs("newcomer");
  await game.open(ViewConfig.TREASURE_ATTR);
  expect([!!game.find("nodeEmpty"), game.text("warNum")]).toEqual([true, "0"]);
  // Treasures 220101 and 220201 are of the shield class: 256 + 300 = 556, shown as 5.56%. The bow
  // treasure 220103 is pushed first but listed after them. Three times 41152 is 123456, which is
  // cut, not rounded, to 12.34万.
  const owned = [
    [220103, 1],
    [220101, 2],
    [220201, 1],
  ].map(([tid, star]) => ({ tid: tid!, star: star!, grade: 0, force: [0, 41152] as [number, number] }));
  game.net.push(treasureCalls, "rpc_client_treasure_all_info", owned);
  await game.play(0.1);
  await game.open(ViewConfig.TREASURE_ATTR);
  expect(game.text("treasure_attr_view/list")).toMatch(/^盾将加成\s+攻击\s+5.56%\s+弓将加成\s+攻击\s+2%$/);
  expect(game.text("warNum")).toBe("12.34万");
});

test("the guide leads through two free appraisals to a treasure that can be composed, and on to the ladder", async () => {
  await game.beginAs("newcomer");
  await give("$open");
  await game.toMain();
  await playGuide(game, 23);
  expect([Treasures.recruitInfo!.totalRecruit, isLit(RedDotConfig.TREASURE_MAIN)]).toEqual([2, true]);
  expect([GuidePto.getGuide(24)?.step, GuidePto.getGuide(16)?.step, !!game.find("pvp_match_view")]).toEqual([5, 4, true]);
});

test("the main line leads to the appraisal and to composing", async () => {
  await game.beginAs("newcomer");
  await give("$open", "$give 105101 30");
  for (const [place, last] of [[405, "treasure_recruit_result_view/btnCommon"], [409]] as const) {
    await give(`$mission ${place}`);
    await game.toMain();
    await tap("missionBg");
    await followGuide(game);
    // The result window opens with an effect of 1 second and blocks touches for 0.3 more, so the
    // tap on its button has to wait longer than 1.3.
    await game.play(1.5);
    if (last) await tap(last);
    MissionPto.sendMissionComplete([MissionPto.getMainTask()!]);
    await game.until(() => MissionPto.mainId === place + 1);
  }
});

test("a bond that can be activated has its dot from the login on", () => {
  expect(isLit(RedDotConfig.TREASURE_COLLECT)).toBe(true);
});

test("every attribute of a treasure reaches the generals", () => {
  const codes = Treasures.sundry.attrSort;
  // A code that gives the generals nothing yields an empty object and stays in the list, so a
  // failure names the codes at fault.
  expect(codes.filter((code) => !Object.keys(boostOf({ [code]: 100 })).length)).toEqual([]);
});
