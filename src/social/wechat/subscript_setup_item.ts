/*
 * Ties one switch to a reminder's key, with the right side meaning on. A turn of the switch goes
 * first to `onChange`, which keeps the list's state, and then to the platform. A refusal arrives
 * as an event while the row is enabled and turns both the switch and that state off.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { SwitchButton, SwtichType } from "#core/widgets/switch_button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { FuntionType, WxFunctionHandler } from "#sdk/wx_function_handler";

/** The switch of one reminder. */
@component("SubscriptSetupItem")
export class SubscriptSetupItem extends BaseComponent {
  @BindView(Label) lblCotent!: Label;
  @BindView(SwitchButton) switch!: SwitchButton;

  private key = "";
  private onChange?: (on: boolean) => void;

  override onLoad(): void {
    // Set once; it reads `key` and `onChange` when the switch turns, so it serves whichever
    // reminder the row shows by then.
    this.switch.setSwitchListener((_button, side) => {
      const value = side === SwtichType.RIGHT;
      this.onChange?.(value);
      WxFunctionHandler.excutWxFunction(FuntionType.ChangeSubscript, 0, { itemId: this.key, value });
    });
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.WECHAT_SUBSCRIPT_ITEM_CLOSE, this.onRefused, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  /** `onChange` hears where the switch stands, since its cell may be used for another group meanwhile. */
  updateData(key: string, text: string, on: boolean, onChange?: (on: boolean) => void): void {
    this.key = key;
    this.onChange = onChange;
    this.lblCotent.text = text;
    this.switch.curSwitch = on ? SwtichType.RIGHT : SwtichType.LEFT;
  }

  private onRefused(key: string): void {
    // Every enabled row hears the event, so those with another key must ignore it.
    if (key !== this.key) return;
    this.switch.curSwitch = SwtichType.LEFT;
    // Without this the set would keep the key, and a redrawn cell would show the switch on again.
    this.onChange?.(false);
  }
}
