/*
 * Holds the limits for friends and gifts and the rewards for inviting, and adds both row types to
 * `TableRows` under their table names.
 */
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface FriendMiscRow {
  maxFriend: number;
  /** Gifts that can be collected in a day. */
  maxReward: number;
  /** What one gift holds. */
  sendReward: RewardMap;
}

export interface FriendInviteRow {
  inviteNum: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    friend_misc: FriendMiscRow;
    friend_invite: FriendInviteRow;
  }
}

/**
 * Reward maps lead from item id to amount. The ten invite rows ask for as many friends as their id
 * says.
 */
export default [
  table<FriendMiscRow>("friend_misc", { 1: { maxFriend: 50, maxReward: 20, sendReward: { 101000: 5 } } }),
  table<FriendInviteRow>(
    "friend_invite",
    Array.from({ length: 10 }, (_, i) => ({ id: i + 1, inviteNum: i + 1, reward: { 103010: 10 } })),
  ),
];
