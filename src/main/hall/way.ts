import type { ViewConfig } from "#core/catalogues/view_config";
import type { UnLockCode } from "#core/data/unlock_config";
import type { RedDotConfig } from "#core/red_dots/red_dot_config";

/** What a button of the main screen says of the screen behind it; all names are those of the catalogues. */
export interface Way {
  view?: keyof typeof ViewConfig;
  /** The opener of `JumpViewUtils` for a screen that depends on the player. */
  jump?: "gotoLegion";
  lock?: UnLockCode;
  red?: keyof typeof RedDotConfig;
  /** The button hides unless this holds; else it is always there, and grey while locked. */
  when?: "open" | "live";
}
