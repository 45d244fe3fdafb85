/** Heads and standing figures of all generals. */
import { atlas, images } from "#content/art/api";
import { chiefs, lords } from "../tables/roster/others";
import { roster } from "../tables/roster/roster";
import { portrait, standing } from "./figure/figure";
import type { Look } from "./figure/look";
import { looks } from "./looks";

/** Family names of two characters, and those that don't begin the name; the banner shows them whole. */
const signs: Record<string, string> = {
  zhugeliang: "诸葛",
  simayi: "司马",
  xiahoudun: "夏侯",
  xiahouyuan: "夏侯",
  gongsunzan: "公孙",
  muludawang: "木鹿",
  daqiao: "乔",
};

export const everyone: Record<string, Look> = Object.fromEntries(
  [...roster, ...chiefs, ...lords].map(({ key, name, camp }) => {
    const look = looks[key];
    if (!look) throw new Error(`The general "${key}" has no look: add one to looks.ts`);
    return [key, { ...look, camp, sign: signs[key] ?? name[0]! }];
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
