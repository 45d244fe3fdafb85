import { expect, onTestFinished, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ResLoader } from "#core/resources/res_loader";
import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import guides from "#server/features/missions/guides";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { followStep, playGuide } from "#tests/guides";
import { DIALOG_ROW } from "./guide_config";
import { GuideManager } from "./guide_manager";
import { GuidePto } from "./guide_pto";
import { cellOf, closes, opens, presses } from "./guide_rows";
import { PATIENCE } from "./guide_step";
import { GuideSysOpenManager } from "./guide_sys_open_manager";
import { guideCalls } from "./schema";
import type { GuideRow } from "./tables/guide";

const game = useGame({ player: "veteran" });
const TO_BAG = opens("", "main_view", "btnBag", "bag_view");
const emit = (event: string, ...args: unknown[]): void => EventManager.Instance.emit(event, ...args);
const interruption = () => game.host.storage.get(`guide_${game.player.uid}_Interrupt`);
const fingerPlace = () => game.find("guide_finger_view/finger")?.worldPosition;

/** Starts the system-open guide 90 over these rows; a number is a line of the narrator. */
async function lead(...rows: (GuideRow | number)[]): Promise<void> {
  const steps = rows.map((row, i) => {
    const step = { sysGuide: 90, sysStep: i + 1 };
    if (typeof row === "number") return { ...step, guide: DIALOG_ROW, params: { npcId: row } };
    Object.assign(TableManager.Instance.getWholeTable("info_guide")!, { [9000 + i]: row });
    return { ...step, guide: 9000 + i };
  });
  GuideManager.ins.startSysOpenGuide(steps);
  await game.play(0.5);
}

/** Whatever lies above it. */
async function touch(target: string | Node): Promise<void> {
  const { x, y } = middleOf(typeof target === "string" ? game.get(target) : target);
  game.tapAt(x, y);
  await game.play(0.6);
}

test("a tap on the strip points at the forge and leaves the screen free; a wrong move ends it untold", async () => {
  await touch("missionBg");
  expect([fingerPlace(), ViewManager.Instance.checkViewIsTop(ViewConfig.MAIN)]).toEqual([middleOf(game.get("btnBox")), true]);
  await touch("btnBag");
  expect([!!game.find("bag_view"), GuideManager.ins.guiding, fingerPlace(), interruption() ?? ""]).toEqual([true, false, undefined, ""]);
});

test("the finger on an entry of a list doesn't go over to another when that is scrolled away", async () => {
  GuideManager.ins.startTaskGuide([1]);
  await game.play(0.5);
  expect(fingerPlace()).toBeDefined();
  game.drag("rightList", { y: 300 });
  await game.play(0.3);
  expect(fingerPlace()).toBeUndefined();
});

test("an idle player is led to the strip and on to the task; a mission can start its guide by itself, but not at a running forge", async () => {
  await game.open(ViewConfig.BAG);
  await game.toMain();
  await game.play(31);
  expect(fingerPlace()).toEqual(middleOf(game.get("missionBg")));
  await followStep(game);
  await game.play(0.5);
  expect(fingerPlace()).toEqual(middleOf(game.get("btnBox")));
  GuideManager.ins.stopGuide();
  await game.command("$mission 2");
  await game.play(0.5);
  expect(GuideManager.ins.guiding).toBe(true);
  GuideManager.ins.stopGuide();
  MagicBoxPto.isRepeat = true;
  GuideManager.ins.startTaskGuide([13, 14]);
  MagicBoxPto.isRepeat = false;
  expect([game.toasts.at(-1), GuideManager.ins.guiding]).toEqual(["正在自动锻造中", false]);
});

test("narrator, hole and finger lead through a screen, twice, and each step is reported once", async () => {
  const over = vi.fn();
  EventManager.Instance.on(EventConfig.GUIDE_SYS_OVER, over, game);
  // The bag has tabs only with a recipe.
  const recipes = TableManager.Instance.getWholeTable("info_item_compose")!;
  Object.assign(recipes, { 103013: { composeItemId: 103014, num: 3 } });
  onTestFinished(() => void Reflect.deleteProperty(recipes, 103013));
  for (let round = 0; round < 2; round++) {
    GuideManager.ins.startTaskGuide([116]);
    await lead(66, TO_BAG, 1, presses("", "bag_view", cellOf("itemTap", 2)), closes("", "bag_view"));
    expect(game.text("descLabel")).not.toContain("万能碎片");
    game.tap("guide_dialog_view");
    expect(game.text("descLabel")).toContain("万能碎片");
    await touch("guide_dialog_view");
    await touch("btnLv");
    expect([ViewManager.Instance.getTopView()!.node.name, GameConst.SYS_GUIDE_BAN_OPENVS]).toEqual(["main_view", "90_2"]);
    await followStep(game);
    await followStep(game);
    const tabs = game.get("bag_view/itemTap").getComponent(List)!;
    expect(tabs.enabled).toBe(false);
    await followStep(game);
    expect([tabs.enabled, tabs.selectedIndex]).toEqual([true, 1]);
    await followStep(game);
    await game.play(0.5);
  }
  expect([GameConst.IS_SYS_GUIDING, GameConst.SYS_GUIDE_BAN_OPENVS, over.mock.calls.length]).toEqual([false, "", 2]);
  expect(game.net.sent(guideCalls, "rpc_server_guide_finish")).toEqual([1, 2, 3, 4, 5].map((step) => [90, step]));
});

