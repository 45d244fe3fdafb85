import { solid } from "#content/art/solid";
import { drawings as treasures } from "#treasures/pictures/pieces/drawings";
import { chests } from "./chests";
import { gems } from "./gems";
import { marks } from "./marks";
import { materials } from "./materials";
import { medicines } from "./medicines";
import { money } from "./money";
import { orders } from "./orders";
import { tacticPages } from "./tactics";

/** What items look like, by their names. */
export const objects: Record<string, string> = {
  ...money,
  ...materials,
  ...orders,
  ...medicines,
  ...tacticPages,
  ...marks,
  ...gems,
  ...chests,
};

/** Any item or treasure, to stand in a scene: 100 units high, from -50 to 50. */
export function drawingOf(name: string): string {
  const drawing = objects[name] ?? treasures[name];
  if (!drawing) throw new Error(`No item "${name}" has a drawing: mend the name or draw it in items/art/objects/`);
  return `<g filter="${solid()}">${drawing}</g>`;
}
