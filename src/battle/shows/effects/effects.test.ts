import { expect, it, vi } from "vitest";
import { death, duel, FOE, HERO, objectOf, shown } from "#tests/battle_shows";
import { useGame } from "#tests/game";
import { battlePace } from "../../battle_pace";
import { BattleEffectManager } from "../battle_effect_manager";

const game = useGame({ player: "veteran" });

const [HIT, ARROW, LOOP] = ["tx_jn_ty_sj_01", "tx_jn_ty_jian", "tx_jn_ty_hd"];

async function stage() {
  const battle = await duel(game, 201012);
  return { battle, effects: BattleEffectManager.ins, hero: objectOf(HERO), foe: objectOf(FOE) };
}

it("three nodes of an effect are kept for the next time, at their own size", async () => {
  const { battle, effects, hero } = await stage();
  const [first, second] = [vi.fn(), vi.fn()];
  for (const done of [first, second, undefined, undefined]) effects.objPosOnceEffect(hero, HIT, undefined, 0, 2, done);
  const nodes = shown(HIT);
  battle.idle(1);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 0]);
  expect(nodes.map(({ isValid }) => isValid)).toEqual([true, true, true, false]);
  effects.objPosOnceEffect(hero, HIT);
  expect([nodes.includes(shown(HIT)[0]!), shown(HIT)[0]!.scale]).toEqual([true, 1]);
  await battle.end();
  expect(nodes.some(({ isValid }) => isValid)).toBe(false);
});

it.each([
  [1, 150 / 540],
  [0.5, 75 / 540],
])("at time scale %d a shot flies to where its target stood", async (timeScale, seconds) => {
  const { battle, effects, hero, foe } = await stage();
  const arrived = vi.fn();
  battlePace.timeScale = timeScale;
  effects.onObjShoot2Target(hero, foe, ARROW, false, undefined, 0, arrived);
  battlePace.timeScale = 1;
  const [shot] = shown(ARROW);
  foe.node.x += 200;
  game.step(seconds - 0.04);
  expect(arrived).not.toHaveBeenCalled();
  game.step(0.08);
  expect(arrived.mock.calls).toEqual([[ARROW, foe]]);
  expect([Math.round(shot!.x), Math.round(shot!.y), shot!.angle, shot!.opacity]).toEqual([315, 435, -90, 0]);
  await battle.end();
});

it("whoever waits is called at once while catching up, and when the effect is missing", async () => {
  const { battle, effects, hero, foe } = await stage();
  const done = vi.fn();
  effects.doChaseFrame = true;
  effects.onObjShoot2Target(hero, foe, ARROW, false, undefined, 0, done);
  effects.doChaseFrame = false;
  expect(shown(ARROW)).toHaveLength(0);
  effects.objPosOnceEffect(hero, "gone", undefined, 0, 1, done);
  effects.onObjAttack(hero, foe, "gone", hero.node, undefined, done);
  effects.onObjShoot2Pos(hero, foe.node, "gone", false, undefined, 0, done);
  effects.line2TargetOnce(hero, foe, "gone", undefined, done);
  expect(done).toHaveBeenCalledTimes(5);
  expect(game.errors.splice(0)).toEqual([
    "---- 不存在特效 gone ----",
    "---- 不存在刀光 prefab gone ----",
    "---- 不存在子弹 prefab gone ----",
    "不存在特效 gone",
  ]);
  await battle.end();
});

it("a beam follows its target; death takes it and the loops on the unit, but not those on the map", async () => {
  const { battle, effects, hero, foe } = await stage();
  effects.line2TargetContinue(hero, foe, "tx_jn_buff_xian_cs");
  for (let i = 0; i < 2; i++) effects.onObjAddLoopEff(foe, LOOP, "twice", foe.node);
  effects.playSceneLoopEffect(foe, LOOP, "map", { x: 50, y: 50 });
  foe.node.setPosition(hero.node.x + 240, hero.node.y);
  battle.idle(0.1);
  const beam = shown("tx_jn_buff_xian_cs")[0]!.children[0]!;
  expect([beam.angle, beam.scaleX, shown(LOOP).length]).toEqual([0, 1.1, 2]);
  battle.apply(death(FOE));
  expect([shown("tx_jn_buff_xian_cs").length, shown(LOOP).map(({ x }) => x)]).toEqual([0, [50]]);
  await battle.end();
  expect(shown(LOOP)).toHaveLength(0);
});
