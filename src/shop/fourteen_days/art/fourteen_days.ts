import { atlas, images } from "#content/art/api";
import { panel } from "#content/art/kit";
import { picture, radial } from "#content/art/paint";
import type { LightName } from "#content/art/places/light";
import type { PlaceName } from "#content/art/places/place";
import { portrait, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { scenic, slogan } from "../../art/poster";

const figure = (key: string, x: number, scale: number): string =>
  `<g transform="translate(${x} 6) scale(${scale})">${standing(everyone[key]!).svg}</g>`;

const header = (where: PlaceName, key: string, title: string, line: string) =>
  scenic(630, 290, where, {
    focus: 0.55,
    words: 190,
    front: figure(key, 350, 0.66) + slogan(title, 190, 130, 74) + slogan(line, 190, 204, 44),
  });

/** What waits on the seventh day lies on a stage of its own. */
const stage = (light: LightName) => scenic(618, 206, "market", { focus: 0.7, words: 110, light });

/** Heads in golden rings, side by side. */
function heads(keys: string[], side: number) {
  const one = (key: string, i: number): string => {
    const r = side / 2;
    const ring = `cx="${r}" cy="${r}" r="${r - 2}"`;
    return (
      `<g transform="translate(${190 + (i - keys.length / 2) * (side + 4)} ${95 - r})"><clipPath id="head${i}"><circle ${ring}/></clipPath>` +
      `<circle ${ring} fill="${radial("#ffe2a0", "#d9853a")}"/><g clip-path="url(#head${i})">${portrait(everyone[key]!, side).svg}</g>` +
      `<circle ${ring} fill="none" stroke="#f3cd72" stroke-width="4"/></g>`
    );
  };
  return picture(380, 190, keys.map(one).join(""));
}

export default [
  ...images("ui/activity", {
    img_14Login_01: header("camp", "guanyu", "七日点卯", "武圣关羽来投"),
    img_14Login_02: header("orchard", "diaochan", "再签七日", "三位名将任选"),
  }),
  atlas("ui/activity/atlas/startSign", {
    frame_14Login_01: panel("#fdf5e0", "#c4a066"),
    frame_14Login_02: stage("dusk"),
    frame_14Login_03: panel("#ffe9ae", "#d98f22", { line: 4 }),
    frame_14Login_04: stage("night"),
    icon_14Login_01: heads(["guanyu"], 176),
    icon_14Login_02: heads(["zhangfei", "huangzhong", "diaochan"], 120),
  }),
];
