import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonMenuView } from "#core/menus/common_menu_view";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { ResItem } from "#items/icons/res_item";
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
export abstract class WeeklyMenuView extends BaseView {
  @BindView(CommonMenuView) menu!: CommonMenuView;
  @BindView(ResItem) res!: ResItem;
  @BindView(Button) btnTips!: Button;

  protected abstract readonly about: WeeklyMenu;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_END, this.onActEnd, this);
  }

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    const { game, title, board, listImage: bgImage } = this.about;
    const dots = GAMES[game];
    const tabs = [
      { type: 1, ...board, redConfig: dots.board },
      { type: 4, iconTitle: "任 务", view: ViewConfig.WEEKLY_ACT_MISSION, redConfig: dots.mission, bgImage },
      { type: 2, iconTitle: "挑 战", view: ViewConfig.WEEKLY_ACT_CHALLENGE, redConfig: dots.challenge, bgImage },
      { type: 3, iconTitle: "礼 包", view: ViewConfig.WEEKLY_ACT_GIFT, redConfig: dots.gift, bgImage },
    ].map((tab) => ({ ...tab, atlas: UrlConfig.COMMON_ATLAS }));
    this.res.setResType(costOf(game).id);
    this.res.bindCallBack(() => this.menu.jumpToIndex(tabs.findIndex(({ view }) => view === ViewConfig.WEEKLY_ACT_GIFT)));
    this.menu.setTitle(title);
    this.menu.setCloseCallBack(this.closeView, this);
    this.menu.initView(tabs, { ...params, actId: game });
  }

  private onActEnd(ended: readonly number[]): void {
    if (ended.includes(this.about.game)) this.closeView();
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, this.about.rules);
  }
}
