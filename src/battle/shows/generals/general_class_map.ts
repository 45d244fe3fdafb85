import type { General } from "../../objects/units/general";

/** The generals who have a show of their own, by "wj" and their id. */
export const GeneralClassMap = new Map<string, new () => General>();
