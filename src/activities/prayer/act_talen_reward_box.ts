import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { ActTalentPto } from "./act_talent_pto";
import { BoxStatus, type DrawAmountBox } from "./schema";

const rewardOf = ({ id }: DrawAmountBox) => rewardsToArray(ActTalentPto.actCfg?.amountReward[id])[0];

/** One target box on the prayer draw's bar. */
@component("ActTalenRewardBox")
export class ActTalenRewardBox extends BaseComponent {
  @BindView(Button) btnClick!: Button;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblAmount!: Label;
  @BindView(Label) lblPoints!: Label;
  @BindView() getImg!: Node;

  private box?: DrawAmountBox;

  updateData(box: DrawAmountBox, isLargest: boolean): void {
    this.box = box;
    const reward = rewardOf(box);
    this.lblPoints.text = box.id;
    this.item.node.scale = isLargest ? 0.9 : 0.7;
    this.getImg.scale = isLargest ? 1.2 : 1;
    this.item.node.y = this.getImg.y = isLargest ? 7 : 0;
    if (reward) this.item.updateData(reward.id, 0, false);
    this.lblAmount.text = reward ? getNumberSimplify(reward.amount) : "";
    this.item.updateEft(box.status === BoxStatus.CLAIMABLE);
    this.getImg.active = box.status === BoxStatus.CLAIMED;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const reward = this.box && rewardOf(this.box);
    if (this.box?.status === BoxStatus.CLAIMABLE) {
      awaitAnswer(button, "rpc_client_draw_act_get_amount_reward");
      ActTalentPto.rpc_server_draw_act_get_amount_reward(ActTalentPto.ver);
    } else if (reward) JumpViewUtils.clickItemShowView(reward.id, reward.amount, this.item.node);
  }
}
