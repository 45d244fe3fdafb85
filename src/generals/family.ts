/** Writes a name downwards, as on a banner. */
export const upright = (name: string): string => [...name].join("\n");
