/** The divine weapons, to lie on the frame of their quality. */
import { atlas } from "#content/art/api";
import { itemSymbol } from "#items/art/symbol";
import { weapons } from "#items/tables/catalogue/arms";

export default atlas(
  "common/atlas/magical",
  Object.fromEntries(weapons.map(({ id, symbol }) => [`icon_magical_${id}`, itemSymbol(symbol)])),
);
