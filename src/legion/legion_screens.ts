/** What a change of the player's membership does to screens and red dots. */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { ViewManager } from "#core/views/view_manager";

/** These go first, in this order. */
const FIRST = [
  ViewConfig.LEGION_SHOP,
  ViewConfig.LEGION_BOSS,
  ViewConfig.LEGION_HELP,
  ViewConfig.LEGION_RED_PACKET,
  ViewConfig.LEGION_MANAGER,
  ViewConfig.LEGION_CHANGE_AVTAR,
  ViewConfig.LEGION_INFO,
  ViewConfig.LEGION,
  ViewConfig.LEGION_BATTLE_REPORT,
  ViewConfig.LEGION_BATTLE_INFO,
  ViewConfig.LEGION_BATTLE_REWARD,
  ViewConfig.LEGION_BATTLE_RESULT,
  ViewConfig.LEGION_BATTLE_MAIN,
  ViewConfig.LEGION_BHHM,
  ViewConfig.LEGION_BHHM_AWARD,
  ViewConfig.LEGION_BHHM_RANK,
  ViewConfig.LEGION_BHHM_CJ,
  ViewConfig.LEGION_BHHM_EXCHANGE,
  ViewConfig.LEGION_BHHM_GIFT,
  ViewConfig.LEGION_BHHM_MISSION,
];

/** Who has no legion may see these, too, or is still to read what has happened in it. All others of its screens are for members. */
const FOR_ALL = [
  ViewConfig.LEGION_CREATE_MENU,
  ViewConfig.LEGION_CREATE,
  ViewConfig.LEGION_LIST,
  ViewConfig.LEGION_OTHER,
  ViewConfig.LEGION_RED_PACKET_OPEN,
  ViewConfig.LEGION_RED_PACKET_RESULT,
  ViewConfig.LEGION_BRAWL_FIGHT_RESULT,
  ViewConfig.LEGION_BRAWL_RESULT,
];

const isOpen = (entry: ViewEntry): boolean => ViewManager.Instance.isOpen(entry.viewName);

function close(...entries: ViewEntry[]): void {
  for (const entry of entries) ViewManager.Instance.closeIfOpen(entry);
}

/** Whoever was looking for a legion and has found one comes to its camp. */
export function enterHub(): void {
  if (!isOpen(ViewConfig.LEGION_CREATE_MENU)) return;
  const leaveMenu = (): void => close(ViewConfig.LEGION_CREATE, ViewConfig.LEGION_CREATE_MENU);
  ViewManager.Instance.showView(ViewConfig.LEGION).then(leaveMenu, leaveMenu);
}

export function closeLegionViews(): void {
  const ofLegions = Object.entries(ViewConfig).flatMap(([key, entry]) => (key.startsWith("LEGION") ? entry : []));
  const open = [...new Set([...FIRST, ...ofLegions])].filter((entry) => isOpen(entry) && !FOR_ALL.includes(entry));
  // What one of them was asking can't be done any more.
  if (open.includes(belowQuestion()!)) close(ViewConfig.SURE_TIP);
  close(...open);
}

/** The screen that lies next below an open question, and so has asked it. */
function belowQuestion(): ViewEntry | undefined {
  const { dialogNode } = ViewManager.Instance;
  const dialogs = dialogNode.children.flatMap((node) => node.getComponent(BaseView)?.viewInfo ?? []);
  return dialogs[dialogs.indexOf(ViewConfig.SURE_TIP) - 1] ?? ViewManager.Instance.getContentTopView()?.viewInfo;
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
