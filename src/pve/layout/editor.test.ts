/*
 * Plays the layout editor through its screen: fingers paint walls and drag towers on the map,
 * buttons save, reset or close, and the checks read labels, toasts, the stored layout and the
 * calls sent to the server. The helpers below turn tiles into points and are shared by the tests,
 * which begin as the veteran unless they call beginAs. An edit passes from the editor to the
 * stored layout only through a save, so many tests compare what is shown with what is stored. Game
 * time moves only as far as a test plays it, hence the waits after each action.
 */
import { expect, test } from "vitest";
import { BASECAMP_ID } from "#battle/game_obj_const";
import { Building } from "#battle/objects/buildings/building";
import { Wall } from "#battle/objects/buildings/wall";
import { ViewConfig } from "#core/catalogues/view_config";
import { GameConst } from "#core/settings/game_const";
import { userCmdCalls } from "#login/schema";
import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { Node } from "#engine/scene/node";
import { Fight } from "#server/battle/fight";
import { robot } from "#server/battle/start_fight";
import { drag, tap } from "#tests/finger";
import { BuildingPto } from "../city/building_pto";
import { DefensePto } from "../city/defense_pto";
import { type DefenceUnit, defenseCalls } from "../city/schema";
import { DefenceObjectLayer } from "./defence_object_layer";

const game = useGame({ player: "veteran" });

const UNFIT = "请先正确放置当前编辑节点";
const open = () => game.open(ViewConfig.DEFENCE_FORMAT_EDITOR);
const layer = () => game.get("format_obj_layer").getComponent(DefenceObjectLayer)!;
/**
 * The middle of a tile 30 units wide: column 9, row 28 gives 285, 855, where the first test finds
 * its wall in the fight.
 */
const at = (col: number, row: number) => layer().node.toWorld({ x: col * 30 + 15, y: row * 30 + 15 });
/**
 * The extra unit for each tile makes up for truncation to whole tiles. Three columns and minus
 * four rows are 93 and -124, which come in two moves of 46.5 and -62: first 1 and -2 tiles, then,
 * with the rest carried over, 2 and -2.
 */
const pull = (col: number, row: number, cols: number, rows: number) => drag(at(col, row), { x: cols * 31, y: rows * 31 }, { steps: 2 });
/**
 * Both labels read placed/allowed, in spite of their names.
 */
const counts = () => [game.text("lblDefenceLeft"), game.text("lblWallLeft")];
/**
 * Cell 0 turns on the wall brush; a tower's cell puts a new tower on the map at once and leaves it
 * held.
 */
const choose = (cell: number) => game.tap(game.cell("listBuilding", cell));
/**
 * Reads the player's stored layout and not the editor's, as pairs of column and row.
 */
const saved = (tmpId: number) =>
  DefensePto.getDefenseData()
    .filter((unit) => unit.tmpId === tmpId)
    .map(({ pos }) => pos);
/**
 * Sorted by x, so a row of walls reads from left to right whatever order the nodes were added in.
 */
const shapes = () =>
  layer()
    .node.getComponentsInChildren(Wall)
    .sort((a, b) => a.node.x - b.node.x)
    .map((wall) => wall["_wallType"]);

/**
 * The reply may be a node's name or its caption. It is tapped only after a pause, because its
 * dialog has to open first.
 */
async function answer(button: string, reply: string): Promise<void> {
  game.tap(button);
  await game.play(0.6);
  game.tap(reply);
  await game.play(0.6);
}

test("walls are painted and a tower is dragged; the trial is fought against what was saved", async () => {
  await open();
  expect(counts()).toEqual(["6/6", "28/54"]);
  game.tap("btnReset");
  choose(0);
  pull(9, 28, 2, 0);
  game.step();
  // The left end, the middle and the right end of a row each get their own shape.
  expect(shapes()).toEqual([1, 3, 2]);
  choose(1);
  // A new tower takes the first free block from the upper left, which is found here at column 0,
  // row 33. The pull brings it to column 3, row 29.
  pull(0, 33, 3, -4);
  // This picks up the middle wall. While it is held it joins nothing, so all three walls show
  // shape 0.
  tap(at(10, 28));
  expect([shapes(), counts()]).toEqual([
    [0, 0, 0],
    ["1/6", "3/54"],
  ]);
  // A tap on empty ground puts the wall down and the row joins up again. The trial stays away
  // until the layout is saved.
  tap(at(10, 16));
  expect([shapes(), game.find("btnTry")]).toEqual([[1, 3, 2], null]);

  await answer("btnSave", "btnSure");
  expect([game.toasts.at(-1), saved(1002), saved(1001), saved(1000).length]).toEqual(["保存成功", [[3, 29]], [[9, 32]], 3]);
  game.tap("btnTry");
  const fought = () =>
    game
      .find("objectLayer")
      ?.getComponentsInChildren(Building)
      .filter(({ isOuter }) => !isOuter) ?? [];
  await game.until(() => fought().length);
  // Nodes stand at the middle of their blocks: the tower saved at 3, 29 covers two by two tiles,
  // so it is at 90 + 30 and 870 + 30.
  expect(
    fought()
      .map(({ tid, node }) => `${tid} ${node.x} ${node.y}`)
      .sort(),
  ).toEqual(["1000 285 855", "1000 315 855", "1000 345 855", "1001 330 1020", "1002 120 900"]);
  expect(GameConst.IS_EDITOR).toBe(false);
});

