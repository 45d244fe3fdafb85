/*
 * Shows the current tax rate, the time accrued and the rewards waiting, and lets the player claim
 * them. Opening the view asks the server for the tax data, and a timer repeats this each minute;
 * the drawing happens in fill, when the update event arrives. The rate of the next stage lies in a
 * panel that trades places with a note. Buttons lead to a higher cap, to a preview of the extra
 * rewards or to the claim.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { TimeType } from "#core/time/time_texts";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { coverUntilPassed } from "#net/await_answer";
import { PvePto } from "../campaign/pve_pto";
import { showHouse, stageText } from "../campaign/stage_looks";
import type { PassRow } from "../campaign/tables/pass";

/** A preview that has neither a button nor a mark. */
const PLAIN_PREVIEW = 3;
/** Taxes accrue by the minute. */
const MINUTE = 60;

/** The taxes: their rate, how long they have accrued, and what there is to claim. */
@component("PassOnhookView")
export class PassOnhookView extends BaseView {
  @BindView(Label) nowPass!: Label;
  @BindView(Label) nextPass!: Label;
  @BindView(Label) nowNum!: Label;
  @BindView(Label) nextNum!: Label;
  @BindView(SpriteExtends) resIcon0!: SpriteExtends;
  @BindView(SpriteExtends) resIcon1!: SpriteExtends;
  @BindView(SpriteExtends) nowImg!: SpriteExtends;
  @BindView(Label) maxTime!: Label;
  @BindView(Label) onhookNum!: Label;
  @BindView(List) itemList!: List;
  @BindView() nodeEmpty!: Node;
  /** The rate of the next chapter. */
  @BindView() upNode!: Node;
  /** Gives way to it. */
  @BindView() lblNote!: Node;
  @BindView(Button) btnUp!: Button;
  @BindView(Button) btnAward!: Button;
  @BindView(Button) btnAdd!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnClose!: Button;

  override onLoad(): void {
    super.onLoad();
    // Who waits for the first coins sees them come.
    this.schedule(() => PvePto.rpc_server_pve_hook_info(), MINUTE);
  }

  /**
   * The listener is set up in onEnable and the answer to initView's request reaches the screen
   * through it; initView itself draws no figures.
   */
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PASS_HOOK_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Each opening starts with the note visible and the next rate folded away, whatever was shown
    // last.
    this.showNextRate(false);
    PvePto.rpc_server_pve_hook_info();
  }

  override onClickHandler(button: Button): void {
    playClick();
    // The panel's own state serves as the toggle, so there is no separate flag to keep in step.
    if (button === this.btnUp) this.showNextRate(!this.upNode.active);
    else if (button === this.btnAdd) void ViewManager.Instance.showView(ViewConfig.PASS_BUY_TIME);
    else if (button === this.btnTips) {
      // The extra rewards depend on the chapter, so they are read at the tap and not kept from the
      // last fill.
      const reward = PvePto.current.chapter.extra_rewards_show;
      void ViewManager.Instance.showView(ViewConfig.CAPTURE_REWARD_PRE, {
        status: PLAIN_PREVIEW,
        reward,
        title: "每小时可获得一份列表中的奖励",
      });
    } else if (button === this.btnClose) this.closeView();
    else if (PvePto.getOnhookAward()) {
      // Reached by a button not named above, which is the claim button. The screen is covered and
      // the view closed only if getOnhookAward reports true; otherwise the view stays as it is.
      coverUntilPassed();
      this.closeView();
    }
  }

  /**
   * The panel and the note occupy the same stretch of the board, so exactly one of them is active.
   */
  private showNextRate(shown: boolean): void {
    this.upNode.active = shown;
    this.lblNote.active = !shown;
  }

  private fill(): void {
    // Relies on the tax data being stored before PASS_HOOK_UPDATE is emitted; without it this line
    // throws.
    const { maxHookTime, buyIncHook, rewards } = PvePto.pveHookInfo!;
    const { stage } = PvePto.current;
    this.nowPass.text = stageText(PvePto.nowPassId, " - ");
    showRate(stage, this.nowNum, this.resIcon0);
    showHouse(this.nowImg, stage.lid);
    // The last stage has no row after it. Then the arrow button is hidden and the labels of the
    // next rate are left alone.
    const next = PvePto.getPassTable(stage.next_id);
    this.btnUp.node.active = !!next;
    if (next) {
      this.nextPass.text = `通关${stageText(stage.next_id, " - ")}`;
      showRate(next, this.nextNum, this.resIcon1);
    }
    this.maxTime.text = `最大时长:${maxHookTime}小时`;
    this.onhookNum.text = `已征税: ${Tools.getTimeDesc(PvePto.accrued.seconds, TimeType.TIME_0)}`;
    // The rewards are filled in first and centred afterwards; with an empty list the hint takes
    // their place.
    showRewards(this.itemList, rewards);
    centre(this.itemList);
    this.nodeEmpty.active = !rewards.length;
    // A higher cap is offered while fewer raises than the limit have been bought, and only where
    // payment is supported and isVerify is off. With a limit of 3, the button goes after the
    // third.
    this.btnAdd.node.active = buyIncHook < PvePto.pveMiscInfo!.max_buy_hook_time && ClientConfig.isSupportPayment && !ClientConfig.isVerify;
  }
}

/**
 * Shows the first reward of the stage as the rate per minute. Further entries are not displayed,
 * and an empty hook_rewards would throw here.
 */
function showRate({ hook_rewards }: PassRow, label: Label, icon: SpriteExtends): void {
  const { id, amount } = rewardsToArray(hook_rewards)[0]!;
  label.text = `${amount} /分钟`;
  icon.loadSmallIcon(id);
}
