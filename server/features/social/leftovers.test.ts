/*
 * Checks that what a player earned but didn't claim arrives by mail when its round ends. Each
 * entry of `ROUNDS` tells how to earn something, how to claim it and how many days must pass. The
 * first test plays it twice in a restarted world, once with the claims and once without, and
 * compares what the player has in the end. Two more tests look at the mail that somebody in the
 * game gets at the change of day, and at the letter of somebody who is long away.
 */
import { expect, test } from "vitest";
import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";
import { deliverPurchase } from "#server/deliveries";
import type { Player } from "#server/feature";
import prayer from "#server/features/activities/prayer";
import visitHunt from "#server/features/activities/visit_hunt";
import dig from "#server/features/draws/dig";
import wheel from "#server/features/draws/wheel";
import items, { give, together } from "#server/features/items/items";
import alliance from "#server/features/legion_events/alliance";
import { advance, advanceType } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import monthlySign from "#server/features/shop/monthly_sign";
import tokenPass from "#server/features/shop/token_pass";
import { serverTable } from "#server/tables";
import { DAY } from "#server/world/time";
import { useServer } from "#tests/server";
import { LeftBy } from "./leftovers";
import mail from "./mail";

const world = useServer();
const { RECHARGE, TOKEN_PASS, EVENT, ALLIANCE, BRAWL, BOSS, DUNGEON, OPENING, ROUTINE } = LeftBy;

/** What is attached to a player's mails, all or those of one kind. */
function waiting(player: Player, kind = ""): RewardMap {
  // Looks through all the boxes. The text of a template mail is its array as JSON, so a letter of
  // row 35 begins with `[35`, and such a prefix is enough to pick out one kind.
  const mails = Object.values(player.of(mail).boxes).flat();
  const unclaimed = mails.filter(({ reward, isPicked, message }) => reward && !isPicked && message.msg.startsWith(kind));
  return together(unclaimed.map(({ reward }) => JSON.parse(reward) as RewardMap));
}

type Claim = [name: string, ...values: unknown[]];

interface Round {
  /**
   * A row of `LeftBy`. The text of the expected mail begins with it, and so the test finds the
   * letter.
   */
  letter: number;
  /** Until it is over. */
  days: number;
  /**
   * Left out where the player has something to claim without it: the test expects the mails of the
   * two passes to differ, and an entry that earns nothing would fail there.
   */
  earn?(player: Player): void;
  /** The requests that claim all of it in time. */
  claims: Claim[];
}

/**
 * Counts from 1: `upTo(3)` gives 1, 2, 3.
 */
const upTo = (last: number): number[] => Array.from({ length: last }, (_, i) => i + 1);
/**
 * One request that carries the mission ids of all the given types in a single list.
 */
const missionsOf = (...types: Mission_Type[]): Claim => ["rpc_server_mission_complete", types.flatMap(idsOfType)];

/**
 * Each entry is a function, so that its tables and mission ids are read while its test runs, after
 * the world has been restarted, and so that one entry can build on another.
 */
