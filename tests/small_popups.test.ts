/*
 * Opens small popups through ViewManager in a running game and checks their text, layout and
 * closing; the last two tests put widgets straight under the Canvas instead. The `open` helper
 * waits until loading has settled and then steps the clock, so the checks begin with a popup that
 * has had time to appear. After most closing taps a test steps the clock again before it looks for
 * what is gone or opens the next view. Nodes that a test adds to the Canvas itself are destroyed
 * at its end, so that they don't outlive it.
 */
import { expect, test, vi } from "vitest";
import { useGame } from "./game";
import { app } from "#engine/scene/app";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { Node } from "#engine/scene/node";
import { build, instantiate } from "#engine/scene/prefab";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { TalentPto } from "#growth/talents/talent_pto";
import { AttItem } from "#core/widgets/att_item";
import { AttLabelItem } from "#core/widgets/att_label_item";
import type { BuffTipParams } from "#core/tips/buff_tip_view";
import "#items/icons/item_base";
import "#core/components";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { PageSelectOption } from "#core/menus/page_select_item";
import { PageSelectView } from "#core/menus/page_select_view";
import { TextConfig } from "#core/catalogues/text_config";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";

const game = useGame();

async function open(entry: ViewEntry, params: unknown): Promise<Node> {
  const node = await ViewManager.Instance.showView(entry, params);
  await game.settle();
  game.step(0.3);
  return node!;
}

test("rules are titled by their text, an unknown explanation keeps the layout's", async () => {
  await open(ViewConfig.TIPS_TEXT_VIEW, TextConfig.VOUCHER);
  // `[^]*` also matches line breaks, so the title has to come before the rule's text, whatever
  // lies between them.
  expect(game.text("tips_text_view")).toMatch(/概率预览[^]*礼包出现概率/);
  game.tap("btnClose");
  game.step(0.5);
  await open(ViewConfig.TIPS_TEXT_VIEW, TextConfig.PASS);
  expect(game.text("tips_text_view")).toMatch(/玩法说明[^]*1\./);
  await open(ViewConfig.TIPS_VIEW, "recruit");
  expect(game.text("tips_view")).toContain("十次点将");
  game.tapAt(375, 60);
  game.step(0.5);
  await open(ViewConfig.TIPS_VIEW, "nothing");
  // An exact match, unlike the one above: nothing of the explanation shown before may be left in
  // the view.
  expect(game.text("tips_view")).toBe("暂无说明");
});

test.each([
  { status: 0, shown: "未达成" },
  { status: 1, shown: "领 取" },
  { status: 2, shown: "已领取" },
  { status: 3, shown: undefined },
])("a reward of status $status shows $shown", async ({ status, shown }) => {
  const getFunc = vi.fn();
  // Integer keys of an object come in ascending order however they are written, so 101000 precedes
  // 101003 and the amounts read 20, then 5, as the pattern below expects.
  await open(ViewConfig.CAPTURE_REWARD_PRE, { title: "日常活跃度达到20可领取", reward: { 101003: 5, 101000: 20 }, status, getFunc });
  const text = game.text("capture_reward_pre_view");
  // Keeps the states that the view shows, so two states at once fail as well; for status 3 the
  // list has to be empty.
  expect(["未达成", "领 取", "已领取"].filter((state) => text.includes(state))).toEqual(shown ? [shown] : []);
  expect(text).toMatch(/奖励预览[^]*20可领取\n20\n5/);
  // Only status 1 is closed by its button, which has to call getFunc once. The others close on the
  // event, without a call.
  if (status === 1) game.tap("btnGet");
  else EventManager.Instance.emit(EventConfig.PVP_GET_DAILY_REWARD);
  game.step(0.5);
  expect(getFunc).toHaveBeenCalledTimes(status === 1 ? 1 : 0);
  expect(game.find("capture_reward_pre_view")).toBeNull();
});

test("an announcement leads to its address and tells when it is over", async () => {
  const closeFun = vi.fn();
  // 1600 characters, far more than the list can hold, so that there is something to scroll.
  await open(ViewConfig.NOTICE, { text: "今日维护".repeat(400), params: "https://example.com/news", closeFun });
  expect(game.get("list").height).toBe(630);
  game.drag("list", { y: 300 });
  expect(game.get("list/content").y).toBeGreaterThan(600);
  game.tap("btnGo");
  // The calls are joined into one string, so the address may stand in any of them.
  expect(game.host.fake.calls.join()).toContain("https://example.com/news");
  game.tapAt(375, 30);
  game.step(0.5);
  expect(closeFun).toHaveBeenCalledOnce();
  await open(ViewConfig.NOTICE, { text: "今日维护" });
  // Without `params` there is no button, and the list is 700 high instead of 630.
  expect([game.find("btnGo"), game.get("list").height]).toEqual([null, 700]);
});

test("a description stays on the screen and points at its place", async () => {
  const anchor = app.root.find("Canvas")!.addChild(new Node("anchor"));
  anchor.setPosition(300, 100);
  const tip: BuffTipParams = { desc: "对全体武将生效，".repeat(6), clickNode: anchor, x: -30, y: 20 };
  const view = await open(ViewConfig.BUFF_TIP, tip);
  const [frame, pointer] = [game.get("frameNode"), game.get("pointer")];
  // From 300 - 30 = 270 a frame 374 wide would end at 644, so it is pushed left until its right
  // edge lies at 375. The pointer isn't pushed along: it stays 44 beyond the wanted start, at 314.
  expect(frame.x + frame.width).toBe(375);
  expect([frame.width, frame.y]).toEqual([374, 120]);
  expect(view.toLocal(pointer.worldPosition).x).toBe(300 - 30 + 44);
  anchor.x = -200;
  await open(ViewConfig.BUFF_TIP, { ...tip, desc: "短" });
  // A short text fits at -200 - 30 = -230, so nothing is pushed. The frame and the pointer were
  // fetched before this second opening, so the check also relies on the view keeping its nodes.
  expect([frame.x, frame.width < 60, pointer.x]).toEqual([-230, true, 44]);
  game.tapAt(20, 20);
  // No step of the clock comes before this: the tip has to be gone as soon as it is tapped away.
  expect(game.find("buff_tip_view")).toBeNull();
  anchor.destroy();
});

