/*
 * Sends the times of the "adventure" event on entering and at a change of its phase, and mails the
 * rewards once the phase is "over". It keeps no state of its own: the place is read from the rank
 * board at that moment.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { pveAdventureCalls } from "#pve/progress_rank/schema";
import { feature, type Player } from "#server/feature";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import { sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";

/** The contest for the progress in the campaign; its rewards come by mail. */
export default feature({
  name: "progress_rank",
  calls: pveAdventureCalls,
  handlers: {},
  events: ["adventure"],
  onEnter: ({ player }) => sendTimes(player),
  onPhase: ({ player }) => sendTimes(player),
  newPhase(_state, player, { phase }) {
    if (phase !== "over") return;
    const rank = rankBoardOf(player, Rank_Type.PVE_ADVENTURE).mine.rankOrder;
    // Both ends of a range belong to it: with a range of 4 to 10, rank 10 still gets that reward.
    // A rank outside the ranges gets no mail.
    const row = Object.values(serverTable("info_pve_adventure_reward")).find(
      ({ rankRange: [first, last] }) => first <= rank && rank <= last,
    );
    if (row) sendMail(player, { title: "一统天下冲榜奖励", text: `主公在本次冲榜中名列第${rank}名，请查收奖励。`, reward: row.rewards });
  },
});

function sendTimes(player: Player): void {
  const { startTs, endTs } = player.server.calendar.run("adventure");
  // It ends at midnight, but its screen names the last day.
  player.push(pveAdventureCalls, "rpc_client_pve_adventure_main", { beginTime: startTs, endTime: endTs - 1 });
}
