/*
 * Lets players find, found, join and edit legions, and keeps the cast moving among them. Requests
 * run through functions that return the text of a refusal or nothing, and resultOf turns that into
 * a message and a 0 or 1. Players and cast join by the same apply, which admits at once or leaves
 * an application; operations.ts holds what is done with it afterwards. Timers on the server let
 * the cast answer and arrive with a delay, so their callbacks look at the state afresh.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { getInt64 } from "#core/text/number_text";
import { visibleText } from "#core/text/visible_text";
import { Legion_Op } from "#legion/positions";
import { legionCalls, type LegionCreateRequest, type LegionEditRequest } from "#legion/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { take } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { tell } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { shared } from "#server/world/shared";
import { enlist, foundLegion, isFull, type Legion, legionOf, legions, Post } from "#server/world/legions";
import { findPerson, people, type Person, personOf } from "#server/world/people";
import { accept, FORBIDDEN, legionToOperate, operate, rules, SIGN_EXP } from "./operations";
import { castOf } from "./perks/members";
import { applicantsOf, detailOf, entryOf, memberListOf } from "./records";
import { addLegionExp, admit, appoint, dismiss, leaderOf, notify, playersOf, welcome } from "./roster";

/** Seconds until a leader of the cast accepts, and until the cast notices a new legion. */
const [ACCEPT, NOTICED] = [30, 10];

/** Legions with fewer members lose them to a player's; those with more can spare somebody. */
const [TINY, LARGE] = [3, 8];

/** The last day on which the cast has signed in. */
const signedIn = shared(() => ({ day: 0 }));

/** Once for all players who begin the day. */
function beginDay(server: GameServer, days: number): void {
  // The hook runs for each player, but the day is shared by the whole server: the first player to
  // begin it does the work and the others return here.
  if (signedIn(server).day === server.today()) return;
  signedIn(server).day = server.today();
  // Missed days are made up for at once: 2 days with 5 of the cast bring 2 * 20 * 5 = 200.
  for (const legion of legions(server)) addLegionExp(server, legion, days * SIGN_EXP * castOf(legion).length);
  server.after(NOTICED, () => attractOneMore(server));
}

const find = (server: GameServer, id: string): Legion | undefined => legions(server).find((legion) => legion.id === id);
const isEmblem = (name: string): boolean => Object.values(serverTable("info_legion_icon")).some(({ icon }) => icon === name);
/**
 * Founding and editing both pass through here, so joinAuth is stored as 1 or 0 in either case.
 */
const termsOf = ({ icon, joinAuth, joinForce }: LegionEditRequest) => ({
  icon,
  joinAuth: joinAuth ? 1 : 0,
  joinForce: getInt64(joinForce),
});

/** The result to answer with; the reason of a refusal is told. */
function resultOf(player: Player, refusal: string | void): number {
  // An operation that returns nothing has succeeded; only a text makes the result 0.
  if (refusal) tell(player, refusal);
  return refusal ? 0 : 1;
}

function apply(server: GameServer, legion: Legion, { uid, force, host }: Person): string | void {
  if (legionOf(server, uid)) return "您已加入军团";
  if (legion.host !== host) return "无法加入其他服务器的军团";
  if (force < legion.joinForce) return "战力未达到军团要求";
  if (isFull(legion)) return "该军团已满员，无法申请";
  // Without joinAuth nobody has to agree, and the applicant is a member when this returns.
  if (!legion.joinAuth) return void admit(server, legion, uid);
  legion.applicants.set(uid, server.now());
  notify(server, legion, Legion_Op.Apply, uid);
  // Half a minute later the leader may have changed or the application may be gone, so both are
  // looked up again. Where a player leads, nothing happens here and the application waits for an
  // answer.
  server.after(ACCEPT, () => {
    const leader = leaderOf(legion);
    if (leader && !findPerson(server, leader)!.player && legion.applicants.has(uid)) accept(server, legion, uid);
  });
}

/** Some of the cast who have no legion apply. */
function attract(server: GameServer, legion: Legion): void {
  const free = people(server, legion.host).filter(({ uid, player }) => !player && !legionOf(server, uid));
  // The legion may have emptied during the delay before this runs. Refusals are ignored: someone
  // too weak for joinForce just doesn't come.
  if (legion.members.size) for (const person of free.slice(0, 3)) apply(server, legion, person);
}

