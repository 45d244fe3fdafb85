/** The parts every screen is made of: plates, frames, buttons, cells. Sizes are design units. */
import type { Borders, Picture } from "./api";
import { icon } from "./icons";
import { between, diagonal, horizontal, mix, picture, radial, shadow, vertical } from "./paint";
import { brown, cream, gold, ink, lacquer, paperTones, qualityColor, rainbow } from "./palette";

/** Room around raised parts for their shadow, the same on all sides so that centres stay centres. */
export const margin = 6;

interface Rect {
  x: number;
  y: number;
  w: number;
  h: number;
  r: number;
}

/** A rounded rectangle with any further attributes. */
export function rect({ x, y, w, h, r }: Rect, attributes: string): string {
  return `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" ${attributes}/>`;
}

function inset(box: Rect, by: number): Rect {
  return { x: box.x + by, y: box.y + by, w: box.w - 2 * by, h: box.h - 2 * by, r: Math.max(0, box.r - by) };
}

function side(x: number, y = x): Borders {
  return { left: x, top: y, right: x, bottom: y };
}

/** A gold line just inside a box. Its gradient leaves out the corners, so the box can be stretched. */
export function goldEdge(box: Rect, width = 3): string {
  const top = box.y + Math.min(box.r, box.h / 3);
  const bottom = box.y + box.h - Math.min(box.r, box.h / 3);
  return rect(inset(box, width / 2), `fill="none" stroke="${between(top, bottom, ...gold)}" stroke-width="${width}"`);
}

/** Lacquer with a gold edge in any rounded shape: name plates, the power plate. */
export function lacquerPlate(width = 120, height = 64, radius = height / 2): Picture {
  const box = { x: margin, y: margin, w: width - 2 * margin, h: height - 2 * margin, r: radius - margin };
  const svg =
    rect(box, `fill="${vertical(...lacquer)}" filter="${shadow()}"`) +
    rect(
      { ...inset(box, 5), h: (box.h - 10) * 0.45, r: Math.max(4, box.r - 5) },
      `fill="${vertical(["#ffb08a", 0, 0.2], ["#ffb08a", 1, 0.02])}"`,
    ) +
    goldEdge(box, 4);
  return picture(width, height, svg, side(Math.min(radius + 2, width / 2 - 2), height / 2 - 2));
}

/** The plate behind a dialog's title: wide above, narrow below. */
export function titlePlate(): Picture {
  const [w, h] = [200, 84];
  const shape = (d: number) =>
    `M${margin + d * 1.25} ${margin + d} H${w - margin - d * 1.25} L${w - margin - 21 - d * 0.75} ${h - margin - d} H${margin + 21 + d * 0.75} Z`;
  const svg =
    `<path d="${shape(0)}" fill="${vertical(...gold)}" filter="${shadow()}"/>` +
    `<path d="${shape(4)}" fill="${vertical(...lacquer)}"/>` +
    `<path d="${shape(8)}" fill="none" stroke="#f0b070" stroke-opacity="0.28" stroke-width="1.2"/>`;
  return picture(w, h, svg, { left: 44, top: 30, right: 44, bottom: 30 });
}

/** Ink with a fine gold line: the outside of dialogs. With `inside`, paper fills it. */
export function inkFrame(inside: "paper" | "none" | "dark" = "paper", size = 128): Picture {
  const box = { x: margin, y: margin, w: size - 2 * margin, h: size - 2 * margin, r: 24 };
  const [top, bottom] = [margin + 30, size - margin - 30];
  const inner = { ...inset(box, 11), r: 15 };
  const fill = inside === "dark" ? between(top, bottom, "#4a352a", "#2a1b14") : between(top, bottom, ...paperTones);
  const body =
    inside === "none"
      ? rect(inset(box, 5.5), `fill="none" stroke="${between(top, bottom, ...ink)}" stroke-width="11" filter="${shadow()}"`)
      : rect(box, `fill="${between(top, bottom, ...ink)}" filter="${shadow()}"`);
  const content =
    inside === "none"
      ? ""
      : rect(inner, `fill="${fill}"`) +
        rect(inset(inner, 0.75), `fill="none" stroke="${inside === "dark" ? "#000" : "#8a6238"}" stroke-opacity="0.4" stroke-width="1.5"`);
  return picture(size, size, body + goldEdge(inset(box, 1.5), 3) + content, 42);
}

