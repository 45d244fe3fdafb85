/*
 * Checks jumps from a table row or an item to the screen they open. Real table rows are used in
 * nearly all tests, while `showView`, `showTips` and `openLock` are replaced, so no screen loads
 * and each test reads the outcome from `shown` and `toasts`. `locked` works the other way: a test
 * fills it before the jump to close features. Game state lives in shared Pto classes, so
 * `beforeEach` clears what an earlier test or row has set. Guides are tested with real events and
 * stepped game time.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { MatchPto } from "#arenas/ladder/match_pto";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { Node } from "#engine/scene/node";
import { GeneralPto } from "#generals/general_pto";
import { LegionPto } from "#legion/legion_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { PvePto } from "#pve/campaign/pve_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { JumpViewUtils } from "./jump_view_utils";

const game = useGame();
let shown: [entry: ViewEntry, params?: unknown][] = [];
let toasts: unknown[] = [];
/** Unlock codes that are closed; all others are open. */
let locked: string[] = [];

// The mocks read `shown`, `toasts` and `locked` when they are called, so tests may assign new
// arrays to them at any time.
beforeEach(() => {
  [shown, toasts, locked] = [[], [], []];
  vi.spyOn(ViewManager.Instance, "showView").mockImplementation(async (...view) => void shown.push(view as (typeof shown)[0]));
  vi.spyOn(TipsManager.Instance, "showTips").mockImplementation((text) => void toasts.push(text));
  // The text carries the code, so a toast such as "SD开启" also proves which feature was asked
  // about.
  vi.spyOn(Tools, "openLock").mockImplementation((code) => (locked.includes(code) ? `${code}开启` : ""));
  vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(true);
  // Unset means that the client has no data yet, which is the starting point of each test; rows
  // with a `state` fill in what they need.
  Object.assign(LegionPto, { myInfo: undefined });
  Object.assign(MatchPto, { seasonInfo: undefined });
  Object.assign(PvePto, { pveInfo: undefined, pveHookInfo: undefined });
});

test("every row of the jump tables has an opener", () => {
  const rows = [TableConfig.INFO_JUMP, TableConfig.INFO_LAUNCH_JUMP].flatMap((name) =>
    Object.values<{ funName: string }>(TableManager.Instance.getWholeTable(name)!),
  );
  // Without this, empty tables would pass the check below.
  expect(rows.length).toBeGreaterThan(45);
  // Compares the failing rows with an empty list instead of counting them, so a failure prints
  // which rows lack an opener.
  expect(rows.filter(({ funName }) => typeof (JumpViewUtils as Record<string, unknown>)[funName] !== "function")).toEqual([]);
});

const legion = { legionId: "l1" };
// A field left out is an expectation too: no `opens` means that no screen may open, no `says` that
// no toast may appear. `ok` follows `opens` unless the row sets it, as 47 does, where a screen
// opens but the answer is false.
test.each<{ id: number; when?: string; state?: () => void; closed?: string; opens?: [ViewEntry, unknown?]; says?: string; ok?: boolean }>([
  { id: 8, opens: [ViewConfig.WELFARE, { selectType: 7 }] },
  { id: 8, when: "closed", closed: "SD", says: "SD开启" },
  { id: 9, when: "only the shop is closed", closed: "SD", opens: [ViewConfig.ACTIVITY, 5] },
  { id: 14, when: "nothing may be sold", state: () => vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(false) },
  { id: 16, opens: [ViewConfig.MONTH_CARD, 1] },
  { id: 3, when: "the season is unknown" },
  { id: 3, when: "no season runs", state: () => Object.assign(MatchPto, { seasonInfo: { isAct: 0 } }), says: "赛季未开启" },
  { id: 3, when: "a season runs", state: () => Object.assign(MatchPto, { seasonInfo: { isAct: 1 } }), opens: [ViewConfig.PVP_MATCH] },
  { id: 46, when: "the campaign is unknown" },
  { id: 46, when: "all claims are used", state: () => claims(6, 0), says: "今日购买已达上限" },
  { id: 46, when: "an advert is left", state: () => claims(6, 1), opens: [ViewConfig.ONHOOK_BUY] },
  { id: 46, when: "a claim is left", state: () => claims(5, 0), opens: [ViewConfig.ONHOOK_BUY] },
  // The shop opens, but the list that led there stays.
  { id: 47, when: "in a legion", state: () => Object.assign(LegionPto, { myInfo: legion }), opens: [ViewConfig.LEGION_SHOP], ok: false },
  { id: 47, when: "without a legion", state: () => Object.assign(LegionPto, { myInfo: { legionId: "" } }), says: "请先加入军团" },
  { id: 35, when: "there is no such row" },
])("jump $id when $when", ({ id, state, closed, opens, says, ok = !!opens }) => {
  if (closed) locked = [closed];
  // Runs after `beforeEach`, so it overrides the defaults, and it must come before the jump, which
  // reads the state at once.
  state?.();
  expect(JumpViewUtils.gotoView(id)).toBe(ok);
  // The full lists are compared, so a second screen or an extra toast fails the test as well.
  expect([shown.map(([view]) => view.viewName), shown[0]?.[1], toasts]).toEqual([
    opens ? [opens[0].viewName] : [],
    opens?.[1],
    says ? [says] : [],
  ]);
});

