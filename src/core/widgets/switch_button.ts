import { Component, component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { TouchEvent } from "#engine/input/touch";
import { stopTweens, tween } from "#engine/motion/tween";
import { playClick } from "../audio/click_sound";
import { SpriteExtends } from "../resources/sprite_extends";

/** The two sides of a switch; in the settings the right one means on. */
export enum SwtichType {
  LEFT = 0,
  RIGHT = 1,
}

export interface SwitchSettings {
  name?: string;
  bgSpritePath?: string;
  barSpritePath?: string;
  leftStr?: string;
  rightStr?: string;
  textSize?: number;
}

/** A switch whose bar slides to the other side with each tap. */
@component("SwitchButton")
export class SwitchButton extends Component {
  private _curSwich = SwtichType.LEFT;
  private readonly _barXOffset = 30;
  private _switchListener?: (button: SwitchButton, side: SwtichType) => void;

  get curSwitch(): SwtichType {
    return this._curSwich;
  }
  /** Moves the bar without telling the listener. */
  set curSwitch(side: SwtichType) {
    this._curSwich = side;
    const bar = this.node.childByName("bar");
    if (!bar) return;
    stopTweens(bar);
    tween(bar)
      .to(0.1, { x: side === SwtichType.LEFT ? -this._barXOffset : this._barXOffset, y: 0 })
      .start();
  }

  /** Changes what is given and leaves the rest. */
  setUpSwitchBtn({ bgSpritePath, barSpritePath, leftStr, rightStr, textSize }: SwitchSettings): void {
    if (bgSpritePath) this.part("bg", SpriteExtends)?.loadSpriteFrame(bgSpritePath);
    if (barSpritePath) this.part("bar", SpriteExtends)?.loadSpriteFrame(barSpritePath);
    const left = this.part("lblLeft", Label);
    const right = this.part("lblRight", Label);
    if (left && leftStr) left.text = leftStr;
    if (right && rightStr) right.text = rightStr;
    if (textSize) for (const label of [left, right]) if (label) label.size = textSize;
  }

  /** Told of each tap, with the new side. */
  setSwitchListener(listener: (button: SwitchButton, side: SwtichType) => void): void {
    this._switchListener = listener;
  }

  override onEnable(): void {
    this.node.on(TouchEvent.END, this.onTouchEnd, this);
  }
  override onDisable(): void {
    this.node.off(TouchEvent.END, this.onTouchEnd, this);
  }

  private onTouchEnd(): void {
    playClick();
    this.curSwitch = this._curSwich === SwtichType.LEFT ? SwtichType.RIGHT : SwtichType.LEFT;
    this._switchListener?.(this, this._curSwich);
  }

  private part<T extends Component>(name: string, type: new () => T): T | null {
    return this.node.childByName(name)?.getComponent(type) ?? null;
  }
}
