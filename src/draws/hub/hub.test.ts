import { expect, onTestFinished, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { DungeonPto } from "#dungeon/dungeon_pto";
import { Sprite } from "#engine/drawing/sprite";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { useGame } from "#tests/game";
import { enter } from "#tests/shopping";
import { FightAlienPto } from "../raid/fight_alien_pto";
import { fightAlienCalls } from "../raid/schema";

const game = useGame({ player: "veteran" });
const rows = (): string[] => [0, 1, 2, 3].map((index) => game.text(game.cell("list", index)).replace(/<.+?>/g, ""));
const tapRow = (index: number): void => game.tap(game.cell("list", index).find("btnGo")!);

/** Lets a challenge's window lie so many seconds from now, or be unknown. */
function setWindow(owner: { readonly openTime?: unknown }, seconds?: [from: number, to: number]): void {
  const now = Math.floor(ServerClock.serverTime);
  const spy = vi.spyOn(owner, "openTime", "get").mockReturnValue(seconds && { startTs: now + seconds[0], endTs: now + seconds[1] });
  onTestFinished(() => spy.mockRestore());
}

test("open challenges come first, and each counts down to its next edge", async () => {
  setWindow(LegionBattlePto, [90_090, 99_999]);
  setWindow(LegionBrawlPto, [-99, -9]);
  setWindow(DungeonPto, [-9, 59]);
  await enter(game, "限时挑战");
  expect(rows()).toEqual([
    expect.stringMatching(/地宫探宝\n结束倒计时： 00:5\d/),
    expect.stringMatching(/讨伐异族\n开启倒计时： 07:59:/),
    expect.stringMatching(/军团竞赛\n开启倒计时： 1天 01:01:/),
    expect.stringMatching(/军团乱斗\n开启倒计时： -:-/),
  ]);
});

test("what is over counts down to its next time", async () => {
  for (const event of ["contest", "dungeon"]) await game.command(`$phase ${event} over`);
  await enter(game, "限时挑战");
  expect(rows().filter((text) => /(军团竞赛|地宫探宝)\n开启倒计时： \d天 /.test(text))).toHaveLength(2);
});

test("it stands before any window is known; only the contest can be entered then, from a legion", async () => {
  for (const owner of [FightAlienPto, LegionBattlePto, LegionBrawlPto, DungeonPto]) setWindow(owner);
  game.net.lose(fightAlienCalls, "rpc_client_fight_alien_info");
  await game.command("$legion leave");
  await game.toMain();
  await enter(game, "限时挑战");
  expect(rows().filter((text) => text.includes("-:-"))).toHaveLength(4);
  tapRow(1);
  expect(game.toasts.at(-1)).toBe("请先加入军团");
  await game.play(6);
  tapRow(0);
  expect(game.toasts.at(-1)).toBe("挑战还未开始");
});

test("the red dot of a closed contest, whose rewards still wait, isn't grey like its button", async () => {
  setWindow(LegionBattlePto, [-99, -9]);
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_BATTLE_REWARD, 1);
  await enter(game, "限时挑战");
  const cell = game.cell(
    "list",
    rows().findIndex((text) => text.includes("军团竞赛")),
  );
  const isGray = (name: string): boolean => cell.find(name)!.getComponent(Sprite)!.gray;
  expect(cell.find("red")!.active).toBe(true);
  expect([isGray("btnGo"), isGray("red")]).toEqual([true, false]);
});

test.each([
  ["军团竞赛", ViewConfig.LEGION_BATTLE_MAIN],
  ["地宫探宝", ViewConfig.DUNGEON_VIEW],
])("%s is entered from its banner", async (name, { viewName }) => {
  await enter(game, "限时挑战");
  tapRow(rows().findIndex((text) => text.includes(name)));
  await game.until(() => ViewManager.Instance.isOpen(viewName));
});
