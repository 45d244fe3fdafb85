import { type LegionHelpEntry, legionPerkCalls } from "#legion/perks/schema";
import { feature, type Player } from "#server/feature";
import forge from "#server/features/growth/forge";
import { helpUpgrade, shortenUpgrade } from "#server/features/growth/upgrade";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { type Legion, legionOf } from "#server/world/legions";
import { findPerson } from "#server/world/people";
import { shared } from "#server/world/shared";
import { HOUR, MINUTE } from "#server/world/time";
import { playersOf } from "../roster";
import { castOf, presentOf } from "./members";

/** An upgrade for which a member has asked for help. */
interface Call {
  readonly uid: number;
  /** With an account it is the forge's own record, which shows what becomes of the upgrade. */
  readonly upgrade: { grade: number; endTime: number; legionHelpFlag: number };
  /** Helps by the cast, and the accounts that have helped. */
  readonly helped: number;
  readonly helpers: Set<number>;
}

const PER_HELP = 5 * MINUTE;
/** So many of the cast help at once. */
const EAGER = 2;
/** The helps that the cast's calls of each day have had. */
const CAST_CALLS = [3, 7, 0, 10];

const books = shared(() => new Map<string, { day: number; calls: Call[] }>());
const helpsOf = ({ helped, helpers }: Call): number => helped + helpers.size;

/** The calls that still hold; the cast's are new each day. */
function callsOf(server: GameServer, legion?: Legion): Call[] {
  if (!legion) return [];
  const book = books(server).get(legion.id) ?? { day: 0, calls: [] };
  if (book.day !== server.today()) {
    const callers = presentOf(legion).slice(-CAST_CALLS.length);
    const calls = callers.map(({ uid }, i): Call => {
      const upgrade = {
        grade: 5 + Math.floor(findPerson(server, uid)!.grade / 4),
        endTime: server.now() + (i + 1) * HOUR,
        legionHelpFlag: 1,
      };
      return { uid, upgrade, helped: CAST_CALLS[i]!, helpers: new Set() };
    });
    book.calls = [...book.calls.filter(({ uid }) => findPerson(server, uid)?.player), ...calls];
    book.day = server.today();
  }
  book.calls = book.calls.filter(({ uid, upgrade }) => legion.members.has(uid) && upgrade.legionHelpFlag && upgrade.endTime > server.now());
  books(server).set(legion.id, book);
  return book.calls;
}

const hasHelped = ({ uid }: Player, call: Call): boolean => call.uid === uid || call.helpers.has(uid);

/** The calls that this member can answer. */
function waitingFor(member: Player): Call[] {
  const { maxHelpTimes } = serverTable("info_legion_help_misc")[1]!;
  const calls = callsOf(member.server, legionOf(member.server, member.uid));
  return calls.filter((call) => !hasHelped(member, call) && helpsOf(call) < maxHelpTimes);
}

function sendWaiting(member: Player): void {
  const requests = waitingFor(member).map(({ uid, upgrade }) => ({ uid, endTime: upgrade.endTime }));
  member.push(legionPerkCalls, "rpc_client_legion_help_info", requests);
}

function tellLegion({ server, uid }: Player): void {
  const legion = legionOf(server, uid);
  if (legion) playersOf(server, legion).forEach(sendWaiting);
}

function help(member: Player, calls: Call[]): void {
  for (const call of calls) {
    call.helpers.add(member.uid);
    const owner = findPerson(member.server, call.uid)?.player;
    if (owner) shortenUpgrade(owner, PER_HELP);
    else call.upgrade.endTime -= PER_HELP;
  }
  tellLegion(member);
}

function entryOf(member: Player, call: Call): LegionHelpEntry {
  const { name, avatar, avatarFrame: avaFrame, grade } = findPerson(member.server, call.uid)!;
  const isHelped = hasHelped(member, call) ? 1 : 0;
  return { name, avatar, avaFrame, grade, mBoxGrade: call.upgrade.grade, helpedCnt: helpsOf(call), isHelped };
}

/** Members shorten each other's upgrades of the forge. */
export default feature({
  name: "legion_help",
  calls: legionPerkCalls,
  handlers: {
    rpc_server_legion_help_send_help({ player: member, server }) {
      const legion = legionOf(server, member.uid);
      const upgrade = member.of(forge).grade;
      if (!legion || upgrade.legionHelpFlag) return;
      // Asked for first, so that the call of a former upgrade is dropped.
      const calls = callsOf(server, legion);
      const helped = Math.min(EAGER, castOf(legion).length);
      helpUpgrade(member, helped * PER_HELP);
      calls.push({ uid: member.uid, upgrade, helped, helpers: new Set() });
      tellLegion(member);
    },
    rpc_server_legion_help_list({ player: member, send, server }) {
      send.rpc_client_legion_help_list(callsOf(server, legionOf(server, member.uid)).map((call) => entryOf(member, call)));
    },
    rpc_server_legion_help_do_help_all({ player: member, send }) {
      help(member, waitingFor(member));
      send.rpc_client_legion_help_do_help_all();
    },
    rpc_server_legion_help_do_help: ({ player: member }, uid) =>
      help(
        member,
        waitingFor(member).filter((call) => call.uid === uid),
      ),
  },
  onEnter: ({ player: member }) => sendWaiting(member),
  onJump: ({ player: member }) => sendWaiting(member),
  onDay: ({ player: member }) => sendWaiting(member),
  onLegion: sendWaiting,
  // Who has left can't be helped any more.
  onFellowLeft: sendWaiting,
});
