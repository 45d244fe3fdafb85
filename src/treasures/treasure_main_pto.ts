import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { MissedRewards } from "#core/data/missed_rewards";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { GLOW } from "#engine/drawing/material";
import type { Sprite } from "#engine/drawing/sprite";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { carried, counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { APPRAISAL_AD, MANY_APPRAISALS, type treasureCalls, type TreasureRecord, type TreasureRecruitInfo } from "./collection/schema";
import { fragmentsBetween, percentAt, Raise, type TreasureAttrs } from "./collection/stage_rules";
import type { TreasureRow } from "./collection/tables/treasure";

type Calls = typeof treasureCalls;

/** The place of attributes that the order doesn't name. */
const LAST = 1000;

const isOpen = (): boolean => !Tools.openLock(UnLockConfig.BW);
const allRows = () => Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_TREASURE) ?? {});
const allIds = (): number[] => allRows().map(([id]) => Number(id));

function idsBy(column: keyof Pick<TreasureRow, "type" | "fragmentId">): Record<number, number[]> {
  const ids: Record<number, number[]> = {};
  for (const [id, row] of allRows()) (ids[row[column]] ??= []).push(Number(id));
  return ids;
}

/** The player's treasures and appraisals, their red dots, and what the tables say of them. */
export class TreasureMainPto {
  /** The treasures of the grid's tab, in the order shown. */
  static treasureShowList: number[] = [];

  private static readonly _treasureDic: Record<number, TreasureRecord> = {};
  private static _recruitInfo?: TreasureRecruitInfo;
  private static initEvent = false;
  private static fragmenDic?: Record<number, number[]>;
  private static _treasureTypeDic?: Record<number, number[]>;
  private static _sortDic?: Map<string, number>;
  private static pools?: NodePool;
  private static nodeFrefab?: PrefabAsset;

  @c2s() static rpc_server_treasure_compose: Send<Calls, "rpc_server_treasure_compose">;
  @c2s() static rpc_server_treasure_up_star: Send<Calls, "rpc_server_treasure_up_star">;
  @c2s() static rpc_server_treasure_upgrade: Send<Calls, "rpc_server_treasure_upgrade">;
  @c2s() static rpc_server_treasure_convert: Send<Calls, "rpc_server_treasure_convert">;
  @c2s("question") static rpc_server_treasure_recruit_info: Send<Calls, "rpc_server_treasure_recruit_info">;
  /** Appraises once or five times. */
  @c2s() static rpc_server_treasure_recruit: Send<Calls, "rpc_server_treasure_recruit">;

  // --- state and tables ---------------------------------------------------------------------------------------------

  /** Those that the player owns, by id. */
  static get treasureDic(): Readonly<Record<number, TreasureRecord>> {
    return this._treasureDic;
  }
  static get treasureList(): TreasureRecord[] {
    return Object.values(this._treasureDic);
  }
  /** Nothing until the server has sent it. */
  static get recruitInfo(): TreasureRecruitInfo | undefined {
    return this._recruitInfo;
  }
  static get sundry() {
    return TableManager.Instance.getTable(TableConfig.INFO_TREASURE_SUNDRY, 1)!;
  }

