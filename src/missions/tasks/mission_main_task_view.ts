/*
 * Shows the main line's current mission in a single task cell, or a hint when none is left to do.
 * Opening the view and the events it listens to all lead to `show`, which asks for the mission
 * anew and ignores what the event carries.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { MissionPto } from "../mission_pto";
import { MissionItem } from "./mission_item";

/** The current mission of the main line, in one cell. */
@component("MissionMainTaskView")
export class MissionMainTaskView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(MissionItem) item!: MissionItem;
  @BindView() nodeEmpty!: Node;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    for (const event of [EventConfig.TASK_MAIN_UPDATE, EventConfig.MISSION_COMPLETE, EventConfig.MISSION_UPDATE_PROGRESS])
      EventManager.Instance.on(event, this.show, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.show();
  }

  private show(): void {
    const mission = MissionPto.getMainTask();
    // A mission that is still returned although completed counts as none, so the hint takes the
    // place of a claimed cell.
    const isOpen = !!mission && !mission.isCompleted();
    this.item.node.active = isOpen;
    this.nodeEmpty.active = !isOpen;
    if (isOpen) this.item.updateData(mission);
  }
}
