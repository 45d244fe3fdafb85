import { atlas, images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { horizontal, mix, picture, radial, vertical } from "#content/art/paint";
import { at, many } from "#content/art/placing";

const LINE = `stroke="#22130c" stroke-width="4" stroke-linejoin="round" stroke-linecap="round"`;
const BRASS = vertical("#fff0b8", "#e3b355", "#a8702a");

const aura = (x: number, y: number, r: number, color: string, opacity = 0.6): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r}" fill="${radial([color, 0, opacity], [color, 1, 0])}"/>`;

/** A beast in its own glow, with a dark edge that sets it off from any ground. */
function monster(symbol: string, light: string, shade: string): Picture {
  const place = { x: 30, y: 46, size: 340 };
  return picture(
    400,
    400,
    aura(200, 210, 190, light) +
      `<g stroke="#160c08" stroke-width="24" stroke-linejoin="round">${icon(symbol, { ...place, color: "#160c08" })}</g>` +
      icon(symbol, { ...place, color: vertical(light, shade) }),
  );
}

const eyes = (x: number, y: number, apart: number, color: string): string =>
  [-apart, apart]
    .map((by) => `${aura(x + by, y, 20, color, 0.9)}<ellipse cx="${x + by}" cy="${y}" rx="8" ry="4" fill="#fffbe0"/>`)
    .join("");

/** A guard of the tombs in plated armour, with his halberd. */
function guard(light: string, shade: string, plume: string): Picture {
  const fill = `fill="${vertical(light, shade)}" ${LINE}`;
  const plates = many(
    28,
    (i) =>
      `<rect x="${151 + (i % 7) * 14}" y="${168 + Math.floor(i / 7) * 19}" width="13" height="17" rx="4" fill="${light}" stroke="${shade}" stroke-width="2"/>`,
  );
  return picture(
    400,
    400,
    aura(200, 210, 190, light) +
      `<path d="M140 150 Q84 270 96 366 H304 Q316 270 260 150Z" fill="${plume}" ${LINE}/><path d="M90 390 V50" stroke="#22130c" stroke-width="13"/><path d="M90 388 V50" stroke="#8a5628" stroke-width="6"/><path d="M90 6 L102 52 H78Z M86 62 H40 L22 76 H74 L86 110Z" fill="#dfe6e8" ${LINE}/>` +
      `<path d="M158 310 V370 L138 388 H190 V310Z M242 310 V370 L262 388 H210 V310Z" ${fill}/><path d="M150 250 L128 330 Q200 346 272 330 L250 250Z" ${fill}/><path d="M200 262 V338 M140 292 Q200 306 260 292" fill="none" ${LINE}/>` +
      `<path d="M146 154 L112 196 L88 204 V230 L128 226 L152 200Z M254 154 L290 214 L262 262 L244 246 L260 216Z" ${fill}/><circle cx="90" cy="216" r="16" ${fill}/><path d="M144 146 H256 L252 254 H148Z" ${fill}/>${plates}` +
      `<path d="M166 142 Q120 136 112 184 L152 186Z M234 142 Q280 136 288 184 L248 186Z" ${fill}/><rect x="144" y="244" width="112" height="20" rx="6" fill="${plume}" ${LINE}/><circle cx="200" cy="254" r="15" ${fill}/>` +
      `<path d="M200 50 Q196 10 244 18 Q218 26 212 52Z" fill="${plume}" ${LINE}/><path d="M156 146 V96 Q160 48 200 46 Q240 48 244 96 V146 Q200 162 156 146Z" ${fill}/><path d="M172 98 H228 V130 Q200 156 172 130Z" fill="#22130c"/><path d="M152 94 Q200 78 248 94" fill="none" ${LINE}/>` +
      eyes(200, 112, 14, "#70f0e0"),
  );
}

/** Seen from the front: `half` is its left side, which is mirrored, and `over` what has no twin. */
const beast = (glow: string, half: string, over = ""): Picture =>
  picture(400, 400, `${aura(200, 210, 190, glow)}${half}<g transform="translate(400 0) scale(-1 1)">${half}</g>${over}`);
const hide = (light: string, shade: string): string => `fill="${vertical(light, shade)}" ${LINE}`;

const bat = beast(
  "#b8a8d8",
  `<path d="M176 170 Q130 70 70 66 Q14 130 8 250 Q44 206 66 262 Q100 212 124 280 Q150 236 180 262Z" ${hide("#8a70b8", "#3c2c58")}/><path d="M70 68 L66 260 M70 68 L124 278" fill="none" ${LINE}/><path d="M186 290 l-8 36 -12 8 M178 326 l6 14" fill="none" ${LINE}/>` +
    `<path d="M200 132 H186 L158 84 Q146 130 160 170 Q162 190 174 198 Q150 270 200 304" ${hide("#7a6888", "#3a2c48")}/><path d="M182 190 l6 20 6 -18Z" fill="#fff"/>`,
  eyes(200, 162, 18, "#ff5040"),
);

