import { expect, test } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { ItemGetView } from "#items/rewards/item_get_view";
import { itemCalls } from "#items/schema";
import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { rateRows } from "../odds/weekly_act_rate_view";
import { weeklyActCalls } from "../weekly/schema";

const game = useGame({ player: "veteran" });
const SPADE = 112004;

async function openWith(menu: ViewEntry, item: number, count: number): Promise<void> {
  await game.command(`$give ${item} ${count}`);
  await game.toMain();
  await game.open(menu);
  await game.see("跳过动画");
}

/** Waits for the rewards dialog, closes it, and answers with the amounts that it showed. */
async function shown(): Promise<number[]> {
  await game.until(() => game.find("item_get_view"));
  const { curList } = game.get("item_get_view").getComponent(ItemGetView)!;
  ViewManager.Instance.closeView(ViewConfig.ITEM_GET_VIEW);
  await game.until(() => game.find("item_get_view")?.getComponent(ItemGetView)!.curList !== curList);
  return curList.map(({ amount }) => amount);
}

const notice = (source: string, amount: number) => game.net.push(itemCalls, "rpc_client_item_tips", source, [{ id: 105007, amount }], []);

test.each([
  ["TREA_HUNT_MENU", SPADE, "lyxb2002", RedDotConfig.TREA_HUNT_CHALLENGE, "trea_hunt_skip_animation"],
  ["WAR_SIMULATE_MENU", 112006, "spyw2002", RedDotConfig.WAR_SIM_CHALLENGE, "war_sim_skip_animation"],
] as const)("%s draws with its effect or without, and counts for its challenges", async (menu, item, mission, dot, key) => {
  await openWith(ViewConfig[menu], item, 11);
  game.tap("btnMulti");
  await game.play(0.5);
  expect([!!game.find("weekly_act_result_view"), game.find("item_get_view")]).toEqual([true, null]);
  expect(await shown()).toHaveLength(10);
  expect([game.find("weekly_act_result_view"), MissionPto.getMissionObj(mission)!.isCanReceive, isLit(dot)]).toEqual([null, true, true]);
  const prices = ["nodeOne", "nodeMulti"].map((node) => game.get(`${node}/lblPrice`).getComponent(Label)!);
  expect(prices.map(({ text, color }) => `${text}${color.toLowerCase()}`)).toEqual(["1 #fff263", "10 #ff4d37"]);

  game.tap("btnTick");
  game.tap("btnOne");
  await game.play(0.3);
  expect([!!game.find("item_get_view"), game.host.storage.get(key), ItemPto.getItemCounts(item)]).toEqual([true, "1", 0]);
  await shown();
  game.tap("btnClose");
  expect(ViewManager.Instance.isOpen(ViewConfig[menu].viewName)).toBe(false);
});

test("what a draw won is shown although another reward, a second result or a touch comes between, or the board is gone", async () => {
  await openWith(ViewConfig.TREA_HUNT_MENU, SPADE, 1);
  const won = async (amount: number): Promise<void> => {
    notice("weekly_act.treaHunt_pick", amount);
    await game.play(0.3);
  };
  await won(3);
  notice("mail.attach", 99);
  expect([await shown(), await shown()]).toEqual([[99], [3]]);

  await won(5);
  await won(7);
  expect(await shown()).toEqual([5, 7]);

  await won(10);
  game.tapAt(375, 20);
  expect(await shown()).toEqual([10]);

  await game.toMain();
  await won(15);
  expect(await shown()).toEqual([15]);
});

test("a refused play counts for nothing; a player on the board gets the rank's reward by mail", async () => {
  await openWith(ViewConfig.TREA_HUNT_MENU, SPADE, 1);
  game.net.refuse(weeklyActCalls, "rpc_server_trea_hunting_hunt", "rpc_client_trea_hunting_hunt", 0, 0);
  game.tap("btnOne");
  await game.play(0.3);
  expect(MissionPto.getMissionObj("lyxb2001")!.getProgress()).toBe(0);
  game.tap("btnOne");
  await shown();
  await game.command("$phase treaHunt over");
  await game.open(ViewConfig.MAIL);
  await game.see("洛阳探宝排行奖励");
});

test("chances are cut off, not rounded, and a bonus is named", async () => {
  const chances = () => game.text("weekly_act_reward_preview_view/list").match(/[\d.]+%/g);
  await openWith(ViewConfig.TREA_HUNT_MENU, SPADE, 1);
  game.tap("btnTips1");
  await game.see("每次从如下奖励中获取一份");
  expect(chances()).toEqual(["10%", "32.5%", "25%", "15%", "9%", "4%", "3.5%", "1%"]);
  for (const [weights, expected] of [
    ["1 2", "33.33% 66.66%"],
    ["57 43", "57% 43%"],
  ] as const) {
    const weightList = weights.split(" ").map((weight) => [Number(weight), { 103000: 1 }]);
    await game.open(ViewConfig.WEEKLY_ACT_REWARD_PREVIEW, { weightList, extraReward: [700, { 101000: 1 }], str: "探宝" });
    expect([chances()!.join(" "), game.text("lblDesc")]).toEqual([expected, "每次探宝7%几率额外获得元宝"]);
  }
});

test("whole items join the last row of their quality, and fragments always begin one", () => {
  const rates = Object.entries({ 2: 2550, 20: 850, 40: 100 }).map(([code, rate]) => [Number(code), rate] as const);
  expect(rateRows([...rates, [4, 7]])).toEqual([
    { quality: 2, fragment: 2550, whole: 850 },
    { quality: 4, whole: 100 },
    { quality: 4, fragment: 7 },
  ]);
});
