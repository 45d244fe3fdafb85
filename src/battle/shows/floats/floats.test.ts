/*
 * Checks the floats over the units and the kill banner by what ends up in the node tree. Each test
 * opens a battle with `duel`, feeds it server commands through `apply`, moves the clock with
 * `idle` and reads the children of the float layer, so glyph frames, places and colours are
 * compared rather than calls. The commands of one `apply` leave their floats in order, which lets
 * the tests match floats by index. Each test ends its own battle as its last step.
 */
import { expect, it } from "vitest";
import { ResLoader } from "#core/resources/res_loader";
import { SpriteExtends } from "#core/resources/sprite_extends";
import type { PrefabAsset } from "#engine/assets/assets";
import { Sprite } from "#engine/drawing/sprite";
import { instantiate } from "#engine/scene/prefab";
import { duel, FOE, HERO, hurt, objectOf, SOLDIER } from "#tests/battle_shows";
import { useGame } from "#tests/game";
import { BattleCmd, BattleType, HurtFromType, MechanismType } from "../../battle_const";
import { BattleFloatTipsLayer } from "../battle_float_tips_layer";
import { BattleKillTips } from "../battle_kill_tips";
import { FloatLabel } from "./float_label";

const game = useGame({ player: "veteran" });

const floats = () => BattleFloatTipsLayer.ins!.node.children;
/**
 * Inactive children are left out, since a float that is used again may still carry the glyph nodes
 * of a longer text.
 */
const glyphs = (): string[][] =>
  floats().map((float) => float.children.filter(({ active }) => active).map((glyph) => glyph.getComponent(Sprite)!.frame!.name));

it("each kind of float has the glyphs of its words, and a used float shows only its new text", async () => {
  const battle = await duel(game, 201001);
  // Five digits come first and have a second to vanish. If the next float takes over that node, a
  // digit left active would turn its row into more than `normal_hurt_7`.
  battle.apply(hurt(FOE, { val: 12345 }));
  battle.idle(1);
  battle.apply(
    hurt(FOE, { val: 7, shieldVal: 8 }),
    hurt(FOE, { val: 5, mecha: MechanismType.CRIT }),
    hurt(HERO, { val: 5, dfrom: HurtFromType.STRIKE_BACK }),
    hurt(HERO, { val: 5, dfrom: HurtFromType.ADDITION }),
    hurt(FOE, { invin: 1 }),
    hurt(FOE, { val: 2 }),
    { [BattleCmd.Recover]: [{ id: FOE, val: 9 }] },
  );
  // Seven commands give seven rows: the first makes two floats, one for the loss and one for the
  // shield, and the hurt of 2 makes none.
  expect(glyphs()).toEqual([
    ["normal_hurt_7"],
    ["sheild_hurt_8"],
    ["crit_hurt_C", "crit_hurt_5"],
    ["crit_hurt_E", "crit_hurt_5"],
    ["real_hurt_B", "real_hurt_5"],
    ["mech_A"],
    ["recover_+", "recover_9"],
  ]);
  await battle.end();
});

it("a float stands above its unit, smaller on a soldier, and is gone within a second; none shows while catching up", async () => {
  const battle = await duel(game, 201001);
  // A hurt applied by `chase` must leave no float. If it did, the list of scales below would have
  // three entries.
  battle.chase(hurt(FOE));
  battle.apply(hurt(FOE), hurt(SOLDIER));
  battle.idle(0.4);
  const heights = [FOE, SOLDIER].map((fid, i) => Math.round(floats()[i]!.y - objectOf(fid).node.y));
  expect([heights, floats().map(({ scale }) => scale)]).toEqual([
    [90, 60],
    [1, 0.6],
  ]);
  battle.idle(0.6);
  expect(floats()).toHaveLength(0);
  await battle.end();
});

it("in a hail of blows no float covers another or strays from its unit, the one that matters shows, and the place is free afterwards", async () => {
  const battle = await duel(game, 201001);
  // Twenty-one floats want one spot, more than the fifteen places that `FloatPlaces` tries, so
  // some have to yield. The critical one comes last and must still get in.
  battle.apply(...Array.from({ length: 20 }, () => hurt(FOE, { val: 1234 })), hurt(FOE, { val: 56789, mecha: MechanismType.CRIT }));
  battle.idle(0.4);
  const boxes = floats().map((node) => ({ node, label: node.getComponent(FloatLabel)! }));
  const covered = boxes.filter((a) =>
    boxes.some((b) => a !== b && Math.abs(a.node.x - b.node.x) < (a.label.width + b.label.width) / 2 && Math.abs(a.node.y - b.node.y) < 24),
  );
  expect(covered).toHaveLength(0);
  // The limit of 45 is the 40 pixels a float may be moved aside, plus the 5 that the last check of
  // this test allows too.
  expect(boxes.filter(({ node }) => Math.abs(node.x - objectOf(FOE).node.x) > 45)).toHaveLength(0);
  expect(boxes.length).toBeGreaterThan(3);
  expect(boxes.map(({ label }) => label.text)).toContain("C56789");
  battle.idle(0.6);
  battle.apply(hurt(FOE));
  // One comparison proves two things: a single float is left, and it stands over its unit. Were
  // the old claims still held, it would have been moved away from the middle or had no place.
  expect(floats().map(({ x }) => Math.abs(x - objectOf(FOE).node.x) <= 5)).toEqual([true]);
  await battle.end();
});

// Each row names the enemy's unit first. In a siege that is HERO, so the player there looks on
// from the side of FOE.
it.each([
  [BattleType.PvPSiege, [HERO, FOE]],
  [BattleType.DefensePavilion, [FOE, HERO]],
])("in battles of type %i the enemy's losses are plain, and the player's own coloured", async (type, [enemy, own]) => {
  const battle = await duel(game, 201001, { type });
  battle.apply(hurt(enemy!), hurt(own!));
  const colors = floats().map((float) => float.children[0]!.getComponent(Sprite)!.color);
  expect(colors.map((color) => color === "#ffffff")).toEqual([true, false]);
  await battle.end();
});

// The frames come in tree order: the killer's ground and picture, then those of the fallen.
// SOLDIER kills HERO here, so the first picture is an icon and the second a head.
it.each([
  [BattleType.PvPSiege, ["frame_kill_01", "icon_kill_we", "frame_kill_02", "head_liaohua"]],
  [BattleType.DefensePavilion, ["frame_kill_02", "icon_kill_enemy", "frame_kill_01", "head_liaohua"]],
])("in battles of type %i the kill banner colours the sides as the player sees them", async (type, frames) => {
  const battle = await duel(game, 201001, { type });
  const prefab = await new Promise<PrefabAsset>((done) =>
    ResLoader.load(null, "battle/view/battle_kill_tips", "prefab", (_, asset) => done(asset!)),
  );
  const banner = BattleFloatTipsLayer.ins!.node.addChild(instantiate(prefab));
  banner.getComponent(BattleKillTips)!.updateKillInfo(type, SOLDIER, HERO);
  await game.play(0.5);
  expect(banner.getComponentsInChildren(SpriteExtends).map(({ frame }) => frame?.name)).toEqual(frames);
  banner.destroy();
  prefab.decRef();
  await battle.end();
});
