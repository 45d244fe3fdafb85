/*
 * Builds the forge's backdrop and the small plates of its windows as vector pictures, and exports
 * them under the paths by which they are loaded. The backdrop is one string of pieces in which
 * later ones cover earlier ones, so their order is their depth. BoxLvView picks three of the
 * strips by name, so a key renamed here must change there too.
 */
import { EDGE, framed, furnace, glow, hangingLantern, many, placed, tiledRoof } from "#activities/art/event_scenery";
import { atlas, image } from "#content/art/api";
import { panel, rect } from "#content/art/kit";
import { horizontal, mix, picture, vertical } from "#content/art/paint";
import { rainbow } from "#content/art/palette";
import { place } from "#content/art/places/place";

/** The strip of one quality's rates. */
const strip = (fill: string) => picture(303, 24, rect({ x: 0, y: 0, w: 303, h: 24, r: 5 }, `fill="${fill}"`));
const colourful = (darkness: number) => strip(horizontal(...rainbow.map((color) => mix(color, "#1c0d06", darkness))));

/**
 * FLOOR is measured from the top: the ground begins at 144, the racked shafts end at 158 and the
 * furnace is placed at 166.
 */
const [W, H, FLOOR] = [606, 190, 158];

/** Where the player's smith works; he moves, and stands in the layout. */
const forge = framed(
  W,
  H,
  place("mine", { width: W, height: H, focus: 0.4, horizon: 0.68, bare: true }) +
    `<rect y="${FLOOR - 14}" width="${W}" height="${H}" fill="${vertical("#7a4c30", "#2a1710")}"/>` +
    placed(508, FLOOR + 8, 0.78, furnace()) +
    glow(430, FLOOR, 130, "#ff9a3a", 0.4) +
    many(
      4,
      (i) =>
        `<path d="M${52 + i * 24} ${FLOOR} V60" stroke="#6e4220" stroke-width="5"/><path d="M${52 + i * 24} 42 l7 18 -7 9 -7 -9Z" fill="#dfe4ea" ${EDGE}/>`,
    ) +
    `<path d="M36 86h104v8h-104ZM36 130h104v8h-104Z" fill="#8a5a30" ${EDGE}/>` +
    placed(180, 14, 0.6, hangingLantern()) +
    placed(410, 14, 0.6, hangingLantern()) +
    tiledRoof(-60, 18, W + 120, 50),
);

export default [
  image("ui/box/bg_forge", forge),
  atlas("ui/box/atlas/box", {
    // Tinted with the quality's colour; light figures lie on it.
    frame_array_10: strip(horizontal("#8c8c8c", "#4a4a4a")),
    bg_unbox_02: colourful(0.3),
    bg_unbox_03: colourful(0.45),
    card_old: panel("#efe1bf", "#c4a066"),
    card_new: panel("#fff6dc", "#d98f22", { line: 4 }),
  }),
];
