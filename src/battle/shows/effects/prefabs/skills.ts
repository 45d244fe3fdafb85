/** The skills of generals and chieftains. */
import {
  BEAM,
  blast,
  blessing,
  burst,
  cut,
  dust,
  embers,
  flames,
  greatArrow,
  lightning,
  type Look,
  looping,
  once,
  orb,
  rain,
  seal,
  shock,
  slash,
  sparks,
  stab,
  tail,
  upright,
} from "./recipes";
import {
  DUST,
  each,
  FIRE,
  flash,
  GOLD,
  ICE,
  JADE,
  LEAF,
  PINK,
  RED,
  rising,
  scatter,
  smoke,
  steady,
  type Strokes,
  VENOM,
  VIOLET,
  WHITE,
} from "./strokes";

/**
 * Deeper than the shared RED, which tx_boss_md_fs draws in the same look as a ring around these
 * cuts.
 */
const BLOOD = "#c01830";
const GHOST = "#6a34b0";

/** A slash that points to the right and flies so far. */
const wave = (color: string, size: number, reach: number, seconds: number, at = 0): Strokes =>
  slash(color, size, { angle: -90, x: [-size * 0.25, reach - size * 0.25], scale: [0.7, 1.1], seconds, at, hold: 0.7, easing: "quadOut" });

/** The shot itself only creeps; the wave of the blade runs ahead of it, over the whole of its way. */
const dragonBlade = (size: number, reach: number): Look =>
  once(
    flash("glow", { color: JADE, size: size * 1.3, x: [0, reach], seconds: 0.8, opacity: 50, hold: 0.7, easing: "quadOut" }),
    flash("crescent", {
      color: JADE,
      size: size * 0.8,
      angle: -90,
      x: [-size * 0.3, reach - size * 0.4],
      at: 0.07,
      seconds: 0.75,
      opacity: 110,
      easing: "quadOut",
    }),
    wave(JADE, size, reach, 0.8),
    scatter("spark", 12, reach * 0.6, { color: "#eafff0", direction: [-24, 24], life: [0.5, 0.8] }),
  );

/**
 * Spreads strokes evenly about the direction to the right and hands each its angle with the unit
 * vector along it, so a caller only multiplies x and y by a distance. In tx_jn_ty_shan_huo the
 * flame at 30 degrees gets about (0.87, 0.5) and moves from (43, 25) to (147, 85).
 */
const fan = (count: number, spread: number, draw: (angle: number, x: number, y: number) => Strokes): Strokes =>
  each(count, (i) => {
    // Both ends are included: five strokes over 70 degrees lie at -35, -17.5, 0, 17.5 and 35. The
    // count must be at least 2, since 1 would divide zero by zero and give NaN for the angle and
    // both coordinates.
    const angle = (i / (count - 1) - 0.5) * spread;
    // The angle stays in degrees for the layers, while Math.cos and Math.sin need radians.
    return draw(angle, Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180));
  });

/**
 * Wave and ring share scale and timing so that they grow as one; the ring stays slightly larger
 * and edges the wave. Both start to fade after 0.7 of 1.1 seconds, at 0.77.
 */
const target = (color: string): Look =>
  once(
    flash("wave", { color, size: [270, 220], scale: [0.6, 1], seconds: 1.1, hold: 0.7, opacity: 200 }),
    flash("ring", { color: WHITE, size: [282, 230], scale: [0.6, 1], seconds: 1.1, hold: 0.7 }),
  );

/**
 * The wave swings between about 150 and 170 pixels and is back at its start when the round ends,
 * so the loop has no jump. Whatever is passed as more should close its round too.
 */
const halo = (color: string, more: Strokes): Look => looping(steady("wave", { color, size: 160, scale: [0.94, 1.06], opacity: 190 }), more);

/** Two blades of wind that chase each other round. */
const whirl = (color: string, size: number): Strokes =>
  [0, 180].map((from) => [
    steady("crescent", { color, size, angle: [from, from - 1080], opacity: 100 }),
    steady("edge", { color: WHITE, size, angle: [from, from - 1080] }),
  ]);

/**
 * Both pictures are BEAM long and sit at half of it, so they reach from the origin to BEAM along
 * x; size, x and length have to change together. The glow thins from 20 to 12 pixels and back, and
 * so never gets narrower than the links, which are 11.
 */
