import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { missionCalls } from "#missions/schema";
import { give } from "#server/features/items/items";
import { useGame } from "#tests/game";
import { isLit, take } from "#tests/shopping";
import { weeklyActCalls } from "../weekly/schema";

const game = useGame({ player: "veteran" });
const row = (index: number) => game.text(game.cell("list", index));

const tapIn = (index: number, button: string) => take(game, game.cell("list", index).find(button)!);

test("missions follow their progress, are claimed together and move to the end; going elsewhere closes the menu", async () => {
  await game.open(ViewConfig.GUY_HUNT_MENU, { selectType: 4 });
  await game.see("登录1次游戏");
  EventManager.Instance.emit(EventConfig.BOX_OPEN_MISSION, 40);
  expect(row(1)).toContain("40/100");
  game.net.push(missionCalls, "rpc_client_mission_list", [{ id: "msxf1005", state: 2, progress: 2 }], 180);
  await game.play(0.1);
  expect(row(1)).toContain("在黑市购买2次");
  await tapIn(0, "btnGet");
  expect(game.net.sent(missionCalls, "rpc_server_mission_complete")).toEqual([[["msxf1001", "msxf1005"]]]);
  expect([ItemPto.getItemCounts(112002), row(5)]).toEqual([2, expect.stringMatching(/^登录1次游戏[^/]*已领取$/)]);

  await game.jump({ days: 1 });
  expect([row(0), isLit(RedDotConfig.GUY_HUNT_ACTIVE_MISSION)]).toEqual([expect.stringContaining("登录"), true]);
  await tapIn(5, "btnGo");
  expect(game.find("guy_hunt_menu_view")).toBeNull();
});

test("gifts are had for nothing, for ingots and for money, each within its daily limit", async () => {
  await game.open(ViewConfig.WAR_SIMULATE_MENU);
  game.tap("res/btnAdd");
  await game.see("演武免费礼包");
  const ingots = ItemPto.getItemCounts(101000);
  await tapIn(0, "btnClick");
  expect([row(0), isLit(RedDotConfig.WAR_SIM_GIFT)]).toEqual([expect.stringContaining("已售罄"), false]);
  await tapIn(1, "btnClick");
  expect([row(1), ItemPto.getItemCounts(101000)]).toEqual([expect.stringContaining("每日限购1/4"), ingots - 2500]);
  give(game.player, "player.bornReward", { 101003: 600 });
  await tapIn(2, "btnClick");
  expect([row(2), ItemPto.getItemCounts(112006)]).toEqual([expect.stringContaining("已售罄"), 6]);
  await game.jump({ days: 1 });
  expect([row(0), isLit(RedDotConfig.WAR_SIM_GIFT)]).toEqual([expect.stringContaining("每日限购0/1"), true]);

  const gifts = ["spyw_1", "unknown", "spyw_99"].map((giftId) => ({ giftId, leftCnt: 1 }));
  game.net.push(weeklyActCalls, "rpc_client_weekly_act_gift_list", gifts, 3);
  expect([game.text("list").match(/演武.*礼包/g), isLit(RedDotConfig.WAR_SIM_GIFT)]).toEqual([["演武元宝礼包", "演武6元礼包"], false]);
});
