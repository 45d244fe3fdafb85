import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showItemTips } from "#growth/item_marks";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { HorseDialog } from "../horse_dialog";
import { HorsePto } from "../horse_pto";
import { fitIntoMenu } from "../menu_page";
import { HorseOnhookItem } from "./horse_onhook_item";
import { incomeOf, milestones, patrolMisc } from "./patrol_rules";

const PATROL_RULES = 46;

/** The five stables, the feed that their horses have brought, and the week's milestones. */
@component("HorseOnhookView")
export class HorseOnhookView extends HorseDialog {
  @BindView(Button) btnIcon!: Button;
  @BindView(Label) totalNum!: Label;
  @BindView(ProgressBar) topPro!: ProgressBar;
  /** Its children are the milestones. */
  @BindView() itemNode!: Node;
  @BindView(List) list!: List;
  @BindView(ProgressBar) barProgress!: ProgressBar;
  @BindView(Label) lblBar!: Label;
  @BindView(Label) lblMinPro!: Label;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnGet!: Button;
  @BindView() rewardRed!: Node;

  override onLoad(): void {
    super.onLoad();
    // The poll of the income ends once there is much to draw.
    this.schedule(() => HorsePto.rpc_server_horse_hook_info(), patrolMisc().hookIncomeRate);
    this.list.onRender = (cell, i) => cell.getComponent(HorseOnhookItem)!.updateData(HorsePto.hookList![i]!);
    for (const milestone of this.itemNode.children) milestone.childByName("getAward")!.on(ButtonEvent.CLICK, this.claim, this);
    const dot = RedDotConfig.HORSE_ONHOOK_REWARD;
    this.setRedCb(dot, "HorseOnhookView", () => (this.rewardRed.active = RedDotManager.Instance.isRedDot(dot)));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_ONHOOK_UPDATE, this.showIncome, this);
    EventManager.Instance.on(EventConfig.HORSE_ONHOOK_LIST, this.showStables, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    fitIntoMenu(this.bg);
    HorsePto.rpc_server_horse_hook_info();
    this.showStables();
    this.showIncome();
  }

  private showStables(): void {
    const stables = HorsePto.hookList ?? [];
    this.list.count = stables.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
    this.showRate();
  }

  private showRate(): void {
    let sum = 0;
    for (const { slotType, hidList } of HorsePto.hookList ?? []) {
      for (const horse of hidList.map((hid) => HorsePto.getHorseItem(hid))) if (horse) sum += incomeOf(horse, slotType);
    }
    this.lblMinPro.text = `${sum}/${patrolMisc().hookIncomeRate / 60}分钟`;
  }

  private showIncome(): void {
    const { maxHookIncome } = patrolMisc();
    const waiting = Math.min(HorsePto.curHad ?? 0, maxHookIncome);
    this.lblBar.text = `${waiting}/${maxHookIncome}`;
    this.barProgress.progress = waiting / maxHookIncome;
    this.showMilestones();
    this.showRate();
  }

  private showMilestones(): void {
    const { curGot = 0, accDrawed = [] } = HorsePto;
    const thresholds = milestones();
    const last = thresholds.at(-1) ?? 1;
    this.totalNum.text = curGot;
    this.topPro.progress = Math.min(1, curGot / last);
    for (const [i, node] of this.itemNode.children.entries()) {
      const threshold = thresholds[i];
      node.active = threshold !== undefined;
      if (threshold === undefined) continue;
      const claimed = accDrawed.includes(threshold);
      const due = threshold <= curGot && !claimed;
      const { id, amount } = Tools.rewardsToArray(patrolMisc().extraHookRewardMap[threshold])[0]!;
      const award = node.childByName("award")!.getComponent(ItemBase)!;
      node.setPosition((threshold / last) * this.itemNode.width, 0);
      award.updateData(id, amount);
      award.updateEft(due);
      node.childByName("proNum")!.getComponent(Label)!.text = threshold;
      node.childByName("getAward")!.active = due;
      node.childByName("getNode")!.active = claimed;
    }
  }

  private claim(button: Button): void {
    playClick();
    awaitAnswer(button, "rpc_client_horse_hook_draw_acc_reward");
    HorsePto.rpc_server_horse_hook_draw_acc_reward();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnIcon) showItemTips(patrolMisc().hookRewardItemId, button.node);
    else if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, PATROL_RULES);
    else if (!HorsePto.curHad) TipsManager.Instance.showTips("当前暂无收益");
    else {
      awaitAnswer(button, "rpc_client_horse_hook_draw");
      HorsePto.rpc_server_horse_hook_draw();
    }
  }
}