  static getTreasure(tid: number): TreasureRecord | undefined {
    return this._treasureDic[tid];
  }
  static getTable(tid: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_TREASURE, tid);
  }
  /** The row of the treasure's quality. */
  static getRules(tid: number) {
    const row = this.getTable(tid);
    return row && TableManager.Instance.getTable(TableConfig.INFO_TREASURE_QULITY, row.quality);
  }

  static getReasureTypeDic(): Record<number, number[]> {
    return (this._treasureTypeDic ??= idsBy("type"));
  }
  static getInfoListByType(kind: number): number[] {
    return this.getReasureTypeDic()[kind] ?? [];
  }

  private static treasuresOf(itemId: number): readonly number[] {
    return (this.fragmenDic ??= idsBy("fragmentId"))[itemId] ?? [];
  }
  /** The treasure whose fragment the item is, 0 for other items. */
  static getTreasureFragment(itemId: number): number {
    return this.treasuresOf(itemId)[0] ?? 0;
  }

  /** The fragments for an owned treasure's next stage. */
  static getStarCost(tid: number): number | undefined {
    const [owned, rules] = [this.getTreasure(tid), this.getRules(tid)];
    return owned && rules ? fragmentsBetween(rules, owned.star, owned.star + 1) : undefined;
  }

  /** The fragments from here to the cap. */
  static getToMaxCost(tid: number): number | undefined {
    const [owned, rules] = [this.getTreasure(tid), this.getRules(tid)];
    return rules ? (owned ? 0 : rules.composeCost) + fragmentsBetween(rules, owned?.star ?? 0, rules.maxStar) : undefined;
  }

  /** The same less those that the player holds; it may be negative. */
  static needToExchangeCounts(tid: number): number {
    const row = this.getTable(tid);
    return row ? (this.getToMaxCost(tid) ?? 0) - ItemPto.getItemCounts(row.fragmentId) : 0;
  }

  /** The special attributes at a stage, added to those in `into`. */
  static getTreasureSpAttr(tid: number, stage: number, into: TreasureAttrs = {}): TreasureAttrs {
    const [row, rules] = [this.getTable(tid), this.getRules(tid)];
    if (!row || !rules) return {};
    const percent = percentAt(rules, stage);
    for (const [key, base] of Object.entries(row.specialAttr)) into[key] = Math.max(0, into[key] ?? 0) + (base * percent) / 100;
    return into;
  }

  /** The tables give a grade no attributes. */
  static getTreasureGradeAttr(_tid: number, _stage: number, _grade: number, into?: TreasureAttrs): TreasureAttrs | undefined {
    return into;
  }

  /** Where a row of the attribute table stands in lists. */
  static getSortKey(key: number): number {
    this._sortDic ??= new Map(this.sundry.attrSort.map((code, i) => [code, i]));
    return this._sortDic.get(TableManager.Instance.getTable(TableConfig.INFO_TREASURE_ATTR, key)?.attrId ?? "") ?? LAST;
  }

  // --- red dots -----------------------------------------------------------------------------------------------------

  static getTreasureKey(tid: number): string {
    const row = this.getTable(tid);
    return row ? `${RedDotConfig.TREASURE_MAIN}|${row.type}|${tid}` : "";
  }

  /** Lights the treasure's dot when its fragments are enough to compose or raise it. */
  static checkSingleTreasureRed(tid: number): boolean {
    const [row, rules, owned] = [this.getTable(tid), this.getRules(tid), this.getTreasure(tid)];
    if (!row || !rules || !isOpen()) return false;
    const mayGrow = !owned || (!!ItemPto.getTable(tid) && owned.star !== rules.maxStar);
    const lit = mayGrow && ItemPto.checkItemEnough(row.fragmentId, this.getStarCost(tid) ?? rules.composeCost, false);
    setDot(this.getTreasureKey(tid), lit);
    return lit;
  }

  static checkTreasureRed(): void {
    if (!isOpen()) return;
    for (const tid of allIds()) this.checkSingleTreasureRed(tid);
    this.checkRecruitRed();
  }

  static checkRecruitRed(): void {
    if (!this._recruitInfo || !isOpen()) return;
    const free = this._recruitInfo.isUseFree === 0;
    const stones = ItemPto.getItemCounts(this.sundry.recruitItem);
    setDot(RedDotConfig.TREASURE_RECRUIT_FREE, free);
    setDot(RedDotConfig.TREASURE_RECRUIT_COMMON, free || stones >= 1);
    setDot(RedDotConfig.TREASURE_RECRUIT_ADVANCE, stones >= MANY_APPRAISALS);
  }

  static updateAdRed(): void {
    if (!ClientConfig.isSupportAds || !isOpen()) return;
    setDot(RedDotConfig.TREASURE_RECRUIT_AD, !!RewardAdHandler.getAdInfoById(APPRAISAL_AD) && RewardAdHandler.checkAdCanPlay(APPRAISAL_AD));
  }

  /** A rise can only light dots and a fall only put them out, so just those that are `lit` so are looked at. */
  private static onItems(itemIds: readonly number[], lit: boolean): void {
    for (const tid of itemIds.flatMap((id) => this.treasuresOf(id)))
      if (RedDotManager.Instance.isRedDot(this.getTreasureKey(tid)) === lit) this.checkSingleTreasureRed(tid);
    if (itemIds.includes(this.sundry.recruitItem)) this.checkRecruitRed();
  }

  private static onFuncOpen(code: string): void {
    if (code !== UnLockConfig.BW) return;
    this.checkTreasureRed();
    if (isOpen()) EventManager.Instance.off(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
  }

  private static init(): void {
    const events = EventManager.Instance;
    this.initEvent = true;
    for (const tid of allIds()) RedDotManager.Instance.insertNode(this.getTreasureKey(tid));
    if (!isOpen()) events.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    events.on(EventConfig.ITEM_INCREASE, (ids: number[]) => this.onItems(ids, false), this);
    events.on(EventConfig.ITEM_REDUCE, (ids: number[]) => this.onItems(ids, true), this);
    events.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateAdRed, this);
    this.updateAdRed();
    this.checkTreasureRed();
  }

  // --- answers ------------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_treasure_all_info(treasures: TreasureRecord[]): void {
    for (const treasure of treasures) {
      if (!this._treasureDic[treasure.tid]) MissedRewards.add(treasure.tid);
      this._treasureDic[treasure.tid] = treasure;
    }
    if (this.initEvent) this.checkTreasureRed();
    else this.init();
  }

  @s2c<Calls>()
  static rpc_client_treasure_info(treasure: TreasureRecord): void {
    this._treasureDic[treasure.tid] = treasure;
    this.checkSingleTreasureRed(treasure.tid);
  }

  @s2c<Calls>()
  static rpc_client_treasure_compose(tid: number, result: number): void {
    if (result === 1) this.celebrate(tid, Raise.COMPOSE, AudioConfig.BW_HC);
  }

  @s2c<Calls>()
  static rpc_client_treasure_up_star(tid: number, result: number): void {
    if (result === 1) this.celebrate(tid, Raise.STAGE, AudioConfig.BW_SJ);
  }

  private static celebrate(tid: number, type: Raise, sound: string): void {
    const raised = { tid, type };
    AudioManager.ins.playSound(sound);
    void ViewManager.Instance.showView(ViewConfig.TREASURE_RESULT, raised);
    EventManager.Instance.emit(EventConfig.TREASURE_UP_BACK, raised);
  }

  @s2c<Calls>()
  static rpc_client_treasure_upgrade(tid: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.TREASURE_UP_BACK, { tid, type: Raise.GRADE });
  }

  /** The fragments come through the item store. */
  @s2c<Calls>()
  static rpc_client_treasure_convert(_tid: number, _result: number): void {}

  @s2c<Calls>()
  static rpc_client_treasure_recruit_info(info: TreasureRecruitInfo): void {
    if (!this._recruitInfo) EventManager.Instance.on(EventConfig.CROSS_DAY, () => this.rpc_server_treasure_recruit_info(), this);
    this._recruitInfo = info;
    this.checkRecruitRed();
    EventManager.Instance.emit(EventConfig.TREASURE_RECRUIT_INFO_UPDATE);
  }

  /** What was found comes as an item notice. */
  @s2c<Calls>()
  static rpc_client_treasure_recruit(count: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.TREASURE_RECRUIT_SUCESS, count);
  }

  // --- for the screens ----------------------------------------------------------------------------------------------

  /** The layout of the grid's cells, which its rows share through a pool. */
  static setPrefab(prefab: PrefabAsset): void {
    this.nodeFrefab = prefab;
  }
  static getNode(): Node {
    return this.pools?.get() ?? instantiate(this.nodeFrefab!);
  }
  static recoveryNode(node?: Node | null): void {
    if (node) (this.pools ??= new NodePool()).put(node);
  }
  static clearNodes(): void {
    this.pools?.clear();
  }

  /** Lets a picture shine in the colour of a quality. */
  static setMaterial(sprite: Sprite, quality: number): void {
    const channels = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)?.treasureColor ?? [255, 255, 255];
    const hex = channels.slice(0, 3).map((channel) => channel.toString(16).padStart(2, "0"));
    sprite.material = GLOW;
    sprite.materialValue = 1;
    sprite.color = `#${hex.join("")}`;
  }
}

