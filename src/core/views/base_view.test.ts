import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { app } from "#engine/scene/app";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Node } from "#engine/scene/node";
import { build, type NodeData } from "#engine/scene/prefab";
import { Sprite } from "#engine/drawing/sprite";
import { BaseComponent } from "./base_component";
import { BaseView } from "./base_view";
import { BindView } from "./bind_view";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { RedDotConfig } from "../red_dots/red_dot_config";
import { RedDotManager } from "../red_dots/red_dot_manager";
import { ViewConfig } from "../catalogues/view_config";

const game = useGame();

@component("BoundTestBase")
class BoundTestBase extends BaseComponent {
  @BindView(Label) lblTitle!: Label;
  clicked = vi.fn();
  override onClickHandler(button: Button): void {
    this.clicked(button);
  }
}

@component("BoundTestView")
class BoundTestView extends BoundTestBase {
  @BindView(Button) btnOk!: Button;
  @BindView() btnPlain!: Node;
  @BindView(Sprite) imgIcon!: Sprite;
  @BindView() inside?: Node;
}

@component("UnboundTestView")
class UnboundTestView extends BaseComponent {}

const button = (name: string, y: number, more: Partial<NodeData> = {}): NodeData => ({
  name,
  x: 300,
  y,
  w: 80,
  h: 70,
  comps: [{ type: "Button" }],
  ...more,
});

test("names bind nodes and components, inherited ones too, and bound buttons report their clicks", () => {
  const inner = { name: "imgIcon", prefab: "icon", comps: [{ type: "Sprite" }], kids: [{ name: "inside" }] };
  const title = { name: "lblTitle", comps: [{ type: "Label", text: "背包" }] };
  const node = build(
    {
      name: "view",
      comps: [{ type: "BoundTestView" }],
      kids: [title, inner, button("btnOk", 100), button("btnPlain", 300), button("btnFree", 500)],
    },
    "view",
  );
  app.root.addChild(node);
  const view = node.getComponent(BoundTestView)!;
  expect([view.lblTitle.text, view.btnPlain.name, view.imgIcon.node.name, view.inside]).toEqual(["背包", "btnPlain", "imgIcon", undefined]);
  for (const name of ["btnOk", "btnPlain", "btnFree"]) game.tap(name);
  expect(view.clicked.mock.calls).toEqual([[view.btnOk], [view.btnPlain.getComponent(Button)]]);
  expect(view.nodeEventList!.map((n) => n.name)).toEqual(["btnOk", "btnPlain"]);
  expect(
    app.root.addChild(build({ name: "other", comps: [{ type: "UnboundTestView" }] })).getComponent(UnboundTestView)!.nodeEventList,
  ).toBeUndefined();
});

test("a missing component and a name met twice are errors that keep nothing from loading", () => {
  const node = build(
    { name: "view", comps: [{ type: "BoundTestView" }], kids: [{ name: "lblTitle" }, button("btnOk", 100), button("btnOk", 300)] },
    "view",
  );
  app.root.addChild(node);
  expect(game.errors.splice(0)).toEqual(["lblTitle  can't find component:  Label", "have same name:  btnOk"]);
  const view = node.getComponent(BoundTestView)!;
  expect([view.lblTitle, view.btnOk.node.y]).toEqual([null, 300]);
});

test.each([
  { height: 1340, top: 0, bottom: 0 },
  { height: 1500, top: 80, bottom: 34 },
  { height: 1380, top: 20, bottom: 20 },
  { height: 1200, top: -70, bottom: -70 },
])("on a screen $height high the content moves by $top and $bottom", ({ height, top, bottom }) => {
  app.setVisibleSize(750, height);
  const content = { name: "viewNode", comps: [{ type: "Widget", top: 10, bottom: 5 }] };
  const node = app.root.addChild(build({ name: "view", w: 750, h: height, comps: [{ type: "PlainView" }], kids: [content] }));
  expect(node.childByName("viewNode")!.height).toBe(height - 15 - top - bottom);
  // The player turns the phone or drags the window's edge.
  app.setVisibleSize(750, 1340);
  node.setSize(750, 1340);
  expect(node.childByName("viewNode")!.height).toBe(1325);
});

