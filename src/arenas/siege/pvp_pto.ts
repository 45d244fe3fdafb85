import type { Cost } from "#battle/battle_modes";
import { BASECAMP_ID } from "#battle/game_obj_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ViewManager } from "#core/views/view_manager";
import { clock } from "#engine/time/time";
import { ItemPto } from "#items/item_pto";
import { provideMarks } from "#login/game/user_cmd_pto";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto, setType } from "#player/basic_pto";
import { BuildingPto } from "#pve/city/building_pto";
import type { pvpCalls, PvpDailyBox, PvpInfo, PvpReport } from "./schema";

type Calls = typeof pvpCalls;

/** Milliseconds after which an unanswered check no longer stands in the way of the next. */
const GIVEN_UP = 30_000;

/** Siege fights against other players' cities. None of its states lights a red dot. */
export class PvpPto {
  /** There is a new report of a defence. */
  static logRedFlag = false;
  /** A new layout of the defence is recommended. */
  static defenseRed = false;
  /** The present siege answers an attack. */
  static isRevenge = false;
  private static initEventFlag = false;
  private static info?: PvpInfo;
  private static attacks?: PvpReport[];
  private static defences?: PvpReport[];
  /** The attackers whose check is not answered yet, the oldest first. */
  private static checking: { uid: number; at: number }[] = [];

  @c2s() static rpc_server_pvp_search: Send<Calls, "rpc_server_pvp_search">;
  @c2s("question") static rpc_server_pvp_report_info: Send<Calls, "rpc_server_pvp_report_info">;
  @c2s() static rpc_server_pvp_get_daily_reward: Send<Calls, "rpc_server_pvp_get_daily_reward">;
  @c2s() static rpc_server_pvp_revenge_check: Send<Calls, "rpc_server_pvp_revenge_check">;
  @c2s() static rpc_server_pvp_revenge_start: Send<Calls, "rpc_server_pvp_revenge_start">;

  @s2c<Calls>()
  static rpc_client_pvp_info(info: PvpInfo): void {
    this.info = info;
    EventManager.Instance.emit(EventConfig.PVP_UPDATE_INFO);
    if (this.initEventFlag) return;
    this.initEventFlag = true;
    if (!Tools.openLock(UnLockConfig.GCLD)) this.initEvents();
  }

  @s2c<Calls>()
  static rpc_client_pvp_report_info(attacks: PvpReport[], defences: PvpReport[]): void {
    this.attacks = attacks;
    this.defences = defences;
    EventManager.Instance.emit(EventConfig.PVP_UPDATE_REPORT);
  }

  @s2c<Calls>()
  static rpc_client_pvp_get_daily_reward(result: number, boxes: PvpDailyBox[]): void {
    if (result !== 1 || !this.info) return;
    for (const { id, status } of boxes) {
      const box = this.info.drs.find((held) => held.id === id);
      if (box) box.status = status;
    }
    EventManager.Instance.emit(EventConfig.PVP_GET_DAILY_REWARD, boxes);
  }

  /** The answer names nobody, so it starts a fight only when all open checks are about the same attacker. */
  @s2c<Calls>()
  static rpc_client_pvp_revenge_check(result: number): void {
    const check = this.checking.shift();
    if (result && check && this.checking.every(({ uid }) => uid === check.uid)) this.rpc_server_pvp_revenge_start(check.uid);
  }

  /** The fight comes by the battle's own messages. */
  @s2c<Calls>() static rpc_client_pvp_revenge_start(): void {}

  /** Nothing until the server has sent it. */
  static getPvpInfo(): PvpInfo | undefined {
    return this.info;
  }

  /** The player's attacks (0) or defences. */
  static getRecordList(kind: number): PvpReport[] {
    return (kind ? this.defences : this.attacks) ?? [];
  }

  /** What the player's daily boxes hold, by their number of battles. */
  static get boxRewards(): Record<number, RewardMap> {
    return (this.info && TableManager.Instance.getTable(TableConfig.INFO_PVP_DAILY_WIN_REWARD, this.info.drId)?.rewards) ?? {};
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
    EventManager.Instance.once(EventConfig.USER_LOGIN_FINISH, this.forgetChecks, this);
    const now = clock.elapsed();
    // What is asked again before the answer is sent only once.
    this.checking = [...this.checking.filter((check) => check.uid !== uid && now - check.at < GIVEN_UP), { uid, at: now }];
    this.rpc_server_pvp_revenge_check(repId, uid);
  }

  /** What was asked on a line that has dropped gets no answer. */
  private static forgetChecks(): void {
    this.checking = [];
  }

  /** Follows what changes the defence; called when sieges open. */
  static initEvents(): void {
    for (const event of [EventConfig.BUILDING_UPGRADE, EventConfig.BUILDING_INFO_UPDATE])
      EventManager.Instance.on(event, this.onBuildingUp, this);
  }

  private static onBuildingUp(tmpId?: number): void {
    if (!Tools.openLock(UnLockConfig.CF) && (typeof tmpId !== "number" || tmpId === BASECAMP_ID)) this.updateDefense();
  }

  /** Each layout after the first is announced once for an account. */
  private static updateDefense(): void {
    const levels = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_DEFENSE_RECOMMEND) ?? {}).map(Number);
    const bit = levels.indexOf(BuildingPto.baseCampLv);
    if (BuildingPto.baseCampLv === 1 || bit < 0 || Tools.getNVal(BasicPto.defenseFlag, bit)) return;
    this.defenseRed = true;
    BasicPto.setUp(setType.DEFENSE_RED_FLAG, `${Tools.setNVal(BasicPto.defenseFlag, bit, 1)}`);
  }
}

provideMissions({ trackers: { PvpChallengeCntTemplate: follows(EventConfig.PVP_UPDATE_INFO, () => PvpPto.getPvpInfo()?.gameCnt) } });

provideMarks({
  [CommonTipsConfig.PVP_DEF_REPORT]: {
    show(on) {
      PvpPto.logRedFlag = on;
      if (on && ViewManager.Instance.isOpen(ViewConfig.CAPTURE_RECORD.viewName)) PvpPto.rpc_server_pvp_report_info();
    },
  },
});