/** The levels of a treasure over all its stars. */
function levelOf({ tid, star, grade }: { tid: number; star: number; grade: number }): number {
  const tables = TableManager.Instance;
  const treasure = tables.getTable<{ quality: number }>(TableConfig.INFO_TREASURE, tid);
  const rules = treasure && tables.getTable<{ maxGrade: number }>(TableConfig.INFO_TREASURE_QULITY, treasure.quality);
  return rules ? star * rules.maxGrade + grade : 0;
}
const treasures = () => Object.values(TreasureMainPto.treasureDic);
const [COMPOSED, RAISED] = [0, 1];

provideMissions({
  trackers: {
    TreasureComposeTemplate: follows(EventConfig.TREASURE_UP_BACK, () => treasures().length, { kind: COMPOSED }),
    TreasureLvCntTemplate: follows(EventConfig.TREASURE_UP_BACK, () => treasures().reduce((sum, one) => sum + levelOf(one), 0), {
      kind: RAISED,
    }),
    TreasureRecruitTotalTemplate: follows(EventConfig.TREASURE_RECRUIT_INFO_UPDATE, () => TreasureMainPto.recruitInfo?.totalRecruit ?? 0),
    TreasureRecruitTemplate: counts(EventConfig.TREASURE_RECRUIT_SUCESS, carried),
  },
});
