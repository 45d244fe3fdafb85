import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { FramedView } from "#core/menus/framed_view";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";

/** Reminds a player without a team to join or create one, for as long as that can be done. */
@component("DungeonTeamTipsView")
export class DungeonTeamTipsView extends FramedView {
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnCancel!: Button;
  @BindView(Label) lblTime!: Label;

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    if (DungeonPto.info?.state !== DUNGEON_STATE.TEAM) return;
    this.schedule(this.tick, 1);
    this.tick();
  }

  private tick(): void {
    const { state, stateEndTime } = DungeonPto.info!;
    const left = state === DUNGEON_STATE.TEAM ? stateEndTime - ServerClock.serverTime : -1;
    this.lblTime.text = left < 0 ? "" : `组队结束倒计时：${TimeUtils.CD2StrNum(left)}`;
    if (left < 0) this.closeView();
  }

  override onClickHandler(button: Button): void {
    playClick();
    this.closeView();
    void ViewManager.Instance.showView(button === this.btnSure ? ViewConfig.DUNGEON_TEAM_LIST : ViewConfig.DUNGEON_TEAM_CREATE);
  }
}
