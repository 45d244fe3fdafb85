/** The buildings of the camp. */
import { atlas, images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lacquerPlate } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { cream, gold } from "#content/art/palette";
import { at, many } from "#content/art/placing";
import { block, BLUE, EDGE, FLAME, glow, GREEN, lantern, line, pennant, RED, roof, shade, shape, sign, soldier, WOOD } from "./timber";

const STONE = "#9c9080";
const building = (svg: string[], w = 240, h = 200): Picture => picture(w, h, at(w / 2, h - 22, 1, shade(w / 2 - 8) + svg.join("")));
const both = (draw: (way: number) => string): string => draw(-1) + draw(1);

const tent = building(
  [
    both((way) => line(`M${132 * way} -112 L${172 * way} -4`, "#4a2c18") + pennant(132 * way, -112, 62, RED, way)),
    block(0, 0, 310, 16, WOOD),
    shape("M-138 -16 L-128 -112 H128 L138 -16Z", "#ecd9aa"),
    both(
      (way) =>
        line(`M${70 * way} -108 L${74 * way} -18 M${102 * way} -108 L${109 * way} -18`, "#b3935e") +
        line(`M${50 * way} -28 H${135 * way}`, RED, 7),
    ),
    `<path d="M-48 -16 V-108 H48 V-16Z" fill="#2a160c"/>`,
    glow(0, -48, 46),
    block(0, -16, 44, 20, "#6e2a14"),
    both((way) => shape(`M0 -108 Q${10 * way} -66 ${42 * way} -52 L${36 * way} -16 H${52 * way} V-108Z`, RED)),
    shape("M-146 -112 Q-74 -134 -50 -178 H50 Q74 -134 146 -112Z", "#f2e2b8"),
    many(7, (i) => line(`M${(i - 3) * 14} -176 Q${(i - 3) * 21} -136 ${(i - 3) * 38} -113`, "#b3935e")),
    many(
      10,
      (i) => `<path d="M${i * 29.2 - 146} -113 h29.200 v9 q-14.600 15 -29.200 0Z" fill="${RED}" stroke="${gold[1]}" stroke-width="2"/>`,
    ),
    shape("M-68 -176 Q-20 -190 0 -226 Q20 -190 68 -176 Q0 -164 -68 -176Z", RED),
    `<path d="M0 -252 l5 16 l-5 4 l-5 -4Z" fill="${gold[0]}"/><circle cy="-228" r="7" fill="${gold[1]}" ${EDGE}/>`,
    both((way) => lantern(88 * way, -94)),
  ],
  370,
  280,
);

const drum = (x: number): string =>
  line(`M${x - 16} -42 L${x + 10} -70 M${x + 16} -42 L${x - 10} -70`, "#3a2210", 5) +
  `<circle cx="${x}" cy="-80" r="23" fill="${RED}" ${EDGE}/><circle cx="${x}" cy="-80" r="16" fill="#f2e2b8" stroke="${gold[2]}" stroke-width="2"/><circle cx="${x}" cy="-80" r="5" fill="${RED}"/>`;

const stage = building([
  block(0, -40, 92, 92, "#5e2414"),
  `<circle cy="-88" r="31" fill="none" stroke="${gold[1]}" stroke-width="3"/>`,
  sign("武", 0, -73, 46),
  roof(-130, 72, 28, "#3c4c50"),
  both((way) => pennant(102 * way, -40, 112, way < 0 ? RED : BLUE, -way) + drum(74 * way)),
  block(0, 0, 216, 36, STONE),
  line("M-107 -18 H107", "#5c5046", 1.5) + many(7, (i) => line(`M${i * 30 - 90} ${i % 2 ? -18 : -34} v17`, "#5c5046", 1.5)),
  block(0, -34, 226, 9, RED),
  many(3, (i) => block(0, -i * 12, 76 - i * 8, 12, "#c4b8a4")),
]);

const den = building([
  shape("M-112 0 L-104 -62 L-76 -92 L-66 -136 L-24 -170 L16 -158 L48 -172 L84 -118 L104 -84 L112 0Z", "#6c5a56"),
  line("M-76 -92 L-58 -78 M-66 -136 L-44 -118 M84 -118 L62 -104 L70 -70 M48 -172 L40 -142 M-104 -62 L-84 -48", "#3d302e"),
  `<path d="M-50 0 V-56 Q-46 -104 0 -106 Q46 -104 50 -56 V0Z" fill="${vertical("#0d0604", "#5a140a")}" ${EDGE}/>`,
  both((way) => `<path d="M${9 * way} -58 L${31 * way} -70 Q${28 * way} -52 ${9 * way} -58Z" fill="#ffd24a"/>`),
  many(6, (i) => shape(`M${i * 17 - 48} 0 v-26 l5.500 -12 l5.500 12 v26Z`, WOOD)),
  icon("tiger-head", { x: -28, y: -160, size: 56 }),
  both(
    (way) =>
      block(78 * way, 0, 7, 44, "#3a302c") +
      glow(78 * way, -62, 34) +
      at(78 * way, -50, 0.55, FLAME) +
      shape(`M${78 * way - 16} -54 h32 l-8 13 h-16Z`, "#8a6a3a"),
  ),
]);

const sheet = (x: number, y: number): string =>
  block(x, y, 38, 56, "#fbf0d2") +
  many(3, (i) => line(`M${x + 10 - i * 10} ${y - 48} v${36 - i * 8}`, "#5a4636")) +
  `<rect x="${x - 15}" y="${y - 15}" width="10" height="10" fill="${RED}"/>`;

