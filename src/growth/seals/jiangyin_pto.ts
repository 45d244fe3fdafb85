/*
 * Keeps the player's seals and runes as the server last sent them, and answers the screens'
 * questions about them from this state and the tables. Requests go out through the `rpc_server_`
 * fields; answers arrive in the `rpc_client_` methods, which store them, emit events and refresh
 * the red dots. Level and step come with the total info, and runes with the rune info; until these
 * arrive, the getters fall back to empty lists, 0 or undefined. All state is static, so there is
 * one copy for the whole game.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { counts, Idle } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { attributeName, percent } from "../attribute_texts";
import type { ClassRuneInfo, jiangyinCalls, RuneRecord, SealDevInfo, SealRecord, SealTotalInfo } from "./schema";
import { engravingBonus, isStepDue, openRuneSlots } from "./seal_rules";

type Calls = typeof jiangyinCalls;

/**
 * The numbers by which the server's rune lists are keyed. They run from 1 without gaps, since
 * `checkRuneRedDot` derives them from the index in `RUNE_DOTS` plus 1.
 */
export enum JiangyinFightType {
  Sheild = 1,
  Sword = 2,
  Bow = 3,
  Fan = 4,
}

/** By class minus 1. */
export const RUNE_DOTS = [
  RedDotConfig.PRINT_RUNE_SHIELD,
  RedDotConfig.PRINT_RUNE_SWORD,
  RedDotConfig.PRINT_RUNE_BOW,
  RedDotConfig.PRINT_RUNE_FAN,
];

const emit = (event: string): void => void EventManager.Instance.emit(event);

/** "+12%" or "+300"; nothing for an unknown attribute. */
function valueText(attrId: string, value: number): string | undefined {
  // The first entry of `descTag` decides the form: anything but 0 or empty makes the value a
  // percentage. Without a row the result is undefined, which both callers turn into an empty text.
  const row = TableManager.Instance.getTable(TableConfig.INFO_BUFF_DESC, attrId);
  return row && `+${row.descTag[0] ? percent(value) : value}`;
}

/** The generals' seals: which are owned and in use, the level that they share, and the runes of each class. */
export class JiangyinPto {
  static jiangyinList: SealRecord[] = [];
  /**
   * Undefined until the first accepted total info, which also marks that `redDot` has yet to be
   * subscribed.
   */
  static jiangyinDevInfo?: SealDevInfo;
  static useJiangyin?: number;
  /**
   * The records of `jiangyinList` by `idx`, for `getJiangyinInfo`.
   */
  private static _jiangyinMap = new Map<number, SealRecord>();
  private static _runeTimes = 0;
  /**
   * Undefined until the first rune info; as with `jiangyinDevInfo`, that also marks that the
   * listeners are still to be added.
   */
  private static _runeDataInfoList?: ClassRuneInfo[];
  /** The slots that an engraving spares, by class; the server hears of them only with it. */
  private static _entryLockMap = new Map<number, number[]>();

  /**
   * These fields have no body: the decorator provides the sending, and the type takes the
   * arguments from the schema's entry of the same name.
   */
  @c2s("question") static rpc_server_jiangyin_total_info: Send<Calls, "rpc_server_jiangyin_total_info">;
  @c2s() static rpc_server_jiangyin_upgrade: Send<Calls, "rpc_server_jiangyin_upgrade">;
  @c2s() static rpc_server_jiangyin_upstep: Send<Calls, "rpc_server_jiangyin_upstep">;
  @c2s() static rpc_server_jiangyin_unlock: Send<Calls, "rpc_server_jiangyin_unlock">;
  @c2s() static rpc_server_jiangyin_use: Send<Calls, "rpc_server_jiangyin_use">;
  @c2s() static rpc_server_jiagnyin_rune: Send<Calls, "rpc_server_jiagnyin_rune">;

