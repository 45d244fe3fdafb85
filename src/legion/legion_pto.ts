import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionCalls, LegionHelpRequest, LegionMyStatus, LegionRedPackRecord } from "./schema";

type Calls = typeof legionCalls;

/** The player's legion. */
export class LegionPto {
  private static _noticeRedFlag = false;
  /** Nothing until the server has said; an empty id without a legion. */
  static myInfo?: LegionMyStatus;
  /** Red packets that the player may still open today, and those that lie there. */
  static redPackDailyCnt = 0;
  static packIdList: LegionRedPackRecord[] = [];
  /** Members who wait for help. */
  static helpInfoList: LegionHelpRequest[] = [];

  @c2s() static rpc_server_legion_my_status: Send<Calls, "rpc_server_legion_my_status">;
  @c2s() static rpc_server_legion_active_info: Send<Calls, "rpc_server_legion_active_info">;
  @c2s() static rpc_server_legion_active_drawed: Send<Calls, "rpc_server_legion_active_drawed">;

  @c2s() static rpc_server_legion_redpack_draw: Send<Calls, "rpc_server_legion_redpack_draw">;
  @c2s() static rpc_server_legion_help_do_help_all: Send<Calls, "rpc_server_legion_help_do_help_all">;
  @c2s() static rpc_server_legion_help_send_help: Send<Calls, "rpc_server_legion_help_send_help">;

  @s2c<Calls>()
  static rpc_client_legion_my_status(status: LegionMyStatus): void {
    this.myInfo = status;
  }

  @s2c<Calls>()
  static rpc_client_legion_redpack_list(left: number, packets: LegionRedPackRecord[]): void {
    this.redPackDailyCnt = left;
    this.packIdList = packets;
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_RED_PACKET, this.inLegion() && this.hasRedPacket() ? 1 : 0);
    EventManager.Instance.emit(EventConfig.LEGION_RED_PACKET_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_help_info(requests: LegionHelpRequest[]): void {
    this.helpInfoList = requests;
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_HELP, requests.length ? 1 : 0);
    EventManager.Instance.emit(EventConfig.LEGION_HELP_INFO_UPDATE);
  }

  static hasRedPacket(): boolean {
    return this.packIdList.length > 0 && this.redPackDailyCnt > 0;
  }
  static hesHelpInfo(): boolean {
    return this.helpInfoList.length > 0;
  }

  static inLegion(): boolean {
    return !!this.myInfo?.legionId;
  }

  /** The legion's notice has changed. */
  static get noticeRedFlag(): boolean {
    return this._noticeRedFlag;
  }
  static set noticeRedFlag(on: boolean) {
    if (on === this._noticeRedFlag) return;
    this._noticeRedFlag = on;
    if (!Tools.openLock(UnLockConfig.LEGION)) RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_NOTICE, on ? 1 : 0);
  }
}
