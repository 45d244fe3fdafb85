import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { pveCalls } from "./schema";

/** The campaign. */
export class PvePto {
  /** Nothing until the server has sent it; `isHook` once taxes are collected. */
  static pveInfo?: { isHook: number };
  /** Nothing until the server has sent it; with the quick claims of today. */
  static pveHookInfo?: { quickHookTime: number };

  @c2s() static rpc_server_pve_info: Send<typeof pveCalls, "rpc_server_pve_info">;

  /** The campaign's rules. */
  static get pveMiscInfo() {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS_MISC, 1);
  }

  /** A stage of the campaign. */
  static getPassTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS, id);
  }

  /** Watches for the moment when the idle income is full. */
  static onhookLoop(): void {}
  /** Shows whether a quick claim for an advert is left. */
  static updateFreeRed(): void {}
}
