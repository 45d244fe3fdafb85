/** The generals' seals: a beast on a block of its own stone and shape, with the seal's name and a cord. */
import { images } from "#content/art/api";
import { thing } from "#items/art/symbol";
import { body, carving, cord, etch, made, type Material, oval, tassel, trim, writing } from "#treasures/pictures/pieces/craft";

/**
 * What tells one seal from another; `draw` adds the parts that they share.
 */
interface Seal {
  stone: Material;
  trimming: Material;
  /** What the hand holds. */
  knob: string;
  /** The block's outline, from 50 to 96. */
  block: string;
  sign: string;
}

/**
 * A block with its upper corners cut: from (-32, 56) up to (-26, 49), across to (26, 49), down to
 * (32, 56) and on to 96.
 */
const square = "M-32 56l6 -7h52l6 7v40h-64Z";
/**
 * By item id. The id becomes part of the picture's name, so a new seal needs just an entry here.
 */
const seals: Record<number, Seal> = {
  210101: {
    stone: "iron",
    trimming: "gold",
    knob: carving("turtle", 27, 52),
    block: "M-22 50h44l14 14v18l-14 14h-44l-14 -14v-18Z",
    sign: "武",
  },
  210104: { stone: "white", trimming: "blue", knob: carving("tiger", 27, 50), block: square, sign: "虎" },
  210107: {
    stone: "jade",
    trimming: "gold",
    knob: carving("sea-dragon", 25, 52),
    block: "M-24 50h48v10h8v26h6v10h-76v-10h6v-26h8Z",
    sign: "龙",
  },
  210110: {
    stone: "gold",
    trimming: "red",
    knob: carving("vermilion-bird", 25, 54),
    block: "M-32 58q0 -9 32 -9t32 9v28q0 10 -32 10t-32 -10Z",
    sign: "雀",
  },
  210111: { stone: "copper", trimming: "red", knob: carving("lion", 25, 50), block: "M-36 50h72v46h-72Z", sign: "威" },
  210112: { stone: "amber", trimming: "red", knob: carving("spiked-dragon-head", 25, 50), block: "M-20 50h40l18 46h-76Z", sign: "麟" },
  210113: { stone: "violet", trimming: "gold", knob: carving("snake", 27, 50), block: "M-36 50h72l-10 23l10 23h-72l10 -23Z", sign: "蛇" },
};

/**
 * The block's outline varies, but the etched lines, the oval and the sign have fixed places, so a
 * new outline must leave room for them. The oval's centre, 73.5, is halfway between the lines at
 * 56 and 91.
 */
function draw({ stone, trimming, knob, block, sign }: Seal): string {
  return made(
    stone,
    trimming,
    cord("M30 58q16 4 12 18", 2),
    tassel(42, 74),
    knob,
    body(block),
    etch("M-26 56h52M-26 91h52"),
    trim(oval(0, 73.5, 17)),
    writing(sign, 0, 60, 26, "#5e140d"),
  );
}

/**
 * Turns each entry into a named picture: 210104 becomes `item_210104`.
 */
export default images("ui/items", Object.fromEntries(Object.entries(seals).map(([id, seal]) => [`item_${id}`, thing(draw(seal))])));
