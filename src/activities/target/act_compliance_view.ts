import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonGameTap } from "#core/menus/common_game_tap";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { TabbedEventWindow } from "../events/tabbed_window";
import { ActComGiftItem } from "./act_com_gift_item";
import { ActComTaskitem, goToDeed } from "./act_com_task_item";
import { ActivityTargetPto } from "./activity_target_pto";

const TABS = [
  { title: "达 标", dot: RedDotConfig.COMLIANCE_TASK },
  { title: "礼 包", dot: RedDotConfig.COMLIANCE_GIFT },
];
const TAB_WIDTH = 220;

/** The target event's window: the round's targets and the gifts. */
@component("ActComplianceView")
export class ActComplianceView extends TabbedEventWindow {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(SpriteExtends) topImg!: SpriteExtends;
  @BindView(SpriteExtends) goImg!: SpriteExtends;
  @BindView(Button) btnJump!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Label) lblRound!: Label;
  @BindView(List) taskList!: List;
  @BindView(List) giftList!: List;
  @BindView() nodeEmpty!: Node;

  /** The round whose targets are listed. */
  private round?: number | null;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DABIAO_ACT_UPDATE, this.showAct, this);
    EventManager.Instance.on(EventConfig.DABIAO_LIST_UPDATE, this.refresh, this);
    EventManager.Instance.on(EventConfig.DABIAO_GIFT_UPDATE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setTitle("达 标");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.showAct();
    this.beginWithFirstTab(TABS.length);
  }

  /** At midnight the next kind may take the place of the one that is shown. */
  private showAct(): void {
    const { actCfg, endTime } = ActivityTargetPto;
    this.closeAt(endTime);
    if (!actCfg) return;
    this.goImg.loadSpriteFrame(actCfg.goImg, UrlConfig.COMLIANCE_ATLAS);
    this.topImg.src = `${UrlConfig.ACTIVITY_PATH}/${actCfg.topImg}`;
  }

  protected renderTab(cell: Node, index: number): void {
    const { title, dot } = TABS[index]!;
    cell.getComponent(CommonGameTap)!.updateData(title, index < TABS.length - 1, TAB_WIDTH, RedDotManager.Instance.isRedDot(dot));
  }

  protected showTab(index: number): void {
    this.taskList.node.active = index === 0;
    this.giftList.node.active = index === 1;
    this.refresh();
  }

  private refresh(): void {
    const { actCfg, roundNum, rewardList, giftList } = ActivityTargetPto;
    const targets = rewardList.filter(({ rewardId }) => ActivityTargetPto.getTaskTable(rewardId));
    const gifts = giftList.filter(({ giftId }) => ActivityTargetPto.getGiftTable(giftId));
    this.lblRound.text = `奖励轮次：${roundNum ?? 0}/${actCfg?.maxRound ?? 0}`;
    this.taskList.onRender = (cell, index) => cell.getComponent(ActComTaskitem)!.updateData(targets[index]!);
    this.giftList.onRender = (cell, index) => cell.getComponent(ActComGiftItem)!.updateData(gifts[index]!);
    this.taskList.count = targets.length;
    this.giftList.count = gifts.length;
    // Each round begins where there is something left to claim.
    if (roundNum !== this.round) this.taskList.scrollTo(targets.findIndex(({ drawed }) => drawed !== 1));
    this.round = roundNum;
    this.nodeEmpty.active = !(this.taskList.node.active ? targets : gifts).length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnJump) goToDeed();
    else void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.COMPLIANCE);
  }
}
