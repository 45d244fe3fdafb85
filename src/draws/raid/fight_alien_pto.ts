import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { provideMarks, UserCmdPto } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { fightAlienCalls, YzAchieve, YzInfo, YzRoomInfo, YzRoomPlayer } from "./schema";

type Calls = typeof fightAlienCalls;

/** The raid against the tribes: an evening's boss that a whole room fights. */
export class FightAlienPto {
  /** Nothing until the server has said. */
  static yzInfo?: YzInfo;
  static roomInfo?: YzRoomInfo;
  static roomP: YzRoomPlayer[] = [];
  static achieveInfo: YzAchieve[] = [];
  /** The main screen has opened the raid in this login. */
  static isLogin = false;
  /** The start of the window that has been announced, until its end has been. */
  private static announced?: number;
  /** The end of the last window after which the next one was asked for. */
  private static followed?: number;

  @c2s("question") static rpc_server_fight_alien_info: Send<Calls, "rpc_server_fight_alien_info">;
  @c2s() static rpc_server_fight_alien_room: Send<Calls, "rpc_server_fight_alien_room">;
  @c2s() static rpc_server_fight_alien_leave_room: Send<Calls, "rpc_server_fight_alien_leave_room">;
  @c2s() static rpc_server_fight_alien_fight: Send<Calls, "rpc_server_fight_alien_fight">;
  @c2s() static rpc_server_fight_alien_cheer: Send<Calls, "rpc_server_fight_alien_cheer">;
  @c2s("question") static rpc_server_fight_alien_achieve_info: Send<Calls, "rpc_server_fight_alien_achieve_info">;
  @c2s() static rpc_server_fight_alien_achieve_reward: Send<Calls, "rpc_server_fight_alien_achieve_reward">;
  @c2s() static rpc_server_fight_alien_view_camp: Send<Calls, "rpc_server_fight_alien_view_camp">;

  @s2c<Calls>()
  static rpc_client_fight_alien_info(info: YzInfo): void {
    if (!this.yzInfo) {
      EventManager.Instance.on(EventConfig.YZ_RED, this.updateRed, this);
      GlobalSchedule.Instance.schedule(watchRaid, 1);
    }
    this.yzInfo = info;
    this.watchWindow();
    EventManager.Instance.emit(EventConfig.YZ_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_fight_alien_room_info(room: YzRoomInfo): void {
    this.roomInfo = room;
    EventManager.Instance.emit(EventConfig.YZ_ROOM_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_fight_alien_room_player_info(players: YzRoomPlayer[]): void {
    this.roomP = players;
    EventManager.Instance.emit(EventConfig.YZ_ROOM_PLAYER);
  }

  @s2c<Calls>()
  static rpc_client_fight_alien_room_player_add(player: YzRoomPlayer): void {
    if (this.roomP.some(({ uid }) => uid === player.uid)) return;
    this.roomP.push(player);
    EventManager.Instance.emit(EventConfig.YZ_ROOM_PLAYER, player);
  }

  @s2c<Calls>()
  static rpc_client_fight_alien_achieve_info(achievements: YzAchieve[]): void {
    this.achieveInfo = achievements;
    this.announceAchievements();
  }

  @s2c<Calls>()
  static rpc_client_fight_alien_achieve_reward(idx: number): void {
    const claimed = this.achieveInfo.find((entry) => entry.idx === idx);
    if (claimed) claimed.isReward = 1;
    this.announceAchievements();
  }

  /** What came of these two is told by the next records, and by the battle. */
  @s2c<Calls>() static rpc_client_fight_alien_fight(): void {}
  @s2c<Calls>() static rpc_client_fight_alien_cheer(): void {}

  static get isOpen(): boolean {
    const { yzInfo } = this;
    const now = Math.floor(ServerClock.serverTime);
    return !!yzInfo && yzInfo.actStartTime <= now && now <= yzInfo.actEndTime && !Tools.openLock(UnLockConfig.YZ);
  }

  static get endTime(): number {
    return this.yzInfo?.actEndTime ?? 0;
  }

  static get openTime(): { startTs: number; endTs: number } | undefined {
    return this.yzInfo && { startTs: this.yzInfo.actStartTime, endTs: this.yzInfo.actEndTime };
  }

  /** All that the player has dealt in this raid. */
  static get damage(): number {
    return this.yzInfo ? Tools.getInt64(this.yzInfo.damageCount) : 0;
  }

  static isReached(idx: number): boolean {
    const row = TableManager.Instance.getTable(TableConfig.INFO_YZ_CJ, idx);
    return !!row && this.damage >= Tools.getInt64(row.needDamage);
  }

  static updateRed(): void {
    setDot(RedDotConfig.YZ_TIPS, UserCmdPto.getTipBoolen(CommonTipsConfig.FA_OPEN) && this.isOpen);
  }

  /** The player has come to one of the raid's screens. */
  static markSeen(): void {
    if (!RedDotManager.Instance.isRedDot(RedDotConfig.YZ_TIPS)) return;
    UserCmdPto.setCommonTips(CommonTipsConfig.FA_OPEN);
    this.updateRed();
  }

  private static announceAchievements(): void {
    const isClaimable = ({ idx, isReward }: YzAchieve): boolean => !isReward && this.isReached(idx);
    setDot(RedDotConfig.YZ_CJ, this.achieveInfo.some(isClaimable));
    EventManager.Instance.emit(EventConfig.YZ_CJ_UPDATE);
  }

  /** Announces the window's opening and its end, once each. */
  static watchWindow(): void {
    const running = this.isOpen ? this.yzInfo!.actStartTime : undefined;
    const former = this.announced;
    if (running === former) return this.followMissed();
    this.announced = running;
    this.updateRed();
    this.rpc_server_fight_alien_info();
    if (former !== undefined) {
      setDot(RedDotConfig.YZ_CJ, false);
      EventManager.Instance.emit(EventConfig.YZ_END);
    }
    if (running === undefined) return;
    this.rpc_server_fight_alien_achieve_info();
    EventManager.Instance.emit(EventConfig.YZ_OPEN);
  }

  /** A window that has passed unseen, because the raid was locked or the device asleep, is followed by the next. */
  private static followMissed(): void {
    if (ServerClock.serverTime <= this.endTime || this.followed === this.endTime) return;
    this.followed = this.endTime;
    this.rpc_server_fight_alien_info();
  }
}

const watchRaid = (): void => FightAlienPto.watchWindow();

provideMarks({ [CommonTipsConfig.FA_OPEN]: { code: UnLockConfig.YZ, show: () => EventManager.Instance.emit(EventConfig.YZ_RED) } });
