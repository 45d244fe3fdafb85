/*
 * Tests how units are dropped, by touching the screen of a scripted battle and reading the
 * requests that it sends. `army` builds the attacker's side, `tapTile` turns a tile into a touch,
 * and `dropped` empties the log as it reads, so each look shows only what came since the one
 * before. `create` builds the server's answer that puts a unit on the field. The cases go from
 * single taps and held fingers through whole-army runs to confirmations, the change to the next
 * fight and the redrawing of cells.
 */
import { expect, test } from "vitest";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { input } from "#engine/input/input";
import { List } from "#engine/lists/list";
import { fightGeneral, type Script, scriptedBattle } from "#tests/battle";
import { useGame } from "#tests/game";
import { BattleCmd, BattleType } from "../battle_const";
import { FightSide, FightType } from "../game_obj_const";
import { BattleObjectLayer } from "../objects/battle_object_layer";
import { BattleUiView } from "./battle_ui_view";

const game = useGame({ player: "veteran" });

const [SHIELD, SWORD, BOW, FAN] = [201001, 202003, 203001, 204001];
const [MELEE, RANGED] = [101, 102];
const ALL_OUT = "所有武将和士兵均已出征";

const army = (gids: number[], ...soldiers: [sid: number, cnt: number][]): Script => ({
  attack: { generals: gids.map((gid) => fightGeneral(gid)), soldiers: soldiers.map(([sid, cnt]) => ({ sid, cnt, grade: 1 })) },
});

const layer = () => BattleObjectLayer.ins!;
function placeOf(col: number, row: number): [number, number] {
  // A tile is 30 units wide and the half aims at its middle: column 2 gives x = 75 in the layer,
  // before the change to world coordinates.
  const { x, y } = layer().node.toWorld({ x: (col + 0.5) * 30, y: (row + 0.5) * 30 });
  return [x, y];
}
const tapTile = (col: number, row: number) => game.tapAt(...placeOf(col, row));

/** The drops that were sent since the last look: "101@3,4". */
const dropped = (): string[] =>
  game.net.requests.splice(0).flatMap(({ name, values }) => (name.includes("assign") ? `${values[0]}@${values[1]}` : []));

const create = (id: number, unit: { gid: number } | { sid: number }) => ({
  id,
  side: FightSide.SideAttack,
  type: "gid" in unit ? FightType.General : FightType.Solder,
  pos: [3, 3] as [number, number],
  ...unit,
});

test("taps drop inside the area only, entry after entry, and say when the army is out", async () => {
  // The gid 0 is filtered out, so the shield general has index 0 in the list and the soldiers have
  // index 1.
  await scriptedBattle(game, army([0, SHIELD], [MELEE, 2]));
  for (const [col, row] of [
    [5, 12],
    [-1, 5],
    [22, 5],
  ] as const)
    tapTile(col, row);
  expect(game.toasts.splice(0)).toEqual(Array(3).fill("此区域不可下兵"));
  tapTile(0, 11);
  expect(game.find("intro")).toBeNull();

  // A used-up entry drops nothing, but the army isn't out.
  game.tap(game.cell("listDrop", 0));
  // The first drop moved the choice on to the soldiers, which is why the used-up entry had to be
  // chosen again by hand.
  tapTile(1, 1);
  expect(game.toasts).toEqual([]);
  game.tap(game.cell("listDrop", 1));
  // Three taps for two soldiers: the third sends nothing and brings up the notice.
  for (const col of [2, 3, 4]) tapTile(col, 0);
  expect(dropped()).toEqual([`${SHIELD}@0,11`, "101@2,0", "101@3,0"]);
  expect([game.toasts, game.text("listDrop"), game.find("btnDropAll")]).toEqual([[ALL_OUT], "0/2", null]);
});

test("a held finger drops five a second wherever it is, until it is lifted", async () => {
  await scriptedBattle(game, army([SHIELD], [MELEE, 9]));
  input.touchStart(0, ...placeOf(2, 2));
  game.step(0.65);
  expect(dropped()).toEqual([`${SHIELD}@2,2`]);
  input.touchMove(0, ...placeOf(9, 4));
  // At five a second, 0.4 seconds make two drops, both on the tile that the finger has moved to.
  game.step(0.4);
  input.touchEnd(0, ...placeOf(9, 4));
  game.step(1);
  expect(dropped()).toEqual(["101@9,4", "101@9,4"]);
});

const row = (sid: number, at: number, cols: number[]) => cols.map((col) => `${sid}@${col},${at}`);

