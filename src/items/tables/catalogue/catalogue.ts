import { armsItems } from "./arms";
import { boxes } from "./boxes";
import type { Entry } from "./entry";
import { generalItems } from "./generals";
import { goods } from "./goods";
import { horseItems } from "./mounts";
import { treasureItems } from "./treasures";

/** Every item of the game, by id. */
export const catalogue: readonly Entry[] = [...goods, ...boxes, ...generalItems, ...treasureItems, ...horseItems, ...armsItems].sort(
  (a, b) => a.id - b.id,
);