test("a tower that was just added is unsaved until it is taken away again or saved", async () => {
  const offers = () => [!!game.find("btnSave"), !!game.find("btnTry")];
  const [SAVE, TRY] = [
    [true, false],
    [false, true],
  ];
  await open();
  expect(offers()).toEqual(TRY);
  tap(at(6, 31));
  game.tap("btnRemove");
  await answer("btnSave", "btnSure");
  expect([offers(), saved(1002)]).toEqual([TRY, []]);
  choose(1);
  // The new tower is still held, yet it counts as placed and as a change.
  expect([offers(), counts()[0]]).toEqual([SAVE, "6/6"]);
  game.tap("btnRemove");
  // Without the new tower the layout equals the stored one, so there is nothing to save.
  expect(offers()).toEqual(TRY);
  choose(1);
  await answer("btnClose", "保存并退出");
  await game.play(1.5);
  expect([game.find("defence_format_view"), saved(1002).length]).toEqual([null, 1]);
});

test("a stroke of the wall brush says once that something is badly placed", async () => {
  await open();
  // Puts the tower on tiles that others hold, where it can't stay.
  pull(6, 31, 3, 0);
  choose(0);
  const stroke = async () => {
    pull(0, 27, 20, 0);
    await game.play(15);
    // Empties the list, so that the second stroke shows only its own toasts. One stroke crosses
    // many tiles but may warn just once.
    return game.toasts.splice(0);
  };
  expect([await stroke(), await stroke(), counts()[1]]).toEqual([[UNFIT], [UNFIT], "28/54"]);
});

test("a layout that was saved before its task comes counts for it", async () => {
  await game.beginAs("newcomer");
  await game.command("$mission 103");
  // Sends the layout unchanged: the save itself counts, not a difference.
  DefensePto.sendDefenseSave(DefensePto.getDefenseData());
  await game.play(0.2);
  await game.command("$mission 111");
  expect(MissionPto.getMainTask()!.data.progress).toBe(1);
});

test("what doesn't fit blocks everything else, and nothing leaves the defence area", async () => {
  await open();
  pull(6, 31, 3, 0);
  for (const attempt of [() => tap(at(2, 25)), () => game.tap("btnSave"), () => game.tap("btnClose")]) {
    game.toasts.length = 0;
    attempt();
    await game.play(0.1);
    expect([game.toasts, game.find("btnSure")]).toEqual([[UNFIT], null]);
    await game.play(3);
  }
  // The way of -305 asks for ten columns, but the tower has only nine to its left. Small moves ask
  // for one column at a time, so nine are granted and the tenth is refused; a single long move
  // would be refused as a whole.
  drag(at(9, 31), { x: -305, y: 0 }, { steps: 30 });
  await answer("btnSave", "btnSure");
  expect(saved(1002)).toEqual([[0, 31]]);
});

test("the limits hold for walls, for towers and for each kind", async () => {
  await open();
  // The veteran's layout already has 6 of 6 towers, so the total limit answers before any limit of
  // a kind.
  choose(1);
  expect(game.toasts.at(-1)).toBe("超过可放置数量");
  game.tap("btnReset");
  choose(3);
  choose(3);
  expect(game.toasts.at(-1)).toBe("超过冰井台可放置数量");
  choose(0);
  // The tower that is still held comes down here, so no wall does.
  tap(at(0, 33));
  expect(counts()).toEqual(["1/6", "0/54"]);
  // Three rows of up to 22 tiles are more than the 54 walls allowed, so the last stroke runs out
  // on its way. That also ends the brush: the next tap picks up a wall instead of painting.
  for (const row of [27, 28, 29]) pull(0, row, 21, 0);
  expect([counts(), game.text("lblTips")]).toEqual([["1/6", "54/54"], "单击建筑图标自动放置"]);
  tap(at(0, 27));
  game.tap("btnRemove");
  expect(counts()).toEqual(["1/6", "53/54"]);
});

test.each(["lost", "answered with the old layout"])("a save that is %s says so and keeps the edit", async (how) => {
  await open();
  game.tap("btnRecom");
  await game.play(0.2);
  // Either no answer comes at all, or one comes that still holds the old layout. An answer alone
  // must not pass for success.
  if (how === "lost") game.net.lose(defenseCalls, "rpc_server_defense_save");
  else game.net.refuse(defenseCalls, "rpc_server_defense_save", "rpc_client_defense_info", DefensePto.getDefenseData());
  await answer("btnClose", "保存并退出");
  await game.play(6);
  expect([game.toasts, !!game.find("btnSave"), counts()]).toEqual([["保存失败，请重试"], true, ["6/6", "24/54"]]);
});

