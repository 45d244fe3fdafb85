/** The icons of the notices that announce a newly opened feature: `icon_func_` and its unlock code. */
import { atlas } from "#content/art/api";
import { roundButton } from "#content/art/kit";

const symbols = {
  wj: "general-helmet",
  yttx: "treasure-map",
  gcld: "siege-tower",
  rcrw: "hanging-scroll",
  gj: "canopy-cart",
  kq: "mining",
  jy: "bronze-seal",
  js: "minions",
  qxzb: "podium",
  legion: "vertical-banner",
  talent: "beams-aura",
  horse: "horse-head",
  bw: "gems",
  zf: "bamboo-slips",
  swjg: "temple-gate",
  yw: "crossed-swords",
  mjsl: "bronze-tripod",
  mzrq: "tribal-mask",
  yl: "mountains",
  tjzr: "three-friends",
  bfsl: "scroll-unfurled",
};

export default atlas(
  "common/atlas/array",
  Object.fromEntries(Object.entries(symbols).map(([code, symbol]) => [`icon_func_${code}`, roundButton(104, symbol)])),
);
