import { atlas, images } from "#content/art/api";
import { panel } from "#content/art/kit";
import { picture, radial } from "#content/art/paint";
import { portrait, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { poster, slogan, type Tones, tones } from "../../art/poster";

const figure = (key: string, x: number, scale: number): string =>
  `<g transform="translate(${x} 6) scale(${scale})">${standing(everyone[key]!).svg}</g>`;

const header = (colors: Tones, key: string, title: string, line: string) =>
  poster(630, 290, 300, colors, figure(key, 350, 0.66) + slogan(title, 190, 130, 74) + slogan(line, 190, 204, 44));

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
    img_14Login_01: header(tones.dusk, "guanyu", "七日点卯", "武圣关羽来投"),
    img_14Login_02: header(tones.violet, "diaochan", "再签七日", "三位名将任选"),
  }),
  atlas("ui/activity/atlas/startSign", {
    frame_14Login_01: panel("#fdf5e0", "#c4a066"),
    frame_14Login_02: panel("#6e1c10", "#e3b355", { line: 3 }),
    frame_14Login_03: panel("#ffe9ae", "#d98f22", { line: 4 }),
    frame_14Login_04: panel("#a02c16", "#ffe27a", { line: 5 }),
    icon_14Login_01: heads(["guanyu"], 176),
    icon_14Login_02: heads(["zhangfei", "huangzhong", "diaochan"], 120),
  }),
];