const chain = (glow: string, links: string): Look => ({
  ...looping(
    steady("band", { x: BEAM / 2, color: glow, size: [BEAM, 20], scaleY: [1, 0.6], opacity: 130 }),
    steady("links", { x: BEAM / 2, color: links, size: [BEAM, 11] }),
  ),
  length: BEAM,
});

/**
 * Three parallel cuts at x -24, 0 and 24, each starting 0.04 seconds after the one before, so the
 * last ends at 0.53. Only scaleX grows: a length of 110 opens from 22 pixels while the thickness
 * stays 18.
 */
const claws = (color: string, length: number): Strokes =>
  each(3, (i) => flash("cut", { color, size: [length, 18], x: (i - 1) * 24, angle: 62, scaleX: [0.2, 1], at: i * 0.04, seconds: 0.45 }));

/**
 * Keys are the names of the effects. Delays order the strokes within a look: the rings of
 * tx_jn_ty_nuhou start at 0, 0.13 and 0.26 seconds with sizes 380, 330 and 280. In a looping look
 * a turn has to end where it began: whirl turns by -1080 degrees, three whole turns in one ROUND,
 * and a part of a turn would show as a jump.
 */
const melee: Record<string, Look> = {
  tx_jn_ty_jinguang: once(
    flash("rays", { color: GOLD, size: 380, scale: [0.3, 1], angle: [0, 40], seconds: 0.8 }),
    shock(GOLD, 300),
    sparks(WHITE, 12, 130),
  ),
  tx_jn_ty_nuhou: once(
    dust(DUST, 10, 170, 1),
    each(3, (i) => shock(RED, 380 - i * 50, { at: i * 0.13 })),
  ),
  tx_jn_ty_zhongji: once(
    slash(GOLD, 270, { angle: [35, 0] }),
    shock(GOLD, 190, { y: 120, at: 0.08 }),
    burst(FIRE, 150, { y: 120, at: 0.08 }),
    scatter("stone", 7, 90, { y: 120, size: 1.4 }),
  ),
  tx_jn_ty_zhendi: once(
    flash("crack", { size: 330, scale: [0.6, 1], seconds: 0.9, hold: 0.6, opacity: 170 }),
    shock(FIRE, 380),
    shock(GOLD, 280, { at: 0.1 }),
    dust(DUST, 12, 190, 1.2),
    scatter("stone", 12, 160, { size: 1.6, spin: [-400, 400] }),
  ),
  tx_jn_ty_hengsao: once(
    flash("wave", { color: ICE, size: 350, scale: [0.6, 1], seconds: 0.6, opacity: 110 }),
    each(2, (i) => slash(ICE, 350, { angle: [120 + i * 180, -260 + i * 180], seconds: 0.6, easing: "quadOut" })),
    sparks(WHITE, 12, 170),
  ),
  tx_jn_ty_xuanfeng: looping(whirl(ICE, 280), smoke(DUST, 0.7, { rate: 12, width: 160, y: -50, speed: [60, 120] })),
  tx_jn_bz_hb_kan: once(
    flash("glow", { color: RED, size: 420, y: 30, scale: [0.5, 1], seconds: 0.6, opacity: 70 }),
    slash(GOLD, 300, { angle: [-70, 20], y: -20, at: 0.1 }),
    slash(RED, 400, { angle: [70, -15], y: -30, seconds: 0.6 }),
    sparks(WHITE, 12, 150, { y: 60 }),
  ),
  tx_jn_ty_tuci_dan: once(stab(ICE, 210), flash("ring", { color: WHITE, size: [110, 40], y: [80, 120], scale: [0.4, 1] })),
  tx_jn_ty_tuci_sj: once(burst(ICE, 80), sparks(WHITE, 5, 60)),
  tx_jn_ty_chongzhen: once(
    stab(FIRE, 190, { x: -52, at: 0.07 }),
    stab(FIRE, 190, { x: 52, at: 0.07 }),
    stab(GOLD, 290),
    dust(DUST, 6, 70, 1, -40),
  ),
  tx_jn_ty_chongfeng: looping(tail(ICE, 220, 90), embers(WHITE, 50)),
  tx_jn_ty_shan_huo: once(
    fan(7, 90, (angle, x, y) =>
      flash("flame", {
        size: [66, 100],
        angle: angle - 90,
        x: [x * 50, x * 170],
        y: [y * 50, y * 170],
        scale: [0.4, 1.1],
        seconds: 0.6,
        hold: 0.6,
      }),
    ),
    slash(FIRE, 320, { angle: [-40, -100] }),
    scatter("spark", 10, 180, { color: GOLD, direction: [-45, 45] }),
  ),
  tx_jn_pkz_dao: once(
    slash(VIOLET, 340, { angle: [-30, -105] }),
    wave(VIOLET, 230, 240, 0.55, 0.06),
    scatter("spark", 10, 200, { color: WHITE, direction: [-35, 35] }),
  ),
  tx_jn_dao_san: once(
    fan(5, 70, (angle, x, y) =>
      flash("cut", { color: "#e0f4ff", size: [80, 16], angle, x: [x * 30, x * 150], y: [y * 30, y * 150], seconds: 0.4 }),
    ),
    wave(ICE, 130, 90, 0.35),
  ),
  tx_jn_ty_feidao: dragonBlade(230, 330),
  tx_jn_ty_feidao_ruo: dragonBlade(140, 270),
};

