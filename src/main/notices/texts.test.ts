/*
 * Tests the notices without a server: the announcement queues are fed by calling the handlers
 * directly, the views are opened through the view manager, and the reward cell is built by hand
 * from bare nodes. `GonggaoPto` keeps its state in static fields, so the steps of its test build
 * on one another and can't be reordered.
 */
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import "#core/components";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { List } from "#engine/lists/list";
import { Node } from "#engine/scene/node";
import { ItemBase } from "#items/icons/item_base";
import { DevelopmentAwardItem } from "../preview/development_award_item";
import "./game_desc_view";
import { SentAgain } from "#core/data/sent_again";
import { GonggaoPto } from "./gonggao_pto";
import { TextType } from "./text_view";

const game = useGame({ mayStay: /atlas/ });

test("an announcement pops up once in a run, lines queue behind each other", () => {
  const announce = (...ids: number[]) => ids.map((id) => ({ id, title: "", content: `${id}`, link: "" }));
  GonggaoPto.rpc_client_gonggao(announce(1, 2));
  GonggaoPto.seeGG(1);
  GonggaoPto.rpc_client_gonggao(announce(1, 2, 3));
  GonggaoPto.rpc_client_gonggao_scroll(0, announce(7));
  GonggaoPto.rpc_client_gonggao_scroll(0, announce(8, 7));
  // The second call replaced the popup list, so 2 stands there once, and 1 is missing because it
  // was marked as seen. The scrolling lines are appended, and within one entry a repeated 7 is
  // kept.
  expect([GonggaoPto.windowGG.map(({ id }) => id), GonggaoPto.tipsGG.map(({ id }) => id)]).toEqual([
    [2, 3],
    [7, 8, 7],
  ]);
  // A new entry turns the filter on for the next call: 7 was heard before and is dropped, 9 is new
  // and joins.
  SentAgain.beginEntry();
  GonggaoPto.rpc_client_gonggao_scroll(0, announce(7, 9));
  expect(GonggaoPto.tipsGG.map(({ id }) => id)).toEqual([7, 8, 7, 9]);
  // What has scrolled by doesn't come again with the next line, but another text under its number does.
  GonggaoPto.tipsGG = [];
  // Emptying the queue doesn't empty the set of heard lines. Its key joins id and content, so "9
  // 开战" passes although "9 9" was heard.
  SentAgain.beginEntry();
  GonggaoPto.rpc_client_gonggao_scroll(0, [...announce(7, 8), { id: 9, title: "", content: "开战", link: "" }]);
  expect(GonggaoPto.tipsGG.map(({ content }) => content)).toEqual(["开战"]);
});

test("the closed test's notice loses its red mark for good", async () => {
  // Set first, so that the check below proves that opening the view clears it.
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.GAME_DESC, 1);
  await ViewManager.Instance.showView(ViewConfig.GAME_DESC);
  expect([RedDotManager.Instance.isRedDot(RedDotConfig.GAME_DESC), game.host.storage.get("delete_files")]).toEqual([false, "1"]);
  await game.settle();
  game.step(0.5);
  game.tap("btnClose");
  game.step(0.5);
  expect(ViewManager.Instance.isOpen(ViewConfig.GAME_DESC.viewName)).toBe(false);
});

test.each([
  [TextType.USER, "用户协议", 13],
  [TextType.CONCEAL, "隐私政策", 14],
])("text %i is %s with %i pictures, each as high as it is", async (type, title, count) => {
  await ViewManager.Instance.showView(ViewConfig.TEXT_VIEW, type);
  await game.settle();
  const list = game.get("list").getComponent(List)!;
  expect([game.text("text_view"), list.count]).toEqual([title, count]);
  expect(list.cells[0]!.height).not.toBe(300);
  // Cells are placed by their centres, downwards: heights of 400 and 600 would put them 500 apart,
  // without a gap.
  expect(list.cells[1]!.y - list.cells[0]!.y).toBeCloseTo(-(list.cells[0]!.height + list.cells[1]!.height) / 2);
});

test("a reward's cell marks what can be claimed, has been claimed, or is locked", () => {
  const cell = app.root.addChild(new Node("award"));
  for (const name of ["aItem", "maskNode", "getNode", "lock"]) cell.addChild(new Node(name));
  const icon = Object.assign(cell.childByName("aItem")!.addComponent(ItemBase), {
    updateData: vi.fn(),
    updateEft: vi.fn(),
    onLoad() {},
    onDestroy() {},
  });
  const award = cell.addComponent(DevelopmentAwardItem);
  // One cell runs through all the states in turn, so a mark left over from the state before would
  // show up. State 3 stands for the locked ones.
  const marks = [0, 1, 2, 3].map((state) => {
    award.updateData({ id: 101000, amount: 5 }, state);
    return ["maskNode", "getNode", "lock"].filter((name) => cell.childByName(name)!.active);
  });
  expect(marks).toEqual([[], [], ["maskNode", "getNode"], ["maskNode", "lock"]]);
  expect([icon.updateData.mock.lastCall, icon.updateEft.mock.calls]).toEqual([
    [101000, 5],
    [[false], [true], [false], [false]],
  ]);
});
