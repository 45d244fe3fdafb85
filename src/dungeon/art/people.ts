/** Whom one meets in the tombs: guards of clay and of gold, a trader and a rival. */
import type { Picture } from "#content/art/api";
import { horizontal, picture } from "#content/art/paint";
import { size, standing } from "#generals/art/figure/figure";
import type { Look } from "#generals/art/figure/look";
import { at, cloth, disc, metal, shape, stroke } from "#generals/art/figure/strokes";
import { aura } from "./monsters";

/**
 * Both entries below spread this first, so a field they name themselves would win over it. The
 * const assertion keeps values such as "armour" as literals, which the Look type of the record
 * then checks.
 */
const GUARD = { camp: 4, dress: "armour", glow: "#70f0e0", mood: "fierce" } as const;

/** A soldier of fired clay, and a general of gold who leans on his sword. */
const guards: Record<"clay" | "gold", Look> = {
  clay: {
    ...GUARD,
    weapon: "halberd",
    hat: "topknot",
    beard: "moustache",
    plate: "laces",
    skin: "#c99a74",
    hair: "#7a5844",
    accent: "#9c5a3c",
    cloth: "#a87a5a",
    under: "#8c6248",
    cloak: "none",
  },
  gold: {
    ...GUARD,
    weapon: "sword",
    pose: "resting",
    build: "broad",
    hat: "wings",
    beard: "forked",
    plate: "beast",
    skin: "#e8b850",
    hair: "#8a5a1c",
    accent: "#b8301c",
    cloth: "#dca030",
    under: "#8a5a1c",
    cloak: "#a8281c",
  },
};

/**
 * The caller's glow colours only the aura behind the figure; the look carries a glow of its own
 * from GUARD, the same for both kinds.
 */
export function guard(kind: keyof typeof guards, glow: string): Picture {
  // Fits the figure's full height into 396 of the 400 units; with the offset of 2 below, that
  // leaves 2 units free at top and bottom.
  const scale = 396 / size.height;
  // The aura comes first in the string, so the figure is painted over it. The 6 is in the figure's
  // own units and is scaled with the half width, which puts the point 6 units right of its middle
  // at x = 200.
  return picture(400, 400, aura(200, 210, 190, glow) + at(200 - (size.width / 2 + 6) * scale, 2, standing(guards[kind]).svg, { scale }));
}

/** His chest of drawers, with a rolled mat above and a gourd beside it. */
const load =
  shape("M-150 176 H44 V420 H-150 Z", horizontal("#7a4a26", ["#b07a40", 0.4], "#6a3e1e"), 3.4) +
  [232, 292, 352]
    .map((y) => stroke(`M-150 ${y} H44`, "#2b1512", 3) + [-116, -72].map((x) => disc(x, y - 28, 6, metal, 2)).join(""))
    .join("") +
  shape("M-164 132 H52 Q66 154 52 178 H-164 Q-182 154 -164 132 Z", cloth("#b8492c")) +
  disc(-166, 155, 22, cloth("#e0a070")) +
  stroke("M-172 155 a7 7 0 1 1 7 7 M-128 132 V178 M8 132 V178", "#5e2414", 4) +
  at(
    -160,
    372,
    shape("M-13 -34 C-24 -20 -20 -8 -12 -2 C-32 10 -30 42 0 44 C30 42 32 10 12 -2 C20 -8 24 -20 13 -34 Z", cloth("#e0a040")) +
      stroke("M-13 -2 Q0 6 13 -2", "#a8301c", 5),
  );

const trading: Look = {
  camp: 4,
  weapon: "lantern",
  dress: "robe",
  build: "strong",
  hat: "straw",
  beard: "long",
  hair: "#ece6da",
  accent: "#d9a03a",
  cloth: "#3f7a68",
  mood: "kind",
};

/** 360 x 420. */
export function trader(): Picture {
  const scale = 0.7;
  // The load is drawn round its own zero line, so both calls meet on x = 174: the chest runs from
  // 174 - 150 * 0.7 = 69 to 174 + 44 * 0.7 = 204.8.
  const place = (svg: string, x: number) => at(x, 6, svg, { scale });
  // Later pieces cover earlier ones: wide aura, load, trader, then a small glow over them all.
  // That last glow is placed in picture units, so it stays put if 174 or the scale changes.
  return picture(
    360,
    420,
    aura(180, 230, 180, "#ffd890", 0.45) +
      place(load, 174) +
      place(standing(trading).svg, 174 - (size.width / 2 + 6) * scale) +
      aura(278, 246, 66, "#ffb84a", 0.5),
  );
}

const rivalry: Look = {
  camp: 4,
  weapon: "sabre",
  pose: "carried",
  dress: "armour",
  build: "slim",
  plate: "leather",
  hat: "straw",
  mark: "veil",
  accent: "#a8281c",
  cloth: "#4a3a62",
  under: "#2f2840",
  cloak: "#8a2418",
  mood: "sly",
};

/** 190 x 220. */
export function rival(): Picture {
  const scale = 0.38;
  // Here the point 10 units left of the figure's middle lands on x = 95, half the picture's width.
  return picture(190, 220, at(95 - (size.width / 2 - 10) * scale, -2, standing(rivalry).svg, { scale }));
}