const ROUNDS: Record<string, () => Round> = {
  "accumulated recharge": () => ({
    ...{ letter: RECHARGE, days: 7 },
    claims: [
      ["rpc_server_accumulated_charge_amount_pick_reward", 2],
      ["rpc_server_accumulated_charge_days_pick_reward", 2],
    ],
  }),
  "daily recharge": () => ({
    ...{ letter: ROUTINE, days: 1, claims: [["rpc_server_daily_recharge_reward"]] },
    earn: (player) => deliverPurchase(player, "com.qopa.mirb.yueka", {}),
  }),
  "a card's day": () => ({
    ...{ letter: ROUTINE, days: 1, claims: [["rpc_server_yueka_draw_reward", 1]] },
    earn: (player) => void player.server.command(player, "card 1"),
  }),
  "token pass": () => ({
    ...{ letter: TOKEN_PASS, days: 28 },
    // Written straight into the state instead of being played for. It must stay enough for both
    // claims below to find something.
    earn: (player) => void Object.assign(player.of(tokenPass), { score: 3000, bought: true, purchases: 3 }),
    claims: [["rpc_server_activity_tkt_draw"], ["rpc_server_activity_tkt_draw_jackpot"]],
  }),
  "monthly sign-in": () => ({
    ...{ letter: ROUTINE, days: 28 },
    earn: (player) => void Object.assign(player.of(monthlySign), { signed: 20 }),
    claims: [["rpc_server_monthly_sign_accumulate", 2026 * 12]],
  }),
  "opening event": () => ({ letter: OPENING, days: 6, claims: [missionsOf(Mission_Type.ZHZS_FORCE_TASK)] }),
  wheel: () => ({
    ...{ letter: EVENT, days: 7 },
    earn: (player) => void (player.of(wheel).bowl.actTs = 1),
    claims: [
      ...upTo(7).map((type): Claim => ["rpc_server_target_lottery_get_target_reward", type, 0]),
      ["rpc_server_target_lottery_get_treasure_bowl_reward", 0],
    ],
  }),
  // The request doesn't say which reward it wants, so it is sent three times to claim all of them.
  // The three entries are one and the same array, which the test only spreads.
  dig: () => ({
    ...{ letter: EVENT, days: 4, claims: Array(3).fill(["rpc_server_thorns_get_cnt_reward"]) },
    earn: (player) => void (player.of(dig).count.costAmount = 40),
  }),
  prayer: () => ({
    ...{ letter: EVENT, days: 4, claims: [["rpc_server_draw_act_get_amount_reward", 1]] },
    earn: (player) => void (player.of(prayer).data.amount = 60),
  }),
  "visit hunt": () => ({
    ...{ letter: EVENT, days: 3, claims: [["rpc_server_guy_hunting_draw"]] },
    earn: (player) => void player.of(visitHunt).revealed.push(...upTo(40)),
  }),
  "target event": () => ({
    ...{ letter: EVENT, days: 3, earn: (player) => void player.server.command(player, "target 200") },
    claims: upTo(3).flatMap(() =>
      Object.keys(serverTable("info_compliance_task")).map((id): Claim => ["rpc_server_activity_target_draw", Number(id)]),
    ),
  }),
  "target event, when its first kind follows": () => ({
    ...ROUNDS["target event"]!(),
    // Takes the place of the `earn` that was spread in. The clock moves on by nine days before the
    // 200 are given, so they are earned in what runs then, and the three `days` are counted from
    // there.
    earn(player): void {
      player.server.forward(9 * DAY);
      player.server.command(player, "target 200");
    },
  }),
  "seal score": () => ({ letter: EVENT, days: 7, claims: [["rpc_server_fengjin_reward"]] }),
  "horse event": () => ({
    ...{ letter: EVENT, days: 4, claims: [missionsOf(Mission_Type.ACT_HORSE_CHALLENGE_TASK)] },
    earn: (player) => advanceType(player, Mission_Type.ACT_HORSE_CHALLENGE_TASK, 60),
  }),
  alliance: () => ({
    ...{ letter: ALLIANCE, days: 5, earn: (player) => void (player.of(alliance).buildCnt = 50) },
    claims: [
      ["rpc_server_legion_ally_person_arch", 1],
      ["rpc_server_legion_ally_ally_arch", 1],
    ],
  }),
  brawl: () => ({
    ...{ letter: BRAWL, days: 7 },
    claims: [
      ["rpc_server_legion_brawl_get_achievement_reward", 1],
      ["rpc_server_legion_brawl_get_achievement_reward", 2],
    ],
  }),
  "legion boss": () => ({
    ...{ letter: BOSS, days: 7, claims: [missionsOf(Mission_Type.LEGION_BOSS)] },
    earn: (player) => advanceType(player, Mission_Type.LEGION_BOSS, 50_000_000),
  }),
  dungeon: () => ({
    ...{ letter: DUNGEON, days: 1 },
    // The phase is set first, then the 500 are given; both claims are made while that phase lasts.
    earn(player) {
      player.server.setPhase("dungeon", "reward");
      give(player, "test", { 250016: 500 });
    },
    claims: [
      ["rpc_server_dungeon_settle_reward", 1],
      ["rpc_server_dungeon_settle_reward", 2],
    ],
  }),
  siege: () => ({
    ...{ letter: ROUTINE, days: 1, claims: [["rpc_server_pvp_get_daily_reward", upTo(60)]] },
    earn: (player) => void player.server.command(player, "sieges 12"),
  }),
  "daily tasks": () => ({
    ...{ letter: ROUTINE, days: 1, earn: (player) => advance(player, "OpenBoxTemplate", 500) },
    claims: [missionsOf(Mission_Type.DAILY_TASK, Mission_Type.ACT_HORSE_TASK), ["rpc_server_mission_active_reward", 2, [30, 70, 110, 150]]],
  }),
};