const wolf = beast(
  "#b8d8f0",
  `<path d="M140 280 Q76 310 92 366 L74 388 H150Z" ${hide("#8098a8", "#3c4c5c")}/><path d="M200 210 L180 150 H130 L96 214 L116 212 L100 262 L124 254 L132 300 L142 366 L126 390 H186 L190 340 H200" ${hide("#a8bcc8", "#4c6478")}/><path d="M200 210 H146 L150 270 L168 262 L176 306 L188 296 L200 328" ${hide("#ffffff", "#b8c8d4")}/>` +
    `<path d="M200 76 H172 L128 22 L122 104 L96 156 L122 156 L110 186 L164 200 Q176 246 200 248" ${hide("#c8d8e0", "#64788c")}/><path d="M137 52 L136 98 L160 82Z M144 124 L188 144 L158 150Z M200 172 H184 L200 194Z M200 206 L172 200 Q180 236 200 236Z" fill="#22130c"/><path d="M177 201 l6 22 7 -19Z" fill="#fff"/>`,
  eyes(200, 140, 34, "#ffd040"),
);

const lion = beast(
  "#c8dcc8",
  `<path d="M200 358 H70 V392 H200" ${hide("#8a9488", "#4c564c")}/><path d="M140 260 Q84 290 96 358 H150Z" ${hide("#90a898", "#4c6a5c")}/><path d="M200 190 H132 Q118 260 136 326 Q116 340 122 360 H186 V310 H200" ${hide("#b8ccb8", "#5c7a6c")}/>` +
    many(7, (i) =>
      at(
        200 - Math.sin(0.25 + i * 0.38) * 88,
        138 - Math.cos(0.25 + i * 0.38) * 88,
        1,
        `<circle r="25" ${hide("#90a898", "#4c6a5c")}/><path d="M-10 4 a11 11 0 1 1 12 7 a6 6 0 0 1 -2 -12" fill="none" stroke="#22130c" stroke-width="3"/>`,
      ),
    ) +
    `<path d="M200 66 Q128 66 124 140 Q122 220 200 226" ${hide("#d8e8d4", "#88a494")}/><path d="M144 104 Q170 96 190 120 M200 142 Q172 138 178 160 H200" fill="none" ${LINE}/><path d="M200 174 L150 168 Q158 208 200 208Z" fill="#5e140d" ${LINE}/><path d="M160 171 l8 22 8 -20Z" fill="#fff"/><circle cx="166" cy="128" r="14" fill="#22130c"/>`,
  `${eyes(200, 128, 34, "#ff8030")}<circle cx="200" cy="256" r="19" fill="${BRASS}" ${LINE}/>`,
);

const snake = beast(
  "#b0f090",
  many(3, (i) => `<path d="M200 ${330 - i * 36} H${96 + i * 26} a30 30 0 0 0 0 60 H200" ${hide("#70c860", "#1c6a4c")}/>`) +
    `<path d="M200 50 Q104 60 112 140 Q120 196 170 232 V290 H200" ${hide("#58b058", "#1c6a4c")}/><path d="M200 130 H166 Q170 200 184 236 V290 H200" ${hide("#f8f0b0", "#c0c070")}/><path d="M172 178 H200 M178 206 H200 M184 234 H200 M184 262 H200" ${LINE}/><circle cx="142" cy="146" r="12" fill="#f8f0b0" ${LINE}/>` +
    `<path d="M200 58 Q156 60 154 100 Q166 160 200 164" ${hide("#a0e880", "#3c9050")}/><path d="M200 122 L170 116 Q180 152 200 152Z" fill="#5e140d"/><path d="M175 117 l6 26 6 -24Z" fill="#fff"/><path d="M162 84 L192 100 L168 104Z" fill="#22130c"/>`,
  `${eyes(200, 96, 24, "#ffd040")}<path d="M200 140 V184 l-9 14 M200 184 l9 14" fill="none" stroke="#e0302c" stroke-width="5" stroke-linecap="round"/>`,
);

const fox = picture(
  400,
  400,
  aura(200, 210, 190, "#ff90d0") +
    many(
      9,
      (i) =>
        `<path transform="rotate(${(i - 4) * 23} 200 270)" d="M200 290 Q146 170 190 110 Q204 90 196 74 Q256 150 200 290Z" fill="${vertical("#e0409a", ["#fff0f4", 0.4], "#d8b0d0")}" ${LINE}/>`,
    ) +
    `<g fill="${vertical("#ffffff", "#e0c4dc")}" ${LINE}><path d="M168 240 Q112 330 138 386 H262 Q288 330 232 240Z"/><path d="M176 310 L170 388 H196 L198 320 M224 310 L230 388 H204 L202 320"/><path d="M160 186 L146 116 L188 160 H212 L254 116 L240 186 L264 218 Q228 236 200 274 Q172 236 136 218Z"/></g>` +
    `<path d="M157 138 L166 174 L178 162Z M243 138 L234 174 L222 162Z M200 170 l8 16 -8 16 -8 -16Z M160 200 Q182 200 190 222 Q168 220 160 200Z M240 200 Q218 200 210 222 Q232 220 240 200Z" fill="#d0206a"/><path d="M191 258 H209 L200 272Z" fill="#22130c"/>`,
);

