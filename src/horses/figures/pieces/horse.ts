/** Draws a horse: the whole figure, and its head for an item's cell. */
import type { Picture } from "#content/art/api";
import { blur, mix, picture, radial, vertical } from "#content/art/paint";
import { type Body, bodyIn, EAR, HEAD, HOOF, type Limb, POSES, TRUNK } from "./anatomy";
import { aura } from "./aura";
import { bridle, harness } from "./gear";
import { INK, type Joint, line, many, onBone, placed, placing, scatter, shape, turned, xy } from "./geometry";
import { forelock, mane, tail } from "./hair";
import type { Look } from "./looks";

const SIZE = 440;
/**
 * Where the lowest sole comes to stand, measured down from the top of the picture.
 */
const GROUND = 416;

const part = (outline: string, joint?: Joint): string => `<path d="${outline}" ${joint ? placing(joint) : ""}/>`;
const partsOf = (limbs: Limb[]): string => limbs.flatMap((limb) => limb.map((bone) => part(bone.outline, bone))).join("");
const soft = (svg: string, by = 4): string => `<g filter="${blur(by)}">${svg}</g>`;
/**
 * The colour fades to nothing at the rim, so ovals can overlap without showing an edge.
 */
const oval = (x: number, y: number, rx: number, ry: number, angle: number, color: string, opacity: number): string =>
  `<ellipse rx="${rx}" ry="${ry}" ${placing({ at: [x, y], angle })} fill="${radial([color, 0, opacity], [color, 0.5, opacity * 0.6], [color, 1, 0])}"/>`;

/** Rounds a flat shape: a band of shade along its lower edge and one of light along its upper. */
const ROUNDING =
  `<filter id="round" x="-10%" y="-10%" width="120%" height="120%" color-interpolation-filters="sRGB">` +
  `<feGaussianBlur in="SourceAlpha" stdDeviation="3.5" result="soft"/>` +
  `<feOffset in="soft" dx="3" dy="-8" result="up"/><feFlood flood-color="#2a1020" flood-opacity=".42"/><feComposite in2="up" operator="out" result="shade"/>` +
  `<feOffset in="soft" dx="-1" dy="6" result="down"/><feFlood flood-color="#fff2d8" flood-opacity=".34"/><feComposite in2="down" operator="out" result="light"/>` +
  `<feMerge result="both"><feMergeNode in="shade"/><feMergeNode in="light"/></feMerge><feComposite in="both" in2="SourceGraphic" operator="atop"/></filter>`;

/** Parts that grow together into one inked shape, with markings that stay inside it. */
function flesh(id: string, parts: string, coat: string, markings: string): string {
  // The parts are first inked with a stroke, then filled again without one, which covers the ink
  // wherever two parts meet. Markings are clipped to the same parts. The id has to be unique in
  // the picture, and ROUNDING has to be in it for the filter to be found.
  return (
    `<clipPath id="${id}">${parts}</clipPath><g fill="${INK}" stroke="${INK}" stroke-width="3.8" stroke-linejoin="round">${parts}</g>` +
    `<g filter="url(#round)"><g fill="${coat}">${parts}</g><g clip-path="url(#${id})">${markings}</g></g>`
  );
}

