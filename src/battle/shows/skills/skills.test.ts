/*
 * Plays small duels to check what skills show: the tests apply battle commands, let time pass,
 * then look at the effect nodes on the scene, the hurts passed to the fighters and whether the
 * hero is still casting. Rows come from the game's tables or, for "made_up", from withRow, which
 * must run before the cast. Spies likewise have to be set before the commands whose calls they
 * gather.
 */
import { describe, expect, it, vi } from "vitest";
import { TableManager } from "#core/data/table_manager";
import type { SkillRow } from "#generals/tables/skills";
import { cast, CASTING, death, duel, FAR_FOE, FOE, HERO, hurt, objectOf, shown, status } from "#tests/battle_shows";
import { useGame } from "#tests/game";
import { BattleCmd, HurtFromType } from "../../battle_const";
import { BattleEffectManager } from "../battle_effect_manager";
import { SkillEffectType as Kind } from "./skill_const";

const game = useGame({ player: "veteran" });

const stop = (intr: number) => ({ [BattleCmd.InterruptSkill]: [{ id: CASTING, intr }] });
const isCasting = (): boolean => objectOf(HERO).doSkillAction;
/**
 * The list is live: taken before a cast, it fills as hurts arrive, and the real method still runs.
 */
const hurtsOf = (fid: number) => vi.spyOn(objectOf(fid), "clientHurt").mock.calls;

/** Makes up the row of the skill "made_up". */
function withRow(row: Partial<SkillRow>): void {
  const tables = TableManager.Instance;
  // Bound before the spy takes the place of getTable; looked up inside the mock, it would be the
  // mock itself and recurse without end.
  const read = tables.getTable.bind(tables) as (name: string, id: string | number) => never;
  vi.spyOn(tables, "getTable").mockImplementation((name, id) => (id === "made_up" ? row : read(name, id)));
}

describe("the kinds of skills", () => {
  const EFFECT = "tx_jn_ty_faqiu_zd";
  const row = { hitAction: 1, skillEffect: EFFECT, hurtEffect: "tx_jn_ty_sj_01", flySpeed: 18, effectParams: { times: 3, interval: 6 } };

  // With times 3, TARGET_INTERVAL_HIT shows 2 targets times 3 = 6 effects, while SELF_INTERVEL_ATK
  // shows 3 and hurts both targets each time.
  it.each([
    // kind, effects in all, hurts of the first and the second target, how it ends
    ["SELF_ONCE", 1, 1, 1, "by itself"],
    ["SELF_LOOP", 1, 0, 0, "when stopped"],
    ["TARGET_ONCE", 2, 0, 0, "by itself"],
    ["TARGET_LOOP", 2, 0, 0, "when stopped"],
    ["SCENE_ONCE", 1, 0, 0, "by itself"],
    ["SCENE_LOOP", 1, 0, 0, "when stopped"],
    ["SELF_INTERVEL_ATK", 3, 3, 3, "by itself"],
    ["TARGET_INTERVAL_HIT", 6, 0, 0, "by itself"],
    ["ZD_SINGLE_ONCE_SHOOT", 1, 1, 0, "by itself"],
    ["ZD_SINGLE_INTERVAL_SHOOT", 3, 3, 0, "by itself"],
    ["ZD_MULTI_TOGETHER_SHOOT", 2, 1, 1, "by itself"],
    ["ZD_SCENE_ONCE_SHOOT", 1, 0, 0, "by itself"],
    ["ZD_SCENE_INTERVAL_SHOOT", 3, 0, 0, "by itself"],
    ["LX_ONCE", 2, 1, 1, "never"],
    ["LX_LOOP", 2, 0, 0, "when stopped"],
  ] as const)("%s shows %i effects and hurts %i and %i times", async (kind, effects, first, second, ends) => {
    const battle = await duel(game, 201001);
    withRow({ ...row, effectType: Kind[kind] });
    const hurts = [hurtsOf(FOE), hurtsOf(FAR_FOE)];
    // The id 777 adds no effect and no hurt: TARGET_ONCE gets three ids and still shows 2 effects.
    battle.apply(cast("made_up", { tids: [FOE, 777, FAR_FOE] }));
    const seen = new Set();
    // No further frame is played: all shots of a volley share their key.
    for (let i = 0; i < 50; i++) {
      // Fifty steps make 2 seconds; nodes are gathered after each, since a short effect may be
      // gone by the end.
      game.step(0.04);
      for (const node of shown(EFFECT)) seen.add(node);
    }
    expect([seen.size, ...hurts.map(({ length }) => length)]).toEqual([effects, first, second]);
    // LX_ONCE is the odd one: its effects are gone by now but the hero still counts as casting,
    // even after the stop below.
    expect([isCasting(), shown(EFFECT).length]).toEqual([ends !== "by itself", ends === "when stopped" ? effects : 0]);
    battle.apply(stop(0));
    expect([isCasting(), shown(EFFECT).length]).toEqual([ends === "never", 0]);
    await battle.end();
  });

  it("a dash there and back reaches the target", async () => {
    const battle = await duel(game, 201001);
    withRow({ hitAction: 5 });
    battle.apply(cast("made_up"));
    // He comes back, so his last place would prove nothing; the lowest height over 0.4 seconds
    // tells how far he got.
    let lowest = Infinity;
    for (let i = 0; i < 20; i++) {
      game.step(0.02);
      lowest = Math.min(lowest, objectOf(HERO).getActionNode().worldPosition.y);
    }
    expect(lowest).toBeCloseTo(objectOf(FOE).node.worldPosition.y);
    await battle.end();
  });

  it("an interrupted charge vanishes at once, and its blow never comes", async () => {
    const battle = await duel(game, 202004);
    const hurts = hurtsOf(FOE);
    battle.apply(cast("jn202004"));
    battle.idle(0.3);
    expect(shown("tx_jn_ty_shifa2")).toHaveLength(1);
    battle.apply(stop(1));
    expect(shown("tx_jn_ty_shifa2")).toHaveLength(0);
    battle.idle(2);
    expect(hurts).toHaveLength(0);
    await battle.end();
  });

  // Nothing is expected explicitly: the test fails if a cast throws or the battle can't end.
  it("skills without targets or a point let the replay go on", async () => {
    const battle = await duel(game, 203010);
    for (const type of ["jn203010", "no_such_skill"]) battle.apply(cast(type, { tids: [], pos: undefined, tp1: 1 }));
    battle.idle(2);
    await battle.end();
  });
});

