import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { MineDialog } from "../mine_dialog";
import { MinePto } from "../mine_pto";

/** Prolongs the overseer's hire; its offers sell themselves. */
@component("MineAutoCollectRenewView")
export class MineAutoCollectRenewView extends MineDialog {
  @BindView(Label) lblTime!: Label;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MINE_INFO_UPDATE, this.updateBtn, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateBtn();
  }

  private updateBtn(): void {
    countDown(this.lblTime, MinePto.getMineInfo()?.autoEndTime, { over: TimeUtils.CD2Str(0) });
  }
}
