import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { AwardState } from "#main/preview/award_state";
import { DevelopmentAwardItem } from "#main/preview/development_award_item";
import { awaitAnswer } from "#net/await_answer";
import { GiftFeedbackPto } from "./gift_feedback_pto";

/** One day of the rebate fund. */
@component("GiftFeedbackItem")
export class GiftFeedbackItem extends ListItem {
  @BindView(Button) btnGet!: Button;
  @BindView(Label) lblDay!: Label;
  /** Stands in place of the button. */
  @BindView(Label) lblState!: Label;
  @BindView(List) itemList!: List;

  updateData(day: number): void {
    const state = GiftFeedbackPto.stateOf(day);
    const rewards = rewardsToArray(TableManager.Instance.getTable(TableConfig.INFO_GIFT_FEEDBACK, day)?.reward);
    this.lblDay.text = `第${day}天`;
    this.btnGet.node.active = state === AwardState.CLAIMABLE;
    this.lblState.text = stateText(day, state);
    this.itemList.onRender = (cell, index) => cell.getComponent(DevelopmentAwardItem)!.updateData(rewards[index]!, state);
    this.itemList.count = rewards.length;
  }

  override onClickHandler(): void {
    playClick();
    awaitAnswer(this.btnGet, "rpc_client_activity_gift_feedback");
    GiftFeedbackPto.rpc_server_activity_gift_feedback_get_reward();
  }
}

function stateText(day: number, state: number): string {
  if (state === AwardState.CLAIMABLE) return "";
  if (state === AwardState.CLAIMED) return "已领取";
  return state === AwardState.PLAIN ? `${day - GiftFeedbackPto.dayNo}天后可领` : "购买后可领";
}