/**
 * Shots, hits and marks on the ground are separate looks, so colours that belong together are
 * matched by hand: tx_jn_ty_jianyu and tx_jn_ty_jianyu_du differ only in the colour of their rain,
 * and each has its own target look.
 */
const archery: Record<string, Look> = {
  tx_jn_ty_jian_pro: greatArrow(FIRE, 1.4),
  tx_jn_ty_jian_gc: greatArrow(VIOLET, 1.6),
  tx_jn_ty_jian_bing: greatArrow(ICE, 1.4),
  tx_jn_ty_jian_pro_sj: once(burst(FIRE, 84), cut(GOLD, 130, 0), sparks(GOLD, 5, 60)),
  tx_jn_ty_jian_jm: once(
    burst(GOLD, 70, { x: 60 }),
    fan(5, 44, (angle, x, y) => {
      // The motion that trail and arrow share: 250 pixels along the angle of the fan in 0.4
      // seconds, beginning at the given distance. The casts keep the pairs as tuples and the
      // easing as a literal; without them TypeScript widens these to number[] and string, which a
      // stroke does not accept.
      const flight = (from: number) => ({
        angle,
        x: [x * from, x * (from + 250)] as [number, number],
        y: [y * from, y * (from + 250)] as [number, number],
        seconds: 0.4,
        hold: 0.75,
        easing: "quadOut" as const,
      });
      // The trail runs from 20 to 270 and the arrow from 60 to 310. With the same time and easing
      // the trail stays 40 pixels behind all the way.
      return [flash("trail", { ...flight(20), color: GOLD, size: [120, 20] }), flash("arrow", { ...flight(60), scale: 1.4 })];
    }),
  ),
  tx_jn_ty_luojian: rain(GOLD, 6, 46),
  tx_jn_ty_jianyu: rain(GOLD, 16, 110),
  tx_jn_ty_jianyu_di: target(FIRE),
  tx_jn_ty_jianyu_du: rain(VENOM, 16, 110),
  tx_jn_ty_jianyu_di_du: target("#58a818"),
  tx_jn_ty_yunshi_bao: once(flash("crack", { size: 190, seconds: 0.9, hold: 0.6, opacity: 160 }), shock(FIRE, 230), blast(130)),
  tx_jn_ty_huo_zd_a: looping(tail(FIRE, 70, 24), steady("flame", { size: [28, 42], x: -8, angle: 90, scaleY: [0.9, 1.15], beats: 6 })),
  tx_jn_ty_jian_bz_bao: once(shock(RED, 190), blast(100)),
  tx_jn_huo_manyan: upright(once(flames(6, 44, 56))),
};

/**
 * A rising spray in a once look is given a duration here, as it would otherwise go on for ever;
 * the looping tx_jn_ty_dongfeng leaves it out. There the eight flames stand 45 degrees apart on an
 * ellipse raised by 14, the first at (105, 14), the third at (0, 109). Their beats of 3, 4 or 5
 * put them out of step, yet as whole numbers bring each back to its first scale when the round
 * ends.
 */
