import { afterEach, describe, expect, test, vi } from "vitest";
import { drag, frames, tap } from "#tests/finger";
import { app } from "../scene/app";
import { Button } from "../input/button";
import { Component, component } from "../scene/component";
import { List, type ListCell } from "./list";
import type { Node } from "../scene/node";
import { build, clone, type NodeData } from "../scene/prefab";
import "../layout/widget";

@component("ListProbeCell")
class ProbeCell extends Component implements ListCell {
  ownerList!: List;
  listId = -1;
  row = "";
  registered = 0;
  mark = false;
  loaded = false;
  override onLoad() {
    this.loaded = true;
  }
  _registerEvent() {
    this.registered++;
  }
  get selected() {
    return this.mark;
  }
  set selected(on: boolean) {
    this.mark = on;
  }
}

@component("ListProbeScreen")
class ProbeScreen extends Component {
  override onLoad() {
    this.node.childByName("list")!.getComponent(List)!.count = 30;
  }
}
void ProbeScreen;

interface Options {
  w?: number;
  h?: number;
  cell?: [number, number];
  kids?: NodeData[];
  props?: Record<string, unknown>;
  /** Path of the list's node in its prefab: references are written from the prefab's own root. */
  path?: string;
}

/** A list as the prefab pipeline lays it out, its middle at (300, 500). */
function listData({ w = 300, h = 400, cell = [300, 100], kids = [], props = {}, path = "" }: Options = {}): NodeData {
  const sideways = props.direction === "horizontal";
  const start = sideways ? { ax: 0, x: -w / 2 } : { ay: 1, y: h / 2 };
  const template: NodeData = { name: "cell", w: cell[0], h: cell[1], comps: [{ type: "ListProbeCell" }], kids };
  return {
    name: path.slice(path.lastIndexOf("/") + 1) || "list",
    w,
    h,
    x: 300,
    y: 500,
    comps: [{ type: "List", template: { $node: `${path}/view/content/cell` }, ...props, content: { $node: `${path}/view/content` } }],
    kids: [{ name: "view", w, h, comps: [{ type: "Mask" }], kids: [{ name: "content", w, h, ...start, kids: [template] }] }],
  };
}

function makeList(options?: Options): List {
  const node = build(listData(options), "probe_view");
  app.root.addChild(node);
  const list = node.getComponent(List)!;
  list.onRender = (cell, index) => {
    probe(cell).row = `row ${index}`;
  };
  return list;
}

const probe = (node: Node) => node.getComponent(ProbeCell)!;
const rows = (list: List) => list.content!.children.map((cell) => Number(probe(cell).row.slice(4)));
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
/** How far below the list's upper edge a cell begins. */
const topOf = (list: List, index: number) => {
  const view = list.view!.worldRect;
  const cell = list.cellAt(index)!.worldRect;
  return Math.round((view.y + view.height - cell.y - cell.height) * 100) / 100;
};

afterEach(() => {
  app.root.destroyAllChildren();
  frames(1);
});

