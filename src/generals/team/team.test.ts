/*
 * Plays the line-up screens through a simulated game: the tests open a view, tap nodes, let time
 * pass and read the visible text. Some feed formations straight into GeneralPto, and others delay
 * or lose answers of the general calls to check what the screen shows in between. The helpers at
 * the top find tabs and names within the line-up page, so that equal names elsewhere don't
 * interfere.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { useGame } from "#tests/game";
import { GeneralPto } from "../general_pto";
import { generalCalls } from "../schema";
import { expect, test } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";

const game = useGame({ player: "veteran" });

const openTeam = (fightType: number) => game.open(ViewConfig.GENERAL, { selectType: 0, fightType });
/**
 * Time has to move on after a tap, so that views can open and answers arrive before the next
 * check.
 */
const tap = async (at: string | Node): Promise<void> => {
  game.tap(at);
  await game.play(1);
};
const classTab = (index: number): Node => game.cell("general_team_view/itemTap", index);
const shownName = (): string => game.text("general_team_view/generalName");
const effectsBelow = (node: Node): string[] => node.children.map(({ name }) => name);
/**
 * Takes class numbers, not indexes. Emptied slots are replaced by copies at the same position, so
 * the other classes keep their index and the original slots stay intact.
 */
const emptied = (...classes: number[]) =>
  GeneralPto.teamGenerals.map((slot, i) => (classes.includes(i + 1) ? { ...slot, gid: "", gTmpId: 0 } : slot));

// Both refusals are counted: the first comes from opening on class 1, which falls through to class
// 3, the second from the tap on class 2, which leaves class 3 in place.
test("empty classes are refused with one toast each, and an empty line-up fills when it comes", async () => {
  const team = GeneralPto.teamGenerals;
  GeneralPto.rpc_client_general_formation_info(emptied(1, 2));
  await openTeam(1);
  await tap(classTab(1));
  expect([shownName(), GeneralPto.tapFightType, game.toasts]).toEqual(["孙尚香", 3, ["请先获得武将", "请先获得武将"]]);
  GeneralPto.rpc_client_general_formation_info(emptied(1, 2, 3, 4));
  await game.see("暂无上阵武将");
  // No tap comes between this and the check: the view has to leave its empty state through the
  // update alone, and it takes the first filled class.
  GeneralPto.rpc_client_general_formation_info(team);
  expect(shownName()).toBe("典韦");
});

test("attributes that come late never show under another general's name", async () => {
  await openTeam(2);
  await game.play(1);
  const ofGuanyu = game.text("attNode");
  await tap(classTab(2));
  // Only answers from here on are held back, so the general of class 1 shows dashes. His numbers
  // arrive after the change to class 2 and must not replace those of the general shown by then.
  const arrive = game.net.delay(generalCalls, "rpc_client_general_property");
  await tap(classTab(0));
  expect(game.text("attNode")).toBe("攻击\n--\n血量\n--");
  await tap(classTab(1));
  arrive();
  await game.play(1);
  expect([shownName(), game.text("attNode")]).toEqual(["关羽", ofGuanyu]);
});

test("a lost answer doesn't take the place of the next one for the same general", async () => {
  // The first request never gets its answer. If it still counted as pending at the second visit,
  // no new one would be sent and the dashes would stay.
  game.net.lose(generalCalls, "rpc_client_general_property");
  await openTeam(2);
  await game.toMain();
  await openTeam(2);
  await game.play(1);
  expect(game.text("attNode")).not.toContain("--");
});

test("a star-up whose answers are lost with the line shows after the reconnect", async () => {
  await game.command("$give 302012 102");
  await game.toMain();
  await openTeam(2);
  await game.play(1);
  const before = game.text("attNode");
  game.net.lose(generalCalls, "rpc_server_general_up_star");
  await tap("btnStarUp");
  // Nothing is tapped or reopened after this, so the new numbers have to reach the open view
  // through the reconnect itself.
  await game.reconnect();
  await game.play(1);
  expect(game.text("proNum")).toBe("0+30/140");
  expect(game.text("attNode")).not.toBe(before);
});

