import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { resetAssets, setAssetReader } from "#engine/assets/assets";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { ResManager } from "../resources/res_manager";
import { ServerClock } from "../time/server_clock";
import { TableConfig } from "./table_config";
import { TableManager } from "./table_manager";
import lock, { type LockRow } from "../tables/lock_lv";
import quality from "../tables/quality_config";
import { FilterResult, TextTools } from "../text/text_tools";
import { Tools } from "./tools";
import { UnLockData } from "./unlock_data";
import { UrlConfig } from "../catalogues/url_config";
import { provideFacts } from "./facts";

let files: Record<string, unknown>;
const tables = TableManager.Instance;
const player = (grade: number): void => provideFacts({ playerLevel: () => grade });
const mission = (place: number): void => provideFacts({ mainMission: () => place });

beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  files = {
    "data/bundle.json": {
      name: "data",
      assets: ["info_lock_lv", "info_items"].map((path) => ({ path, type: "json", file: `${path}.json` })),
    },
    "data/info_lock_lv.json": { b: { id: 2 }, 10: { id: 3 }, a: { id: 1 }, 2: { id: 4 } },
    "data/info_items.json": { 1: { icon: "coin", smallIcon: "coin_s" }, 2: { icon: "gem" } },
  };
  setAssetReader({
    text: (url) =>
      url in files
        ? Promise.resolve(typeof files[url] === "string" ? files[url] : JSON.stringify(files[url]))
        : Promise.reject(new Error(url)),
    image: () => Promise.reject(new Error("no pictures here")),
    bytes: () => Promise.reject(new Error("no files here")),
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  for (const bundle of ["data", "res"]) ResManager.Instance.releaseAll(bundle);
  resetAssets();
});

test("a failed load of the tables is the caller's to handle, and can be tried again", async () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const missing = files["data/info_items.json"];
  delete files["data/info_items.json"];
  await expect(tables.init()).rejects.toThrow();
  expect(tables.isLoaded).toBe(false);
  expect(tables.getTable(TableConfig.INFO_ITEMS, 1)).toBeUndefined();
  expect(error).toHaveBeenLastCalledWith("配置表未加载");

  files["data/info_items.json"] = missing;
  await tables.init();
  expect(Object.keys(tables.getWholeTable(TableConfig.INFO_LOCK_LV)!)).toEqual(["2", "10", "b", "a"]);
  expect(tables.getTable(TableConfig.INFO_ITEMS, 1)).toBe(tables.getTable(TableConfig.INFO_ITEMS, "1"));
  expect(tables.getTable(TableConfig.INFO_ITEMS, "constructor")).toBeUndefined();
  expect(tables.getLength(TableConfig.INFO_SOLDIER_TROOPS_COUNT)).toBe(0);
  expect(error).toHaveBeenLastCalledWith("找不到配置表： info_soldier_troops_count");
});

test("icons of items and qualities", async () => {
  await tables.init();
  expect([1, 2, 3].map((id) => UrlConfig.getItemSmallIconById(id))).toEqual([["coin_s", "common/atlas/item"], ["ui/items/gem", ""], [""]]);
  tables.setTables({ info_quality_config: quality.rows });
  expect([UrlConfig.getQualityFrame2(5), UrlConfig.getQualityFrame2(99)]).toEqual([
    ["item_frame_5", "common/atlas/common"],
    ["", ""],
  ]);
  expect([Tools.getQualityColor(4), Tools.getQualityColor(99)]).toEqual(["#785ea3", "#FFFFFF"]);
  expect([5, 6, 7].map((kind) => UrlConfig.getTresureType(kind))).toEqual(["icon_treasure_sign06", "icon_treasure_sign05", undefined]);
  expect([1, 6, 7].map((kind) => Tools.getTreasureName(kind))).toEqual(["盾将", "兵种", undefined]);
});

