import { ViewConfig } from "#core/catalogues/view_config";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { SureTipView } from "#core/tips/sure_tip_view";
import { ViewManager } from "#core/views/view_manager";
import { BattleTimers } from "../battle_timers";

/** Says why a battle broke off. It is the only way out of that battle, so it leads on however it is closed. */
export class ErrorDialog {
  private readonly timers = new BattleTimers();
  /** Set from `show` until the player has answered. */
  private leave?: () => void;
  private opened = false;

  show(message: string, leave: () => void): void {
    if (this.leave) return;
    this.leave = leave;
    const answer = (): void => {
      if (this.leave !== leave) return;
      this.leave = undefined;
      this.opened = false;
      leave();
    };
    const open = (): void => {
      // Another question is answered first.
      if (ViewManager.Instance.isOpen(ViewConfig.SURE_TIP.viewName)) return void this.timers.after(0.1, open);
      this.opened = true;
      const text = escapeRichText(message);
      SureTipView.openSureTip({
        title: "战斗出错",
        text,
        sureStr: "确定",
        btnCount: 1,
        hideCloseBtn: true,
        sureFun: answer,
        closeFun: answer,
      });
    };
    open();
  }

  /** The battle has gone on or ended without it. */
  dismiss(): void {
    this.timers.clear();
    this.leave = undefined;
    if (this.opened) ViewManager.Instance.closeIfOpen(ViewConfig.SURE_TIP);
    this.opened = false;
  }
}
