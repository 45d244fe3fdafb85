/** The soldiers at full length, in the measure of the generals' figures. */
import { elephant, soldierLooks } from "#battle/objects/art/kit/heads";
import { box, GOLD, RED, shade, times } from "#battle/objects/art/kit/shapes";
import { images, type Picture } from "#content/art/api";
import { picture } from "#content/art/paint";
import { size, standing } from "#generals/art/figure/figure";
import { ink, type Look } from "#generals/art/figure/look";
import { at, both, cloth, disc, metal, shape, steel, stroke } from "#generals/art/figure/strokes";

/** They are shown at little more than half that size. */
const SCALE = 0.6;
const small = (svg: string): Picture => picture(size.width * SCALE, size.height * SCALE, at(0, 0, svg, { scale: SCALE }));
const centred = (...parts: string[]): string => at(size.width / 2, 0, parts.join(""));
const man = (look: Look, more: Partial<Look>): string => standing({ ...look, ...more }).svg;

function warElephant(): string {
  const hide = cloth("#8e9098");
  const toes = times(3, (i) => shape(`M${36 + i * 24} 566a11 13 0 0 1 22 0Z`, "#fff0d0", 2.5));
  return centred(
    shade(0, 566, 170, 18),
    box(-84, 70, 168, 110, cloth("#8a5a34"), 4, 6) + box(-60, 88, 120, 44, "#2a1710", 0),
    shape("M-120 78Q-60 62 0 14Q60 62 120 78Z", cloth(RED), 5, GOLD),
    shape("M-140 400Q-160 170 0 160Q160 170 140 400Q0 480 -140 400Z", hide, 4),
    both(shape("M28 400H122L114 566H30Z", hide, 4) + toes + box(27, 496, 92, 20, metal, 3, 5)),
    both(shape("M96 220Q158 260 156 430L104 444Z", cloth(RED), 5, GOLD)),
    at(0, 440, shape("M-26 -30Q-26 50 4 74Q40 88 50 54Q26 58 22 30V-30Z", hide, 6)),
    at(0, 318, elephant(), { scale: 1.9 }),
  );
}

function horseman(): string {
  const coat = cloth("#5a3a2a");
  const plates = times(4, (i) => stroke(`M-84 ${392 + i * 24}Q0 ${420 + i * 24} 84 ${392 + i * 24}`, "#4a525c", 3));
  const horse = centred(
    both(shape("M22 460H62L54 548H26Z", coat, 4) + box(20, 546, 40, 22, "#2a2420", 3, 5)),
    shape("M-70 330Q0 296 70 330Q98 400 90 480Q0 516 -90 480Q-98 400 -70 330Z", steel, 4) + plates,
    stroke("M-88 478Q0 514 88 478", RED, 12),
    both(shape("M16 286L36 236L46 300Z", coat, 4)),
    shape("M-44 300Q0 262 44 300Q50 350 30 400Q34 446 0 448Q-34 446 -30 400Q-50 350 -44 300Z", coat, 4),
    shape("M-28 296Q0 280 28 296L18 398L0 410L-18 398Z", metal, 3) + disc(0, 320, 9, RED, 2.5),
    both(disc(35, 336, 7, "#fff6dc", 2) + disc(35, 336, 4, ink, 0) + disc(13, 426, 5, ink, 0)),
  );
  return centred(shade(0, 566, 130, 16)) + at(46, 0, man(soldierLooks.bz06, { weapon: "spear" }), { scale: 0.76 }) + horse;
}

export default images("char/soldier", {
  body_bz01: small(man(soldierLooks.bz01, { weapon: "club", other: "shield" })),
  body_bz02: small(man(soldierLooks.bz02, { weapon: "bow", other: "arrow" })),
  body_bz03: small(warElephant()),
  body_bz04: small(man(soldierLooks.bz04, { weapon: "staff", other: "scroll" })),
  body_bz05: small(man(soldierLooks.bz05, { weapon: "axe", other: "sword" })),
  body_bz06: small(horseman()),
  body_bz07: small(man(soldierLooks.bz07, { weapon: "sabre", other: "shield" })),
});
