/** Where things stand, written as in a path: "x y size, x y size". */
import { at } from "../placing";

export const spots = (text: string): number[][] => text.split(",").map((spot) => spot.trim().split(" ").map(Number));

/** The same kind of thing at several spots. */
export const put = (text: string, draw: (i: number) => string): string =>
  spots(text)
    .map(([x, y, size], i) => at(x!, y!, size!, draw(i)))
    .join("");
