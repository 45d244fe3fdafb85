/*
 * Leads the player through one of three guides, chosen by the `type` it is opened with. `draw`
 * reads the guide and fills two lists of equal length, the pages and the dots. Swipes, dots and
 * arrows all end in `showPage`, which keeps page, dot, text, arrows and seal together. The
 * selected dot serves as the record of the current page. A status event draws everything anew from
 * the first page.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import type { GuideStep } from "./tables/wechat_mise";
import { wechatMise } from "./wechat_mise";
import { WechatShortcutItem } from "./wechat_shortcut_item";

/** The list of mini programs, the desktop, or subscriptions. */
type GuideKind = 1 | 2 | 3;

/**
 * The optional fields are left out for the guide to subscriptions, which has no reward, no seal
 * and no red dot to check.
 */
interface Guide {
  title: string;
  steps: Record<string, GuideStep>;
  /** The server's mark that invites to the guide. */
  tip: string;
  reward?: RewardMap;
  done?: boolean;
  checkRed?: () => void;
}

/**
 * Called at each draw, so `done` is read afresh from WechatGamePto and stays as it was until the
 * next one.
 */
function guideOf(kind: GuideKind): Guide {
  const row = wechatMise();
  if (kind === 3) return { title: "消息提醒", steps: row.subscript_guide_steps, tip: CommonTipsConfig.WMG_SUBSCRIPT_GUIDE };
  if (kind === 2) {
    return {
      title: "添加桌面",
      steps: row.main_desktop_guide_steps,
      tip: CommonTipsConfig.WMG_DESKTOP_GUIDE,
      reward: row.main_desktop_guide_reward,
      done: WechatGamePto.hasAdd2Desktop,
      checkRed: () => WechatGamePto.checkDesktopRed(),
    };
  }
  return {
    title: "添加到我的小程序",
    steps: row.mini_programe_guide_steps,
    tip: CommonTipsConfig.WMG_PROGRAME_GUIDE,
    reward: row.mini_programe_guide_reward,
    done: WechatGamePto.hasAdd2MyList,
    checkRed: () => WechatGamePto.checkMiniProgressRed(),
  };
}

/**
 * Seconds that a page takes to slide after a tap on a dot or an arrow.
 */
const TURN = 0.3;

/** Shows, page by page, where to tap in the platform's own menus. */
@component("WechatShortcutView")
export class WechatShortcutView extends FramedView {
  @BindView(List) listTap!: List;
  @BindView(List) listStep!: List;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView() imgReward!: Node;

  private kind: GuideKind = 1;
  private guide!: Guide;
  private steps: GuideStep[] = [];

  override onLoad(): void {
    super.onLoad();
    // The callbacks read `steps` and `guide` when they run, so setting them once serves every
    // later draw. Only the last page is given the reward.
    this.listStep.onRender = (cell, index) =>
      cell
        .getComponent(WechatShortcutItem)!
        .updateData(this.steps[index]!, index === this.steps.length - 1 ? this.guide.reward : undefined);
    // The swipe has already moved the page, so it needs no slide of its own.
    this.listStep.onPage = (index) => this.showPage(index, 0);
    this.listTap.onSelect = (_cell, index) => {
      playClick();
      this.showPage(index, TURN);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.WECHAT_GAME_FEATURE_STATUS, this.draw, this);
  }

  override initView(viewInfo: ViewEntry, params: { type: GuideKind }): void {
    super.initView(viewInfo, params);
    this.kind = params.type;
    this.draw();
    // Read after `draw`, which sets `this.guide`.
    const { title, tip, checkRed } = this.guide;
    this.bgCommon.setTitle(title);
    if (!UserCmdPto.getTipBoolen(tip)) return;
    UserCmdPto.setCommonTips(tip);
    checkRed?.();
  }

  private draw(): void {
    this.guide = guideOf(this.kind);
    this.steps = Object.values(this.guide.steps);
    // Just as wide as its dots: three of 80 make 240, four make 320.
    this.listTap.node.width = this.listTap.cellWidth * this.steps.length;
    this.listStep.count = this.listTap.count = this.steps.length;
    this.showPage(0, 0);
  }

  private showPage(page: number, seconds: number): void {
    const step = this.steps[page];
    // An index outside the steps is ignored and leaves the current page as it is.
    if (!step) return;
    const isLast = page === this.steps.length - 1;
    // A plain selection would run `onSelect`, which plays the click and calls this method again.
    this.listTap.selectSilently(page);
    this.lblDesc.text = `<color=#483b35>${step.desc}</color>`;
    this.btnLeft.node.active = page > 0;
    this.btnRight.node.active = !isLast;
    // The seal needs both the last page and a finished guide, as the reward it marks is on that
    // page.
    this.imgReward.active = isLast && !!this.guide.done;
    this.listStep.scrollTo(page, seconds);
  }

  override onClickHandler(button: Button): void {
    playClick();
    // The left button goes back and any other goes forward: from page 1 they lead to 0 and 2.
    this.showPage(this.listTap.selectedIndex + (button === this.btnLeft ? -1 : 1), TURN);
  }
}
