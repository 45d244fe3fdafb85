import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { imperialSealCalls } from "./schema";

/** The bonuses for merits at the forge. */
export class ImperialSealPto {
  @c2s() static rpc_server_imperial_seal_main: Send<typeof imperialSealCalls, "rpc_server_imperial_seal_main">;
}
