/** Each kind of the target event has its banner and its go button. */
import { atlas, images, type Picture } from "#content/art/api";
import { lettering, secondButton } from "#content/art/kit";
import { brown } from "#content/art/palette";
import type { PlaceName } from "#content/art/places/place";
import { poster, presenter, slogan } from "#shop/art/poster";

const KINDS: { title: string; line: string; go: string; who: string; item: string; where: PlaceName }[] = [
  { title: "点将达标", line: "广纳名将 共图大业", go: "前往点将", who: "liubei", item: "求贤令", where: "orchard" },
  { title: "套索达标", line: "扬索草场 名驹入厩", go: "前往驯马", who: "gongsunzan", item: "套马索", where: "desert" },
  { title: "研究达标", line: "熟读兵书 决胜千里", go: "前往研究", who: "lidian", item: "战法残页", where: "council" },
  { title: "鉴宝达标", line: "慧眼识珍 奇宝自来", go: "前往鉴宝", who: "daqiao", item: "鉴宝石", where: "lake" },
  { title: "消耗达标", line: "千金散尽 厚礼还来", go: "前往黑市", who: "dongzhuo", item: "元宝", where: "market" },
];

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
    // The go button lies below the presenter.
    numbered("bg_compliance", ({ title, line, who, item, where }) =>
      poster(620, 290, 290, where, presenter(who, item, 505, 212) + slogan(title, 190, 104, 76) + slogan(line, 190, 156, 32)),
    ),
  ),
  atlas(
    "ui/activity/atlas/actComliance",
    numbered("btn_compliance", ({ go }) => goButton(go)),
  ),
];
