export enum GuideType {
  /** Only points; the screen stays free. */
  Mission = 1,
  /** Leads through a feature that has just opened, and lets the player touch nothing else. */
  SysOpen = 2,
}

export enum GuideActionType {
  ClickButton = 1,
  ShowDialog = 2,
}

/** What ends a step that points at something. */
export enum ActionFinishCond {
  /** The press itself. */
  None = 0,
  /** After the press, the view of `finishParams` shows. */
  ViewOpen = 1,
  /** The step's own view closes. */
  ViewClose = 2,
  SubViewChange = 3,
}

/** Where a special guide stands; it never goes back. */
export enum GUIDE_EXTRA_ENUM {
  NONE = 0,
  /** Its occasion has come, and it waits for its screen. */
  ACTION_COMPLETE = 1,
  HAVE_GUIDED = 2,
}

export enum SPECIAL_GUIDE_ID {
  GENERAL_RESET = 1,
}

/** The row of the guide table that every line of the narrator plays. */
export const DIALOG_ROW = 10000;

/** One entry of a running guide. */
export interface GuideStepInfo {
  /** A row of the guide table. */
  guide: number;
  /** The system-open guide that it belongs to, and its number there. */
  sysGuide?: number;
  sysStep?: number;
  /** The narrator's line. */
  params?: { npcId: number };
}