function pattern([kind, color]: NonNullable<Look["pattern"]>): string {
  // Twelve rows of 18 places, 15 apart across and 13 down, odd rows shifted by 7.5. Place 20 is
  // column 2 of row 1: x = -130 + 30 + 7.5 = -92.5, y = -267. Flesh clips off what falls beside
  // the body.
  const grid = (draw: (x: number, y: number, i: number) => string): string =>
    many(216, (i) => draw(-130 + (i % 18) * 15 + (Math.floor(i / 18) % 2) * 7.5, -280 + Math.floor(i / 18) * 13, i));
  // Moves the dot by up to 7 units each way, so the grid doesn't show. Scatter depends on nothing
  // but place and seed, so a horse keeps its dots from one drawing to the next.
  const dot = (x: number, y: number, i: number, r: number): string =>
    `<ellipse cx="${(x + scatter(i, 1) * 7).toFixed(1)}" cy="${(y + scatter(i, 2) * 7).toFixed(1)}" rx="${(r * 1.2).toFixed(1)}" ry="${r.toFixed(1)}" fill="${color}"/>`;
  switch (kind) {
    case "dapples":
      return `<g opacity=".55">${soft(
        grid((x, y, i) => dot(x, y, i, 2.6 + scatter(i, 3) * 2)),
        1,
      )}</g>`;
    case "spots":
      // The chance of a spot falls from the tail towards the head: about 0.68 at x = -130 and 0.17
      // at x = 125.
      return grid((x, y, i) => (scatter(i, 4) < 0.42 - x / 500 ? dot(x, y, i, 1.4 + scatter(i, 3) * 3) : ""));
    case "scales":
      return grid((x, y) => line(`M${x} ${y} q7.500 12 15 0`, color, 1.2, `opacity=".45"`));
    case "stripes":
      // From the tenth stripe on, at x = 54 and beyond, they start 64 units higher to reach up the
      // neck.
      return many(
        13,
        (i) =>
          `<path d="M${i * 20 - 126} ${i > 8 ? -290 : -226} q-12 44 8 ${84 + (i % 3) * 10} q-8 -50 3 -${84 + (i % 3) * 10}Z" fill="${color}" opacity=".5"/>`,
      );
    default:
      return `<path fill="${color}" d="M-112 -226 c-8 26 14 22 10 42 s22 30 30 12 s24 -4 20 -26 s8 -20 0 -32Z M44 -250 c-6 30 18 26 12 48 s8 34 22 22 s-2 -24 14 -32 s-6 -30 -14 -50Z M-40 -110 c0 -30 20 -20 30 -36 s30 -4 40 8 s20 10 16 30Z"/>`;
  }
}

function socks(limbs: Limb[], color?: string): string {
  if (!color) return "";
  // Transparent at the top and solid from 36% down, so the sock has no hard upper edge. It lies on
  // the last bone but one, and the circle colours the last; a limb therefore needs two bones at
  // least.
  const sock = `<rect x="-13" y="-14" width="26" height="76" fill="${vertical([color, 0, 0], [color, 0.36])}"/>`;
  return limbs.map((limb) => placed(limb.at(-2)!, sock) + placed(limb.at(-1)!, `<circle cx="3" cy="6" r="17" fill="${color}"/>`)).join("");
}

/**
 * Drawn in the measures of the last bone, and after the flesh, so that socks don't colour the
 * horn.
 */
const hoofs = (limbs: Limb[], color: string): string =>
  limbs.map((limb) => placed(limb.at(-1)!, shape(HOOF, color, 1.8) + line("M12 14 L16.500 23", "#ffffff", 2, `opacity=".3"`))).join("");

