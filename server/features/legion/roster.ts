import { Legion_Op } from "#legion/positions";
import { legionCalls } from "#legion/schema";
import { feature, type Player } from "#server/feature";
import { recordLine, sendChannel, tell } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { joinLegion, leaveLegion, type Legion, legionOf, legions, Post } from "#server/world/legions";
import { findPerson } from "#server/world/people";
import { ChatType } from "#social/chat/chat_const";
import { chatCalls } from "#social/chat/schema";

/** What the legion's channel tells of a member. */
const News = {
  FOUNDED: "%s创建了军团。",
  JOINED: "%s加入了军团，大家欢迎！",
  LEFT: "%s退出了军团。",
  EXPELLED: "%s被请离了军团。",
};
/** The same by the post that the member now has. */
const APPOINTED: Readonly<Record<number, string>> = {
  [Post.LEADER]: "%s成为了新的军团长。",
  [Post.DEPUTY]: "%s成为了新的副团长。",
  [Post.MEMBER]: "%s不再担任副团长。",
};
/** What the member himself is told of it. */
const OWN_POST: Readonly<Record<number, string>> = {
  [Post.LEADER]: "您已成为军团长",
  [Post.DEPUTY]: "您已成为副团长",
  [Post.MEMBER]: "您已不再担任副团长",
};

/** Where a player stands in a legion. The functions below change a legion, and tell all whom it concerns. */
const roster = feature({
  name: "legion",
  calls: legionCalls,
  state: () => ({ signCnt: 0 }),
  handlers: { rpc_server_legion_my_status: ({ player }) => sendStatus(player) },
  newDay: (state) => void (state.signCnt = 0),
  onEnter: ({ player }) => sendStatus(player),
});
export default roster;

/** The members who have an account, in the game or not. */
export const playersOf = (server: GameServer, { members }: Legion): Player[] => server.players.filter(({ uid }) => members.has(uid));
const accountOf = (server: GameServer, uid: number): Player | undefined => server.players.find((player) => player.uid === uid);
export const leaderOf = ({ members }: Legion): number | undefined => [...members].find(([, post]) => post === Post.LEADER)?.[0];

export function sendStatus(player: Player): void {
  const legion = legionOf(player.server, player.uid);
  player.push(legionCalls, "rpc_client_legion_my_status", {
    legionId: legion?.id ?? "",
    pos: legion?.members.get(player.uid) ?? 0,
    name: legion?.name ?? "",
    icon: legion?.icon ?? "",
    signCnt: player.of(roster).signCnt,
  });
}

/** Of applications only the leader hears. */
export function notify(server: GameServer, legion: Legion, op: Legion_Op, value = 0): void {
  const forLeader = op === Legion_Op.Apply || op === Legion_Op.JoinAnother;
  for (const player of playersOf(server, legion))
    if (!forLeader || player.uid === leaderOf(legion)) player.push(legionCalls, "rpc_client_legion_operate_notice", legion.id, op, value);
}

function announce(server: GameServer, legion: Legion, message: string, uid: number): void {
  const values = [findPerson(server, uid)!.name];
  const line = recordLine(server, ChatType.LEGION, legion.id, { from: "system", message, values });
  for (const player of playersOf(server, legion)) player.push(chatCalls, "rpc_client_chat", ChatType.LEGION, [line]);
}

function tellChange(player?: Player): void {
  if (!player) return;
  sendStatus(player);
  sendChannel(player, ChatType.LEGION);
  for (const feature of player.server.features) feature.onLegion?.(player);
}

/** For somebody who has just become a member, or the founder. */
export function welcome(server: GameServer, legion: Legion, uid: number): void {
  for (const other of legions(server))
    if (other.applicants.delete(uid) && other !== legion) notify(server, other, Legion_Op.JoinAnother, uid);
  tellChange(accountOf(server, uid));
  announce(server, legion, legion.members.size > 1 ? News.JOINED : News.FOUNDED, uid);
  notify(server, legion, Legion_Op.Agree, uid);
}

/** False when the legion is full, or the uid has one already. */
export function admit(server: GameServer, legion: Legion, uid: number): boolean {
  if (!joinLegion(server, legion, uid)) return false;
  welcome(server, legion, uid);
  return true;
}

export function dismiss(server: GameServer, uid: number, op: Legion_Op.Leave | Legion_Op.KickOut = Legion_Op.Leave): void {
  const legion = legionOf(server, uid);
  if (!legion) return;
  const led = leaderOf(legion) === uid;
  leaveLegion(server, uid);
  tellChange(accountOf(server, uid));
  announce(server, legion, op === Legion_Op.KickOut ? News.EXPELLED : News.LEFT, uid);
  const heir = leaderOf(legion);
  if (led && heir) {
    appoint(server, legion, heir, Post.LEADER, Legion_Op.Transfer);
    tellPost(server, legion, heir);
  }
  notify(server, legion, op, uid);
  for (const player of playersOf(server, legion)) for (const feature of server.features) feature.onFellowLeft?.(player);
}

/** Whoever held a post above that of a member becomes one. */
export function appoint(server: GameServer, legion: Legion, uid: number, post: number, op: Legion_Op): void {
  const former = [...legion.members].filter(([other, held]) => other !== uid && held === post && post !== Post.MEMBER).map(([id]) => id);
  for (const other of former) legion.members.set(other, Post.MEMBER);
  legion.members.set(uid, post);
  for (const player of playersOf(server, legion)) if ([uid, ...former].includes(player.uid)) sendStatus(player);
  announce(server, legion, APPOINTED[post]!, uid);
  notify(server, legion, op, uid);
}

/** For whoever owes the post to somebody else: he may be elsewhere by now. */
export function tellPost(server: GameServer, { members }: Legion, uid: number): void {
  const player = accountOf(server, uid);
  if (player) tell(player, OWN_POST[members.get(uid)!]!);
}

export function addLegionExp(server: GameServer, legion: Legion, exp: number): void {
  const cost = (): number => serverTable("info_legion_lv")[legion.lv]!.costExp ?? Infinity;
  for (legion.exp += exp; legion.exp >= cost(); legion.lv++) legion.exp -= cost();
  notify(server, legion, Legion_Op.AddExp, exp);
}
