/** For the `tables/` of any room: the three usual rows of the guide table. */
import { ActionFinishCond, GuideActionType } from "./guide_config";
import type { CellInfo, GuideRow } from "./tables/guide";

/** The name of a button, or where else to point. */
type Target = string | Omit<GuideRow, "name" | "action" | "actionView" | "finishCond" | "finishParams">;

/** The press itself ends the step. */
export const presses = (name: string, actionView: string, target: Target): GuideRow => ({
  name,
  action: GuideActionType.ClickButton,
  actionView,
  finishCond: ActionFinishCond.None,
  ...(typeof target === "string" ? { btnName: target } : target),
});

/** The press must open the view with this node name. */
export const opens = (name: string, actionView: string, target: Target, viewName: string): GuideRow => ({
  ...presses(name, actionView, target),
  finishCond: ActionFinishCond.ViewOpen,
  finishParams: { viewName },
});

/** The step's own view must close. */
export const closes = (name: string, actionView: string, target: Target = "btnClose"): GuideRow => ({
  ...presses(name, actionView, target),
  finishCond: ActionFinishCond.ViewClose,
});

/** A cell of a list as the target, or a button in it: by its place from 1, or by what its script holds. */
export const cellOf = (list: string, which: number | CellInfo, btnName?: string): Target => ({
  focusNode: `${list}/view/content`,
  ...(typeof which === "number" ? { listIndex: which } : { listIndexByInfo: which }),
  btnName,
});
