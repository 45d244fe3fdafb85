/** Every treasure's own picture: large for its screens, and as an item. */
import { images, type Picture } from "#content/art/api";
import { picture } from "#content/art/paint";
import { solid } from "#content/art/solid";
import { treasures } from "#items/tables/catalogue/treasures";
import { drawings } from "../pieces/drawings";

/** `share` of the picture is filled. */
function draw(name: string, size: number, share: number): Picture {
  if (!drawings[name]) throw new Error(`The treasure "${name}" has no drawing: add one in src/treasures/pictures/pieces/`);
  const place = `translate(${size / 2} ${(size * (1 - share)) / 2}) scale(${(size * share) / 100})`;
  return picture(size, size, `<g transform="${place}" filter="${solid()}">${drawings[name]}</g>`);
}

const all = (prefix: string, size: number, share: number) =>
  Object.fromEntries(treasures.map(({ id, name }) => [`${prefix}_${id}`, draw(name, size, share)]));

export default [...images("ui/treasure/treasure_icon", all("treasure", 200, 0.92)), ...images("ui/items", all("item", 110, 0.88))];
