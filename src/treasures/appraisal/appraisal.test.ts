/*
 * Plays the appraisal from the tap to the finds as a veteran with nine stones, covering free, paid
 * and advert draws, the reveal and its skipping, refusals, odds and the guided way in. Most checks
 * compare three things: the stones left, the counts sent to the server and the positions of the
 * finds. The waits matter, since a plain tap plays 1.6 s to outlast a reveal, and shorter ones
 * stop in the middle of it.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";
import { isLit } from "#tests/shopping";
import { treasureCalls } from "../collection/schema";

const game = useGame({ player: "veteran" });
const [PAGE, RESULT] = ["treasure_recruit_view", "treasure_recruit_result_view"];
const stones = (): number => ItemPto.getItemCounts(105007);
/**
 * A request carries one count, so flat turns [[1], [5]] into [1, 5].
 */
const sent = (): number[] => game.net.sent(treasureCalls, "rpc_server_treasure_recruit").flat();
const places = (): number[] => game.get("itemNode").children.map(({ x }) => x);
const openPage = () => game.open(ViewConfig.TREASURE_MENU, { selectType: 2 });

async function tap(name: string, seconds = 1.6): Promise<void> {
  game.tap(name);
  await game.play(seconds);
}

test("the day's first appraisal is free, the next are paid, and tomorrow's is free again", async () => {
  await openPage();
  expect(game.text("lblCounts")).toContain("再鉴定12次，必定出现紫色阶以上宝物碎片");
  await tap("btnCommon");
  // The free draw leaves the nine stones untouched, and its single find lies in the middle.
  expect([stones(), places(), isLit(RedDotConfig.TREASURE_RECRUIT_FREE)]).toEqual([9, [0], false]);
  await tap(`${RESULT}/btnAdvance`);
  // 9 - 5 = 4 stones are too few for another five, so the dot goes out. Five finds lie 140 apart
  // around 0.
  expect([stones(), places(), isLit(RedDotConfig.TREASURE_RECRUIT_ADVANCE)]).toEqual([4, [-280, -140, 0, 140, 280], false]);
  await tap("lblTips", 0.3);
  // 12 - 1 - 5 = 6: free and paid appraisals both count towards the guarantee.
  expect([game.text("lblCounts").includes("再鉴定6次"), game.text(PAGE).includes("本次免费")]).toEqual([true, false]);
  await tap("btnAdvance");
  // With 4 stones the second try for five sends no request and leaves a touchMask on the screen.
  expect([sent(), !!game.find("touchMask")]).toEqual([[1, 5], true]);
  await game.jump({ days: 1 });
  await game.until(() => isLit(RedDotConfig.TREASURE_RECRUIT_FREE));
});

test("during the reveal the window neither draws again nor closes", async () => {
  await openPage();
  await tap("btnCommon", 0.4);
  // The reveal still runs 0.4 s after the first tap, so this tap must send nothing, and the one
  // above the finds must not close the window.
  await tap(`${RESULT}/btnCommon`, 0.1);
  const { x, y } = game.get("itemNode").worldPosition;
  game.tapAt(x, y + 400);
  await game.play(1.2);
  expect([sent(), places()]).toEqual([[1], [0]]);
  // About 1.7 s after the first tap the reveal is over, and the same spot now closes the window.
  game.tapAt(x, y + 400);
  await game.play(0.3);
  expect(game.find(RESULT)).toBeNull();
});

test("a second notice during a reveal takes the place of the first; other items have no fragment mark", async () => {
  await game.open(ViewConfig.TREASURE_RECRUIT_RESULT, [{ id: 105101, amount: 30 }]);
  // The window is already open and revealing; the new find must replace the old one, not join it.
  await ViewManager.Instance.showView(ViewConfig.TREASURE_RECRUIT_RESULT, [{ id: 105000, amount: 3 }]);
  await game.play(2);
  expect([game.text("itemNode").split(/\s+/), game.find("iconFra")]).toEqual([["宝物精粹", "3"], null]);
});

test("with the tick the finds come at once, and both ticks agree", async () => {
  await openPage();
  await tap("btnTick", 0.1);
  await tap("btnCommon", 0.4);
  expect([places(), game.host.storage.get("treasure_recruit_skip_animation")]).toEqual([[0], "1"]);
  await tap(`${RESULT}/btnTick`, 0.1);
  // Both windows show one stored setting, so clearing the tick in the result clears it on the page
  // as well.
  expect([game.find(`${RESULT}/tick`), game.find(`${PAGE}/tick`)]).toEqual([null, null]);
});

test("the buttons rest until the answer, and a refusal reveals nothing", async () => {
  await openPage();
  game.net.refuse(treasureCalls, "rpc_server_treasure_recruit", "rpc_client_treasure_recruit", 5, 0);
  // While the answer is held back both buttons rest, so the tap on btnCommon sends nothing and the
  // list stays [5].
  const release = game.net.delay(treasureCalls, "rpc_client_treasure_recruit");
  await tap("btnAdvance", 0.2);
  await tap("btnCommon", 0.2);
  release();
  await game.play(0.3);
  expect([sent(), game.find(RESULT)]).toEqual([[5], null]);
});

test("the odds of a whole treasure and of one fragment", async () => {
  await game.open(ViewConfig.TREASURE_RECRUIT_RATE);
  // The two columns of a row add up to the share of its quality: 35, 28, 19, 13.5 and 4.5,
  // together 100.
  expect(game.text("treasure_recruit_rate_view/list").replace(/\s+/g, " ")).toBe(
    "绿色 14.35% 20.65% 蓝色 9.38% 18.62% 紫色 4.75% 14.25% 橙色 2.3625% 11.1375% 红色 0.45% 4.05%",
  );
});

test("the way to a fragment's source ends with a finger on the single appraisal", async () => {
  JumpViewUtils.gotoView(26);
  await game.play(1.5);
  await followGuide(game);
  expect(sent()).toEqual([1]);
});

test("two adverts a day are worth an appraisal each, and leave the stones and the free one alone", async () => {
  await game.command("$card 1");
  await game.toMain();
  await openPage();
  for (const left of ["2/2", "1/2"]) {
    await game.until(() => isLit(RedDotConfig.TREASURE_RECRUIT_AD));
    expect(game.text("lblAd")).toBe(left);
    game.tap("btnAd");
    await game.until(() => game.find("lblTips"));
    expect(places()).toEqual([0]);
    await tap("lblTips", 0.3);
    await game.jump({ minutes: 30 });
  }
  // The advert draws send no recruit request and cost no stones.
  expect([game.find("btnAd"), isLit(RedDotConfig.TREASURE_RECRUIT_AD), stones(), sent()]).toEqual([null, false, 9, []]);
  // 12 - 2 = 10: adverts count towards the guarantee too. The s flag lets the pattern run across
  // line breaks.
  expect(game.text(PAGE)).toMatch(/再鉴定10次.*本次免费/s);
});
