/** Item pictures: large in the folder "ui/items", small in the atlas of counters and costs. */
import { atlas, images } from "#content/art/api";
import { roundButton } from "#content/art/kit";
import { catalogue } from "../tables/catalogue/catalogue";
import { iconOf } from "../tables/catalogue/entry";
import { itemSymbol, tintOf } from "./symbol";

const drawn = catalogue.filter((entry) => entry.symbol);

const draw = (entries: typeof drawn, size: number) =>
  Object.fromEntries(entries.map((entry) => [iconOf(entry), itemSymbol(entry.symbol!, tintOf(entry.tint, entry.quality), size)]));

export default [
  ...images("ui/items", {
    ...draw(drawn, 110),
    // The legion's gift, before and after its price has fallen.
    item_41: itemSymbol("present", "#e0503a"),
    item_42: itemSymbol("present", "#a9a090"),
  }),
  atlas("common/atlas/item", {
    ...draw(
      drawn.filter((entry) => entry.small),
      44,
    ),
    mark_fragment: roundButton(32, "jade-shard"),
  }),
];
