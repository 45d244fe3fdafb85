/** Item pictures: large in the folder "ui/items", small in the atlas of counters and costs. */
import { atlas, images, type Picture } from "#content/art/api";
import { roundButton } from "#content/art/kit";
import { catalogue } from "../tables/catalogue/catalogue";
import { type Entry, iconOf } from "../tables/catalogue/entry";
import { gift } from "./objects/chests";
import { objects } from "./objects/objects";
import { itemSymbol, thing, tintOf } from "./symbol";

const drawn = catalogue.filter((entry) => entry.symbol ?? objects[entry.name]);

const picture = ({ name, symbol, tint, quality }: Entry, size: number): Picture =>
  objects[name] ? thing(objects[name], size) : itemSymbol(symbol!, tintOf(tint, quality), size);
const draw = (entries: typeof drawn, size: number) => Object.fromEntries(entries.map((entry) => [iconOf(entry), picture(entry, size)]));

export default [
  ...images("ui/items", {
    ...draw(drawn, 110),
    // The legion's gift, before and after its price has fallen.
    item_41: thing(gift("red", "gold")),
    item_42: thing(gift("iron", "steel")),
  }),
  atlas("common/atlas/item", {
    ...draw(
      drawn.filter((entry) => entry.small),
      44,
    ),
    mark_fragment: roundButton(32, "jade-shard"),
  }),
];
