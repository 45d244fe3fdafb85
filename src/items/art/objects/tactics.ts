/** A tactic's fragment is a torn piece of what its class carries: a shield, a banner, a hide or a fan, with the tactic's sign. */
import { icon } from "#content/art/icons";
import { diagonal, mix } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";
import { many } from "#content/art/placing";
import { body, both, etch, made, oval, rod, trim } from "#treasures/pictures/pieces/craft";
import { tactics } from "../../tables/catalogue/arms";

interface Sign {
  symbol: string;
  /** What it is painted on. */
  ground: string;
  ink: string;
}

const sign = (symbol: string, ground: string, ink: string): Sign => ({ symbol, ground, ink });

export const tacticSigns: Record<string, Sign> = {
  固守: sign("mountains", "#e6c26a", "#5a3010"),
  盾墙: sign("shield-wall", "#b83424", "#ffe7b0"),
  方圆阵: sign("square-and-round", "#f2e8d0", "#24407c"),
  铁壁: sign("defensive-wall", "#56606c", "#dfe8f0"),
  以逸待劳: sign("jue-cup", "#3c8a68", "#fff0b8"),
  背水一战: sign("river-stand", "#3a74b8", "#ffffff"),
  八门金锁: sign("eight-gates", "#2c2430", "#ffd050"),
  仁德载世: sign("lotus", "#dff0e0", "#d8487c"),
  突刺: sign("barbed-spear", "#c84830", "#fff0d0"),
  疾行: sign("leather-boot", "#e8c878", "#6a3414"),
  锋矢阵: sign("imbricated-arrows", "#f4ead4", "#b02414"),
  雁行阵: sign("wild-geese", "#68b0d8", "#14304c"),
  擒贼擒王: sign("beaded-crown", "#6a3c90", "#ffd868"),
  破釜沉舟: sign("cauldron", "#2c5870", "#f0a050"),
  长蛇卷地: sign("snake-spiral", "#d8c070", "#3c5c10"),
  青龙破军: sign("sea-dragon", "#1c7c60", "#e8ffd8"),
  点射: sign("bullseye", "#f2e6c8", "#b82c1c"),
  抛射: sign("arrow-flights", "#a8602c", "#fff0d0"),
  鹤翼阵: sign("feathered-wing", "#3c3848", "#ffffff"),
  连弩阵: sign("crossbow", "#d89c44", "#3c2010"),
  声东击西: sign("gong", "#4c7c9c", "#ffdc60"),
  十面埋伏: sign("spears", "#2c5034", "#c8e878"),
  万箭齐发: sign("striking-arrows", "#26406c", "#bfe4ff"),
  朱雀焚天: sign("vermilion-bird", "#ffd070", "#c82c10"),
  火计: sign("flame", "#c83418", "#ffd860"),
  水计: sign("big-wave", "#e8f4f4", "#1c62b0"),
  鱼鳞阵: sign("fish-scales", "#2c8c80", "#d8f4d0"),
  空城计: sign("gate-tower", "#f0c880", "#7a3010"),
  反间计: sign("tied-scroll", "#5c3c8c", "#ffe0f0"),
  釜底抽薪: sign("wood-pile", "#344c34", "#f0b870"),
  连环计: sign("linked-rings", "#384454", "#dfe8f0"),
  八阵图: sign("yin-yang", "#f4ecd8", "#24120c"),
};

/** A torn sheet in any colour, and its sign around a height. */
function painted(d: string, { symbol, ground, ink }: Sign, y: number, size: number): string {
  const tones = diagonal(mix(ground, "#ffffff", 0.3), [ground, 0.45], mix(ground, "#1d0d10", 0.3));
  return body(d).replace("@mainFill", tones) + icon(symbol, { x: -size / 2, y: y - size / 2, size, color: ink });
}

