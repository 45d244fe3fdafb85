/*
 * Keeps what the server has sent about the shared tent event and derives from it whether the event
 * is open, the rows for its screens and its red dots. Most incoming calls store a record, refresh
 * the dot that depends on it and then emit an event, so listeners find the new data in place. The
 * arrival of the window leads to watchWindow, which starts a ticker of one second and subscribes
 * to item and legion changes. Once the window has passed, the ticker stops itself, clears the dots
 * and announces the close. All state is static and thus shared by every screen.
 */
import type { ActTimeWindow } from "#activities/schema";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { ItemPto } from "#items/item_pto";
import { setLegionDot } from "#legion/perks/legion_perks_pto";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { archRows, ArchStatus, ArchType } from "./alliance/achievements";
import type {
  AllyAllyArchInfo,
  AllyExchangeState,
  AllyGiftState,
  AllyHostInfo,
  AllyPersonArchInfo,
  legionAllyCalls,
  LegionAllyInfo,
} from "./alliance/schema";

type Calls = typeof legionAllyCalls;

/** Only those without children: the sums above them follow. */
const DOTS = ["ONE", "MOVE", "EXCHANGE", "CJ_PLAYER", "CJ_LEGION", "GIFT", "MISSION"] as const;

/** The event in which the legions of several hosts build one tent. Each record is absent until the server has sent it. */
export class LegionAllyPto {
  /** 1 when this host takes part. */
  static flag?: number;
  static info?: ActTimeWindow;
  static hostInfos?: AllyHostInfo[];
  static allyInfo?: LegionAllyInfo;
  /** The level of its vault that has been opened. */
  static exUnlockLv = 0;
  /**
   * Holds states only for some exchanges; a row without one counts as not yet used.
   */
  static lexsInfos?: AllyExchangeState[];
  static parchInfo?: AllyPersonArchInfo;
  static aarchInfo?: AllyAllyArchInfo;
  static giftInfos?: AllyGiftState[];
  /** The ticker runs. */
  static isFlag = false;
  /**
   * Stays true after the event closes, because the item listener is kept; this prevents a second
   * subscription when another window opens.
   */
  private static hearsItems = false;

  @c2s("question") static rpc_server_legion_ally_info: Send<Calls, "rpc_server_legion_ally_info">;
  @c2s() static rpc_server_legion_ally_build: Send<Calls, "rpc_server_legion_ally_build">;
  @c2s() static rpc_server_legion_ally_exchange: Send<Calls, "rpc_server_legion_ally_exchange">;
  @c2s() static rpc_server_legion_ally_person_arch: Send<Calls, "rpc_server_legion_ally_person_arch">;
  @c2s() static rpc_server_legion_ally_ally_arch: Send<Calls, "rpc_server_legion_ally_ally_arch">;
  @c2s() static rpc_server_legion_ally_buy_gift: Send<Calls, "rpc_server_legion_ally_buy_gift">;