test("a quick second tap on what a guide points at does not break it off", async () => {
  await lead(TO_BAG, closes("", "bag_view"));
  const { x, y } = fingerPlace()!;
  game.tapAt(x, y);
  // So soon nothing can have been fetched.
  for (let left = 50; left; left--) await Promise.resolve();
  game.tapAt(x, y);
  await game.play(0.5);
  expect([interruption() ?? "", fingerPlace()]).toEqual(["", middleOf(game.get("bag_view/btnClose"))]);
});

test.each<[string, GuideRow, () => unknown]>([
  ["90_1_节点不存在:nowhere", presses("", "main_view", { focusNode: "nowhere" }), () => {}],
  ["90_1_main_view下没有按钮:btnNone", presses("", "main_view", "btnNone"), () => {}],
  ["90_1_", presses("", "bag_view/page", "btnBag"), () => {}],
  ["90_1_onViewShow2___bag_view", TO_BAG, () => game.open(ViewConfig.BAG)],
  ["90_1_onViewShow___bag_view", opens("", "main_view", "btnBag", "mail_view"), () => touch("btnBag")],
  ["90_1_onViewShow1___bag_view", presses("", "main_view", "btnBag"), () => game.open(ViewConfig.BAG)],
  ["90_1_onSubViewChange", TO_BAG, () => emit(EventConfig.ON_SUB_VIEW_CHANGE)],
  ["90_1_加载失败:guide/guide_finger_view", TO_BAG, () => {}],
])("a guide that goes wrong frees the screen and says why: %s", async (reason, row, act) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  if (reason.includes("加载失败")) {
    GuideManager.ins["prefabs"].clear();
    vi.spyOn(ResLoader, "load").mockImplementation((...args: unknown[]) => (args.at(-1) as (error: Error) => void)(new Error("lost")));
  }
  await lead(row, 1);
  await act();
  expect([interruption(), GameConst.IS_SYS_GUIDING, ViewManager.Instance.guideNode.children.length]).toEqual([reason, false, 0]);
});

test("a guide fetches the finger that the login could not get", async () => {
  GuideManager.ins["prefabs"].clear();
  await lead(TO_BAG);
  expect(fingerPlace()).toEqual(middleOf(game.get("btnBag")));
});

test.each<[string, GuideRow, () => unknown]>([
  ["a cell that never comes", presses("", "main_view", cellOf("generalList", 9)), () => {}],
  ["a view that never opens", opens("", "main_view", "missionBg", "bag_view"), () => touch("missionBg")],
  ["a target that hides", presses("", "main_view", "btnLv"), () => (game.get("btnLv").active = false)],
  [
    "a dead button",
    presses("", "main_view", "btnLv"),
    () => {
      game.get("btnLv").getComponent(Button)!.interactable = false;
      return touch("btnLv");
    },
  ],
])("%s locks the screen only for a while, and the step goes on waiting", async (_, row, act) => {
  await lead(row);
  await act();
  await touch("btnBag");
  expect(game.find("bag_view")).toBeNull();
  await game.play(PATIENCE);
  expect([GuideManager.ins.guiding, GameConst.SYS_GUIDE_BAN_OPENVS]).toEqual([true, ""]);
  await touch("btnBag");
  expect(game.find("bag_view")).not.toBeNull();
});

test("a hidden target is pointed at once it shows, and the finger follows it", async () => {
  const button = game.get("btnLv");
  button.active = false;
  await lead(presses("", "main_view", "btnLv"));
  expect(fingerPlace()).toBeUndefined();
  button.active = true;
  emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, button);
  await game.play(0.5);
  button.parent!.y += 40;
  game.step(0.1);
  expect(fingerPlace()).toEqual(middleOf(button));
});

test.each(["BoxMaVsView", "box_ma_vs_view"])("the forge's result ends its step as %s, even without the press", async (name) => {
  await lead(TableManager.Instance.getTable("info_guide", 14)!);
  expect([GameConst.SYS_GUIDE_BAN_OPENVS, GameConst.SYS_GUIDE_BAN_OPEN_TALENT_VS]).toEqual(["", "90_1"]);
  emit(EventConfig.ON_VIEW_SHOW, undefined, name);
  expect(GuidePto.getGuide(90)?.step).toBe(1);
});