// What is owned is the items together with the attachments still waiting in the mail, so a reward
// counts the same in either place: 5 claimed in time, or 0 claimed and 5 in a letter, both make 5.
test.each(Object.entries(ROUNDS))("%s: who forgets to claim what is earned gets it by mail, and no more", (_, round) => {
  const outcomes = [true, false].map((inTime) => {
    // Both passes need the same start, or their sums couldn't be compared.
    world.restart();
    const { player, line, ask } = world.enter("liu");
    const { letter, days, earn, claims } = round();
    earn?.(player);
    if (inTime) for (const claim of claims) ask(...claim);
    // The claims go out while the line is open. Closing it then lets the days pass for somebody
    // away, for whom letters of the same text grow instead of piling up.
    line.close();
    for (let day = 0; day < days; day++) world.server.nextDay();
    return { owned: together([Object.fromEntries(player.of(items)), waiting(player)]), mailed: waiting(player, `[${letter}`) };
  });
  const [claimed, forgotten] = outcomes as [(typeof outcomes)[0], (typeof outcomes)[0]];
  // Equal sums mean that nothing was lost and nothing was paid twice. That alone would also hold
  // if nothing had been earned, so the next line asks that the claims made a difference to the
  // letter.
  expect(forgotten.owned).toEqual(claimed.owned);
  expect(forgotten.mailed).not.toEqual(claimed.mailed);
});

test("what the day's tasks and those of the token pass leave to somebody in the game is one mail, named after them", () => {
  const { player, heard } = world.enter("liu");
  advance(player, "OpenBoxTemplate", 500);
  // What was heard up to here is left out, so that only the messages of the change of day count.
  const before = heard.length;
  world.server.nextDay();
  const shown = new Map<string, string>();
  // Follows the mailbox as the client would: an added mail is kept by its key, a deleted one is
  // dropped. A mail that grows is deleted and added again under the same key, so it counts once.
  for (const [name, , one] of heard.slice(before)) {
    if (name === "rpc_client_mail_add") shown.set(one.glbkey, one.title.msg);
    if (name === "rpc_client_mail_del") shown.delete(one);
  }
  expect([...shown.values()].filter((title) => title.endsWith("补发"))).toEqual(["日常任务奖励补发"]);
});

test("daily mails don't push the letter with a card's missed days out of the box of somebody who is long away", () => {
  const { player, line } = world.enter("liu");
  world.server.command(player, "card 1");
  line.close();
  // Fifty days are more than the 30 whose rewards are expected, so the letter has to stay in its
  // box for a while after it has stopped growing.
  for (let day = 0; day < 50; day++) world.server.nextDay();
  const daily = serverTable("info_month_card")[1]!.yk_daily_reward;
  // Several routines share the row `ROUTINE`, so the prefix includes the name that follows it in
  // the text.
  expect(waiting(player, `[${ROUTINE},"特权卡每日"`)).toEqual(together(Array<RewardMap>(30).fill(daily)));
});