/** Neck and shoulder; of a whole horse also ribs, haunch and tendons. */
function muscles({ near: [fore, hind], pose: { head } }: Body, coat: string, whole: boolean): string {
  const [light, dark] = [mix(coat, "#fff6e0", 0.6), mix(coat, "#200c14", 0.62)];
  // A wide blurred stroke gives the hollow and a thin one on top the fold itself.
  const crease = (d: string): string => soft(line(d, dark, 6, `opacity=".3"`), 2.5) + line(d, dark, 1.3, `opacity=".6"`);
  const throat = onBone(head, [6, 30]);
  // The shade behind the jaw and the throat's crease start from points on the head, so they move
  // along when it is raised or lowered.
  const forehand =
    oval(78, -180, 19, 36, -24, light, 0.55) +
    oval(92, -244, 14, 46, 34, light, 0.45) +
    oval(...onBone(head, [14, 46]), 26, 16, head.angle, dark, 0.55) +
    crease(`M54 -204 Q38 -170 ${xy(onBone(fore[0]!, [-19, 2]))} M72 -214 Q92 -196 99 -174 M${xy(throat)} Q102 -232 101 -198`);
  // A bust ends here; what follows lies on the ribs, haunch and legs, which it doesn't show.
  if (!whole) return forehand;
  return (
    forehand +
    oval(-86, -192, 40, 24, -10, light, 0.6) +
    oval(0, -176, 44, 22, 0, light, 0.35) +
    oval(0, -116, 78, 28, 0, dark, 0.55) +
    oval(-46, -160, 13, 32, 8, dark, 0.4) +
    placed(hind[0]!, crease("M30 -12 Q44 20 33 44 Q28 54 20 61 M-20 4 Q-20 30 -10 48")) +
    placed(hind[1]!, oval(2, 8, 11, 22, 32, light, 0.4) + line("M-14 20 Q-20 34 -29 43", dark, 1.6, `opacity=".6"`)) +
    placed(fore[0]!, oval(5, 8, 9, 26, 0, light, 0.45) + line("M-6 6 Q-3 28 -2 48", dark, 1.2, `opacity=".45"`)) +
    [fore, hind].map((limb) => placed(limb.at(-2)!, line("M-2 14 V38", INK, 1, `opacity=".35"`))).join("")
  );
}

function face({ coat, blaze }: Look): string {
  const dark = mix(coat, "#200c14", 0.66);
  // Both outlines run above the forehead on purpose of the clip in the markings below, which trims
  // them to the head's edge.
  const marks = { star: "M14 -7 Q22 5 36 -4Z", stripe: "M12 -8 Q22 4 36 1 Q60 7 78 8 L90 10 V-8Z" };
  const markings =
    oval(88, 20, 30, 28, 0, dark, 0.85) +
    oval(26, 30, 18, 13, 0, mix(coat, "#fff6e0", 0.6), 0.45) +
    oval(30, 10, 13, 9, 0, dark, 0.4) +
    (blaze ? `<path d="${marks[blaze]}" fill="#fffaf0"/>` : "");
  // Markings are clipped to the head in its own measures, so this has to be placed by the caller.
  // Mouth, nostril and eye come after and stay unclipped.
  return (
    `<clipPath id="face">${part(HEAD)}</clipPath><g clip-path="url(#face)">${markings}</g>` +
    line("M46 37 C40 47 22 51 10 43 Q4 38 2 30", INK, 1.4) +
    line("M46 36 Q49 27 43 20 M40 14 Q54 14 66 15", dark, 1.1, `opacity=".6"`) +
    line("M87 26 Q79 26 71 24", INK, 1.5) +
    `<path d="M77 9 C82 6 88 10 86 16 C83 18 82 12 77 9Z" fill="${INK}"/>` +
    placed(
      { at: [30, 9], angle: -22 },
      shape("M-7 0 Q0 -7.500 7 1 Q0 6 -7 0Z", "#2c140a", 1.4) +
        `<circle cx="-0.500" cy="-1.600" r="1.500" fill="#fff"/>` +
        line("M-8 -4 Q0 -10.500 8 -3", dark, 1.1),
    )
  );
}

