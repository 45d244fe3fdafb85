import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { int64ToNumArr } from "#core/text/number_text";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { advance } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { theCast } from "#server/world/cast";
import { findPerson, people, type Person } from "#server/world/people";
import { friendCalls } from "#social/friends/schema";
import { tell } from "./channels";

/** Seconds until one of the cast accepts, and between two lists of suggestions. */
const [ACCEPT, REFRESH] = [3, 30];
const SUGGESTED = 6;

interface Bond {
  canReward: number;
  isSend: number;
}

interface State {
  bonds: Map<number, Bond>;
  /** Who wants to be the player's friend, and whom the player has asked. */
  applicants: Set<number>;
  asked: Set<number>;
  collected: number;
  page: number;
  refreshEndTime: number;
}

const rules = () => serverTable("info_friend_misc")[1]!;
const stateOf = (player: Player): State => player.of(friends);
const isFull = (player?: Player): boolean => !!player && stateOf(player).bonds.size >= rules().maxFriend;
const neighbours = ({ host }: Player): number[] => theCast().flatMap((one) => (one.host === host ? [one.uid] : []));

function entryOf({ server }: Player, who: number | Person) {
  const { uid, name, avatar, grade, force, awayFor } = typeof who === "number" ? findPerson(server, who)! : who;
  return { uid, name, icon: avatar, level: grade, force: int64ToNumArr(force), lastLoginTime: awayFor && server.now() - awayFor };
}

/** The marks behind the red dots. */
function sendMarks(player: Player): void {
  const { bonds, applicants, collected } = stateOf(player);
  const giftWaits = collected < rules().maxReward && [...bonds.values()].some(({ canReward }) => canReward);
  for (const [key, on] of [
    [CommonTipsConfig.FRIEND_APPLY, applicants.size > 0],
    [CommonTipsConfig.FRIEND_REWARD, giftWaits],
  ] as const) {
    setMark(player, key, on);
  }
}

function sendFriends(player: Player): void {
  const { bonds, collected } = stateOf(player);
  const friendList = [...bonds].map(([uid, bond]) => ({ ...entryOf(player, uid), ...bond }));
  player.push(friendCalls, "rpc_client_friend_total_info", { friendList, todayRewardNum: collected });
  sendMarks(player);
}

/** Those who are in the game see at once who comes and goes. */
function tellFriends(player: Player): void {
  for (const other of player.server.players) if (!other.awayFor && stateOf(player).bonds.has(other.uid)) sendFriends(other);
}

function sendApplicants(player: Player): void {
  player.push(friendCalls, "rpc_client_friend_apply_list", {
    applyList: [...stateOf(player).applicants].map((uid) => entryOf(player, uid)),
  });
  sendMarks(player);
}

/**
 * Strangers of the host: those in the game first, and last who has long been away. Accounts in the game are on each list, for
 * somebody may look for a friend.
 */
function sendSuggestions(player: Player): void {
  const { bonds, asked, page, refreshEndTime } = stateOf(player);
  const strangers = people(player.server, player.host)
    .filter(({ uid }) => uid !== player.uid && !bonds.has(uid))
    .sort((a, b) => a.awayFor - b.awayFor);
  const accounts = strangers.filter((one) => one.player && !one.awayFor && !asked.has(one.uid)).slice(0, SUGGESTED - 1);
  const others = strangers.filter((one) => !accounts.includes(one));
  const room = SUGGESTED - accounts.length;
  const first = (page % Math.ceil(others.length / room)) * room;
  const infos = [...accounts, ...others.slice(first, first + room)].map((one) => ({
    ...entryOf(player, one),
    status: Number(asked.has(one.uid)),
  }));
  player.push(friendCalls, "rpc_client_friend_recommend", { infos, refreshEndTime });
}

/** False when one of the two has no room for another friend. One of the cast brings a gift. */
function befriend(player: Player, uid: number): boolean {
  const other = findPerson(player.server, uid)?.player;
  if (stateOf(player).bonds.has(uid) || isFull(player) || isFull(other)) return false;
  for (const [one, friend] of [
    [player, uid],
    [other, player.uid],
  ] as const) {
    if (!one) continue;
    const { bonds, applicants, asked } = stateOf(one);
    bonds.set(friend, { canReward: other ? 0 : 1, isSend: 0 });
    if (asked.delete(friend)) tell(one, "您的好友申请已通过");
    if (applicants.delete(friend)) sendApplicants(one);
    sendFriends(one);
  }
  return true;
}

function answer(player: Player, uid: number, accept: number): boolean {
  if (!stateOf(player).applicants.has(uid)) return false;
  if (accept) return befriend(player, uid);
  const other = findPerson(player.server, uid)?.player;
  if (other) stateOf(other).asked.delete(player.uid);
  stateOf(player).applicants.delete(uid);
  sendApplicants(player);
  return true;
}

function sendGift(player: Player, uid: number): boolean {
  const bond = stateOf(player).bonds.get(uid);
  if (!bond || bond.isSend) return false;
  bond.isSend = 1;
  const other = findPerson(player.server, uid)?.player;
  if (other) {
    stateOf(other).bonds.get(player.uid)!.canReward = 1;
    sendFriends(other);
  }
  return true;
}

