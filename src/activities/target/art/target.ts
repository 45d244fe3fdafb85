/** Each kind of the target event has its banner, with the butts of an archery ground, and its go button. */
import { atlas, images, type Picture } from "#content/art/api";
import { lettering, secondButton } from "#content/art/kit";
import { brown } from "#content/art/palette";
import { banner } from "#content/art/scenery";
import { emblem, poster, slogan, tones } from "#shop/art/poster";
import { EDGE, many, placed } from "../../art/event_scenery";

const KINDS = [
  { title: "点将达标", line: "广纳名将 共图大业", go: "前往点将", item: "求贤令", colors: tones.crimson },
  { title: "套索达标", line: "扬索草场 名驹入厩", go: "前往驯马", item: "套马索", colors: tones.jade },
  { title: "研究达标", line: "熟读兵书 决胜千里", go: "前往研究", item: "战法残页", colors: tones.night },
  { title: "鉴宝达标", line: "慧眼识珍 奇宝自来", go: "前往鉴宝", item: "鉴宝石", colors: tones.violet },
  { title: "消耗达标", line: "千金散尽 厚礼还来", go: "前往黑市", item: "元宝", colors: tones.dusk },
];

/** A straw butt with an arrow in its middle, standing on (0, 0). */
const butt =
  `<path d="M-22 0 L0 -70 L22 0" fill="none" stroke="#5a3416" stroke-width="6"/>` +
  many(4, (i) => `<circle cy="-58" r="${34 - i * 9}" fill="${["#e8c57c", "#a8351f", "#f6ead0", "#a8351f"][i]}" ${i ? "" : EDGE}/>`) +
  `<path d="M0 -58 L-44 -72" stroke="#2a1408" stroke-width="3"/><path d="M-32 -68 l-10 -11 -10 -2 7 9 -10 3 11 3Z" fill="#fff6dc"/>`;

function goButton(text: string): Picture {
  const button = secondButton(188, 76);
  return {
    width: button.width,
    height: button.height,
    svg: button.svg + lettering(text, { x: 94, y: 48, size: 28, fill: brown, title: false }),
  };
}

const numbered = (prefix: string, draw: (kind: (typeof KINDS)[number]) => Picture): Record<string, Picture> =>
  Object.fromEntries(KINDS.map((kind, i) => [`${prefix}_0${i + 1}`, draw(kind)]));

export default [
  ...images(
    "ui/activity",
    numbered("bg_compliance", ({ title, line, item, colors }) => {
      const ground = banner(392, 250, 130, "#c8351f", "#2a1408", -1) + placed(356, 262, 0.85, butt);
      return poster(620, 290, 270, colors, ground + emblem(item, 500, 128, 116) + slogan(title, 190, 104, 76) + slogan(line, 190, 156, 32));
    }),
  ),
  atlas(
    "ui/activity/atlas/actComliance",
    numbered("btn_compliance", ({ go }) => goButton(go)),
  ),
];
