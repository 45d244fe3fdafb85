/*
 * Runs a seasonal pass whose score opens levels on a free and a paid track, beside daily rewards,
 * missions, and gifts whose purchases earn blessings. Gained score items raise the score,
 * takeLevels and dueBlessings work out what can be paid, and the handlers give it while the season
 * is open. When a season is over the remainder goes out by mail, and the state is cleared only
 * when the next one opens. In between it is kept, because a pass paid for late still needs it.
 */
import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";
import { onItemsGained } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { countOf, give, take, together } from "#server/features/items/items";
import { takeDone } from "#server/features/missions/claims";
import { addMissions, renewMissions } from "#server/features/missions/missions";
import { onOpening } from "#server/features/player/openings";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { type Gift, giftSeller } from "#server/world/gifts";
import { tokenPassCalls } from "#shop/token_pass/schema";

const { ACT_TKT_TASK } = Mission_Type;

const misc = () => serverTable("info_act_tkt_misc")[1]!;
const isOpen = ({ server }: Player): boolean => server.calendar.run("tokenPass").isOpen;
/**
 * Builds new sets at each call, so no two players or seasons share their claims.
 */
const season = (score = 0) => ({
  score,
  bought: false,
  /** The levels that have been claimed on each track. */
  free: new Set<number>(),
  paid: new Set<number>(),
  dailyTaken: false,
  purchases: 0,
  blessings: 0,
});

/** The token pass. Its score is what the player has gained of the score item in this season. */
const pass = feature({
  name: "activity_tkt",
  calls: tokenPassCalls,
  state: ({ isVeteran }) => season(isVeteran ? 50 : 0),
  handlers: {
    rpc_server_activity_tkt_draw({ player, send }) {
      const rewards = isOpen(player) ? takeLevels(player) : [];
      if (rewards.length) give(player, "activityTkt.draw", together(rewards));
      send.rpc_client_activity_tkt_draw(Number(rewards.length > 0));
      tell(player);
    },
    rpc_server_activity_tkt_draw_daily({ player, state, send }) {
      const allowed = isOpen(player) && !state.dailyTaken;
      if (allowed) {
        state.dailyTaken = true;
        give(player, "activityTkt.daily", misc().freeDailyReward);
      }
      send.rpc_client_activity_tkt_draw_daily(Number(allowed));
      tell(player);
    },
    rpc_server_activity_tkt_draw_jackpot({ player, state, send }) {
      // One request takes one blessing, the first that is due; counting it moves dueBlessings on
      // to the next row.
      const [reward] = isOpen(player) ? dueBlessings(player) : [];
      if (reward) {
        state.blessings++;
        give(player, "activityTkt.jackpot", reward);
      }
      send.rpc_client_activity_tkt_draw_jackpot(Number(!!reward));
      tell(player);
    },
    rpc_server_activity_tkt_buy_free_gift: ({ player, send }, id) =>
      send.rpc_client_activity_tkt_buy_free_gift(Number(gifts.buy(player, id)), id),
  },
  onEnter({ player }) {
    if (isOpen(player)) addMissions(player, misc().msnList);
    tell(player);
  },
  newDay(state, player) {
    // Splits the score item from the other rewards of the finished tasks. This must come before
    // renewMissions sets up the tasks for the new day.
    const { [misc().scoreItemId]: score = 0, ...rewards } = takeDone(player, ACT_TKT_TASK);
    // By mail it might come after the season.
    state.score += score;
    // In one mail with the other tasks of the day: who can't see the pass yet has not heard of it.
    mailLeftovers(player, [LeftBy.ROUTINE, "日常任务"], [rewards]);
    state.dailyTaken = false;
    renewMissions(player, ACT_TKT_TASK, isOpen(player) ? misc().msnList : []);
  },
  onDay: ({ player }) => tell(player),
  events: ["tokenPass"],
  newPhase(state, player, run) {
    renewMissions(player, ACT_TKT_TASK, run.isOpen ? misc().msnList : []);
    // Leftovers are collected before the reset below, which would erase the score and claims they
    // are worked out from. A player with neither score nor purchases gets no mail.
    if (run.phase === "over" && (state.score || state.purchases))
      mailLeftovers(player, [LeftBy.TOKEN_PASS, `${run.edition}`], [...takeLevels(player), ...dueBlessings(player)]);
    // A phase that isn't open leaves the state as it is, for a pass that is paid for after the
    // end.
    if (!run.isOpen) return;
    const { scoreItemId } = misc();
    Object.assign(state, season());
    // Score items still held from before are removed, so that they don't carry into the new season
    // whose score starts at 0.
    take(player, { [scoreItemId]: countOf(player, scoreItemId) });
  },
  onPhase: ({ player }) => tell(player),
});
export default pass;

