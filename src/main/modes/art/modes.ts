/** The pictures of the game modes: ink on rice paper, with a general who stands for the mode. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, rect } from "#content/art/kit";
import { horizontal, picture, radial, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { range } from "#content/art/scenery";
import { everyone } from "#generals/art/generals";
import { companion, standing } from "#generals/art/figure/figure";

export const width = 600;
const height = 150;

interface Mode {
  title: string;
  symbol: string;
  /** One or two generals; the first one stands in front. */
  who: string[];
  color: string;
}

export function scroll({ title, symbol, who, color }: Mode, h = height): Picture {
  const clip = `modes${h}`;
  // Down to the hands, so that no weapon rises out of nowhere.
  const scale = (h + 10) / 384;
  const stand = (x: number, svg: string) => `<g transform="translate(${x - 216 * scale} -6) scale(${scale})">${svg}</g>`;
  const [first, second] = who;
  const figures =
    (second ? stand(width - 226, picture(1, 1, companion(everyone[second]!)).svg) : "") +
    stand(width - 120, standing(everyone[first!]!, !second).svg);
  const svg = [
    rect({ x: 0, y: 0, w: width, h, r: 14 }, `fill="${vertical(...gold)}"`),
    `<clipPath id="${clip}"><rect x="3.5" y="3.5" width="${width - 7}" height="${h - 7}" rx="11"/></clipPath>`,
    `<g clip-path="url(#${clip})">`,
    `<rect width="${width}" height="${h}" fill="${vertical("#fbf1da", "#ead7ae")}"/>`,
    `<circle cx="${width - 190}" cy="52" r="40" fill="${color}" opacity="0.2"/>`,
    range(
      [
        { x: 250, height: 58, reach: 150 },
        { x: 430, height: 88, reach: 190 },
        { x: 590, height: 64, reach: 150 },
      ],
      { width, base: h - 24, bottom: h, fill: vertical("#8c7860", "#e0cda4"), rough: 2 },
    ),
    `<rect x="${width * 0.42}" width="${width * 0.58}" height="${h}" fill="${horizontal([color, 0, 0], [color, 1, 0.42])}"/>`,
    icon(symbol, { x: 256, y: h / 2 - 54, size: 96, color: "#6a4a30", opacity: 0.1 }),
    figures,
    `<ellipse cx="120" cy="52" rx="150" ry="50" fill="${radial(["#fffaf0", 0, 0.9], ["#fffaf0", 1, 0])}"/>`,
    `</g>`,
    rect({ x: 7, y: 7, w: width - 14, h: h - 14, r: 8 }, `fill="none" stroke="#a8702a" stroke-opacity="0.4" stroke-width="1.5"`),
    `<g transform="translate(24 ${28})">${`<rect width="50" height="50" rx="9" fill="${vertical("#a8351f", "#5e140d")}"/>`}${icon(symbol, { x: 6, y: 6, size: 38 })}</g>`,
    lettering(title, { x: 88 + title.length * 20, y: 68, size: 42, fill: "#7a3a1e" }),
  ].join("");
  return picture(width, h, svg);
}

const modes: Record<string, Mode> = {
  btn_copy_practicing: { title: "沙场演武", symbol: "crossed-swords", who: ["zhaoyun", "machao"], color: "#3f6fb6" },
  btn_copy_mj: { title: "名将试炼", symbol: "bronze-tripod", who: ["lvbu"], color: "#b03a26" },
  btn_copy_crusade: { title: "蛮族入侵", symbol: "tribal-mask", who: ["menghuo", "wutugu"], color: "#6f8a3c" },
  btn_copy_swjg: { title: "守卫剑阁", symbol: "temple-gate", who: ["zhugeliang", "huangyueying"], color: "#3d8250" },
  btn_copy_qxzb: { title: "群雄争霸", symbol: "podium", who: ["caocao", "liubei"], color: "#c89a3c" },
  btn_copy_jy: { title: "将印", symbol: "bronze-seal", who: ["simayi"], color: "#9a3a2c" },
  btn_copy_js: { title: "军事", symbol: "minions", who: ["xiahoudun", "caoren"], color: "#3d63a6" },
  btn_copy_tf: { title: "天赋", symbol: "beams-aura", who: ["guojia"], color: "#775591" },
  btn_copy_bw: { title: "宝物", symbol: "gems", who: ["daqiao"], color: "#c8742c" },
  btn_copy_kqqd: { title: "矿区抢夺", symbol: "mining", who: ["dianwei", "xuchu"], color: "#8a6a4a" },
  btn_copy_youli: { title: "游历", symbol: "mountains", who: ["huatuo"], color: "#4f8f7a" },
};

const drawn = (list: Record<string, Mode>) => Object.fromEntries(Object.entries(list).map(([name, mode]) => [name, scroll(mode)]));

export default atlas("ui/copy/atlas/copy", drawn(modes));
