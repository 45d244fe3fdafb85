/** The missions of one type as a tab of an event's menu. An event says which type, and what a jump closes. */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { TaskFace } from "#families/task_face";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { taskOf } from "#missions/tasks/mission_item";
import { awaitAnswer } from "#net/await_answer";

/** The class of a `TaskRow` in a `MissionTabView`. */
export abstract class MissionTabItem extends ListItem {
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnGet!: Button;

  /** The views that close when "go" leads to another screen. */
  protected abstract readonly menus: readonly ViewEntry[];
  private mission?: MissionObj;

  getMission(): MissionObj | undefined {
    return this.mission;
  }

  updateData(mission: MissionObj): void {
    this.mission = mission;
    const face = this.getComponent(TaskFace)!;
    face.show({ ...taskOf(mission), ...(mission.isCompleted() && { progress: undefined }) });
    face.red.active = false;
  }

  override onClickHandler(button: Button): void {
    if (!this.mission) return;
    playClick();
    if (button === this.btnGo) return this.go(this.mission.getConfig().jumpId!);
    awaitAnswer(button, "rpc_client_mission_complete");
    MissionPto.sendMissionComplete([this.mission]);
  }

  private go(jumpId: number): void {
    if (!JumpViewUtils.gotoView(jumpId) || TableManager.Instance.getTable(TableConfig.INFO_JUMP, jumpId)?.isStayView === 1) return;
    for (const menu of this.menus) ViewManager.Instance.closeIfOpen(menu);
  }
}

/** Keeps the list of missions up to date, open work first; the countdown is its subclass's. */
export abstract class MissionTabView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  /** A `Mission_Type`; asked once the parameters are known. */
  protected abstract get missionType(): number;
  private missions: MissionObj[] = [];
  /** Many missions may change at once: the list is drawn in the next frame, and then perhaps from its top. */
  private outdated = false;
  private fromTop = false;

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.MISSION_COMPLETE, this.onComplete, this);
    events.on(EventConfig.MISSION_UPDATE, this.startOver, this);
    events.on(EventConfig.MISSION_ACHIEVE, (_: string, type: number) => type === this.missionType && this.startOver(), this);
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.refreshRow, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.rebuild();
  }

  override update(): void {
    if (this.outdated) this.rebuild();
  }

  protected onComplete(): void {
    this.outdated = true;
  }

  private startOver(): void {
    this.outdated = this.fromTop = true;
  }

  protected rebuild(): void {
    if (this.fromTop) this.list.rewind();
    this.outdated = this.fromTop = false;
    this.missions = MissionPto.getMissionList(this.missionType).sort(MissionPto.doSort);
    this.list.onRender = (cell, index) => cell.getComponent(MissionTabItem)!.updateData(this.missions[index]!);
    this.list.count = this.missions.length;
    this.nodeEmpty.active = !this.missions.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private refreshRow(id: string): void {
    const index = this.missions.findIndex((mission) => mission.id === id);
    if (index >= 0) this.list.refresh(index);
  }
}