/**
 * Who of the cast would rather be in this legion of a player's: those who have none, or a tiny one. When earlier founders have
 * them all, plain members of large ones come, until it can sign up for the contest.
 */
function seekersFor(server: GameServer, legion: Legion): Person[] {
  const hasApplied = (uid: number): boolean => legions(server).some(({ applicants }) => applicants.has(uid));
  // Whoever waits for an answer in any legion is left out, so nobody of the cast is drawn to two
  // at once.
  const cast = people(server, legion.host).filter(({ uid, player, force }) => !player && force >= legion.joinForce && !hasApplied(uid));
  const lonely = cast.filter(({ uid }) => {
    const home = legionOf(server, uid);
    return !home || (home.members.size < TINY && !playersOf(server, home).length);
  });
  const { sign_member_amount } = serverTable("info_legion_battle_misc")[1]!.signCondition;
  // Large legions are drawn on only when nobody lonely is left and the legion is still short of
  // the number for signing up. Once it has that number, the answer may be empty.
  if (lonely.length || legion.members.size >= sign_member_amount) return lonely;
  return cast.filter(({ uid }) => {
    // Everybody in cast has a legion here: one without would be in lonely, and the function would
    // have returned above.
    const home = legionOf(server, uid)!;
    return home.members.size > LARGE && home.members.get(uid) === Post.MEMBER && !findPerson(server, leaderOf(home)!)!.player;
  });
}

/** Each day one more comes to every legion that a player leads, unless somebody still waits there for an answer. */
function attractOneMore(server: GameServer): void {
  for (const legion of legions(server)) {
    const leader = leaderOf(legion);
    if (!leader || !findPerson(server, leader)?.player || isFull(legion) || legion.applicants.size) continue;
    const seekers = seekersFor(server, legion);
    // The day picks the seeker, so the choice moves on from day to day: on day 10 with 4 seekers
    // it is index 2. With none, the remainder is NaN, the lookup gives undefined, and the legion
    // is skipped.
    const seeker = seekers[server.today() % seekers.length];
    if (!seeker) continue;
    // Must come before apply, which refuses anybody who is still in a legion.
    dismiss(server, seeker.uid);
    apply(server, legion, seeker);
  }
}

function create(player: Player, request: LegionCreateRequest): string | void {
  const { server, uid, host } = player;
  // The cleaned name is the one that is measured, compared and stored, so names that differ only
  // in outer spaces count as the same.
  const name = visibleText(request.name).trim();
  if (legionOf(server, uid)) return "您已加入军团";
  if (!name || name.length > rules().maxNameLen || !isEmblem(request.icon)) return "军团名字不可用";
  if (legions(server, host).some((other) => other.name === name)) return "该军团名字已被使用";
  // Paid after all other tests, so a refusal costs nothing. The name has to be unique only among
  // the legions of the player's host.
  if (!take(player, rules().createCost)) return "元宝不足";
  const legion = Object.assign(foundLegion(player, name, request.icon)!, termsOf(request));
  welcome(server, legion, uid);
  server.after(NOTICED, () => attract(server, legion));
}

function markNotice(player: Player, unread: number): void {
  setMark(player, CommonTipsConfig.LEGION_INTRO_CHANGE, unread);
}

function edit(player: Player, request: LegionEditRequest): string | void {
  const legion = legionToOperate(player, Legion_Op.Edit);
  if (!legion) return FORBIDDEN;
  // In an edit the request's name field carries the introduction; the legion's own name stays as
  // it is.
  const intro = request.name;
  if (intro.length > rules().maxIntroLen || !isEmblem(request.icon)) return "公告或徽记不可用";
  // Has to be worked out before the assignment below, which overwrites the old introduction. The
  // editor gets no mark, and an unchanged text marks nobody.
  const readers = intro === legion.intro ? [] : playersOf(player.server, legion).filter((other) => other !== player);
  Object.assign(legion, termsOf(request), { intro });
  for (const reader of readers) markNotice(reader, 1);
  notify(player.server, legion, Legion_Op.Edit);
}

