/*
 * Shows one mission of the token pass through TaskFace and answers its two buttons. One claims the
 * reward; the other jumps to where the mission is done and then closes the welfare hub if it is in
 * the way. The mission is kept from updateData for the click handler.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { TaskFace } from "#families/task_face";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { taskOf } from "#missions/tasks/mission_item";
import { awaitAnswer } from "#net/await_answer";
import { progressColor } from "../progress_color";

/** One mission of the token pass. */
@component("ActTktMissionItem")
export class ActTktMissionItem extends ListItem {
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnGet!: Button;
  @BindView(Label) lblCount!: Label;

  private mission?: MissionObj;

  updateData(mission: MissionObj): void {
    this.mission = mission;
    const face = this.getComponent(TaskFace)!;
    // Placed after the spread so that it overrides the mission's own progress, which lblCount
    // shows here instead.
    face.show({ ...taskOf(mission), progress: undefined });
    face.red.active = false;
    this.lblCount.node.active = !mission.isCompleted();
    this.lblCount.text = `${mission.getShowProgress()}/${mission.getShowValue()}`;
    this.lblCount.color = progressColor(mission.isCanReceive);
  }

  override onClickHandler(button: Button): void {
    playClick();
    // A press before updateData has run has no mission to act on.
    if (!this.mission) return;
    if (button === this.btnGet) {
      awaitAnswer(button, "rpc_client_mission_complete");
      return MissionPto.sendMissionComplete([this.mission]);
    }
    const { jumpId = 0 } = this.mission.getConfig();
    // The hub and its params are read before the jump, since gotoView may give the hub new ones.
    // Finding the same params object afterwards means the hub was not the target.
    const hub = ViewManager.Instance.getView(ViewConfig.WELFARE.viewName);
    const params = hub?.viewParams;
    // The hub stays open when the jump fails, so the player isn't left without a page, and also
    // when the jump's row has isStayView at 1.
    if (!JumpViewUtils.gotoView(jumpId) || TableManager.Instance.getTable(TableConfig.INFO_JUMP, jumpId)?.isStayView === 1) return;
    // The sign-in and the black market are tabs of the hub itself, which has then been opened anew.
    if (hub?.isValid && hub.viewParams === params) ViewManager.Instance.closeView(ViewConfig.WELFARE);
  }
}
