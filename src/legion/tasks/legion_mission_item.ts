/*
 * Fills one row of the task list and sends its claim. The view hands over a mission through
 * updateData, which turns it into what TaskFace draws; the click uses the mission kept from that
 * call.
 */
import { playClick } from "#core/audio/click_sound";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { TaskFace } from "#families/task_face";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { taskOf } from "#missions/tasks/mission_item";
import { awaitAnswer } from "#net/await_answer";

/** One task of the legion; its button claims all that are done. */
@component("LegionMissionItem")
export class LegionMissionItem extends ListItem {
  @BindView(Button) btnGet!: Button;

  private mission?: MissionObj;

  updateData(mission: MissionObj): void {
    this.mission = mission;
    const task = taskOf(mission);
    // Only an unfinished task shows its progress; for the others it is undefined, which hides the
    // bar.
    const progress = task.status === RewardStatus.UNMET ? task.progress : undefined;
    this.getComponent(TaskFace)!.show({ ...task, progress, canGo: false });
  }

  getMission(): MissionObj | undefined {
    return this.mission;
  }

  override onClickHandler(): void {
    if (!this.mission) return;
    awaitAnswer(this.btnGet, "rpc_client_mission_complete");
    // Just this row's task is passed, yet the request that leaves names the other finished tasks
    // as well, as tasks.test.ts checks.
    MissionPto.sendMissionComplete([this.mission]);
    playClick();
  }
}
