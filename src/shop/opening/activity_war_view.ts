import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { MissionObj } from "#missions/mission_obj";
import { ActivityWarItem } from "./activity_war_item";
import { missionsOf } from "./opening_mission_item";
import { StartupTargetPto } from "./startup_target_pto";

/** The opening event's page of power missions. */
@component("ActivityWarView")
export class ActivityWarView extends BaseView {
  @BindView(List) list!: List;

  private missions: MissionObj[] = [];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MISSION_UPDATE, this.updateList, this);
  }

  override initView(): void {
    super.initView();
    this.updateList();
    // What has been claimed stays above.
    this.list.scrollTo(this.missions.findIndex((mission) => !mission.isCompleted()));
  }

  private updateList(): void {
    const missions = (this.missions = missionsOf(StartupTargetPto.getWarTabel()?.msnIdList));
    this.list.onRender = (cell, index) => cell.getComponent(ActivityWarItem)!.updateDate(missions[index]!.id);
    this.list.count = missions.length;
  }
}
