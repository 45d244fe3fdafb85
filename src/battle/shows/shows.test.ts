/*
 * Drives generals, statuses, soldiers and towers through the commands a server can send, to find
 * effects that can't be shown. There are no expectations on the results: a test passes when
 * nothing logs an error while the battle plays. That makes the `idle` calls matter, since they
 * give delayed stabs, shots and loops the time to ask for their effects before the battle ends.
 */
import { describe, it } from "vitest";
import { chiefs } from "#generals/tables/roster/others";
import { roster } from "#generals/tables/roster/roster";
import { action, cast, CASTING, COMRADE, death, duel, FAR_FOE, FOE, FOE_TILE, HERO, hurt, SOLDIER, status } from "#tests/battle_shows";
import { useGame } from "#tests/game";
import soldiers from "#treasures/military/tables/character";
import { BattleCmd, HurtFromType } from "../battle_const";
import { FightSide, FightType } from "../game_obj_const";
import buffs from "./tables/buffs";

const game = useGame({ player: "veteran" });

/** These two hurt with blades that only their own generals bring along. */
const OWN_STATUSES: Record<string, number> = { tp201002_3: 201002, tp201012_2: 201012 };

// A missing effect logs an error, which fails the test.
describe("nothing is missing", () => {
  it.each([...roster, ...chiefs])("$name strikes, casts and shows all that a server can ask of him", async ({ id: gid }) => {
    const battle = await duel(game, gid);
    const own = Object.keys(OWN_STATUSES).filter((type) => OWN_STATUSES[type] === gid);
    // The hurt names its status by id through `from`, so the status has to be applied first. A
    // general with one status of his own uses the ids 20 to 23.
    for (const [i, type] of ["tp_buff1", "tp_buff2", "tp_buff3", ...own].entries()) {
      battle.apply(status(20 + i, HERO, type, [1]), hurt(FOE, { from: 20 + i, dfrom: HurtFromType.STATUS }));
    }
    // All marks are sent to each general at once. Each class reads just its own keys, so one set
    // of commands serves the whole roster.
    const marks = { jn202011_tp3: 1, jn202012_tp2: 1, jn203005_tp3: 1, jn203010_tp2: 1, times: 2, pos: FOE_TILE };
    const cExt = { tp900001_2: 1, tp900001_3: 1, tp900003_3: 1, tp900005_2: 1 };
    // The order counts: FAR_FOE must burn before the marked attack so that fire can leap to him,
    // and the casting must exist before a hurt refers to it. The attack comes once plain and once
    // marked.
    battle.apply(
      status(30, FAR_FOE, "burning_hurt"),
      { [BattleCmd.Attack]: [{}, marks].map((extra) => ({ id: HERO, tid: FOE, extra })) },
      cast(`jn${gid}`, { tp1: 1, tp2: 1, tp3: 1 }),
      hurt(FOE, { from: CASTING, dfrom: HurtFromType.SKILL, cExt }),
      hurt(FOE, { dfrom: HurtFromType.KILL }),
      hurt(HERO, { from: FOE, cExt }),
      ...["purify", "tp201012_2", "shield_trans", "qixingdeng", "tp204011_3", "tp204012_3", "jn900005"].map((key) =>
        action(key, [HERO, COMRADE, FOE]),
      ),
      death(SOLDIER),
    );
    battle.idle(2.5);
    await battle.end();
  });

  it("every status shows on a general and a soldier, raising and lowering", async () => {
    const battle = await duel(game, 201001);
    let id = 20;
    // The statuses of single generals are left out, because their effects aren't loaded in this
    // battle; the test above covers them.
    for (const type of Object.keys(buffs.rows).filter((type) => !OWN_STATUSES[type])) {
      // No argument, a gain and a loss, since a status may look different by the sign of its
      // value.
      for (const args of [undefined, [5], [-5]]) {
        // A fresh id each time keeps the statuses apart and ties each hurt to the right one.
        for (const to of [FOE, SOLDIER]) battle.apply(status(++id, to, type, args), hurt(to, { from: id, dfrom: HurtFromType.STATUS }));
      }
    }
    battle.idle(1.5);
    await battle.end();
  });

  it.each(Object.keys(soldiers.rows).map(Number))("soldier %i strikes for the defence, which loads no effects of his", async (sid) => {
    const battle = await duel(game, 201001, {
      more: [{ id: 9, sid, grade: 1, side: FightSide.SideDefence, type: FightType.Solder, pos: [10, 17] }],
    });
    battle.apply({ [BattleCmd.Attack]: [{ id: 9, tid: FOE, extra: {} }] });
    battle.idle(1.5);
    await battle.end();
  });

  it.each([1002, 1003, 1004, 1005, 1006, 1007])("tower %i aims, fires, burns, is healed and falls", async (tmpId) => {
    const tower = {
      id: 9,
      bid: 1,
      tmpId,
      grade: 1,
      side: FightSide.SideDefence,
      type: FightType.Building,
      pos: [3, 20] as [number, number],
    };
    const battle = await duel(game, 201001, { more: [tower] });
    battle.apply({ [BattleCmd.TargetChange]: [{ id: 9, tid: FOE }] });
    // The count of attacks runs from 1 to 12, so a show that depends on it is met at each of these
    // counts. The pauses add up to 2.4 seconds.
    for (let atkCnt = 1; atkCnt <= 12; atkCnt++) {
      battle.apply({ [BattleCmd.Attack]: [{ id: 9, tid: FOE, extra: { atkCnt } }] });
      battle.idle(0.2);
    }
    // Healing and the drop to 10 come before the death, while the tower still stands to show them.
    battle.apply(
      { [BattleCmd.Recover]: [9, FOE, SOLDIER].map((id) => ({ id, val: 20 })), [BattleCmd.HpUpdate]: [{ id: 9, hp: 10 }] },
      death(9),
    );
    battle.idle(1.5);
    await battle.end();
  });
});