describe("rows and cells", () => {
  test("setting the count draws the visible rows before it returns, also when it is the same", () => {
    const list = makeList();
    const render = vi.fn();
    list.onRender = render;
    list.count = 10_000;
    expect(render.mock.calls.map((call) => call[1])).toEqual([0, 1, 2, 3]);
    expect(render.mock.calls.every(([cell]) => probe(cell).loaded && probe(cell).listId >= 0 && probe(cell).ownerList === list)).toBe(true);
    list.count = 10_000;
    expect(render).toHaveBeenCalledTimes(8);
    list.count = 0;
    expect(list.content!.children).toHaveLength(0);
    list.count = 2;
    expect(list.cells.map((cell) => list.indexOf(cell))).toEqual([0, 1]);
  });

  test("scrolling reuses the cells, keeps them in the order of the rows and registers each once", () => {
    const list = makeList();
    list.count = 50;
    const first = new Set(list.cells);
    for (const y of [150, 300, 1000, 950, 120, 4600, 0, 30]) {
      list.scrollY = y;
      const from = Math.floor(y / 100);
      expect(rows(list)).toEqual(range(from, Math.min(49, Math.ceil((y + 400) / 100) - 1)));
      expect(topOf(list, from)).toBe(from * 100 - y);
      for (const cell of list.cells) first.add(cell);
    }
    expect(first.size).toBe(5);
    expect([...first].every((cell) => probe(cell).registered === 1)).toBe(true);
    expect(list.cellAt(0)).toBe(list.content!.children[0]);
    expect(list.cellAt(20)).toBeNull();
  });

  test("draws one row again, or all visible ones", () => {
    const list = makeList();
    list.count = 9;
    const render = vi.fn();
    list.onRender = render;
    list.refresh(2);
    list.refresh(8);
    expect(render.mock.calls.map((call) => call[1])).toEqual([2]);
    list.refresh();
    expect(render).toHaveBeenCalledTimes(5);
  });

  test("a list that is filled while it is hidden draws when it shows", () => {
    const list = makeList();
    list.node.active = false;
    list.count = 3;
    list.scrollTo(0);
    expect(list.cells).toHaveLength(0);
    list.node.active = true;
    expect(rows(list)).toEqual([0, 1, 2]);
  });

  test("the scroll position stays over a rebuild and gives way when rows are missing", () => {
    const list = makeList();
    list.count = 50;
    list.scrollY = 1030;
    list.count = 60;
    expect(list.scrollY).toBe(1030);
    expect(rows(list)).toEqual(range(10, 14));
    list.count = 7;
    expect(list.scrollY).toBe(300);
    expect(rows(list)).toEqual([3, 4, 5, 6]);
  });

  test("a removed cell's row goes, the rows after it move up and the selection stays with its row", () => {
    const list = makeList({ props: { select: "single" } });
    const data = range(0, 5);
    list.onRender = (cell, index) => {
      probe(cell).row = `row ${data[index]}`;
    };
    list.count = 6;
    list.selectSilently(3);
    const gone = list.cellAt(1)!;
    data.splice(1, 1);
    list.removeCell(gone);
    expect(list.count).toBe(5);
    expect(rows(list)).toEqual([0, 2, 3, 4]);
    expect(list.selectedIndex).toBe(2);
    expect(probe(list.cellAt(2)!).selected).toBe(true);
    expect(gone.isValid).toBe(false);
  });

  test("a failing row doesn't keep the others from showing", () => {
    const error = vi.spyOn(console, "error").mockImplementation(() => {});
    const list = makeList();
    list.onRender = (cell, index) => {
      if (index === 1) throw new Error("broken on purpose");
      probe(cell).row = `row ${index}`;
    };
    list.count = 3;
    expect(list.cellAt(2) && probe(list.cellAt(2)!).row).toBe("row 2");
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });
});

describe("arrangement", () => {
  test.each([
    { name: "fixed columns", props: { columns: 3, gapX: 10, gapY: 20, padTop: 5 }, cells: 9 },
    { name: "as many columns as fit", props: { columns: 0, gapX: 10, gapY: 20, padTop: 5 }, cells: 9 },
  ])("a grid with $name", ({ props, cells }) => {
    const list = makeList({ w: 300, h: 200, cell: [90, 60], props });
    list.count = 31;
    expect(list.cells).toHaveLength(cells);
    // 290 wide in 300: 5 units on each side.
    expect(list.cellAt(4)!.worldRect).toEqual({ x: 150 + 5 + 100, y: 600 - 5 - 80 - 60, width: 90, height: 60 });
    list.scrollY = 99_999;
    expect(list.content!.height).toBe(5 + 11 * 80 - 20);
    expect(rows(list)).toEqual(range(24, 30));
  });

  test("a horizontal list takes the width that its cells set while they are drawn", () => {
    const list = makeList({ w: 880, h: 80, cell: [140, 80], props: { direction: "horizontal", gapX: 0 } });
    list.onRender = (cell) => {
      cell.width = 220;
    };
    list.count = 4;
    expect(list.cells.map((cell) => cell.worldRect.x - list.view!.worldRect.x)).toEqual([0, 220, 440, 660]);
    expect(list.content!.width).toBe(880);
  });

  test("rows of their own height: what is seen stays in place while rows above are drawn for the first time", () => {
    const list = makeList({ props: { gapY: 10 } });
    const heights = (index: number) => 40 + ((index * 37) % 90);
    const filled = (count: number) => range(0, count - 1).reduce((sum, i) => sum + heights(i) + 10, -10);
    list.onRender = (cell, index) => {
      cell.height = heights(index);
      probe(cell).row = `row ${index}`;
    };
    list.count = 200;
    list.scrollTo(199);
    // The last row ends at the lower edge.
    expect(topOf(list, 199)).toBe(400 - heights(199));
    while (list.scrollY > 25) {
      const first = list.indexOf(list.cells[0]!);
      const before = topOf(list, first);
      list.scrollY -= 25;
      expect(topOf(list, first)).toBeCloseTo(before + 25);
    }
    list.scrollY = 0;
    expect(topOf(list, 0)).toBe(0);
    expect(list.content!.height).toBeCloseTo(filled(200));
  });

  test("a cell that grows later pushes the rows after it down", () => {
    const list = makeList();
    list.count = 10;
    const cell = list.cellAt(1)!;
    cell.height = 250;
    list.remeasure(cell);
    expect(topOf(list, 2)).toBe(350);
    expect(list.cellAt(3)).toBeNull();
    expect(list.content!.height).toBe(1150);
  });

  test("templates chosen per row, and another template at run time", () => {
    const list = makeList();
    const title = build({ name: "title", w: 300, h: 40, comps: [{ type: "ListProbeCell" }] });
    const plain = list.template!;
    list.templateFor = (index) => (index % 3 ? plain : title);
    list.count = 20;
    expect(list.cells.map((cell) => cell.name)).toEqual(["title", "cell", "cell", "title", "cell", "cell"]);
    expect(topOf(list, 3)).toBe(240);
    list.templateFor = null;
    list.template = title;
    list.count = 20;
    expect(list.cells.map((cell) => cell.name)).toEqual(Array(10).fill("title"));
    title.destroy();
  });

  test("follows a new size of its node at once", () => {
    const list = makeList();
    list.count = 20;
    list.node.height = 750;
    expect(rows(list)).toEqual(range(0, 7));
    expect(topOf(list, 0)).toBe(0);
    list.node.setSize(200, 100);
    expect(rows(list)).toEqual([0]);
  });

  test("fills the room that its edges leave it, for a screen that fills it while it loads", () => {
    const data = listData({ path: "list" });
    data.comps!.push({ type: "Widget", top: 100, bottom: 40 });
    app.root.addChild(build({ name: "screen", w: 600, h: 840, x: 300, y: 420, comps: [{ type: "ListProbeScreen" }], kids: [data] }));
    const list = app.root.children[0]!.childByName("list")!.getComponent(List)!;
    expect(list.view!.worldRect).toEqual({ x: 450, y: 40, width: 300, height: 700 });
    expect(list.cells).toHaveLength(7);
    expect(topOf(list, 0)).toBe(0);
  });

  test("copies share the template, also after the original has ended", () => {
    const original = makeList();
    const copy = clone(original.node);
    original.node.destroy();
    frames(1);
    app.root.addChild(copy);
    const list = copy.getComponent(List)!;
    list.count = 3;
    expect(list.cells).toHaveLength(3);
    const template = list.template as Node;
    copy.destroy();
    frames(2);
    expect(template.isValid).toBe(false);
  });
});

