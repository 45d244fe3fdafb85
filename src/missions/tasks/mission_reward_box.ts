/*
 * Draws one chest of the score bar and answers a tap on it. `updateData` stores the threshold, the
 * score record and the contents, and the tap works from these: an earned chest sends a claim, any
 * other state opens a preview. Face and tap both take the state from `chestStatus`, so they follow
 * the same rule.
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
import { Mission_Type } from "../mission_const";
import { MissionPto } from "../mission_pto";
import type { MissionActiveInfo } from "../schema";

/** A chest that the score of a mission type opens. */
export interface MissionChest {
  /** The score that opens it. */
  value: number;
  info: MissionActiveInfo;
  reward: RewardMap;
}

/** A chest above the tasks: a tap opens all that are earned, or shows what this one holds. */
@component("MissionRewardBox")
export class MissionRewardBox extends BaseComponent {
  @BindView(Button) btnClick!: Button;

  /**
   * Filled by `updateData`, which has to run before the first tap, because the click handler
   * unpacks it without a check.
   */
  private chest!: MissionChest;

  updateData(value: number, info: MissionActiveInfo, reward: RewardMap): void {
    this.chest = { value, info, reward };
    this.getComponent(ChestFace)!.show({ text: value, status: chestStatus(value, info) });
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { value, info, reward } = this.chest;
    const status = chestStatus(value, info);
    if (status === RewardStatus.CLAIMABLE) {
      awaitAnswer(button, "rpc_client_mission_active_info");
      // The claim names every chest that `getClaimableChests` finds in the record, not just the
      // one tapped.
      return MissionPto.rpc_server_mission_active_reward(info.type, MissionPto.getClaimableChests(info));
    }
    // Each type other than the daily one gets the weekly wording.
    const title = `${info.type === Mission_Type.DAILY_TASK ? "日常" : "周常"}活跃度达到${value}可领取`;
    void ViewManager.Instance.showView(ViewConfig.CAPTURE_REWARD_PRE, { status, reward, title } satisfies RewardPreviewParams);
  }
}
