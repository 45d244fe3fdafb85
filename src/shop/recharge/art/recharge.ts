/** Heaps that grow with the price: ingots, vouchers, and the adverts' gifts. */
import { atlas, type Picture } from "#content/art/api";
import { lettering, rect } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { emblem } from "../../art/poster";

const EDGE = `stroke="#6a3a12" stroke-width="2" stroke-linejoin="round"`;
const ingot =
  `<ellipse cy="-10" rx="17" ry="15" fill="${vertical(gold[0], gold[1])}" ${EDGE}/>` +
  `<path d="M-36 -16 Q-18 -2 0 -2 Q18 -2 36 -16 Q32 18 18 20 H-18 Q-32 18 -36 -16 Z" fill="${vertical("#ffe58e", "#e9b040", "#b87420")}" ${EDGE}/>`;
const voucher =
  `<g transform="rotate(-10)">${rect({ x: -34, y: -21, w: 68, h: 42, r: 5 }, `fill="${vertical("#cf4a2c", lacquer[0])}" ${EDGE}`)}` +
  rect({ x: -29, y: -16, w: 58, h: 32, r: 3 }, `fill="none" stroke="${gold[1]}" stroke-width="2"`) +
  `${lettering("券", { x: 0, y: 9, size: 26, fill: gold[0] })}</g>`;

/** How many lie in each row, from the top. */
const HEAPS = [[1], [2], [1, 2], [2, 3], [1, 2, 3], [2, 3, 4], [1, 2, 3, 4], [2, 3, 4, 5], [1, 2, 3, 4, 5]];

function heap(thing: string, rows: number[]): Picture {
  const scale = Math.min(1.5, 160 / (18 + 56 * rows.at(-1)!));
  const things = rows.flatMap((count, row) =>
    Array.from(
      { length: count },
      (_, i) => `<g transform="translate(${(i - (count - 1) / 2) * 56} ${(row - (rows.length - 1) / 2) * 30})">${thing}</g>`,
    ),
  );
  const glow = `<circle cx="85" cy="70" r="70" fill="${radial(["#f0b840", 0, 0.75], ["#f0b840", 1, 0])}"/>`;
  return picture(170, 140, `${glow}<g transform="translate(85 74) scale(${scale})">${things.join("")}</g>`);
}

export const voucherHeap = (rows: number[]): Picture => heap(voucher, rows);

const numbered = (name: string, pictures: Picture[]) => Object.fromEntries(pictures.map((one, i) => [`${name}_${i + 1}`, one]));

export default atlas("ui/shop/atlas/shop", {
  ...numbered(
    "icon_recharge",
    HEAPS.slice(0, 6).map((rows) => heap(ingot, rows)),
  ),
  ...numbered("icon_voucher", HEAPS.map(voucherHeap)),
  ...numbered(
    "icon_ad_gift",
    ["swap-bag", "wooden-crate", "present", "locked-chest"].map((symbol) => picture(170, 140, emblem(symbol, 85, 70, 84))),
  ),
});
