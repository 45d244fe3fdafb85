import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { List } from "#engine/lists/list";
import { ItemId, ItemPto } from "#items/item_pto";
import { Mission_Type } from "#missions/mission_const";
import { missionCalls } from "#missions/schema";
import { addScore } from "#server/features/missions/chests";
import { useGame } from "#tests/game";
import { enter, isLit, take } from "#tests/shopping";
import { StartupTargetPto } from "./startup_target_pto";

const game = useGame({ player: "veteran" });
const claims = () => game.net.sent(missionCalls, "rpc_server_mission_complete");
const claimFirst = (): Promise<void> => take(game, game.cell("list", 0).find("btnGet")!);

test("a day's tasks are claimed together; later days are locked until they come", async () => {
  await enter(game, "诸侯之始");
  expect([RedDotConfig.ACTIVITY_ZHZS_TASK2, RedDotConfig.ACTIVITY_ZHZS_TASK3].map(isLit)).toEqual([true, false]);
  game.tap(game.cell("dayList", 2));
  expect(game.get("dayList").getComponent(List)!.selectedIndex).toBe(0);
  await claimFirst();
  expect([claims(), game.text("lblScore"), isLit(RedDotConfig.ACTIVITY_ZHZS_TASK1)]).toEqual([[[["sts101", "sts102"]]], "10", false]);
  expect(game.text(game.cell("list", 6))).toContain("已领取");
  await game.jump({ days: 1 });
  await game.toMain();
  await game.open(ViewConfig.START_UP);
  game.tap(game.cell("dayList", 2));
  expect(game.text(game.cell("list", 0))).toContain("主公等级达到25级");
});

test("one tap opens all boxes that are reached, with what they show", async () => {
  addScore(game.player, Mission_Type.ZHZS_TASK, 60);
  await game.open(ViewConfig.START_UP);
  await game.until(() => isLit(RedDotConfig.ACTIVITY_ZHZS_TASK_SCORE));
  const ingots = ItemPto.getItemCounts(ItemId.yuanbao);
  await take(game, "积分50");
  const { boxes } = StartupTargetPto;
  expect(ItemPto.getItemCounts(ItemId.yuanbao) - ingots).toBe(boxes[20]![ItemId.yuanbao]! + boxes[50]![ItemId.yuanbao]!);
  expect(isLit(RedDotConfig.ACTIVITY_ZHZS_TASK_SCORE)).toBe(false);
  game.tap("积分80");
  await game.see("拥有");
});

test("power and gifts are claimed and bought, and the window closes at the end", async () => {
  await game.command("$give 101003 100");
  await game.open(ViewConfig.START_UP);
  expect(game.text("timeLabel")).toBe("5天");
  game.tap(game.cell("tList", 1));
  await claimFirst();
  expect([claims().length, isLit(RedDotConfig.ACTIVITY_ZHZS_WAR)]).toEqual([1, false]);
  game.tap(game.cell("tList", 2));
  for (const index of [0, 1]) {
    await take(game, game.cell("list", index).find("btnClick")!);
    expect(game.text(game.cell("list", index))).toMatch(/1\/1[^]*已售罄|已售罄[^]*1\/1/);
  }
  expect(isLit(RedDotConfig.ACTIVITY_ZHZS_GIFT)).toBe(false);
  await game.jump({ days: 6 });
  await game.until(() => !game.find("open_server_act_view"));
});
