import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { HOUR, MINUTE, startOfDay } from "#server/world/time";
import { dailyRewardCalls } from "#shop/daily_reward/schema";

/** The hours that are running, else the next. */
function windowOf({ server }: Player) {
  const windows = [server.today(), server.today() + 1].flatMap((day) =>
    Object.entries(serverTable("info_act_fl")).map(([idx, { time, reward }]) => {
      const at = ([hour, minute]: [number, number]): number => startOfDay(day) + hour * HOUR + minute * MINUTE;
      // The client counts neither bound as inside.
      return { idx: Number(idx), startTime: at(time.start) - 1, endTime: at(time.end), reward };
    }),
  );
  return windows.find(({ endTime }) => server.now() < endTime)!;
}

/** A small gift at some hours of each day. */
const dailyReward = feature({
  name: "daily_reward",
  calls: dailyRewardCalls,
  state: () => ({ claimedUntil: 0, cancelCall: (): void => {} }),
  handlers: {
    rpc_server_daily_reward_info: ({ player }) => tell(player),
    rpc_server_daily_reward_do({ player, state, send, server }) {
      const { startTime, endTime, reward } = windowOf(player);
      const allowed = startTime < server.now() && state.claimedUntil < endTime;
      if (allowed) {
        state.claimedUntil = endTime;
        give(player, "dailyReward.reward", reward);
      }
      tell(player);
      send.rpc_client_daily_reward_do(Number(allowed));
    },
  },
  onEnter: ({ player }) => tell(player),
  onJump: ({ player }) => tell(player),
  // After the login, whose heartbeat tells the client of a jump.
  order: 150,
});
export default dailyReward;

/** The client doesn't ask when hours begin, so it is told again then. */
function tell(player: Player): void {
  const state = player.of(dailyReward);
  const { idx, startTime, endTime } = windowOf(player);
  player.push(dailyRewardCalls, "rpc_client_daily_reward_info", {
    idx,
    startTime,
    endTime,
    isReward: Number(state.claimedUntil >= endTime),
  });
  state.cancelCall();
  const wait = startTime - player.server.now();
  if (wait >= 0 && !player.awayFor) state.cancelCall = player.server.after(wait + 2, () => tell(player));
}
