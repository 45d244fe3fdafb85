import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "../basic_pto";
import type { lordCalls, LordInfo } from "./schema";

type Calls = typeof lordCalls;

/** The player's rank as a lord, which caps the level. */
export class LordPto {
  /** Event: the server has answered a promotion; 1 when it was granted. */
  static readonly UPGRADE_ANSWERED = "rpc_client_lord_upgrade";
  private static _info?: LordInfo;
  /** Guides that start when the promotion dialog is gone. */
  static guideIds: readonly number[] = [];

  @c2s() static rpc_server_lord_upgrade: Send<Calls, "rpc_server_lord_upgrade">;

  /** Nothing until the server's first message. */
  static get info(): LordInfo | undefined {
    return this._info;
  }

  @s2c<Calls>()
  static rpc_client_lord_info(info: LordInfo): void {
    if (!this._info) EventManager.Instance.on(EventConfig.PLAYER_EXP_UP, this.updateRed, this);
    this._info = info;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.PLAYER_UP_UPDATE);
  }

  /** A promotion that succeeds brings a new record; one that is refused brings only this. */
  @s2c<Calls>()
  static rpc_client_lord_upgrade(result: number): void {
    EventManager.Instance.emit(LordPto.UPGRADE_ANSWERED, result);
  }

  static getRank(lv: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, lv);
  }

  /** The player's level is the highest of the rank, and its war merit is full. */
  static get isMeritFull(): boolean {
    const { grade = 0, exp = 0 } = BasicPto.playerInfo ?? {};
    const rank = this._info && this.getRank(this._info.lv);
    const level = BasicPto.getPlayerLvTabel(grade);
    return !!rank && !!level && grade >= rank.maxLv && exp >= level.exp;
  }

  /** Whether the rewards of all tasks of the rank have been taken; nothing while the server hasn't sent one of them. */
  static get areTasksDone(): boolean | undefined {
    const rank = this._info && this.getRank(this._info.lv);
    for (const id of rank?.missions ?? []) {
      const mission = MissionPto.getMissionObj(id);
      if (!mission) return undefined;
      if (!mission.isCompleted()) return false;
    }
    return !!rank;
  }

  /** Shows on the main screen whether the player can rise. */
  static updateRed(): void {
    if (!this._info) return;
    const canRise = !!this.getRank(this._info.lv + 1) && this.isMeritFull && this.areTasksDone;
    if (canRise !== undefined) setDot(RedDotConfig.ZHUGONG_UP, canRise);
  }
}

provideMissions({
  trackers: { LordLvTemplate: follows(EventConfig.PLAYER_UP_UPDATE, () => LordPto.info?.lv) },
  dots: { [Mission_Type.ZHUGONG_TASK]: () => LordPto.updateRed() },
});
