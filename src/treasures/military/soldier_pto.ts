import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ItemPto } from "#items/item_pto";
import { provideMarks } from "#login/game/user_cmd_pto";
import { provideMissions } from "#missions/room_missions";
import { counts, follows, ofKey } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import {
  type soldierCalls,
  type SoldierListInfo,
  type SoldierRecord,
  type SoldierUnlockProgress,
  type SoldierUpgradePreview,
  UnlockState,
} from "./schema";
import type { CharacterRow } from "./tables/character";
import { conditionOf, type SoldierUnlockCond } from "./unlock_cond";

type Calls = typeof soldierCalls;

const isOpen = (): boolean => !Tools.openLock(UnLockConfig.JS);
const showDot = (on: boolean): void => setDot(RedDotConfig.MILITARY_SOLDIER, on);

/** The items with which soldiers are trained, the least first. */
export const trainingItems = (): number[] =>
  Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_SOLDIER_ITEM_EXP) ?? {}).map(Number);

export const levelRewardsOf = (sid: number): Record<number, RewardMap> =>
  TableManager.Instance.getTable(TableConfig.INFO_SOLDIER_LEVEL_REWARD, sid)?.reward ?? {};

/** The player's kinds of soldiers, and which of them marches. */
export class SoldierPto {
  private static readonly _soldiersMap = new Map<number, SoldierRecord>();
  private static _soldierInfos: SoldierRecord[] = [];
  private static _chooseSid?: number;
  private static _haveUnlockSoldier = false;
  private static _condUnlockDot = false;
  private static readonly _soldierUnlockData = new Map<string, number>();
  private static _levelUpCostList: number[] = [];
  /** How many of an item unlock a kind. */
  private static readonly _unlockCostMap = new Map<number, number>();

  @c2s("question") static rpc_server_soldier_list: Send<Calls, "rpc_server_soldier_list">;
  @c2s("question") static rpc_server_soldier_item_unlock_data: Send<Calls, "rpc_server_soldier_item_unlock_data">;
  @c2s() static rpc_server_soldier_item_unlock: Send<Calls, "rpc_server_soldier_item_unlock">;
  @c2s() static rpc_server_soldier_upgrade: Send<Calls, "rpc_server_soldier_upgrade">;
  @c2s("question") static rpc_server_soldier_upgrade_preview: Send<Calls, "rpc_server_soldier_upgrade_preview">;
  @c2s() static rpc_server_soldier_select: Send<Calls, "rpc_server_soldier_select">;
  @c2s() static rpc_server_soldier_level_reward_do: Send<Calls, "rpc_server_soldier_level_reward_do">;

  @s2c<Calls>()
  static rpc_client_soldier_list({ soldiers, selectSoldier }: SoldierListInfo): void {
    this._soldierInfos = soldiers;
    this._chooseSid = selectSoldier || undefined;
    this._soldiersMap.clear();
    for (const soldier of soldiers) this.keep(soldier);
    if (!this._levelUpCostList.length) this.readCosts();
    EventManager.Instance.emit(EventConfig.SOLDIER_INFO_UPDATE);
    this._updateRed();
  }

  @s2c<Calls>()
  static rpc_client_soldier_single(soldier: SoldierRecord): void {
    this.keep(soldier);
    const index = this._soldierInfos.findIndex(({ sid }) => sid === soldier.sid);
    if (index >= 0) this._soldierInfos[index] = soldier;
    EventManager.Instance.emit(EventConfig.SOLDIER_INFO_UPDATE, soldier.sid);
    this._updateRed();
  }