test("a save on a line that has only stalled isn't called lost", async () => {
  await open();
  game.tap("btnRecom");
  await game.play(0.2);
  // The heartbeat is held up together with the save, so the whole line is silent. In the lost case
  // above only the save goes missing.
  const arrivals = [game.net.delay(defenseCalls, "rpc_server_defense_save"), game.net.delay(userCmdCalls, "rpc_server_heartbeat")];
  await answer("btnClose", "保存并退出");
  await game.play(8);
  for (const arrive of arrivals) arrive();
  await game.play(2);
  expect([game.toasts, game.find("defence_format_view")]).toEqual([["保存成功"], null]);
});

// The second value is where tower 1006 is stored afterwards: the recommended place if saved, the
// former one if not.
test.each([
  ["保存并退出", [6, 25]],
  ["退出", [18, 25]],
])("leaving by %s", async (reply, thunderTower) => {
  await open();
  game.tap("btnRecom");
  await game.play(0.2);
  await answer("btnClose", reply);
  await game.play(1.5);
  expect([game.find("defence_format_view"), saved(1006)]).toEqual([null, [thunderTower]]);
});

test.each([
  ["保存并退出", ["保存成功", "保存成功"]],
  ["退出", []],
])("a save made while another waits for its answer isn't lost to who leaves by %s", async (reply, toasts) => {
  await open();
  game.tap("btnRecom");
  await game.play(0.2);
  const arrive = game.net.delay(defenseCalls, "rpc_server_defense_save");
  await answer("btnSave", "btnSure");
  game.tap("btnReset");
  await answer("btnSave", "btnSure");
  // One flag for each save sent, telling whether it held tower 1006: true for the recommended
  // layout, false for the one after the reset.
  const sent = () => game.net.sent(defenseCalls, "rpc_server_defense_save").map(([units]) => units.some(({ tmpId }) => tmpId === 1006));
  // The second save waits for the first one's answer and goes out only after it, even if the
  // player has left by then.
  expect(sent()).toEqual([true]);
  await answer("btnClose", reply);
  arrive();
  await game.play(2);
  expect([game.toasts, game.find("defence_format_view"), sent()]).toEqual([toasts, null, [true, false]]);
});

test("a base camp that can't be upgraded yet stands in the city", async () => {
  await game.beginAs("newcomer");
  await open();
  expect([BuildingPto.getBaseCampInfo()!.canUpGrade, !!layer().getBuildingNode(BASECAMP_ID), counts()]).toEqual([0, true, ["0/0", "0/0"]]);
});

test("a layer that only shows the city follows confirmed saves, and new grades when it is shown again", async () => {
  await open();
  const { buildingPrefab, generalPrefab } = layer();
  const node = new Node("shown");
  // The prefabs are borrowed from the editor's layer and set before the node joins the scene, as
  // the layer builds its city from them.
  const shown = Object.assign(node.addComponent(DefenceObjectLayer), { buildingPrefab, generalPrefab });
  shown.setLayerStatus(false);
  game.get("cityMap").addChild(node);
  await game.play(0.2);
  expect(shown.getBuildingNode(1002)).not.toBeNull();
  game.tap("btnReset");
  await answer("btnSave", "btnSure");
  await game.command("$camp 71");
  shown.onShowView();
  expect([shown.getBuildingNode(1002), shown.getBuildingNode(BASECAMP_ID)!.getComponent(Building)!.grade]).toEqual([null, 71]);
  expect(game.net.sent(defenseCalls, "rpc_server_fetch_cur_recommend_defense")).toEqual([]);
});

test("the recommended layout holds better than a city without towers, also while a small camp allows few", async () => {
  await game.beginAs("newcomer");
  const bare = DefensePto.getDefenseData();
  await game.command("$camp 21");
  await open();
  game.tap("btnRecom");
  await game.play(0.2);
  expect(counts()[0]).toBe("4/4");
  const lost = (units: DefenceUnit[]): number => {
    // Both layouts meet the same 30 seeds and robots, and the defender has no soldiers, so a
    // difference in stars comes from the units alone.
    const fights = Array.from({ length: 30 }, (_, seed) => {
      const [attack, defence] = [robot(975_000, { id: seed }), robot(1_000_000, { id: 100 + seed, soldiers: [] })];
      return new Fight({ attack, defence, layout: { buildings: [], units }, goal: "destroy", visitTs: 3, fightTs: 120 }, seed).playOut();
    });
    return fights.reduce((sum, { stars }) => sum + stars, 0);
  };
  expect(lost(DefensePto.getRecommData())).toBeLessThan(lost(bare));
});
