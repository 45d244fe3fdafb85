/** Each kind of horse as a whole figure, and as the picture of its item. */
import { image } from "#content/art/api";
import { horseItem, horses } from "#items/tables/catalogue/mounts";
import { horseHead, wholeHorse } from "../pieces/horse";
import { LOOKS } from "../pieces/looks";

export default [
  ...horses.map(({ id }) => image(`ui/horse/icon/horse_${id}`, wholeHorse(LOOKS[id]!))),
  ...horses.map(({ id }) => image(`ui/items/item_${horseItem(id)}`, horseHead(LOOKS[id]!))),
];
