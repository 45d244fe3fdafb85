import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { monthlySignCalls } from "./schema";

/** The monthly sign-in. */
export class MonthlySignPto {
  @c2s() static rpc_server_monthly_sign_info: Send<typeof monthlySignCalls, "rpc_server_monthly_sign_info">;
}