function command(player: Player, word = "join", amount?: string): string | void {
  const { server, uid } = player;
  if (word === "leave") return dismiss(server, uid);
  // Every word but "leave" needs a legion, so a player without one is enlisted first; "join" has
  // nothing more to do after that.
  if (!legionOf(server, uid)) {
    enlist(player);
    welcome(server, legionOf(server, uid)!, uid);
  }
  const legion = legionOf(server, uid)!;
  if (word === "leader") appoint(server, legion, uid, Post.LEADER, Legion_Op.Transfer);
  else if (word === "deputy") {
    if (leaderOf(legion) === uid) return "a leader hands the legion over first";
    appoint(server, legion, uid, Post.DEPUTY, Legion_Op.Promotion);
  } else if (word === "apply") {
    // Without this, the cast would be admitted at once and no application would be left to look
    // at.
    legion.joinAuth = 1;
    attract(server, legion);
  } else if (word === "exp") addLegionExp(server, legion, wholeNumber(amount, 1, 1e6) ?? 1000);
  else if (word !== "join") return "say join, leave, leader, deputy, apply or exp";
}

/** Finding, founding and running a legion. Leaders of the cast accept everybody after a while. */
export default feature({
  name: "legion_membership",
  calls: legionCalls,
  newPlayer: (player) => void (player.isVeteran && enlist(player)),
  newDay: (_, { server }, days) => beginDay(server, days),
  // A mark left by the former legion's introduction says nothing about the new one.
  onLegion: (player) => markNotice(player, 0),
  handlers: {
    rpc_server_legion_detail({ player, server, send }, id) {
      const legion = find(server, id);
      if (legion) send.rpc_client_legion_detail(id, detailOf(server, legion));
      else tell(player, "该军团已解散");
    },
    rpc_server_legion_member({ server, send }, id) {
      const legion = find(server, id);
      send.rpc_client_legion_member(id, legion ? memberListOf(server, legion) : []);
    },
    rpc_server_legion_search({ player, server, send }, query) {
      const found = legions(server, player.host).filter(({ name }) => name.includes(query.name.trim()));
      send.rpc_client_legion_search(
        query,
        found.map((legion) => entryOf(player, legion)),
      );
    },
    rpc_server_legion_create: ({ player, send }, request) => send.rpc_client_legion_create(resultOf(player, create(player, request))),
    // Ids of dissolved legions drop out. The rest are tried in order, and once one admits the
    // player, apply refuses those after it.
    rpc_server_legion_request_join({ player, server, send }, ids) {
      const asked = ids.flatMap((id) => find(server, id) ?? []);
      const refusals = asked.map((legion) => apply(server, legion, personOf(player)));
      // Built after the attempts, so the entries can show what they changed.
      send.rpc_client_legion_update_item(asked.map((legion) => entryOf(player, legion)));
      // One success is enough for a 1. If all refuse, the first reason is told; if no legion was
      // left to ask, the player hears that it was dissolved.
      send.rpc_client_legion_request_join(resultOf(player, refusals.every(Boolean) ? (refusals[0] ?? "该军团已解散") : undefined));
    },
    // The position is only sent back with the answer; operate does not receive it.
    rpc_server_legion_operate: ({ player, send }, op, uid, position) =>
      send.rpc_client_legion_operate(resultOf(player, operate(player, op, uid)), op, uid, position),
    // Whoever may not accept applicants gets an empty list rather than a refusal.
    rpc_server_legion_request_list({ player, server, send }) {
      const legion = legionToOperate(player, Legion_Op.Agree);
      send.rpc_client_legion_request_list(legion ? applicantsOf(server, legion) : []);
    },
    rpc_server_legion_edit: ({ player, send }, request) => send.rpc_client_legion_edit(resultOf(player, edit(player, request))),
  },
  commands: {
    legion: {
      list: {
        加入军团: "join",
        退出军团: "leave",
        成为军团长: "leader",
        成为副团长: "deputy",
        有人申请入团: "apply",
        军团经验: "exp 1000",
      },
      run: command,
    },
  },
});
