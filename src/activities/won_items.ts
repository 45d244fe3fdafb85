import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ViewManager } from "#core/views/view_manager";

/**
 * A screen that is still loading would close the dialog, like the one that opens again after a battle. Behind the battle's
 * curtain it would go by itself, unseen.
 */
const IN_THE_WAY = [ViewConfig.ITEM_GET_VIEW, ViewConfig.WAITING_VIEW, ViewConfig.BATTLE_LOADING];

/** Shows what draws have won in the rewards dialog, one list after the other, and never in place of what that dialog is showing. */
export class WonItems {
  private static readonly waiting: { items: RewardEntry[]; onShown?: () => void }[] = [];
  private static isOpening = false;

  /** From the next frame on, so that a screen may call it while it is closing. */
  static show(items: RewardEntry[], onShown?: () => void): void {
    if (!items.length) return;
    this.waiting.push({ items, onShown });
    GlobalSchedule.Instance.schedule(this.watchDialog);
  }

  /** What a screen would show on this event: does so in its place if the player has left it meanwhile. */
  static announceUnheard(event: string, items: RewardEntry[]): void {
    if (!EventManager.Instance.hasEventListener(event)) this.announce(items);
  }

  /** With the sound of rewards, once they are seen. */
  static announce(items: RewardEntry[]): void {
    this.show(items, () => void AudioManager.ins.playSound(AudioConfig.GET_ITEM_AWARD));
  }

  private static readonly watchDialog = (): void => {
    if (this.isOpening || GameConst.IS_IN_BATTLE || IN_THE_WAY.some(({ viewName }) => ViewManager.Instance.isOpen(viewName))) return;
    const next = this.waiting.shift();
    if (!this.waiting.length) GlobalSchedule.Instance.unschedule(this.watchDialog);
    if (!next) return;
    this.isOpening = true;
    void ViewManager.Instance.showView(ViewConfig.ITEM_GET_VIEW, next.items)
      .then(next.onShown, () => {})
      .finally(() => (this.isOpening = false));
  };
}
