/*
 * Shows the rank rewards of one period at a time with a countdown to its end. onLoad sets the tab
 * list's handlers, which have to be there before initView fills the list and selects the first
 * tab. A selection runs showTab, the one place that draws the bands, the title and the clock.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TimeUtils } from "#core/time/time_utils";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { showBoard } from "#families/rank_board";
import { bandsFrom } from "#families/rank_rewards";
import { ManeuverRewardItem, rewardsOfDrill } from "./maneuver_reward_item";
import { ManeuverRewardTap } from "./maneuver_reward_tap";

/**
 * The order is that of the tabs, so index 0 opens the weekly rewards. end is a function so that
 * each countdown reads the time left anew; the daily one turns milliseconds into whole seconds,
 * rounded up, so 1500 becomes 2.
 */
const TABS = [
  { name: "每周奖励", type: 1, end: (): number => Tools.getWeekTime(0) },
  { name: "每日奖励", type: 0, end: (): number => Math.ceil(Tools.getTodayTime(24) / 1000) },
];
type Tab = (typeof TABS)[number];

/** What the drill pays by rank, and how long it is until then. */
@component("ManeuverRewardView")
export class ManeuverRewardView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView(Label) lblTime!: Label;

  override onLoad(): void {
    this.bg.setCloseCallBack(this.closeView, this);
    this.itemTap.onRender = (cell, i) => cell.getComponent(ManeuverRewardTap)!.updateDate(TABS[i]!.name);
    this.itemTap.onSelect = (_cell, i, _previous, byTouch) => {
      this.showTab(TABS[i]!);
      if (byTouch) playClick();
    };
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.itemTap.count = TABS.length;
    this.itemTap.selectedIndex = 0;
  }

  private showTab(tab: Tab): void {
    // Each band carries its type because the row gets nothing else to tell which of the two reward
    // tables to look in.
    const ranges = bandsFrom(Object.keys(rewardsOfDrill(tab.type))).map((band) => ({ ...band, type: tab.type }));
    showBoard(ranges, { list: this.list, render: (cell, range) => cell.getComponent(ManeuverRewardItem)!.updateData(range) });
    this.bg.setTitle(tab.name);
    this.showTime(tab);
  }

  private showTime(tab: Tab): void {
    // At zero showTime runs again and takes a new end(), so the clock goes on with the next period
    // while the bands stay.
    countDown(this.lblTime, tab.end(), { text: (left) => `倒计时：${TimeUtils.CD2Str(left)}`, onEnd: () => this.showTime(tab) });
  }
}
