import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { type EventMenu, EventMenuView, GIFT_TAB } from "../events/event_menu_view";
import { costOf, GAMES, type WeeklyGame } from "./games";

/** What tells the menus of the weekly games apart. */
export interface WeeklyMenu {
  game: WeeklyGame;
  title: string;
  /** The first tab. */
  board: Pick<MenuTapData, "iconTitle" | "view" | "bgImage">;
  /** The frame's background behind the other tabs. */
  listImage?: string;
  /** A text of `TextConfig`. */
  rules: number;
}

/** A weekly game's board, missions, challenges and gifts as tabs, under the count of its play item. It ends with the game. */
export abstract class WeeklyMenuView extends EventMenuView {
  protected abstract readonly about: WeeklyMenu;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_END, this.onActEnd, this);
  }

  protected describe(): EventMenu {
    const { game, title, rules, board, listImage: bgImage } = this.about;
    const dots = GAMES[game];
    const tabs = [
      { type: 1, ...board, redConfig: dots.board },
      { type: 4, iconTitle: "任 务", view: ViewConfig.WEEKLY_ACT_MISSION, redConfig: dots.mission, bgImage },
      { type: 2, iconTitle: "挑 战", view: ViewConfig.WEEKLY_ACT_CHALLENGE, redConfig: dots.challenge, bgImage },
      { type: GIFT_TAB, iconTitle: "礼 包", view: ViewConfig.WEEKLY_ACT_GIFT, redConfig: dots.gift, bgImage },
    ].map((tab) => ({ ...tab, atlas: UrlConfig.COMMON_ATLAS }));
    return { title, tabs, rules, itemId: costOf(game).id, actId: game };
  }

  private onActEnd(ended: readonly number[]): void {
    if (ended.includes(this.about.game)) this.closeView();
  }
}
