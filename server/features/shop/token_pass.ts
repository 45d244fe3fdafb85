import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";
import { onItemsGained } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { add, countOf, give, take } from "#server/features/items/items";
import { addMissions, advance, renewMissions } from "#server/features/missions/missions";
import { onOpening } from "#server/features/player/openings";
import { serverTable } from "#server/tables";
import { type Gift, giftSeller } from "#server/world/gifts";
import { tokenPassCalls } from "#shop/token_pass/schema";

const { ACT_TKT_TASK } = Mission_Type;

const misc = () => serverTable("info_act_tkt_misc")[1]!;
const isOpen = ({ server }: Player): boolean => server.calendar.run("tokenPass").isOpen;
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
    rpc_server_activity_tkt_draw({ player, state, send }) {
      const rewards: RewardMap = {};
      for (const { rewardId, freeDrawed, payDrawed } of isOpen(player) ? levelsOf(player) : []) {
        const { freeReward, paiedReward } = serverTable("info_act_tkt")[rewardId]!;
        if (freeDrawed === 1) add(rewards, freeReward);
        if (payDrawed === 1) for (const reward of paiedReward) add(rewards, reward);
        if (freeDrawed) state.free.add(rewardId);
        if (payDrawed) state.paid.add(rewardId);
      }
      const any = Object.keys(rewards).length > 0;
      if (any) give(player, "activityTkt.draw", rewards);
      send.rpc_client_activity_tkt_draw(Number(any));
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
      const row = serverTable("info_act_tkt_jackpot")[state.blessings + 1];
      const allowed = isOpen(player) && !!row && state.purchases >= row.giftBuyCnt;
      if (allowed) {
        state.blessings++;
        give(player, "activityTkt.jackpot", row.reward);
      }
      send.rpc_client_activity_tkt_draw_jackpot(Number(allowed));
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
    state.dailyTaken = false;
    renewMissions(player, ACT_TKT_TASK, isOpen(player) ? misc().msnList : []);
  },
  onDay: ({ player }) => tell(player),
  events: ["tokenPass"],
  newPhase(state, player, run) {
    renewMissions(player, ACT_TKT_TASK, run.isOpen ? misc().msnList : []);
    if (!run.isOpen) return;
    const { scoreItemId } = misc();
    Object.assign(state, season());
    take(player, { [scoreItemId]: countOf(player, scoreItemId) });
    // Today's login may have been counted before the missions were there.
    if (!player.awayFor) advance(player, "LoginCntTemplate", 1, ({ type }) => type === ACT_TKT_TASK);
  },
  onPhase: ({ player }) => tell(player),
});
export default pass;

function levelsOf(player: Player) {
  const { score, bought, free, paid } = player.of(pass);
  return Object.entries(serverTable("info_act_tkt")).map(([key, { cost }]) => {
    const rewardId = Number(key);
    const stateIn = (claimed: Set<number>, open: boolean): number => (claimed.has(rewardId) ? 2 : Number(open && score >= cost));
    return { rewardId, freeDrawed: stateIn(free, true), payDrawed: stateIn(paid, bought) };
  });
}

function tell(player: Player): void {
  const { score, bought, dailyTaken, purchases, blessings } = player.of(pass);
  const { startTs, endTs } = player.server.calendar.run("tokenPass");
  const last = Object.keys(serverTable("info_act_tkt_jackpot")).length;
  const left = Object.entries(serverTable("info_act_tkt_gift")).map(([giftId, { buyLimit }]) => ({
    giftId,
    leftCnt: buyLimit - gifts.bought(player, giftId),
  }));
  player.push(tokenPassCalls, "rpc_client_activity_tkt_info", isOpen(player) ? startTs : 0, endTs, Number(bought), Number(dailyTaken));
  player.push(tokenPassCalls, "rpc_client_activity_tkt_point", score);
  player.push(tokenPassCalls, "rpc_client_activity_tkt_reward_info", levelsOf(player));
  player.push(tokenPassCalls, "rpc_client_activity_tkt_gift_info", left);
  player.push(tokenPassCalls, "rpc_client_activity_tkt_jackpot_info", purchases, Math.min(blessings + 1, last), Number(blessings >= last));
}

onOpening("SGL", tell);

onItemsGained((player, items) => {
  const gained = items[misc().scoreItemId];
  if (gained) player.push(tokenPassCalls, "rpc_client_activity_tkt_point", (player.of(pass).score += gained));
});

giftSeller<Gift>({
  source: "activityTkt.token",
  gifts: () => [{ id: 1, product: misc().tokenProductId, limit: 1, renews: "tokenPass" }],
  onSold(player) {
    player.of(pass).bought = true;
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
    if (product) player.of(pass).purchases++;
    tell(player);
  },
});
