import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { GeneralPto } from "#generals/general_pto";
import { GameForcePto } from "#player/power/game_force_pto";

/** The power of each general in the main screen's line-up; a touch shows where it comes from. */
@component("MainForce")
export class MainForce extends BaseView {
  override onLoad(): void {
    for (const [i, label] of this.node.children.entries()) label.on(ButtonEvent.CLICK, () => this.onSlot(i), this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FORCE_UPDATE, this.init, this);
  }

  init(): void {
    for (const [i, node] of this.node.children.entries()) {
      node.getComponent(Label)!.text = Tools.getNumberSimplify(GameForcePto.getGenForceByFight(i + 1));
    }
  }

  private onSlot(index: number): void {
    playClick();
    const gid = GeneralPto.teamGenerals[index]?.gid;
    if (gid) void ViewManager.Instance.showView(ViewConfig.ALL_ATT, gid);
  }
}
