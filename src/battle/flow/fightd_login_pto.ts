import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
import { NetName } from "#net/network_manager";
import type { Send } from "#net/schema_dsl";
import type { fightdLoginCalls, FightdLoginReturn } from "../schema";

type Login = typeof fightdLoginCalls;

/** The door of a room on the battle server. */
export class FightdLoginPto {
  @c2s("command", NetName.BATTLE) static rpc_server_fightd_login: Send<Login, "rpc_server_fightd_login">;

  @s2c<Login>(NetName.BATTLE)
  static rpc_client_fightd_login_return(reply: FightdLoginReturn): void {
    EventManager.Instance.emit(EventConfig.BATTLE_FIGHTD_LOGIN_RESULT, reply);
  }

  @s2c<Login>(NetName.BATTLE)
  static rpc_client_fightd_close_reason(code: number, msg: string): void {
    EventManager.Instance.emit(EventConfig.BATTLE_FIGHTD_CLOSE, code, msg);
  }

  @s2c<Login>(NetName.BATTLE)
  static rpc_client_fightd_reserve(): void {}
}
