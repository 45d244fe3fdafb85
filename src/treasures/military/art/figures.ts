/** The soldiers at full length, in the measure of the generals' figures. */
import { elephant, soldierLooks } from "#battle/objects/art/kit/heads";
import { box, GOLD, RED, shade, times } from "#battle/objects/art/kit/shapes";
import { images, type Picture } from "#content/art/api";
import { contour, picture } from "#content/art/paint";
import { parts, size, standing } from "#generals/art/figure/figure";
import type { Look } from "#generals/art/figure/look";
import { at, both, cloth, darker, lighted, lighter, limb, metal, shape, stroke } from "#generals/art/figure/strokes";
import { wholeHorse } from "#horses/figures/horse";

/** They are shown at little more than half that size. */
const SCALE = 0.6;
/**
 * Canvas and drawing shrink by the same factor, so a figure keeps its place in the frame.
 */
const small = (svg: string): Picture => picture(size.width * SCALE, size.height * SCALE, at(0, 0, svg, { scale: SCALE }));
/**
 * Puts x 0 on the middle of the figure, so that parts can be drawn evenly to either side of it.
 */
const centred = (...parts: string[]): string => at(size.width / 2, 0, parts.join(""));
/**
 * `more` is spread last and wins over what the look already holds.
 */
const man = (look: Look, more: Partial<Look>): string => standing({ ...look, ...more }).svg;

function warElephant(): string {
  const hide = cloth("#8e9098");
  // Starts at x 36, 60 and 84, each toe 22 wide, which leaves 2 between them and keeps all three
  // within the foot.
  const toes = times(3, (i) => shape(`M${36 + i * 24} 566a11 13 0 0 1 22 0Z`, "#fff0d0", 2.5));
  // Painted from back to front: the body, whose back rises to y 160, covers the foot of the box
  // that reaches down to 180, and the head comes last.
  const parts = [
    box(-84, 70, 168, 110, cloth("#8a5a34"), 4, 6) + box(-60, 88, 120, 44, "#2a1710", 0),
    shape("M-120 78Q-60 62 0 14Q60 62 120 78Z", cloth(RED), 5, GOLD),
    shape("M-140 400Q-160 170 0 160Q160 170 140 400Q0 480 -140 400Z", hide, 4),
    both(shape("M28 400H122L114 566H30Z", hide, 4) + toes + box(27, 496, 92, 20, metal, 3, 5)),
    both(shape("M96 220Q158 260 156 430L104 444Z", cloth(RED), 5, GOLD)),
    at(0, 440, shape("M-26 -30Q-26 50 4 74Q40 88 50 54Q26 58 22 30V-30Z", hide, 6)),
    at(0, 318, elephant(), { scale: 1.9 }),
  ];
  // The shadow stays outside the filtered group, so the contour applies to the animal alone.
  return centred(shade(0, 566, 170, 18), `<g filter="${contour()}">${parts.map(lighted).join("")}</g>`);
}

/** A lancer on an armoured horse, both from the side. */
function horseman(): string {
  const look: Look = { ...soldierLooks.bz06, weapon: "spear", pose: "carried", cloak: "#3d63a6" };
  // Taken apart instead of drawn by `standing`, because the seat has to go between the trunk and
  // the head.
  const { cape, mane, body: trunk, head, left, right } = parts(look);
  const iron = look.cloth!;
  // Each row lies 19 lower than the one before and reaches 5 further to either side, so the rows
  // widen with the skirt: from -56 to 58 at first, from -66 to 68 at last.
  const rows = times(3, (i) =>
    stroke(`M${-56 - i * 5} ${350 + i * 19}Q0 ${368 + i * 19} ${58 + i * 5} ${346 + i * 19}`, darker(iron, 0.5), 3),
  );
  // The lower cords are 26 apart and the upper ones 24, following the same widening.
  const cords = times(4, (i) => stroke(`M${-34 + i * 24} 346l-2 12M${-38 + i * 26} 384l-2 12`, look.accent, 5));
  // One leg is to be seen, with its foot in the stirrup.
  const seat =
    lighted(shape(limb([30, 392, 27], [58, 420, 22], [50, 456, 16]), cloth(darker(iron, 0.3)))) +
    lighted(
      shape("M-48 322H52C72 350 84 388 78 420C40 438 -30 434 -74 410C-76 376 -62 346 -48 322Z", cloth(lighter(iron, 0.12))) +
        rows +
        cords +
        stroke("M76 412C40 429 -30 426 -72 402", GOLD, 5),
    ) +
    lighted(
      shape("M32 444C42 438 60 438 68 446L64 494C78 498 90 506 88 518H30C32 496 28 470 32 444Z", cloth("#3a2a26")) +
        box(24, 516, 70, 8, metal, 2.4, 3),
    );
  const horse = wholeHorse({
    pose: "trot",
    coat: "#7a4a30",
    hair: "#2a2024",
    mane: "cropped",
    knot: true,
    gear: "armour",
    cloth: "#a8281c",
    metal: "#aeb8c2",
  });
  // The horse is painted first and the rider over it. Within the rider the order matters too: cape
  // and left arm lie behind the trunk, the seat covers the trunk's lower end, and the right arm is
  // on top.
  return (
    at(-14, 166, horse.svg, { scale: 0.96 }) +
    at(188, 160, `<g filter="${contour()}">${cape}${left}${mane}${trunk}${seat}${head}${right}</g>`, { scale: 0.58 })
  );
}

/**
 * The elephant and the horseman are composed by their own functions; the other five are standing
 * men who differ by look and by what they hold.
 */
export default images("char/soldier", {
  body_bz01: small(man(soldierLooks.bz01, { weapon: "club", other: "shield" })),
  body_bz02: small(man(soldierLooks.bz02, { weapon: "bow", other: "arrow" })),
  body_bz03: small(warElephant()),
  body_bz04: small(man(soldierLooks.bz04, { weapon: "staff", other: "scroll" })),
  body_bz05: small(man(soldierLooks.bz05, { weapon: "axe", other: "sword" })),
  body_bz06: small(horseman()),
  body_bz07: small(man(soldierLooks.bz07, { weapon: "sabre", other: "shield" })),
});
