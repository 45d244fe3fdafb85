import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { alienInvadeCalls, AlienInvadeInfo } from "./schema";

type Calls = typeof alienInvadeCalls;

/** The invasion boss. */
export class AlienInvadePto {
  /** Nothing until the server has sent it. */
  static alienInvade?: AlienInvadeInfo;

  @c2s() static rpc_server_alien_invade_info: Send<Calls, "rpc_server_alien_invade_info">;

  @s2c<Calls>()
  static rpc_client_alien_invade_info(info: AlienInvadeInfo): void {
    this.alienInvade = info;
    EventManager.Instance.emit(EventConfig.ALIEN_INVADE_INFO_UPDATE);
  }
}
