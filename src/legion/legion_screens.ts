/** What a change of the player's membership does to screens and red dots. */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import type { BaseView } from "#core/views/base_view";
import { ViewManager } from "#core/views/view_manager";

const MEMBERS_ONLY = [
  "LEGION_SHOP",
  "LEGION_BOSS",
  "LEGION_HELP",
  "LEGION_RED_PACKET",
  "LEGION_MANAGER",
  "LEGION_CHANGE_AVTAR",
  "LEGION_INFO",
  "LEGION",
  "LEGION_BATTLE_REPORT",
  "LEGION_BATTLE_INFO",
  "LEGION_BATTLE_REWARD",
  "LEGION_BATTLE_RESULT",
  "LEGION_BATTLE_MAIN",
  "LEGION_BHHM",
  "LEGION_BHHM_AWARD",
  "LEGION_BHHM_RANK",
  "LEGION_BHHM_CJ",
  "LEGION_BHHM_EXCHANGE",
  "LEGION_BHHM_GIFT",
  "LEGION_BHHM_MISSION",
  "LEGION_APPLY",
  "LEGION_GIFT",
  "LEGION_MISSION",
  "LEGION_BARGAINING",
  "LEGION_SIGN",
  "LEGION_RANK",
  "LEGION_BRAWL",
  "LEGION_BRAWL_ACHIEVE",
  "LEGION_BRAWL_GIFT",
  "LEGION_BRAWL_RANK",
  "LEGION_BRAWL_REPORT",
  "LEGION_BRAWL_REWARD",
  "LEGION_BRAWL_SHOP",
  "LEGION_BRAWL_MATCH",
  "LEGION_BRAWL_BATTLE",
  "LEGION_BRAWL_BUFF",
  "LEGION_BRAWL_ATT",
  "LEGION_BRAWL_ONEKEY",
] as const;

const isOpen = (entry: ViewEntry): boolean => ViewManager.Instance.isOpen(entry.viewName);

function close(...entries: ViewEntry[]): void {
  for (const entry of entries) if (isOpen(entry)) ViewManager.Instance.closeView(entry);
}

/** Whoever was looking for a legion and has found one comes to its camp. */
export function enterHub(): void {
  if (!isOpen(ViewConfig.LEGION_CREATE_MENU)) return;
  const leaveMenu = (): void => close(ViewConfig.LEGION_CREATE, ViewConfig.LEGION_CREATE_MENU);
  ViewManager.Instance.showView(ViewConfig.LEGION).then(leaveMenu, leaveMenu);
}

export function closeLegionViews(): void {
  const open = MEMBERS_ONLY.map((key) => ViewConfig[key]).filter(isOpen);
  // Whatever one of them was asking can't be done any more.
  if (open.length) close(ViewConfig.SURE_TIP);
  close(...open);
}

/** The catalogue has parents before their children, whose counts they hold: so it is gone through backwards. */
export function clearLegionDots(): void {
  for (const [key, path] of Object.entries(RedDotConfig).reverse()) if (key.startsWith("LEGION")) setDot(path, false);
}

/** A dialog that sends changes of the legion's settings. */
export interface LegionEditor extends BaseView {
  onEditAnswer(saved: boolean): void;
}

export function answerEditors(saved: boolean): void {
  if (!saved) TipsManager.Instance.showTips("保存失败，请重试");
  for (const { viewName } of [ViewConfig.LEGION_MANAGER, ViewConfig.LEGION_CHANGE_AVTAR].filter(isOpen))
    (ViewManager.Instance.getView(viewName) as LegionEditor).onEditAnswer(saved);
}
