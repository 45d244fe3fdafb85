import type { Rect } from "#engine/scene/geometry";
import type { Screen, ShownText } from "./screen";

/** Design units by which things may touch. */
const SLACK = 3;
/** What the code has failed to fill in, and tags that nobody has read. */
const UNFINISHED =
  /undefined|NaN|Infinity|\bnull\b|\[object |%[sd]|\{\w+\}|<\/?(color|size|outline|img|on|br|[biu])\b[^>]*>?|&(lt|gt|amp);|\\n/;

function common(a: Rect, b: Rect): Rect {
  const [x, y] = [Math.max(a.x, b.x), Math.max(a.y, b.y)];
  return { x, y, width: Math.min(a.x + a.width, b.x + b.width) - x, height: Math.min(a.y + a.height, b.y + b.height) - y };
}
const isArea = ({ width, height }: Rect): boolean => width > SLACK && height > SLACK;
const holds = (outer: Rect, inner: Rect): boolean => {
  const { width, height } = common(outer, inner);
  return width >= inner.width - SLACK && height >= inner.height - SLACK;
};

/** The parts of a text that show, and what cuts it though nothing scrolls there. */
export function cutToSight(text: ShownText, screen: Screen): { parts: Rect[]; cutBy?: string } {
  const edge = { by: "the screen's edge", rect: { x: 0, y: 0, width: screen.width, height: screen.height } };
  const cuts: ShownText["cuts"] = [...text.cuts.toReversed(), edge];
  let parts = text.lines;
  let cutBy: string | undefined;
  // The innermost first: what a list has scrolled away is nobody else's matter.
  for (const { by, rect, scrollsX, scrollsY } of cuts) {
    const rest = parts.map((part) => common(part, rect));
    const lost = (part: Rect, i: number): boolean =>
      (!scrollsX && rest[i]!.width < part.width - SLACK) || (!scrollsY && rest[i]!.height < part.height - SLACK);
    // A mask that hides a text whole is meant to.
    if (parts.some(lost) && (rest.some(isArea) || rect === edge.rect)) cutBy ??= by;
    parts = rest.filter(isArea);
  }
  return { parts, cutBy };
}

export function nameOn(screen: Screen, { text, path, lines }: ShownText): string {
  const { x, y, height } = lines[0]!;
  return `"${text.slice(0, 24)}" (${path} at ${Math.round(x)},${Math.round(screen.height - y - height)})`;
}

/** The faults that are wrong at any moment: missing pictures, hidden tabs, and texts that were not filled in. */
export function unfinishedOn(screen: Screen): string[] {
  const faults = screen.missing.map((what) => `a picture is missing: ${what}`);
  faults.push(...screen.deadLinks.map((link) => `a link leads nowhere: ${link}`));
  faults.push(...screen.shortTabBars.map((tabs) => `there is no room for ${tabs}: give their number to the layout's TabBar`));
  for (const text of screen.texts) {
    const [word] = UNFINISHED.exec(text.text) ?? [];
    if (word) faults.push(`${nameOn(screen, text)} shows "${word}"`);
  }
  return faults;
}

/** Texts that have moved since `before` are on their way, and may lie anywhere. */
export function restingTexts(screen: Screen, before: Screen): ShownText[] {
  const places = new Map(before.texts.map(({ id, lines }) => [id, lines[0]!]));
  return screen.texts.filter(({ id, lines, loose }) => {
    const was = places.get(id);
    return !loose && !!was && Math.hypot(was.x - lines[0]!.x, was.y - lines[0]!.y) < 0.01;
  });
}

/** What is wrong on a screen, a line each. */
export function faultsOf(screen: Screen, before: Screen): string[] {
  const named = (text: ShownText): string => nameOn(screen, text);
  const faults = unfinishedOn(screen);
  const resting = restingTexts(screen, before).map((text) => ({ text, ...cutToSight(text, screen) }));
  for (const [i, { text, parts, cutBy }] of resting.entries()) {
    if (cutBy) faults.push(`${named(text)} is cut off by ${cutBy}`);
    for (const later of resting.slice(i + 1)) {
      const between = screen.panels.filter(({ order, moves }) => !moves && order > text.order && order < later.text.order);
      const clashes = (shared: Rect): boolean => isArea(shared) && !between.some(({ rect }) => holds(rect, shared));
      // The same words in the same place are a shadow, or the two colours of a bar.
      const doubles = text.text === later.text.text && holds(text.lines[0]!, later.text.lines[0]!);
      if (!doubles && parts.some((a) => later.parts.some((b) => clashes(common(a, b)))))
        faults.push(`${named(later.text)} lies over ${named(text)}`);
    }
  }
  return faults;
}