const notices = building([
  both((way) => block(74 * way, 0, 13, 130, "#7a2c18")),
  block(0, -38, 146, 84, WOOD),
  sheet(-46, -52) + sheet(0, -47) + sheet(46, -55),
  roof(-122, 108, 40, GREEN),
  both((way) => lantern(96 * way, -122)),
  at(-98, 4, 0.85, soldier(BLUE)),
]);

const smithy = building([
  block(0, 0, 170, 112, "#3d2818"),
  both((way) => block(88 * way, 0, 11, 116, WOOD)),
  shape("M-108 -104 L-72 -152 H72 L108 -104 Q0 -96 -108 -104Z", "#c9a04e"),
  many(15, (i) => line(`M${(i - 7) * 9.5} -149 L${(i - 7) * 14} -105`, "#8a6424", 1.5)),
  shape("M-80 0 V-56 L-60 -86 V-168 H-34 V-86 L-14 -56 V0Z", STONE),
  line("M-60 -146 h26 M-60 -124 h26 M-60 -102 h26 M-78 -56 h62", "#5c5046", 1.5),
  `<path d="M-66 -8 V-32 Q-47 -56 -28 -32 V-8Z" fill="#2a0c04"/>${glow(-47, -24, 48)}${at(-47, -8, 0.58, FLAME)}`,
  many(3, (i) => line(`M${30 + i * 18} -90 v30 M${25 + i * 18} -83 h10`, "#d8d4c8", 3.5)),
  block(36, 0, 34, 20, WOOD),
  shape("M2 -46 H66 V-37 L48 -32 L52 -20 H20 L25 -32 Q8 -36 2 -46Z", "#707880"),
  glow(36, -50, 20) + line("M22 -49 H50", "#ffd24a", 4),
]);

const jar = (x: number, y: number, size: number): string =>
  at(
    x,
    y,
    size,
    shape("M-10 0 Q-26 -22 -9 -34 V-40 H9 V-34 Q26 -22 10 0Z", "#7a4a2a") + `<path d="M0 -27 l8 9 l-8 9 l-8 -9Z" fill="${RED}"/>`,
  );

const stall = building([
  block(-8, 0, 160, 112, "#4a2c18"),
  many(4, (i) => block(i * 19 - 74, -46, 16, 40 - (i % 2) * 8, [BLUE, "#e0b050", GREEN, RED][i]!)),
  jar(18, -46, 0.9) + jar(50, -46, 0.75),
  both((way) => block(82 * way - 8, 0, 9, 116, WOOD)),
  block(-8, 0, 176, 42, WOOD) + block(-8, -40, 188, 8, "#c9985a"),
  many(8, (i) => `<path d="M${i * 19 - 84} -156 h19 L${i * 25 - 83} -108 q-12.500 20 -25 0Z" fill="${i % 2 ? "#f2e2b8" : RED}" ${EDGE}/>`),
  line("M-88 -157 H72", "#3a2210", 6),
  line("M114 0 V-170 H88", "#3a2210", 3.5) + shape("M80 -166 H112 V-116 L96 -124 L80 -116Z", BLUE) + sign("市", 96, -135, 27),
  jar(96, 4, 1.1) + jar(-100, 4, 0.9),
]);

/** The alliance's altar, which grows: bare with a cauldron, then with flags, under a roof, under two. */
function altar(grade: number): Picture {
  const cloths = [RED, BLUE, GREEN, "#d8a430"];
  return building([
    grade > 0 ? many(4, (i) => pennant([-82, -56, 56, 82][i]!, -20, i % 3 ? 112 : 84, cloths[i]!, i < 2 ? -1 : 1)) : "",
    many(3, (i) => block(0, -i * 15, 212 - i * 44, 15, grade > 2 ? "#e4dcc8" : STONE)),
    shape("M-26 0 L-17 -45 H17 L26 0Z", RED),
    grade > 1 ? both((way) => block(46 * way, -45, 9, 76, RED)) : "",
    glow(0, -92, 44) + at(0, -84, 0.5, FLAME),
    line("M-16 -47 l3 -14 M16 -47 l-3 -14 M-22 -88 v-10 h7 M22 -88 v-10 h-7", "#3c5a4a", 5),
    shape("M-27 -88 H27 Q28 -58 0 -57 Q-28 -58 -27 -88Z", "#5c8a72") + line("M-23 -78 H23", gold[1], 3),
    grade > 2 ? roof(-146, 54, 24, "#d8a430") : "",
    grade > 1 ? roof(-118, 80, 28, grade > 2 ? "#d8a430" : "#3c4c50") : "",
  ]);
}

const packet = picture(
  46,
  46,
  `<rect x="7" y="2" width="32" height="42" rx="4" fill="${cream}"/>${line("M7 13 Q23 26 39 13", RED)}<circle cx="23" cy="21" r="7" fill="${RED}"/><rect x="20.500" y="18.500" width="5" height="5" fill="${cream}"/>`,
);

export default [
  atlas("ui/legion/atlas/legion", {
    tent,
    stage,
    den,
    notices,
    smithy,
    stall,
    icon_packet: packet,
    plate_building: lacquerPlate(164, 50, 12),
  }),
  ...images("ui/legion", Object.fromEntries([0, 1, 2, 3].map((grade) => [`img_legion_building10_${grade}`, altar(grade)]))),
];
