import { BaseView } from "../views/base_view";
import { AudioConfig } from "./audio_config";
import { AudioManager } from "./audio_manager";

/** The sound with which buttons and cells answer a tap; a refill, which chooses tabs again, is silent. */
export function playClick(): void {
  if (!BaseView.isRefilling) AudioManager.ins.playSound(AudioConfig.BTN_NORMAL_CLICK);
}
