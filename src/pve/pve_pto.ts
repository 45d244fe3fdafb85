import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { pveCalls } from "./schema";

/** The campaign. */
export class PvePto {
  /** Nothing until the server has sent it; `isHook` once taxes are collected, `curId` the furthest stage. */
  static pveInfo?: { isHook: number; curId?: number; curStar?: number };
  /** Nothing until the server has sent it; with the quick claims of today. */
  static pveHookInfo?: { quickHookTime: number; takeHookRewardTime?: number };

  @c2s() static rpc_server_pve_info: Send<typeof pveCalls, "rpc_server_pve_info">;
  @c2s() static rpc_server_pve_start_fight: Send<typeof pveCalls, "rpc_server_pve_start_fight">;

  /** The last stage that is cleared; 0 for none. */
  static get pvePassId(): number {
    const { curId = 0, curStar = 0 } = this.pveInfo ?? {};
    const stage = this.getPassTable(curId);
    if (!stage) return 0;
    return curStar >= stage.pass_star ? curId : curId - 1;
  }

  /** The stage to fight next; after the last one still that. */
  static get nowPassId(): number {
    return this.getPassTable(this.pvePassId + 1) ? this.pvePassId + 1 : this.pvePassId;
  }

  /** The campaign's rules. */
  static get pveMiscInfo() {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS_MISC, 1);
  }

  /** A stage of the campaign. */
  static getPassTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS, id);
  }

  static getChapterTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS_CHAPTER, id);
  }

  /** Watches for the moment when the idle income is full. */
  static onhookLoop(): void {}
  /** Shows whether a quick claim for an advert is left. */
  static updateFreeRed(): void {}
}
