/** A tactic's fragments are slips of bamboo with its sign. */
import { icon } from "#content/art/icons";
import { mix } from "#content/art/paint";
import { many } from "#content/art/placing";
import { body, cord, made } from "#treasures/pictures/pieces/craft";
import { tactics, tacticSymbols } from "../../tables/catalogue/arms";

const inks = ["#8a4a10", "#b02414", "#2c6a24", "#3448a8"];

const page = (symbol: string, ink: string): string =>
  made(
    "bamboo",
    "red",
    many(5, (i) => body(`M${i * 18 - 45} ${4 + ((i * 3) % 5)}h18v${[84, 88, 86, 78, 66][i]}l-7 -5l-5 6l-6 -4Z`)),
    cord("M-46 15h92M-46 77h80", 2),
  ) + icon(symbol, { x: -33, y: 13, size: 66, color: mix(ink, "#24120c", 0.15) });

export const tacticPages: Record<string, string> = Object.fromEntries(
  tactics.map(({ name, fightType }, i) => [`${name}碎片`, page(tacticSymbols[fightType - 1]![i % 8]!, inks[fightType - 1]!)]),
);
