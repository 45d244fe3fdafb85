import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { HorseMenuType, ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { HorsePto } from "#horses/horse_pto";
import { BoxPrintItem } from "./box_print_item";

/** The horses of the main screen's line-up. */
@component("MainHorse")
export class MainHorse extends BaseView {
  override onLoad(): void {
    for (const [i, cell] of this.node.children.entries()) cell.on(ButtonEvent.CLICK, () => this.onSlot(i + 1), this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_MAINVIEW_UPDATE, this.init, this);
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
  }

  private onFuncOpen(code: string): void {
    if (code === UnLockConfig.HORSE) this.init();
  }

  init(): void {
    for (const [i, node] of this.node.children.entries()) {
      const slot = i + 1;
      const cell = node.getComponent(BoxPrintItem)!;
      cell.updateData(HorsePto.getFormationHid(slot));
      const own = `${RedDotConfig.HORSE_STRENGTH}|${slot}`;
      const paths = [own, RedDotConfig.HORSE_ONHOOK, RedDotConfig.HORSE_CATCH];
      const update = (): void => cell.setRed(paths.some((path) => RedDotManager.Instance.isRedDot(path)));
      RedDotManager.Instance.insertNode(own);
      for (const path of paths) this.setRedCb(path, path === own ? "MainHorse" : `MainHorse${slot}`, update);
    }
  }

  private onSlot(slot: number): void {
    playClick();
    const lock = Tools.openLock(UnLockConfig.HORSE);
    if (lock) TipsManager.Instance.showTips(lock);
    else void ViewManager.Instance.showView(ViewConfig.GENERAL, { selectType: HorseMenuType.Strength, fightType: slot });
  }
}
