/*
 * Turns a mission into the plain data that a `TaskFace` draws, and handles the taps on such a
 * cell. `updateData` remembers the mission and draws it; a later tap either jumps to the screen
 * where the mission is done or sends its claim. Sending the claim doesn't redraw the cell here:
 * the new state shows with the next `updateData`.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { type Task, TaskFace } from "#families/task_face";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import type { MissionObj } from "../mission_obj";
import { MissionPto } from "../mission_pto";
import { MissionUtils } from "../mission_utils";

/** A mission as any room's `TaskFace` shows it. */
export function taskOf(mission: MissionObj): Task {
  // Used just for missions not yet completed: `status` below asks `isCompleted` first, so a
  // completed one shows as claimed whatever this holds.
  const unclaimed = mission.isCanReceive ? RewardStatus.CLAIMABLE : RewardStatus.UNMET;
  return {
    text: MissionUtils.getMissionDesc(mission.id),
    progress: [mission.getShowProgress(), mission.getShowValue()],
    rewards: mission.getReward(),
    status: mission.isCompleted() ? RewardStatus.CLAIMED : unclaimed,
    canGo: (mission.getConfig().jumpId ?? 0) > 0,
  };
}

/** One task of the task screen. */
@component("MissionItem")
export class MissionItem extends ListItem {
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnGet!: Button;

  private mission?: MissionObj;

  getMission(): MissionObj | undefined {
    return this.mission;
  }

  updateData(mission: MissionObj): void {
    this.mission = mission;
    this.getComponent(TaskFace)!.show(taskOf(mission));
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { mission } = this;
    if (!mission) return;
    // The `!` counts on the go button being offered by `canGo`, which `taskOf` sets just for a
    // `jumpId` above 0.
    if (button === this.btnGo) return this.go(mission.getConfig().jumpId!);
    awaitAnswer(button, "rpc_client_mission_complete");
    MissionPto.sendMissionComplete([mission]);
  }

  private go(jumpId: number): void {
    // A jump without a row in the table counts as not staying. The mission screen closes only if
    // `gotoView` reports success, so a refused jump leaves it open.
    const stays = TableManager.Instance.getTable(TableConfig.INFO_JUMP, jumpId)?.isStayView === 1;
    if (JumpViewUtils.gotoView(jumpId) && !stays) ViewManager.Instance.closeView(ViewConfig.MISSION_VIEW);
  }
}
