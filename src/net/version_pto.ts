import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "./decorators";
import { NetworkManager } from "./network_manager";
import type { versionCalls } from "./schema";
import type { Send } from "./schema_dsl";

type Version = typeof versionCalls;

/** The first exchange on every connection to the game server, and the schema that the server may send at any time. */
export class VersionPto {
  @c2s() static rpc_server_version: Send<Version, "rpc_server_version">;

  /** The login controller waits for this event before it logs in. */
  @s2c<Version>()
  static rpc_client_version_return(result: number): void {
    console.log("----  rpc_client_version_return ----");
    EventManager.Instance.emit("rpc_client_version_return", result);
  }

  @s2c<Version>()
  static rpc_client_update_pto_str(schema: string): void {
    console.log("----  rpc_client_update_pto_str ----");
    NetworkManager.updateRPC(schema);
  }

  @s2c<Version>()
  static rpc_client_update_pto(_value: number): void {}

  @s2c<Version>()
  static rpc_client_verify_ext_method(_value: number): void {}
}