/**
 * `isHook` is 1 so that `gotoQuickHook` gets past its first check and the claims decide. By the
 * rows above, 6 used and no advert is refused, while 5 used, or 6 with one advert left, opens the
 * screen.
 */
function claims(used: number, adverts: number): void {
  Object.assign(PvePto, { pveInfo: { isHook: 1 }, pveHookInfo: { quickHookTime: used } });
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  vi.spyOn(RewardAdHandler, "getAdLeftPlayCnt").mockReturnValue(adverts);
}

test("a row can name nothing but an opener", () => {
  const read = vi.spyOn(TableManager.Instance, "getTable");
  // The last three are inherited by ordinary objects, so a plain lookup by name would find
  // something for them. The first two must be refused just the same.
  for (const funName of ["gotoView", "removeEvents", "constructor", "toString", "__proto__"]) {
    read.mockReturnValue({ funName });
    expect(JumpViewUtils.gotoView(1)).toBe(false);
  }
  read.mockRestore();
});

test("links into the game keep silent about closed features, and lead to no guide", () => {
  locked = ["SWJG"];
  // All three answer false, although one of them does open a screen: for a link the result does
  // not tell whether it worked.
  expect([JumpViewUtils.gotoView(1005, true), JumpViewUtils.gotoView(1007, true), JumpViewUtils.gotoView(1007)]).toEqual([
    false,
    false,
    false,
  ]);
  expect([shown.map(([view]) => view), toasts]).toEqual([[ViewConfig.MANEUVER_VIEW], []]);
});

test("the guide of a jump waits for its screen, and a newer guide or its end drops it", () => {
  const start = vi.spyOn(GuideManager.ins, "startTaskGuide").mockImplementation(() => {});
  // The view entry stays the same and only the node name changes, so the name alone decides
  // whether a waiting guide starts. The step of 0.3 gives delayed work time to run.
  const show = (name: string): void => {
    EventManager.Instance.emit(EventConfig.ON_VIEW_SHOW, ViewConfig.GENERAL, name);
    game.step(0.3);
  };
  JumpViewUtils.gotoView(5);
  show("other_view");
  expect(start).not.toHaveBeenCalled();
  show("general_view");
  // A second show must not start the guide again; the next line expects exactly one call, with
  // `[6]` as its argument.
  show("general_view");
  expect(start.mock.calls).toEqual([[[6]]]);

  JumpViewUtils.gotoView(5);
  EventManager.Instance.emit(EventConfig.GUIDE_CANCEL);
  show("general_view");
  // Still the one call from before: the cancel dropped the second guide before its screen came.
  expect(start).toHaveBeenCalledTimes(1);

  // Now the screen counts as open already, so the guide has to start without any show event.
  vi.spyOn(ViewManager.Instance, "getViewByNodeName").mockReturnValue(app.root);
  JumpViewUtils.gotoView(33);
  game.step(0.3);
  expect(start).toHaveBeenLastCalledWith([2]);
});

test("a tap on an item leads to what shows it best", () => {
  const icon = app.root.addChild(new Node("icon"));
  // With the scale of 0.5 the height becomes 110 * 0.5 = 55, the `itemH` expected below; an
  // unscaled height would fail.
  icon.setSize(100, 110);
  icon.setScale(0.5, 0.5);
  icon.worldPosition = { x: 40, y: 60 };
  // Answers at once through `tell`, so `tap` can read `shown` right after the click without
  // waiting.
  const look = vi
    .spyOn(GeneralPto, "lookGenInfo")
    .mockImplementation((id, star, grade, tell) => tell({ gTmpId: id, star, grade } as never, { extra: "{}" }));
  // Starts from an empty `shown` each time and flattens the result to name and parameters; a tap
  // that opens nothing gives an empty list.
  const tap = (id: number, count?: number) => {
    shown = [];
    JumpViewUtils.clickItemShowView(id, count, icon);
    return shown.flatMap(([view, params]) => [view.viewName, params]);
  };
  const tips = (id: number, counts: number) => ["ItemCommonTips", { id, counts, pos: { x: 40, y: 60 }, itemH: 55 }];
  // A count of 7 is kept, -1 and a missing count both become 1, and the id 1 opens nothing.
  expect([tap(101000, 7), tap(101000, -1), tap(101000), tap(1)]).toEqual([tips(101000, 7), tips(101000, 1), tips(101000, 1), []]);
  expect(tap(241001)).toEqual(["AtlasWeaponView", expect.objectContaining({ id: "", type: 1, isTabel: true })]);
  expect(tap(230501)).toEqual(["HorseDescView", { hid: undefined, itemId: 230501, star: 0, lv: 1 }]);
  expect(tap(201001)).toEqual(["GeneralDescView", expect.objectContaining({ type: 3, gen: { gTmpId: 201001, star: 0, grade: 1 } })]);
  expect(tap(112029)).toEqual(["LegionBossHurtRewardPreView", undefined]);
  // Of all these taps, only the one on the general may ask for its data.
  expect(look).toHaveBeenCalledOnce();
});