test.each([
  {
    what: "melee soldiers first",
    script: army([FAN, BOW, SWORD, SHIELD], [MELEE, 12]),
    atOnce: row(MELEE, 8, [15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 6, 6]),
    later: [`${SHIELD}@8,5`, `${SWORD}@13,5`, `${BOW}@8,1`, `${FAN}@13,1`],
  },
  {
    what: "ranged soldiers last, from column 14",
    script: army([FAN, BOW, SWORD, SHIELD], [RANGED, 2]),
    atOnce: [],
    later: [`${SHIELD}@8,8`, `${SWORD}@13,8`, `${BOW}@8,4`, `${FAN}@13,4`, ...row(RANGED, 1, [14, 13])],
  },
  { what: "two of a class", script: army([SHIELD, 201008]), atOnce: [], later: ["201008@8,5", `${SHIELD}@8,5`] },
  {
    what: "three kinds of soldiers",
    script: army([], [MELEE, 1], [RANGED, 1], [103, 1]),
    atOnce: ["103@15,8"],
    later: ["101@13,8", "102@11,8"],
  },
])("all at once: $what", async ({ script, atOnce, later }) => {
  await scriptedBattle(game, script);
  game.tap("btnDropAll");
  // A tap during the run must add nothing to the expected drops.
  tapTile(1, 1);
  expect(dropped()).toEqual(atOnce);
  game.step(2);
  expect([dropped(), game.toasts]).toEqual([later, []]);
});

test("the army drops by itself when the fight starts without a drop, or where the player has asked for it", async () => {
  const battle = await scriptedBattle(game, { ...army([SHIELD]), type: BattleType.PvEUnify });
  battle.idle(1);
  expect(dropped()).toEqual([]);
  battle.start();
  battle.idle(0.5);
  expect(dropped()).toHaveLength(1);

  await battle.end({ star: 0 });
  // The key that the rules name for `PvEUnify`; with it the drop comes without a call of
  // `battle.start`.
  game.host.storage.set("unity_auto_drop_soldier", "1");
  await battle.begin();
  battle.idle(0.5);
  expect(dropped()).toHaveLength(1);
});

test("the server's Creates confirm drops in their order, and make nothing else while drops wait", async () => {
  const battle = await scriptedBattle(game, army([SHIELD, SWORD], [MELEE, 2]));
  tapTile(1, 1);
  game.tap(game.cell("listDrop", 2));
  tapTile(4, 1);
  tapTile(8, 1);
  game.step(0.5);
  const creates = [create(1, { gid: SWORD }), create(2, { gid: SHIELD }), create(3, { sid: RANGED })];
  battle.apply({ [BattleCmd.Create]: [...creates, ...[4, 5, 6].map((id) => create(id, { sid: MELEE }))] });
  // Units 1 and 3 match no waiting drop and are left out while others wait. Units 2, 4 and 5 take
  // the tapped columns 1, 4 and 8. By the time of unit 6 no drop waits, so it is made at its own
  // position, column 3.
  const columns = [1, 2, 3, 4, 5, 6].map((id) => layer().getObjByFid(id)).map((unit) => unit && Math.floor(unit.node.x / 30));
  expect(columns).toEqual([undefined, 1, undefined, 4, 8, 3]);
});

test("after the result nothing is dropped, and the next fight inherits neither drops nor a run", async () => {
  const battle = await scriptedBattle(game, army([SHIELD, SWORD], [MELEE, 2]));
  game.tap("btnDropAll");
  battle.send(...Array.from({ length: 40 }, () => ({})));
  battle.settle({ star: 0 });
  // Empties the log, so that drops from before the result don't count below.
  dropped();
  game.step(1.5);
  tapTile(1, 1);
  expect(dropped()).toEqual([]);

  await battle.end({ star: 0 });
  await battle.begin();
  // Made at once because no drop waits in the new fight, and it takes nothing off the soldiers'
  // count.
  battle.apply({ [BattleCmd.Create]: [create(1, { sid: MELEE })] });
  expect([layer().node.children.length, !!layer().getObjByFid(1), game.text("listDrop")]).toEqual([1, true, "2/2"]);
});

test("a cell that is drawn anew keeps its state", async () => {
  await scriptedBattle(game, army([SHIELD], [MELEE, 5]));
  // The first tap drops the general and the next two take soldiers, which leaves 3 of 5.
  for (const col of [1, 2, 3]) tapTile(col, 1);
  BattleUiView.ins!.onGeneralHpUpdate(SHIELD, 30, 120);
  BattleUiView.ins!.onGeneralEnergyUpdate(SHIELD, 50, 100);
  // Draws the cells again from what the list has kept: 30 / 120 = 0.25 and 50 / 100 = 0.5.
  game.get("listDrop").getComponent(List)!.refresh();
  const bars = () => ["barHp", "barEnergy"].map((name) => game.get(`listDrop/${name}`).getComponent(ProgressBar)!.progress);
  expect([game.text("listDrop"), bars()]).toEqual(["3/5", [0.25, 0.5]]);
  BattleUiView.ins!.onGeneralDie(SHIELD);
  game.get("listDrop").getComponent(List)!.refresh();
  expect(bars()).toEqual([0, 0]);
});