describe("selection", () => {
  test("code and taps run the handler with what was selected before", () => {
    const list = makeList({ props: { select: "single" } });
    const select = vi.fn();
    list.onSelect = select;
    list.count = 10;
    list.selectedIndex = 0;
    list.selectedIndex = 0;
    tap(list.cellAt(2)!);
    tap(list.cellAt(2)!);
    list.selectedIndex = 7;
    list.selectedIndex = -1;
    list.selectedIndex = 10;
    tap(list.cellAt(1)!);
    const [a, b, c] = [list.cellAt(0), list.cellAt(1), list.cellAt(2)];
    expect(select.mock.calls).toEqual([
      [a, 0, undefined, false],
      [c, 2, 0, true],
      [null, 7, 2, false],
      [null, -1, 7, false],
      [b, 1, undefined, true],
    ]);
    expect(list.cells.map((cell) => probe(cell).selected)).toEqual([false, true, false, false]);
    list.repeatSelect = true;
    tap(list.cellAt(1)!);
    expect(select).toHaveBeenLastCalledWith(b, 1, 1, true);
  });

  test("the mark travels with the row, and silent selection runs nothing", () => {
    const list = makeList();
    const select = vi.fn();
    list.onSelect = select;
    list.count = 30;
    list.selectSilently(1);
    list.scrollY = 2000;
    expect(list.cells.some((cell) => probe(cell).selected)).toBe(false);
    list.scrollY = 100;
    expect(list.cells.map((cell) => probe(cell).selected)).toEqual([true, false, false, false]);
    expect(select).not.toHaveBeenCalled();
  });

  test("the selection never points beyond the rows, and its mark doesn't come back with them", () => {
    const list = makeList();
    list.count = 4;
    list.selectSilently(2);
    list.selectSilently(4);
    list.count = 3;
    expect(list.selectedIndex).toBe(2);
    list.count = 2;
    expect(list.selectedIndex).toBe(-1);
    list.count = 4;
    expect(list.cells.some((cell) => probe(cell).selected)).toBe(false);
  });

  test("the handler may refuse", () => {
    const list = makeList();
    const accepted: number[] = [];
    list.onSelect = (_cell, index, previous) => {
      if (index === 2) list.selectedIndex = previous ?? -1;
      else accepted.push(index);
    };
    list.count = 4;
    list.selectedIndex = 1;
    tap(list.cellAt(2)!);
    expect(list.selectedIndex).toBe(1);
    expect(accepted).toEqual([1, 1]);
    expect(list.cells.map((cell) => probe(cell).selected)).toEqual([false, true, false, false]);
  });

  test("a button inside a cell keeps its press; a list that doesn't select leaves its cells alone", () => {
    const list = makeList({ kids: [{ name: "btnGet", w: 50, h: 50, comps: [{ type: "Button" }] }] });
    const select = vi.fn();
    const click = vi.fn();
    list.count = 2;
    expect(list.cellAt(0)!.getComponent(Button)).toBeNull();
    list.onSelect = select;
    list.count = 2;
    const button = list.cellAt(1)!.childByName("btnGet")!;
    button.on("click", click);
    tap(button);
    expect(click).toHaveBeenCalledOnce();
    expect(select).not.toHaveBeenCalled();
    tap({ x: list.cellAt(1)!.worldRect.x + 5, y: button.worldPosition.y });
    expect(select).toHaveBeenCalledOnce();
  });
});