/** A sheet of rice paper without a frame. */
export function paper(size = 64, radius = 10): Picture {
  const box = { x: 0, y: 0, w: size, h: size, r: radius };
  const svg =
    rect(box, `fill="${between(16, size - 16, ...paperTones)}"`) +
    rect(inset(box, 1), `fill="none" stroke="#b99a63" stroke-opacity="0.75" stroke-width="2"`);
  return picture(size, size, svg, 16);
}

/** A flat panel: sections on paper, dark strips on ink. */
export function panel(fill: string, edge: string, { size = 48, radius = 10, line = 2, opacity = 1 } = {}): Picture {
  const box = { x: 0, y: 0, w: size, h: size, r: radius };
  const svg =
    rect(inset(box, line / 2), `fill="${fill}" fill-opacity="${opacity}"`) +
    (line ? rect(inset(box, line / 2), `fill="none" stroke="${edge}" stroke-width="${line}"`) : "");
  return picture(size, size, svg, radius + 4);
}

/** A glossy pill in three tones, light to dark. */
export function pillButton(tones: readonly string[], edge = brown, width = 212, height = 78): Picture {
  const box = { x: margin, y: margin, w: width - 2 * margin, h: height - 2 * margin, r: (height - 2 * margin) * 0.38 };
  const gloss = { ...inset(box, 5), h: (box.h - 10) * 0.5, r: (box.h - 10) * 0.25 };
  const svg =
    rect(box, `fill="${edge}" filter="${shadow()}"`) +
    rect(inset(box, 3), `fill="${vertical(...tones)}"`) +
    rect(inset(box, 4), `fill="none" stroke="#fff4d0" stroke-opacity="0.35" stroke-width="1.5"`) +
    rect(gloss, `fill="${vertical(["#ffffff", 0, 0.3], ["#ffffff", 1, 0.16])}"`);
  return picture(width, height, svg, side(Math.round(box.r + margin + 4), Math.floor(height / 2) - 2));
}

/** Gold: does or claims. */
export const mainButton = (width?: number, height?: number) => pillButton(["#f7cf74", "#e9a845", "#b9702a"], brown, width, height);
/** Green: goes elsewhere or cancels. */
export const secondButton = (width?: number, height?: number) => pillButton(["#b5d3c3", "#8db8a5", "#4f8a76"], "#4a2c16", width, height);
/** Red: sells or gives up. */
export const redButton = (width?: number, height?: number) => pillButton(["#b8492c", "#9c2c18", "#6e170a"], "#451309", width, height);
/** Grey: can't be pressed. */
export const greyButton = (width?: number, height?: number) => pillButton(["#d3c8b6", "#aa9d89", "#7c6f5e"], "#4c4035", width, height);

/** A lacquer disc with a gold edge, with a symbol when one is named. */
export function roundButton(diameter = 76, symbol = "", tones: readonly string[] = lacquer): Picture {
  const size = diameter + 2 * margin;
  const c = size / 2;
  const edge = Math.max(3.5, diameter * 0.054);
  const r = diameter / 2;
  const svg =
    `<circle cx="${c}" cy="${c}" r="${r}" fill="${vertical(...gold)}" filter="${shadow()}"/>` +
    `<circle cx="${c}" cy="${c}" r="${r - edge}" fill="${vertical(...tones)}"/>` +
    `<circle cx="${c}" cy="${c}" r="${r - edge - 0.75}" fill="none" stroke="#3a0c06" stroke-opacity="0.45" stroke-width="1.5"/>` +
    `<ellipse cx="${c}" cy="${c - r * 0.42}" rx="${r * 0.66}" ry="${r * 0.36}" fill="${vertical(["#ffc9a0", 0, 0.2], ["#ffc9a0", 1, 0])}"/>` +
    (symbol && icon(symbol, { x: c - r * 0.6, y: c - r * 0.6, size: r * 1.2, color: cream }));
  return picture(size, size, svg);
}

