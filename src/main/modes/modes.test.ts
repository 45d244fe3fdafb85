import { beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { MatchPto } from "#arenas/ladder/match_pto";
import "#core/components";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import "./copy_activity_view";
import { CopyItem } from "./copy_item";
import "./main_list_view";
import "./main_play_list_view";

const game = useGame({ server: true, mayStay: /atlas/ });
let locked: string[] = [];

const show = async (entry: ViewEntry): Promise<List> => {
  await ViewManager.Instance.showView(entry);
  await game.settle();
  return game.get("list").getComponent(List)!;
};
/** The states of the modes as they can be read, without their markup. */
const states = (list: List): string[] => list.cells.map((cell) => cell.getComponent(CopyItem)!.desc.text.replace(/<[^>]*>/g, ""));

beforeEach(() => {
  locked = [];
  vi.spyOn(Tools, "openLock").mockImplementation((code) => (locked.includes(code) ? `${code}开启` : ""));
});

test("the hub asks where the player stands, and shows it when the answers come", async () => {
  locked = ["SWJG"];
  game.connect();
  // Logged in, but told nothing yet.
  game.server.linesOf().at(-1)!.player = game.server.playerOf("liu");
  const list = await show(ViewConfig.COPY);
  expect(states(list)).toEqual(["战书:0", "速战次数：6", "挑战次数：3", "", "排名：386", ""]);
  expect(list.cells.map((cell) => cell.getComponent(CopyItem)!.img.gray)).toEqual([false, false, false, true, false, false]);
  expect(list.cells.map((cell) => game.text(cell).includes("开启"))).toEqual([false, false, false, true, false, false]);

  locked = ["QXZB"];
  EventManager.Instance.emit(EventConfig.FUNC_OPEN, "SWJG");
  game.step(0.1);
  expect(states(list).slice(3, 5)).toEqual(["当前挑战：4-7", "排名：-"]);
});

test.each([
  [0, "1000+"],
  [1000, "1000"],
  [1001, "1000+"],
])("place %i on the ladder reads %s, and the last wave stands for all after it", async (rank, text) => {
  const list = await show(ViewConfig.COPY);
  MatchPto.rpc_client_match_season_info({ endTime: 0, isAct: 1, crossFlag: 0, rank });
  DefenceWarPto.rpc_client_defence_war_info({ dayNo: 1, curLayerId: 401, maxPassLayerId: 400, selectPropCnt: 0 });
  AlienInvadePto.rpc_client_alien_invade_info({ bossIdx: 1, fightTimes: 5, maxDamage: [0, 0], endTime: 0 });
  expect(states(list).slice(2, 5)).toEqual(["挑战次数：0", "当前挑战：40-10", `排名：${text}`]);
});

test("a locked mode tells what it needs and the list stays; an open one takes its place", async () => {
  const tips = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  locked = ["KQ"];
  const list = await show(ViewConfig.LILIAN);
  const open = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  game.tap(list.cellAt(0)!);
  game.tap(list.cellAt(0)!);
  expect([tips.mock.calls, open.mock.calls, ViewManager.Instance.isOpen(ViewConfig.LILIAN.viewName)]).toEqual([
    [["KQ开启"], ["KQ开启"]],
    [],
    true,
  ]);
  game.tap(list.cellAt(1)!);
  expect([open.mock.calls, ViewManager.Instance.isOpen(ViewConfig.LILIAN.viewName)]).toEqual([
    [[ViewConfig.ADVENTURE_VIEW, undefined]],
    false,
  ]);
});