  @s2c<Calls>()
  static rpc_client_legion_ally_time_info(window: ActTimeWindow): void {
    // Must be stored first, since watchWindow reads it through isOpen.
    this.info = window;
    withClock(this.watchWindow, this);
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_host_info(hosts: AllyHostInfo[]): void {
    this.hostInfos = hosts;
    EventManager.Instance.emit(EventConfig.BHHM_HOST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_ally_info(info: LegionAllyInfo): void {
    // The tent's level is the progress of its achievements, so a new record can make one claimable
    // and the legion's dot is worked out again.
    this.allyInfo = info;
    this.updateCjLegionRed();
    EventManager.Instance.emit(EventConfig.BHHM_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_exchange_info(unlockLv: number, made: AllyExchangeState[]): void {
    // Both values have to be set before exchangeRed, which weighs the unlocked level and the
    // exchanges made together.
    this.exUnlockLv = unlockLv;
    this.lexsInfos = made;
    this.exchangeRed();
    EventManager.Instance.emit(EventConfig.BHHM_EXCHANGE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_person_arch_info(info: AllyPersonArchInfo): void {
    this.parchInfo = info;
    this.updateCjPlayerRed();
    EventManager.Instance.emit(EventConfig.BHHM_CJ_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_ally_arch_info(info: AllyAllyArchInfo): void {
    this.aarchInfo = info;
    this.updateCjLegionRed();
    EventManager.Instance.emit(EventConfig.BHHM_CJ_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_gift_info(gifts: AllyGiftState[]): void {
    this.giftInfos = gifts;
    this.updateGiftRed();
    EventManager.Instance.emit(EventConfig.BHHM_GIFT_UPDATE);
  }

  /** What these five have changed comes with the records. */
  @s2c<Calls>() static rpc_client_legion_ally_build(): void {}
  @s2c<Calls>() static rpc_client_legion_ally_exchange(): void {}
  @s2c<Calls>() static rpc_client_legion_ally_person_arch(): void {}
  @s2c<Calls>() static rpc_client_legion_ally_ally_arch(): void {}
  @s2c<Calls>() static rpc_client_legion_ally_buy_gift(): void {}

  @s2c<Calls>()
  static rpc_client_legion_ally_area_combine(flag: number): void {
    this.flag = flag;
  }

  /**
   * Needs the host's flag as well as a known window. Both ends are exclusive: with startTs 100 and
   * endTs 200 it is open at 101 and 199, but not at 100 or 200.
   */
  static get isOpen(): boolean {
    return this.flag === 1 && !!this.info && !this.isOutsideWindow;
  }

  /**
   * False while no window is known, which means "not known to be outside"; isOpen therefore tests
   * `info` itself.
   */
  private static get isOutsideWindow(): boolean {
    return !!this.info && (ServerClock.serverTime <= this.info.startTs || this.info.endTs <= ServerClock.serverTime);
  }

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_BHHM_MISC, 1)!;
  }

  /**
   * Null stands both for a list that has not come and for an id that is not in it.
   */
  static getExChangeInfo(exchangeId: number): AllyExchangeState | null {
    return this.lexsInfos?.find((state) => state.exchangeId === exchangeId) ?? null;
  }

  static getGiftInfo(giftId: number): AllyGiftState | null {
    return this.giftInfos?.find((state) => state.giftId === giftId) ?? null;
  }

  /** The vault's rows, each with the exchanges that are left. */
  static getOffers() {
    // The state's leftCnt is subtracted from the limit, so there it counts exchanges made, while
    // the leftCnt returned here counts those remaining. A limit of 5 and a state of 2 leave 3;
    // without a state all 5 are left.
    return Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_BHHM_EXCHABGE) ?? {}).map(([id, row]) => ({
      ...row,
      exchangeId: Number(id),
      leftCnt: row.limit - (this.getExChangeInfo(Number(id))?.leftCnt ?? 0),
    }));
  }

  /** The packs that can be had here, each with the number bought. */
  static getGifts() {
    // Packs of giftType 2 are dropped where the client has no support for ads. A pack without a
    // state counts as bought 0 times.
    return Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_BHHM_GIFT) ?? {})
      .filter(([, { giftType }]) => giftType !== 2 || ClientConfig.isSupportAds)
      .map(([id, row]) => ({ ...row, giftId: Number(id), amount: this.getGiftInfo(Number(id))?.cnt ?? 0 }));
  }

  /** A table of achievements, how far the player or the tent has come in it, and its rows by their state. */
  static getAchievements(type: ArchType) {
    const personal = type === ArchType.PERSON;
    const table = TableManager.Instance.getWholeTable(personal ? TableConfig.INFO_BHHM_PLAYER_CJ : TableConfig.INFO_BHHM_LEGION_CJ) ?? {};
    // A player's progress and ids come from the same record, but the tent's level is in allyInfo
    // and its ids in aarchInfo. Records that are absent give a progress of 0 and no ids.
    const progress = (personal ? this.parchInfo?.buildCnt : this.allyInfo?.lv) ?? 0;
    return { table, progress, rows: archRows(table, progress, (personal ? this.parchInfo : this.aarchInfo)?.ids ?? []) };
  }

  private static watchWindow(): void {
    // isFlag keeps a window that is sent again during the event from starting a second ticker. The
    // update below is emitted in either case.
    if (this.isOpen && !this.isFlag) {
      this.isFlag = true;
      GlobalSchedule.Instance.schedule(watchAllianceEnd, 1);
      if (!this.hearsItems) EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.itemRedUpdate, this);
      this.hearsItems = true;
      EventManager.Instance.on(EventConfig.LEGION_STATUS_UPDATE, this.updateAllRed, this);
      this.updateAllRed();
    }
    EventManager.Instance.emit(EventConfig.BHHM_MAIN_UPDATE);
  }

  /** What has come before the window, the clock or the legion could not light its dot. */
  private static updateAllRed(): void {
    this.itemRedUpdate();
    this.updateCjPlayerRed();
    this.updateCjLegionRed();
    // Without the records each pack would seem to be bought 0 times, and the dot could light for
    // packs that are already used up.
    if (this.giftInfos) this.updateGiftRed();
    MissionPto.checkBhhmMissionRed();
  }

  /**
   * Runs once a second and does nothing while the event is open. On the first tick after the end
   * it unschedules itself, so the close is announced once, and resets isFlag so that a later
   * window can start the ticker again.
   */
  static actTimeUpdate(): void {
    if (this.isOpen) return;
    GlobalSchedule.Instance.unschedule(watchAllianceEnd);
    this.isFlag = false;
    for (const dot of DOTS) setLegionDot(RedDotConfig[`LEGION_BHHM_${dot}`], false);
    EventManager.Instance.emit(EventConfig.BHHM_CLOSE);
  }

  /** Outside the window no screen is left that could put a dot out. */
  private static light(path: string, on: boolean): void {
    setLegionDot(path, on && !this.isOutsideWindow);
  }

  /** `ids` are the items that have changed; without them any may have. */
  static itemRedUpdate(ids?: readonly number[]): void {
    // The item listener outlives the event, so this check keeps later item changes from lighting
    // dots.
    if (!this.isOpen) return;
    const { buildCostItemId: plank, exchangeId: crystal } = this.misc;
    // A change of the crystal alone leaves these two dots as they are; a call without ids checks
    // both items.
    if (!ids || ids.includes(plank))
      for (const path of [RedDotConfig.LEGION_BHHM_ONE, RedDotConfig.LEGION_BHHM_MOVE])
        setLegionDot(path, ItemPto.getItemCounts(plank) > 0);
    // The level is 0 until the vault's record has brought one, and until then the exchange dot is
    // left alone.
    if (this.exUnlockLv && (!ids || ids.includes(crystal))) this.exchangeRed();
  }

  static exchangeRed(): void {
    // An offer counts when exchanges remain, its level is unlocked and the player can pay. The
    // price is taken from the last entry of `cost`, so a row must have at least one entry, and any
    // earlier ones are not weighed.
    const affordable = this.getOffers().some(({ leftCnt, productLv, cost }) => {
      const { id, amount } = rewardsToArray(cost).at(-1)!;
      return leftCnt > 0 && this.exUnlockLv >= productLv && ItemPto.getItemCounts(id) >= amount;
    });
    this.light(RedDotConfig.LEGION_BHHM_EXCHANGE, affordable);
  }

  private static canClaim(type: ArchType): boolean {
    return this.getAchievements(type).rows.some(({ status }) => status === ArchStatus.CLAIMABLE);
  }

  static updateCjPlayerRed(): void {
    this.light(RedDotConfig.LEGION_BHHM_CJ_PLAYER, this.canClaim(ArchType.PERSON));
  }

  static updateCjLegionRed(): void {
    // The two records arrive in separate calls, and each of them triggers this; the dot is set
    // once the second is there.
    if (this.allyInfo && this.aarchInfo) this.light(RedDotConfig.LEGION_BHHM_CJ_LEGION, this.canClaim(ArchType.ALLY));
  }

  /**
   * Packs with a giftType above 2 are still listed by getGifts but do not light the dot. Of the
   * others, one bought 1 time with a limit of 2 lights it, and at 2 of 2 it no longer counts.
   */
  static updateGiftRed(): void {
    this.light(
      RedDotConfig.LEGION_BHHM_GIFT,
      this.getGifts().some(({ giftType, amount, limit }) => giftType <= 2 && amount < limit),
    );
  }
}

/**
 * A plain function gives schedule and unschedule the same reference, and calling through the class
 * keeps `this` right inside actTimeUpdate.
 */
function watchAllianceEnd(): void {
  LegionAllyPto.actTimeUpdate();
}

// Passed as a function, so the answer follows the clock and the player's legion at the time of
// asking; without a legion the missions do not run even during the window.
provideMissions({ running: { [Mission_Type.BHHM_MISSIPN]: () => !!GameConst.LEGION_ID && LegionAllyPto.isOpen } });