/** A disc with strokes drawn on it, in a square of 100: close, plus, minus, back. */
export function signButton(path: string, diameter = 58): Picture {
  const { width, height, svg } = roundButton(diameter);
  const scale = diameter / 100;
  const stroke = (color: string, w: number, dy: number) =>
    `<path d="${path}" transform="translate(${margin} ${margin + dy}) scale(${scale})" fill="none" stroke="${color}" stroke-width="${w}" stroke-linecap="round" stroke-linejoin="round"/>`;
  return { width, height, svg: svg + stroke("#3a0c06", 12, 1.5) + stroke(cream, 11, 0) };
}

/** Its colour, with this much ink above and below. */
function cellFill(quality: number, height: number, above: number, below: number): string {
  if (quality >= 10) return diagonal(...rainbow.map((color) => mix(color, "#2a1018", 0.34)));
  const color = qualityColor(quality);
  return between(0, height, mix(color, "#2b1a14", above), mix(color, "#2b1a14", below));
}

function cell(width: number, height: number, radius: number, quality: number, edge: number, fill: string): string {
  const box = { x: 0, y: 0, w: width, h: height, r: radius };
  const inner = inset(box, edge);
  const bright = quality >= 10 ? "#ffe0f4" : mix(qualityColor(quality), "#ffffff", 0.12);
  return (
    rect(inset(box, 0.5), `fill="${vertical(...gold)}"`) +
    rect(inner, `fill="${fill}"`) +
    rect(inset(inner, 1), `fill="none" stroke="${bright}" stroke-opacity="${quality ? 0.75 : 0.3}" stroke-width="2"`)
  );
}

/** One to three small gold stars for the highest equipment qualities. */
function rankStars(quality: number, width: number): string {
  const count = Math.max(0, quality - 10);
  return Array.from({ length: count }, (_, i) => star(width / 2 + (i - (count - 1) / 2) * 18, 13, 8.5, "#ffe27a", "#5a2d12")).join("");
}

/** The cell behind an item, 110 square: bright behind the thing, dark behind its count. */
export function itemFrame(quality: number, size = 110): Picture {
  return picture(size, size, cell(size, size, size * 0.1, quality, 3, cellFill(quality, size, 0.1, 0.62)) + rankStars(quality, size), 22);
}

/** The tall card behind a general, 116 x 156. */
export function generalCard(quality: number, width = 116, height = 156): Picture {
  const foot = rect(
    { x: 5, y: height * 0.66, w: width - 10, h: height * 0.34 - 5, r: 7 },
    `fill="${vertical(["#140a08", 0, 0], ["#140a08", 1, 0.5])}"`,
  );
  const shade = rect(
    { x: 3.5, y: 3.5, w: width - 7, h: height - 7, r: 8.5 },
    `fill="${radial(["#140a08", 0, 0.34], ["#140a08", 0.55, 0.16], ["#140a08", 1, 0])}"`,
  );
  return picture(width, height, cell(width, height, 12, quality, 3.5, cellFill(quality, height, 0.44, 0.6)) + shade + foot, 24);
}

export function redDot(diameter = 22): Picture {
  const c = diameter / 2;
  const svg =
    `<circle cx="${c}" cy="${c}" r="${c - 0.5}" fill="#fff6ea"/>` +
    `<circle cx="${c}" cy="${c}" r="${c - 2.7}" fill="${vertical("#f2452c", "#cf1f12")}"/>`;
  return picture(diameter, diameter, svg);
}

/** A red pill for a count. */
export function badge(width = 40, height = 30): Picture {
  const box = { x: 0.5, y: 0.5, w: width - 1, h: height - 1, r: height / 2 };
  const svg = rect(box, `fill="#fff6ea"`) + rect(inset(box, 2.4), `fill="${vertical("#f2452c", "#bd1a10")}"`);
  return picture(width, height, svg, side(height / 2, height / 2 - 1));
}

