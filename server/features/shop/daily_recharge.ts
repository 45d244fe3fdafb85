import type { RewardMap } from "#core/data/records";
import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { dailyRechargeCalls } from "#shop/daily_recharge/schema";
import { onRecharge, roundOf } from "./recharges";

const misc = () => serverTable("info_daily_recharge_misc")[1]!;
const runOf = (player: Player) => roundOf(player, misc().openDays);
const turnOf = (round: number): number => (round % Object.keys(serverTable("info_daily_recharge")).length) + 1;
const freshDay = { paid: 0, claimed: false, freeTaken: false };

/** Runs of some days, one after the other; each day with a recharge earns the run's next reward. */
const dailyRecharge = feature({
  name: "daily_recharge",
  calls: dailyRechargeCalls,
  state: (player) => ({ round: runOf(player).round, dayCount: player.isVeteran ? 1 : 0, ...freshDay }),
  handlers: {
    rpc_server_daily_recharge_info: ({ player }) => tell(player),
    rpc_server_daily_recharge_reward({ player, state, send }) {
      const rewards = takeReward(player);
      if (rewards) give(player, "dailyRecharge.reward", rewards);
      send.rpc_client_daily_recharge_reward(rewards ? 1 : 0);
      tell(player);
    },
    rpc_server_daily_recharge_day_free({ player, state, send }) {
      if (!state.freeTaken) give(player, "dailyRecharge.dayFree", misc().dayFreeReward);
      send.rpc_client_daily_recharge_day_free(state.freeTaken ? 0 : 1);
      state.freeTaken = true;
      tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  newDay(state, player) {
    const rewards = takeReward(player);
    if (rewards) mailLeftovers(player, [LeftBy.ROUTINE, "每日充值"], [rewards]);
    const { round } = runOf(player);
    Object.assign(state, freshDay, round !== state.round && { round, dayCount: 0 });
  },
});
export default dailyRecharge;

function statusOf(player: Player): number {
  const { claimed, paid } = player.of(dailyRecharge);
  return claimed ? 2 : Number(paid * 100 >= misc().needRechargeNum);
}

/** The reward that today's recharge has earned, once. */
function takeReward(player: Player): RewardMap | undefined {
  const state = player.of(dailyRecharge);
  const rewards = statusOf(player) === 1 && serverTable("info_daily_recharge")[turnOf(state.round)]!.reward[state.dayCount + 1];
  if (!rewards) return undefined;
  state.claimed = true;
  state.dayCount++;
  return Object.assign({}, ...rewards);
}

function tell(player: Player): void {
  const { dayCount, freeTaken } = player.of(dailyRecharge);
  player.push(dailyRechargeCalls, "rpc_client_daily_recharge_info", {
    turn: turnOf(runOf(player).round),
    dayCount,
    rewardStatus: statusOf(player),
    dayFree: Number(freeTaken),
    endTime: runOf(player).endTime,
  });
}

onRecharge((player, yuan) => {
  player.of(dailyRecharge).paid += yuan;
  tell(player);
});
