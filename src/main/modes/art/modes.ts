/** The pictures of the game modes: a painted scroll of the place where it happens, with a general who stands for the mode. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, rect } from "#content/art/kit";
import { horizontal, picture, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { place, type PlaceName } from "#content/art/places/place";
import { everyone } from "#generals/art/generals";
import { companion, standing } from "#generals/art/figure/figure";

export const width = 600;
const height = 150;

interface Mode {
  title: string;
  symbol: string;
  /** One or two generals; the first one stands in front. */
  who: string[];
  where: PlaceName;
}

export function scroll({ title, symbol, who, where }: Mode, h = height): Picture {
  const clip = `modes${h}`;
  // Down to the hands, so that no weapon rises out of nowhere.
  const scale = (h + 10) / 384;
  const stand = (x: number, svg: string) => `<g transform="translate(${x - 216 * scale} -6) scale(${scale})">${svg}</g>`;
  const [first, second] = who;
  const figures =
    (second ? stand(width - 186, picture(1, 1, companion(everyone[second]!)).svg) : "") +
    stand(width - 84, standing(everyone[first!]!).svg);
  const svg = [
    rect({ x: 0, y: 0, w: width, h, r: 14 }, `fill="${vertical(...gold)}"`),
    `<clipPath id="${clip}"><rect x="3.5" y="3.5" width="${width - 7}" height="${h - 7}" rx="11"/></clipPath>`,
    `<g clip-path="url(#${clip})">`,
    place(where, { width, height: h, focus: second ? 0.56 : 0.63, horizon: 0.7, size: 0.9 }),
    // The painting begins where the words end.
    `<rect width="${width}" height="${h}" fill="${horizontal(["#fbf1da", 0.34, 0.97], ["#f8ebcd", 0.44, 0.84], ["#f6e8c8", 0.53, 0])}"/>`,
    figures,
    `</g>`,
    rect({ x: 7, y: 7, w: width - 14, h: h - 14, r: 8 }, `fill="none" stroke="#a8702a" stroke-opacity="0.4" stroke-width="1.5"`),
    `<g transform="translate(24 ${28})">${`<rect width="50" height="50" rx="9" fill="${vertical("#a8351f", "#5e140d")}"/>`}${icon(symbol, { x: 6, y: 6, size: 38 })}</g>`,
    lettering(title, { x: 88 + title.length * 20, y: 68, size: 42, fill: "#7a3a1e" }),
  ].join("");
  return picture(width, h, svg);
}

const modes: Record<string, Mode> = {
  btn_copy_practicing: { title: "沙场演武", symbol: "crossed-swords", who: ["zhaoyun", "machao"], where: "desert" },
  btn_copy_mj: { title: "名将试炼", symbol: "bronze-tripod", who: ["lvbu"], where: "pass" },
  btn_copy_crusade: { title: "蛮族入侵", symbol: "tribal-mask", who: ["menghuo", "wutugu"], where: "jungle" },
  btn_copy_swjg: { title: "守卫剑阁", symbol: "temple-gate", who: ["zhugeliang", "huangyueying"], where: "cliffs" },
  btn_copy_qxzb: { title: "群雄争霸", symbol: "podium", who: ["caocao", "liubei"], where: "redcliffs" },
  btn_copy_gcld: { title: "攻城掠地", symbol: "siege-tower", who: ["zhangliao", "zhangfei"], where: "camp" },
  btn_copy_jy: { title: "将印", symbol: "bronze-seal", who: ["simayi"], where: "palace" },
  btn_copy_js: { title: "军事", symbol: "minions", who: ["xiahoudun", "caoren"], where: "council" },
  btn_copy_tf: { title: "天赋", symbol: "beams-aura", who: ["guojia"], where: "stars" },
  btn_copy_bw: { title: "宝物", symbol: "gems", who: ["daqiao"], where: "market" },
  btn_copy_kqqd: { title: "矿区抢夺", symbol: "mining", who: ["dianwei", "xuchu"], where: "mine" },
  btn_copy_youli: { title: "游历", symbol: "mountains", who: ["huatuo"], where: "river" },
};

const drawn = (list: Record<string, Mode>) => Object.fromEntries(Object.entries(list).map(([name, mode]) => [name, scroll(mode)]));

export default atlas("ui/copy/atlas/copy", drawn(modes));