const arts: Record<string, Look> = {
  tx_jn_ty_huzhen: once(
    seal(GOLD, 190),
    flash("bubble", { color: "#ffe49a", size: 150, scale: [1.7, 1], seconds: 0.6, hold: 0.6 }),
    sparks(WHITE, 6, 80),
  ),
  tx_jn_ty_huichun: upright(
    once(seal(LEAF, 190), rising("petal", 22, 130, { color: "#ffc4e0", size: 1.3, duration: 0.5, angle: [0, 360], spin: [-200, 200] })),
  ),
  tx_jn_ty_guwu: upright(once(seal(GOLD, 180), blessing(GOLD, 120, "chevron", GOLD))),
  tx_jn_buff_nuqi: upright(once(shock(RED, 170), blessing(RED, 110, "flame"))),
  tx_jn_buff_zhufu: upright(
    once(
      flash("pillar", { color: "#fff0b0", size: [120, 260], y: 70, scaleX: [0.3, 1], seconds: 0.8, opacity: 170 }),
      blessing(GOLD, 120, "spark", WHITE),
    ),
  ),
  tx_jn_ty_lieyan: upright(
    once(shock(FIRE, 190), flash("pillar", { color: FIRE, size: [100, 260], y: 80, scaleY: [0.4, 1], seconds: 0.6 }), flames(7, 52, 84)),
  ),
  tx_jn_ty_dongfeng: looping(
    steady("wave", { color: FIRE, size: 250, scale: [0.94, 1.04], beats: 3, opacity: 110 }),
    whirl(GOLD, 270),
    each(8, (i) =>
      steady("flame", {
        size: [42, 60],
        x: Math.cos((i * Math.PI) / 4) * 105,
        y: Math.sin((i * Math.PI) / 4) * 95 + 14,
        scaleY: [0.8, 1.2],
        beats: 3 + (i % 3),
      }),
    ),
    rising("spark", 24, 200, { color: GOLD, size: 0.6, speed: [100, 180] }),
  ),
  tx_jn_ty_hunluan: once(
    seal(VIOLET, 170, 0.9),
    flash("swirl", { color: PINK, size: 150, angle: [0, -400], scale: [0.3, 1.1], seconds: 0.9, easing: "quadOut", opacity: 220 }),
    scatter("petal", 7, 80, { color: "#ffc4e0", size: 1.2 }),
  ),
  tx_jn_ty_hulang_zd: orb(VIOLET, 26),
  tx_jn_ty_hulang_sj: once(claws(VIOLET, 110), burst(VIOLET, 56)),
  tx_jn_ty_lianhuan_xian: chain(PINK, "#fff0f6"),
  tx_jn_ty_tianlei: upright(
    once(shock(VIOLET, 190), lightning({ size: [360, 110], angle: 90, y: 175 }, 0.42), burst(VIOLET, 130), sparks(WHITE, 7, 90)),
  ),
  tx_jn_buff_xian_cs: chain(RED, "#ffe49a"),
};

/**
 * In tx_boss_yfl_xz the swirl draws in from 228 to 76 pixels, and the burst waits 0.4 seconds so
 * that it comes while the swirl is closing.
 */
const chieftains: Record<string, Look> = {
  tx_boss_md_fs: once(scatter("cut", 9, 110, { color: BLOOD, size: 0.4 }), shock(RED, 210)),
  tx_boss_md_xy: once(claws(BLOOD, 140), scatter("dot", 8, 60, { color: BLOOD })),
  tx_boss_yfl_xz: once(
    flash("swirl", { color: GHOST, size: 190, angle: [0, 420], scale: [1.2, 0.4], seconds: 0.9, easing: "quadOut", opacity: 170 }),
    burst(VIOLET, 100, { at: 0.4 }),
  ),
  tx_boss_yfl_nuqi_zd: orb(RED, 22),
  tx_boss_yfl_yan: upright(once(flash("wave", { color: RED, size: 220, scale: [1, 0.5], seconds: 0.4 }), dust(GHOST, 6, 70, 0.55, -44))),
  tx_boss_yfl_mm: halo(GHOST, smoke(GHOST, 0.55, { rate: 5, width: 120, y: -40, direction: [70, 110], opacity: [150, 0] })),
  tx_boss_db_wm: halo(RED, steady("sigil", { color: GOLD, size: 176, angle: [0, 360], opacity: 130 })),
  tx_boss_db_pj: once(cut(GOLD, 170, 55), burst(GOLD, 90), scatter("stone", 9, 90, { size: 1.3, spin: [-400, 400] })),
  tx_boss_mldw_zd: orb(VENOM, 28),
  tx_boss_mldw_buff: upright(once(dust(VENOM, 5, 60, 0.55, -44), rising("bubble", 16, 90, { color: "#e0ff9a", size: 0.2, duration: 0.4 }))),
};

/**
 * A name used in two groups would silently take the look of the later one, as the types allow any
 * string for a key.
 */
export const skills = { ...melee, ...archery, ...arts, ...chieftains };
