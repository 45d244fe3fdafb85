import type { ViewConfig } from "#core/catalogues/view_config";
import type { UnLockCode } from "#core/data/unlock_config";
import type { RedDotConfig } from "#core/red_dots/red_dot_config";

type Dot = keyof typeof RedDotConfig;

/** Where a button of the main screen leads. All names are keys of the catalogues. */
export interface Way {
  view?: keyof typeof ViewConfig;
  /** In place of a view: the opener of `JumpViewUtils`, where it depends on the player what opens. */
  jump?: "gotoLegion";
  /** The button is grey and says what is missing until this feature opens. */
  lock?: UnLockCode;
  /** Any of these lights its red dot. */
  red?: Dot | readonly Dot[];
  /** The button is only there when its feature is open, or when nobody reviews the game; `way_in.ts` answers these words. */
  when?: "open" | "live";
}
