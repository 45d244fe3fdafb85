/*
 * Switches one window between the daily targets, the prize wheel and the gift packs, and redraws
 * them from the event's data. Update events call the same methods as a change of tab. The targets
 * and the gifts are skipped while they are not on show, and `showTab` draws them when their tab is
 * chosen. The ids of drawn slots are handed on to the wheel, which shows the prizes itself.
 */
import { TabbedEventWindow } from "#activities/events/tabbed_window";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { CzTapItem } from "#shop/tabs/cz_tap_item";
import { showGifts } from "../typed_gift_item";
import { PrizeWheel } from "./prize_wheel";
import { dayDotOf, TargetLotteryPto } from "./target_lottery_pto";
import { inOrder, targetsOf } from "./targets";
import { ActDrawMissionItem, ActDrawTapItem } from "./wheel_cells";

/**
 * The order is that of the indices below, with which `showTab` compares. The gifts must stay last,
 * because `initView` drops them by shortening the count.
 */
const TABS = [
  { title: "达 标", dot: RedDotConfig.DRAW_MISSION },
  { title: "夺 宝", dot: RedDotConfig.DRAW_DRAW },
  { title: "礼 包", dot: RedDotConfig.DRAW_GIFT },
];
const [TARGETS, WHEEL, GIFTS] = [0, 1, 2];
const DAYS = 7;

const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);
/**
 * Days run from 1. With `dayNo` 3, days 1 to 3 are open and 4 to 7 locked; before a window has
 * come, the 0 locks all seven.
 */
const isLocked = (day: number): boolean => day > (TargetLotteryPto.ttInfo?.dayNo ?? 0);

/** The coupon wheel's window: the targets of seven days, the wheel, and the gifts. */
@component("ActDrawView")
export class ActDrawView extends TabbedEventWindow {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView() nodeTargets!: Node;
  @BindView(List) dayList!: List;
  @BindView(List) taskList!: List;
  @BindView(Label) lblDoneNum!: Label;
  @BindView(Button) btnBowl!: Button;
  @BindView() bowlRed!: Node;
  @BindView(PrizeWheel) wheel!: PrizeWheel;
  @BindView(List) giftList!: List;

  private day = 1;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.dayList.onRender = (cell, index) =>
      cell.getComponent(ActDrawTapItem)!.updateDate(index + 1, isLocked(index + 1), dayDotOf(index + 1));
    this.dayList.onSelect = (_cell, index) => this.chooseDay(index + 1);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.ACT_DRAW_MISSION_UPDATE, this.showTargets, this);
    // They tell how many targets are reached.
    events.on(EventConfig.ACT_DRAW_COUNT_UPDATE, this.showTargets, this);
    events.on(EventConfig.ACT_DRAW_GIFT_UPDATE, this.showGifts, this);
    events.on(EventConfig.ACT_DRAW_MAIN_UPDATE, this.showTimes, this);
    events.on(EventConfig.ACT_DRAW_AWARD_END, (ids: number[]) => this.wheel.spin(ids), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // `GIFTS` is 2 and serves here as a count: under `isVerify` only the tabs 0 and 1 remain of
    // the three.
    const tabs = ClientConfig.isVerify ? GIFTS : TABS.length;
    this.showTimes();
    // Comes after `showTimes`, which gives the list its seven cells. The index is one below the
    // day, so day 1 is index 0.
    this.dayList.selectSilently(this.day - 1);
    this.btnBowl.node.active = !ClientConfig.isVerify;
    centre(this.itemTap, tabs);
    this.beginWithFirstTab(tabs);
    this.initRedInfo(viewInfo.redDot);
  }

  override updateARedPointNum(): void {
    super.updateARedPointNum();
    this.bowlRed.active = isLit(RedDotConfig.DRAW_MISSION_BUY) || isLit(RedDotConfig.DRAW_MISSION_NOBUY);
  }

  protected renderTab(cell: Node, index: number): void {
    const { title, dot } = TABS[index]!;
    cell.getComponent(CzTapItem)!.updateDate(isLit(dot), undefined, title);
  }

  protected showTab(index: number): void {
    // Visibility is set first, because `showTargets` and `showGifts` return early while their node
    // is inactive.
    this.nodeTargets.active = index === TARGETS;
    this.wheel.node.active = index === WHEEL;
    this.giftList.node.active = index === GIFTS;
    this.showTargets();
    this.taskList.rewind();
    this.showGifts();
  }

  private showTimes(): void {
    const text = (left: number): string => `剩余时间：${Tools.getTimeDesc(left, TimeType.TIME_5)}`;
    // A missing or zero end becomes 1, a moment long past, so the countdown is never given an
    // empty end.
    countDown(this.lblTime, TargetLotteryPto.ttInfo?.endTs || 1, { text, onEnd: () => this.closeView() });
    // Set with every window and not once in `onLoad`, since the locks depend on the window's day
    // number.
    this.dayList.count = DAYS;
  }

  private chooseDay(day: number): void {
    playClick();
    // The tap has already moved the list's selection, so it is put back on the day whose targets
    // are still shown.
    if (isLocked(day)) return this.dayList.selectSilently(this.day - 1);
    this.day = day;
    this.showTargets();
    // A new day starts at the top. Update events call `showTargets` without this, so they do not
    // rewind the list under the player's finger.
    this.taskList.rewind();
  }

  private showTargets(): void {
    if (!this.nodeTargets.active) return;
    const ids = inOrder(targetsOf(this.day), TargetLotteryPto.dayProgress(this.day));
    this.taskList.onRender = (cell, index) => cell.getComponent(ActDrawMissionItem)!.updateData(ids[index]!);
    this.taskList.count = ids.length;
    this.lblDoneNum.text = `${TargetLotteryPto.bowlProgress.value}`;
  }

  private showGifts(): void {
    if (this.giftList.node.active) showGifts(this.giftList, TableConfig.INFO_DRAW_GIFT);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.DRAW_BUY);
  }
}
