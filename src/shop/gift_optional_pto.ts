import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { activityGiftOptionalCalls } from "./schema";

/** Gifts whose content the player chooses. */
export class GiftOptionalPto {
  @c2s() static rpc_server_activity_gift_optional_info: Send<typeof activityGiftOptionalCalls, "rpc_server_activity_gift_optional_info">;
}
