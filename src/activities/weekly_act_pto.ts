import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import type { Score } from "#families/score_chests";
import { Mission_Type } from "#missions/mission_const";
import { provideMissions } from "#missions/room_missions";
import { carried, counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { ACT_Id } from "./act_id";
import { ActivityPto } from "./activity_pto";
import type { ExchangeEntry, WeeklyGiftEntry } from "./schema";
import { costOf, GAMES, playsOf, WEEKLY_GAMES, type WeeklyGame } from "./weekly/games";
import type { weeklyActCalls } from "./weekly/schema";
import { updateAllDots, updateGiftDot, updatePlayDots, updateTargetDot } from "./weekly/weekly_dots";
import { WonItems } from "./won_items";

type Calls = typeof weeklyActCalls;

const { GUY_HUNT, TREA_HUNT, WAR_SIMULATE } = ACT_Id;
const isGame = (actId: number): actId is WeeklyGame => actId in GAMES;
const unlocksGame = (code: string): boolean => WEEKLY_GAMES.some((game) => GAMES[game].unlock === code);

/** The visit hunt, the treasure hunt and the war simulation, as the server pushes them; and the pool of exchange cells. */
export class WeeklyActPto {
  /** The cells of the visit hunt's round that are revealed, in the order of their arrival. */
  static filpeds: number[] = [];
  /** The thresholds of the round whose rewards have been claimed. */
  static drawedReward: number[] = [];
  // Nothing until the server has said.
  static guyHuntRound?: number;
  /** The regions visited in this round. */
  static curItemGot?: number;
  static treaHuntCurHunted?: number;
  static treaHuntRankRwrdDrawed?: number;
  static warSimulateSimuled?: number;
  static warSimulateProgress?: number;
  static warSimulateRound?: number;
  static warSimRankRwrdDrawed?: number;
  private static _treaHuntRound?: number;

  /** The games whose boards are on the screen, and show what is won themselves. */
  static readonly shownBoards = new Set<WeeklyGame>();

  private static readonly exchangeLists = new Map<number, ExchangeEntry[]>();
  private static readonly giftLists = new Map<number, WeeklyGiftEntry[]>();
  private static _board?: { edge: number[]; interior: number[] };
  private static nodeFrefab?: PrefabAsset;
  private static pools?: NodePool;

  @c2s() static rpc_server_guy_hunting_hunt: Send<Calls, "rpc_server_guy_hunting_hunt">;
  @c2s() static rpc_server_guy_hunting_draw: Send<Calls, "rpc_server_guy_hunting_draw">;
  @c2s() static rpc_server_guy_hunting_iterate: Send<Calls, "rpc_server_guy_hunting_iterate">;
  @c2s() static rpc_server_trea_hunting_hunt: Send<Calls, "rpc_server_trea_hunting_hunt">;
  @c2s() static rpc_server_war_simulate_simul: Send<Calls, "rpc_server_war_simulate_simul">;
  @c2s() static rpc_server_war_simulate_iterate: Send<Calls, "rpc_server_war_simulate_iterate">;
  @c2s() static rpc_server_weekly_act_exchange: Send<Calls, "rpc_server_weekly_act_exchange">;
  @c2s() static rpc_server_activity_gift_buy_free: Send<Calls, "rpc_server_activity_gift_buy_free">;
  @c2s() static rpc_server_weekly_act_rank_draw: Send<Calls, "rpc_server_weekly_act_rank_draw">;

  @s2c<Calls>()
  static rpc_client_guy_hunting_info(revealed: number[], claimed: number[], round: number, visited: number): void {
    this.filpeds = revealed;
    this.drawedReward = claimed;
    this.guyHuntRound = round;
    this.curItemGot = visited;
    EventManager.Instance.emit(EventConfig.GUY_HUNT_INFO_UPDATE);
    updatePlayDots(this, GUY_HUNT);
    updateTargetDot(this);
  }

  @s2c<Calls>()
  static rpc_client_guy_hunting_hunt(revealed: number[], rewards: RewardEntry[]): void {
    const visited = revealed.filter((id) => this.rewardArr.includes(id)).length;
    this.filpeds.push(...revealed);
    this.curItemGot = (this.curItemGot ?? 0) + visited;
    updatePlayDots(this, GUY_HUNT);
    updateTargetDot(this);
    if (!this.shownBoards.has(GUY_HUNT)) WonItems.announce(rewards);
    EventManager.Instance.emit(EventConfig.GUY_HUNT_HUNT_BACK, revealed, rewards, visited > 0);
    EventManager.Instance.emit(EventConfig.GUY_HUNT_HUNT_MISSION, visited);
  }

  @s2c<Calls>()
  static rpc_client_guy_hunting_draw(result: number, claimed: number[]): void {
    if (result !== 1) return;
    this.drawedReward.push(...claimed);
    updateTargetDot(this);
    EventManager.Instance.emit(EventConfig.GUY_HUNT_TARGET_SUCC);
  }

  @s2c<Calls>()
  static rpc_client_trea_hunting_info(hunted: number, round: number, rankRwrdDrawed: number): void {
    this.treaHuntCurHunted = hunted;
    this.treaHuntRankRwrdDrawed = rankRwrdDrawed;
    this.treaHuntRound = round;
    updatePlayDots(this, TREA_HUNT);
    EventManager.Instance.emit(EventConfig.TREA_HUNT_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_trea_hunting_hunt(type: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.TREA_HUNT_HUNT_MISSION, playsOf(TREA_HUNT, type));
  }

  @s2c<Calls>()
  static rpc_client_war_simulate_info(simuled: number, progress: number, round: number, rankRwrdDrawed: number): void {
    this.warSimulateSimuled = simuled;
    this.warSimulateProgress = progress;
    this.warSimulateRound = round;
    this.warSimRankRwrdDrawed = rankRwrdDrawed;
    updatePlayDots(this, WAR_SIMULATE);
    EventManager.Instance.emit(EventConfig.WAR_SIMULATE_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_war_simulate_simul(type: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.WAR_SIMULATE_MISSION, playsOf(WAR_SIMULATE, type));
  }

  @s2c<Calls>()
  static rpc_client_weekly_act_exchange_list(list: ExchangeEntry[], actId: number): void {
    this.exchangeLists.set(actId, list);
    EventManager.Instance.emit(EventConfig.ACT_EXCHANGE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_weekly_act_exchange(result: number, exchangeId: number): void {
    if (result !== 1) return;
    const row = TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_EXCHANGE, exchangeId);
    const entry = row && this.getExchangeList(row.actId).find((offer) => offer.exchangeId === exchangeId);
    if (entry) entry.leftCnt--;
    EventManager.Instance.emit(EventConfig.ACT_EXCHANGE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_weekly_act_gift_list(list: WeeklyGiftEntry[], actId: number): void {
    this.giftLists.set(actId, list);
    if (isGame(actId)) updateGiftDot(this, actId);
    EventManager.Instance.emit(EventConfig.ACT_GIFT_UPDATE);
  }

  // These four only confirm; the new state comes by itself.
  @s2c<Calls>() static rpc_client_guy_hunting_iterate(): void {}
  @s2c<Calls>() static rpc_client_war_simulate_iterate(): void {}
  @s2c<Calls>() static rpc_client_activity_gift_buy_free(): void {}
  @s2c<Calls>() static rpc_client_weekly_act_rank_draw(): void {}

  // --- questions ----------------------------------------------------------------------------------------------------

  static checkWeeklyActIsOpen(actId: number): boolean {
    return ActivityPto.checkIsOpen(actId);
  }
  /** It runs, and the player may see it. */
  static isGameOpen(game: WeeklyGame): boolean {
    return this.checkWeeklyActIsOpen(game) && !Tools.openLock(GAMES[game].unlock);
  }
  static checkGuyHuntIsOpen(): boolean {
    return this.isGameOpen(GUY_HUNT);
  }
  static checkTreaHuntIsOpen(): boolean {
    return this.isGameOpen(TREA_HUNT);
  }
  static checkWarSimulateIsOpen(): boolean {
    return this.isGameOpen(WAR_SIMULATE);
  }

  /** Until when it can be played, in server seconds; 0 for an activity that isn't listed. */
  static getExStopTime(actId: number): number {
    return ActivityPto.getActInfo(actId)?.endTime ?? 0;
  }
  static hasTimeLeft(actId: number): boolean {
    return this.getExStopTime(actId) > ServerClock.serverTime;
  }

  static get treaHuntRound(): number | undefined {
    return this._treaHuntRound;
  }
  static set treaHuntRound(round: number) {
    if (round === this._treaHuntRound) return;
    this._treaHuntRound = round;
    EventManager.Instance.emit(EventConfig.ACT_EXCHANGE_ROUND_UPDATE);
  }

  static getRound(actId: number): number | undefined {
    return [this.guyHuntRound, this.treaHuntRound, this.warSimulateRound][actId - GUY_HUNT];
  }
  static getRoundImg(index: number): string {
    return `text_visit_title${`${index + 1}`.padStart(2, "0")}`;
  }
  static getExchangeList(actId: number): ExchangeEntry[] {
    return this.exchangeLists.get(actId) ?? [];
  }
  static getGiftList(actId: number): WeeklyGiftEntry[] {
    return this.giftLists.get(actId) ?? [];
  }
  static getRankType(actId: number): Rank_Type | 0 {
    return [Rank_Type.TREA_HUNT, Rank_Type.WAR_SIMULATE, Rank_Type.MILLION_FORGE][actId - TREA_HUNT] ?? 0;
  }
  static getDrawed(actId: number): number {
    return [this.treaHuntRankRwrdDrawed, this.warSimRankRwrdDrawed][actId - TREA_HUNT] ?? 0;
  }

  // --- the visit hunt's board ---------------------------------------------------------------------------------------

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_ACTIVITY_MISC, 1)!;
  }

  /** The line bonuses, by ascending id. */
  static get edgeArr(): readonly number[] {
    return this.board.edge;
  }
  /** The regions, by ascending id. */
  static get rewardArr(): readonly number[] {
    return this.board.interior;
  }
  private static get board() {
    if (this._board) return this._board;
    const board = { edge: [] as number[], interior: [] as number[] };
    for (const [id, { coord }] of Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_GUY_HUNT) ?? {})) {
      board[this.checkIsEdge(...coord) ? "edge" : "interior"].push(Number(id));
    }
    return (this._board = board);
  }

  static checkIsEdge(x: number, y: number): boolean {
    const [width, height] = this.misc.guy_hunting_rect_spec;
    return x === 1 || x === width || y === 1 || y === height;
  }
  static checkGuyHuntRewardIsOpen(cellId: number): boolean {
    return this.filpeds.includes(cellId);
  }
  /** How many regions are revealed. */
  static getRewardNum(): number {
    return this.filpeds.filter((id) => this.rewardArr.includes(id)).length;
  }
  static get regionsLeft(): number {
    return this.rewardArr.length - this.getRewardNum();
  }

  /** The visits that the progress rewards need, ascending. */
  static get thresholds(): number[] {
    return Object.keys(this.misc.guy_hunting_reward[0]).map(Number);
  }
  static get visitScore(): Score {
    return { value: this.curItemGot ?? 0, took: this.drawedReward };
  }

  // --- the pool of exchange cells -----------------------------------------------------------------------------------

  /** A screen with an exchange hands in the cell's prefab when it loads, and calls `clearNodes` at its end. */
  static setPrefab(prefab: PrefabAsset): void {
    this.nodeFrefab = prefab;
  }
  static getNode(): Node {
    return this.pool.get()!;
  }
  static recoveryNode(node?: Node | null): void {
    if (node) this.pool.put(node);
  }
  static clearNodes(): void {
    this.pools?.clear();
  }
  private static get pool(): NodePool {
    return (this.pools ??= new NodePool(() => instantiate(this.nodeFrefab!)));
  }

  // --- following what changes ---------------------------------------------------------------------------------------

  /** Called once by the main screen. */
  static initEvents(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.ACT_INFO_UPDATE, this.updateDots, this);
    events.on(EventConfig.ACT_END, this.updateDots, this);
    events.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
    events.on(EventConfig.TREA_HUNT_RESULT_UPDATE, this.showUnseenResult, this);
    if (Tools.openLock(UnLockConfig.MSXF)) {
      events.on(EventConfig.ACT_INFO_UPDATE, this.checkWeeklyActOpen, this);
      events.on(EventConfig.FUNC_OPEN, (code: string) => unlocksGame(code) && this.checkWeeklyActOpen(), this);
    } else this.followPlays(true);
    this.updateDots();
  }

  private static updateDots(): void {
    updateAllDots(this);
  }

  private static funcOpen(code: string): void {
    if (unlocksGame(code)) this.updateDots();
  }

  private static checkWeeklyActOpen(): void {
    const open = WEEKLY_GAMES.filter((game) => this.isGameOpen(game));
    for (const game of open) this.refreshGame(game);
    this.followPlays(open.length > 0);
  }

  private static followPlays(on: boolean): void {
    const way = on ? "on" : "off";
    EventManager.Instance[way](EventConfig.ACT_EXSTOP_TIME, this.refreshGame, this);
    EventManager.Instance[way](EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  private static refreshGame(actId: number): void {
    if (!isGame(actId)) return;
    updatePlayDots(this, actId);
    const kind = this.getRankType(actId);
    if (kind) RankPto.rpc_server_fetch_rank_info(kind);
  }

  private static onItems(ids: readonly number[]): void {
    for (const game of WEEKLY_GAMES) if (ids.includes(costOf(game).id)) updatePlayDots(this, game);
  }

  /** The player has left the board before the result came. */
  private static showUnseenResult(items: RewardEntry[]): void {
    if (!this.shownBoards.has(TREA_HUNT) && !this.shownBoards.has(WAR_SIMULATE)) WonItems.show(items);
  }
}

provideMissions({
  trackers: {
    GuyHuntCntTemplate: counts(EventConfig.GUY_HUNT_HUNT_MISSION, carried),
    TreaHuntCntTemplate: counts(EventConfig.TREA_HUNT_HUNT_MISSION, carried),
    WarSimulateCntTemplate: counts(EventConfig.WAR_SIMULATE_MISSION, carried),
  },
  running: {
    [Mission_Type.GUY_HUNT_TASK]: () => WeeklyActPto.checkGuyHuntIsOpen(),
    [Mission_Type.GUY_HUNT_ACTIVE_TASK]: () => WeeklyActPto.checkGuyHuntIsOpen(),
    [Mission_Type.TREA_HUNT_TASK]: () => WeeklyActPto.checkTreaHuntIsOpen(),
    [Mission_Type.TREA_HUNT_ACTIVE_TASK]: () => WeeklyActPto.checkTreaHuntIsOpen(),
    [Mission_Type.WAR_SIMULATE_TASK]: () => WeeklyActPto.checkWarSimulateIsOpen(),
    [Mission_Type.WAR_SIMULATE_ACTIVE_TASK]: () => WeeklyActPto.checkWarSimulateIsOpen(),
  },
});
