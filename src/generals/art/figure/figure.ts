/** Puts a figure together from its parts; the same parts make the still picture, the head and the moving figure. */
import type { Picture } from "#content/art/api";
import { picture, radial } from "#content/art/paint";
import { arm, banner, body, cape } from "./body";
import { head, headBack } from "./head";
import type { Look } from "./look";
import { at } from "./strokes";
import { isLong, second, weapon } from "./weapons";

export const size = { width: 420, height: 590 };
/** Room above the figure for plumes. */
const above = 34;
/** The middle of the face, the weapon hand and the other hand, with x = 0 in the middle of the figure. */
const face = { x: 0, y: 142 };

/** All parts from back to front, in the figure's own space. */
export function parts(look: Look): Record<"flag" | "cape" | "mane" | "body" | "head" | "left" | "right", string> {
  const long = isLong(look);
  const fan = look.weapon === "feather" || look.weapon === "round_fan" || look.weapon === "scroll";
  const grip = long || look.weapon === "bow" ? { x: 112, y: 300 } : fan ? { x: 78, y: 312 } : { x: 104, y: 318 };
  const free = look.other ? { x: 104, y: 320 } : { x: 66, y: 326 };
  const turn = long ? 5 : look.weapon === "bow" ? 8 : fan ? 22 : 24;
  const held = at(grip.x, grip.y, weapon(look), { turn });
  const behind = headBack(look);
  const armOf = (x: number, y: number) => arm(look, x, y);
  return {
    flag: at(-112, 26, banner(look), { turn: -6 }),
    cape: cape(look),
    body: body(look),
    mane: behind && at(face.x, face.y, behind, { scale: 1.12 }),
    head: at(face.x, face.y, head(look), { scale: 1.12 }),
    left: `<g transform="scale(-1 1)">${armOf(free.x, free.y)}</g>${look.other ? at(-free.x, free.y - 4, second(look)) : ""}`,
    right: held + armOf(grip.x, grip.y),
  };
}

/** The standing figure. */
export function standing(look: Look, flagged = true): Picture {
  const { flag, cape: back, mane, body: trunk, head: top, left, right } = parts(look);
  const wide = look.bulk ?? 1;
  const ground = `<ellipse cx="0" cy="536" rx="${108 * wide}" ry="15" fill="${radial(["#1c0d06", 0, 0.6], ["#1c0d06", 0.6, 0.35], ["#1c0d06", 1, 0])}"/>`;
  const figure = `${back}${mane}${trunk}${left}${right}${top}`;
  return picture(
    size.width,
    size.height,
    at(
      size.width / 2 + 6,
      above,
      ground +
        (flagged ? flag : "") +
        (wide === 1 ? figure : `<g transform="translate(0 ${536 * (1 - wide)}) scale(${wide})">${figure}</g>`),
    ),
  );
}

/** The same figure without banner and weapons, to stand behind another one. */
export function companion(look: Look): string {
  const { cape: back, mane, body: trunk, head: top } = parts(look);
  const shoulder = arm(look, 66, 326);
  return at(size.width / 2 + 6, above, `${back}${mane}${trunk}${shoulder}<g transform="scale(-1 1)">${shoulder}</g>${top}`);
}

/** The head alone, as cells and lists show it. */
export function portrait(look: Look, side = 110): Picture {
  const bust = at(0, -142, body(look));
  const scale = side / 152;
  return picture(
    side,
    side,
    `<svg width="${side}" height="${side}" viewBox="0 0 ${side} ${side}">${at(side / 2, side * 0.56, headBack(look) + at(0, 0, bust, { scale: 0.9 }) + head(look), { scale })}</svg>`,
  );
}