describe("scrolling", () => {
  test("a dragged list selects nothing and shows the next rows", () => {
    const list = makeList();
    const select = vi.fn();
    list.onSelect = select;
    list.count = 30;
    drag(list.cellAt(2)!, { x: 0, y: 250 });
    expect(select).not.toHaveBeenCalled();
    expect(list.scrollY).toBe(250);
    expect(rows(list)).toEqual(range(2, 6));
  });

  test("goes to a row over a time, as far as the end allows", () => {
    const list = makeList();
    list.count = 30;
    list.scrollTo(10, 0.5);
    frames(15);
    expect(list.scrollY).toBeGreaterThan(300);
    expect(list.scrollY).toBeLessThan(1000);
    frames(16);
    expect(list.scrollY).toBe(1000);
    list.scrollTo(29);
    expect(list.scrollY).toBe(2600);
    list.scrollTo(0);
    expect(rows(list)).toEqual([0, 1, 2, 3]);
  });

  test("reaches the end of rows whose heights are only known when they are drawn", () => {
    const list = makeList();
    list.onRender = (cell, index) => {
      cell.height = 150 + index;
    };
    list.count = 40;
    list.scrollTo(39, 0.5);
    frames(40);
    expect(topOf(list, 39)).toBe(400 - 189);
  });

  test("pages snap to the nearer one, half a second a page", () => {
    const list = makeList({ w: 300, h: 200, cell: [300, 200], props: { direction: "horizontal", page: true } });
    const onPage = vi.fn();
    list.onPage = onPage;
    list.count = 4;
    drag(list.view!, { x: -180, y: 0 });
    expect(list.scrollX).toBe(180);
    frames(11);
    expect(onPage).not.toHaveBeenCalled();
    frames(2);
    expect(list.scrollX).toBe(300);
    expect(onPage).toHaveBeenCalledExactlyOnceWith(1);
    drag(list.view!, { x: -120, y: 0 });
    frames(5);
    // Stopped on its way, it still goes to its page.
    tap(list.view!);
    frames(13);
    expect(list.scrollX).toBe(300);
    expect(onPage).toHaveBeenLastCalledWith(1);
  });

  test.each([
    ["last", 2, -330, 3],
    ["first", 1, 330, 0],
  ])("a swipe of more than a page beyond the %s one chooses that", (_, from, way, page) => {
    const list = makeList({ w: 300, h: 200, cell: [300, 200], props: { direction: "horizontal", page: true } });
    list.onPage = vi.fn();
    list.count = 4;
    list.scrollTo(from);
    drag(list.view!, { x: way, y: 0 });
    frames(60);
    expect(list.scrollX).toBe(page * 300);
    expect(list.onPage).toHaveBeenLastCalledWith(page);
  });

  test("a row of items inside a cell moves sideways, the list up and down", () => {
    const inner = listData({ w: 200, h: 80, cell: [80, 80], props: { direction: "horizontal" }, path: "view/content/cell/inner" });
    const list = makeList({ kids: [{ ...inner, x: 0, y: 0 }] });
    list.onRender = (cell, index) => {
      cell.childByName("inner")!.getComponent(List)!.count = index === 1 ? 2 : 9;
    };
    list.count = 20;
    const items = (index: number) => list.cellAt(index)!.childByName("inner")!.getComponent(List)!;
    expect(items(0).cells).toHaveLength(3);
    drag(items(0).node, { x: -100, y: 30 });
    expect([items(0).scrollX, list.scrollY]).toEqual([100, 0]);
    drag(items(0).node, { x: -30, y: 60 }, { steps: 5 });
    expect([items(0).scrollX, list.scrollY]).toEqual([100, 60]);
    // Two items fit: nothing to move sideways there, so the list takes the upward part of the way.
    drag(items(1).node, { x: -100, y: 40 }, { steps: 5 });
    expect([items(1).scrollX, list.scrollY]).toEqual([0, 100]);
    // The cell of row 0 shows other rows now, and their items from the first on.
    list.scrollY = 700;
    expect(list.cells.map((cell) => items(list.indexOf(cell)).scrollX)).toEqual([0, 0, 0, 0]);
  });
});
