/*
 * Checks the reward mails of the ladder, the drill and the post by moving the clock and reading
 * the daily mailbox. `letters` maps each title to the second argument of its message and the
 * parsed reward, so a later mail replaces an earlier one of the same title.
 */
import { expect, test } from "vitest";
import { Rank_Type } from "./rank/rank_type";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import mail, { MailBox } from "#server/features/social/mail";
import { useGame } from "#tests/game";

const game = useGame({ player: "veteran" });

/** What the newest mail of each title says and holds. */
const letters = () =>
  Object.fromEntries(
    game.player
      .of(mail)
      .boxes[MailBox.DAILY].filter(({ title }) => /争霸|演武|官职/.test(title.msg))
      .map(({ title, message, reward }) => [title.msg, [JSON.parse(message.msg)[1], JSON.parse(reward)]]),
  );

test("who has no place on the ladder yet is paid the last band, as soon as the ladder is open", async () => {
  await game.beginAs("newcomer");
  await game.jump({ days: 7 });
  expect(letters()).not.toHaveProperty("群雄争霸每日奖励");
  await game.command("$open");
  await game.jump({ days: 7 });
  // A player without a place gets the open last band of each table: from 101 for the day, from 201
  // for the season.
  expect(letters()).toMatchObject({ 群雄争霸每日奖励: ["1000+", { 105007: 1 }], 群雄争霸赛季奖励: ["1000+", { 105007: 1, 109005: 1 }] });
});

test("the places of the day and the post are paid at midnight, those of the week on Monday", async () => {
  await game.command("$ladder 5");
  await game.jump({ hours: 11.5 });
  // Read anew shortly before each payment, because the drill's place isn't fixed by the test and
  // may have changed since the last one.
  const placeNow = (): number => rankBoardOf(game.player, Rank_Type.MANEUVER).mine.rankOrder;
  const first = placeNow();
  await game.jump({ hours: 1 });
  // An exact match, unlike the one below: no season or weekly mail may arrive at this first
  // midnight.
  expect(letters()).toEqual({
    群雄争霸每日奖励: [5, { 105007: 6 }],
    演武每日奖励: [first, { 104000: 4, 101000: 500 }],
    官职奖励: ["郎将", { 103000: 20, 104001: 3 }],
  });
  await game.jump({ days: 5, hours: 23 });
  const last = placeNow();
  await game.jump({ hours: 1 });
  expect(letters()).toMatchObject({
    群雄争霸赛季奖励: [5, { 105007: 30, 109005: 30 }],
    演武每周奖励: [last, { 104001: 15, 103000: 100 }],
  });
});
