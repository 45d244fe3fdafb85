/*
 * Runs one box on the activity bar. LegionMissionView passes threshold and contents on each redraw
 * of the bar; the status is worked out from LegionPto at that moment and decides what a later tap
 * does.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { type RewardPreviewParams, RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { ChestFace, chestStatus } from "#families/score_chests";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";

/** A box that the legion's activity opens: a tap claims it, or shows what it holds. */
@component("LegionMissionRewardBox")
export class LegionMissionRewardBox extends BaseComponent {
  @BindView(Button) btnClick!: Button;

  private threshold = 0;
  private reward: RewardMap = {};
  private status = RewardStatus.UNMET;

  updateData(threshold: number, reward: RewardMap): void {
    this.threshold = threshold;
    this.reward = reward;
    // Before the server's figures arrive, the box counts as having 0 points and nothing taken.
    // With 25 points and 10 taken, box 20 can be claimed and box 30 is unmet.
    this.status = chestStatus(threshold, { value: LegionPto.active ?? 0, took: LegionPto.drawedActiveReward ?? [] });
    this.getComponent(ChestFace)!.show({ text: threshold, status: this.status });
  }

  override onClickHandler(): void {
    const { threshold, reward, status } = this;
    if (status === RewardStatus.CLAIMABLE) {
      // Holds the button until the answer comes, so a quick second tap sends no second claim. The
      // status changes only with the next updateData.
      awaitAnswer(this.btnClick, "rpc_client_legion_active_drawed");
      LegionPto.rpc_server_legion_active_draw_reward(threshold);
    } else {
      const preview: RewardPreviewParams = { status, reward, title: `军团活跃度达到${threshold}可领取` };
      void ViewManager.Instance.showView(ViewConfig.CAPTURE_REWARD_PRE, preview);
    }
    playClick();
  }
}
