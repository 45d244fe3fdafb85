/** Heaps that grow with the price: ingots, vouchers, and the adverts' gifts. */
import { atlas, type Picture } from "#content/art/api";
import { picture, radial } from "#content/art/paint";
import { drawingOf } from "#items/art/objects/objects";
import { emblem } from "../../art/poster";

/** An item around (0, 0), as wide as an ingot. */
const lying = (item: string): string => `<g transform="translate(0 -38) scale(.72)">${drawingOf(item)}</g>`;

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

export const voucherHeap = (rows: number[]): Picture => heap(lying("点券"), rows);

const numbered = (name: string, pictures: Picture[]) => Object.fromEntries(pictures.map((one, i) => [`${name}_${i + 1}`, one]));

export default atlas("ui/shop/atlas/shop", {
  ...numbered(
    "icon_recharge",
    HEAPS.slice(0, 6).map((rows) => heap(lying("元宝"), rows)),
  ),
  ...numbered("icon_voucher", HEAPS.map(voucherHeap)),
  ...numbered(
    "icon_ad_gift",
    ["养成材料自选箱", "新兵补给箱", "礼包", "黄金宝匣"].map((item) => picture(170, 140, emblem(item, 85, 70, 84))),
  ),
});
