import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { mineCalls, MineInfo } from "./schema";

type Calls = typeof mineCalls;

export enum MINE_RPC_OP {
  NORMAL = 0,
  AUTO_COLLECT = 1,
}

/** The player's mine area. */
export class MinePto {
  private static _logRedFlag = false;
  private static _refreshRedFlag = false;
  private static mineInfo?: MineInfo;

  @c2s() static rpc_server_mine_info: Send<Calls, "rpc_server_mine_info">;
  @c2s() static rpc_server_mine_log: Send<Calls, "rpc_server_mine_log">;

  @s2c<Calls>()
  static rpc_client_mine_info(info: MineInfo, _op: MINE_RPC_OP): void {
    this.mineInfo = info;
    EventManager.Instance.emit(EventConfig.MINE_INFO_UPDATE);
  }

  /** Nothing until the server has sent it. */
  static getMineInfo(): MineInfo | undefined {
    return this.mineInfo;
  }

  /** The area that the player visits, if any. */
  static otherMineInfo?: MineInfo;
  static getOhterMineInfo(): MineInfo | undefined {
    return this.otherMineInfo;
  }

  /** Miners that have nothing to do. */
  static getLeftMiner(): number {
    const { totalMinerNum = 0, disInfos = [] } = this.mineInfo ?? {};
    return Math.max(0, totalMinerNum - disInfos.reduce((sum, { num }) => sum + num, 0));
  }

  /** The mines can be refreshed. */
  static get refreshRedFlag(): boolean {
    return this._refreshRedFlag;
  }
  static set refreshRedFlag(on: boolean) {
    if (on === this._refreshRedFlag) return;
    this._refreshRedFlag = on;
    const count = on && !Tools.openLock(UnLockConfig.KQ) ? 1 : 0;
    for (const path of [RedDotConfig.MINE_REFRESH, RedDotConfig.RES_MINE_REFRESH]) RedDotManager.Instance.setRedPointCnt(path, count);
  }

  /** The log has something new. */
  static get logRedFlag(): boolean {
    return this._logRedFlag;
  }
  static set logRedFlag(on: boolean) {
    if (on === this._logRedFlag) return;
    this._logRedFlag = on;
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.MINE_LOG, on ? 1 : 0);
  }
}
