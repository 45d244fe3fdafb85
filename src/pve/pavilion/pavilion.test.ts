import { expect, test, vi } from "vitest";
import { gameCalls } from "#battle/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { ItemPto } from "#items/item_pto";
import { personFor } from "#server/features/player/cards";
import { setLevel } from "#server/features/player/lord";
import defenceWar from "#server/features/pve/pavilion/defence_war";
import { serverTable } from "#server/tables";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { DefenceWarPto } from "./defence_war_pto";
import { defenceWarCalls } from "./schema";

const game = useGame({ player: "veteran" });

const open = () => game.open(ViewConfig.DEFENSE_PAVILION_VIEW);
const held = () => DefenceWarPto.getCurPropList();
const left = () => game.text("lblLeftSelct");

async function press(...buttons: string[]): Promise<void> {
  for (const button of buttons) {
    game.tap(button);
    await game.play(0.6);
  }
}

test.each([
  [1, 0, 0, "第1章-第1波", "首次通关奖励", "挑战", 0],
  [1, 10, 2, "第1章-第1波", "通关奖励", "快速挑战", 1],
  [11, 10, 1, "第2章-第1波", "首次通关奖励", "选择加成", 1],
  [401, 400, 0, "第40章-第10波", "通关奖励", "已通关", 0],
])("wave %i, best %i, %i choices", async (curLayerId, maxPassLayerId, selectPropCnt, ...shown) => {
  await open();
  await game.play(0.2);
  game.net.push(defenceWarCalls, "rpc_client_defence_war_info", { dayNo: 12, curLayerId, maxPassLayerId, selectPropCnt });
  await game.play(0.2);
  const red = RedDotManager.Instance.getRedPointCnt(RedDotConfig.DEFENSE_PAVILION);
  expect([...["lblLevel", "lblPassTip", "btnMenu"].map((name) => game.text(name)), red]).toEqual(shown);
  expect(game.get("btnMenu").getComponent(Button)!.interactable).toBe(maxPassLayerId < 400);
});

test("holding a boss wave pays, moves the record and brings a choice", async () => {
  await game.command("$wave 40");
  const jade = ItemPto.getItemCounts(103005);
  await open();
  game.tap("btnMenu");
  await game.until(() => game.find("btnExit"), "The wave never ended", 150);
  expect([DefenceWarPto.getDefenseInfo(), ItemPto.getItemCounts(103005) - jade]).toEqual([
    { dayNo: 12, curLayerId: 41, maxPassLayerId: 40, selectPropCnt: 1 },
    20,
  ]);
});

test("who taps on for the day's first fight until its cover has been loaded asks for no second one", async () => {
  await open();
  const nodes = ViewManager.Instance["nodes"];
  const [has, load] = [nodes.has.bind(nodes), nodes.getViewPrefab.bind(nodes)];
  let arrive = (): void => {};
  const arrived = new Promise<void>((done) => (arrive = done));
  let isThere = false;
  vi.spyOn(nodes, "has").mockImplementation((entry) => (isThere || entry !== ViewConfig.BATTLE_LOADING) && has(entry));
  vi.spyOn(nodes, "getViewPrefab").mockImplementation(async (entry) => {
    if (entry !== ViewConfig.BATTLE_LOADING) return load(entry);
    await arrived;
    isThere = true;
    return load(entry);
  });
  const { x, y } = middleOf(game.get("btnMenu"));
  for (let taps = 4; taps > 0; taps--) {
    game.tapAt(x, y);
    await game.play(0.4);
  }
  arrive();
  await game.until(() => game.find("btnExit"), "The wave never ended", 150);
  expect(game.net.sent(defenceWarCalls, "rpc_server_defence_war_fight")).toHaveLength(1);
});

test("the next day begins with a fast fight; its choices are taken, refused and given up", async () => {
  await game.jump({ days: 1 });
  await game.toMain();
  const stones = ItemPto.getItemCounts(103001);
  await open();
  await press("btnMenu");
  await game.toMain();
  await open();
  expect([game.text("lblLevel"), ItemPto.getItemCounts(103001) - stones, held()]).toEqual(["第4章-第1波", 216, []]);
  await press("btnMenu");
  const offer = DefenceWarPto.getPropSelectList()[1];
  game.tap(game.cell("listSelect", 1));
  await press("btnConfirm");
  expect([held(), left()]).toEqual([[offer], "剩余次数:2"]);
  await press("btnCancel", "btnSure");
  expect([held().length, left()]).toEqual([1, "剩余次数:1"]);
  game.net.refuse(defenceWarCalls, "rpc_server_defence_war_select_prop", "rpc_client_defence_war_select_prop", 0, 0);
  await press("btnConfirm");
  expect([game.toasts.at(-1), left()]).toEqual(["选择失败，请重试", "剩余次数:1"]);
});

test("with all slots taken a new addition replaces a marked one, and the same one is sent at once", async () => {
  await game.command("$wave 5");
  await game.command("$additions 2");
  await open();
  await press("btnMenu");
  const offer = DefenceWarPto.getPropSelectList()[0];
  await press("btnConfirm");
  game.tap(game.cell("listAddition", 5));
  await press("btnConfirm");
  expect(game.toasts.at(-1)).toBe("请选择要替换的加成效果");
  game.tap(game.cell("listAddition", 1));
  await press("btnConfirm");
  expect([held()[1], game.find("pavilion_add_swap_view"), left()]).toEqual([offer, null, "剩余次数:1"]);
  game.net.push(defenceWarCalls, "rpc_client_defence_war_can_select_props", [held()[0]!]);
  await game.play(0.2);
  expect(game.find("imgLevelUp")).not.toBeNull();
  await press("btnConfirm");
  expect(game.net.sent(defenceWarCalls, "rpc_server_defence_war_select_prop")).toEqual([[0, 12]]);
});

test("presets are arranged and switched on, and then choose without a screen", async () => {
  await game.command("$additions 2");
  await open();
  await press("btnSetting", "btnTickJ", "select3/btnClick", "闪 避", "btnStart");
  expect([DefenceWarPto.sd!.sets[1], !!game.find("openAct")]).toEqual([{ attrIds: ["", "WJSX1008"], isSet: 1 }, true]);
  await press("btnMenu");
  expect([game.find("pavilion_add_sel_view"), game.text("btnMenu")]).toEqual([null, "挑战"]);
  await press("btnSetting");
  expect([game.text("lblBtn"), game.text("select3")]).toEqual(["关闭预设", "闪 避"]);
});

test("the guide leads to the first fight", async () => {
  await playGuide(game, 29);
  expect(game.net.sent(defenceWarCalls, "rpc_server_defence_war_fight")).toEqual([[12]]);
});

test("no wave is led by lords of a lower level than the one before it, whoever fights it", async () => {
  await game.command("$level 30");
  const levels = Object.values(serverTable("info_defence_war_layer")).map(({ robot_id }) => personFor(game.player, robot_id).grade);
  expect(levels).toEqual(levels.toSorted((a, b) => a - b));
});

test("a wave doesn't grow with who fights it", () => {
  const enemies = [40, 60, 80].map((level) => {
    const lord = game.other(`lord${level}`);
    setLevel(lord.player, level);
    lord.player.of(defenceWar).wave = 300;
    lord.send(defenceWarCalls, "rpc_server_defence_war_fight", lord.player.worldDay);
    const [, , , attack] = lord.received(gameCalls, "rpc_client_send_fight_info")[0]!;
    lord.leave();
    return attack.userInfo.totalForce;
  });
  expect(new Set(enemies).size).toBe(1);
});
