/*
 * Hosts the horse tabs in a common menu, together with two resource counters. `onLoad` sets up the
 * counters once; `initView` describes the tabs and passes them to `bgMenu` with the caller's
 * params. After that the view mostly forwards: red dot paths go to the menu, and a click opens the
 * help text.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry, HorseMenuType } from "#core/catalogues/view_config";
import { CommonMenuView } from "#core/menus/common_menu_view";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { ResItem } from "#items/icons/res_item";

const [FEED, LASSO] = [106000, 106001];

/** Team, taming field and patrol under three tabs. */
@component("HorseMenuView")
export class HorseMenuView extends BaseView {
  @BindView(CommonMenuView) bgMenu!: CommonMenuView;
  @BindView(ResItem) res1!: ResItem;
  @BindView(ResItem) res2!: ResItem;
  @BindView(Button) btnTips!: Button;

  override onLoad(): void {
    super.onLoad();
    this.res1.setResType(FEED);
    this.res2.setResType(LASSO);
    for (const counter of [this.res1, this.res2]) counter.hidePlusBtn();
  }

  override initView(viewInfo: ViewEntry, params?: { selectType?: HorseMenuType; fightType?: number }): void {
    super.initView(viewInfo, params);
    // `title` names a frame in the horse atlas, so it must match a name drawn there. The first tab
    // has no `redConfig`, unlike the other two.
    const tabs = [
      { type: HorseMenuType.Strength, iconTitle: "坐 骑", title: "text_horse_title03", view: ViewConfig.HORSE_STRENGTH },
      {
        type: HorseMenuType.Catch,
        iconTitle: "驯马场",
        title: "text_horse_title02",
        view: ViewConfig.HORSE_CATCH,
        parent: 1,
        redConfig: RedDotConfig.HORSE_CATCH,
      },
      {
        type: HorseMenuType.Onhook,
        iconTitle: "巡 视",
        title: "text_horse_title07",
        view: ViewConfig.HORSE_ONHOOK,
        redConfig: RedDotConfig.HORSE_ONHOOK,
      },
    ];
    // The menu's close action is tied to this view, so that closing it takes the whole screen away
    // and not just the open tab.
    this.bgMenu.setCloseCallBack(this.closeView, this);
    // The atlases are the same for all tabs and are added here instead of being repeated in each
    // entry.
    this.bgMenu.initView(
      tabs.map((tab) => ({ ...tab, atlas: UrlConfig.COMMON_ATLAS, titleAtlas: UrlConfig.HORSE_ATLAS })),
      params,
    );
  }

  updateRedKey(index: number, path: string): void {
    this.bgMenu.updateRedKey(index, path);
  }

  /**
   * The button is not examined: any click that reaches this handler opens the horse help, so a
   * second button would need a check here.
   */
  override onClickHandler(_button: Button): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.HORSE);
  }
}