function levelsOf(player: Player) {
  const { score, bought, free, paid } = player.of(pass);
  return Object.entries(serverTable("info_act_tkt")).map(([key, { cost }]) => {
    const rewardId = Number(key);
    // 0 is not open to claim, 1 can be claimed and 2 is claimed. With a score of 50, a level
    // costing 40 is 1 on the free track, but on the paid one only once the pass is bought.
    const stateIn = (claimed: Set<number>, open: boolean): number => (claimed.has(rewardId) ? 2 : Number(open && score >= cost));
    return { rewardId, freeDrawed: stateIn(free, true), payDrawed: stateIn(paid, bought) };
  });
}

/** Marks all that is reached as claimed, and answers with its rewards. */
function takeLevels(player: Player): RewardMap[] {
  const { free, paid } = player.of(pass);
  // levelsOf has read all states before the first mark is made. Adding a level that is already
  // claimed changes nothing, and only state 1 yields a reward.
  return levelsOf(player).flatMap(({ rewardId, freeDrawed, payDrawed }) => {
    const { freeReward, paiedReward } = serverTable("info_act_tkt")[rewardId]!;
    if (freeDrawed) free.add(rewardId);
    if (payDrawed) paid.add(rewardId);
    return [...(freeDrawed === 1 ? [freeReward] : []), ...(payDrawed === 1 ? paiedReward : [])];
  });
}

/** What the bought gifts have earned beyond the blessings taken, in their order. */
function dueBlessings(player: Player): RewardMap[] {
  const { purchases, blessings } = player.of(pass);
  // Blessings are taken in row order, so their count is also the place of the next. With needs of
  // 2, 5 and 10 purchases, 1 blessing taken and 5 purchases made, only the second row is due.
  const rows = Object.values(serverTable("info_act_tkt_jackpot")).slice(blessings);
  return rows.filter(({ giftBuyCnt }) => purchases >= giftBuyCnt).map(({ reward }) => reward);
}

function tell(player: Player): void {
  const { score, bought, dailyTaken, purchases, blessings } = player.of(pass);
  const { startTs, endTs } = player.server.calendar.run("tokenPass");
  const last = Object.keys(serverTable("info_act_tkt_jackpot")).length;
  const left = Object.entries(serverTable("info_act_tkt_gift")).map(([giftId, { buyLimit }]) => ({
    giftId,
    leftCnt: buyLimit - gifts.bought(player, giftId),
  }));
  // A start time of 0 tells the client that the pass isn't open.
  player.push(tokenPassCalls, "rpc_client_activity_tkt_info", isOpen(player) ? startTs : 0, endTs, Number(bought), Number(dailyTaken));
  player.push(tokenPassCalls, "rpc_client_activity_tkt_point", score);
  player.push(tokenPassCalls, "rpc_client_activity_tkt_reward_info", levelsOf(player));
  player.push(tokenPassCalls, "rpc_client_activity_tkt_gift_info", left);
  // Sends the number of the next blessing, counted from 1 and held at the last, with a flag for
  // when all are taken: 3 of 3 sends 3 and 1.
  player.push(tokenPassCalls, "rpc_client_activity_tkt_jackpot_info", purchases, Math.min(blessings + 1, last), Number(blessings >= last));
}

onOpening("SGL", tell);

onItemsGained((player, items) => {
  const gained = items[misc().scoreItemId];
  // The assignment both stores the new score and is the value sent.
  if (gained) player.push(tokenPassCalls, "rpc_client_activity_tkt_point", (player.of(pass).score += gained));
});

giftSeller<Gift>({
  source: "activityTkt.token",
  gifts: () => [{ id: 1, product: misc().tokenProductId, limit: 1, renews: "tokenPass" }],
  onSold(player) {
    // Must be set before takeLevels runs, which pays the paid track only when the pass is bought.
    // During the season the player draws the levels instead.
    player.of(pass).bought = true;
    // Ordered in time and paid for late, it still opens what the season has earned.
    const due = isOpen(player) ? [] : takeLevels(player);
    if (due.length) give(player, "activityTkt.draw", together(due));
    tell(player);
  },
});

const gifts = giftSeller<Gift>({
  source: "activityTkt.gift",
  gifts: () =>
    Object.entries(serverTable("info_act_tkt_gift")).map(([id, { buyLimit, freeReward }]) => ({
      id,
      limit: buyLimit,
      renews: "day",
      ...(freeReward ? { reward: freeReward } : { product: id }),
    })),
  isOffered: isOpen,
  onSold(player, { product }) {
    // Only gifts bought as products count towards blessings; the free ones don't.
    if (product) player.of(pass).purchases++;
    tell(player);
  },
});