test.each([
  [{ unlockCondition: 30 }, 12, 0, 1, "等级达到30级开启"],
  [{ unlockCondition: 30 }, 30, 0, 1, ""],
  [{ unlockMission: 73 }, 1, 70, 1, "再完成3个主线任务开启"],
  [{ unlockCondition: 80, unlockWorldDay: 7 }, 85, 0, 5, "等级达到80级且开服第5/7天开启"],
  [{ unlockMission: 160, unlockWorldDay: 3 }, 1, 160, 1, "开服第1/3天开启"],
  [{ unlockMission: 153, unlockWorldDay: 2 }, 1, 150, 1, "再完成3个主线任务且开服第1/2天开启"],
  [{ unlockCondition: 10, unlockWorldDay: 9 }, 5, 0, 10, "等级达到10级且开服第10/9天开启"],
  [{}, 1, 0, 0, ""],
])("%j at level %d, mission %d, day %d", (row, grade, mainId, worldDay, text) => {
  tables.setTables({ info_lock_lv: { X: { id: 1, ...row } } });
  player(grade);
  mission(mainId);
  ServerClock.worldDay = worldDay;
  expect(Tools.openLock("X")).toBe(text);
  expect(Tools.openLock("unknown")).toBe("");
});

test("the order of the unlock table", () => {
  const table = lock.rows as Record<string, LockRow>;
  expect(["DJ", "HD", "JS", "CF", "DYSZ"].map((code) => table[code]!.id)).toEqual([1, 10, 19, 20, 99]);
  expect(new Set(Object.values(table).map(({ id }) => id)).size).toBe(Object.keys(table).length);
});

test("each newly opened feature is announced once, in the order of its row", () => {
  const opened: string[] = [];
  EventManager.Instance.init();
  EventManager.Instance.on(EventConfig.FUNC_OPEN, (code: string) => void opened.push(code));
  const level = { unlockCondition: 80 };
  tables.setTables({
    info_lock_lv: { C: { id: 3, ...level }, A: { id: 1, ...level, unlockWorldDay: 7 }, M: { id: 2, unlockMission: 73 }, OLD: { id: 4 } },
  });
  mission(0);
  ServerClock.worldDay = 7;
  player(79);
  UnLockData.markOpened();
  UnLockData.announce("unlockCondition");
  expect(opened).toEqual([]);
  player(80);
  mission(73);
  UnLockData.announce("unlockCondition");
  expect(opened).toEqual(["A", "C"]);
  UnLockData.announce("unlockMission");
  UnLockData.announce("unlockMission");
  expect(opened).toEqual(["A", "C", "M"]);
});

test("forbidden words are masked once their lists are loaded; broken lines do no harm", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
  expect(TextTools.fliterStr("a bad word")).toBe("a bad word");
  TextTools.init();
  await vi.waitFor(() => expect(console.error).toHaveBeenCalled());

  const names = ["char_forbid_list", "chat_forbid_list"];
  files["res/bundle.json"] = { name: "res", assets: names.map((n) => ({ path: `forbid/${n}`, type: "text", file: `${n}.txt` })) };
  files["res/char_forbid_list.txt"] = "admin\r\n";
  files["res/chat_forbid_list.txt"] = "bad\r\n\r\n(\r\nx*\r\nvery ?evil\r\n";
  TextTools.init();
  await vi.waitFor(() => expect(TextTools.fliterStr("bad and bad, veryevil")).toBe("*** and ***, ***"));

  const check = (name: string, min = 4): FilterResult => TextTools.isValidStr(name, min, 12);
  expect(["_abcd", "abcd_", "ab cd", "", "the_admin", "曹操!!"].map((name) => check(name))).toEqual(Array(6).fill(FilterResult.FAIL));
  expect([check("曹操孟德"), check("ab"), check("曹操孟德曹操孟")]).toEqual([FilterResult.SUCC, FilterResult.SHORT, FilterResult.LONG]);
});
