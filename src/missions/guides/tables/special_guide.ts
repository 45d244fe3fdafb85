import { table } from "#content/table";
import type { GuideSpecialManager } from "../guide_special_manager";

/** A guide for a single occasion, by `SPECIAL_GUIDE_ID`. */
export interface SpecialGuideRow {
  /** The system-open guide that it plays. */
  guide?: number;
  /** What arms it, and what disarms it. */
  registFun?: keyof GuideSpecialManager["operations"];
  unregistFun?: keyof GuideSpecialManager["operations"];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    special_guide: SpecialGuideRow;
  }
}

export default table<SpecialGuideRow>("special_guide", {
  1: { guide: 39, registFun: "registerGeneralResetAndConvert", unregistFun: "unregisterGeneralResetAndConvert" },
  2: {},
  3: {},
});
