import type { Player } from "../feature";
import type { GameServer } from "../game_server";
import { serverTable } from "../tables";
import { theCast } from "./cast";
import { FAR_HOSTS, type Host, NEW_HOST, OLD_HOST } from "./hosts";
import { findPerson, type Person } from "./people";
import { shared } from "./shared";

export const Post = { LEADER: 1, DEPUTY: 2, MEMBER: 3 } as const;

/** Who belongs together. What a legion does is kept by the rooms, under its id. */
export interface Legion {
  readonly id: string;
  readonly host: Host;
  name: string;
  /** A row of "info_legion_lv". */
  lv: number;
  /** A picture of "ui/legion/icon". */
  icon: string;
  /** The `Post` of each uid. */
  readonly members: Map<number, number>;
}

/** The cast's legions. Veterans are in the first; the third is full. Some of the cast are in none. */
const founded: [name: string, host: Host, lv: number, members: number][] = [
  ["虎牢义师", OLD_HOST, 6, 17],
  ["桃园盟", OLD_HOST, 9, 18],
  ["赤壁水师", OLD_HOST, 2, 16],
  ["江东子弟", NEW_HOST, 2, 12],
  ["草庐书院", NEW_HOST, 1, 8],
  ["虎豹骑", FAR_HOSTS[0], 11, 15],
  ["白毦精兵", FAR_HOSTS[1], 8, 15],
];

const register = shared(() => {
  const all = founded.map(([name, host, lv], i): Legion => ({
    id: `${i + 1}`,
    name,
    host,
    lv,
    icon: `img_juntuanqz${(i % 2) + 1}`,
    members: new Map(),
  }));
  // Each goes to the smallest legion with a place, so that all have strong and weak members.
  for (const { uid, host } of theCast()) {
    const open = all.filter((legion, i) => legion.host === host && legion.members.size < founded[i]![3]);
    const members = open.sort((a, b) => a.members.size - b.members.size)[0]?.members;
    members?.set(uid, [Post.LEADER, Post.DEPUTY, Post.DEPUTY][members.size] ?? Post.MEMBER);
  }
  return { all, lastId: all.length };
});

/** All legions, or those of one host. */
export const legions = (server: GameServer, host?: Host): Legion[] =>
  register(server).all.filter((legion) => !host || legion.host === host);
export const legionOf = (server: GameServer, uid: number): Legion | undefined =>
  register(server).all.find(({ members }) => members.has(uid));
export const isFull = ({ lv, members }: Legion): boolean => members.size >= serverTable("info_legion_lv")[lv]!.memberAmount;

/** The leader first, then the deputies. */
export const membersOf = (server: GameServer, { members }: Legion): Person[] =>
  [...members].sort((a, b) => a[1] - b[1]).map(([uid]) => findPerson(server, uid)!);

/** False when it is full, or the uid has a legion already. */
export function joinLegion(server: GameServer, legion: Legion, uid: number): boolean {
  if (isFull(legion) || legionOf(server, uid)) return false;
  legion.members.set(uid, Post.MEMBER);
  return true;
}

/** A leader is followed by the next in rank; the last member takes the legion along. */
export function leaveLegion(server: GameServer, uid: number): void {
  const legion = legionOf(server, uid);
  if (!legion) return;
  const wasLeader = legion.members.get(uid) === Post.LEADER;
  legion.members.delete(uid);
  if (!legion.members.size) register(server).all = legions(server).filter((other) => other !== legion);
  else if (wasLeader) legion.members.set(membersOf(server, legion)[0]!.uid, Post.LEADER);
}

/** Nothing when the name is taken, or the player has a legion. */
export function foundLegion({ server, host, uid }: Player, name: string, icon: string): Legion | undefined {
  if (legionOf(server, uid) || legions(server, host).some((other) => other.name === name)) return undefined;
  const legion = { id: `${++register(server).lastId}`, host, name, icon, lv: 1, members: new Map([[uid, Post.LEADER]]) };
  register(server).all.push(legion);
  return legion;
}

/** Puts a player into the first legion of the host. If it is full, an absent account makes room, or else one of the cast. */
export function enlist({ server, host, uid }: Player): void {
  const legion = legions(server, host)[0];
  if (!legion || legionOf(server, uid)) return;
  if (isFull(legion)) {
    const plain = membersOf(server, legion).filter((member) => legion.members.get(member.uid) === Post.MEMBER);
    const leaving = plain.find(({ player }) => player?.awayFor) ?? plain.findLast(({ player }) => !player);
    if (leaving) leaveLegion(server, leaving.uid);
  }
  joinLegion(server, legion, uid);
}
