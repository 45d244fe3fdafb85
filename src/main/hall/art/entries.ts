/** The main screen's buttons, and the small icons of ways and events; all in "common/atlas/array". */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, rect, roundButton } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { cream, gold } from "#content/art/palette";
import { events } from "../../preview/tables/prediction";
import { labelled } from "../../art/labelled";

const column: Record<string, [symbol: string, text: string]> = {
  btn_recharge05: ["scroll-unfurled", "点将"],
  btn_recharge15: ["present", "超值礼包"],
  btn_recharge28: ["shop", "福利"],
  btn_recharge30: ["party-flags", "活动"],
  btn_recharge29: ["hourglass", "限时挑战"],
  btn_recharge17: ["podium", "本服冲榜"],
  btn_recharge24_01: ["paper-note", "送2024抽"],
  btn_recharge25_01: ["calendar", "日程"],
  btn_recharge04_01: ["gate-tower", "诸侯之始"],
  btn_recharge26_01: ["wood-axe", "披荆斩棘"],
  btn_recharge27_01: ["camping-tent", "八荒会盟"],
  btn_array_day01: ["sunrise", "每日福利"],
  btn_recharge31: ["powder-bag", "限时礼遇"],
};

/** Folds the column; it is mirrored when folded. */
function fold(): Picture {
  const { width, height, svg } = roundButton(52);
  const sign = "M34 20 L22 32 L34 44 M46 20 L34 32 L46 44";
  return {
    width,
    height,
    svg: svg + `<path d="${sign}" fill="none" stroke="${cream}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`,
  };
}

const ways: Record<number, string> = {
  1: "treasure-map",
  2: "siege-tower",
  3: "podium",
  4: "minions",
  5: "general-helmet",
  6: "gems",
  7: "coins-pile",
  8: "shop",
  9: "present",
  10: "calendar",
  11: "mining",
  12: "anvil",
  13: "hanging-scroll",
  14: "present",
  15: "present",
  16: "laurel-crown",
  17: "imperial-crown",
  18: "lasso",
  19: "wheat",
  20: "stitched-book",
  21: "horse-head",
  22: "bronze-seal",
  23: "drum",
  24: "beams-aura",
  25: "present",
  26: "bronze-tripod",
  27: "bamboo-slips",
  28: "envelope",
  29: "temple-gate",
  30: "crossed-swords",
  31: "bronze-tripod",
  32: "tribal-mask",
  33: "scroll-unfurled",
  34: "crossed-axes",
  44: "stairs-goal",
  45: "mountains",
  46: "hourglass",
  47: "vertical-banner",
  48: "podium",
};

/** An event in the calendar: its bar is 88 high and at least 128 wide. */
function event(symbol: string, name: string): Picture {
  const svg =
    `<circle cx="60" cy="40" r="39" fill="${radial(["#fff6dc", 0, 0.35], ["#fff6dc", 1, 0])}"/>` +
    icon(symbol, { x: 22, y: 2, size: 76, color: cream, opacity: 0.42 }) +
    lettering(name, { x: 60, y: 50, size: name.length > 3 ? 29 : 34, fill: "#fff3d6", edge: "#3a1a10", line: 5 });
  return picture(120, 80, svg);
}

/** A slot that waits for something. */
function empty(symbol: string, width: number, height = width): Picture {
  const side = Math.min(width, height) * 0.56;
  const svg =
    rect({ x: 0.5, y: 0.5, w: width - 1, h: height - 1, r: 11 }, `fill="${vertical("#8a6a44", "#5c4028")}"`) +
    rect({ x: 3, y: 3, w: width - 6, h: height - 6, r: 9 }, `fill="${vertical("#3d2b22", "#291a13")}"`) +
    rect({ x: 5, y: 5, w: width - 10, h: height - 10, r: 7 }, `fill="none" stroke="${gold[1]}" stroke-opacity="0.28" stroke-width="1.5"`) +
    icon(symbol, { x: (width - side) / 2, y: (height - side) / 2, size: side, color: "#c8a46a", opacity: 0.38 });
  // A tall slot grows below its symbol.
  return picture(width, height, svg, { left: 22, right: 22, top: height > width ? Math.ceil((height + side) / 2) : 22, bottom: 22 });
}

export default [
  // Apart from the rest, since they are fetched before the main screen shows.
  atlas("common/atlas/array", {
    ...Object.fromEntries(Object.entries(column).map(([name, [symbol, text]]) => [name, labelled(symbol, text)])),
    btn_array_retract: fold(),
  }),
  atlas("common/atlas/array", {
    ...Object.fromEntries(Object.entries(ways).map(([id, symbol]) => [`icon_jump_${id}`, roundButton(64, symbol)])),
    ...Object.fromEntries(events.map(([id, , name, symbol]) => [`icon_event_${id}`, event(symbol, name)])),
    frame_array_01: empty("general-helmet", 116, 156),
    frame_array_02: empty("broadsword", 110),
    frame_array_03: empty("breastplate", 110),
    frame_array_05: empty("horse-head", 110),
    frame_array_06: empty("gem-pendant", 110),
    frame_array_08: empty("general-helmet", 110),
  }),
];
