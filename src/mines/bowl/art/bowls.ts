import { type Picture, images } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { horizontal, radial, vertical, picture } from "#content/art/paint";

/** A footed bowl of this metal, heaped with so many rows of ingots, in a niche of light. */
function bowl([light, mid, dark]: readonly [string, string, string], rows: number): Picture {
  const edge = `stroke="#2f1a10" stroke-width="2.5" stroke-linejoin="round"`;
  const metal = `fill="${horizontal(dark, light, mid, dark)}" ${edge}`;
  const ingot = (x: number, y: number, turn: number): string =>
    `<g transform="translate(${x} ${y}) rotate(${turn})" fill="${vertical("#fff0b8", "#e9a830")}" stroke="#7a4412" stroke-width="2"><ellipse cy="-10" rx="14" ry="12"/><path d="M-32 -16 Q0 4 32 -16 Q26 16 0 16 Q-26 16 -32 -16Z"/></g>`;
  const heap = Array.from({ length: rows }, (_, row) =>
    Array.from({ length: 5 - row }, (_, i) => ingot(303 + (i - (4 - row) / 2) * 52, 190 - row * 29, ((i * 7 + row * 5) % 5) * 8 - 16)).join(
      "",
    ),
  ).reverse();
  const rays = Array.from({ length: 18 }, (_, i) => `<path d="M303 190 l-15 -185 h30Z" transform="rotate(${i * 20} 303 190)"/>`);
  const fret = Array.from({ length: 9 }, (_, i) => `M${184 + i * 27} 246 v-18 h20 v13 h-12 v-6`);
  return picture(
    606,
    380,
    `<rect x="2" y="2" width="602" height="376" rx="16" fill="${vertical("#3c1a14", "#6e2414", "#24120e")}" stroke="#c99a52" stroke-width="3"/>` +
      `<g fill="${vertical(["#ffd86a", 0, 0], ["#ffd86a", 1, 0.4])}">${rays.join("")}</g><circle cx="303" cy="180" r="170" fill="${radial(["#ffd86a", 0, 0.6], ["#ffd86a", 1, 0])}"/>` +
      `<ellipse cx="303" cy="344" rx="150" ry="16" fill="#000" opacity=".4"/>${heap.join("")}` +
      `<g fill="none" stroke="${mid}" stroke-width="10"><circle cx="152" cy="244" r="22"/><circle cx="454" cy="244" r="22"/></g>` +
      `<path d="M246 304 H360 L384 344 H222Z" ${metal}/><path d="M160 208 H446 Q450 316 303 318 Q156 316 160 208Z" ${metal}/><rect x="144" y="196" width="318" height="20" rx="10" ${metal}/>` +
      `<path d="${fret.join(" ")}" fill="none" stroke="${dark}" stroke-width="3"/><circle cx="303" cy="280" r="27" fill="#a8351f" ${edge}/>` +
      lettering("宝", { x: 303, y: 292, size: 36, fill: "#ffe7b0" }),
  );
}

export default images("ui/mine", {
  img_ore_11: bowl(["#a9d0b0", "#5f9478", "#2f5444"], 2),
  img_ore_12: bowl(["#ffffff", "#c4ccd8", "#6c7488"], 3),
  img_ore_13: bowl(["#fff0b8", "#e9b445", "#96601c"], 5),
});
