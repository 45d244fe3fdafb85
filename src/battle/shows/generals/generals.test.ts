/*
 * Checks what single generals add to a battle by counting effect nodes. `duel` gets the template
 * of the general under test, the server's marks arrive as attack extras or special actions, and
 * `shown` returns the nodes of an effect by name. Commands that must show nothing are mixed with
 * those that must, so the counts test both.
 */
import { expect, it, vi } from "vitest";
import { action, COMRADE, death, duel, FAR_FOE, FOE, HERO, objectOf, shown, status } from "#tests/battle_shows";
import { useGame } from "#tests/game";
import { BattleCmd } from "../../battle_const";
import type { AttackExtra } from "../../commands";

const game = useGame({ player: "veteran" });

const attack = (extra: AttackExtra) => ({ [BattleCmd.Attack]: [{ id: HERO, tid: FOE, extra }] });

it("the seven lamps are lit around their general and put out together", async () => {
  const battle = await duel(game, 204008);
  battle.apply(action("qixingdeng", [1]), action("qixingdeng", [3]), action("qixingdeng", "nonsense"), action("purify", []));
  const lamps = shown("tx_jn_buff_qxd").map(({ x, y }) => [Math.round(x), Math.round(y)]);
  // Lamp 1 stands at 0 degrees on a circle of 60 pixels, lamp 3 at 720 / 7, about 103 degrees,
  // which gives -13 and 58. The text that can't be read lights nothing.
  expect(lamps).toEqual([
    [60, 0],
    [-13, 58],
  ]);
  expect(shown("tx_jn_buff_jinghua")).toHaveLength(0);
  battle.apply(action("qixingdeng", [0]));
  expect(shown("tx_jn_buff_qxd")).toHaveLength(0);
  await battle.end();
});

it("quick stabs come as often as the server says", async () => {
  const battle = await duel(game, 202011);
  // The array of calls is live, so it fills while the battle runs, and the spied method still does
  // its work.
  const hurts = vi.spyOn(objectOf(FOE), "clientHurt").mock.calls;
  // Three stabs come from the first attack alone: the second has the mark but no number of times,
  // the third a number but no mark.
  battle.apply(attack({ jn202011_tp3: 1, times: 3 }), attack({ jn202011_tp3: 1 }), attack({ times: 3 }));
  battle.idle(1);
  expect(hurts.filter(([, effect]) => effect === "tx_jn_ty_tuci_sj")).toHaveLength(3);
  await battle.end();
});

it("a thrown blade replaces the blow", async () => {
  const battle = await duel(game, 202012);
  battle.apply(attack({ jn202012_tp2: 1 }));
  expect([shown("tx_jn_ty_feidao_ruo").length, objectOf(HERO).doAttackAction]).toEqual([1, false]);
  await battle.end();
});

it("fire leaps only with the breakthrough, and only to those who burn", async () => {
  const battle = await duel(game, 203010);
  // FAR_FOE burns already, but HERO lacks the status that carries the radius, so the same attack
  // sends no flame yet.
  battle.apply(status(20, FAR_FOE, "burning_hurt"), attack({ jn203010_tp2: 1 }));
  expect(shown("tx_jn_ty_huo_zd_a")).toHaveLength(0);
  battle.apply(status(21, HERO, "tp_buff2", [4]), attack({ jn203010_tp2: 1 }));
  expect(shown("tx_jn_ty_huo_zd_a")).toHaveLength(1);
  await battle.end();
});

it("a chain reaches the living, and breaks when one of them dies", async () => {
  const battle = await duel(game, 201012);
  // The dead FAR_FOE and the unknown 777 get no chain, and naming COMRADE a second time leaves him
  // with one.
  battle.apply(death(FAR_FOE), action("tp201012_2", [COMRADE, FAR_FOE, 777]), action("tp201012_2", [COMRADE]));
  expect(shown("tx_jn_buff_xian_cs")).toHaveLength(1);
  battle.apply(death(COMRADE));
  expect(shown("tx_jn_buff_xian_cs")).toHaveLength(0);
  await battle.end();
});

it("a shield is handed on only between two", async () => {
  const battle = await duel(game, 204007);
  // The first list lacks a receiver and the second names nobody known, so the last pair alone
  // makes a shield fly.
  battle.apply(action("shield_trans", [HERO]), action("shield_trans", [HERO, 777]), action("shield_trans", [HERO, COMRADE]));
  expect(shown("tx_jn_hd_qiu_zd")).toHaveLength(1);
  await battle.end();
});
