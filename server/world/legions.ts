import type { Player } from "../feature";
import type { GameServer } from "../game_server";
import { serverTable } from "../tables";
import { theCast } from "./cast";
import { FAR_HOSTS, type Host, NEW_HOST, OLD_HOST } from "./hosts";
import { shared } from "./shared";

export const Post = { LEADER: 1, DEPUTY: 2, MEMBER: 3 } as const;

/** Who belongs together. What a legion does is kept by the rooms, under its id. */
export interface Legion {
  readonly id: string;
  readonly host: Host;
  name: string;
  /** A row of "info_legion_lv". */
  lv: number;
  /** Within the level. */
  exp: number;
  /** A picture of "ui/legion/icon". */
  icon: string;
  /** The notice. */
  intro: string;
  /** 1 when applications need approval. */
  joinAuth: number;
  /** The lowest power that may apply. */
  joinForce: number;
  /** The `Post` of each uid. */
  readonly members: Map<number, number>;
  /** When each uid has applied. */
  readonly applicants: Map<number, number>;
}

type Founded = [name: string, host: Host, lv: number, members: number, terms?: Partial<Legion>];

/** The cast's legions. Veterans are in the first; the third is full. */
const founded: Founded[] = [
  ["虎牢义师", OLD_HOST, 6, 17, { intro: "每日记得砍价与协助，军团竞赛两轮全员到场。三日不上线者请先告假。" }],
  ["桃园盟", OLD_HOST, 9, 18, { joinAuth: 1, intro: "不求同年同月同日生，但求同心协力。" }],
  ["赤壁水师", OLD_HOST, 2, 16],
  ["江东子弟", NEW_HOST, 2, 12, { intro: "江东子弟多才俊，欢迎新来的主公！" }],
  ["草庐书院", NEW_HOST, 1, 8, { joinAuth: 1, intro: "非淡泊无以明志，非宁静无以致远。" }],
  ["虎豹骑", FAR_HOSTS[0], 11, 15],
  ["白毦精兵", FAR_HOSTS[1], 8, 15],
];
/** Small ones, of those for whom the first have no place. A few of the cast stay without any. */
const latecomers = [OLD_HOST, NEW_HOST].flatMap((host, i): Founded[] => [
  [["陷阵营", "无当飞军"][i]!, host, 3, 2, { joinAuth: 1, joinForce: [99_990_000, 2_000_000][i], intro: "宁缺毋滥，只收精锐。" }],
  [["青州兵", "丹阳劲旅"][i]!, host, 2, 2, { joinAuth: 1 }],
  [["竹林雅集", "锦帆水寨"][i]!, host, 1, 1],
  [["西园新军", "横江营"][i]!, host, 1, 1, { joinAuth: 1 }],
]);

function blank(id: number, host: Host, name: string, icon: string): Legion {
  const terms = { intro: "欢迎各位主公加入，共图大业！", joinAuth: 0, joinForce: 0 };
  return { id: `${id}`, host, name, icon, lv: 1, exp: 0, ...terms, members: new Map(), applicants: new Map() };
}

const register = shared(() => {
  const plans = [...founded, ...latecomers];
  const emblems = Object.values(serverTable("info_legion_icon"));
  const all = plans.map(([name, host, lv, , terms], i) => ({
    ...blank(i + 1, host, name, emblems[i % emblems.length]!.icon),
    lv,
    exp: 70 * lv,
    ...terms,
  }));
  // Each goes to the smallest legion with a place, so that all have strong and weak members.
  for (const { uid, host } of theCast()) {
    const open = all.filter((legion, i) => legion.host === host && legion.members.size < plans[i]![3]);
    const isLate = (legion: Legion): number => Number(all.indexOf(legion) >= founded.length);
    const members = open.sort((a, b) => isLate(a) - isLate(b) || a.members.size - b.members.size)[0]?.members;
    members?.set(uid, [Post.LEADER, Post.DEPUTY][members.size] ?? Post.MEMBER);
  }
  return { all, lastId: all.length };
});

/** All legions, or those of one host. */
export const legions = (server: GameServer, host?: Host): Legion[] =>
  register(server).all.filter((legion) => !host || legion.host === host);
export const legionOf = (server: GameServer, uid: number): Legion | undefined =>
  register(server).all.find(({ members }) => members.has(uid));
export const isFull = ({ lv, members }: Legion): boolean => members.size >= serverTable("info_legion_lv")[lv]!.memberAmount;

/** The leader first, then the deputy. */
export const uidsOf = ({ members }: Legion): number[] => [...members].sort((a, b) => a[1] - b[1]).map(([uid]) => uid);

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
  else if (wasLeader) legion.members.set(uidsOf(legion)[0]!, Post.LEADER);
}

/** Nothing when the name is taken, or the player has a legion. */
export function foundLegion({ server, host, uid }: Player, name: string, icon: string): Legion | undefined {
  if (legionOf(server, uid) || legions(server, host).some((other) => other.name === name)) return undefined;
  const legion = blank(++register(server).lastId, host, name, icon);
  legion.members.set(uid, Post.LEADER);
  register(server).all.push(legion);
  return legion;
}

/** Puts a player into the first legion of the host. If it is full, one of the cast makes room, and an absent account only when none is left. */
export function enlist({ server, host, uid }: Player): void {
  const legion = legions(server, host)[0];
  if (!legion || legionOf(server, uid)) return;
  if (isFull(legion)) {
    const plain = uidsOf(legion).filter((member) => legion.members.get(member) === Post.MEMBER);
    const accountOf = (member: number): Player | undefined => server.players.find((player) => player.uid === member);
    const leaving = plain.findLast((member) => !accountOf(member)) ?? plain.find((member) => accountOf(member)?.awayFor);
    if (leaving) leaveLegion(server, leaving);
  }
  joinLegion(server, legion, uid);
}
