/*
 * Serves the lists of a brawl in which legions fight each other: two rank boards, a list of
 * notable deeds, and a list of raids on the player's own legion. The last two are put together
 * anew at each request by lineOf, from real deeds where accounts have them and from made-up ones
 * for the cast. An attack looks its line up in such a fresh list, takes the cost and marks the
 * line as used before it hands over to beginMatch.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { type LegionBrawlBoardEntry, legionBrawlCalls } from "#legion_events/brawl/schema";
import { feature, type Player } from "#server/feature";
import { rankBoardOf, rankBy } from "#server/features/arenas/rank_kinds";
import { take } from "#server/features/items/items";
import { tell } from "#server/features/social/channels";
import { dice } from "#server/world/dice";
import { legionOf, legions } from "#server/world/legions";
import { membersOf, type Person, personOf } from "#server/world/people";
import { HOUR } from "#server/world/time";
import { beginMatch, enemyLegions, mayMatch } from "./match";
import brawl, { lostBy, misc, REVENGE, Way } from "./standing";

for (const kind of [Rank_Type.LEGION_BRAWL_PERSON, Rank_Type.LEGION_BRAWL_LEGION])
  rankBy(kind, {
    // Both kinds read the player's personal score, the legion board included.
    value: (player) => player.of(brawl).score,
    cast: [60, 2400],
    during: ({ calendar }) => calendar.run("brawl").phases.fight,
    lost: lostBy,
  });

/** A line of somebody with a legion; what `deed` doesn't say is made up. */
function lineOf(
  player: Player,
  bId: number,
  { uid, name, avatar, avatarFrame }: Person,
  deed: Partial<LegionBrawlBoardEntry>,
): LegionBrawlBoardEntry {
  const { server } = player;
  // The person must have a legion, so callers leave out those without one.
  const { id: lid, name: lname } = legionOf(server, uid)!;
  const { edition, startTs } = server.calendar.run("brawl");
  // The draw depends on edition and line, not on who is looking.
  const draw = dice("brawl", edition, bId);
  const opponents = legions(server).filter(({ id, members }) => id !== lid && members.size > misc().boardCondition);
  const killCnt = misc().boardCondition + draw(3);
  // A status of 1 means that this player may still attack the line; attack turns down the others.
  return {
    ...{ bId, uid, name, avatar, avaFrame: avatarFrame, lid, lname, killCnt, status: Number(!player.of(brawl).attacked.has(bId)) },
    ...{
      ts: Math.min(server.now(), startTs + draw(10 * HOUR)),
      matchLname: opponents[draw(opponents.length)]?.name ?? "",
      fightType: 0,
      score: 0,
    },
    ...deed,
  };
}

/** The leaders of the large legions, and the accounts that have earned their place. */
function honourBoard(player: Player): LegionBrawlBoardEntry[] {
  const { server, uid } = player;
  const own = legionOf(server, uid);
  // The player's own legion has to be added here, since enemyLegions leaves it out. A legion
  // without cast adds no line.
  const leaders = [...enemyLegions(player), ...(own ? [own] : [])].flatMap(
    (legion) => membersOf(server, legion).find((one) => !one.player) ?? [],
  );
  const heroes = server.players.filter((one) => one.of(brawl).feat && legionOf(server, one.uid));
  return [
    ...leaders.map((one) => lineOf(player, one.uid, one, {})),
    ...heroes.map((one) => lineOf(player, one.uid, personOf(one), one.of(brawl).feat!)),
  ].sort((a, b) => b.ts - a.ts);
}

/** The accounts that have come, and some of the cast; those don't come for a legion whose member hasn't fought yet. */
function revengeList(player: Player): LegionBrawlBoardEntry[] {
  const { server, uid } = player;
  const own = legionOf(server, uid);
  const raiders = server.players.flatMap((one) => {
    // Raiders who now belong to the player's legion, or to none, are left out.
    const raid = own && !own.members.has(one.uid) && legionOf(server, one.uid) && one.of(brawl).raids.get(own.id);
    return raid ? lineOf(player, REVENGE + one.uid, personOf(one), raid) : [];
  });
  // As many legions of the cast answer as the player has begun matches, so there are none before
  // the first.
  const attackers = enemyLegions(player).slice(0, player.of(brawl).matches);
  const cast = attackers.map((legion, i) => {
    // The first three lines get 3, 5 and 7 kills and scores of -70, -125 and -180.
    const deed = { fightType: (i % 3) + 1, killCnt: 3 + 2 * i, score: -(70 + 55 * i) };
    // Takes the second of the legion's cast, while the honour board takes the first. REVENGE is
    // added to the key because both boards mark their lines in one attacked set.
    return lineOf(player, REVENGE + Number(legion.id), membersOf(server, legion).filter((one) => !one.player)[1]!, deed);
  });
  return [...raiders, ...cast];
}

/** Begins a match against the legion of a line's player. */
function attack(player: Player, lines: LegionBrawlBoardEntry[], bId: number, way: Way): number {
  const line = lines.find((one) => one.bId === bId && one.status);
  const legion = line && legionOf(player.server, line.uid);
  // Taking the cost comes last, so nothing is paid when another condition fails.
  if (!legion || legion.members.has(player.uid) || !mayMatch(player) || !take(player, misc().matchCost2)) {
    tell(player, "当前无法发起挑战");
    return 0;
  }
  player.of(brawl).attacked.add(bId);
  beginMatch(player, legion, way);
  return 1;
}

/** The brawl's rank boards, its honour board and its revenge list. */
export default feature({
  name: "legion_brawl_boards",
  calls: legionBrawlCalls,
  handlers: {
    rpc_server_legion_brawl_person_rank({ player, send }) {
      const { board, mine } = rankBoardOf(player, Rank_Type.LEGION_BRAWL_PERSON);
      send.rpc_client_legion_brawl_person_rank(board as never, mine as never);
    },
    rpc_server_legion_brawl_legion_rank({ player, send }) {
      const { board, mine } = rankBoardOf(player, Rank_Type.LEGION_BRAWL_LEGION);
      send.rpc_client_legion_brawl_legion_rank(board as never, mine as never);
    },
    rpc_server_legion_brawl_area_board: ({ player, send }) => send.rpc_client_legion_brawl_area_board(honourBoard(player)),
    rpc_server_legion_brawl_legion_board: ({ player, send }) => send.rpc_client_legion_brawl_legion_board(revengeList(player)),
    rpc_server_legion_brawl_area_board_atk: ({ player, send }, bId) =>
      send.rpc_client_legion_brawl_area_board_atk(bId, attack(player, honourBoard(player), bId, Way.CHALLENGE)),
    rpc_server_legion_brawl_legion_board_revenge: ({ player, send }, bId) =>
      send.rpc_client_legion_brawl_legion_board_revenge(bId, attack(player, revengeList(player), bId, Way.REVENGE)),
  },
});
