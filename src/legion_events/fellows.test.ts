/*
 * Plays a veteran's game forward day by day and checks that four joint efforts of the legion
 * advance without the player. It compares snapshots of level and progress, then lets the player
 * build for the last level and finally counts red packets.
 */
import { expect, test } from "vitest";
import { getInt64 } from "#core/text/number_text";
import { LegionPto } from "#legion/legion_pto";
import { useGame } from "#tests/game";
import { own } from "#tests/events";
import { LegionBrawlPto } from "./brawl/legion_brawl_pto";
import { LegionAllyPto } from "./legion_ally_pto";
import { LegionBossPto } from "./legion_boss_pto";

const game = useGame({ player: "veteran" });

/** How far the legion has come, with the level before what has been done for the next one. */
async function progress(): Promise<Record<string, readonly [number, number]>> {
  // The details have to be requested and given time to arrive before detailInfo is read below.
  LegionPto.rpc_server_legion_detail(LegionPto.myInfo!.legionId);
  await game.play(1);
  const [legion, tent, boss] = [LegionPto.detailInfo!, LegionAllyPto.allyInfo!, LegionBossPto.bossInfo!];
  return {
    legion: [legion.lv, legion.exp],
    tent: [tent.lv, tent.exp],
    boss: [boss.targetBoss, getInt64(boss.totalDamage)],
    brawl: [0, LegionBrawlPto.lbu!.legionMatchCnt],
  };
}

test("the other members go on each day with what a legion does together, a player's own builds bring the last level, and Monday a red packet", async () => {
  await game.command("$phase brawl fight");
  let before = await progress();
  for (let day = 2; day <= 5; day++) {
    await game.jump({ days: 1 });
    const now = await progress();
    // A higher level counts as progress even when the second number drops: [3, 500] to [4, 0]
    // passes, [3, 500] to [3, 500] is idle. The brawl's level is fixed at 0, so its match count
    // must grow.
    const idle = Object.keys(now).filter((what) => {
      const [[lv, done], [oldLv, oldDone]] = [now[what]!, before[what]!];
      return lv < oldLv || (lv === oldLv && done <= oldDone);
    });
    // The day is compared too, so that a failure shows when something stood still.
    expect([day, idle]).toEqual([day, []]);
    before = now;
  }
  await own(game, { 103023: 20 });
  for (let i = 0; i < 2; i++) LegionAllyPto.rpc_server_legion_ally_build(10);
  await game.play(1);
  expect([before["tent"]![0], LegionAllyPto.allyInfo!.lv]).toEqual([19, 20]);
  const packets = LegionPto.packIdList!.length;
  await game.jump({ days: 3 });
  expect(LegionPto.packIdList!.length).toBe(packets + 1);
});
