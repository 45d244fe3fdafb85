import { playClick } from "#core/audio/click_sound";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import type { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";

/** A dialog of offers on a `Board`, which redraws at its feature's event. */
export abstract class OfferDialog extends BaseView {
  @BindView(Button) btnClose!: Button;

  protected abstract readonly updateEvent: string;
  protected abstract updateList(): void;

  override onEnable(): void {
    EventManager.Instance.on(this.updateEvent, this.updateList, this);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.closeView();
  }

  /** Counts down, and closes the dialog at the end; an end that isn't known has passed. */
  protected closeAt(label: Label, end: number | undefined, text: (left: number) => string): void {
    countDown(label, end || 1, { text, onEnd: () => this.closeView() });
  }
}
