/*
 * Tests list cells inside a real `List`: selection marks, the flight of a removed cell, growing
 * cells and the binding of `list`. Before each test a list of four rows is built from a template
 * whose cell is a `RowTestItem`. Its render handler reads `shown`, so a test that removes a row
 * must change that array too.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { app } from "#engine/scene/app";
import type { SpriteFrame } from "#engine/assets/assets";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { build, type NodeData } from "#engine/scene/prefab";
import { Sprite } from "#engine/drawing/sprite";
import { BindView } from "../views/bind_view";
import { ListItem, SelectedType } from "./list_item";

const game = useGame();

@component("RowTestItem")
class RowTestItem extends ListItem {
  chosen = vi.fn();
  override itemChoose(selected: boolean): void {
    this.chosen(selected);
  }
}

@component("ShelfTestItem")
class ShelfTestItem extends ListItem {
  @BindView(Sprite) icon!: Sprite;
  @BindView(Label) title!: Label;
  @BindView(List) override list!: List;
}

const rows = ["甲", "乙", "丙", "丁"];
let shown: string[];
let list: List;

beforeEach(() => {
  // `adaptiveSize` lets the list hear of a new height, and `TOGGLE` switches the child `mark`,
  // which starts hidden.
  const cell: NodeData = {
    name: "cell",
    w: 200,
    h: 60,
    comps: [
      { type: "RowTestItem", adaptiveSize: true, selectedMode: SelectedType.TOGGLE, selectedFlag: { $node: "view/content/cell/mark" } },
    ],
    kids: [
      { name: "mark", active: false },
      { name: "text", comps: [{ type: "Label" }] },
    ],
  };
  const content = { name: "content", w: 200, h: 400, ay: 1, y: 200, kids: [cell] };
  const comps = [{ type: "List", template: { $node: "view/content/cell" } }];
  const tree = {
    name: "list",
    w: 200,
    h: 400,
    comps,
    kids: [{ name: "view", w: 200, h: 400, comps: [{ type: "Mask" }], kids: [content] }],
  };
  list = app.root.addChild(build(tree)).getComponent(List)!;
  shown = [...rows];
  list.onRender = (node, i) => {
    node.find("text")!.getComponent(Label)!.text = shown[i]!;
  };
  list.onSelect = () => {};
  list.count = shown.length;
});

const item = (index: number) => list.cellAt(index)!.getComponent(RowTestItem)!;

test("a selected cell shows its mark and is told", () => {
  list.selectedIndex = 1;
  const marks = () => list.cells.map((cell) => cell.childByName("mark")!.active);
  expect(marks()).toEqual([false, true, false, false]);
  expect(item(1).chosen).toHaveBeenLastCalledWith(true);
  list.selectedIndex = 2;
  expect(marks()).toEqual([false, false, true, false]);
  expect(item(1).chosen).toHaveBeenLastCalledWith(false);
});

test("a mark that switches shows its own picture again when the cell isn't selected any more", () => {
  const node = app.root.addChild(build({ name: "cell", kids: [{ name: "mark", comps: [{ type: "Sprite" }] }] }));
  const mark = node.childByName("mark")!;
  const [plain, bright] = [{ name: "plain" }, { name: "bright" }] as SpriteFrame[];
  const sprite = mark.getComponent(Sprite)!;
  // `onLoad` keeps the picture it reads here as the unselected one, to be put back later.
  vi.spyOn(sprite, "frame", "get").mockReturnValue(plain!);
  const set = vi.spyOn(sprite, "frame", "set").mockImplementation(() => {});
  const cell = node._createComponent(RowTestItem);
  // The fields must be set before `onLoad` runs, which keeps the picture only in `SWITCH` mode.
  Object.assign(cell, { selectedMode: SelectedType.SWITCH, selectedFlag: mark, selectedSpriteFrame: bright });
  cell.onLoad();
  cell.selected = true;
  cell.selected = false;
  expect(set.mock.calls).toEqual([[bright], [plain]]);
});

// The cell is 200 by 60 and flies twice its size: direction 1 heads for 400 across, 0 for 120 up,
// and both are almost there when measured. `WAYS` has no entry 9, so that cell only shrinks on its
// spot.
test.each([
  { direction: 1, at: [378, 0] },
  { direction: 0, at: [0, 113] },
  { direction: 9, at: [0, 0] },
])("a removed cell flies off in direction $direction and its row goes", ({ direction, at }) => {
  const cell = item(1);
  const { x, y } = cell.node;
  // `showAni` takes the cell out of the list before it calls this, which then brings the data in
  // line.
  const done = vi.fn(() => {
    shown.splice(1, 1);
    list.refresh();
  });
  cell.showAni(direction, done, true);
  // Just short of the end: shrinking on the spot takes 0.3 s, shrinking and then flying 0.2 + 0.3
  // = 0.5 s.
  game.step(direction === 9 ? 0.28 : 0.48);
  expect([cell.node.x - x, cell.node.y - y].map(Math.round)).toEqual(at);
  game.step(0.05);
  expect(done).toHaveBeenCalledOnce();
  expect([list.count, game.text("list")]).toEqual([3, "甲\n丙\n丁"]);
});

test("a cell that grows moves the ones below it", () => {
  const below = item(2).node.y;
  item(1).node.height = 100;
  // The height rises from 60 to 100, so the next row sinks by 40.
  expect(item(2).node.y).toBe(below - 40);
});

test("a cell knows its list, also one with children named icon, title and list", () => {
  // `RowTestItem` binds no `list` of its own, so `_registerEvent` fills it with the owner.
  expect(item(0).list).toBe(list);
  const part = (name: string, type: string): NodeData => ({ name, comps: [{ type }] });
  const kids = [part("icon", "Sprite"), part("title", "Label"), part("list", "List")];
  const template = build({ name: "shelf", w: 200, h: 60, comps: [{ type: "ShelfTestItem" }], kids });
  // The handler needs a child named `text`, which a shelf lacks.
  list.onRender = null;
  list.template = template;
  list.refresh();
  const shelf = list.cellAt(0)!.getComponent(ShelfTestItem)!;
  expect([shelf.icon, shelf.title, shelf.list].map(({ node }) => node.parent === shelf.node)).toEqual([true, true, true]);
  // `list` is bound to the child here, so `ownerList` is the way to the outer list.
  expect(shelf.ownerList).toBe(list);
  template.destroy();
});
