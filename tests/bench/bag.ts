import "../setup";
import "#engine/components";
import "#core/components";
import { pathToFileURL } from "node:url";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule, GlobalScheduleImp } from "#core/time/global_schedule";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { type Table, TableManager } from "#core/data/table_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { app } from "#engine/scene/app";
import { loadBundle, type PrefabAsset, setAssetReader } from "#engine/assets/assets";
import { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { BagView } from "#items/bag/bag_view";
import { ItemPto } from "#items/item_pto";
import { serverTable } from "#server/tables";
import { diskAssets } from "../disk_assets";

const FEW = 30;
const MANY = 300;
const ROUNDS = 60;

/** What the bag can list, by item id; a few of them twice, so that there are enough. */
const bagRows = Object.entries(serverTable("info_items")).filter(([, row]) => row.showInBag);
const rows = [...bagRows, ...bagRows.slice(0, 20).map(([id, row]) => [`${Number(id) + 1e6}`, row] as const)];

async function start(): Promise<PrefabAsset> {
  setAssetReader(diskAssets);
  EventManager.Instance.init();
  RedDotManager.Instance.init();
  const timers = app.root.addChild(new Node("globalSchedule"));
  timers.addComponent(GlobalScheduleImp);
  GlobalSchedule.Instance.setScheduleNode(timers);
  const names = ["info_items", "info_item_compose", "info_quality_config", "info_generals", "info_general_res", "info_magic_box_misc"];
  const tables = Object.fromEntries(names.map((name) => [name, serverTable(name) as Table<object>]));
  TableManager.Instance.setTables({ ...tables, info_items: Object.fromEntries(rows) });
  return (await loadBundle("res")).load<PrefabAsset>("prefab/bag/bag_view", "prefab");
}

function hold(count: number): void {
  ItemPto.rpc_client_item_list(rows.slice(0, count).map(([id], i) => ({ id: Number(id), amount: i + 1 })));
}

/** Opens the bag, draws a frame and closes it: milliseconds and the number of cells made. */
async function open(prefab: PrefabAsset): Promise<{ time: number; cells: number }> {
  const begun = performance.now();
  const node = app.root.addChild(instantiate(prefab));
  const bag = node.getComponent(BagView)!;
  bag.initView(ViewConfig.BAG);
  app.step(1 / 60);
  const time = performance.now() - begun;
  const cells = bag.itemList.content!.children.length;
  node.destroy();
  // Pictures that are still on their way arrive between two measurements.
  await new Promise((done) => setImmediate(done));
  app.step(1 / 60);
  return { time, cells };
}

const median = (values: number[]): number => values.toSorted((a, b) => a - b)[values.length >> 1]!;

/** How many cells a full bag makes, and how much longer it takes to open than one of 30 items. */
export async function bench(): Promise<{ name: string; value: number; limit: number; unit: string }[]> {
  const prefab = await start();
  const times = new Map<number, number[]>([
    [FEW, []],
    [MANY, []],
  ]);
  let cells = 0;
  for (let round = 0; round < ROUNDS; round++) {
    for (const [count, list] of times) {
      hold(count);
      const opened = await open(prefab);
      cells = Math.max(cells, opened.cells);
      // The first rounds warm the machine up.
      if (round >= 10) list.push(opened.time);
    }
  }
  return [
    { name: `cells made for a bag of ${MANY} items`, value: cells, limit: 45, unit: "cells" },
    {
      name: `open a bag of ${MANY} items against one of ${FEW}`,
      value: median(times.get(MANY)!) / median(times.get(FEW)!),
      limit: 2,
      unit: "times",
    },
  ];
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) console.table(await bench());
