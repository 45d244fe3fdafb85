/*
 * Holds the tabs for daily and weekly tasks above one shared panel. Choosing a tab doesn't switch
 * between two panels: `showTab` initialises the same one again with the type of that tab. The
 * index of a tab is its place in `TABS`, which supplies its picture, its red dot and its mission
 * type.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Mission_Type } from "../mission_const";
import { MissionDailyTaskView } from "./mission_daily_task_view";

/**
 * The order is that of the tabs on screen, and the first entry is the one shown on opening.
 */
const TABS = [
  { type: Mission_Type.DAILY_TASK, image: "txt_task_txt04", red: RedDotConfig.TASK_DAILY },
  { type: Mission_Type.WEEK_TASK, image: "txt_task_txt05", red: RedDotConfig.TASK_WEEK },
];
const TAB_WIDTH = 208;

/** The tasks of the day and of the week. */
@component("MissionView")
export class MissionView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(List) itemTap!: List;
  @BindView() nodePanel!: Node;
  @BindView(MissionDailyTaskView) dailyPanel!: MissionDailyTaskView;

  override onLoad(): void {
    super.onLoad();
    // The red dot is read while a tab is drawn, which is why `updateARedPointNum` has to refresh
    // the list.
    this.itemTap.onRender = (cell, index) => {
      const { image, red } = TABS[index]!;
      cell.getComponent(FightTypeTapItem)!.updateDate(image, UrlConfig.TASK_ATLAS, TAB_WIDTH, RedDotManager.Instance.isRedDot(red));
    };
    this.itemTap.onSelect = (_cell, index) => {
      playClick();
      this.showTab(index);
    };
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.itemTap.count = TABS.length;
    // The silent selection marks the tab without going through `onSelect`, so opening the screen
    // plays no click; the panel is therefore filled by the explicit `showTab` call.
    this.itemTap.selectSilently(0);
    this.showTab(0);
  }

  private showTab(index: number): void {
    this.dailyPanel.initView(ViewConfig.MISSION_DAILY_TASK, TABS[index]!.type);
  }

  override updateARedPointNum(): void {
    this.itemTap.refresh();
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
