import type { Picture } from "#content/art/api";
import { rect } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";

/** A scene in a gold edge. Below `dusk` it gives way to ink, on which a screen's panels lie. A place goes to `land`: it must not share a group with shadows. */
export function framedScene(width: number, height: number, scene: string, dusk = height, land = ""): Picture {
  const edge = { x: 3, y: 3, w: width - 6, h: height - 6, r: 18 };
  const dark = `<rect y="${dusk}" width="${width}" height="${height - dusk}" fill="${vertical(["#2c1c16", 0, 0], ["#2c1c16", 0.03], ["#1c120e", 1])}"/>`;
  const svg = `<clipPath id="scene">${rect(edge, "")}</clipPath><g clip-path="url(#scene)">${land}</g><g clip-path="url(#scene)">${scene}${dusk < height ? dark : ""}</g>`;
  return picture(width, height, svg + rect(edge, `fill="none" stroke="${vertical(...gold)}" stroke-width="5"`));
}
