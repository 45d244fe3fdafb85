/*
 * Checks the world's population end to end: roles on hosts, the cast that fills them, legions,
 * boards and city towers. Tests enter accounts through one `world`, move its clock or give it
 * commands, then compare what the client was sent with what `people`, `legions` and `board`
 * return. Expected numbers come from the cast's plans and the tables, so a change to the founding
 * sizes or growth factors shows here. `people` gives snapshots, which is why tests ask anew after
 * each change.
 */
import { expect, test } from "vitest";
import { useServer } from "#tests/server";
import type { Player } from "../feature";
import { holderOf, PLACES } from "../features/arenas/ladder_places";
import { countOf } from "../features/items/items";
import { serverTable } from "../tables";
import { isUnlocked } from "../unlocks";
import { board, legionBoard } from "./boards";
import { NEW_HOST, OLD_HOST } from "./hosts";
import { foundLegion, joinLegion, leaveLegion, legionOf, legions } from "./legions";
import { membersOf, people } from "./people";
import { DAY, HOUR } from "./time";

const world = useServer();

/**
 * Codes of the features still closed to a player. Rows with an `unlockCondition` of 9999 are left
 * out, so an empty list means all the others are open.
 */
const locked = (player: Player): string[] =>
  Object.entries(serverTable("info_lock_lv")).flatMap(([code, row]) =>
    row.unlockCondition === 9999 || isUnlocked(player, code) ? [] : code,
  );

test("a name has a veteran for whom everything is open, and a newcomer who begins, whatever the clock says", () => {
  const veteran = world.enter("liu");
  expect(locked(veteran.player)).toEqual([]);
  expect(veteran.last("rpc_client_legion_my_status")[0].name).toBe("虎牢义师");
  // The clock moves before the second role exists. That role must still begin on world day 1 with
  // the first mission, as a host's first day counts from the role's arrival.
  world.server.forward(30 * DAY);

  const { player, last } = world.enter("liu", NEW_HOST);
  expect(last("rpc_client_user_first_protocol")).toEqual(['{"mainId":1,"worldDay":1}']);
  expect(last("rpc_client_basic_info")[0]).toMatchObject({ grade: 1, firstLoginFlag: 1, hostId: NEW_HOST.id });
  expect([last("rpc_client_legion_my_status")[0].legionId, countOf(player, 101000)]).toEqual(["", 500]);
  expect(player.uid).not.toBe(veteran.player.uid);

  // The tutorial is taken up again until the first mission is done.
  for (const [place, flag] of [
    [1, 1],
    [2, 0],
  ]) {
    world.server.command(player, `mission ${place}`);
    expect(world.enter("liu", NEW_HOST).last("rpc_client_basic_info")[0].firstLoginFlag).toBe(flag);
  }
  const again = world.enter("liu", NEW_HOST);
  // Forgets what entering has sent, so that anything heard afterwards could only come from the
  // veteran's gift. Two roles of one name must not get each other's messages.
  again.heard.length = 0;
  world.server.command(veteran.player, "give 101000 5");
  expect(again.heard).toEqual([]);
  again.ask("rpc_server_execute", "open");
  expect(locked(player)).toEqual([]);
});

test("the people of a new host rise with its days, and stay who they are", () => {
  const { player } = world.enter("liu", NEW_HOST);
  const neighbours = () => people(world.server, NEW_HOST).filter(({ uid }) => uid !== player.uid);
  // Avatars are carried over when one of the cast rises, but name and team are built anew for the
  // higher grade, so this comparison guards them.
  const looks = () => neighbours().map(({ uid, name, avatar, team }) => [uid, name, avatar, team[0]!.gTmpId]);
  const before = looks();
  // The steps add up to world days 1, 10, 30 and 430. Up to day 10 the grade holds at 42; on day
  // 30 the factor is 1 + 20 / 25 = 1.8, which gives 76; later it stops at 2.5, which gives 105.
  const highest = [0, 9, 20, 400].map((days) => {
    world.server.forward(days * DAY);
    return Math.max(...neighbours().map(({ grade }) => grade));
  });
  // The looks are taken again only here, after the last step, and so compare the highest grades
  // with the first day.
  expect([highest, looks()]).toEqual([[42, 42, 76, 105], before]);
});

test("accounts and the cast look alike, and no two share a number or a name", () => {
  const { ask, last } = world.enter("liu");
  // The two have the same hash.
  for (const name of ["Aa", "BB", ...Array.from({ length: 30 }, (_, i) => `guest${i}`)]) world.server.playerOf(name);
  const all = people(world.server);
  expect([new Set(all.map(({ uid }) => uid)).size, new Set(all.map(({ name }) => name)).size]).toEqual([all.length, all.length]);
  for (const { uid, name, force } of all) {
    ask("rpc_server_view_info", uid, "{}");
    expect(last("rpc_client_view_info")[0]).toMatchObject({ uid, name, legionName: legionOf(world.server, uid)?.name ?? "" });
    expect([force > 0, name.length <= 7, last("rpc_client_view_general_info")[1].length]).toEqual([true, true, 4]);
  }
  // The first legion starts with 17 of the cast. The accounts made above fill it to 20, then each
  // takes the place of a plain cast member, and liu, who is in the game, keeps his.
  expect([legionOf(world.server, world.server.playerOf("liu").uid)?.id, legions(world.server)[0]!.members.size]).toEqual(["1", 20]);
});

