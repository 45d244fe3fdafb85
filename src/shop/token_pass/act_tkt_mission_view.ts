import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Mission_Type } from "#missions/mission_const";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { ActTktMissionItem } from "./act_tkt_mission_item";
import { countToMidnight } from "./countdowns";
import { PassSellingView } from "./pass_selling_view";

/** The daily missions that pay the token pass's score. */
@component("ActTktMissionView")
export class ActTktMissionView extends PassSellingView {
  @BindView(Label) lblProgress!: Label;

  private missions: MissionObj[] = [];
  /** Many missions may change at once: the list is drawn in the next frame. */
  private outdated = false;

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.MISSION_COMPLETE, () => (this.outdated = true), this);
    events.on(EventConfig.MISSION_UPDATE, this.startOver, this);
    events.on(EventConfig.MISSION_ACHIEVE, (_: string, type: number) => type === Mission_Type.ACT_TKT_TASK && this.startOver(), this);
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.refreshRow, this);
    events.on(EventConfig.ACT_TKT_REWARDS_UPDATE, this.showOffer, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
    countToMidnight(this.lblTime, "后任务重置");
    this.showOffer();
  }

  override update(): void {
    if (this.outdated) this.refresh();
  }

  private startOver(): void {
    this.list.scrollTo(0);
    this.outdated = true;
  }

  private refresh(): void {
    this.outdated = false;
    const missions = (this.missions = MissionPto.getMissionList(Mission_Type.ACT_TKT_TASK).sort(MissionPto.doSort));
    this.list.onRender = (cell, index) => cell.getComponent(ActTktMissionItem)!.updateData(missions[index]!);
    this.list.count = missions.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
    this.nodeEmpty.active = !missions.length;
    this.lblProgress.text = `${missions.filter((mission) => mission.isCompleted()).length}/${missions.length}`;
  }

  private refreshRow(id: string): void {
    const index = this.missions.findIndex((mission) => mission.id === id);
    if (index >= 0) this.list.refresh(index);
  }
}
