/** Cards, ribbons, seals and chests of the rows that many rooms show. */
import { atlas, type Picture } from "#content/art/api";
import { goldEdge, mainButton, rect } from "#content/art/kit";
import { between, horizontal, picture, radial, shadow, vertical } from "#content/art/paint";
import { gold, ink, lacquer } from "#content/art/palette";

/** Turns of a key pattern in the four corners of a square. */
function corners(size: number, color: string): string {
  const turn = `<path d="M11 27 V11 H27 M16 22 V16 H22" fill="none" stroke="${color}" stroke-width="1.6" stroke-opacity="0.75"/>`;
  return [0, 90, 180, 270].map((angle) => `<g transform="rotate(${angle} ${size / 2} ${size / 2})">${turn}</g>`).join("");
}

/** A raised sheet of paper. */
export function card(top: string, bottom: string, edge: string, line: number): Picture {
  const box = { x: 3, y: 3, w: 90, h: 90, r: 11 };
  const svg =
    rect(box, `fill="${between(30, 66, top, bottom)}" filter="${shadow({ y: 1.5, blur: 1, opacity: 0.3 })}"`) +
    rect(box, `fill="none" stroke="${edge}" stroke-width="${line}"`) +
    corners(96, edge);
  return picture(96, 96, svg, 30);
}

/** A lacquer banner with a swallow tail. */
export const ribbon = (cloth: readonly string[] = ["#b53c22", lacquer[1]]): Picture =>
  picture(
    120,
    48,
    `<path d="M2 3 H116 L101 23 L116 43 H2 Z" fill="${vertical(...gold)}" filter="${shadow({ y: 2, blur: 1.2, opacity: 0.35 })}"/>` +
      `<path d="M4.5 5.5 H111 L98 23 L111 40.5 H4.5 Z" fill="${vertical(...cloth)}"/>` +
      `<path d="M4.5 5.5 H111 L101 19 H4.5 Z" fill="#ffb08a" fill-opacity="0.13"/>`,
    { left: 12, right: 26, top: 22, bottom: 22 },
  );

/** A lucky cloud in one line: 180 x 72. */
export const luckyCloud =
  "M8 62 H150 M30 62 C6 60 8 32 32 36 C28 10 68 2 74 28 C92 14 118 28 108 46 C126 40 140 52 132 62 M74 28 C78 46 54 52 50 38 C48 30 60 26 62 35 M108 46 C102 56 88 52 91 44 M32 36 C42 38 42 50 33 50 M48 72 H172";

/** Lucky clouds, as a watermark. */
function clouds(): Picture {
  const one = (place: string) =>
    `<path d="${luckyCloud}" transform="${place}" fill="none" stroke="#c8964a" stroke-opacity="0.3" stroke-width="3" stroke-linecap="round"/>`;
  return picture(240, 110, one("translate(62 0)") + one("translate(0 56) scale(0.66)"));
}

/** The edge of a rubbed seal; its words are a label. */
const seal = picture(
  140,
  64,
  rect(
    { x: 3, y: 3, w: 134, h: 58, r: 9 },
    `fill="#fff6e0" fill-opacity="0.88" stroke="#b3261a" stroke-width="4" stroke-dasharray="71 2 38 1.5 96 3"`,
  ) + rect({ x: 9, y: 9, w: 122, h: 46, r: 5 }, `fill="none" stroke="#b3261a" stroke-width="1.5"`),
);

/** A gold button with an inlay of ink, on which prices of any colour can be read. */
function priceButton(): Picture {
  const { width, height, svg, borders } = mainButton(172, 80);
  const inlay = { x: 16, y: 16, w: width - 32, h: height - 32, r: 17 };
  return picture(width, height, svg + rect(inlay, `fill="${vertical(ink[1], "#33190f")}" stroke="#8a5420" stroke-width="1.5"`), borders);
}

/** A lacquer coffer with gold bands; an open one has been emptied. */
function chest(open: boolean): Picture {
  const edge = `stroke="#3a1408" stroke-width="2" stroke-linejoin="round"`;
  const brass = `fill="${vertical(...gold)}" ${edge}`;
  const wood = `fill="${open ? vertical("#96604a", "#5c3426") : vertical("#d04a2a", "#7a1a0e")}" ${edge}`;
  const lid = open
    ? `<path d="M13 36 L8 14 Q9 7 18 7 H62 Q71 7 72 14 L67 36 Z" ${brass}/><path d="M18 33 L14 14 H66 L62 33 Z" fill="#5c3426"/><path d="M14 32 H66 L72 41 H8 Z" fill="#24120a" ${edge}/>`
    : `<path d="M7 40 V29 Q7 13 23 13 H57 Q73 13 73 29 V40 Z" ${wood}/><path d="M13 26 Q14 18 24 18 H56 Q66 18 67 26 Z" fill="#fff" fill-opacity="0.2"/>` +
      `<path d="M17 40 V14.5 L25 13 V40 Z M55 40 V13 L63 14.5 V40 Z" ${brass}/>`;
  const svg =
    `<g filter="${shadow({ y: 2, blur: 1.5 })}">${lid}<path d="M8 40 H72 L70 68 H10 Z" ${wood}/>` +
    `<path d="M17 40 H25 V68 H17 Z M55 40 H63 V68 H55 Z" ${brass}/><path d="M5 37 H75 V44 H5 Z M7 65 H73 V72 H7 Z" ${brass}/>` +
    `<circle cx="40" cy="45" r="10" ${brass}/><rect x="36.5" y="41.5" width="7" height="7" fill="#3a1408"/></g>`;
  return picture(80, 80, svg);
}

/** A small plate for a number. */
function tag(tones: readonly string[]): Picture {
  const box = { x: 0, y: 0, w: 48, h: 30, r: 15 };
  return picture(48, 30, rect(box, `fill="${vertical(...tones)}"`) + goldEdge(box, 2), { left: 16, right: 16, top: 14, bottom: 14 });
}

/** Nearly white, to be tinted in a quality's colour. */
const tinted = (size: number, radius: number, tones: readonly string[]): Picture =>
  picture(size, size, rect({ x: 0, y: 0, w: size, h: size, r: radius }, `fill="${vertical(...tones)}"`), radius);

export default [
  atlas("common/atlas/common", { icon_chest_off01: chest(false), icon_chest_on01: chest(true) }),
  atlas("common/atlas/families", {
    card: card("#fffaec", "#f5e7c6", "#c4a066", 2),
    card_lit: card("#fff6d2", "#fbdc96", "#d98f22", 3),
    ribbon: ribbon(),
    clouds: clouds(),
    seal,
    disc: picture(60, 60, `<circle cx="30" cy="30" r="27" fill="#fff6e0" filter="${shadow({ y: 1, blur: 1 })}"/>`),
    btn_price: priceButton(),
    tag_dark: tag(ink),
    tag_red: tag(["#c8452a", lacquer[1]]),
    wash: picture(120, 36, `<rect width="120" height="36" fill="${horizontal(["#d9b46e", 0, 0.42], ["#d9b46e", 1, 0])}"/>`),
    halo: picture(
      96,
      96,
      `<circle cx="48" cy="48" r="48" fill="${radial(["#e9b24c", 0, 0.7], ["#e9b24c", 0.6, 0.35], ["#e9b24c", 1, 0])}"/>`,
    ),
    tint_plate: tinted(44, 9, ["#e6e6e6", "#8c8c8c"]),
    tint_bar: tinted(16, 7, ["#ffffff", "#d0d0d0"]),
  }),
];
