/*
 * Turns the server's legions and people into the records that the legion screens show, without
 * changing either. The outline and the face hold the parts that several records share, and forces
 * are converted to number arrays for sending.
 */
import { int64ToNumArr } from "#core/text/number_text";
import type { LegionApplyEntry, LegionDetailInfo, LegionListEntry, LegionMemberInfo } from "#legion/schema";
import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import type { Legion } from "#server/world/legions";
import { findPerson, membersOf, type Person } from "#server/world/people";

function faceOf({ uid, name, avatar, avatarFrame, grade, force }: Person) {
  return { uid, name, avatar, avaFrame: avatarFrame, grade, force: int64ToNumArr(force) };
}

/**
 * Expects the full list of members, as both the head count and the total force are drawn from it;
 * an empty list gives 0 for each.
 */
function outlineOf({ name, icon, lv, joinForce }: Legion, members: Person[]) {
  const totalForce = int64ToNumArr(members.reduce((sum, { force }) => sum + force, 0));
  return { name, icon, lv, totalMember: members.length, totalForce, joinForce: int64ToNumArr(joinForce) };
}

export function detailOf(server: GameServer, legion: Legion): LegionDetailInfo {
  const { intro, exp, joinAuth } = legion;
  return { ...outlineOf(legion, membersOf(server, legion)), intro, exp, joinAuth };
}

export function entryOf({ server, uid }: Player, legion: Legion): LegionListEntry {
  const members = membersOf(server, legion);
  // The first member listed is taken for the leader, so the name depends on the order in which
  // membersOf answers.
  const lsi = { ...outlineOf(legion, members), legionId: legion.id, leaderName: members[0]?.name ?? "" };
  return { lsi, request: Number(legion.applicants.has(uid)) };
}

export const memberListOf = (server: GameServer, legion: Legion): LegionMemberInfo[] =>
  membersOf(server, legion).map((member) => ({
    ...faceOf(member),
    position: legion.members.get(member.uid)!,
    offlineTime: member.awayFor ? server.now() - member.awayFor : -1,
  }));

export const applicantsOf = (server: GameServer, { applicants }: Legion): LegionApplyEntry[] =>
  [...applicants].map(([uid, ts]) => ({ ...faceOf(findPerson(server, uid)!), ts }));
