/** What every battle needs: blows, plain shots, dust, healing, and what befalls buildings. */
import { qualityColor } from "#content/art/palette";
import {
  blast,
  blessing,
  burst,
  cut,
  dust,
  fire,
  healing,
  type Look,
  looping,
  once,
  orb,
  seal,
  shock,
  slash,
  sparks,
  tail,
  upright,
} from "./recipes";
import { DUST, each, FIRE, flash, GOLD, ICE, PINK, RED, rising, scatter, smoke, SOOT, steady, WHITE } from "./strokes";

/** A general of a high quality enters in its colour. */
const entrance = (quality: number): Look => {
  const color = qualityColor(quality);
  return once(
    seal(color, 150 + quality * 6, 0.9),
    flash("pillar", { color, size: [110, 320], y: 130, scaleX: [1.2, 0.2], seconds: 0.6, opacity: 200, easing: "quadIn" }),
    flash("pillar", { color: WHITE, size: [44, 300], y: 125, scaleX: [1.2, 0.1], seconds: 0.45, easing: "quadIn" }),
    shock(color, 180 + quality * 10, { at: 0.2 }),
    rising("spark", quality * 4, 120, { color: WHITE, size: 0.7, duration: 0.5, speed: [100, 200] }),
  );
};

const rubble = (count: number, size: number): Look =>
  once(dust(DUST, count, 40 * size, 0.6 * size), scatter("stone", count, 40 * size, { size: 0.8, gravityY: -400, direction: [20, 160] }));

export const common: Record<string, Look> = {
  tx_jn_ty_sj_01: once(burst(GOLD, 64)),
  tx_jn_ty_sj_02: once(burst(FIRE, 52), cut(GOLD, 84, 60)),
  tx_jn_ty_dao_sj: once(burst(GOLD, 60), cut(RED, 120, 40), cut(RED, 110, -50, 0.06)),
  tx_jn_bz_hb_dao: once(slash(RED, 120, { angle: [70, -20], seconds: 0.32 })),
  tx_jn_bz_hb_sj: once(burst(RED, 70), cut(RED, 130, -35), sparks(GOLD, 5, 50)),
  tx_jn_ty_jian: looping(steady("trail", { color: WHITE, size: [60, 8], x: -36, opacity: 130 }), steady("arrow")),
  tx_jn_ty_jian_sj_q: once(burst("#ffe08a", 44)),
  tx_jn_ty_jian_sj_03: once(cut(ICE, 130, 0), burst(ICE, 56)),
  tx_jn_ty_jian_sj_04: once(cut(GOLD, 90, 45), cut(GOLD, 90, -45)),
  tx_jn_ty_faqiu_zd: orb(PINK, 20),
  tx_jn_ty_faqiu_sj: once(burst(PINK, 52), scatter("petal", 5, 44, { color: "#ffc4e0", spin: [-300, 300] })),
  tx_jn_hd_qiu_zd: looping(
    tail(GOLD, 76, 24),
    steady("glow", { color: GOLD, size: 56 }),
    steady("bubble", { color: WHITE, size: 32, angle: [0, 720] }),
  ),

  tx_jn_ty_shifa: once(
    flash("rays", { color: GOLD, size: 250, scale: [0.4, 1], angle: [0, 30], seconds: 0.5, opacity: 230, hold: 0.3 }),
    flash("ring", { color: WHITE, size: 200, scale: [1, 0.5], seconds: 0.3 }),
    sparks(WHITE, 7, 90),
  ),
  tx_jn_ty_shifa2: looping(
    steady("wave", { color: FIRE, size: 150, scale: [0.9, 1.1], beats: 4, opacity: 200 }),
    steady("sigil", { color: GOLD, size: 170, angle: [0, 180] }),
    rising("spark", 26, 120, { color: WHITE, size: 0.7, speed: [100, 170] }),
  ),
  tx_jn_ty_shifa4_wj: once(
    scatter("glow", 1, 0, { color: GOLD, size: 0.9, life: 0.2 }),
    scatter("spark", 4, 36, { color: WHITE, life: [0.12, 0.2] }),
  ),
  // Thin rings: it may sound at a dozen units at once.
  tx_jn_haojiao: once(each(2, (i) => flash("ring", { color: GOLD, size: 170 - i * 30, scale: [0.4, 1], at: i * 0.14, seconds: 0.45 }))),

  tx_jn_ty_luodi_yan: once(
    flash("ring", { color: WHITE, size: [230, 110], y: -36, scale: [0.4, 1], seconds: 0.5 }),
    dust(DUST, 10, 90, 0.9, -30),
  ),
  tx_jn_ty_yidong_yan: looping(smoke(DUST, 0.6, { rate: 8, y: -58, width: 50, direction: [235, 305] })),
  ...Object.fromEntries([4, 5, 6, 7, 8, 9].map((quality) => [`tx_jn_dengchang_0${quality}`, entrance(quality)])),

  tx_jn_ty_jiaxue_bz: healing(56),
  tx_jn_ty_jiaxue_wj: healing(116),
  tx_jn_ty_jiaxue_jz: healing(80),
  tx_jn_buff_jinghua: upright(once(shock(ICE, 170), blessing("#c8f0ff", 120, "spark", WHITE))),

  tx_jn_ty_bao: once(blast(92)),
  tx_jn_ty_fenghuo: looping(fire(30, 8), smoke(SOOT, 0.5, { rate: 2.5, y: 26, direction: [70, 100], life: [0.9, 1.3], speed: [30, 45] })),
  tx_jn_ty_po_yan: once(
    smoke(SOOT, 0.7, {
      rate: 3,
      burst: 2,
      duration: 4,
      width: 26,
      direction: [70, 100],
      life: [1, 1.5],
      speed: [22, 40],
      opacity: [150, 0],
    }),
  ),
  tx_jn_jz_sj_yan_01: rubble(4, 1.5),
  tx_jn_jz_sj_yan_02: rubble(3, 1),
};
