import { EventManager } from "#core/events/event_manager";
import { clock } from "#engine/time/time";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { loginCalls, ServerEntry, UserServerEntry } from "../schema";

type Calls = typeof loginCalls;

/** The messages of the login; keeps the server's lists of hosts and of the account's roles. */
export class LoginPto {
  /** The device's clock in milliseconds when the last list arrived. */
  static loginTs = 0;
  /** Hosts by id, highest first; `openServers` only those that are open. */
  static allServers: ServerEntry[] = [];
  static openServers: ServerEntry[] = [];
  /** The account's roles, the last one played first. */
  static userServers: UserServerEntry[] = [];
  /** Ids, highest first. */
  static recommendServers: number[] = [];

  @c2s() static rpc_server_login: Send<Calls, "rpc_server_login">;
  @c2s() static rpc_server_roll_login_select_hostid: Send<Calls, "rpc_server_roll_login_select_hostid">;
  @c2s() static rpc_server_use_login_key: Send<Calls, "rpc_server_use_login_key">;
  @c2s() static rpc_server_wechat_mini_game_login: Send<Calls, "rpc_server_wechat_mini_game_login">;

  /** All hosts or the open ones, the account's roles, and the recommended ids. */
  static getServerList(all: boolean): [hosts: ServerEntry[], roles: UserServerEntry[], recommended: number[]] {
    return [all ? this.allServers : this.openServers, this.userServers, this.recommendServers];
  }

  /** Puts the host that the player is on to the front of the roles, with the name the role has now. */
  static updateHostCache(hostId: number, uid: number, name: string, lv: number): void {
    const known = this.userServers.find((role) => role.hostId === hostId);
    if (known) Object.assign(known, { name, ts: this.loginTs });
    else {
      const hostInfo = this.openServers.find((host) => host.hostId === hostId);
      this.userServers.unshift({ hostId, uid, name, lv, ts: this.loginTs, hostInfo });
    }
    this.userServers.sort((a, b) => b.ts - a.ts);
  }

  /** The server has accepted the login. */
  @s2c<Calls>()
  static rpc_client_roll_login_server_list(hosts: ServerEntry[], roles: UserServerEntry[], recommended: number[]): void {
    this.loginTs = clock.now();
    this.allServers = hosts.toSorted((a, b) => b.hostId - a.hostId);
    this.openServers = this.allServers.filter((host) => host.state >= 1);
    this.userServers = roles.toSorted((a, b) => b.ts - a.ts);
    this.recommendServers = recommended.toSorted((a, b) => b - a);
    EventManager.Instance.emit("rpc_client_roll_login_server_list");
  }

  @s2c<Calls>()
  static rpc_client_login_return(result: number): void {
    EventManager.Instance.emit("rpc_client_login_return", result);
  }

  @s2c<Calls>()
  static rpc_client_wechat_mini_game_login_response(result: number, session: string): void {
    EventManager.Instance.emit("rpc_client_wechat_mini_game_login_response", result, session);
  }

  // Nothing here logs in with a stored key.
  @s2c<Calls>() static rpc_client_use_login_key_return(): void {}
  @s2c<Calls>() static rpc_client_login_internal_token(): void {}
}
