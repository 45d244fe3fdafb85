import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { Purchase } from "#families/offer_face";
import { TaskFace } from "#families/task_face";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { PayPto } from "#sdk/pay_pto";
import type { GiftBuyRecord } from "../schema";
import { TypedGiftItem } from "../typed_gift_item";
import { TargetLotteryPto } from "./target_lottery_pto";
import { isClaimable, type Progress, wheelMisc } from "./targets";

/** The tab of one of the event's days. */
@component("ActDrawTapItem")
export class ActDrawTapItem extends ListItem {
  @BindView(Label) lblTitle!: Label;
  @BindView() lock!: Node;
  @BindView() red!: Node;

  updateDate(day: number, locked: boolean, redKey: string): void {
    this.lblTitle.text = `第${day}天`;
    this.lock.active = locked;
    this.redDic?.clear();
    RedDotManager.Instance.insertNode(redKey);
    this.setRedCb(redKey, "ActDrawTapItem", () => (this.red.active = RedDotManager.Instance.isRedDot(redKey)));
  }

  override itemChoose(selected: boolean): void {
    this.lblTitle.color = selected ? "#FFFDBB" : "#F8ecb4";
  }
}

function showGoal(cell: ListItem, goal: { id: number; condition: number; desc: string; reward: RewardMap }, progress: Progress): TaskFace {
  const unclaimed = isClaimable(goal, progress) ? RewardStatus.CLAIMABLE : RewardStatus.UNMET;
  const face = cell.getComponent(TaskFace)!;
  face.show({
    text: goal.desc,
    progress: [Math.min(progress.value, goal.condition), goal.condition],
    rewards: goal.reward,
    status: progress.claimed.includes(goal.id) ? RewardStatus.CLAIMED : unclaimed,
    canGo: "jumpId" in goal,
  });
  return face;
}

/** One day target. */
@component("ActDrawMissionItem")
export class ActDrawMissionItem extends ListItem {
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnGet!: Button;

  private target = { type: 0, jumpId: 0 };

  updateData(id: number): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_DRAW_MISSION, id)!;
    this.target = row;
    showGoal(this, { ...row, id }, TargetLotteryPto.dayProgress(row.type));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGet) {
      awaitAnswer(button, "rpc_client_target_lottery_get_target_reward");
      TargetLotteryPto.rpc_server_target_lottery_get_target_reward(this.target.type, 0);
    } else if (JumpViewUtils.gotoView(this.target.jumpId)) ViewManager.Instance.closeView(ViewConfig.DRAW);
  }
}

export const buyBowl = (): void => void PayPto.createOrder(wheelMisc().treasureBowlPid);

/** One reward of the treasure bowl. */
@component("ActDrawBuyItem")
export class ActDrawBuyItem extends ListItem {
  @BindView(Button) btnGet!: Button;
  /** Stands in the place of the claim button. */
  @BindView() nodeShort!: Node;

  updateData(id: number): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_DRAW_BUY_AWARD, id)!;
    const { unmet, red } = showGoal(this, { ...row, id }, TargetLotteryPto.bowlProgress);
    this.nodeShort.active = unmet.active;
    unmet.active = false;
    red.active &&= TargetLotteryPto.isBowlActive;
  }

  override onClickHandler(): void {
    playClick();
    if (!TargetLotteryPto.isBowlActive) return SureTipView.openSureTip({ text: "激活礼券聚宝盆后可领取，是否激活？", sureFun: buyBowl });
    awaitAnswer(this.btnGet, "rpc_client_target_lottery_get_treasure_bowl_reward");
    TargetLotteryPto.rpc_server_target_lottery_get_treasure_bowl_reward(0);
  }
}

/** A daily gift of the wheel. */
@component("ActDrawGiftItem")
export class ActDrawGiftItem extends TypedGiftItem {
  protected readonly table = TableConfig.INFO_DRAW_GIFT;

  protected recordOf(giftId: number): GiftBuyRecord | null {
    return TargetLotteryPto.getGiftInfo(giftId);
  }

  protected purchase(giftId: number): Purchase {
    return { send: () => TargetLotteryPto.rpc_server_target_lottery_gift_buy(giftId), answer: "rpc_client_target_lottery_gift_buy" };
  }
}
