import { UnLockConfig } from "#core/data/unlock_config";
import type { ActTimeWindow } from "./schema";
import { isRunning } from "./time_window";

/** The horse-forge event. */
export class ActivityHorsePto {
  /** When it runs; nothing until the server has said. */
  static info?: ActTimeWindow;

  static checkIsOpen(): boolean {
    return isRunning(UnLockConfig.HUODONG, this.info);
  }
}
