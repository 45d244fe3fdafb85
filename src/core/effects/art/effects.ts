/** White lights and sparks that effects tint, turn and fade; see the helper `effect`. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { blur, horizontal, picture, radial, vertical } from "#content/art/paint";

/**
 * All shapes here are drawn in this one colour, so only their opacity tells them apart.
 */
const white = "#ffffff";
/**
 * Fully opaque up to `inner`, then 0.5, 0.14 and 0 at 35, 65 and 100 percent of what is left. With
 * an `inner` of 0.15 the middle stops lie at 0.4475 and 0.7025.
 */
const soft = (inner = 0): string =>
  radial([white, inner, 1], [white, inner + (1 - inner) * 0.35, 0.5], [white, inner + (1 - inner) * 0.65, 0.14], [white, 1, 0]);

/**
 * The circle touches all four sides, so a fill must reach zero opacity at its rim, as `soft` does,
 * or the edge looks cut.
 */
function disc(size: number, fill: string): Picture {
  return picture(size, size, `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="${fill}"/>`);
}

/** Wedges that fade out towards the edge, long and short in turn. */
function rays(size: number, count: number): Picture {
  const c = size / 2;
  const wedge = (i: number): string => {
    // Even wedges reach the rim. An odd `count` would put two long ones side by side where the
    // circle closes.
    const long = i % 2 ? 0.62 : 1;
    // Every third wedge is narrower. With 18 wedges they stand 20 degrees apart and reach 2 or 3.2
    // degrees to either side, so neighbours meet only in the centre.
    const half = (i % 3 ? 0.32 : 0.2) * (Math.PI / count);
    const at = (i * 2 * Math.PI) / count;
    const corner = (angle: number) => `${(c + Math.cos(angle) * c * long).toFixed(1)} ${(c + Math.sin(angle) * c * long).toFixed(1)}`;
    return `<path d="M${c} ${c} L${corner(at - half)} L${corner(at + half)} Z"/>`;
  };
  const wedges = Array.from({ length: count }, (_, i) => wedge(i)).join("");
  const fade = `<mask id="fade"><circle cx="${c}" cy="${c}" r="${c}" fill="${radial([white, 0, 1], [white, 0.3, 0.75], [white, 1, 0])}"/></mask>`;
  return picture(size, size, `${fade}<g mask="url(#fade)"><g fill="${white}" filter="${blur(1.6)}">${wedges}</g></g>`);
}

/** A four-pointed star with a bright heart. */
function spark(size: number): Picture {
  const c = size / 2;
  const thin = size * 0.045;
  // Four curves run from tip to tip, each pulled towards the centre by its control point. A larger
  // `thin` moves these points outwards and makes the star fatter; at size 64 it is 2.88.
  const d = `M${c} 0 Q${c + thin} ${c - thin} ${size} ${c} Q${c + thin} ${c + thin} ${c} ${size} Q${c - thin} ${c + thin} 0 ${c} Q${c - thin} ${c - thin} ${c} 0 Z`;
  return picture(size, size, `<circle cx="${c}" cy="${c}" r="${c * 0.55}" fill="${soft()}"/><path d="${d}" fill="${white}"/>`);
}

function ring(size: number): Picture {
  const c = size / 2;
  // The 14 units leave room for the outer half of the wide stroke, 4.5, and for its blur.
  const r = c - 14;
  const svg =
    `<circle cx="${c}" cy="${c}" r="${r}" fill="none" stroke="${white}" stroke-opacity="0.6" stroke-width="9" filter="${blur(4)}"/>` +
    `<circle cx="${c}" cy="${c}" r="${r}" fill="none" stroke="${white}" stroke-width="2.6"/>`;
  return picture(size, size, svg);
}

/** The glowing edge of a rounded box; its middle is stretched to any size. The line lies 16 units inside. */
function frame(size: number): Picture {
  const box = `x="16" y="16" width="${size - 32}" height="${size - 32}" rx="13" fill="none" stroke="${white}"`;
  const svg = `<rect ${box} stroke-opacity="0.75" stroke-width="11" filter="${blur(4.5)}"/><rect ${box} stroke-width="2.4"/>`;
  // The rounded corners end 16 + 13 = 29 units from the edge, within the border of 34, so
  // stretching doesn't distort them.
  return picture(size, size, svg, 34);
}

/** A quarter of a ring that fades towards its tail. */
function comet(size: number): Picture {
  const c = size / 2;
  // At size 180 the head reaches 90 + 78 + 11 = 179, just inside the picture.
  const r = c - 12;
  const arc = (from: number, to: number): string => {
    const point = (degrees: number) =>
      `${(c + Math.cos((degrees * Math.PI) / 180) * r).toFixed(1)} ${(c + Math.sin((degrees * Math.PI) / 180) * r).toFixed(1)}`;
    return `M${point(from)} A${r} ${r} 0 0 1 ${point(to)}`;
  };
  const steps = 16;
  const tail = Array.from({ length: steps }, (_, i) => {
    const share = (i + 1) / steps;
    // Each piece spans 8 degrees but starts only 7 after the last, so the overlap hides the seams.
    // They run from -112 to 1 degree, ending under the head at 0. Halfway, at a share of 0.5, the
    // width is 3 and the opacity 0.25. Another number of steps needs another start angle.
    return `<path d="${arc(i * 7 - 112, (i + 1) * 7 - 111)}" stroke-width="${(share * 6).toFixed(1)}" stroke-opacity="${(share ** 2).toFixed(2)}"/>`;
  }).join("");
  return picture(
    size,
    size,
    `<g fill="none" stroke="${white}" filter="${blur(1.4)}">${tail}</g><circle cx="${c + r}" cy="${c}" r="11" fill="${soft()}"/>`,
  );
}

function smoke(size: number): Picture {
  // Centre and radius of each puff as shares of the size; each circle must stay between 0 and 1 or
  // it is cut off.
  const puffs = [
    [0.5, 0.55, 0.3],
    [0.34, 0.45, 0.22],
    [0.66, 0.42, 0.24],
    [0.5, 0.33, 0.2],
  ];
  const svg = puffs.map(([x, y, r]) => `<circle cx="${x! * size}" cy="${y! * size}" r="${r! * size}" fill="${soft()}"/>`).join("");
  return picture(size, size, svg);
}

export default atlas("effect/atlas/light", {
  glow: disc(160, soft()),
  dot: disc(32, soft(0.15)),
  ring: ring(180),
  rays: rays(300, 18),
  spark: spark(64),
  frame: frame(128),
  comet: comet(180),
  smoke: smoke(120),
  beam: picture(
    56,
    240,
    `<rect width="56" height="240" fill="${horizontal([white, 0, 0], [white, 0.42, 0.3], [white, 0.5, 1], [white, 0.58, 0.3], [white, 1, 0])}" mask="url(#up)"/>` +
      `<mask id="up"><rect width="56" height="240" fill="${vertical([white, 0, 0], [white, 0.45, 0.8], [white, 0.85, 1], [white, 1, 0])}"/></mask>`,
  ),
  streak: picture(
    320,
    36,
    `<ellipse cx="160" cy="18" rx="160" ry="16" fill="${soft()}"/><ellipse cx="160" cy="18" rx="150" ry="2.4" fill="${soft(0.2)}"/>`,
  ),
});