@component("PlainView")
class PlainView extends BaseView {
  heard = vi.fn();
  dots: string[] = [];
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ON_SUB_VIEW_CHANGE, this.heard, this);
  }
  override updateARedPointNum(path: string): void {
    this.dots.push(path);
  }
}

test("a view tells when it shows and closes, and listens only while it is enabled", () => {
  const seen: unknown[] = [];
  const note = (event: string) => EventManager.Instance.on(event, (...args: unknown[]) => seen.push(event, ...args.slice(0, 2)), game);
  note(EventConfig.ON_VIEW_SHOW);
  note(EventConfig.ON_VIEW_CLOSE);
  const node = app.root.addChild(build({ name: "bag_view", comps: [{ type: "PlainView" }] }));
  const view = node.getComponent(PlainView)!;
  view.initView(ViewConfig.BAG);
  view.notifyChangeSubView();
  node.active = false;
  view.notifyChangeSubView();
  expect(view.heard).toHaveBeenCalledOnce();
  expect(seen).toEqual([EventConfig.ON_VIEW_SHOW, ViewConfig.BAG, "bag_view", EventConfig.ON_VIEW_CLOSE, ViewConfig.BAG, "bag_view"]);
  EventManager.Instance.removeAll(game);
});

test("red dots of the entry reach the view, its own callbacks run at once and end with it", () => {
  const dots = RedDotManager.Instance;
  const [path, own] = [RedDotConfig.FRIEND, RedDotConfig.LEGION];
  const entry = { ...ViewConfig.BAG, redDot: [path] };
  const node = app.root.addChild(build({ name: "view", comps: [{ type: "PlainView" }] }));
  const view = node.getComponent(PlainView)!;
  view.createRedEvent(entry);
  const paint = vi.fn(function (this: unknown) {
    expect(this).toBe(view);
  });
  view.setRedCb(own, "bag", paint);
  expect(paint).toHaveBeenCalledOnce();
  dots.setRedPointCnt(path, 1);
  dots.setRedPointCnt(own, 1);
  view.cleanRedEvent(entry);
  dots.setRedPointCnt(path, 0);
  expect([view.dots, paint.mock.calls.length]).toEqual([[path], 2]);
  node.destroy();
  game.step();
  dots.setRedPointCnt(own, 0);
  expect(paint).toHaveBeenCalledTimes(2);
});

test("any component follows red dots until its end, whatever its own onDestroy does", () => {
  const node = app.root.addChild(new Node("widget"));
  const widget = node.addComponent(UnboundTestView);
  widget.onDestroy = () => {};
  const [kept, dropped] = [vi.fn(), vi.fn()];
  widget.setRedCb(RedDotConfig.LEGION, "kept", kept);
  widget.setRedCb(RedDotConfig.LEGION, "dropped", dropped);
  widget.deleteCb(RedDotConfig.LEGION, "dropped");
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION, 1);
  node.destroy();
  game.step();
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION, 0);
  expect([kept.mock.calls.length, dropped.mock.calls.length]).toEqual([2, 1]);
});

test("a page without an entry announces itself by its node's name, and no closing", () => {
  const [shown, closed] = [vi.fn(), vi.fn()];
  EventManager.Instance.on(EventConfig.ON_VIEW_SHOW, shown, game);
  EventManager.Instance.on(EventConfig.ON_VIEW_CLOSE, closed, game);
  const node = app.root.addChild(new Node("horse_view"));
  node.addComponent(PlainView).initView();
  node.active = false;
  expect([shown.mock.lastCall?.slice(0, 2), closed.mock.calls]).toEqual([[undefined, "horse_view"], []]);
  EventManager.Instance.removeAll(game);
});
