import { atlas, images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { horizontal, mix, picture, vertical } from "#content/art/paint";
import { at, many } from "#content/art/placing";
import { aura, monsters } from "./monsters";
import { guard, rival, trader } from "./people";

const LINE = `stroke="#22130c" stroke-width="4" stroke-linejoin="round" stroke-linecap="round"`;
const BRASS = vertical("#fff0b8", "#e3b355", "#a8702a");

/** A stone door that stands ajar, with light behind it. */
function room(stone: string, light: string, roof: string): Picture {
  const leaf = `<path d="M130 170 L232 186 V428 L130 440Z" fill="${horizontal(mix(stone, "#000000", 0.45), stone)}" ${LINE}/>${many(12, (i) => `<circle cx="${152 + (i % 3) * 24}" cy="${[212, 246, 366, 400][Math.floor(i / 3)]}" r="6" fill="${BRASS}"/>`)}<circle cx="204" cy="310" r="15" fill="none" stroke="#e3b355" stroke-width="6"/>`;
  return picture(
    520,
    480,
    `${aura(260, 270, 210, light)}<rect x="130" y="160" width="260" height="282" fill="${horizontal(light, "#fffbe8", light)}"/>${leaf}<g transform="translate(520 0) scale(-1 1)">${leaf}</g>` +
      `<g fill="${vertical(stone, mix(stone, "#000000", 0.45))}" ${LINE}><path d="M88 442 V124 H432 V442 H388 V172 H132 V442Z"/><path d="M72 440 H448 V458 H72Z M50 458 H470 V476 H50Z"/></g>` +
      `<path d="M${many(11, (i) => `${i ? "L" : ""}${108 + i * 28} 158 v-20 h16 v12 h-7 v8 `)}" fill="none" stroke="#e3b355" stroke-width="3"/>` +
      `<path d="M40 92 Q104 100 134 50 H386 Q416 100 480 92 Q466 128 432 128 H88 Q54 128 40 92Z" fill="${vertical(mix(roof, "#ffffff", 0.2), mix(roof, "#000000", 0.3))}" ${LINE}/>${many(11, (i) => `<path d="M${150 + i * 22} 56 L${110 + i * 30} 124" stroke="#22130c" stroke-width="2" opacity=".5"/>`)}<path d="M122 34 L136 52 H384 L398 34" fill="none" stroke="#e3b355" stroke-width="9" stroke-linecap="round"/>` +
      `<path d="M234 430 L190 476 H330 L286 430Z" fill="${light}" opacity=".55"/>`,
  );
}

function chest(wood: string, metal: string, light: string): Picture {
  return picture(
    200,
    190,
    `${aura(100, 96, 94, light, 0.8)}<g fill="${vertical(mix(wood, "#ffffff", 0.15), mix(wood, "#000000", 0.35))}" ${LINE}><path d="M22 108 H178 V178 H22Z"/><path d="M20 108 V84 Q20 50 56 50 H144 Q180 50 180 84 V108Z"/></g>` +
      `<g fill="${metal}" stroke="#22130c" stroke-width="2.5" stroke-linejoin="round"><path d="M46 50 H62 V178 H46Z M138 50 H154 V178 H138Z"/><path d="M17 102 H183 V114 H17Z M18 168 H182 V182 H18Z"/><circle cx="100" cy="112" r="23"/></g><path d="M100 102 a6 6 0 0 1 3 11 l3 12 H94 l3 -12 a6 6 0 0 1 3 -11" fill="#22130c"/>` +
      [
        [34, 40],
        [170, 30],
        [112, 22],
      ]
        .map(([x, y]) => at(x!, y!, 1, `<path d="M0 -12 L3 -3 L12 0 L3 3 L0 12 L-3 3 L-12 0 L-3 -3Z" fill="#fffbe8"/>`))
        .join(""),
  );
}

const shelf = (color: string): Picture =>
  picture(
    606,
    300,
    `<rect x="2" y="2" width="602" height="296" rx="16" fill="${horizontal(color, mix(color, "#140a08", 0.6))}" stroke="#a8702a" stroke-width="4"/><rect x="10" y="10" width="586" height="280" rx="10" fill="none" stroke="#ffe7b0" opacity=".3"/>`,
  );

export default [
  ...images("char/monster", {
    monster_10001: monsters.rat(),
    monster_10002: monsters.bat(),
    monster_10003: monsters.wolf(),
    monster_10011: guard("clay", "#d8a070"),
    monster_10012: monsters.lion(),
    monster_10013: guard("gold", "#ffe08a"),
    monster_10021: monsters.spider(),
    monster_10022: monsters.snake(),
    monster_10023: monsters.fox(),
  }),
  ...images("ui/dungeon", {
    pic_palace_trader: trader(),
    pic_palace_rival: rival(),
    pic_palace_room01: room("#9a8a70", "#d0f0a0", "#4c5a44"),
    pic_palace_room02: room("#a8553a", "#ffd870", "#c8962c"),
    pic_palace_room03: room("#70609a", "#ffa0f0", "#3a2a5a"),
    bg_palace_box01: shelf("#35595a"),
    bg_palace_box02: shelf("#7a3418"),
  }),
  atlas("ui/dungeon/atlas/dungeon", {
    icon_palace_box01: chest("#3f6a78", vertical("#ffffff", "#9aacb8"), "#c8f0f0"),
    icon_palace_box02: chest("#b8381f", BRASS, "#ffd870"),
    chevron: picture(44, 64, `<path d="M6 4 L40 32 L6 60 L16 32Z" fill="${BRASS}" ${LINE}/>`),
    bundle: picture(40, 40, icon("swap-bag", { size: 40, color: "#7a3a16" })),
  }),
];
