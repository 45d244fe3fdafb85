/*
 * Draws the pictures of the battle's result screens as SVG strings and hands them to two atlases.
 * Each small function draws one part around its own origin, so that the banners can place, mirror
 * and scale it with `at` and `both`. Joined strings paint in order: flags lie behind the wings,
 * then come the medallion, the ribbon and the lettering. The colours passed in let the same parts
 * serve victory and defeat.
 */
import { atlas, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { roundButton } from "#content/art/kit";
import { between, horizontal, picture, radial, shadow, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { at, both, disc, metal, shape, steel, stroke, tone } from "#generals/art/figure/strokes";
import { brush, shield } from "../../hud/art/emblems";

/**
 * `vertical(...cloth)` takes the pair in this order, and the dark one alone paints the ribbon's
 * tails. `trim` serves as the fill of discs and as the stroke of the ribbon's edges, so it must be
 * a paint that works for both.
 */
interface Colors {
  cloth: readonly [light: string, dark: string];
  trim: string;
}

const proud: Colors = { cloth: ["#d8482a", "#7a160c"], trim: metal };
const beaten: Colors = { cloth: ["#6a7684", "#2c343e"], trim: vertical("#c4c8cc", "#6a7078") };

/** A spear with its flag, standing on the origin; a beaten army's is torn. */
function standard({ cloth, trim }: Colors, torn: boolean): string {
  const flag = torn
    ? "M3 -196Q40 -200 84 -178L62 -170L78 -152L48 -150L56 -128L26 -134L3 -116Z"
    : "M3 -198Q46 -212 118 -176Q92 -170 104 -150Q74 -150 78 -128Q40 -134 3 -112Z";
  return (
    shape(flag, vertical(...cloth), 2.5) +
    stroke("M12 -186Q40 -192 66 -178M12 -130Q30 -142 46 -143", torn ? "#9aa4ae" : "#ffd070", 2.5, 0.8) +
    shape("M-3.5 0V-204H3.5V0Z", "#5a2d12", 2) +
    shape("M0 -244Q11 -222 5 -208H-5Q-11 -222 0 -244Z", steel, 2) +
    disc(0, -205, 6.5, trim, 2)
  );
}

/** Golden feathers, fanned out to the right of the origin. */
function wing(): string {
  const feather = (i: number): string => {
    // Feathers shorten by 17 as they turn by 9.5: the first is 232 long at -27, the fifth 164 at
    // 11. Later ones are painted over earlier ones.
    const length = 232 - i * 17;
    const blade = shape(`M0 0Q${length * 0.5} 26 ${length} -22Q${length * 0.55} -22 0 -14Z`, metal, 2.2, "#5a2d12");
    return at(30, 0, blade + stroke(`M20 -6Q${length * 0.5} 4 ${length * 0.86} -15`, "#fff6d0", 1.5, 0.8), { turn: -27 + i * 9.5 });
  };
  return [0, 1, 2, 3, 4].map(feather).join("");
}

/** A bowed ribbon with folded ends, 620 wide around the origin. */
function ribbon({ cloth, trim }: Colors): string {
  const band = "M-236 -30Q0 -62 236 -30V40Q0 8 -236 40Z";
  // The tail starts at 200 while the band reaches 236, so the band, painted afterwards, covers the
  // joint. The dark triangle suggests the fold between them.
  const tail = shape("M200 -6Q256 -4 310 6L282 36L306 72Q250 58 200 58Z", cloth[1], 2.5) + tone("M200 58V34L236 40Z", "#1c0604", 0.75);
  return (
    `<g filter="${shadow({ y: 5, blur: 4 })}">${both(tail)}${shape(band, vertical(...cloth), 2.5)}</g>` +
    `<path d="M-234 -23Q0 -55 234 -23M-234 33Q0 1 234 33" fill="none" stroke="${trim}" stroke-width="4"/>`
  );
}

function medallion({ cloth, trim }: Colors): string {
  // 0.2618 is a twelfth of pi, or 15 degrees, so 24 studs close the circle. Their radius of 104
  // lies midway between the inner disc's 95 and the rim's 113.
  const studs = Array.from({ length: 24 }, (_, i) => disc(Math.cos(i * 0.2618) * 104, Math.sin(i * 0.2618) * 104, 3, "#3a1408", 0));
  return disc(0, 0, 113, trim, 3) + studs.join("") + disc(0, 0, 95, radial([cloth[0], 0.1], [cloth[1], 1]), 2.5);
}

const flags = (colors: Colors, torn: boolean, turns: number[]): string =>
  both(turns.map((turn, i) => at(54 + i * 44, 46, standard(colors, torn), { turn })).join(""));

/**
 * The origin sits at 340, 220 of the 680 by 340 picture. The ribbon reaches 310 to either side of
 * it, which leaves 30 free at each edge.
 */
const banner = (svg: string): Picture => picture(680, 340, at(340, 220, svg));

const victory = banner(
  flags(proud, false, [16, 38]) +
    at(0, -22, both(wing())) +
    at(0, -62, medallion(proud)) +
    at(0, 30, ribbon(proud)) +
    brush("胜利", 0, 30, 164),
);

const defeat = banner(
  flags(beaten, true, [30, 58]) +
    at(0, -62, medallion(beaten) + stroke("M18 -112L2 -84L22 -66L6 -40", "#14181c", 4)) +
    at(0, 30, ribbon(beaten)) +
    brush("失败", 0, 30, 160, vertical(["#f4f6f8", 0.2], ["#98a4b2", 0.9]), "#3a4452"),
);

/** An ink band across the screen that glows where the banner stands. */
const band = picture(
  375,
  240,
  `<rect width="375" height="240" fill="${between(110, 200, "#3a261c", "#22150f")}"/>` +
    `<rect width="375" height="110" fill="${vertical(["#a8502a", 0, 0.35], ["#a8502a", 1, 0])}"/>` +
    `<rect width="375" height="240" fill="${horizontal(["#0c0604", 0, 0.6], ["#0c0604", 0.25, 0], ["#0c0604", 0.75, 0], ["#0c0604", 1, 0.6])}"/>` +
    [0, 236].map((y) => `<rect y="${y}" width="375" height="4" fill="${horizontal(gold[2], gold[0], gold[2])}"/>`).join("") +
    [10, 229].map((y) => `<rect y="${y}" width="375" height="1" fill="${gold[1]}" opacity="0.4"/>`).join(""),
  { left: 0, right: 0, top: 112, bottom: 20 },
);

/**
 * The keys are the frame names that views load: the brawl's panel asks for `txt_brawling_fight` by
 * this very string. The siege's banner has neither medallion nor lettering.
 */
export default [
  atlas("battle/view/atlas/battle_ui", {
    img_js_win01: victory,
    img_js_lose01: defeat,
    js_siege: banner(flags(proud, false, [34, 56]) + at(0, -6, both(wing()), { scale: 1.12 }) + at(0, 42, ribbon(proud))),
    js_shield_on: shield(true, 2.9),
    js_shield_off: shield(false, 2.9),
    js_band: band,
    js_statistics: roundButton(64, "histogram"),
    js_petal: picture(16, 22, `<path d="M8 0Q18 10 8 22Q-2 10 8 0Z" fill="#ffffff"/>`),
  }),
  atlas("ui/legion_brawl/atlas/legion_brawl", {
    txt_brawling_fight: picture(170, 170, icon("crossed-swords", { x: 5, y: 5, size: 160, color: "#8a7a68" }) + brush("战", 85, 122, 110)),
  }),
];