  @s2c<Calls>()
  static rpc_client_soldier_item_unlock_data(progress: SoldierUnlockProgress): void {
    for (const [kind, value] of Object.entries(progress)) this._soldierUnlockData.set(kind, value);
    EventManager.Instance.emit(EventConfig.SOLDIER_PROGRESS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_soldier_upgrade(sid: number, result: number): void {
    EventManager.Instance.emit(EventConfig.SOLDIER_UPGRADE_RESULT, sid, result);
  }

  @s2c<Calls>()
  static rpc_client_soldier_upgrade_preview(preview: SoldierUpgradePreview): void {
    EventManager.Instance.emit(EventConfig.SOLDIER_UPGRADE_PREVIEW, preview);
  }

  @s2c<Calls>()
  static rpc_client_soldier_item_unlock(sid: number, result: number): void {
    EventManager.Instance.emit(EventConfig.SOLDIER_UNLOCK_RESULT, sid, result);
    EventManager.Instance.emit(EventConfig.SOLDIER_INFO_UPDATE, sid);
    this._updateRed();
  }

  @s2c<Calls>()
  static rpc_client_soldier_select(sid: number, success: number): void {
    if (!success) return;
    const previous = this._chooseSid;
    this._chooseSid = sid;
    EventManager.Instance.emit(EventConfig.SOLDIER_INFO_UPDATE);
    EventManager.Instance.emit(EventConfig.SOLDIER_SELECT_MISSION, sid, previous);
  }

  @s2c<Calls>()
  static rpc_client_soldier_level_reward_do(sid: number, level: number, result: number): void {
    EventManager.Instance.emit(EventConfig.SOLDIER_GET_ARCHIVE_REWARD, sid, level, result);
  }

  /** In the server's order. */
  static get soldierInfos(): readonly SoldierRecord[] {
    return this._soldierInfos;
  }

  static get chooseSid(): number | undefined {
    return this._chooseSid;
  }

  /** The server says that a kind can be unlocked. */
  static set condUnlockDot(on: boolean) {
    this._condUnlockDot = on;
    if (on && isOpen()) showDot(true);
  }

  static getSoldierData(sid: number): SoldierRecord | null {
    return this._soldiersMap.get(sid) ?? null;
  }

  static getSoldierUnlockData(kind: SoldierUnlockCond): number | undefined {
    return this._soldierUnlockData.get(kind);
  }

  static getSoldierTable(sid: number): CharacterRow | undefined {
    return TableManager.Instance.getTable(TableConfig.INFO_CHARACTER, sid);
  }

  /** Has it reached a level whose reward is not claimed? */
  static checkSoldierArchive({ sid, grade, levelReward }: SoldierRecord): boolean {
    return Object.keys(levelRewardsOf(sid)).some((level) => grade >= Number(level) && !levelReward.includes(Number(level)));
  }

  /** Is there anything to do for it? A kind that items unlock is marked as ready here, once they are owned. */
  static isSoldierItemRed(soldier: SoldierRecord): boolean {
    const row = this.getSoldierTable(soldier.sid);
    const { itemId, need = 0 } = conditionOf(row) ?? {};
    if (itemId && soldier.unlockState === UnlockState.Locked && ItemPto.getItemCounts(itemId) >= need)
      soldier.unlockState = UnlockState.Ready;
    const canTrain = soldier.unlockState === UnlockState.Unlocked && soldier.grade < (row?.maxLv ?? 0) && this._canLevelUpDot();
    return soldier.unlockState === UnlockState.Ready || canTrain || this.checkSoldierArchive(soldier);
  }

  /** Called once the military feature is open: from then on the soldiers' red dot shows. */
  static doInitEvents(): void {
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.updateItem, this);
    this._updateRed();
  }

  /** Only lights the dot; the next record puts it out. */
  static updateItem(ids: readonly number[] = []): void {
    if (isOpen() && (this._canUnlockDot(ids) || (this._haveUnlockSoldier && this._canLevelUpDot(ids)))) showDot(true);
  }

  private static keep(soldier: SoldierRecord): void {
    this._soldiersMap.set(soldier.sid, soldier);
    if (soldier.unlockState === UnlockState.Unlocked) this._haveUnlockSoldier = true;
  }

  private static readCosts(): void {
    this._levelUpCostList = trainingItems();
    for (const { sid } of this._soldierInfos) {
      const condition = conditionOf(this.getSoldierTable(sid));
      if (condition?.itemId) this._unlockCostMap.set(condition.itemId, condition.need);
    }
  }

  private static _canUnlockDot(among: readonly number[] = [...this._unlockCostMap.keys()]): boolean {
    return among.some((id) => ItemPto.getItemCounts(id) >= (this._unlockCostMap.get(id) ?? Infinity));
  }

  private static _canLevelUpDot(among: readonly number[] = this._levelUpCostList): boolean {
    return among.some((id) => this._levelUpCostList.includes(id) && ItemPto.getItemCounts(id) > 0);
  }

  private static _updateRed(): void {
    if (!isOpen()) return;
    const hasReward = this._soldierInfos.some((one) => one.unlockState === UnlockState.Unlocked && this.checkSoldierArchive(one));
    showDot(this._condUnlockDot || this._canUnlockDot() || (this._haveUnlockSoldier && (this._canLevelUpDot() || hasReward)));
  }
}

provideMissions({
  trackers: {
    SoldierLvTemplate: follows(EventConfig.SOLDIER_INFO_UPDATE, (mission) => SoldierPto.getSoldierData(mission.getKey())?.grade ?? 0),
    SoldierSelectTemplate: counts(EventConfig.SOLDIER_SELECT_MISSION, ofKey),
  },
});

provideMarks({ [CommonTipsConfig.SOLDIER_UNLOCK]: { show: (on) => void (SoldierPto.condUnlockDot = on) } });
