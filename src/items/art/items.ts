/** Item pictures: large in the folder "ui/items", small in the atlas of counters and costs. */
import { atlas, images } from "#content/art/api";
import { roundButton } from "#content/art/kit";
import { catalogue } from "../tables/catalogue/catalogue";
import { type Entry, iconOf } from "../tables/catalogue/entry";
import { gift } from "./objects/chests";
import { objects } from "./objects/objects";
import { thing } from "./symbol";

const drawn = catalogue.filter(({ name }) => objects[name]);
const draw = (entries: Entry[], size: number) =>
  Object.fromEntries(entries.map((entry) => [iconOf(entry), thing(objects[entry.name]!, size)]));

export default [
  ...images("ui/items", {
    ...draw(drawn, 110),
    // The legion's gift, before and after its price has fallen.
    item_41: thing(objects.礼包!),
    item_42: thing(gift("iron", "steel")),
  }),
  atlas("common/atlas/item", {
    ...draw(
      drawn.filter((entry) => entry.small),
      44,
    ),
    mark_fragment: roundButton(32, "jade-pieces"),
  }),
];
