/*
 * Draws the page from MonthlySignPto's record: one list cell for each day of the month, the
 * make-ups left, and a bar with milestone markers. The view keeps no copy of that data, so refresh
 * can redraw everything on opening and again on either of its two events. Pressing a marker's
 * button only sends a request and changes nothing here; the new state shows at the next refresh.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getMonthDayNum } from "#core/time/time_texts";
import { TimeUtils } from "#core/time/time_utils";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { MonthlySignPto } from "./monthly_sign_pto";
import { SignDailyItem } from "./sign_daily_item";

const RULES = 57;

/** The monthly sign-in, a page of the welfare hub. */
@component("SignDailyView")
export class SignDailyView extends BaseView {
  @BindView(List) itemList!: List;
  @BindView(Label) timeLabel!: Label;
  @BindView(Label) signLabel!: Label;
  @BindView(RichText) proLabel!: RichText;
  @BindView(ProgressBar) topPro!: ProgressBar;
  /** The strip of milestones; its anchor is its left end. */
  @BindView() itemNode!: Node;
  @BindView(Button) btnInfo!: Button;
  @BindView(SpriteExtends) imgMonth!: SpriteExtends;

  override onLoad(): void {
    super.onLoad();
    // These buttons belong to the markers and are found by name. Hooking them once is enough,
    // because showMilestones reuses the same marker nodes and only shows or hides them.
    for (const marker of this.itemNode.children) marker.childByName("getAward")!.on(ButtonEvent.CLICK, this.claim, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MONTH_SIGN, this.refresh, this);
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.refresh, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
    // Late in the month the day that counts lies far down.
    const signed = MonthlySignPto.ms?.signNum ?? 0;
    // Steps back two rows from the count of signed days, so the rows before it stay in sight. With
    // 5 columns, 18 signed days give 18 - 10 = 8, while 4 would give -6 and are held at 0.
    this.itemList.scrollTo(Math.max(0, signed - 2 * this.itemList.columns));
  }

  private refresh(): void {
    const { ms } = MonthlySignPto;
    const date = getMonthDayNum();
    // The day taken here serves as the number of days in the month: it ends the period shown and
    // sets the count of cells.
    const { year, month, day: days } = date;
    this.imgMonth.src = `ui/welfare/sign_daily/num_sign in_${TimeUtils.formateSingleDigits(month)}`;
    this.timeLabel.text = `活动时间: ${year}.${month}.1-${year}.${month}.${days}`;
    this.signLabel.text = ms ? `补签次数:${ms.patchNum}` : "";
    // Set before the count, so that cells drawn for the new count already get this date. Indexes
    // start at 0 and days at 1.
    this.itemList.onRender = (cell, index) => cell.getComponent(SignDailyItem)!.updateData(index + 1, date);
    this.itemList.count = ms ? days : 0;
    this.showMilestones();
  }

  private showMilestones(): void {
    const { ms, milestones } = MonthlySignPto;
    // The highest condition is the full length of the bar. The 1 keeps the divisor above zero when
    // there are no milestones or only ones below 1.
    const scale = Math.max(1, ...milestones.map(({ condition }) => condition));
    // Capped so that the text can't pass its own total: with a scale of 20, 25 sign-ins read
    // 20/20.
    const reached = Math.min(ms?.signNum ?? 0, scale);
    this.topPro.progress = reached / scale;
    this.proLabel.text = ms ? `<color=#bd4408>${reached}</color>/${scale}` : "";
    for (const [i, marker] of this.itemNode.children.entries()) {
      const milestone = milestones[i];
      marker.active = !!milestone;
      if (!milestone) continue;
      const { condition, claimed, claimable } = milestone;
      // The record is read without a check, so milestones must be empty as long as there is no
      // record.
      const [reward] = rewardsToArray(milestone.reward[ms!.turn]);
      const award = marker.childByName("award")!.getComponent(ItemBase)!;
      // Conditions 15 of 20 stand at three quarters of the width; one of 0 or less stands at the
      // right end.
      marker.x = this.itemNode.width * (condition > 0 ? condition / scale : 1);
      if (reward) award.updateData(reward.id, reward.amount, true, claimed);
      award.updateEft(claimable);
      marker.childByName("proNum")!.getComponent(Label)!.text = condition > 0 ? `${condition}天` : "全勤奖";
      marker.childByName("getAward")!.active = claimable;
      marker.childByName("getNode")!.active = claimed;
    }
  }

  private claim(button: Button): void {
    playClick();
    awaitAnswer(button, "rpc_client_monthly_sign_info");
    // The request carries the record's ver and no milestone, so it is the same whichever marker
    // was pressed.
    MonthlySignPto.rpc_server_monthly_sign_accumulate(MonthlySignPto.ms!.ver);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, RULES);
  }
}
