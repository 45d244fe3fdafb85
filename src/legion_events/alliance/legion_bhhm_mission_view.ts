/*
 * Shows the alliance's daily missions by giving the shared mission tab its type of mission and its
 * menu. The list and its rows come from the base classes; only the closing is added here.
 */
import { MissionTabItem, MissionTabView } from "#activities/tabs/mission_tab";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Mission_Type } from "#missions/mission_const";

@component("LegionBhhmMissionItem")
export class LegionBhhmMissionItem extends MissionTabItem {
  protected readonly menus = [ViewConfig.LEGION_BHHM_MISSION];
}

/** The daily missions that earn planks. */
@component("LegionBhhmMissionView")
export class LegionBhhmMissionView extends MissionTabView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  protected get missionType(): number {
    return Mission_Type.BHHM_MISSIPN;
  }

  /**
   * This dialog does not extend `AllianceDialog`, so it has to listen for the event's end itself
   * in order to close with it.
   */
  override onEnable(): void {
    super.onEnable();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    EventManager.Instance.on(EventConfig.BHHM_CLOSE, this.closeView, this);
  }
}