/** A man in a wide hat, 360 x 420; `load` is what he carries on his back, `held` what he has in his hand. */
const wanderer = (cloth: string, face: string, load: string, held: string): string =>
  `${load}<path d="M146 380 V408 H118 Q120 394 132 380Z M214 380 V408 H242 Q240 394 228 380Z" fill="#3a2a22" ${LINE}/>` +
  `<g fill="${vertical(mix(cloth, "#ffffff", 0.15), mix(cloth, "#000000", 0.35))}" ${LINE}><path d="M140 166 H220 Q252 280 258 384 Q180 400 102 384 Q108 280 140 166Z"/><path d="M142 168 Q104 196 70 236 L90 290 Q124 270 140 236Z M218 168 Q268 210 258 280 L196 284 L204 246 L226 238Z"/></g>` +
  `<path d="M158 168 L184 212 M204 168 L160 250" stroke="#f0dfb8" stroke-width="9"/><path d="M124 258 H198 V278 H120Z M160 278 l-6 54 16 -4 6 -50" fill="#c8351f" ${LINE}/>` +
  `<g fill="#f3c493" ${LINE}><circle cx="194" cy="266" r="14"/><circle cx="70" cy="250" r="14"/><ellipse cx="180" cy="130" rx="42" ry="44"/></g>${face}` +
  `<path d="M84 112 Q146 84 180 36 Q214 84 276 112 Q180 128 84 112Z" fill="${vertical("#f7dc8e", "#b9843a")}" ${LINE}/><path d="M180 40 L134 116 M180 40 V118 M180 40 L226 116" stroke="#96652f" stroke-width="2"/>${held}`;

const trader = wanderer(
  "#3f7a68",
  `<path d="M154 136 q8 -8 16 0 M190 136 q8 -8 16 0" fill="none" ${LINE}/><path d="M180 148 Q160 146 150 166 Q168 162 170 158 Q168 186 180 204 Q192 186 190 158 Q192 162 210 166 Q200 146 180 148Z" fill="#f6f0e0" stroke="#22130c" stroke-width="2.5"/>`,
  `<rect x="190" y="96" width="132" height="206" rx="8" fill="${horizontal("#a9733c", "#5e3618")}" ${LINE}/>${many(3, (i) => `<path d="M190 ${148 + i * 52} H322" ${LINE}/><circle cx="294" cy="${174 + i * 52}" r="7" fill="${BRASS}"/>`)}<rect x="214" y="62" width="118" height="34" rx="17" fill="#b8492c" ${LINE}/><g fill="#e9a845" ${LINE}><circle cx="330" cy="250" r="20"/><circle cx="330" cy="222" r="12"/></g>`,
  `${aura(62, 312, 62, "#ffb84a", 0.9)}<path d="M64 256 V362" ${LINE}/><ellipse cx="64" cy="312" rx="28" ry="33" fill="${radial("#fff0b0", "#e8502a")}" ${LINE}/><path d="M52 279 H76 M52 345 H76" stroke="#22130c" stroke-width="8"/>`,
);

const rival = wanderer(
  "#4a3a62",
  `<path d="M154 128 l16 6 M206 128 l-16 6" ${LINE}/><path d="M139 142 H221 Q214 172 180 186 Q146 172 139 142Z" fill="#2c2434" ${LINE}/>`,
  `<path d="M140 166 Q300 170 334 370 L230 384Z" fill="#8a2418" ${LINE}/>`,
  `<path d="M60 234 L36 96 Q40 56 62 44 L80 232Z" fill="${horizontal("#ffffff", "#9ab0b8")}" ${LINE}/><path d="M48 238 L94 230" stroke="#e3b355" stroke-width="10" stroke-linecap="round"/>`,
);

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
    monster_10001: monster("rat", "#d8c0a0", "#6e5644"),
    monster_10002: bat,
    monster_10003: wolf,
    monster_10011: guard("#d8a070", "#7a4a2c", "#5e4434"),
    monster_10012: lion,
    monster_10013: guard("#ffe08a", "#a8702a", "#a8351f"),
    monster_10021: monster("hanging-spider", "#ff8a9a", "#6a2060"),
    monster_10022: snake,
    monster_10023: fox,
  }),
  ...images("ui/dungeon", {
    pic_palace_trader: picture(360, 420, aura(180, 230, 180, "#ffd890", 0.45) + trader),
    pic_palace_rival: picture(190, 220, at(0, 0, 0.52, rival)),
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
