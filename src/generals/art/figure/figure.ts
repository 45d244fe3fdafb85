/** Puts a figure together from its parts; the same parts make the still picture, the head and the moving figure. */
import type { Picture } from "#content/art/api";
import { contour, picture, radial } from "#content/art/paint";
import { covered } from "#content/art/render";
import { arm } from "./arms";
import { body } from "./body";
import { cape } from "./cloaks";
import { frameOf } from "./frame";
import { head, headBack } from "./head";
import type { Look } from "./look";
import { middleOf, stanceOf } from "./pose";
import { shields } from "./shields";
import { at, lighted } from "./strokes";
import { quiver, second, weapon } from "./weapons";

export const size = { width: 420, height: 590 };
/** A card's name plate covers the feet, 50 below this picture. */
export const cardSize = { width: 400, height: 560 };
/** Room above the figure for plumes. */
const above = 34;
const SOLES = 536;
const HEAD = 1.1;
/** How far below the middle of the face a small picture ends. */
const CHEST = 64;

export type Part = "cape" | "mane" | "hips" | "body" | "head" | "left" | "right";

/** Parts from back to front: hands that are busy before the chest or the face lie over the head. */
export function layers(look: Look): readonly Part[] {
  const front = stanceOf(look).front ?? [];
  return ["cape", "mane", "hips", "body", ...(["left", "right"] as const).filter((side) => !front.includes(side)), "head", ...front];
}

/** Where a head turns and grows from. */
export const neck = 198;

/** How much larger a head is on a card, where a face would else be lost; great plumes leave less room. */
export const cardHead = (look: Look): number => (look.hat === "pheasant" ? 1.1 : 1.3);

/** All parts in the figure's own space. */
export function parts(look: Look, enlarged = 1): Record<Part, string> {
  const { left, right, tilt } = stanceOf(look);
  const { hips, trunk } = body(look);
  const face = neck - (neck - frameOf(look).face) * enlarged;
  const top = (svg: string) => svg && at(0, face, svg, { scale: HEAD * enlarged, turn: tilt });
  const hold = (side: "left" | "right", held: string) => {
    const { behind, fingers } = arm(look, side === "left" ? left : right, side);
    // A shield hides the hand.
    const covered = side === "left" && look.other !== undefined && look.other in shields;
    return (svg: (inner: string) => string) => lighted(svg(behind)) + (covered ? svg(fingers) + held : held + svg(fingers));
  };
  const mirrored = (svg: string) => `<g transform="scale(-1 1)">${svg}</g>`;
  const { x, y, turn = 0, slide = 0 } = right;
  const grip = `<g transform="translate(${x} ${y}) rotate(${turn}) translate(0 ${slide})">${weapon(look)}</g>`;
  return {
    cape: cape(look) + quiver(look),
    mane: top(headBack(look, true)),
    hips,
    body: trunk,
    head: top(head(look, true)),
    left: hold("left", look.other ? at(-left.x, left.y, second(look)) : "")(mirrored),
    right: hold("right", lighted(grip))((svg) => svg),
  };
}

/** The standing figure. */
export function standing(look: Look): Picture {
  return picture(size.width, size.height, at(size.width / 2 + 6, above, whole(look)));
}

/** The same for narrow cards: with a larger head, more room above it, and man and weapon in the middle. */
export function onCard(look: Look): Picture {
  const { width, height } = cardSize;
  return picture(width, height, at(width / 2 - middleOf(look), height + 50 - SOLES, whole(look, cardHead(look))));
}

function whole(look: Look, enlarged = 1): string {
  const drawn = parts(look, enlarged);
  const wide = look.bulk ?? 1;
  const ground = `<ellipse cx="0" cy="536" rx="${108 * wide}" ry="15" fill="${radial(["#1c0d06", 0, 0.6], ["#1c0d06", 0.6, 0.35], ["#1c0d06", 1, 0])}"/>`;
  const { lean = 0, sway = 0 } = stanceOf(look);
  const turned = (part: Part): string => (part === "hips" ? drawn.hips : `<g transform="rotate(${sway} 0 330)">${drawn[part]}</g>`);
  const figure =
    `<g filter="${contour()}"><g transform="translate(0 300) skewX(${-lean}) translate(0 -300)">` +
    `${layers(look)
      .filter((part) => drawn[part])
      .map(turned)
      .join("")}</g></g>`;
  return ground + (wide === 1 ? figure : `<g transform="translate(0 ${SOLES * (1 - wide)}) scale(${wide})">${figure}</g>`);
}

/** The same figure without weapons, to stand behind another one. */
export function companion(look: Look): string {
  const { cape: back, mane, hips, body: trunk, head: top } = parts(look);
  const { behind, fingers } = arm(look, { x: 66, y: 322 }, "right");
  const shoulder = behind + fingers;
  const arms = lighted(shoulder) + lighted(`<g transform="scale(-1 1)">${shoulder}</g>`);
  return at(size.width / 2 + 6, above, `<g filter="${contour()}">${back}${mane}${hips}${trunk}${arms}${top}</g>`);
}

/** Head and shoulders around the middle of the face; without arms, which would only crowd a small picture. */
export function bust(look: Look): string {
  return headBack(look) + at(0, -frameOf(look).face / HEAD, body(look).trunk, { scale: 1 / HEAD }) + head(look);
}

/**
 * The head alone, as cells and lists show it: as large as its hat allows, and cut off nowhere but below. A round frame
 * that is 8 % wider than the picture holds it, too.
 */
export function portrait(look: Look, side = 110): Picture {
  const upper = covered(picture(0, 0, headBack(look) + head(look)).svg, 200, 4).filter(([, y]) => y < 0);
  const holds = (units: number) =>
    upper.every(([x, y]) => {
      const [across, up] = [Math.abs(x), CHEST - units / 2 - y];
      return Math.max(across, up) < units / 2 - 2 && Math.hypot(across, up) < units * 0.54;
    });
  let units = 140;
  while (!holds(units)) units += 2;
  return picture(
    side,
    side,
    `<svg width="${side}" height="${side}" viewBox="0 0 ${side} ${side}">${at(side / 2, side - (CHEST * side) / units, bust(look), { scale: side / units })}</svg>`,
  );
}