test("attribute rows colour the value, or both; only explained ones have a button", async () => {
  const label = (name: string) => ({ name, comps: [{ type: "Label" }] });
  const button = { name: "btnClick", w: 64, h: 64, comps: [{ type: "Button" }] };
  const host = app.root.find("Canvas")!.addChild(
    build({
      name: "rows",
      kids: ["AttItem", "AttLabelItem"].map((type) => ({
        name: type,
        comps: [{ type }],
        kids: [label("attName"), label("attNum"), button],
      })),
    }),
  );
  const colors = (row: AttItem) => [row.attName.color, row.attNum.color].map((color) => color.toLowerCase());
  const plain = host.childByName("AttItem")!.getComponent(AttItem)!;
  // Read before the first update, because a row without a colour has to return to these, even
  // after both its labels were green.
  const layout = colors(plain);
  plain.updateData({ name: "攻击", num: 5, color: "#ff0000" });
  expect(colors(plain)).toEqual([layout[0], "#ff0000"]);
  plain.updateData({ name: "攻击", num: 5, color: "#00ff00", isOther: true });
  expect(colors(plain)).toEqual(["#00ff00", "#00ff00"]);
  plain.updateData({ name: "防御", num: 5 });
  expect(colors(plain)).toEqual(layout);

  const explained = host.childByName("AttLabelItem")!.getComponent(AttLabelItem)!;
  explained.updateData({ name: "暴击", num: "5%" });
  expect([colors(explained)[1], explained.btnClick.node.active]).toEqual(["#ffffff", false]);
  explained.updateData({ name: "暴击", num: "5%", desc: "造成双倍伤害" });
  // Both rows have a "btnClick" and the tap below goes by name, so the plain row has to go first.
  plain.node.destroy();
  game.step();
  game.tap("btnClick");
  await game.settle();
  expect(game.text("buff_tip_view")).toContain("造成双倍伤害");
  host.destroy();
});

test("drop-downs fold each other, refuse locked options and show the choice", async () => {
  const prefab = await (await loadBundle("common")).load<PrefabAsset>("prefab/page_select_view", "prefab");
  const host = app.root.find("Canvas")!.addChild(new Node("host"));
  const page = host.addChild(build({ name: "btnPage", w: 750, h: 1340, comps: [{ type: "Button" }] }));
  const chosen = vi.fn();
  // Keeps toasts off the screen and records their texts, so that the refusal can be compared word
  // for word.
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  const options: PageSelectOption[] = [
    { str: "稀有" },
    { str: "未选择" },
    { str: "5次", lockType: 1, lock: 5 },
    { str: "6次", lockType: 2, lock: 2 },
  ];
  const [one, two] = [-200, 200].map((x) => {
    const node = host.addChild(instantiate(prefab));
    node.x = x;
    const select = node.getComponent(PageSelectView)!;
    select.setSelectHandler(host, chosen, page.getComponent(Button)!);
    select.setInfos(options, 0);
    return select;
  }) as [PageSelectView, PageSelectView];
  const texts = (select: PageSelectView) => select.content.children.map((cell) => cell.childByName("titleStr")!.getComponent(Label)!.text);

  // Names of two characters are spread by a space, while the three of "未选择" stay as they are. The
  // open list takes 64 for each of its four options.
  expect([one.selectName.text, page.active, one.selectView.height]).toEqual(["稀 有", false, 4 * 64]);
  game.tap(one.btnClick.node);
  expect(texts(one)).toEqual(["稀 有", "未选择", "5 次", "6 次"]);
  game.tap(two.btnClick.node);
  // Opening the second list folds the first, and the button behind them is active as long as a
  // list is open.
  expect([one.selectView.active, two.selectView.active, page.active]).toEqual([false, true, true]);

  // Grade 3 is below the 5 that the third option asks of the forge, so it is refused; grade 2
  // meets the 2 that the fourth asks of the talents.
  MagicBoxPto.boxGrade = { grade: 3, stage: 1, endTime: 0, legionHelpFlag: 0, upStageGameCnt: 0 };
  TalentPto.warTalentInfo = { grade: 2, exp: 0, score: 0, totalDrawCnt: 0 };
  game.tap(two.content.children[2]!);
  expect(toast.mock.calls).toEqual([["锻造台达到Lv.5解锁"]]);
  expect([two.selectView.active, chosen.mock.calls.length]).toEqual([true, 0]);
  game.tap(two.content.children[3]!);
  expect([two.selectView.active, page.active, two.selectName.text, chosen.mock.calls]).toEqual([false, false, "6 次", [[3]]]);
  two.setInfos(options, -1);
  game.tap(two.btnClick.node);
  // With -1 the name reads "任 意", while the mark is found at index 3, the option tapped before.
  expect([two.selectName.text, two.content.children.findIndex((cell) => cell.childByName("choose")!.active)]).toEqual(["任 意", 3]);
  host.destroy();
});