  // --- the seals ----------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_jiangyin_total_info({ jiangYinList, devInfo, useJiangyin }: SealTotalInfo): void {
    // No screen could show a seal or a step that the tables don't have.
    if (!this.getPropTabel(devInfo.step) || !jiangYinList.every(({ idx }) => this.getPrintTabel(idx))) return;
    // Must come before `jiangyinDevInfo` is set below; otherwise the test would fail even the
    // first time and the dot would not follow the item counts.
    if (!this.jiangyinDevInfo) EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.redDot, this);
    for (const seal of jiangYinList) this._jiangyinMap.set(seal.idx, seal);
    this.jiangyinList = jiangYinList;
    this.jiangyinDevInfo = devInfo;
    this.useJiangyin = useJiangyin;
    // Emitted after all three fields are set, so that listeners read the new state.
    emit(EventConfig.PRINT_UPDATE);
    this.redDot();
    // A higher step may have opened a slot.
    if (this._runeDataInfoList) this.checkRuneRedDot();
  }

  /**
   * Success is reported to the missions alone. The new level is not worked out here; it is taken
   * over from the total info.
   */
  @s2c<Calls>()
  static rpc_client_jiangyin_upgrade(result: number): void {
    if (result === 1) emit(EventConfig.JIANGYIN_UPGRADE_MISSION);
  }

  /**
   * A raised step emits the same event as a raised level, so both feed the same mission.
   */
  @s2c<Calls>()
  static rpc_client_jiangyin_upstep(result: number): void {
    if (result === 1) emit(EventConfig.JIANGYIN_UPGRADE_MISSION);
  }

  @s2c<Calls>()
  static rpc_client_jiangyin_unlock(result: number): void {
    if (result === 1) emit(EventConfig.JIANGYIN_STATUS_CHANGE_MISSION);
  }

  @s2c<Calls>()
  static rpc_client_jiangyin_use(idx: number, result: number): void {
    // With any other result the seal in use stays as it was.
    if (result !== 1) return;
    this.useJiangyin = idx;
    emit(EventConfig.JIANGYIN_STATUS_CHANGE_MISSION);
  }

  static getJiangyinInfo(idx: number): SealRecord | undefined {
    return this._jiangyinMap.get(idx);
  }
  static getPrintTabel(id: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_PRINT, id);
  }
  static getPrintQualityTabel(step: number) {
    return this.steps[step];
  }
  static getPropTabel(step: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PRINT_PROP, step);
  }
  /**
   * An empty object stands in for an absent table, so `getPrintQualityTabel` gives undefined
   * instead of throwing.
   */
  static get steps() {
    return TableManager.Instance.getWholeTable(TableConfig.INFO_PRINT_QUALITY) ?? {};
  }
  /**
   * The single row of general settings. The `!` hides that it can be absent, which is why both red
   * dot methods test for it first.
   */
  static get printMiscTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_PRINT_MISC, 1)!;
  }

  /** "暴击抵抗 +12%", or "+12%". */
  static getSpAttrDesc(attrId: string, value: number, withName = true): string {
    // Without a value the name is left out too, and the result is empty.
    const text = valueText(attrId, value) ?? "";
    return text && withName ? `${this.getSpAttrName(attrId)} ${text}` : text;
  }
  static getSpAttrName(attrId: string): string {
    return attributeName(attrId);
  }

  /** Shows whether level or step can be raised. */
  static redDot(): void {
    const dev = this.jiangyinDevInfo;
    if (!dev || !this.printMiscTabel) return;
    const { maxStep, upgradeItem, upstepItem } = this.printMiscTabel;
    const isDue = isStepDue(dev, this.steps);
    // No row means no price that could be met: Infinity keeps the dot off.
    const price = this.getPrintQualityTabel(dev.step)?.upstepCost ?? Infinity;
    // The two dots exclude each other: while a step is due, the level's dot is off. One item is
    // enough for the level, but the step needs its whole price: at a cost of 20, 19 items leave
    // the dot off.
    setDot(RedDotConfig.PRINT_UP_LEVEL, !isDue && ItemPto.getItemCounts(upgradeItem) > 0);
    setDot(RedDotConfig.PRINT_UP_STEP, isDue && dev.step < maxStep && ItemPto.getItemCounts(upstepItem) >= price);
  }

  // --- runes --------------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_jiangyin_rune_info(times: number, classes: ClassRuneInfo[]): void {
    // Must run before the list is stored, or nothing would be subscribed. Besides the items, a new
    // grade or a new day can change the outcome.
    if (!this._runeDataInfoList)
      for (const event of [EventConfig.ITEM_COUNTS_UPDATE, EventConfig.PLAYER_GRADE_UP, EventConfig.CROSS_DAY])
        EventManager.Instance.on(event, this.checkRuneRedDot, this);
    this._runeTimes = times;
    this._runeDataInfoList = classes;
    this.checkRuneRedDot();
    emit(EventConfig.JIANGYIN_RUNE_UPDATE);
  }

  /** What has been engraved comes with the runes of all classes. */
  @s2c<Calls>()
  static rpc_client_jiangyin_rune(): void {}

  /**
   * Should a class be listed twice, the last entry counts. An unknown class, or no rune info yet,
   * gives an empty list.
   */
  static getRuneListByFightType(fightType: JiangyinFightType): RuneRecord[] {
    return this._runeDataInfoList?.findLast((info) => info.fightType === fightType)?.runes ?? [];
  }
  static getRuneInfo(fightType: JiangyinFightType, slotIdx: number): RuneRecord | undefined {
    return this.getRuneListByFightType(fightType).findLast((rune) => rune.slotIdx === slotIdx);
  }
  /** "追击抵抗+12.34%" */
  static getRuneDesc(runeIdx: number, value: number): string {
    const attrId = TableManager.Instance.getTable(TableConfig.INFO_PRINT_RUNE, runeIdx)?.attrId ?? "";
    return attributeName(attrId) + (valueText(attrId, value) ?? "");
  }

  static getRuneSlotCnt(): number {
    // An endless step asks for the slots of the highest step, that is for all there are.
    return openRuneSlots(Infinity, this.printMiscTabel);
  }
  static getUnlockRuneSlotCnt(): number {
    return openRuneSlots(this.jiangyinDevInfo?.step ?? 0, this.printMiscTabel);
  }
  /** The step that opens a slot, counted from 1. */
  static getRuneSlotUnlockStep(slot: number): number {
    const { runeNum } = this.printMiscTabel;
    // `runeNum` gives the number of open slots by step. With { 2: 1, 4: 2 }, slot 2 is opened by
    // step 4. The result is 0 if no step has exactly this number.
    return Number(Object.keys(runeNum).find((step) => runeNum[step] === slot) ?? 0);
  }

  static getRuneTimes(): number {
    return this._runeTimes;
  }
  /** What engraving has added to a base attribute, in percent. */
  static getRuneAttrAddition(index: number, times = 0): number {
    // 0 stands for the current count of engravings, so the bonus before the first one can't be
    // asked for once there are some.
    return engravingBonus(index, times || this._runeTimes, this.printMiscTabel);
  }

  static getEntryLockList(fightType: JiangyinFightType): number[] {
    return this._entryLockMap.get(fightType) ?? [];
  }
  static getEntryLockCnt(fightType: JiangyinFightType): number {
    return this.getEntryLockList(fightType).length;
  }
  static isEntryLock(fightType: JiangyinFightType, slotIdx: number): boolean {
    return this.getEntryLockList(fightType).includes(slotIdx);
  }
  static setEntryLock(fightType: JiangyinFightType, slotIdx: number, locked: boolean): void {
    // A set keeps a slot from being listed twice. The map gets a new array, so a list handed out
    // earlier doesn't change: from [1, 3], unlocking 1 stores [3].
    const slots = new Set(this.getEntryLockList(fightType));
    if (locked) slots.add(slotIdx);
    else slots.delete(slotIdx);
    this._entryLockMap.set(fightType, [...slots]);
    emit(EventConfig.JIANGYIN_RUNE_LOCK_CHANGE);
  }

  static canPayEngraving(locks: number): boolean {
    // The price depends on how many slots are spared: `locks` is the key in `runeCost`. Every item
    // of the price must be there in full.
    return Tools.rewardsToArray(this.printMiscTabel.runeCost[locks]).every(({ id, amount }) => ItemPto.getItemCounts(id) >= amount);
  }

  /** Shows the classes that have an empty slot, while an engraving can be paid. */
  static checkRuneRedDot(): void {
    if (!this.printMiscTabel) return;
    const isOpen = !Tools.openLock(UnLockConfig.JYMK) && (this.jiangyinDevInfo?.step ?? 0) >= this.printMiscTabel.runeUnlockStep;
    // 0 slots switches all four dots off, since no list is shorter than that. Otherwise a class
    // with 2 runes and 3 open slots gets its dot. The price is the one without locks.
    const slots = isOpen && this.canPayEngraving(0) ? this.getUnlockRuneSlotCnt() : 0;
    for (const [i, path] of RUNE_DOTS.entries()) setDot(path, this.getRuneListByFightType(i + 1).length < slots);
  }
}

// Raising level or step moves the first mission on; the second has no event to wait for.
provideMissions({
  trackers: { JiangyinUpgradeTemplate: counts(EventConfig.JIANGYIN_UPGRADE_MISSION), JiangyinOpenRuneTemplate: Idle },
});
