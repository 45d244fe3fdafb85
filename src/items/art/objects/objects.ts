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
