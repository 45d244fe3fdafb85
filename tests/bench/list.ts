import "../setup";
import { app } from "#engine/scene/app";
import { List } from "#engine/lists/list";
import { build, type NodeData } from "#engine/scene/prefab";

const cell: NodeData = {
  name: "cell",
  w: 560,
  h: 96,
  comps: [{ type: "Button" }],
  kids: Array.from({ length: 8 }, (_, i) => ({ name: `part${i}`, w: 60, h: 60, x: i * 60 - 240 })),
};

const screen: NodeData = {
  name: "list",
  w: 580,
  h: 640,
  x: 375,
  y: 670,
  comps: [{ type: "List", template: { $node: "view/content/cell" }, gapY: 10, content: { $node: "view/content" } }],
  kids: [
    { name: "view", w: 580, h: 640, comps: [{ type: "Mask" }], kids: [{ name: "content", w: 580, h: 640, ay: 1, y: 320, kids: [cell] }] },
  ],
};

/** Opens a list with this many rows, draws a frame and closes it; milliseconds and the number of cells made. */
function open(rows: number): { time: number; cells: number } {
  let cells = 0;
  const start = performance.now();
  const node = build(screen);
  app.root.addChild(node);
  const list = node.getComponent(List)!;
  list.onRender = () => {
    cells++;
  };
  list.count = rows;
  app.step(1 / 60);
  const time = performance.now() - start;
  node.destroy();
  app.step(1 / 60);
  return { time, cells };
}

const median = (values: number[]): number => values.toSorted((a, b) => a - b)[values.length >> 1]!;

/** How much longer a list of 10,000 rows takes to open than one of 100, and how many cells it makes for 7 visible rows. */
export async function bench(): Promise<{ name: string; value: number; limit: number; unit: string }[]> {
  const times = new Map<number, number[]>([
    [100, []],
    [10_000, []],
  ]);
  let cells = 0;
  for (let round = 0; round < 220; round++) {
    for (const [rows, list] of times) {
      const opened = open(rows);
      cells = Math.max(cells, opened.cells);
      // The first rounds warm the machine up.
      if (round >= 20) list.push(opened.time);
    }
  }
  return [
    {
      name: "open a list of 10,000 rows against one of 100",
      value: median(times.get(10_000)!) / median(times.get(100)!),
      limit: 1.5,
      unit: "times",
    },
    { name: "cells made for the 7 visible rows of 10,000", value: cells, limit: 7, unit: "cells" },
  ];
}

if (process.argv[1]?.endsWith("bench/list.ts")) console.table(await bench());
