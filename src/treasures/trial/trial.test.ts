import { ViewConfig } from "#core/catalogues/view_config";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { useGame } from "#tests/game";
import { changeRow, receive } from "#tests/shopping";
import { expect, test } from "vitest";
import { trialCalls, type TrialInfo } from "./schema";
import { TrialPto } from "./trial_pto";

const game = useGame({ player: "veteran" });

async function tap(...targets: Parameters<typeof game.tap>[0][]): Promise<void> {
  for (const target of targets) {
    game.tap(target);
    await game.play(0.5);
  }
}

async function open(level?: number): Promise<void> {
  if (level !== undefined) await game.command(`$trial ${level}`);
  await game.open(ViewConfig.TRIAL);
  await game.play(0.5);
}

const push = (changes: Partial<TrialInfo>) => game.net.push(trialCalls, "rpc_client_trial_info", { ...TrialPto.trialInfo!, ...changes });
const asked = (): number => game.net.sent(trialCalls, "rpc_server_trial_info").length;

test("the trial stays closed until its unlock row is lowered", async () => {
  JumpViewUtils.gotoTrial();
  await game.play(0.5);
  expect(game.find("trial_view")).toBeNull();
  changeRow("info_lock_lv", "BFSL", { unlockCondition: 1 });
  JumpViewUtils.gotoTrial();
  await game.see("选卒 3-7");
  expect(game.find("lblRecoverTime")).toBeNull();
  // The second chapter's reward waits.
  await game.until(() => game.find("pioneerRed"));
});

test("a chapter's last level is won at once, its box opens the next chapter, and the pioneers' reward waits", async () => {
  await open(29);
  await tap("btnBox");
  await game.see("通过本章试炼可领取");
  await tap("btnClose", "btnTick", "btnChallenge");
  await game.see("资源获得");
  await game.play(1);
  await tap("确 定");
  await game.until(() => !game.find("imgPanel"));
  expect([game.find("btnChallenge"), !!game.find("lblChapterGet"), !!game.find("pioneerRed")]).toEqual([null, true, true]);
  await tap("btnBox");
  await receive(game);
  expect([game.text("lblChapter"), TrialPto.trialInfo!.tryTimes]).toEqual(["选卒 4-1", 5]);

  await tap("btnReward");
  expect(game.text("lblRank")).toBe("我的进度：选卒3-10");
  game.net.refuse(trialCalls, "rpc_server_trial_fast_reward", "rpc_client_trial_fast_reward", [2], 0);
  await tap(game.cell("list", 1).find("btnGet")!);
  await tap(game.cell("list", 1).find("btnGet")!);
  await receive(game);
  expect(TrialPto.rewardList!.slice(0, 4).map(({ canReward }) => canReward)).toEqual([2, 2, 1, 0]);
});

test("a lost fight costs a try and leads back to the trial; the try comes back after half an hour", async () => {
  await open(995);
  await tap("btnChallenge");
  await game.until(() => game.find("btnExit"), undefined, 300);
  await game.play(1);
  await tap("btnExit");
  await game.see("后+1");
  expect(game.text("resItem")).toBe("4/5");
  await game.jump({ minutes: 30 });
  await game.see("5/5");
  expect([game.find("lblRecoverTime"), asked()]).toEqual([null, 1]);
});

test("a countdown that the server sends expired again and again asks once a second", async () => {
  await open();
  push({ tryTimes: 0, preRecoverTime: Math.floor(ServerClock.serverTime) - 1700 });
  await game.see("01:39后+1");
  await tap("btnChallenge");
  expect([game.toasts.at(-1), game.net.sent(trialCalls, "rpc_server_trial_challenge")]).toEqual(["试炼令不足", []]);
  const expired = { ...TrialPto.trialInfo!, preRecoverTime: 1 };
  for (let left = 3; left; left--) game.net.refuse(trialCalls, "rpc_server_trial_info", "rpc_client_trial_info", expired);
  push(expired);
  await game.play(2.6);
  expect(asked()).toBe(3);
});

test("three tries a day are sold at rising prices", async () => {
  await open();
  for (const price of [1000, 2000, 3000]) {
    await tap("resItem/btnAdd");
    expect(game.text("desc")).toMatch(new RegExp(`>${price}<.*购买试炼令.*可购买.*>${4 - price / 1000}<`, "s"));
    await tap("btnSure");
  }
  await tap("resItem/btnAdd");
  expect([game.toasts.at(-1), game.text("resItem"), ItemPto.getItemCounts(101000)]).toEqual([
    "已达到累积次数上限，无法继续购买",
    "8/5",
    6800,
  ]);
});

test("after the last level only the daily reward is left; it follows the progress of the day before", async () => {
  await open(1000);
  await tap("btnBox");
  await receive(game);
  expect([game.find("nodeData"), game.text("daliyRewardList")]).toEqual([null, "30\n3"]);
  await tap("btnGetDaliyReward");
  await receive(game);
  expect(game.find("rewardNode")).toBeNull();
  await game.jump({ days: 1 });
  await game.until(() => game.find("rewardNode"));
  expect(game.text("daliyRewardList")).toBe("1000\n100");
});

test("a level that nobody has passed shows one empty record; a record's head shows its holder", async () => {
  await open(801);
  expect([game.text("firstItem"), game.find("lowItem"), game.find("btnBuffer")]).toEqual(["虚位以待\n——", null, null]);
  await game.command("$trial 0");
  await game.play(0.5);
  await tap("lowItem/headImg");
  expect(ViewManager.Instance.isOpen(ViewConfig.PLAYER_INFO.viewName)).toBe(true);
});
