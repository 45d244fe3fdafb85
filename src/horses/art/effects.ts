/** The symbols of passive effects; the disc behind them is their quality's. */
import { images } from "#content/art/api";
import { itemSymbol } from "#items/art/symbol";
import { effects } from "../tables/skills";

export default images("char/skill", Object.fromEntries(effects.map(({ icon, symbol, tint }) => [icon, itemSymbol(symbol, tint, 80)])));
