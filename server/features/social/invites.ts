/*
 * Keeps how many players an invitation has brought and which quests were already claimed, and pays
 * a quest's reward once the count reaches the `inviteNum` of its row. Both facts live in the
 * feature's state. `sendQuests` turns them into the list that the client sees: on entry, on
 * request, after a claim and after the command has set a new count.
 */
import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { inviteCalls } from "#social/friends/schema";

function sendQuests(player: Player): void {
  const { inviteUserNum, claimed } = player.of(invites);
  const inviteQuestList = Object.keys(serverTable("info_friend_invite")).map((id) => ({
    idx: Number(id),
    isReward: Number(claimed.has(Number(id))),
  }));
  player.push(inviteCalls, "rpc_client_friend_user_info", { inviteUserNum, inviteQuestList });
  player.push(inviteCalls, "rpc_client_friend_invite_info", inviteUserNum, inviteQuestList);
}

/** Rewards for players whom an invitation has brought; here they come by `$invite`. */
const invites = feature({
  name: "invites",
  calls: inviteCalls,
  state: () => ({ inviteUserNum: 0, claimed: new Set<number>() }),
  handlers: {
    rpc_server_friend_user_info: ({ player }): void => sendQuests(player),
    rpc_server_friend_invite_quest_get({ player, state, send }, idx): void {
      const row = serverTable("info_friend_invite")[idx];
      // An unknown quest, too small a count or a second claim is answered with 0 and changes
      // nothing. With 3 invited, a row that needs 3 passes and one that needs 10 doesn't.
      if (!row || row.inviteNum > state.inviteUserNum || state.claimed.has(idx)) return send.rpc_client_friend_invite_quest_get(idx, 0);
      state.claimed.add(idx);
      give(player, "friend.invite", row.reward);
      send.rpc_client_friend_invite_quest_get(idx, 1);
      sendQuests(player);
    },
  },
  onEnter: ({ player }): void => sendQuests(player),
  commands: {
    invite: {
      list: { 已邀请三名好友: "3", 已邀请十名好友: "10" },
      run(player, word): string | void {
        const count = wholeNumber(word, 0, 99);
        if (count === undefined) return "the count must be from 0 to 99";
        player.of(invites).inviteUserNum = count;
        sendQuests(player);
      },
    },
  },
});
export default invites;
