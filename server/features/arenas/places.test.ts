/*
 * Pays out boards and refreshes opponent lists on a test server whose clock the tests move by
 * hand. The payday tests read a place from the board, pass the payday and compare it with the
 * number in the mailed letter. The others watch a place across midnight, after a long sleep, and
 * through repeated or free refreshes.
 */
import { expect, test } from "vitest";
import { Rank_Type } from "#arenas/rank/rank_type";
import { ItemId } from "#items/item_const";
import type { Player } from "#server/feature";
import forgeEvent from "#server/features/activities/forge_event";
import raid from "#server/features/draws/raid";
import { countOf } from "#server/features/items/items";
import mail from "#server/features/social/mail";
import { DAY, MINUTE } from "#server/world/time";
import { useServer } from "#tests/server";
import { rankBoardOf } from "./rank_kinds";

const world = useServer();

interface Payday {
  board: Rank_Type;
  days: number;
  /** Days from Monday noon until the others have their last scores. */
  wait?: number;
  earn?(player: Player): void;
}

/** What the last letter of this title says. */
function paidPlace(player: Player, title: string): number {
  const letters = Object.values(player.of(mail).boxes).flat();
  // The number counts only if ], ， or 。 follows it, with at most 名 between, so other digits in the
  // text are passed over. Without a letter of this title the helper throws, which fails the test.
  return Number(/(\d+)名?[\]，。]/.exec(letters.findLast((one) => one.title.msg === title)!.message.msg)![1]);
}

test.each<[string, Payday]>([
  ["蛮族入侵排行奖励", { board: Rank_Type.ALIEN_INVADE, days: 1 }],
  ["演武每周奖励", { board: Rank_Type.MANEUVER, wait: 6.48, days: 1 }],
  ["讨伐异族奖励", { board: Rank_Type.YZ_ZY, days: 1, earn: (player) => void (player.of(raid).damage = 900_000) }],
  ["百炼成兵排行奖励", { board: Rank_Type.MILLION_FORGE, wait: 7, days: 7, earn: (player) => void (player.of(forgeEvent).score = 30_000) }],
])("%s: each of three players is paid for the place that the board showed", (title, { board, days, wait = 0, earn }) => {
  const players = ["liu", "cao", "sun"].map((account) => world.enter(account).player);
  for (const player of players) earn?.(player);
  // 6.48 days after Monday noon is Sunday at about 23:31, so the drill's board is read shortly
  // before its week ends.
  world.server.forward(wait * DAY);
  const shown = players.map((player) => rankBoardOf(player, board).mine.rankOrder);
  world.server.forward(days * DAY);
  expect(players.map((player) => paidPlace(player, title))).toEqual(shown);
  // If all three shared one place, the comparison above could pass without telling the players
  // apart.
  expect(new Set(shown).size).toBeGreaterThan(1);
});

test("midnight throws nobody back in the drill: the others gain by the hour", () => {
  const { player } = world.enter("liu");
  const place = (): number => rankBoardOf(player, Rank_Type.MANEUVER).mine.rankOrder;
  world.server.moveTo({ weekday: 1, hour: 23, minute: 59 });
  const evening = place();
  world.server.forward(2 * MINUTE);
  expect(place()).toBeLessThan(evening + 5);
  world.server.forward(DAY);
  // Lower places have higher numbers: a player who does nothing may slip by at most 4 over
  // midnight, but must slip by more than 20 after a further day.
  expect(place()).toBeGreaterThan(evening + 20);
});

test("a server that has slept until the next edition pays the places of the last one's end", () => {
  const { player } = world.enter("liu");
  player.of(forgeEvent).score = 30_000;
  world.server.forward(14 * DAY);
  expect(paidPlace(player, "百炼成兵排行奖励")).toBeGreaterThan(10);
});

// Place 9 is the first where `seesAll` is false. The stride floor(own / 8) is 1 for 9 and 15, 2
// for 16 and 112 for 900, so both ways of drawing are covered.
test.each([
  ["the ladder", "match", "ladder 9"],
  ["the ladder", "match", "ladder 15"],
  ["the ladder", "match", "ladder 16"],
  ["the ladder", "match", "ladder 900"],
  ["the drill", "maneuver", "level 60"],
])("a refresh of %s brings other opponents each time (%s, %s)", (_, room, command) => {
  const { player, ask, last } = world.enter("liu");
  world.server.command(player, command);
  const opponents = (): string => `${(last(`rpc_client_${room}_fight_list`).at(-1) as { uid: number }[]).map(({ uid }) => uid)}`;
  ask(`rpc_server_${room}_fight_list`);
  for (let refreshes = 0; refreshes < 60; refreshes++) {
    // Only neighbouring lists are compared, since older ones may return: `placesAround(9, n)`
    // repeats after five refreshes.
    const before = opponents();
    ask(room === "match" ? "rpc_server_match_refresh" : "rpc_server_maneuver_refresh_fight_list");
    expect(opponents()).not.toBe(before);
  }
});

test("who sees all the first of the ladder pays nothing for a refresh", () => {
  const { player, ask, last } = world.enter("liu");
  world.server.command(player, "ladder 8");
  const ingots = countOf(player, ItemId.yuanbao);
  for (let i = 0; i < 5; i++) ask("rpc_server_match_refresh");
  expect([countOf(player, ItemId.yuanbao), last("rpc_client_match_refresh")]).toEqual([ingots, [0]]);
});