/** Hands out the gifts of these friends, as far as the day's limit allows; false when there was none. */
function collect(player: Player, uids: Iterable<number>): boolean {
  const state = stateOf(player);
  const { maxReward, sendReward } = rules();
  const waiting = [...uids].flatMap((uid) => state.bonds.get(uid) ?? []).filter(({ canReward }) => canReward);
  const taken = waiting.slice(0, maxReward - state.collected);
  if (!taken.length) return false;
  for (const bond of taken) bond.canReward = 0;
  state.collected += taken.length;
  give(player, "friend.gift", Object.fromEntries(Object.entries(sendReward).map(([id, amount]) => [id, amount * taken.length])));
  sendMarks(player);
  return true;
}

function whyNotAsk(player: Player, other?: Person): string {
  const { bonds, asked } = stateOf(player);
  if (!other || other.uid === player.uid) return "找不到这位主公";
  if (bonds.has(other.uid)) return "对方已经是您的好友";
  if (asked.has(other.uid)) return "已申请，请等待对方同意";
  return isFull(player) ? "好友已满" : "";
}

/** Friends, their daily gifts, and the way to new ones. The cast accepts everybody, and gives every day. */
const friends = feature({
  name: "friends",
  calls: friendCalls,
  state(player): State {
    const cast = neighbours(player).filter((_, i) => i % 4 === 3);
    const known = player.isVeteran ? cast.slice(0, 8) : [];
    return {
      bonds: new Map(known.map((uid, i) => [uid, { canReward: Number(i % 3 === 0), isSend: Number(i % 3 === 2) }])),
      applicants: new Set(cast.slice(player.isVeteran ? -3 : -1)),
      asked: new Set(),
      collected: 0,
      page: 0,
      refreshEndTime: 0,
    };
  },
  handlers: {
    rpc_server_friend_total_info: ({ player }) => sendFriends(player),
    rpc_server_friend_apply_list: ({ player }) => sendApplicants(player),
    rpc_server_friend_recommend: ({ player }) => sendSuggestions(player),
    rpc_server_friend_recommend_refresh({ player, state, server }) {
      if (server.now() + 1 >= state.refreshEndTime) Object.assign(state, { page: state.page + 1, refreshEndTime: server.now() + REFRESH });
      sendSuggestions(player);
    },
    rpc_server_friend_send_reward: ({ player, send }, uid) => send.rpc_client_friend_send_reward(uid, Number(sendGift(player, uid))),
    rpc_server_friend_get_reward: ({ player, send }, uid) => send.rpc_client_friend_get_reward(uid, Number(collect(player, [uid]))),
    rpc_server_friend_get_and_send_all({ player, state, send }) {
      collect(player, state.bonds.keys());
      for (const uid of state.bonds.keys()) sendGift(player, uid);
      send.rpc_client_friend_get_and_send_all(1);
      sendFriends(player);
    },
    rpc_server_friend_request({ player, state, server, send }, uid) {
      const other = findPerson(server, uid);
      const refusal = whyNotAsk(player, other);
      send.rpc_client_friend_request(uid, refusal ? 0 : 1);
      if (refusal) return tell(player, refusal);
      state.asked.add(uid);
      advance(player, "FriendAddTemplate");
      // Both have asked.
      if (state.applicants.has(uid) && befriend(player, uid)) return;
      if (!other?.player) return void server.after(ACCEPT, () => befriend(player, uid) || state.asked.delete(uid));
      stateOf(other.player).applicants.add(player.uid);
      sendApplicants(other.player);
    },
    rpc_server_friend_apply({ player, state, send }, uid, accept) {
      const done = answer(player, uid, accept);
      if (!done && state.applicants.has(uid)) tell(player, isFull(player) ? "好友已满" : "对方好友已满");
      send.rpc_client_friend_apply(uid, Number(done));
    },
    rpc_server_friend_apply_all({ player, state, send }, accept) {
      for (const uid of state.applicants) answer(player, uid, accept);
      if (state.applicants.size) tell(player, isFull(player) ? "好友已满" : "对方好友已满");
      send.rpc_client_friend_apply_all(Number(!state.applicants.size));
    },
    rpc_server_friend_delete({ player, state, server, send }, uid) {
      const other = findPerson(server, uid)?.player;
      state.bonds.delete(uid);
      // Also when the other was quicker.
      send.rpc_client_friend_delete(uid, 1);
      sendMarks(player);
      if (other && stateOf(other).bonds.delete(player.uid)) sendFriends(other);
    },
  },
  onEnter({ player }) {
    sendMarks(player);
    tellFriends(player);
  },
  onClose: ({ player }) => void (player.awayFor && tellFriends(player)),
  newDay(state, { server }) {
    state.collected = 0;
    for (const [uid, bond] of state.bonds) {
      bond.isSend = 0;
      if (!server.players.some((one) => one.uid === uid)) bond.canReward = 1;
    }
  },
  onDay: ({ player }) => sendFriends(player),
  commands: {
    friends: {
      list: { 没有好友: "0", 好友已满: "50" },
      run(player, word): string | void {
        const count = wholeNumber(word, 0, rules().maxFriend);
        if (count === undefined) return `the count must be from 0 to ${rules().maxFriend}`;
        const { bonds, applicants } = stateOf(player);
        for (const { uid } of theCast()) bonds.delete(uid);
        for (const { uid } of theCast()) if (bonds.size < count && !applicants.has(uid)) bonds.set(uid, { canReward: 1, isSend: 0 });
        sendFriends(player);
      },
    },
  },
});
export default friends;
