/*
 * Holds the player's bonds by kind, as the server sends them, and answers what level their members
 * have and which bonds can be raised. A list message stores a whole kind, an upgrade message
 * replaces one record; both then set the kind's red dot and announce the change. The first list
 * also starts the listening for changes to members, since those can make a bond ready without any
 * bond message. KINDS holds what differs between the kinds, so the methods need no cases of their
 * own.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ZhanfaPto } from "#growth/tactics/zhanfa_pto";
import { HorsePto } from "#horses/horse_pto";
import { c2s, s2c } from "#net/decorators";
import { NetName, NetworkManager } from "#net/network_manager";
import type { Send } from "#net/schema_dsl";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import { CollectType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { canRaise, countFit, type MemberLevel } from "./bond_rules";
import type { bondCalls, BondRecord } from "./schema";
import type { CollectRow } from "./tables/collect";

/**
 * Lets users of BondPto take the kinds from the same module.
 */
export { CollectType };

type Calls = typeof bondCalls;

/**
 * For each kind: its feature, its red dot, what tells that its members have changed (events, or the message that lists them all),
 * and where their levels are kept.
 */
const KINDS: Record<CollectType, { lock: string; dot: string; events: string[]; list?: string; levelOf: MemberLevel }> = {
  [CollectType.General]: {
    lock: UnLockConfig.WJ,
    dot: RedDotConfig.GENERAL_COLLECT,
    events: [EventConfig.GENERAL_STAR_END, EventConfig.GENERAL_STAR_UP, EventConfig.GENERAL_ADD_ALL, EventConfig.GENERAL_LIST_UPDATE],
    // A general with star 0 gives 0, not undefined, and so counts as collected.
    levelOf: (id) => GeneralPto.getGeneralInfoByTmpId(id)?.star,
  },
  [CollectType.Horse]: {
    lock: UnLockConfig.HORSE,
    dot: RedDotConfig.HORSE_COLLECT,
    events: [EventConfig.HORSE_HISTORY_UPTATE],
    levelOf: (id) => HorsePto.getHistoryHorse(id)?.maxStar,
  },
  [CollectType.Treasure]: {
    lock: UnLockConfig.BW,
    dot: RedDotConfig.TREASURE_COLLECT,
    events: [EventConfig.TREASURE_UP_BACK],
    list: "rpc_client_treasure_all_info",
    // Here a star of 0 means not collected; without the "|| undefined" it would pass as a member
    // that is fit for the first level.
    levelOf: (id) => TreasureMainPto.getTreasure(id)?.star || undefined,
  },
  [CollectType.War]: {
    lock: UnLockConfig.ZF,
    dot: RedDotConfig.TALENT_ZAHNFA_COLLECT,
    events: [EventConfig.ZHANFA_UPDATE],
    list: "rpc_client_zhanfa_list",
    // As with treasures, level 0 counts as not collected.
    levelOf: (id) => ZhanfaPto.getZhanfaInfo(id)?.lv || undefined,
  },
};

/** The levels of the player's bonds. */
export class BondPto {
  /**
   * A kind without an entry has had no list yet. While the whole map is empty, the listeners of
   * followMembers have not been added.
   */
  private static readonly bonds = new Map<CollectType, BondRecord[]>();

  /** Activates a bond or raises it by one level. */
  @c2s() static rpc_server_bond_upgrade: Send<Calls, "rpc_server_bond_upgrade">;

  /**
   * Gives the stored array itself, so callers must copy it before they sort or change it.
   */
  static getBondInfos(kind: CollectType): BondRecord[] | undefined {
    return this.bonds.get(kind);
  }
  static getTable(bondId: number): CollectRow | undefined {
    return TableManager.Instance.getTable(TableConfig.INFO_COLLECT, bondId) ?? undefined;
  }
  /**
   * 0 for a member that is missing as well as for one of level 0; getItemLock tells them apart.
   */
  static getItemLv(kind: CollectType, id: number): number {
    return KINDS[kind].levelOf(id) ?? 0;
  }
  /** True for a member that has been collected. */
  static getItemLock(kind: CollectType, id: number): boolean {
    return KINDS[kind].levelOf(id) !== undefined;
  }
  /** The level of the bond's lowest member. */
  static getLv(bondId: number): number | undefined {
    const row = this.getTable(bondId);
    // Members at 4 and 3 give 3, and a missing one counts as 0. An unknown bond or one without
    // members gives undefined, where Math.min of nothing would give Infinity.
    return row?.members.length ? Math.min(...row.members.map((id) => this.getItemLv(row.sys, id))) : undefined;
  }

  static countFit(row: CollectRow, level: number): number {
    return countFit(row, level, KINDS[row.sys].levelOf);
  }
  /**
   * A bond at level 3 is ready with members at 4 and 4, not with 4 and 3. One that the table does
   * not know is never ready.
   */
  static isReady({ bondId, lv }: BondRecord): boolean {
    const row = this.getTable(bondId);
    return !!row && canRaise(row, lv, KINDS[row.sys].levelOf);
  }

  static updateRed(kind: CollectType): void {
    const bonds = this.bonds.get(kind);
    // openLock gives a text while the feature is closed. Then, or before the list has come, the
    // dot is left as it is.
    if (!bonds || Tools.openLock(KINDS[kind].lock)) return;
    setDot(
      KINDS[kind].dot,
      bonds.some((bond) => this.isReady(bond)),
    );
  }

  @s2c<Calls>()
  static rpc_client_bond_list(kind: CollectType, bonds: BondRecord[]): void {
    // For an unknown kind updateRed would find no entry in KINDS and throw.
    if (!(kind in KINDS)) return;
    // Must come before the list is stored: the empty map is the sign that this is the first one.
    // Later lists add no second set of listeners.
    if (!this.bonds.size) this.followMembers();
    this.bonds.set(kind, bonds);
    this.updateRed(kind);
    EventManager.Instance.emit(EventConfig.COLLECT_UPDATE);
  }

  private static followMembers(): void {
    const { handled } = NetworkManager.getDispatch(NetName.DEFAULT);
    for (const [type, { events, list }] of Object.entries(KINDS)) {
      // Object.entries gives the keys as strings, while the map is keyed by numbers and would not
      // find "2" under 2.
      const look = (): void => this.updateRed(Number(type));
      for (const event of events) EventManager.Instance.on(event, look, this);
      if (list) handled.on(list, look, this);
    }
  }

  @s2c<Calls>()
  static rpc_client_bond_upgrade(bond: BondRecord): void {
    // The message names only the bond, so its kind comes from the table. A bond unknown there, or
    // a kind whose list has not come, is ignored.
    const kind = this.getTable(bond.bondId)?.sys;
    const bonds = kind && this.bonds.get(kind);
    if (!bonds) return;
    const at = bonds.findIndex(({ bondId }) => bondId === bond.bondId);
    // The record is swapped, not changed. Whoever holds the old one sees the new level only when
    // handed the new record, as CollectView does by drawing again on the event.
    if (at >= 0) bonds[at] = bond;
    this.updateRed(kind);
    EventManager.Instance.emit(EventConfig.COLLECT_UPDATE, bond);
  }
}