test("the switch list is in order, and its choice takes the slot, the camp's marks and the main screen's card", async () => {
  await openTeam(1);
  await tap("btnChange");
  expect([0, 1, 2, 3].map((i) => game.text(game.cell("genBagList", i)))).toEqual(["张飞", "曹仁", "华雄", "廖化"]);
  // The button for confirming must not appear before a card is chosen.
  expect(game.find("btnSure")).toBeNull();
  await tap(game.cell("genBagList", 0));
  await tap("btnSure");
  expect(shownName()).toBe("张飞");
  // One mark lights up for each general of the camp, and the new one makes two.
  expect(
    game
      .get("drops")
      .children.filter(({ active }) => active)
      .flatMap(effectsBelow),
  ).toEqual(["tx_ui_zr_duiwu_tips_shu", "tx_ui_zr_duiwu_tips_shu"]);
  await tap("btnBuff");
  const tiers = game
    .cell("list", 1)
    .find("tiers")!
    .children.map((tier) => tier.getComponentInChildren(Label)!);
  // Cell 1 is the second camp, whose rate of 1000 gives 10% for two generals and four times that,
  // 40%, for four. Two are in the line-up, so only the first tier is white.
  expect(tiers.map(({ text, color }) => text + color)).toEqual(["2名：血量+10% #ffffff", "4名：血量+40% #686868"]);
  await game.toMain();
  await game.play(1);
  expect(game.text()).toContain("张飞");
  expect(effectsBelow(game.cell("generalList", 0).find("imgQuality")!)).toEqual(["tx_ui_wj_daiji_shuimo_02"]);
});

test("locked horses leave the line-up open, and closing it clears the mark for converting", async () => {
  await game.beginAs("newcomer");
  await game.command("$mission 5");
  // That opens the campaign, whose guide would stand in the way.
  await game.play(1);
  await game.toMain();
  await game.restart();
  await openTeam(1);
  await tap("坐 骑");
  expect(game.toasts.at(-1)).toBe(Tools.openLock(UnLockConfig.HORSE));
  // A hidden node isn't found, so the one true value says that the line-up is still the visible
  // page.
  expect(["general_team_view", "btnStyle", "btnAgain", "btnConvert"].map((name) => !!game.find(name))).toEqual([true, false, false, false]);
  expect(RedDotManager.Instance.isRedDot(RedDotConfig.GENERAL_CONVERT)).toBe(true);
  await tap("btnClose1");
  expect([RedDotManager.Instance.isRedDot(RedDotConfig.GENERAL_CONVERT), UserCmdPto.isMarked("generalConvert")]).toEqual([false, false]);
});

test("the plus beside the fragments offers only what works for this general", async () => {
  // Puts the general into the slot of class 1, taps the plus and returns which of the two dialogs
  // has opened. The general has to be owned already, since his gid is read without a check.
  const offered = async (gTmpId: number): Promise<string[]> => {
    GeneralPto.rpc_server_general_set(1, GeneralPto.getGeneralInfoByTmpId(gTmpId)!.gid);
    await openTeam(1);
    await tap("nodeBtn/btnAdd");
    return ["general_exchange_view", "item_get_gain"].filter((name) => game.find(name));
  };
  await game.command("$general 201001");
  expect([await offered(201001), game.text()]).toEqual([["item_get_gain"], expect.stringContaining("进入点将台")]);
  await game.toMain();
  expect(await offered(201008)).toEqual(["general_exchange_view"]);
});

test("a gain of power rises over each card of the main screen, and goes", async () => {
  // The gains go by slot: index 2 shows its 300 as "+300", while a gain of 0 at index 1 shows no
  // text at all.
  EventManager.Instance.emit(
    EventConfig.GEN_FORCE_UP,
    [100, 0, 300, 400].map((gain) => ({ deltaForce: [0, gain] })),
  );
  expect(game.text(game.cell("generalList", 2))).toBe("+300");
  expect(game.text(game.cell("generalList", 1))).toBe("");
  await game.play(2);
  expect(game.find("nodeGain")).toBeNull();
});
