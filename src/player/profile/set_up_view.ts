import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { BasicPto, setType } from "../basic_pto";

/** The switches that the server keeps: music, sounds and two of the battle. The first child of a switch says that it is off. */
@component("SetUpView")
export class SetUpView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnMusic!: Button;
  @BindView(Button) btnSound!: Button;
  @BindView(Button) btnLook!: Button;
  @BindView(Button) btnFightInfo!: Button;

  private get switches(): ReadonlyMap<Button, setType> {
    return new Map([
      [this.btnMusic, setType.MUSIC],
      [this.btnSound, setType.SOUND],
      [this.btnLook, setType.HIDE_HURT_FLOAT],
      [this.btnFightInfo, setType.AUTO_FIGHT_STATICS],
    ]);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.SET_UP_UPDATE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setTitle("设 置");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.refresh();
  }

  private refresh(): void {
    for (const [button, key] of this.switches) button.node.children[0]!.active = !BasicPto.isOn(key);
  }

  override onClickHandler(button: Button): void {
    const key = this.switches.get(button);
    if (key !== undefined) BasicPto.setUp(key, BasicPto.isOn(key) ? "false" : "true");
    playClick();
  }
}
