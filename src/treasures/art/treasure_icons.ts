/*
 * Draws an icon for every treasure in the catalogue from its symbol, named by id.
 */
import { images } from "#content/art/api";
import { itemPicture } from "#content/art/kit";
import { treasures } from "#items/tables/catalogue/treasures";

export default images(
  "ui/treasure/treasure_icon",
  Object.fromEntries(treasures.map(({ id, symbol }) => [`treasure_${id}`, itemPicture(symbol)])),
);