test("nobody on a ladder bears another's name, or that of one of the cast who isn't on it", () => {
  for (const host of [OLD_HOST, NEW_HOST]) {
    const { player } = world.enter("liu", host);
    const holders = Array.from({ length: PLACES }, (_, i) => holderOf(player, i + 1)!);
    // Keyed by uid, so a holder who is also among the people counts once. As many names as uids
    // then means that no name is borne twice.
    const all = new Map([...people(world.server), ...holders].map(({ uid, name }) => [uid, name]));
    expect(new Set(all.values()).size).toBe(all.size);
  }
});

test("legions: one for each player, no more members than places, and always a leader", () => {
  const { server } = world;
  const [liu, cao] = [server.playerOf("liu", NEW_HOST), server.playerOf("cao", NEW_HOST)];
  // The third legion has all its 16 places taken. A newcomer has no legion yet, so only the lack
  // of room can refuse him.
  expect(joinLegion(server, legions(server, OLD_HOST)[2]!, liu.uid)).toBe(false);
  expect(foundLegion(liu, "草庐书院", "")).toBeUndefined();
  const legion = foundLegion(liu, "新军", "")!;
  // The order matters: cao is in the new legion by the time of the second call, which fails for
  // that reason.
  expect([joinLegion(server, legion, cao.uid), joinLegion(server, legions(server, NEW_HOST)[0]!, cao.uid)]).toEqual([true, false]);
  leaveLegion(server, liu.uid);
  expect([[...legion.members], membersOf(server, legion)[0]!.player]).toEqual([[[cao.uid, 1]], cao]);
  leaveLegion(server, cao.uid);
  expect(legions(server)).not.toContain(legion);
});

test("friends who come to a full legion push out nobody who plays, also while he is away", () => {
  // With 17 of the cast there, three friends fill the legion; the fourth and fifth each need
  // somebody to leave. None of the five has entered the game here.
  const friends = ["liu", "cao", "sun", "zhang", "ma"].map((account) => world.server.playerOf(account));
  expect(friends.map(({ uid }) => legionOf(world.server, uid)?.name)).toEqual(friends.map(() => "虎牢义师"));
});

test("boards rank accounts among the cast, and can be shown without the player or empty", () => {
  const { server } = world;
  const [liu, cao, sun] = [server.playerOf("liu"), server.playerOf("cao"), server.playerOf("sun", NEW_HOST)];
  const scores = new Map<Player, number>([
    [liu, 50],
    [cao, 2000],
  ]);
  const ranking = {
    value: (player: Player) => scores.get(player) ?? 0,
    cast: [100, 1000] as const,
    fields: (score: number) => ({ score }),
  };
  const { board: entries, mine } = board(liu, "drill", ranking);
  expect(entries.slice(0, 2)).toMatchObject([
    { rankOrder: 1, uid: cao.uid },
    { rankOrder: 2, score: 1000 },
  ]);
  // liu's 50 lies below the cast's lowest score of 100, so his place is 62, beyond the 50 entries
  // shown.
  expect([entries.length, mine.rankOrder, mine.score]).toEqual([50, 62, 50]);
  expect(board(cao, "drill", ranking).board).toEqual(entries);
  expect(board(sun, "drill", ranking).mine).toMatchObject({ rankOrder: -1, uid: sun.uid });
  expect(board(liu, "drill", { ...ranking, crossHost: true }).mine.rankOrder).toBe(122);

  const leads = (startTs: number) =>
    board(sun, "drill", { ...ranking, during: () => ({ startTs, endTs: startTs + 100 * HOUR }) }).board[0]?.score;
  // The cast's scores grow with the time run: none after 0.9 hours, half of 1000 at 50 of 100
  // hours, and all of it once the event is over.
  expect([0.9, 50, 200].map((hours) => leads(server.now() - hours * HOUR))).toEqual([undefined, 500, 1000]);

  scores.set(liu, 99999);
  expect(legionBoard(liu, "brawl", ranking).mine).toMatchObject({ rankOrder: 1, name: "虎牢义师", memberCnt: 19 });
  expect(legionBoard(sun, "brawl", ranking).mine).toMatchObject({ rankOrder: -1, leaderUid: 0 });
  // With 99999 liu would now lead, yet the entries must equal the earlier ones and his own rank be
  // -1.
  server.command(liu, "board unplaced");
  expect(board(liu, "drill", ranking)).toMatchObject({ board: entries, mine: { rankOrder: -1 } });
  server.command(liu, "board empty");
  expect(board(liu, "drill", ranking).board).toEqual([]);
});

test("nobody's city has towers that open far above its owner's level", () => {
  // Row 1002 sets a floor: an owner below its level may still have towers up to it.
  const { openCond: first = 0 } = serverTable("info_building")[1002]!;
  // Collects name, grade and building, so that a failure shows whose city is wrong.
  const tooEarly = people(world.server).flatMap(({ name, grade, city }) =>
    city.units.flatMap(({ tmpId }) =>
      (serverTable("info_building")[tmpId]?.openCond ?? 0) > Math.max(first, grade) ? `${name} ${grade}: ${tmpId}` : [],
    ),
  );
  expect(tooEarly).toEqual([]);
});
