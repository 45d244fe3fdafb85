import { arms } from "./arms";
import { learning } from "./learning";
import { ornaments } from "./ornaments";
import { vessels } from "./vessels";
import { wonders } from "./wonders";

/** By the treasures' names. */
export const drawings = { ...vessels, ...arms, ...ornaments, ...learning, ...wonders };
