import type { General } from "../../objects/units/general";
import * as special from "./special_generals";

/** The generals that `General` doesn't serve, by "wj" and their template. */
export const GeneralClassMap: ReadonlyMap<string, typeof General> = new Map(Object.entries(special));