test("an announcement holds a guide back, and hides its finger for as long as it shows", async () => {
  const announce = () => game.open(ViewConfig.NOTICE, { title: "公告", text: "开服" });
  const dismiss = async () => {
    ViewManager.Instance.closeView(ViewConfig.NOTICE);
    await game.play(0.5);
  };
  await announce();
  await lead(TO_BAG);
  expect(fingerPlace()).toBeUndefined();
  await dismiss();
  expect(fingerPlace()).toBeDefined();
  await announce();
  expect(fingerPlace()).toBeUndefined();
  await dismiss();
  await followStep(game);
  expect(GuidePto.getGuide(90)?.step).toBe(1);
});

test.each([
  ["narrator", 1],
  ["hole", TO_BAG],
])("the %s gives way to a reconnect and comes back; it never covers the dialog that ends the game", async (_, row) => {
  const shown = () => ViewManager.Instance.guideNode.children.filter((node) => node.activeInHierarchy).length;
  await lead(row);
  await game.open(ViewConfig.RECONNECT_VIEW);
  expect(shown()).toBe(0);
  ViewManager.Instance.closeView(ViewConfig.RECONNECT_VIEW);
  await game.play(1);
  expect(shown()).toBe(1);
  const sureFun = vi.fn();
  ViewManager.Instance.showLastDialog(ViewConfig.SURE_TIP, { text: "账号已在其他地方登录", sureFun });
  await game.see("账号已在其他地方登录");
  await lead(1);
  game.tap("sure_tip_view/btnSure");
  // The next test has the same views.
  ViewManager.Instance["last"] = undefined;
  ViewManager.Instance.closeAllViewExceptMain();
  expect(sureFun).toHaveBeenCalled();
});

test("the ways from the main screen find their modes by what the cells hold", async () => {
  for (const [entry, row, index] of [
    [30, 108, 1],
    [33, 39, 3],
    [34, 57, 4],
  ] as const) {
    GuideManager.ins.startTaskGuide([entry, row]);
    await followStep(game);
    await game.play(1);
    expect(fingerPlace()).toEqual(middleOf(game.cell("list", index)));
    await game.toMain();
  }
});

test("a button that the player has scrolled out of sight comes back for the guide to it", async () => {
  const column = game.get("rightList").getComponent(List)!;
  column.scrollTo(column.count - 1);
  GuideManager.ins.startTaskGuide([1]);
  await game.play(0.5);
  expect(fingerPlace()).toEqual(middleOf(column.cellAt(0)!));
});

test("the small buttons on the strip don't break off the guide that points at it", async () => {
  GuideSysOpenManager.ins.sysOpen(10, false);
  await followStep(game);
  await game.until(fingerPlace);
  for (const button of ["btnDaily", "btnWitem"]) await touch(button);
  expect([game.find("mission_view"), GuideManager.ins.guiding, interruption() ?? ""]).toEqual([null, true, ""]);
  await touch("missionBg");
  await game.play(0.5);
  expect(fingerPlace()).toEqual(middleOf(game.get("btnWitem")));
});

test("the guide to the tasks is played to its end; one whose rows are missing does not start", async () => {
  await playGuide(game, 10);
  GuideSysOpenManager.ins.sysOpen(31);
  expect(GuideManager.ins.guiding).toBe(false);
});

test("a finished guide leads on to the next of its chain, unless that is finished too", async () => {
  const open = vi.spyOn(GuideSysOpenManager.ins, "sysOpen").mockImplementation(() => {});
  GuidePto.insertGuideStep(22, 1);
  for (const [guide, step] of [
    [21, 1],
    [21, 3],
    [20, 4],
  ])
    emit(EventConfig.GUIDE_SYS_OPEN_FINISH, guide, step);
  await game.play(0.2);
  expect(open.mock.calls).toEqual([[22, false]]);
});

test("only a first login takes up the first unfinished chain, from its start", async () => {
  const logIn = async () => {
    await game.restart({ greeting: true });
    return GameConst.IS_SYS_GUIDING;
  };
  game.player.of(guides).steps.set(10, 1);
  expect(await logIn()).toBe(false);
  await game.command("$guides resume");
  expect(await logIn()).toBe(true);
  ViewManager.Instance.closeAllViewExceptMain();
  await game.see("每天都有新的任务");
});

test("a result that waits on the forge ends the guide to its settings as done", async () => {
  GuidePto.insertGuideStep(8, 1);
  await lead(1);
  MagicBoxPto.mInfo = [{ index: 1, openId: "sb1", swapId: "" }];
  emit(EventConfig.GUIDE_SYS_CHECK_STEP, { guide: 8, step: 2 });
  MagicBoxPto.mInfo = [];
  expect([GuidePto.getGuide(8)!.step, GuideManager.ins.guiding]).toEqual([4, false]);
});
