import type { Cost } from "#battle/battle_modes";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ItemPto } from "#items/item_pto";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import type { pvpCalls } from "./schema";

/** Siege fights against other players' cities. */
export class PvpPto {
  /** There is a new report of a defence. */
  static logRedFlag = false;
  /** A new layout of the defence is recommended. */
  static defenseRed = false;
  /** The present siege answers an attack. */
  static isRevenge = false;
  private static info?: { winCnt: number; gameCnt?: number };

  @c2s() static rpc_server_pvp_search: Send<typeof pvpCalls, "rpc_server_pvp_search">;
  @c2s() static rpc_server_pvp_revenge_check: Send<typeof pvpCalls, "rpc_server_pvp_revenge_check">;

  /** With today's wins; nothing until the server has sent it. */
  static getPvpInfo(): { winCnt: number; gameCnt?: number } | undefined {
    return this.info;
  }

  /** The rules of sieges. */
  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_PVP_MISC, 1);
  }

  /** What a search for an opponent costs. */
  static getCost(): Cost | undefined {
    const { misc } = this;
    const level = BasicPto.playerInfo?.grade ?? 1;
    return misc && [misc.searchCostItemId, Math.floor(level / misc.searchCostFactor.xfactor + misc.searchCostFactor.yfactor)];
  }

  /** Can the player pay for a search? If not, a way to get what is missing is offered. */
  static checkPvpSiegeCon(): boolean {
    const cost = this.getCost();
    return !cost || ItemPto.checkItemEnough(...cost);
  }

  static sendPvpRevenge(repId: string, uid: number): void {
    this.rpc_server_pvp_revenge_check(repId, uid);
  }

  /** Follows what changes the defence; called when sieges open. */
  static initEvents(): void {}
}
