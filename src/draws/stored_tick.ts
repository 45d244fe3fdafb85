import { playClick } from "#core/audio/click_sound";
import { type Toggle, ToggleEvent } from "#engine/input/toggle";
import { BasicPto } from "#player/basic_pto";
import type { setType } from "#player/player_settings";

/** Lets a tick box keep its state in one of the server's settings. */
export function storeTick(tick: Toggle, setting: setType, onChange?: () => void): void {
  tick.node.on(ToggleEvent.CHANGED, () => {
    playClick();
    BasicPto.setUp(setting, `${tick.checked}`);
    onChange?.();
  });
}
