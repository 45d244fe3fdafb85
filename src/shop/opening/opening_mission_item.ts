import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { TaskFace } from "#families/task_face";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { MissionUtils } from "#missions/mission_utils";
import { awaitAnswer } from "#net/await_answer";

/** What the rows of tasks and of power missions share: they follow their mission by themselves. */
export abstract class OpeningMissionItem extends ListItem {
  @BindView(Button) btnGet!: Button;

  protected mission?: MissionObj;
  /** An unmet mission leads to where it is done. */
  protected abstract readonly canGo: boolean;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MISSION_COMPLETE, this.onComplete, this);
    EventManager.Instance.on(EventConfig.MISSION_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.MISSION_UPDATE_PROGRESS, this.onProgress, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  protected show(id: string): void {
    this.mission = MissionPto.getMissionObj(id);
    this.draw();
  }

  protected claim(missions: readonly MissionObj[]): void {
    if (!this.mission?.canGet()) return;
    awaitAnswer(this.btnGet, "rpc_client_mission_complete");
    MissionPto.sendMissionComplete(missions);
  }

  private onComplete(ids: string[]): void {
    for (const id of ids) this.onProgress(id);
  }

  private onProgress(id: string): void {
    if (id === this.mission?.id) this.draw();
  }

  private draw(): void {
    const { mission } = this;
    if (!mission) return;
    const open = mission.canGet() ? RewardStatus.CLAIMABLE : RewardStatus.UNMET;
    this.getComponent(TaskFace)!.show({
      text: MissionUtils.getMissionDesc(mission.id),
      progress: [mission.getShowProgress(), mission.getShowValue()],
      rewards: mission.getReward(),
      status: mission.isCompleted() ? RewardStatus.CLAIMED : open,
      canGo: this.canGo && !!mission.getConfig().jumpId,
    });
  }
}

/** The player's missions among these. */
export const missionsOf = (ids: readonly string[] = []): MissionObj[] => ids.flatMap((id) => MissionPto.getMissionObj(id) ?? []);