describe("skills of their own", () => {
  // jn202003 uses the aim itself as its angle, so -90 is the aim from hero to foe. The other two
  // take theirs from BaseSkill: jn202008 changes only the offset, and jn204012 isn't in
  // SkillClassMap.
  it.each([
    [202003, "tx_jn_ty_shan_huo", -90],
    [202008, "tx_jn_bz_hb_kan", -180],
    [204012, "tx_jn_ty_lieyan", 0],
  ])("the effect of %i is turned as it is drawn", async (gid, effect, angle) => {
    const battle = await duel(game, gid);
    battle.apply(cast(`jn${gid}`));
    await game.until(() => shown(effect).length);
    expect(shown(effect)[0]!.angle).toBeCloseTo(angle);
    await battle.end();
  });

  it("the burning arrow hits along all its flight, and sets alight those who still live", async () => {
    const battle = await duel(game, 203010);
    const far = hurtsOf(FAR_FOE);
    // The skill reads its delay of 1 second from tp_buff1 in init, so the status must be on the
    // hero by then. Only FOE is a named target; FAR_FOE is hit because he stands in the strip.
    battle.apply(status(20, HERO, "tp_buff1", [1]), cast("jn203010", { tids: [FOE], tp1: 1 }));
    battle.idle(0.8);
    expect(far).toEqual([[objectOf(HERO), "tx_jn_ty_jian_pro_sj", true, false]]);
    battle.apply(death(FOE));
    battle.idle(1);
    expect([FOE, FAR_FOE].map((fid) => shown("tx_jn_huo_manyan", objectOf(fid).node).length)).toEqual([0, 1]);
    expect(isCasting()).toBe(false);
    await battle.end();
  });

  it("the rush carries its caster to the point, and its trail ends there", async () => {
    const battle = await duel(game, 202009);
    battle.apply(cast("jn202009", { pos: [10, 17] }));
    expect(shown("tx_jn_ty_chongfeng")).toHaveLength(1);
    battle.idle(0.3);
    // The centre of tile [10, 17] at 30 pixels a tile: 10 * 30 + 15 = 315 and 17 * 30 + 15 = 525.
    expect(objectOf(HERO).node.position).toEqual({ x: 315, y: 525 });
    expect([shown("tx_jn_ty_chongfeng").length, shown("tx_jn_ty_tuci_dan").length]).toEqual([0, 1]);
    await battle.end();
  });

  it("the chieftain draws rage from hurts that come after his skill has ended", async () => {
    const battle = await duel(game, 900002);
    battle.apply(cast("jn900002", { tp2: 1 }));
    battle.idle(1);
    // Spied only now, so that the list holds just the shots that follow the stop.
    const shots = vi.spyOn(BattleEffectManager.ins, "onObjShoot2Target").mock.calls;
    battle.apply(stop(0), hurt(FOE, { from: CASTING, dfrom: HurtFromType.SKILL }));
    expect(shots.map(([from, to]) => [from, to])).toEqual([[objectOf(FOE), objectOf(HERO)]]);
    battle.idle(0.4);
    expect(shown("tx_boss_yfl_yan", objectOf(HERO).node)).toHaveLength(1);
    await battle.end();
  });
});
