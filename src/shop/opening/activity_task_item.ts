import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { missionsOf, OpeningMissionItem } from "./opening_mission_item";
import { StartupTargetPto } from "./startup_target_pto";

/** A task of a day; claiming it claims all of that day that are done. */
@component("ActivityTaskItem")
export class ActivityTaskItem extends OpeningMissionItem {
  @BindView(Button) btnGo!: Button;

  protected readonly canGo = true;
  private day = 1;

  updateDate(id: string, day: number): void {
    this.day = day;
    this.show(id);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGet)
      this.claim(missionsOf(StartupTargetPto.getTaskTabel(this.day)?.msnIdList).filter((mission) => mission.canGet()));
    else if (JumpViewUtils.gotoView(this.mission?.getConfig().jumpId ?? 0)) ViewManager.Instance.closeView(ViewConfig.START_UP);
  }
}
