/*
 * These tests drive the idle taxes from the price rules up to the windows, against a test game
 * with a veteran player. A case notes item counts before it acts, taps or sends a call, lets game
 * time pass so that answers arrive, then compares the difference. Events are counted beside the
 * items, because a claim must be reported to the missions exactly as often as it was granted. Time
 * moves only through `game.jump` and `game.play`, so the order of those calls decides how many
 * minutes a claim pays for.
 */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { PayPto } from "#sdk/pay_pto";
import { PvePto } from "../campaign/pve_pto";
import { pveCalls } from "../campaign/schema";
import { capOffer, incomeOf, quickClaimCost } from "./tax_rules";

const game = useGame({ player: "veteran" });

/**
 * Hands back the mock's own list of calls, not a copy: it grows with later events, so a test calls
 * this before it acts and reads the length at the end.
 */
function hear(event: string) {
  const heard = vi.fn();
  EventManager.Instance.on(event, heard, {});
  return heard.mock.calls;
}

async function open(entry: ViewEntry): Promise<void> {
  await game.open(entry);
  await game.play(0.5);
}

test("prices rise with each purchase, and six hours bring the rate and the chapter's list", () => {
  const misc = PvePto.pveMiscInfo!;
  // The threshold is `used` + 1: after none the first price holds, 1000. After 5 and after 6 the
  // thresholds are 6 and 7, and both still find the step that costs 8000.
  expect([0, 5, 6].map((used) => quickClaimCost(misc, used)[101000])).toEqual([1000, 8000, 8000]);
  expect([3, 8].map((bought) => capOffer(misc, bought).productId)).toEqual(["pve_hook_time_12", "pve_hook_time_30"]);
  // 360 minutes are floor(360 / 60) = 6 full hours of the chapter's list, plus 360 times the
  // stage's rate for each item.
  expect(incomeOf(360, PvePto.getPassTable(1)!, PvePto.getChapterTable(1)!).map(({ amount }) => amount)).toEqual([4800, 6]);
});

test("full taxes light their dot and open by themselves; they are claimed once", async () => {
  const claims = hear(EventConfig.PASS_REWARD_MISSION);
  const coins = ItemPto.getItemCounts(101001);
  expect(isLit(RedDotConfig.RES_HOOK)).toBe(false);
  await game.jump({ hours: 4 });
  await game.until(() => isLit(RedDotConfig.RES_HOOK));
  await open(ViewConfig.PASS);
  await game.see("已征税: 6时");
  await game.play(0.5);
  game.tap("pass_onhook_view/btnAward");
  await receive(game);
  await open(ViewConfig.PASS_ONHOOK);
  game.tap("pass_onhook_view/btnAward");
  // Both taps come before this check. The second finds nothing to pay: the coins and the single
  // event stem from the first, the toast from the second.
  expect([ItemPto.getItemCounts(101001) - coins, claims.length, game.toasts.at(-1)]).toEqual([9600, 1, "没有奖励可领取"]);
  expect(isLit(RedDotConfig.RES_HOOK)).toBe(false);
  // The window, still open, fills again.
  await game.play(61);
  expect(game.get("pass_onhook_view/itemList").getComponent(List)!.count).toBeGreaterThan(0);
});

test("the minutes of a begun hour count towards the next claim's hourly list", async () => {
  const { chapter } = PvePto.current;
  // Dividing the gain by the hourly amount turns it into a number of paid hours. This gives whole
  // numbers only while the stage's rate adds nothing of the chosen item.
  const [bricks, share] = Object.entries(chapter.extra_rewards_show).at(-1)!;
  const before = ItemPto.getItemCounts(Number(bricks));
  const shares: number[] = [];
  // The gains are running totals. 3:20 hours pay 3 and leave 20 minutes; 30 more make 50, which
  // pay nothing; 10 more fill the hour and pay the fourth; the last 50 stay below an hour.
  for (const minutes of [0, 30, 10, 50]) {
    await game.jump({ minutes });
    PvePto.rpc_server_pve_take_hook_reward();
    await game.play(0.5);
    shares.push((ItemPto.getItemCounts(Number(bricks)) - before) / share);
  }
  // The first claim is for 3:20 hours.
  expect(shares).toEqual([3, 3, 4, 4]);
});

test("a quick claim costs ingots and counts; a refused one doesn't; the next day has all of them again", async () => {
  const claims = hear(EventConfig.PASS_QUICK_REWARD_MISSION);
  const ingots = ItemPto.getItemCounts(101000);
  await open(ViewConfig.ONHOOK_BUY);
  game.tap("btnSure");
  await receive(game);
  expect([ingots - ItemPto.getItemCounts(101000), claims.length]).toEqual([1000, 1]);
  // The refused call is answered with the unchanged state, so the day's jump afterwards can show
  // two things at once: no second event was sent, and the used count is back at 0.
  game.net.refuse(pveCalls, "rpc_server_pve_quick_hook", "rpc_client_pve_hook_info", PvePto.pveHookInfo!);
  PvePto.rpcServerPveQuickHook();
  await game.jump({ days: 1 });
  expect([claims.length, PvePto.pveHookInfo!.quickHookTime]).toEqual([1, 0]);
});

test.each([
  [false, 0],
  [true, 1],
])("an advert that played: %s counts as %i claims", async (played, count) => {
  const claims = hear(EventConfig.PASS_QUICK_REWARD_MISSION);
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  // The stub calls `done` at once, within the tap, which is why the count can be checked without
  // letting time pass.
  vi.spyOn(RewardAdHandler, "playAd").mockImplementation((_id, done) => done!(played, played));
  await open(ViewConfig.ONHOOK_BUY);
  game.tap("btnAd");
  expect(claims).toHaveLength(count);
});

// `playAd` is not replaced here, as the claim must come through without it.
test("a card spares the advert: the taxes come, count once, and the free claim is gone", async () => {
  const claims = hear(EventConfig.PASS_QUICK_REWARD_MISSION);
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  await game.command("$card 1");
  await game.toMain();
  const coins = ItemPto.getItemCounts(101001);
  await open(ViewConfig.ONHOOK_BUY);
  game.tap("btnAd");
  await receive(game);
  expect([ItemPto.getItemCounts(101001) - coins, claims.length, isLit(RedDotConfig.PASS_FREE)]).toEqual([9600, 1, false]);
});

test("the cap is raised for money, which collects the taxes; a cancelled payment is no claim", async () => {
  const claims = hear(EventConfig.PASS_REWARD_MISSION);
  await open(ViewConfig.PASS_BUY_TIME);
  // Only the first order is swallowed; the purchase below runs through the real `createOrder`. The
  // state asked for in between must not be taken for a claim.
  vi.spyOn(PayPto, "createOrder").mockImplementationOnce(() => {});
  game.tap("btnSure");
  PvePto.rpc_server_pve_hook_info();
  await game.play(0.5);
  expect(claims).toHaveLength(0);
  await buyWithVouchers(game, "btnSure");
  expect([claims.length, PvePto.pveHookInfo!.maxHookTime, game.find("pass_time_buy_view")]).toEqual([1, 8, null]);
});
