/*
 * Holds the defence editor's screen: it puts the layout layer into editing and keeps the editor
 * flag set until it is destroyed. Closing is immediate without changes; otherwise the player
 * chooses between saving and leaving.
 */
import { playClick } from "#core/audio/click_sound";
import { GameConst } from "#core/settings/game_const";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { DefenceObjectLayer } from "./defence_object_layer";

/** Seconds for which the saved city is still seen. */
const LINGER = 1;

/** The editor of the city's defence: holds the layout and the panel, and guards the way out. */
@component("DefenceFormatView")
export class DefenceFormatView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(DefenceObjectLayer) format_obj_layer!: DefenceObjectLayer;

  override onLoad(): void {
    super.onLoad();
    // The layer's `onEnable` listens to touches only if this is already set.
    GameConst.IS_EDITOR = true;
    this.format_obj_layer.setLayerStatus(true);
  }

  override onDestroy(): void {
    super.onDestroy();
    GameConst.IS_EDITOR = false;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    const layer = this.format_obj_layer;
    if (!layer.isEditor) return this.closeView();
    // Also fixes the held piece, which the save would otherwise send at its old place or not at
    // all.
    if (!layer.checkCurFit()) return;
    SureTipView.openSureTip({
      title: "退出编辑",
      text: "是否退出阵型编辑？",
      sureStr: "保存并退出",
      cancelStr: "退出",
      // Closes only after a successful save; a failed one leaves the editor open.
      sureFun: () => void (this.isValid && layer.saveByExit(() => this.scheduleOnce(this.closeView, LINGER))),
      cancelFun: () => void (this.isValid && this.closeView()),
    });
  }
}
