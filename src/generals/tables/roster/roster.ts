import type { General } from "./general";
import { qun } from "./qun";
import { shu } from "./shu";
import { wei } from "./wei";
import { wu } from "./wu";

/** Every general a player can own, by id. */
export const roster: readonly General[] = [...wei, ...shu, ...wu, ...qun].sort((a, b) => a.id - b.id);

/** The item that a general's stars are paid with. */
export const fragmentOf = (id: number): number => id + 100000;
export const classOf = (id: number): 1 | 2 | 3 | 4 => (Math.floor(id / 1000) % 10) as 1 | 2 | 3 | 4;
export const classNames = { 1: "盾", 2: "剑", 3: "弓", 4: "扇" } as const;
