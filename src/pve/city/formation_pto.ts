import { getFloorValue } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ItemPto } from "#items/item_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BuildingPto } from "./building_pto";
import type { AllTroopsInfo, formationCalls, TroopsInfo } from "./schema";

type Calls = typeof formationCalls;

/** Numbered formations of generals and soldiers. A change sends a copy; only the server's answer changes what is kept. */
export class FormationPto {
  private static _troopsInfos: TroopsInfo[] | null = null;
  private static _useIdx: number | null = null;

  @c2s() static rpc_server_set_formation: Send<Calls, "rpc_server_set_formation">;
  @c2s() static rpc_server_unlock_formation: Send<Calls, "rpc_server_unlock_formation">;
  @c2s() static rpc_server_use_formation: Send<Calls, "rpc_server_use_formation">;

  @s2c<Calls>()
  static rpc_client_all_formation_info({ formations, curFormation }: AllTroopsInfo): void {
    this._troopsInfos = formations;
    this._useIdx = curFormation;
    EventManager.Instance.emit(EventConfig.TROOPS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_formation_info(index: number, troops: TroopsInfo): void {
    const all = (this._troopsInfos ??= []);
    // A new one comes right behind the others.
    if (index < 0 || index > all.length) return;
    all[index] = troops;
    EventManager.Instance.emit(EventConfig.TROOPS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_set_formation(index: number, result: number): void {
    if (result) TipsManager.Instance.showTips("更换成功！");
    else console.warn(`修改阵容失败：${index}`);
  }

  @s2c<Calls>()
  static rpc_client_use_formation(result: number, index: number): void {
    if (result) {
      this._useIdx = index;
      TipsManager.Instance.showTips("启用更换成功！");
    } else console.warn("启用阵容失败");
    EventManager.Instance.emit(EventConfig.TROOPS_USE);
  }

  @s2c<Calls>()
  static rpc_client_unlock_formation(result: number): void {
    if (!result) return console.warn("解锁失败");
    TipsManager.Instance.showTips("解锁成功");
    EventManager.Instance.emit(EventConfig.TROOPS_UNLOCK);
  }

  static get troopsInfos(): TroopsInfo[] | null {
    return this._troopsInfos;
  }

  static get useIdx(): number | null {
    return this._useIdx;
  }

  static getTroopsInfo(index: number): TroopsInfo | null {
    return this._troopsInfos?.[index] ?? null;
  }

  static getArmsNum(index: number): number {
    return this.getTroopsInfo(index)?.soldiers.reduce((sum, entry) => sum + (entry?.num ?? 0), 0) ?? 0;
  }

  static changeTroopGeneral(index: number, slot: number, gid: string): void {
    this.change(index, ({ generals }) => {
      while (generals.length < slot) generals.push("");
      generals[slot] = gid;
    });
  }

  static changeTroopArms(index: number, slot: number, id: number): void {
    this.change(index, ({ soldiers }) => void (soldiers[Math.min(slot, soldiers.length)] = { id, num: 1 }));
  }

  static armsNumChange(index: number, id: number, delta: number): void {
    const limit = getFloorValue(BuildingPto.baseCampLv, TableManager.Instance.getWholeTable(TableConfig.INFO_TROOPS_COUNT))?.costNum ?? 0;
    if (delta > 0 && this.getArmsNum(index) >= limit) return TipsManager.Instance.showTips("兵种数量上限！");
    this.change(index, ({ soldiers }) => {
      const entry = soldiers.find((other) => other?.id === id);
      if (!entry) return;
      entry.num += delta;
      if (entry.num <= 0) soldiers.splice(soldiers.indexOf(entry), 1);
    });
  }

  static unLockTeam(): void {
    const cost = TableManager.Instance.getTable(TableConfig.INFO_TROOPS_UNLOCK, 1)?.unlockCost[(this._troopsInfos?.length ?? 0) + 1] ?? {};
    if (Object.entries(cost).every(([id, amount]) => ItemPto.getItemCounts(Number(id)) >= amount)) this.rpc_server_unlock_formation();
    else TipsManager.Instance.showTips("资源不足");
  }

  /** Generals don't stay fallen after a fight. */
  static isTeamGenDeal(_index: number | null): boolean {
    return false;
  }

  static isCurTeamGenDeal(): boolean {
    return this.isTeamGenDeal(this.useIdx);
  }

  private static change(index: number, edit: (copy: TroopsInfo) => void): void {
    const troops = this.getTroopsInfo(index);
    if (!troops) return;
    const copy = { ...troops, generals: [...troops.generals], soldiers: troops.soldiers.map((entry) => ({ ...entry })) };
    edit(copy);
    this.rpc_server_set_formation(index, copy);
  }
}
