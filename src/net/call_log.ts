import type { RPCCFG, RPCFieldInfo } from "./rpc_cfg";

/** What never reaches a log: arguments and fields with such a name ("token", "accessToken"), wherever they stand ... */
const secretName = /passw|pwd|token|secret|signature|loginkey|receipt|credential|^(session|order|openid|unionid)$/i;

/** ... and all arguments of these calls, whatever the server's schema names them. */
const secretCalls = new Set([
  "rpc_server_login",
  "rpc_server_use_login_key",
  "rpc_client_use_login_key_return",
  "rpc_client_login_internal_token",
  "rpc_server_wechat_mini_game_login",
  "rpc_client_wechat_mini_game_login_response",
  "rpc_server_pay_confirm",
  "rpc_client_pay_create_order",
  "rpc_server_pay_update_consume_receipt",
  "rpc_client_pay_update_consume_receipt",
]);

const MASK = "***";

/** The arguments of a call as a log shows them: a JSON array without its brackets, fields in schema order, secrets masked. */
export function describeArguments(cfg: RPCCFG, name: string, values: readonly unknown[]): string {
  const declared = cfg.funcCfg.get(cfg.getPidFromPname(name) ?? -1)?.args ?? [];
  const shown = secretCalls.has(name) ? values.map(() => MASK) : values.map((value, i) => show(cfg, declared[i + 1], value));
  return JSON.stringify(shown).slice(1, -1);
}

function show(cfg: RPCCFG, field: RPCFieldInfo | undefined, value: unknown): unknown {
  if (!field || secretName.test(field.name)) return MASK;
  const info = cfg.classCfg[field.class_index];
  if (!info || typeof value !== "object" || value === null) return value;
  if (Array.isArray(value)) return value.map((item) => show(cfg, field, item));
  // The names come from the server.
  const record: Record<string, unknown> = Object.create(null);
  for (const inner of info.field) record[inner.name] = show(cfg, inner, (value as Record<string, unknown>)[inner.name]);
  return record;
}
