import type { ViewEntry } from "../catalogues/view_config";

/** One tab of a `CommonMenuView`, as the screen that opens the menu describes it. */
export interface MenuTapData {
  /** Tells the tabs apart; the menu's parameter `selectType` asks for one of them. */
  type: number;
  iconTitle: string;
  /** The screen below the tab; its `path`, `bundle` and `tsScript` count. */
  view: ViewEntry;
  /** The path of its red dot. */
  redConfig?: string;
  /** Where the screen goes: 0 the frame's content, 1 the content above it, else the menu's own. */
  parent?: number;
  /** A picture as the menu's title while the tab is chosen. */
  title?: string;
  titleAtlas?: string;
  /** The frame's background while the tab is chosen. */
  bgImage?: string;
  /** Asked before the tab opens; false refuses it. */
  checkFun?: { callback: () => boolean; thisArg: unknown };
  atlas?: string;
}
