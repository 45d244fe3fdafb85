/*
 * Drags a finger over an upright page that holds rows scrolling across, and checks which of them
 * moves. Before each test the page is built afresh with one row wider than its window, one that
 * fits and a button on the page itself. A shared mock counts the clicks, as a drag that scrolls
 * must not press a button.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { app } from "#engine/scene/app";
import { ButtonEvent } from "#engine/input/button";
import { build, type NodeData } from "#engine/scene/prefab";
import "../components";
import { ScrollerViewInner } from "./scroller_view_inner";
import { ScrollerViewOuter } from "./scroller_view_outer";

const game = useGame();

/** A scroll view of 400 x 200 at a place, with its content as large as given. */
function scroller(name: string, type: string, content: Partial<NodeData>, more: Partial<NodeData> = {}): NodeData {
  const horizontal = type === "ScrollerViewInner";
  // Anchored at its left or top edge, the content begins at that edge of the window: -200 is half
  // the width of 400, 300 half the height of 600.
  const inside = { name: "content", ...(horizontal ? { ax: 0, x: -200 } : { ay: 1, y: 300 }), ...content };
  const h = horizontal ? 200 : 600;
  return {
    name,
    w: 400,
    h,
    comps: [{ type, horizontal, vertical: !horizontal }],
    kids: [{ name: "view", w: 400, h, comps: [{ type: "Mask" }], kids: [inside] }],
    ...more,
  };
}

const button = (x: number, y: number): NodeData => ({ name: "btn", x, y, w: 100, h: 80, comps: [{ type: "Button" }] });
let page: ScrollerViewOuter;
const row = (name: string) => game.get(name).getComponent(ScrollerViewInner)!;
const clicked = vi.fn();

beforeEach(() => {
  const wide = scroller("wide", "ScrollerViewInner", { w: 1000, h: 200, kids: [button(100, 0)] }, { y: -100 });
  const fits = scroller("fits", "ScrollerViewInner", { w: 300, h: 200, kids: [button(100, 0)] }, { y: -300 });
  const tree = scroller(
    "page",
    "ScrollerViewOuter",
    { w: 400, h: 1500, kids: [wide, fits, { ...button(0, -500), name: "btnPage" }] },
    { x: 375, y: 670 },
  );
  const node = app.root.addChild(build(tree));
  page = node.getComponent(ScrollerViewOuter)!;
  clicked.mockClear();
  node.walk((n) => n.on(ButtonEvent.CLICK, clicked));
});

// `wide` can scroll, so the larger distance decides: 100 across against 20 upright gives the row
// the finger, and a tie of 100 to 100 goes to the page. `fits` has nothing to scroll, so the page
// moves whatever the direction. The last drag stays within the tap distance, moves nothing and
// counts as a click.
test.each([
  { from: "wide", by: { x: -100, y: 20 }, row: 90, page: 0 },
  { from: "wide", by: { x: 20, y: 100 }, row: 0, page: 90 },
  { from: "wide", by: { x: -100, y: 100 }, row: 0, page: 90 },
  { from: "fits", by: { x: -100, y: 100 }, row: 0, page: 90 },
  { from: "btnPage", by: { x: -100, y: 100 }, row: 0, page: 90 },
  { from: "wide", by: { x: -4, y: 4 }, row: 0, page: 0, taps: 1 },
])(
  "a finger on $from that moves by $by scrolls the row by $row and the page by $page",
  ({ from, by, row: across, page: down, taps = 0 }) => {
    const start = from === "btnPage" ? game.get(from) : game.get(`${from}/btn`);
    game.drag(start, by);
    // Allows a difference of 11; a miss yields the value itself, so that a failed comparison shows
    // it.
    const close = (value: number, wanted: number) => Math.abs(value - wanted) <= 11 || value;
    expect([close(row("wide").scrollX, across), close(page.scrollY, down), row("fits").scrollX]).toEqual([true, true, 0]);
    // Buttons under a scrolling finger don't fire.
    expect(clicked).toHaveBeenCalledTimes(taps);
  },
);

test("rows that come later obey the page too, and one without a page says so", () => {
  const late = build(scroller("late", "ScrollerViewInner", { w: 1000, h: 200, kids: [button(100, 0)] }, { y: -300 }));
  game.get("fits").destroy();
  game.step();
  page.content!.addChild(late);
  // The start of the touch makes the page look for inner views, so `late` knows its page before
  // the finger moves; 100 upright then beats 10 across.
  game.drag("late/btn", { x: 10, y: 100 });
  expect([row("late").scrollX, page.scrollY > 70]).toEqual([0, true]);

  // Without an outer view the row warns and then scrolls like a plain scroll view.
  const warned = vi.spyOn(console, "warn").mockImplementation(() => {});
  app.root.addChild(build(scroller("alone", "ScrollerViewInner", { w: 1000, h: 200 }, { x: 375, y: 200 })));
  game.get("alone").addChild(build({ ...button(0, 0), name: "grip" }), 0);
  game.drag("grip", { x: -100 });
  expect(warned).toHaveBeenCalledWith("-----no have m_OuterScrollView-----");
  expect(row("alone").scrollX).toBeGreaterThan(70);
});
