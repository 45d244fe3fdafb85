/** What the towers fire, and the coins of the camp. */
import { BEAM, beam, blast, burst, cut, embers, lightning, type Look, looping, once, seal, shock, sparks, tail } from "./recipes";
import { DUST, FIRE, GOLD, ICE, LEAF, RED, rising, scatter, smoke, steady, VIOLET, WHITE } from "./strokes";

/** The glow where a beam leaves its tower. */
const source = (color: string): Look =>
  looping(
    steady("glow", { color, size: 90, y: 30, scale: [0.8, 1.1], beats: 3 }),
    steady("spark", { color: WHITE, size: 44, y: 30, scale: [0.7, 1.1], angle: [0, 180], beats: 4 }),
  );

/**
 * Beams and bolts start at the origin and run along x; tx_jn_ta_lei_xian therefore centres its
 * lightning at half of BEAM and adds the length itself. The three fire beams differ in width, 18,
 * 27 and 38, and in colour. In the muzzle look the blast is a single bit with a reach of 0, which
 * makes its speed and patch zero, so it swells on the spot. The coins are thrown upwards and
 * pulled back by gravityY: one that leaves straight up at 280 peaks 56 pixels higher after 0.4
 * seconds and is back at 0.8, the longest life.
 */
export const towers: Record<string, Look> = {
  tx_jn_ty_jian_shifa: once(burst("#fff0b0", 30)),
  tx_jn_ty_jian_sj_01: once(cut(GOLD, 76, 20)),
  tx_jn_ty_jian_sj_02: once(cut(FIRE, 70, -30), sparks(WHITE, 3, 34)),

  // The muzzle stays on its barrel and fires by restarting its sprays.
  tx_jn_ty_paota_shifa: once(
    smoke(DUST, 0.6, { burst: 4, y: -10, direction: [230, 310], speed: [50, 90] }),
    scatter("blast", 1, 0, { y: -14, scale: [0.25, 0.5], life: 0.16 }),
  ),
  tx_jn_ty_paota_zd: looping(tail(FIRE, 76, 30), steady("ball"), embers(GOLD)),
  tx_jn_ty_paota_sj: once(burst(FIRE, 76), sparks(GOLD, 5, 50)),

  tx_jn_ta_bing_shifa: source(ICE),
  tx_jn_ta_bing_xian: beam(ICE, 24, "#f0fcff"),
  tx_jn_ta_bing_sj: once(burst(ICE, 50), scatter("shard", 4, 44)),

  tx_jn_ta_huo_shifa: source(FIRE),
  tx_jn_ta_huo_xian_01: beam("#f8641c", 18, "#fff0a0"),
  tx_jn_ta_huo_xian_02: beam("#f04c18", 27, "#fff0a0"),
  tx_jn_ta_huo_xian_03: beam(RED, 38, "#fff6c8"),
  tx_jn_ta_huo_sj: once(blast(46)),

  tx_jn_ta_lei_shifa: once(burst(VIOLET, 60, { y: 30 })),
  tx_jn_ta_lei_xian: { ...once(lightning({ x: BEAM / 2 })), length: BEAM },
  tx_jn_ta_lei_sj: once(shock(VIOLET, 100, { seconds: 0.35 }), burst(VIOLET, 76), sparks(WHITE, 5, 56)),

  tx_jn_ta_fs_shifa: once(seal(LEAF, 130), rising("plus", 10, 80, { duration: 0.4 })),

  tx_sprinkle_coin: once(
    scatter("coin", 6, 110, {
      y: 20,
      direction: [50, 130],
      gravityY: -700,
      life: [0.6, 0.8],
      spin: [-400, 400],
      scale: [1, 0.9],
      opacity: [255, 170],
    }),
  ),
};
