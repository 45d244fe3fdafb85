/*
 * Keeps the client's state of the codex and speaks with the server about it. Server messages write
 * into the static maps and lists first, then refresh the red dots and emit an event, so that views
 * that listen can read the new state at once. Levels are not stored but worked out from two
 * numbers in the honor record: the current honor and the honor at the last activation. Questions
 * about an entry's full power run separately, through a register of callbacks.
 */
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { type Table, TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { AtlasType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { OpenQuestions } from "../open_questions";
import type { GeneralPropertyRecord } from "../schema";
import { LEVEL_TABLES, levelAt } from "./codex_rules";
import type { cardCalls, CodexHonorRecord, CodexHorseRecord, CodexStarRecord } from "./schema";
import type { CardLevelRow } from "./tables/card";

/**
 * Passed on so that users of CardPto can import the kinds from the same place.
 */
export { AtlasType };

type Calls = typeof cardCalls;

/** The codex: honor for what the player has collected, and the levels that it has reached. */
export class CardPto {
  /** The kinds of horses that are entered; null until the server has said. */
  static cardHorse: CodexHorseRecord[] | null = null;

  private static readonly honors = new Map<AtlasType, CodexHonorRecord>();
  private static readonly stars = new Map<number, number>();
  private static readonly powers = new OpenQuestions<[Int64Pair, GeneralPropertyRecord]>();
  /**
   * Set once the handlers for changes to the generals are registered.
   */
  private static listening = false;

  @c2s() static rpc_server_card_active_attr: Send<Calls, "rpc_server_card_active_attr">;
  @c2s() static rpc_server_card_general_update: Send<Calls, "rpc_server_card_general_update">;
  @c2s("question") static rpc_server_card_property: Send<Calls, "rpc_server_card_property">;

  static getCardInfo(kind: AtlasType): CodexHonorRecord | undefined {
    return this.honors.get(kind);
  }
  /** The star up to which a template's honor has been claimed; -1 for none. */
  static getStar(gTmpId: number): number {
    // -1 rather than 0, because owning a general with 0 stars already earns a step of honor.
    return this.stars.get(gTmpId) ?? -1;
  }
  /** The templates that the codex lists. */
  static get codexGenerals(): number[] {
    // The table's keys are strings; rows not meant for the codex yield an empty array and so
    // vanish.
    return Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_GENERALS) ?? {}).flatMap(([id, row]) =>
      row.isAtlas ? Number(id) : [],
    );
  }
  /** What a general's new stars have earned and the player has not claimed yet. */
  static getPendingHonor(gTmpId: number): number {
    // With 3 stars owned and 1 claimed this is 2; a new general without stars gives 0 - (-1) = 1.
    // One that is neither owned nor claimed gives 0.
    const gained = (GeneralPto.getGeneralInfoByTmpId(gTmpId)?.star ?? -1) - this.getStar(gTmpId);
    // The gain can be negative when a claimed general is no longer owned, and then counts as 0.
    // Each step is worth an amount set by the general's quality.
    return Math.max(0, gained) * (this.cardMisc.gQua2Honor[GeneralPto.getGenTable(gTmpId)?.quality ?? 0] ?? 0);
  }

  static getLevels(kind: AtlasType): Table<CardLevelRow> {
    return TableManager.Instance.getWholeTable(LEVEL_TABLES[kind]) ?? {};
  }
  /**
   * Goes by the honor at the last activation, so newly gained honor changes nothing here until the
   * player activates it.
   */
  static getActiveLevel(kind: AtlasType): number {
    return levelAt(this.getLevels(kind), this.getCardInfo(kind)?.lastAttrHonor ?? 0);
  }
  static canLevelUp(kind: AtlasType): boolean {
    // If levels began at 10 and 20, a current honor of 25 activated at 10 would give 2 > 1, so a
    // level waits.
    return levelAt(this.getLevels(kind), this.getCardInfo(kind)?.curHonor ?? 0) > this.getActiveLevel(kind);
  }

  static get cardMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_CARD_MISC, 1)!;
  }
  /**
   * Rows are keyed by the honor that they require, not by the number of the level.
   */
  static getCardTabel(kind: AtlasType, threshold: number): CardLevelRow | undefined {
    return this.getLevels(kind)[threshold];
  }

  /** Asks for the power of an entry at its full development. */
  static getMaxInfo(kind: AtlasType, id: number, callback: (force: Int64Pair, property: GeneralPropertyRecord) => void): void {
    // The callback is registered before the request goes out, under a key of kind and id, so that
    // questions asked at the same time stay apart.
    this.powers.ask(`${kind}_${id}`, callback);
    this.rpc_server_card_property(kind, id);
  }

  /** Shows whether a level can be activated; only the generals have such a dot. */
  static redUpdate(kind: AtlasType): void {
    // Before the first honor record arrives the dot is left untouched.
    if (kind === AtlasType.GENERAL && this.honors.has(kind)) setDot(RedDotConfig.ATLAS_TAG_0_UP, this.canLevelUp(kind));
  }
  /** Shows whether honor waits to be claimed. */
  static cardRedUpdate(): void {
    setDot(
      RedDotConfig.ATLAS_TAG_0_CRAD,
      this.codexGenerals.some((id) => this.getPendingHonor(id)),
    );
  }

  @s2c<Calls>()
  static rpc_client_card_honor_info(honors: CodexHonorRecord[]): void {
    for (const honor of honors) this.rpc_client_card_honor_update(honor);
  }

  @s2c<Calls>()
  static rpc_client_card_honor_update(honor: CodexHonorRecord): void {
    // The record is stored first, as both the dot and the listeners of the event read it from the
    // map.
    this.honors.set(honor.type, honor);
    this.redUpdate(honor.type);
    EventManager.Instance.emit(EventConfig.CARD_UPDATE, honor.type);
  }

  @s2c<Calls>()
  static rpc_client_card_general_rec(stars: CodexStarRecord[]): void {
    // Registered with the first star list, since before it every owned general would seem
    // unclaimed. The flag keeps later lists from adding the handlers again.
    if (!this.listening) {
      this.listening = true;
      for (const event of [EventConfig.GENERAL_ADD_ALL, EventConfig.GENERAL_STAR_UP, EventConfig.GENERAL_LIST_UPDATE])
        EventManager.Instance.on(event, this.cardRedUpdate, this);
    }
    // Merged into the map: templates that the message leaves out keep their star.
    for (const { gid, star } of stars) this.stars.set(gid, star);
    this.cardRedUpdate();
    EventManager.Instance.emit(EventConfig.ATLAS_NUM_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_card_general_update(result: number): void {
    // Only success is announced; the new stars and honor come in messages of their own.
    if (result === 1) EventManager.Instance.emit(EventConfig.CARD_ACT);
  }

  @s2c<Calls>()
  static rpc_client_card_active_attr(kind: AtlasType, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.ATLAS_UP_UPDATE, kind);
  }

  @s2c<Calls>()
  static rpc_client_card_horse_list(horses: CodexHorseRecord[]): void {
    this.cardHorse = horses;
  }

  @s2c<Calls>()
  static rpc_client_card_horse_update(horse: CodexHorseRecord): void {
    // An update may come before the list, which is then started here.
    const horses = (this.cardHorse ??= []);
    const at = horses.findIndex(({ hsTmpId }) => hsTmpId === horse.hsTmpId);
    // A known kind is replaced in place; an unknown one is written at the end, because findIndex
    // gives -1.
    horses[at < 0 ? horses.length : at] = horse;
    EventManager.Instance.emit(EventConfig.HORSE_CARD_UPDATE, horse.hsTmpId);
  }

  @s2c<Calls>()
  static rpc_client_card_property(kind: AtlasType, id: number, force: Int64Pair, property: GeneralPropertyRecord): void {
    // The key must be built exactly as in getMaxInfo, or the waiting callback is not found.
    this.powers.answer(`${kind}_${id}`, force, property);
  }
}