/** The horse in its own measures, before it is tilted. A bust has no legs: the renderer fails on what is shaded far off the picture. */
function figure(body: Body, look: Look, whole = true): string {
  const { coat, hoofs: horn = "#4a3a34" } = look;
  const { head } = body.pose;
  const shaded = (color: string): string => mix(color, "#200c14", 0.3);
  // With empty lists, the hoofs and socks of a bust come out as empty strings without further
  // checks.
  const [near, far] = whole ? [body.near, body.far] : [[], []];
  const [behind, over] = mane(body, look);
  // Painted in this order, socks cover the pattern, and the muscles shade both.
  const markings = (look.pattern ? pattern(look.pattern) : "") + socks(near, look.socks) + muscles(body, coat, whole);
  // Painted from back to front: tail and far legs, hair behind the neck, far ear, the near body,
  // then face and gear. Plaits and lying locks go over the harness, and the near ear comes last,
  // over bridle and forelock. The far legs are a flesh of their own, so ink still separates them
  // from the near ones.
  return (
    ROUNDING +
    (whole ? tail(body, look) + flesh("far", partsOf(far), shaded(coat), socks(far, look.socks && shaded(look.socks))) : "") +
    hoofs(far, shaded(horn)) +
    behind +
    placed(head, `<g transform="translate(6 -4) rotate(16)">${shape(EAR, shaded(coat), 1.8)}</g>`) +
    flesh("near", part(TRUNK) + part(body.neck) + part(HEAD, head) + partsOf(near), coat, markings) +
    hoofs(near, horn) +
    placed(head, face(look)) +
    harness(body, look) +
    over +
    bridle(body, look) +
    forelock(body, look) +
    placed(head, shape(EAR, coat, 1.7) + `<path d="M2 1 Q-9 -2 -15 -12 Q-4 -9 2 1Z" fill="${mix(coat, "#401418", 0.6)}"/>`)
  );
}

export function wholeHorse(look: Look): Picture {
  const body = bodyIn(POSES[look.pose]);
  const { tilt, head } = body.pose;
  // The extents are taken after the tilt, because the figure is turned as a whole and another hoof
  // may then be the lowest.
  const soles = [...body.near, ...body.far].map((limb) => turned(onBone(limb.at(-1)!, [12, 27]), tilt));
  const lowest = Math.max(...soles.map(([, y]) => y));
  const right = Math.max(turned(onBone(head, [94, 10]), tilt)[0], ...soles.map(([x]) => x + 12));
  // The tail reaches further back in the wind: -170 at rest, -232 at full wind.
  const left = Math.min(turned([-170 - body.pose.wind * 62, -190], tilt)[0], ...soles.map(([x]) => x - 16));
  const top = turned(head.at, tilt)[1] - 50;
  // The tightest of three limits: 1.06, the width and the height. An extent of 420 by 400 gives
  // 1.06, 1 and 1.025, so the scale is 1.
  const scale = Math.min(1.06, (SIZE - 20) / (right - left), (GROUND - 6) / (lowest - top));
  // SVG applies these from right to left: tilt, scale, then shift. That matches the tilted
  // extents, and puts the lowest sole exactly on GROUND and the middle of the width at 220.
  const place = `translate(${xy([SIZE / 2 - ((left + right) / 2) * scale, GROUND - lowest * scale])}) scale(${scale.toFixed(3)}) rotate(${tilt})`;
  // Kept outside the turned group, so the shadow stays level under a tilted horse.
  const shadow = oval(SIZE / 2, GROUND - 1, 180, 18, 0, "#1c0d06", 0.5);
  return picture(SIZE, SIZE, `${shadow}${look.aura ? aura(look.aura, GROUND) : ""}<g transform="${place}">${figure(body, look)}</g>`);
}

/** Head and neck, fading out towards the edges of a cell. */
export function horseHead(look: Look): Picture {
  // The head is shown standing whatever the look's pose, which adds just 80% of its wind to mane
  // and plume.
  const body = bodyIn({ ...POSES.stand, wind: POSES[look.pose].wind * 0.8 });
  // The rectangle passes the cell's top and right edges, so the blur fades the picture at the left
  // and the bottom.
  const fade = `<mask id="fade">${soft(`<rect x="8" y="-10" width="120" height="111" rx="10" fill="#fff"/>`, 2.5)}</mask>`;
  // The mask is on the outer group and so uses the cell's measures. Inside, a point at (100, -270)
  // lands at (40, 47.6).
  return picture(110, 110, `${fade}<g mask="url(#fade)"><g transform="translate(-22 215) scale(.62)">${figure(body, look, false)}</g></g>`);
}
