import { EventManager } from "#core/events/event_manager";
import { s2c } from "#net/decorators";
import type { loginCalls } from "../schema";

/** Why the server ends a line; it may send other codes too. */
export enum CloseReasonType {
  LOGIN_INVALID_PARAMS = -1,
  LOGIN_AUTH_ERROR = -2,
  LOGIN_UID_ERROR = -3,
  LOGIN_NO_CACHE = -4,
  SERVER_CLOSE = -8,
  SERVER_CLOSE_WITH_TIME = -12,
}

/** What the server said before it ended the line. */
export interface CloseData {
  id: number;
  /** A JSON array: a format and its arguments. */
  reason: string;
  desc: string;
}

/** Hears why the server is about to end the line. */
export class ClosePto {
  private static closeData?: CloseData;

  static getCloseData(): CloseData | undefined {
    return this.closeData;
  }

  @s2c<typeof loginCalls>()
  static rpc_client_close_reason(id: number, reason: string, desc: string): void {
    this.closeData = { id, reason, desc };
    EventManager.Instance.emit("rpc_client_close_reason", id, reason);
  }
}
