import { playClick } from "../core/click_sound";
import { BaseView } from "../core/base_view";
import { EventConfig } from "../core/event_config";
import { EventManager } from "../core/event_manager";
import { Tools } from "../core/tools";
import { ViewConfig } from "../core/view_config";
import { ViewManager } from "../core/view_manager";
import { ButtonEvent } from "../engine/button";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import { GeneralPto } from "../generals/general_pto";
import { GameForcePto } from "../player/game_force_pto";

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
