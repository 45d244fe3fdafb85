import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ItemPto } from "#items/item_pto";
import type { MissionObj } from "#missions/mission_obj";
import { listed } from "#missions/mission_rules";
import { provideMissions } from "#missions/room_missions";
import { counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { MagicalRecord } from "../schema";
import type { ClassReforgeRolls, magicalCalls, PendingReforgeRoll, ReforgeRoll } from "./schema";

type Calls = typeof magicalCalls;

/** A weapon of which no table tells can't be shown. */
const isKnown = ({ sbTmpId }: MagicalRecord): boolean => !!MagicalPto.getMagicalTabel(sbTmpId);

const poolRow = (id: string) => TableManager.Instance.getTable(TableConfig.INFO_SB_XL_ATTR, id);

/**
 * The player's divine weapons: which of them each class carries, how far the class has refined them and what reforging has
 * added. The server sends all of it unasked.
 */
export class MagicalPto {
  private static magicals = new Map<string, MagicalRecord>();
  /** The ids of weapons, armours and accessories in use, by class minus 1; empty texts where there is none. */
  static atkSbs: string[] = [];
  static defSbs: string[] = [];
  static decSbs: string[] = [];
  /** The refine steps, by class minus 1. */
  static rfSteps: number[] = [];
  /** The refine achievements that are activated. */
  static achIds: number[] = [];
  private static rolls = new Map<number, ReforgeRoll[]>();
  private static pending = new Map<number, PendingReforgeRoll>();

  @c2s() static rpc_server_magical_refine_upstep: Send<Calls, "rpc_server_magical_refine_upstep">;
  @c2s() static rpc_server_magical_refine_achievement_act: Send<Calls, "rpc_server_magical_refine_achievement_act">;
  @c2s() static rpc_server_magical_xilian_draw: Send<Calls, "rpc_server_magical_xilian_draw">;
  @c2s() static rpc_server_magical_xilian_swap: Send<Calls, "rpc_server_magical_xilian_swap">;
  @c2s() static rpc_server_magical_xilian_delete: Send<Calls, "rpc_server_magical_xilian_delete">;

  // What a request has changed comes as new state; these only tell a resting button that it has been answered.
  @s2c<Calls>() static rpc_client_magical_refine_upstep(): void {}
  @s2c<Calls>() static rpc_client_magical_refine_achievement_act(): void {}
  @s2c<Calls>() static rpc_client_magical_xilian_draw(): void {}
  @s2c<Calls>() static rpc_client_magical_xilian_swap(): void {}
  @s2c<Calls>() static rpc_client_magical_xilian_delete(): void {}

  // --- the weapons --------------------------------------------------------------------------------------------------

  static getMagicalById(id: string): MagicalRecord | null {
    return this.magicals.get(id) ?? null;
  }

  static getMagicalTabel(templateId: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_MAGICALS, templateId);
  }

  @s2c<Calls>()
  static rpc_client_magical_list(magicals: MagicalRecord[]): void {
    this.magicals = new Map(magicals.filter(isKnown).map((magical) => [magical.sbid, magical]));
  }

  @s2c<Calls>()
  static rpc_client_magical_formation(weapons: string[], armours: string[], accessories: string[]): void {
    this.atkSbs = weapons;
    this.defSbs = armours;
    this.decSbs = accessories;
    EventManager.Instance.emit(EventConfig.MAGICAL_UPDATE);
    EventManager.Instance.emit(EventConfig.MAGICAL_GENERAL_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_magical_add(magical: MagicalRecord): void {
    if (!isKnown(magical)) return;
    this.magicals.set(magical.sbid, magical);
    EventManager.Instance.emit(EventConfig.MAGICAL_ADD_MISSION, magical.sbTmpId);
  }

  @s2c<Calls>()
  static rpc_client_magical_delete(sbid: string): void {
    if (!this.magicals.delete(sbid)) return;
    EventManager.Instance.emit(EventConfig.BOX_SELL_SUCCESS_MISSION, "SB");
    EventManager.Instance.emit(EventConfig.SELL_MAGICAL_MISSION);
  }

  /** A weapon has come by other means than the forge, and waits among its results. */
  @s2c<Calls>()
  static rpc_client_magical_extra_gain(): void {
    EventManager.Instance.emit(EventConfig.BOX_ITEM_UPDATE);
  }

  // --- refining -----------------------------------------------------------------------------------------------------

  /** The step that all classes have reached, which decides on the achievements. */
  static get achLv(): number {
    return this.rfSteps.length ? Math.min(...this.rfSteps) : 0;
  }

  /** Asks for the class's next step if there is one and the player can pay it; answers whether it has asked. */
  static stepUp(fightType: number): boolean {
    const cost = TableManager.Instance.getTable(TableConfig.INFO_SB_STEP, this.rfSteps[fightType - 1] ?? 0)?.upStepCost;
    const payable = !!cost && Tools.rewardsToArray(cost).every(({ id, amount }) => ItemPto.checkItemEnough(id, amount, false));
    if (payable) this.rpc_server_magical_refine_upstep(fightType);
    return payable;
  }

  @s2c<Calls>()
  static rpc_client_magical_refine_step_info(steps: number[]): void {
    this.rfSteps = steps;
    EventManager.Instance.emit(EventConfig.MAGICAL_STEP_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_magical_refine_achievement_info(ids: number[]): void {
    this.achIds = ids;
    EventManager.Instance.emit(EventConfig.MAGICAL_CJ_UPDATE);
  }

  // --- reforging ----------------------------------------------------------------------------------------------------

  /** The rules of reforging. */
  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_SB_MISC, 1);
  }

  /** The class's rolls, by slot minus 1. */
  static getXl(fightType: number): ReforgeRoll[] | undefined {
    return this.rolls.get(fightType);
  }

  /** The roll that waits for the player's choice; with a `slot` of 0 none does. */
  static getXlOpen(fightType: number): PendingReforgeRoll | undefined {
    return this.pending.get(fightType);
  }

  /** How many of the rolls belong to each prefix. */
  static getBuffArr(fightType: number, rolls: readonly ReforgeRoll[] = this.getXl(fightType) ?? []): Record<number, number> {
    const counts: Record<number, number> = {};
    for (const { id } of rolls) {
      const prefix = poolRow(id)?.propPrefixId;
      if (prefix !== undefined) counts[prefix] = (counts[prefix] ?? 0) + 1;
    }
    return counts;
  }

  /** What every roll of the prefix gains, in hundredths of a percent. Only the counts of the prefix's row give anything. */
  static getBuffNum(fightType: number, prefix: number, rolls?: readonly ReforgeRoll[]): number {
    const count = this.getBuffArr(fightType, rolls)[prefix] ?? 0;
    return TableManager.Instance.getTable(TableConfig.INFO_SB_XL_NAME, prefix)?.prefixProp[count] ?? 0;
  }

  /** The quality whose colour shows a roll of this value. */
  static getAttrColor(id: string, value: number): number {
    const bands = poolRow(id)?.propValue.map(([, band]) => band);
    return bands?.find(({ value: [low, high] }) => low <= value && value <= high)?.color ?? GeneralQuality.GREEN;
  }

  @s2c<Calls>()
  static rpc_client_magical_xilian_prop_list(classes: ClassReforgeRolls[]): void {
    this.rolls = new Map(classes.map(({ fightType, props }) => [fightType, props]));
  }

  @s2c<Calls>()
  static rpc_client_magical_xilian_update_prop({ fightType, props }: ClassReforgeRolls): void {
    this.rolls.set(fightType, props);
    EventManager.Instance.emit(EventConfig.MAGICAL_ATTR_EQUIP);
  }

  @s2c<Calls>()
  static rpc_client_magical_xilian_open_list(pending: PendingReforgeRoll[]): void {
    this.pending = new Map(pending.map((roll) => [roll.fightType, roll]));
  }

  @s2c<Calls>()
  static rpc_client_magical_xilian_update_open(roll: PendingReforgeRoll): void {
    this.pending.set(roll.fightType, roll);
    EventManager.Instance.emit(EventConfig.MAGICAL_ATTR_CHANGE);
  }
}

/** How many weapons of these sets have at least the quality that a mission names. */
export const weaponsOfQuality = (mission: MissionObj, ...sets: string[][]): number =>
  sets.flat().filter((id) => (MagicalPto.getMagicalById(id)?.qua ?? -1) >= mission.getKey()).length;

provideMissions({
  trackers: {
    MagicalInBattleTemplate: follows(EventConfig.MAGICAL_UPDATE, (mission) =>
      weaponsOfQuality(mission, MagicalPto.defSbs, MagicalPto.atkSbs, MagicalPto.decSbs),
    ),
    MagicalAddTemplate: counts(EventConfig.MAGICAL_ADD_MISSION),
    SellMagicalTemplate: counts(EventConfig.SELL_MAGICAL_MISSION),
    BoxSellTemplates: counts<string>(EventConfig.BOX_SELL_SUCCESS_MISSION, (kind, mission) =>
      listed(mission.getConfig().extraData?.itemType).includes(kind) ? 1 : undefined,
    ),
  },
});
