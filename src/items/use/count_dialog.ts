import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { Button, ButtonEvent } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Slider, SliderEvent } from "#engine/input/slider";
import { TouchEvent } from "#engine/input/touch";

/** Base of the dialogs in which the player sets a number of items: buttons, slider and text always agree. */
export abstract class CountDialog extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(Button) btnUse!: Button;
  @BindView(Button) plusBtn!: Button;
  @BindView(Button) reduceBtn!: Button;
  @BindView(Label) lblNum!: Label;
  @BindView(Slider) slider!: Slider;

  protected _curCnt = 1;
  protected _max = 0;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
    for (const button of [this.plusBtn, this.reduceBtn]) button.node.on(ButtonEvent.CLICK, this.clickEvent, this);
    const { node } = this.slider;
    node.on(SliderEvent.SLIDE, this.onSliderHandler, this);
    node.on(TouchEvent.CAPTURE_END, this.onTouchEnded, this);
    node.on(TouchEvent.CAPTURE_CANCEL, this.onTouchEnded, this);
  }

  /** Begins at one of so many; with none the slider rests. */
  protected startCount(max: number): void {
    this._max = max;
    this._curCnt = 1;
    this.slider.handle!.active = max > 0;
    this.slider.enabled = max > 0;
    this.onTouchEnded();
    this.updateCnt();
  }

  /** The number stays. A dialog whose items were used up by a request without an answer has nothing more to ask. */
  override refill(): void {
    const [count, max] = [this._curCnt, this._max];
    super.refill();
    if (max && !this._max) return this.closeView();
    this._curCnt = Math.max(1, Math.min(count, this._max));
    this.onTouchEnded();
    this.updateCnt();
  }

  /** What the label says; a dialog may show that there is none to use. */
  protected get shownCount(): number {
    return this._curCnt;
  }

  clickEvent(button: Button): void {
    this._curCnt += button === this.plusBtn ? 1 : -1;
    this.onTouchEnded();
    this.updateCnt();
    playClick();
  }

  onSliderHandler(): void {
    const progress = Math.max(this.slider.progress, 1 / this._max);
    this.setProgress(progress);
    const count = Math.round(progress * this._max);
    if (count === this._curCnt) return;
    this._curCnt = count;
    this.updateCnt();
  }

  /** The slider comes to rest on a whole number. */
  onTouchEnded(): void {
    this.setProgress(this._max ? this._curCnt / this._max : this.shownCount);
  }

  setProgress(progress: number): void {
    this.slider.progress = progress;
    this.slider.getComponent(ProgressBar)!.progress = progress;
  }

  updateCnt(): void {
    this.lblNum.text = `数量：${this.shownCount}`;
    allow(this.reduceBtn, this._curCnt > 1);
    allow(this.plusBtn, this._curCnt < this._max);
  }
}

function allow(button: Button, allowed: boolean): void {
  button.interactable = allowed;
  button.gray = !allowed;
}
