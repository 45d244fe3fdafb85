import { GameConst } from "./game_const";

/** Writes down what was touched, shown and heard. Only internal builds do: on a player's device it would drown the rest. */
export function logUse(...values: unknown[]): void {
  if (GameConst.INTERNAL_DEBUG) console.log(...values);
}
