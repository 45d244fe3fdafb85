/*
 * Plays the seal screens by taps and server commands, then compares texts, requests and the
 * player's data with the figures of the tables. Several expected numbers rest on the veteran's
 * start: step 4, level 25, with 8 of 20 experience and 210 of the upgrade item. A change to that
 * player or to the print tables therefore changes them too.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { GameForcePto } from "#player/power/game_force_pto";
import { countOf, take } from "#server/features/items/items";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { JiangyinPto } from "./jiangyin_pto";
import { jiangyinCalls } from "./schema";

const game = useGame({ player: "veteran" });

test("levels, steps and another seal are paid and shown, and raise the power", async () => {
  await game.command("$give 101000 4800");
  // Exactly what the step from 4 to 5 costs; the line before pays for one seal.
  await game.command("$give 104001 120");
  await game.toMain();
  // Read before any upgrade, as the later comparison needs the old value.
  const power = GameForcePto.total;
  await game.open(ViewConfig.SEAL_VIEW);
  // Step 4 gives the seal's own attribute 7680, shown as 76.8%. The base value fits 85 levels over
  // all steps (10 + 20 + 30 + 25): 100 + 85 × 30 = 2650.
  expect([game.text("lblSealEff"), game.text("lblBaseAttrCur0")]).toEqual(["暴击抵抗 +76.8%", "+2650"]);
  game.tap("tgQuick");
  // The quick mode asks for the whole rest of the level, 20 - 8 = 12, where a plain tap pays 1.
  expect(game.text("lblLvUpCostNum")).toBe("210/12");
  game.tap("btnLevelUp");
  expect([game.text("lblGrade"), GameForcePto.total > power]).toEqual(["4阶26级", true]);
  game.tap(game.cell("itemList", 2));
  game.tap("btnUnlock");
  game.tap("btnUse");
  expect(JiangyinPto.useJiangyin, "a double tap only unlocks it").not.toBe(3);
  // The button takes the tap only after this pause; the tap right after the unlocking was dropped.
  game.step(0.7);
  game.tap("btnUse");
  expect([JiangyinPto.useJiangyin, game.text("usedNode")]).toEqual([3, "使用中"]);

  // Level 60 is the maximum of step 4, so the step itself can now be raised.
  await game.command("$seal 4 60");
  await game.toMain();
  await game.open(ViewConfig.SEAL_VIEW);
  game.tap("btnStageUp");
  // 210 - 12 leaves 198, and a level of step 5 costs 25 with the quick mode still on.
  expect([game.text("lblGrade"), game.text("lblLvUpCostNum")]).toEqual(["5阶1级", "198/25"]);
  // The last level of the last step, after which there is no next step to show or to open tips
  // for.
  await game.command("$seal 12 240");
  game.tap("btnTabSeal");
  expect([game.text("nodeFull"), game.text("lblNextStage"), game.find("btnNextStageTips")]).toEqual(["已满级", "-", null]);
});

test("a raised level and a seal that was bought show also when the server tells of them after its answer", async () => {
  await game.command("$give 101000 4800");
  await game.open(ViewConfig.SEAL_VIEW);
  const tapAndWait = async (button: string): Promise<void> => {
    // Holds back the server's message until `arrive` is called, so that the answer to the tap
    // comes first and the screen has to catch up afterwards.
    const arrive = game.net.delay(jiangyinCalls, "rpc_client_jiangyin_total_info");
    game.tap(button);
    await game.play(0.1);
    arrive();
  };
  await tapAndWait("btnLevelUp");
  expect(game.text("lblExp")).toBe("9/20");
  game.tap(game.cell("itemList", 2));
  await tapAndWait("btnUnlock");
  expect([game.find("btnUnlock"), game.text("btnUse")]).toEqual([null, "使 用"]);
});

test("whoever taps on when there is nothing left to pay the levels with doesn't use up the box that may hold it", async () => {
  const box = 109103;
  const boxes = countOf(game.player, box);
  // Leaves exactly 2 of the upgrade item, enough for two plain taps.
  take(game.player, { 104000: countOf(game.player, 104000) - 2 });
  await game.open(ViewConfig.SEAL_VIEW);
  // The place is taken beforehand because the taps must go on hitting the same spot, whatever
  // opens above the button.
  const place = middleOf(game.get("btnLevelUp"));
  await game.tapOn(place, 8);
  // Of eight taps two send an upgrade, and the other six leave the boxes alone. Only the
  // deliberate tap on the use button below spends one.
  expect([game.net.sent(jiangyinCalls, "rpc_server_jiangyin_upgrade").length, countOf(game.player, box)]).toEqual([2, boxes]);
  game.tap("item_select_use_view/btnUse");
  await game.play(0.5);
  expect(countOf(game.player, box)).toBe(boxes - 1);
});

test("a step that no table has changes nothing", async () => {
  await game.open(ViewConfig.SEAL_VIEW);
  const { jiangyinList: jiangYinList, jiangyinDevInfo } = JiangyinPto;
  // The tables end at step 12, so nothing can be looked up for 99, and the former progress has to
  // stay in place.
  const devInfo = { ...jiangyinDevInfo!, step: 99 };
  game.net.push(jiangyinCalls, "rpc_client_jiangyin_total_info", { jiangYinList, devInfo, useJiangyin: 1 });
  await game.command("$give 104001 120");
  expect(JiangyinPto.jiangyinDevInfo).toEqual(jiangyinDevInfo);
});

test("an engraving spares what is locked, costs more for it, and asks before it risks a red rune", async () => {
  await game.open(ViewConfig.SEAL_VIEW);
  game.tap("btnTabRune");
  // The veteran's step 4 opens three slots; the fourth, at index 3, needs step 5.
  expect([game.text(game.cell("runeList", 3)), !!game.find("redRune")]).toEqual(["将印达到5阶解锁", true]);
  // A double tap.
  for (let i = 0; i < 2; i++) game.tap("btnRune");
  await game.play(1);
  expect(game.net.sent(jiangyinCalls, "rpc_server_jiagnyin_rune")).toHaveLength(1);
  const runes = JiangyinPto.getRuneListByFightType(1);
  // The third lock is refused, since an engraving needs at least one slot that it may change.
  for (const slot of [1, 0, 2]) game.tap(game.cell("runeList", slot).find("btnLock")!);
  // The first engraving, with nothing locked, took 5 of 210. Two locks raise the price to 20.
  expect([game.toasts.at(-1), game.text("btnRuneResIcon1")]).toEqual(["至少保留一条铭刻属性", "205/20"]);
  game.tap("btnRune");
  await game.play(1);
  // The locked slots are sent as indices in the order of the taps, hence 1 before 0.
  expect(game.net.sent(jiangyinCalls, "rpc_server_jiagnyin_rune").at(-1)).toEqual([1, [1, 0]]);
  expect(JiangyinPto.getRuneListByFightType(1).slice(0, 2)).toEqual(runes.slice(0, 2));

  game.net.push(jiangyinCalls, "rpc_client_jiangyin_rune_info", 3, [
    { fightType: 1, runes: runes.map((rune) => ({ ...rune, quality: 8 })) },
  ]);
  // Three engravings raise the two base attributes by turns: the first gets two of them, 2 × 50
  // hundredths of a percent = 1, the second one, 0.5.
  expect([0, 1].map((index) => JiangyinPto.getRuneAttrAddition(index))).toEqual([1, 0.5]);
  game.tap("btnRune");
  await game.see("当前较高品质的属性没有锁定");
});

test("they strengthen the generals from the moment when they open", async () => {
  await game.beginAs("newcomer");
  // The baseline must be taken while the seals are still closed to the newcomer.
  const power = GameForcePto.total;
  await game.command("$mission 30");
  expect(GameForcePto.total).toBeGreaterThan(power);
});
