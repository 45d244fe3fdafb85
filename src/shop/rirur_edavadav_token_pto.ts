import type { ActTimeWindow } from "#activities/schema";
import { isRunning } from "#activities/time_window";
import { UnLockConfig } from "#core/data/unlock_config";

/** The token pass. */
export class RirurEdavadavTokenPto {
  /** When it runs; nothing until the server has said. */
  static info?: ActTimeWindow;

  static checkIsOpen(): boolean {
    return isRunning(UnLockConfig.SGL, this.info);
  }
}
