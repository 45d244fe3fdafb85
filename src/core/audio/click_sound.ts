import { AudioConfig } from "./audio_config";
import { AudioManager } from "./audio_manager";

/** The sound with which buttons and cells answer a tap. */
export const playClick = (): void => AudioManager.ins.playSound(AudioConfig.BTN_NORMAL_CLICK);
