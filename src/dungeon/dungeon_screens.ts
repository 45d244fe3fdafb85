/** How the dungeon's screens take each other's place. */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";

export interface DungeonViewParams {
  /** 1: what the client holds of the event is fresh. */
  noReq?: number;
}

export const isOpen = (entry: ViewEntry): boolean => ViewManager.Instance.isOpen(entry.viewName);

/** The first screen goes once the second one stands; if that can't be shown, it stays. */
export function changeScreen(from: ViewEntry, to: ViewEntry, params?: unknown): void {
  ViewManager.Instance.showView(to, params).then(
    (node) => node && ViewManager.Instance.closeIfOpen(from),
    () => {},
  );
}

/** For a player who has lost the team while looking at it. */
export function backToEntry(params?: DungeonViewParams): void {
  if (isOpen(ViewConfig.DUNGEON_TEAM)) changeScreen(ViewConfig.DUNGEON_TEAM, ViewConfig.DUNGEON_VIEW, params);
}
