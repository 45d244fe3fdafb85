import { parseObject } from "#core/data/json";
import { ShopType } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { getTodayTime } from "#core/time/time_texts";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { UnLockData } from "#core/data/unlock_data";
import { DungeonPto } from "#dungeon/dungeon_pto";
import { LegionPto } from "#legion/legion_pto";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { SysOpenPto } from "#main/preview/sys_open_pto";
import { MissionPto } from "#missions/mission_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { MarketPto } from "#shop/market/market_pto";
import type { reserveCalls } from "../schema";
import { UserCmdPto } from "./user_cmd_pto";

type Calls = typeof reserveCalls;

/** Seconds by which the clock may be behind when the server announces a day. */
const MOST_LAG = 10;

/** What both messages carry; nothing for a text that names no day. */
function read(text: string): { mainId?: number; worldDay: number } | undefined {
  const payload = parseObject<{ mainId?: number; worldDay: number }>(text);
  if (typeof payload?.worldDay === "number") return payload;
  console.error(`The server's day can't be read: ${text}`);
  return undefined;
}

/** The server's calendar: its day at the login, and what has to be asked anew when the day changes. */
export class ReservePto {
  /** Requests that still have to go out after a day change, one in each frame. */
  private static _crossDayList: (() => void)[] = [];
  /** The day that a reconnect has begun; the server may still announce it. */
  private static caughtUpDay?: number;

  @c2s() static rpc_server_reserve: Send<Calls, "rpc_server_reserve">;

  @s2c<Calls>() static rpc_client_reserve(): void {}

  @s2c<Calls>()
  static rpc_client_user_first_protocol(text: string): void {
    const payload = read(text);
    if (!payload) return;
    const { mainId = MissionPto.mainId, worldDay } = payload;
    MissionPto.mainId = mainId;
    // The day has changed while the line was down.
    if (ServerClock.worldDay && worldDay > ServerClock.worldDay) {
      this.caughtUpDay = worldDay;
      this.beginDay(worldDay);
    } else ServerClock.worldDay = worldDay;
  }

  @s2c<Calls>()
  static rpc_client_reserve_cross_day(_unused: number, text: string): void {
    const day = read(text)?.worldDay;
    if (day !== undefined && !(day === this.caughtUpDay && day === ServerClock.worldDay)) this.beginDay(day);
  }

  private static beginDay(day: number): void {
    ServerClock.worldDay = day;
    // The clock's tick comes up to a second later: whoever asks for the date now would get the day before.
    const midnight = getTodayTime(24) / 1000;
    if (midnight - ServerClock.serverTime < MOST_LAG) ServerClock.serverTime = midnight;
    this.updateUnLock();
    this._crossDayList = this.dailyRequests();
    GlobalSchedule.Instance.schedule(this.sendPto);
    EventManager.Instance.emit(EventConfig.CROSS_DAY);
    this.checkLegionBossRed();
  }

  /** Announces the features that have waited for this day. */
  static updateUnLock(): void {
    UnLockData.announce("unlockWorldDay");
  }

  private static dailyRequests(): (() => void)[] {
    const requests = [() => AlienInvadePto.rpc_server_alien_invade_info(), () => SysOpenPto.rpc_server_prediction_info()];
    if (LegionPto.inLegion()) {
      requests.push(
        () => LegionPto.rpc_server_legion_my_status(),
        () => LegionPto.rpc_server_legion_active_info(),
        () => LegionPto.rpc_server_legion_active_drawed(),
        () => LegionBossPto.rpc_server_legion_boss_info(),
        () => MarketPto.rpc_server_market_info(ShopType.LEGION_ID),
      );
    }
    if (!Tools.openLock(UnLockConfig.SD)) requests.push(() => MarketPto.rpc_server_market_info(ShopType.SECRET_ID));
    if (DungeonPto.isShow()) DungeonPto.rpc_server_dungeon_gift_info();
    return [
      ...requests,
      () => LegionBattlePto.rpc_server_legion_battle_act_time(),
      () => LegionBrawlPto.rpc_server_legion_brawl_act_time(),
      () => DungeonPto.rpc_server_dungeon_open_time(),
    ];
  }

  /** Sends the next request, or ends the sending. */
  static readonly sendPto = (): void => {
    const request = ReservePto._crossDayList.shift();
    if (request) request();
    else GlobalSchedule.Instance.unschedule(ReservePto.sendPto);
  };

  static checkLegionBossRed(): void {
    if (!LegionPto.inLegion()) return;
    MissionPto.updateTaskRed();
    UserCmdPto.checkLegionBossRed();
  }
}
