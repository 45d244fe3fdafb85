/** Icons of skills and passives in "char/skill". */
import { images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { goldEdge, rect } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { itemSymbol } from "#items/art/symbol";
import { actives, passives } from "../tables/roster/general";

const size = 96;

function tile(symbol: string, tones: readonly string[], tint: string): Picture {
  const box = { x: 0, y: 0, w: size, h: size, r: 14 };
  const svg =
    rect(box, `fill="${vertical(...tones)}"`) +
    `<circle cx="48" cy="48" r="44" fill="${radial([tint, 0, 0.4], [tint, 1, 0])}"/>` +
    goldEdge(box, 3.5) +
    itemSymbol(symbol, tint, size).svg;
  return picture(size, size, svg);
}

const active = (symbol: string, tint = "#f0a040") => tile(symbol, ["#a8351f", "#4a100b"], tint);
const passive = (symbol: string, tint = "#7fc0d0") => tile(symbol, ["#4a5c70", "#1e2836"], tint);

/** Skills and passives that only one general has. */
const own = {
  skill_202012: active("glaive", "#6fc08a"),
  skill_203001: active("burning-meteor", "#f0703a"),
  skill_203005: active("arrow-wings", "#c8a0f0"),
  skill_203009: active("frozen-arrow", "#80d0f0"),
  skill_203010: active("flaming-arrow", "#f08030"),
  skill_203012: active("striking-arrows", "#a0d060"),
  talent_201002_3: passive("sword-clash"),
  talent_201012_2: passive("crossed-chains"),
  talent_202006_3: passive("spears"),
  talent_202007_3: passive("hook-swords"),
  talent_202011_3: passive("spear-feather"),
  talent_202012_2: passive("sword-spin", "#6fc08a"),
  talent_202012_3: passive("tiger-head", "#6fc08a"),
  talent_203005_3: passive("arrow-cluster"),
  talent_203009_3: passive("snowflake-1"),
  talent_203010_1: passive("burning-forest", "#f08030"),
  talent_203010_2: passive("fire-ring", "#f08030"),
  talent_204007_1: passive("cartwheel"),
  talent_204008_1: passive("asian-lantern", "#f0c050"),
  talent_204010_2: passive("handheld-fan", "#f090b0"),
  talent_204011_3: passive("pestle-mortar", "#90d090"),
  talent_204012_3: passive("seven-strings", "#f0a060"),
};

const kinds = (prefix: string, list: typeof actives, draw: (symbol: string) => Picture) =>
  Object.fromEntries(Object.entries(list).map(([name, { icon }]) => [`${prefix}_${name}`, draw(icon)]));

export default images("char/skill", {
  ...kinds("active", actives, (symbol) => active(symbol)),
  ...kinds("passive", passives, (symbol) => passive(symbol)),
  ...own,
});
