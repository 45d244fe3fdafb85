/*
 * Holds the player's tactics, set levels, line-up and research counters, and is where the screens
 * send their requests. Server messages write the state first and emit an event afterwards, so
 * listeners can read the new values straight from this class. Requests change nothing locally. The
 * same messages, together with item, advert and day events, keep the red dots up to date.
 */
import { getFloorValue, rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { carried, counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RESEARCH_AD, ZhanfaDrawInfo, ZhanfaRecord, ZhanfaSuitRecord, zhanfaCalls } from "./schema";

type Calls = typeof zhanfaCalls;

export enum DrawType {
  ORDINARY = 1,
  ADVANCED = 2,
}

/**
 * `openLock` gives a truthy result while the feature is closed, and the red dot methods then leave
 * their dots alone.
 */
const isLocked = (): boolean => !!Tools.openLock(UnLockConfig.ZF);

/** The player's war tactics and their research. What a research brings comes as an item notice. */
export class ZhanfaPto {
  /** Free researches used today; null until the server has said. */
  static freeNum: number | null = null;

  /**
   * Only tactics for which the server has sent a record are here; a missing one reads as level 0.
   * `keep` is the only writer.
   */
  private static readonly _zhanfaMap = new Map<number, ZhanfaRecord>();
  /**
   * Total tactic level by class, as sent by the server and not summed up from the records here.
   */
  private static readonly _suitLvMap = new Map<number, number>();
  private static _equipIds: number[] = [];
  private static _cnt = 0;
  private static _totalCnt = 0;
  /**
   * Set at the first list of tactics, so that the event handlers are registered only once.
   */
  private static listening = false;

  @c2s("question") static rpc_server_zhanfa_draw_info: Send<Calls, "rpc_server_zhanfa_draw_info">;
  @c2s() static rpc_server_zhanfa_upgrade: Send<Calls, "rpc_server_zhanfa_upgrade">;
  @c2s() static rpc_server_zhanfa_fmt_apply: Send<Calls, "rpc_server_zhanfa_fmt_apply">;
  @c2s() static rpc_server_zhanfa_draw: Send<Calls, "rpc_server_zhanfa_draw">;

  /** By class minus 1. */
  static get equipIds(): number[] {
    return this._equipIds;
  }
  /** Researches towards the guarantee. */
  static get cnt(): number {
    return this._cnt;
  }
  static get totalCnt(): number {
    return this._totalCnt;
  }
  static get zhanfaMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_ZHANFA_MISC, 1)!;
  }
  /** Of one research. */
  static get drawCost(): RewardEntry {
    // Only the first entry of the configured cost is used, so a second item there would have no
    // effect.
    return rewardsToArray(this.zhanfaMisc.drawCost)[0]!;
  }

  static getZhanfaInfo(id: number): ZhanfaRecord | undefined {
    return this._zhanfaMap.get(id);
  }
  static getZhanfaTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_ZHANFA_ZHANFA, id);
  }
  static getZhanfaSuit(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_ZHANFA_SUIT, id);
  }
  static getSuitLv(fightType: number): number | undefined {
    return this._suitLvMap.get(fightType);
  }
  /**
   * One path for each tactic below the common node. Whoever lights the dot and whoever shows it
   * must both build the path here.
   */
  static getZhanfaKey(id: number): string {
    return `${RedDotConfig.TALENT_READ}|${id}`;
  }
  static getLevel(id: number): number {
    return this.getZhanfaInfo(id)?.lv ?? 0;
  }
  /**
   * Without `lv` this takes the player's present level. `WarDescView` passes the level plus 1 to
   * get the next row.
   */
  static getLevelRow(id: number, lv = this.getLevel(id)) {
    return getFloorValue(lv, this.getZhanfaTable(id)?.upGradeInfo);
  }
  /** All tactics, or those of a class, in the table's order. */
  static getIds(fightType?: number): number[] {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_ZHANFA_ZHANFA) ?? {});
    // Builds a new array at each call, so callers may sort it. Class 0 or undefined lets all rows
    // through.
    return rows.filter(([, row]) => !fightType || row.fightType === fightType).map(([id]) => Number(id));
  }
  /** The highest tier of the sets that a class has reached, or 0. */
  static getTier(fightType: number): number {
    let tier = 0;
    // Climbs while the next tier's condition is met. With conditions 10, 20 and 30 and a set level
    // of 25 it stops at 2. A missing row or class counts as Infinity, which ends the loop after
    // the last tier.
    while ((this.getZhanfaSuit(tier + 1)?.condition[fightType] ?? Infinity) <= (this.getSuitLv(fightType) ?? 0)) tier++;
    return tier;
  }

  static send(): void {
    this.rpc_server_zhanfa_draw_info();
  }

  /** Researches once or five times; false when the pages are short. */
  static zhanfaClick(count: number): boolean {
    const { id, amount } = this.drawCost;
    // A single research is free while none has been used today; a null `freeNum` doesn't qualify.
    // Otherwise the cost is multiplied: 2 pages each make 10 for five. The item check isn't
    // reached when the research is free.
    const allowed = (count === 1 && this.freeNum === 0) || ItemPto.checkItemEnough(id, count * amount, !GameConst.IS_IN_BATTLE);
    if (allowed) this.rpc_server_zhanfa_draw(count);
    return allowed;
  }

  /** Shows which tactics these fragments can raise; no items means all tactics. */
  static itemUpdate(itemIds: readonly number[]): void {
    if (isLocked()) return;
    for (const id of this.getIds()) {
      const { fragItemId, maxGrade } = this.getZhanfaTable(id)!;
      // An empty array switches the filter off, so callers that mean one item must pass a
      // non-empty array.
      if (itemIds.length && !itemIds.includes(fragItemId)) continue;
      // The node has to be in the tree before its dot is set on the next line.
      RedDotManager.Instance.insertNode(this.getZhanfaKey(id));
      // The dot needs both room to rise and enough fragments for the present level's cost; at the
      // highest level it goes out however many are held.
      setDot(this.getZhanfaKey(id), this.getLevel(id) < maxGrade && ItemPto.getItemCounts(fragItemId) >= this.getLevelRow(id)!.cost);
    }
  }

  /** Shows whether a research for an advert is left. */
  static updateFreeRed(): void {
    if (!isLocked() && ClientConfig.isSupportAds) setDot(RedDotConfig.TALENT_DRAW_AD, RewardAdHandler.getAdLeftPlayCnt(RESEARCH_AD) > 0);
  }

  /** Shows whether today's free research is left. */
  static checkFreedRed(): void {
    // While `freeNum` is still null the dot stays off.
    if (!isLocked()) setDot(RedDotConfig.TALENT_DRAW_FREE, this.freeNum === 0);
  }

  @s2c<Calls>()
  static rpc_client_zhanfa_list(records: ZhanfaRecord[]): void {
    // The list may arrive more than once in a session, and registering again would add to the
    // handlers already there.
    if (!this.listening) {
      this.listening = true;
      EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
      EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateFreeRed, this);
      // On a new day the counters are asked for again, and the answer renews `freeNum` and the
      // free dot.
      EventManager.Instance.on(EventConfig.CROSS_DAY, this.send, this);
    }
    // Records are merged into the map, not exchanged for it: a tactic absent from this list keeps
    // its former record.
    for (const record of records) this.keep(record);
    this.itemUpdate([]);
    this.updateFreeRed();
  }

  /** Tells whether there is such a tactic. */
  private static keep(record: ZhanfaRecord): boolean {
    // Records with a negative level or without a table row are refused, so each id in the map had
    // a row when it was stored.
    const isKnown = record.lv >= 0 && !!this.getZhanfaTable(record.zfid);
    if (isKnown) this._zhanfaMap.set(record.zfid, record);
    return isKnown;
  }

  @s2c<Calls>()
  static rpc_client_zhanfa_fmt_list(ids: number[]): void {
    this._equipIds = ids;
    EventManager.Instance.emit(EventConfig.ZHANFA_EQUIP);
  }

  @s2c<Calls>()
  static rpc_client_zhanfa_suit_info(suits: ZhanfaSuitRecord[]): void {
    // Overwrites only the classes named in the message.
    for (const { fightType, lv } of suits) this._suitLvMap.set(fightType, lv);
    EventManager.Instance.emit(EventConfig.ZHANFA_SUIT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_zhanfa_draw_info({ cnt, totalCnt, dailyFreeCnt }: ZhanfaDrawInfo): void {
    // All three counters are set before the dots and the event, because both read them from here.
    this._cnt = cnt;
    this._totalCnt = totalCnt;
    this.freeNum = dailyFreeCnt;
    this.itemUpdate([]);
    this.checkFreedRed();
    EventManager.Instance.emit(EventConfig.ZHANFA_CNT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_zhanfa_update(record: ZhanfaRecord): void {
    // The record is stored first, as the dot and the listeners below depend on the new level.
    if (!this.keep(record)) return;
    // The fragments may have been taken before the level, and with it the cost, rose.
    this.itemUpdate([this.getZhanfaTable(record.zfid)?.fragItemId ?? 0]);
    EventManager.Instance.emit(EventConfig.ZHANFA_UPDATE, record.zfid);
  }

  @s2c<Calls>()
  static rpc_client_zhanfa_draw(result: number, count: number): void {
    // Only result 1 counts as a research done. The number of draws goes along with the event for
    // the mission tracker below.
    if (result === 1) EventManager.Instance.emit(EventConfig.ZHANFA_DRAW_SUCCESS_MISSION, count);
  }

  /** The new level and the new line-up come in messages of their own. */
  @s2c<Calls>()
  static rpc_client_zhanfa_upgrade(): void {}

  /**
   * Needs no work, as `rpc_client_zhanfa_fmt_list` replaces the line-up and informs the screens.
   */
  @s2c<Calls>()
  static rpc_client_zhanfa_fmt_apply(): void {}
}

// Two ways to measure research for missions. The first reads the server's running total whenever
// the counters change; the second adds up draws from the success event, which carries 1 or 5 and
// so isn't counted as one.
provideMissions({
  trackers: {
    ZhanfaDrawTotalTemplate: follows(EventConfig.ZHANFA_CNT_UPDATE, () => ZhanfaPto.totalCnt),
    ZhanfaDrawTemplate: counts(EventConfig.ZHANFA_DRAW_SUCCESS_MISSION, carried),
  },
});