/** By class. */
const pieces: ((sign: Sign) => string)[] = [
  (sign) =>
    made(
      "gold",
      "gold",
      trim("M0 -2q24 12 47 8q5 42 -10 66l-10 -3l-5 15l-11 -4l-7 18q-54 -26 -51 -92q23 4 47 -8Z"),
      painted("M0 6q20 9 39 7q3 36 -8 52l-10 -4l-5 16l-11 -5l-7 15q-39 -22 -37 -74q19 2 39 -7Z", sign, 42, 56),
    ),
  (sign) =>
    made(
      "wood",
      "gold",
      rod("M-42 6h84", 5),
      trim(oval(-44, 6, 5) + oval(44, 6, 5)),
      painted("M-38 8h76v74l-9 12l-9 -10l-10 14l-12 -12l-9 9l-13 -14l-14 6Z", sign, 46, 62),
      trim("M-38 8h76v6h-76Z"),
    ),
  (sign) =>
    made(
      "wood",
      "copper",
      painted(
        "M-46 0l22 7h48l22 -7l4 18l-9 14l2 32l11 16l-8 16l-21 -6l-9 -8l-8 10l-13 -6l-10 10l-26 2l-9 -16l11 -18l-2 -32l-9 -14Z",
        sign,
        46,
        62,
      ),
    ),
  (sign) =>
    made(
      "wood",
      "wood",
      many(5, (i) => `<g transform="rotate(${i * 22 - 44} 0 98)">${trim("M-3.500 40h7v58h-7Z")}</g>`),
      trim(oval(0, 95, 5)),
      painted("M-50 26Q0 -28 50 26L39 38L43 46L28 66Q0 52 -28 66Z", sign, 31, 54),
      etch("M-26 7L-15 60M26 7L15 60"),
    ),
];

/** What each class carries, whole: the outline, what it hangs on, and how high and how large the sign stands. */
const wholes: [outline: string, back: () => string, y: number, size: number][] = [
  ["M0 -3q24 12 47 8q6 62 -47 94q-53 -32 -47 -94q23 4 47 -8Z", () => "", 43, 66],
  ["M-39 6h78v76l-39 16l-39 -16Z", () => made("wood", "gold", rod("M-44 5h88", 5), trim(oval(-46, 5, 5) + oval(46, 5, 5))), 46, 56],
  ["M-48 -1l23 7h50l23 -7l3 19l-10 14l2 34l10 16l-9 16l-22 -6l-22 6l-22 -6l-22 6l-9 -16l10 -16l2 -34l-10 -14Z", () => "", 46, 66],
  [
    "M-52 30Q0 -32 52 30L29 70Q0 56 -29 70Z",
    () =>
      made(
        "wood",
        "copper",
        many(5, (i) => `<g transform="rotate(${i * 20 - 40} 0 98)">${trim("M-4 40h8v58h-8Z")}</g>`),
        trim(oval(0, 95, 5)),
      ),
    32,
    60,
  ],
];

/** A tactic itself: its rim has the colour of its quality; the better ones wear ribbons, the best also rays. */
export function tacticBadge(name: string, fightType: number, quality: number): string {
  const [outline, back, y, size] = wholes[fightType - 1]!;
  const color = qualityColor(quality);
  const rim = diagonal(mix(color, "#ffffff", 0.4), [color, 0.5], mix(color, "#1d0d10", 0.35));
  const ribbons = quality < 5 ? "" : made("red", "red", both(trim("M10 58l38 30l-14 2l-4 13l-28 -30Z")));
  const rays = quality < 8 ? "" : made("gold", "gold", both(body("M0 2L12 -4L22 5L49 -3L42 22L51 40L40 60L0 70Z")));
  return (
    ribbons +
    rays +
    back() +
    body(outline).replace("@mainFill", rim) +
    `<g transform="translate(0 ${y}) scale(0.8) translate(0 ${-y})">${painted(outline, tacticSigns[name]!, y, size)}</g>`
  );
}

export const tacticPages: Record<string, string> = Object.fromEntries(
  tactics.map(({ name, fightType }) => [`${name}碎片`, pieces[fightType - 1]!(tacticSigns[name]!)]),
);