/** The groove of a progress bar. */
export function barGroove(height = 22): Picture {
  const box = { x: 0, y: 0, w: 48, h: height, r: height / 2 };
  const svg = rect(box, `fill="${vertical(...gold)}"`) + rect(inset(box, 2), `fill="${vertical("#1c100b", "#46302a")}"`);
  return picture(48, height, svg, side(height / 2 + 1, Math.floor(height / 2) - 1));
}

/** What fills the groove. */
export function bar(tones: readonly string[], height = 16): Picture {
  const box = { x: 0, y: 0, w: 40, h: height, r: height / 2 };
  const svg =
    rect(box, `fill="${vertical(...tones)}"`) +
    rect({ x: 4, y: 2, w: 32, h: height * 0.32, r: height * 0.16 }, `fill="#fff" fill-opacity="0.38"`);
  return picture(40, height, svg, side(height / 2 + 1, Math.floor(height / 2) - 1));
}

/** A key that stands out from the paper, on a darker foot. */
export function raisedPlate(top: string, bottom: string, edge: string): Picture {
  const box = { x: 0, y: 0, w: 52, h: 52, r: 11 };
  const face = { x: 2, y: 2, w: 48, h: 45, r: 9 };
  return picture(52, 52, rect(box, `fill="${edge}"`) + rect(face, `fill="${between(16, 36, top, bottom)}"`), 16);
}

export function tab(chosen: boolean): Picture {
  return chosen ? panel("#fffaf0", "#bd4408", { size: 52, radius: 11, line: 4 }) : raisedPlate("#f3dcab", "#e2bf84", "#96652f");
}

/** A line that fades out at both ends. */
export function fadingLine(color: string, width = 240, height = 3): Picture {
  return picture(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="${horizontal([color, 0, 0], [color, 0.2], [color, 0.8], [color, 1, 0])}"/>`,
  );
}

/** A five-pointed star. */
export function star(x: number, y: number, r: number, fill: string, edge = "none", line = 1.5): string {
  const points = Array.from({ length: 10 }, (_, i) => {
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    const radius = i % 2 ? r * 0.48 : r;
    return `${(x + radius * Math.cos(angle)).toFixed(2)},${(y + radius * Math.sin(angle)).toFixed(2)}`;
  });
  return `<polygon points="${points.join(" ")}" fill="${fill}" stroke="${edge}" stroke-width="${line}" stroke-linejoin="round"/>`;
}

/** Lettering in one of the two fonts, centred on x, standing on y. */
export function lettering(
  text: string,
  place: { x: number; y: number; size: number; fill: string; title?: boolean; edge?: string; line?: number },
): string {
  const { x, y, size, fill, title = true, edge, line = 4 } = place;
  const font = title ? `font-family="Ma Shan Zheng"` : `font-family="Noto Serif SC" font-weight="600"`;
  const attributes = `x="${x}" y="${y}" font-size="${size}" text-anchor="middle" ${font}`;
  return (
    (edge ? `<text ${attributes} fill="${edge}" stroke="${edge}" stroke-width="${line}" stroke-linejoin="round">${text}</text>` : "") +
    `<text ${attributes} fill="${fill}">${text}</text>`
  );
}

/** The outcome of a fight, as a rubbed stamp. */
export function verdict(won: boolean): Picture {
  const [text, color] = won ? ["胜", "#c0301c"] : ["败", "#5d6a78"];
  const svg =
    `<g transform="rotate(-10 38 38)" opacity="0.92">` +
    `<circle cx="38" cy="38" r="31" fill="none" stroke="${color}" stroke-width="4"/>` +
    `<circle cx="38" cy="38" r="26" fill="none" stroke="${color}" stroke-width="1.5"/>${lettering(text, { x: 38, y: 53, size: 42, fill: color })}</g>`;
  return picture(76, 76, svg);
}
