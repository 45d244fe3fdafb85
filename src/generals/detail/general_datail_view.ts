import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import type { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { type GeneralProperty, GeneralPto } from "../general_pto";
import type { GeneralRecord } from "../schema";
import { OwnGeneralView } from "./own_general_view";

/** One of the player's generals, opened with its record. */
@component("GeneralDatailView")
export class GeneralDatailView extends OwnGeneralView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lblChange!: Label;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.GENERAL_UPDATE, this.showPlace, this);
  }

  override initView(viewInfo: ViewEntry, general: GeneralRecord): void {
    super.initView(viewInfo, general);
    this.gid = general.gid;
    this.warNum.text = "";
    this.drawInFrame(this.bgCommon, general.gTmpId);
    this.showPlace();
    this.refresh();
  }

  private showPlace(): void {
    const inTeam = GeneralPto.isInTeam(this.gid);
    this.lblChange.text = inTeam ? "已上阵" : "上 阵";
    this.btnChange.gray = inTeam;
  }

  protected override showProperty(property: GeneralProperty): void {
    super.showProperty(property);
    this.warNum.text = Tools.getNumberSimplify(property.force);
  }

  override onClickHandler(button: Button): void {
    const row = GeneralPto.templateOf(this.gid);
    if (button === this.btnChange && row) {
      GeneralPto.rpc_server_general_set(row.fightType, this.gid);
      awaitAnswer(button, "rpc_client_general_set");
    }
    super.onClickHandler(button);
  }
}
