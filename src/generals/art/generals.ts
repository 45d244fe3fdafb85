/** Heads and standing figures of all generals. */
import { atlas, images } from "#content/art/api";
import { chiefs, lords } from "../tables/roster/others";
import { roster } from "../tables/roster/roster";
import { portrait, standing } from "./figure/figure";
import type { Look } from "./figure/look";
import { looks } from "./looks";

export const everyone: Record<string, Look> = Object.fromEntries(
  [...roster, ...chiefs, ...lords].map(({ key, camp }) => {
    const look = looks[key];
    if (!look) throw new Error(`The general "${key}" has no look: add one to looks.ts`);
    return [key, { ...look, camp }];
  }),
);

const named = <T>(prefix: string, draw: (look: Look) => T): Record<string, T> =>
  Object.fromEntries(Object.entries(everyone).map(([key, look]) => [`${prefix}_${key}`, draw(look)]));

export default [
  atlas(
    "atlas/generalHead",
    named("head", (look) => portrait(look)),
  ),
  ...images(
    "char/general",
    named("body", (look) => standing(look)),
  ),
];
