/** The colours of the game. */
export const sky = ["#f0c98a", "#c9814f", "#5b2a20"] as const;
export const lacquer = ["#a8351f", "#5e140d"] as const;
export const gold = ["#fff0b8", "#e3b355", "#a8702a"] as const;
export const ink = ["#3c2a22", "#1c120e"] as const;
export const paperTones = ["#f6ead0", "#e6d2a8"] as const;
export const cream = "#ffe7b0";
/** Symbols on item cells and general cards. */
export const ivory = "#fff3d6";
export const brown = "#5a2d12";

/** Index = quality; 0 is an empty cell, 9 diamond, 10 and above many-coloured. */
const qualities = ["#8b7a68", "#b9b3a6", "#6fae5a", "#4c8fd0", "#9a5fd0", "#e08a34", "#e06aa0", "#e9c03c", "#d6402c", "#58c7d8"] as const;

/** Many-coloured qualities run through these, from the upper left to the lower right. */
export const rainbow = ["#d6402c", "#e0a034", "#4fa565", "#3f86c8", "#9a4fc0"] as const;

export function qualityColor(quality: number): string {
  return qualities[quality] ?? "#c86ac0";
}
