/*
 * Applies and removes statuses in small duels and checks the effect nodes that remain: how many,
 * how large and where. The ids from 20 on are chosen by the tests, so that later commands can name
 * the same status.
 */
import { expect, it } from "vitest";
import { death, duel, FOE, HERO, hurt, objectOf, shown, SOLDIER, status } from "#tests/battle_shows";
import { useGame } from "#tests/game";
import { BattleCmd, HurtFromType } from "../../battle_const";

const game = useGame({ player: "veteran" });

const remove = (id: number) => ({ [BattleCmd.RemoveStatus]: [{ id }] });

it("two shields show as one until both are gone, and death takes all away", async () => {
  const battle = await duel(game, 201001);
  // Both shields have the same uniqueId and share one loop, so removing 20 must leave it running
  // for 21.
  battle.apply(status(20, FOE, "shield", [5]), status(21, FOE, "shield", [9]), status(22, FOE, "dizzy"), remove(20));
  battle.idle(3);
  expect(shown("tx_jn_ty_hd")).toHaveLength(1);
  battle.apply(remove(21));
  expect([shown("tx_jn_ty_hd").length, shown("tx_jn_ty_xuanyun").length]).toEqual([0, 1]);
  // No removal is sent for the dizziness; the death alone has to clear it.
  battle.apply(death(FOE));
  expect(shown("tx_jn_ty_xuanyun")).toHaveLength(0);
  await battle.end();
});

it("a status takes its look from its sign and its size from its owner, also on a used node", async () => {
  const battle = await duel(game, 201001);
  for (const [id, [to, type, args, effect, scale]] of (
    [
      [SOLDIER, "frozen", [], "tx_jn_ty_bing", 0.6],
      [FOE, "jn203009_frozen", [], "tx_jn_ty_bing", 1],
      [FOE, "atk_speed_percent_cover", [5], "tx_jn_ty_gong_buff", 0.3],
      [SOLDIER, "atk_speed_percent_cover", [-5], "tx_jn_ty_gong_debuff", 0.18],
    ] as const
  ).entries()) {
    battle.apply(status(20 + id, to, type, [...args]));
    expect(shown(effect, objectOf(to).node).map((node) => node.scale)).toEqual([scale]);
    // Frees the effect before the next round: the second case shows the same ice as the first and
    // must have scale 1, not a leftover 0.6.
    battle.apply(remove(20 + id));
  }
  await battle.end();
});

it("the signs above a head stay centred", async () => {
  const battle = await duel(game, 201001);
  const places = () => ["jiaoxie", "fanshang", "chenmo"].flatMap((sign) => shown(`tx_jn_buff_${sign}`).map(({ x, y }) => [x, y]));
  battle.apply(status(20, FOE, "disarm"), status(21, FOE, "rebound"), status(22, FOE, "silence"));
  // With three signs the places are (slot - 1 - 1) * 30, so -30, 0 and 30. After the removal the
  // third moves to slot 2 of 2: (2 - 1 - 0.5) * 30 = 15.
  expect(places()).toEqual([-30, 0, 30].map((x) => [x, 70]));
  battle.apply(remove(21));
  expect(places()).toEqual([-15, 15].map((x) => [x, 70]));
  await battle.end();
});

it("the horn of a breakthrough sounds once at a time", async () => {
  const battle = await duel(game, 201001);
  // The hurt names status 20 as its source, which leads it to that status's performHurt.
  const byStatus = hurt(FOE, { from: 20, dfrom: HurtFromType.STATUS });
  battle.apply(status(20, HERO, "tp_buff3"), byStatus, byStatus, byStatus);
  expect(shown("tx_jn_haojiao")).toHaveLength(1);
  battle.idle(1);
  expect(shown("tx_jn_haojiao")).toHaveLength(0);
  battle.apply(byStatus);
  expect(shown("tx_jn_haojiao")).toHaveLength(1);
  await battle.end();
});
