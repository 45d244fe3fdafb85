import { beforeEach, expect, test, vi } from "vitest";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { input } from "#engine/input/input";
import { AudioManager } from "../audio/audio_manager";
import "../components";
import { type SureTipInfo, SureTipView } from "./sure_tip_view";
import { ViewConfig } from "../catalogues/view_config";
import { ViewManager } from "../views/view_manager";

/** The dialog's prefab stays loaded on purpose. */
const game = useGame({ mayStay: /sure_tip_view|atlas|ui\// });
const isOpen = () => ViewManager.Instance.isOpen(ViewConfig.SURE_TIP.viewName);

beforeEach(() => {
  SureTipView.tickMap.clear();
  vi.spyOn(AudioManager.ins, "playSound").mockImplementation(() => undefined as never);
});

async function ask(info: SureTipInfo): Promise<void> {
  SureTipView.openSureTip(info);
  await game.settle();
  game.step(0.3);
}

test.each([
  { info: {}, buttons: ["btnCancel", "btnSure"] },
  { info: { btnCount: 1 }, buttons: ["btnSure", "btnClose"] },
  { info: { btnCount: 1, hideCloseBtn: true }, buttons: ["btnSure"] },
  { info: { btnCount: 0 }, buttons: ["btnClose"] },
  { info: { showTickKey: "seal_rune" }, buttons: ["btnCancel", "btnSure", "btnTick"] },
])("$info shows the buttons $buttons", async ({ info, buttons }) => {
  await ask({ text: "是否继续？", ...info });
  expect(["btnCancel", "btnSure", "btnClose", "btnTick"].filter((name) => game.find(name)).sort()).toEqual(buttons.sort());
  const sure = game.find("btnSure");
  if (sure) expect(sure.x).toBe(info.btnCount === 1 ? 0 : 132);
  expect(game.text("sure_tip_view")).toContain("提 示");
});

test("each way out runs its callback, and the end runs once however it came", async () => {
  const info = { sureFun: vi.fn(() => true), cancelFun: vi.fn(), closeFun: vi.fn() };
  await ask(info);
  game.tap("btnSure");
  expect(isOpen()).toBe(true);
  game.tap("btnCancel");
  game.step(0.5);
  expect(isOpen()).toBe(false);
  await ask({ ...info, btnCount: 1 });
  game.tap("btnClose");
  game.step(0.5);
  await ask(info);
  game.tapAt(375, 60);
  game.step(0.5);
  expect(isOpen()).toBe(false);
  expect([info.sureFun, info.cancelFun, info.closeFun].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 3]);
});

test("two fingers on both buttons give one answer", async () => {
  const info = { sureFun: vi.fn(), cancelFun: vi.fn() };
  await ask(info);
  const places = ["btnSure", "btnCancel"].map((name) => middleOf(game.get(name)));
  for (const [id, { x, y }] of places.entries()) input.touchStart(id, x, y);
  for (const [id, { x, y }] of places.entries()) input.touchEnd(id, x, y);
  game.step(0.5);
  expect([info.sureFun, info.cancelFun].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
});

test("a tick counts at once, also when the player then cancels, for its key alone", async () => {
  const sureFun = vi.fn();
  const question = { text: "是否花费？", showTickKey: "talent_click", sureFun };
  await ask(question);
  game.tap("btnTick");
  game.tap("btnCancel");
  game.step(0.5);
  expect(sureFun).not.toHaveBeenCalled();
  await ask(question);
  expect([isOpen(), sureFun.mock.calls.length]).toEqual([false, 1]);

  await ask({ ...question, showTickKey: "horse_fusion_view" });
  game.tap("btnTick");
  game.tap("btnTick");
  game.tap("btnSure");
  game.step(0.5);
  await ask({ ...question, showTickKey: "horse_fusion_view" });
  expect(isOpen()).toBe(true);
});

test("the answer may put another question, which stays; the first one's end isn't forgotten", async () => {
  const closeFun = vi.fn();
  await ask({ text: "先问", sureFun: () => SureTipView.openSureTip({ text: "再问" }), closeFun });
  game.tap("btnSure");
  await game.settle();
  game.step(0.5);
  expect(game.text("sure_tip_view")).toContain("再问");
  game.tap("btnCancel");
  game.step(0.5);
  expect(closeFun).toHaveBeenCalledOnce();
});

test("a fatal message can't be touched away, and its links call nothing", async () => {
  await ask({ text: "<on click='closeView'>连接已断开</on>", btnCount: 1, hideCloseBtn: true, showMask: true });
  game.tapAt(375, 60);
  game.tap("desc");
  game.step(0.5);
  expect(isOpen()).toBe(true);
});

test("a question whose pictures come late doesn't write over the next one", async () => {
  await ask({ text: "先问" });
  SureTipView.openSureTip({ text: "花费<img src='btn_plus'/>继续", imageAtlasStr: "common/atlas/common" });
  await ask({ text: "连接已断开" });
  expect(game.text("desc")).toBe("连接已断开");
});

test("pictures in the text come from their atlas; without it the dialog still answers", async () => {
  await ask({ text: "花费<img src='btn_plus'/>继续", imageAtlasStr: "common/atlas/common" });
  expect(game.text("sure_tip_view")).toContain("花费");
  game.tap("btnSure");
  game.step(0.5);
  await ask({ text: "花费", imageAtlasStr: "common/atlas/nothing" });
  expect(game.errors.splice(0).join()).toContain("load text atlas error");
  expect(game.text("sure_tip_view")).not.toContain("花费");
  game.tap("btnSure");
  game.step(0.5);
  expect(isOpen()).toBe(false);
});
