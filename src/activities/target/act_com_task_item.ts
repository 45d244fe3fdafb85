import { playClick } from "#core/audio/click_sound";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { bestFirst } from "#families/rewards";
import { TaskFace } from "#families/task_face";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { ActivityTargetPto } from "./activity_target_pto";
import type { TargetRewardState } from "./schema";

/** Leads to where the counted deed is done; the event's window stays open. */
export function goToDeed(): void {
  const jumpId = ActivityTargetPto.actCfg?.jumpId;
  if (jumpId) JumpViewUtils.gotoView(jumpId);
}

/** One target of the target event. */
@component("ActComTaskitem")
export class ActComTaskitem extends ListItem {
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnGet!: Button;

  private rewardId = 0;

  updateData(target: TargetRewardState): void {
    this.rewardId = target.rewardId;
    const { desc, cond, reward } = ActivityTargetPto.getTaskTable(target.rewardId)!;
    const claimed = target.drawed === 1;
    const unclaimed = ActivityTargetPto.isClaimable(target) ? RewardStatus.CLAIMABLE : RewardStatus.UNMET;
    this.getComponent(TaskFace)!.show({
      text: desc,
      progress: claimed ? undefined : [Math.min(ActivityTargetPto.curVal ?? 0, cond), cond],
      rewards: bestFirst(reward),
      status: claimed ? RewardStatus.CLAIMED : unclaimed,
      canGo: true,
    });
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGo) return goToDeed();
    awaitAnswer(button, "rpc_client_activity_target_draw");
    ActivityTargetPto.rpc_server_activity_target_draw(this.rewardId);
  }
}
