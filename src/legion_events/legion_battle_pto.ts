import type { ActTimeWindow } from "#activities/schema";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { random } from "#engine/time/time";
import { LegionPto } from "#legion/legion_pto";
import { isOfficer } from "#legion/positions";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { isFightState, nextBoundary, phaseKindAt, windowOf, windowText } from "./contest/phases";
import {
  type legionBattleCalls,
  type LegionBattleLegionEntry,
  type LegionBattleMemberEntry,
  type LegionBattlePair,
  type LegionBattlePlayerEntry,
  type LegionBattleReportEntry,
  type LegionBattleResultPlayerEntry,
  type LegionBattleRoundResult,
  type LegionBattleScore,
  type LegionBattleSeasonInfo,
  type LegionBattleStatus,
  MemberStatus,
  RoundReward,
} from "./contest/schema";
import { LegionBattleData, SeasonState } from "./legion_battle_data";

type Calls = typeof legionBattleCalls;

export enum ReportKind {
  ATTACK = 1,
  DEFENCE = 2,
}

const isRound = (round: number): boolean => round === 1 || round === 2;
const isLocked = (): boolean => !!Tools.openLock(UnLockConfig.LEGION);

/** The weekly contest of the legions: a sign-up, then two rounds of pairing and fighting. */
export class LegionBattlePto {
  private static _openTime: ActTimeWindow | null = null;
  private static _seasonInfo?: LegionBattleSeasonInfo;
  private static _legionStatus?: LegionBattleStatus;
  private static _matchInfo?: LegionBattlePair;
  /** Both by uid, of both sides. */
  private static _playerMap = new Map<number, LegionBattlePlayerEntry>();
  private static _memberMap = new Map<number, LegionBattleMemberEntry>();
  /** Both by round. */
  private static _reports = new Map<number, Record<"attacks" | "defences", LegionBattleReportEntry[]>>();
  private static _results = new Map<number, { result: LegionBattleRoundResult; players: LegionBattleResultPlayerEntry[] }>();
  /** The legion's events are heard, and the ticker runs. */
  private static _initFlag = false;
  private static _flagTime = false;
  /** What the ticker saw last, see `phaseKindAt`. */
  static stateNum = -1;

  @c2s("question") static rpc_server_legion_battle_act_time: Send<Calls, "rpc_server_legion_battle_act_time">;
  @c2s("question") static rpc_server_legion_battle_overview: Send<Calls, "rpc_server_legion_battle_overview">;
  @c2s() static rpc_server_legion_battle_sign: Send<Calls, "rpc_server_legion_battle_sign">;
  @c2s() static rpc_server_legion_battle_attack: Send<Calls, "rpc_server_legion_battle_attack">;
  @c2s() static rpc_server_legion_battle_get_reward: Send<Calls, "rpc_server_legion_battle_get_reward">;
  @c2s("question") static rpc_server_legion_battle_report: Send<Calls, "rpc_server_legion_battle_report">;
  @c2s("question") static rpc_server_legion_battle_fight_result: Send<Calls, "rpc_server_legion_battle_fight_result">;

  @s2c<Calls>()
  static rpc_client_legion_battle_turn(season: LegionBattleSeasonInfo): void {
    this._seasonInfo = season;
    LegionBattleData.LEGION_BATTLE_TURN = season.state;
    withClock(this.updateMinEndTime, this);
    if (!this._initFlag) this.initEvents();
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_TURN, season);
    if (!this._flagTime) GlobalSchedule.Instance.schedule(this.watchContest, 1);
    this._flagTime = true;
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_act_time(window: ActTimeWindow): void {
    this._openTime = window;
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_player_info(players: LegionBattlePlayerEntry[]): void {
    this._playerMap = new Map(players.map((player) => [player.uid, player]));
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_member_info(members: LegionBattleMemberEntry[]): void {
    this._memberMap = new Map(members.map((member) => [member.uid, member]));
    this.checkFightCntRed();
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_legion_pair(pair: LegionBattlePair): void {
    this._matchInfo = pair;
  }

  /** The last message of an overview: the screens draw on it. */
  @s2c<Calls>()
  static rpc_client_legion_battle_legion_status(status: LegionBattleStatus): void {
    this._legionStatus = status;
    this.checkSignUpRed();
    this.checkRewardRed();
    this.checkFightCntRed();
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_LEGION_STATUS, status);
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_sign(result: number): void {
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_SIGN_RESULT, result);
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_attack(result: number): void {
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_ATTACK, result);
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_update_member(member: LegionBattleMemberEntry): void {
    this._memberMap.set(member.uid, member);
    this.checkFightCntRed();
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_MEMBER_UPDATE, member.uid);
  }

  /** The event carries the round; `getRewardStatus` tells whether the claim has counted. */
  @s2c<Calls>()
  static rpc_client_legion_battle_get_reward(round: number, result: number): void {
    if (result === 1 && this._legionStatus && isRound(round)) this._legionStatus.rewardStatus[round - 1] = RoundReward.CLAIMED;
    this.checkRewardRed();
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_GET_REWARD, round);
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_report(round: number, attacks: LegionBattleReportEntry[], defences: LegionBattleReportEntry[]): void {
    if (isRound(round)) this._reports.set(round, { attacks, defences });
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_FIGHT_REPORT, round);
  }

  @s2c<Calls>()
  static rpc_client_legion_battle_fight_result(
    round: number,
    result: LegionBattleRoundResult,
    players: LegionBattleResultPlayerEntry[],
  ): void {
    if (isRound(round)) this._results.set(round, { result, players });
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_FIGHT_RESULT, round);
  }

  private static initEvents(): void {
    this._initFlag = true;
    EventManager.Instance.on(EventConfig.LEGION_STATUS_UPDATE, this.checkSignUpRed, this);
    EventManager.Instance.on(EventConfig.LEGION_MEMBER_LIST_UPDATE, this.checkSignUpRed, this);
  }

  /** Asks again 2 to 5 seconds after the next boundary, so that not all players ask at once. */
  private static updateMinEndTime(): void {
    const boundary = nextBoundary(this._seasonInfo!.stateTime, ServerClock.serverTime);
    watchUntil(boundary && boundary + 2 + 3 * random(), this.reqOverview);
    this.awaitLastAttack();
  }

  private static awaitLastAttack(): void {
    const left = this.secondsToAttack;
    if (left > 0) GlobalSchedule.Instance.scheduleOnceByRealTime(this.updateTime, left);
  }

  /** Until the round's last moments, in which no attack begins. */
  private static get secondsToAttack(): number {
    const season = this._seasonInfo;
    if (!season || !isFightState(season.state)) return 0;
    return windowOf(season.stateTime, season.state)![1] - this.legionBattleMisc.fightEndProtectTime - ServerClock.serverTime;
  }

  private static readonly reqOverview = (): void => this.rpc_server_legion_battle_overview();

  private static readonly updateTime = (): void => {
    this.checkFightCntRed();
    // The server's clock may be a second behind the timer.
    this.awaitLastAttack();
  };

  private static watchContest(): void {
    LegionBattlePto.timeStateUpdate();
  }

  private static timeStateUpdate(): void {
    const kind = this._seasonInfo ? phaseKindAt(this._seasonInfo.stateTime, ServerClock.serverTime) : -1;
    if (kind === this.stateNum) return;
    this.stateNum = kind;
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_SHOW);
  }

  static checkSignUpRed(): void {
    if (isLocked()) return;
    if (!LegionPto.inLegion() || !isOfficer(LegionPto.myInfo!.pos)) return setDot(RedDotConfig.LEGION_BATTLE_SIGNUP, false);
    const [count, force] = LegionPto.getMembersCntAndForce();
    if (count === -1 || LegionPto.lBSignUpRedFlag) return LegionPto.reqMembers();
    const { sign_member_amount, sign_force } = this.legionBattleMisc.signCondition;
    const isDue = this._seasonInfo?.state === SeasonState.SignUp && this._legionStatus?.isSigned === 0;
    setDot(RedDotConfig.LEGION_BATTLE_SIGNUP, isDue && count >= sign_member_amount && force >= sign_force);
  }

  static checkFightCntRed(): void {
    if (isLocked()) return;
    const own = this.ownMember;
    const mayAttack = LegionPto.inLegion() && this.secondsToAttack > 0 && this._legionStatus?.isCanBattle === 1;
    setDot(
      RedDotConfig.LEGION_BATTLE_FIGHT_CNT,
      mayAttack && !!own && this.attacksLeft(own) > 0 && this.getEnemyMembers().some(({ status }) => status === MemberStatus.OPEN),
    );
  }

  static checkRewardRed(): void {
    if (isLocked()) return;
    setDot(RedDotConfig.LEGION_BATTLE_REWARD, LegionPto.inLegion() && !!this._legionStatus?.rewardStatus.includes(RoundReward.CLAIMABLE));
  }

  static get openTime(): ActTimeWindow | null {
    return this._openTime;
  }

  static get seasonInfo(): LegionBattleSeasonInfo | undefined {
    return this._seasonInfo;
  }

  static get legionStatus(): LegionBattleStatus | undefined {
    return this._legionStatus;
  }

  static get myLegion(): LegionBattleLegionEntry | undefined {
    return this._matchInfo?.my;
  }

  static get enemyLegion(): LegionBattleLegionEntry | undefined {
    return this._matchInfo?.enemy;
  }

  static get fightMvpMember(): LegionBattleScore | undefined {
    return this._matchInfo?.myMVP;
  }

  /** Nothing for a player who takes no part. */
  static get ownMember(): LegionBattleMemberEntry | undefined {
    return BasicPto.playerInfo ? this.getMemberByUid(BasicPto.playerInfo.uid) : undefined;
  }

  static getPlayerByUid(uid: number): LegionBattlePlayerEntry | undefined {
    return this._playerMap.get(uid);
  }

  static getMemberByUid(uid: number): LegionBattleMemberEntry | undefined {
    return this._memberMap.get(uid);
  }

  static getMyLegionMembers(): LegionBattleMemberEntry[] {
    return this.membersOf(this.myLegion);
  }

  static getEnemyMembers(): LegionBattleMemberEntry[] {
    return this.membersOf(this.enemyLegion);
  }

  private static membersOf(legion?: LegionBattleLegionEntry): LegionBattleMemberEntry[] {
    return legion ? [...this._memberMap.values()].filter(({ uid }) => this.getPlayerByUid(uid)?.lid === legion.lid) : [];
  }

  static attacksLeft({ atkCnt }: LegionBattleMemberEntry): number {
    return Math.max(0, this.legionBattleMisc.atkCnt - atkCnt);
  }

  static getRewardStatus(round: number): RoundReward {
    return this._legionStatus?.rewardStatus[round - 1] ?? RoundReward.NONE;
  }

  static getFightReports(round: number, kind: ReportKind): LegionBattleReportEntry[] | undefined {
    return this._reports.get(round)?.[kind === ReportKind.ATTACK ? "attacks" : "defences"];
  }

  static getFightResult(round: number): LegionBattleRoundResult | undefined {
    return this._results.get(round)?.result;
  }

  static getFightResultPlayerList(round: number): LegionBattleResultPlayerEntry[] | undefined {
    return this._results.get(round)?.players;
  }

  static get legionBattleMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BATTLE_MISC, 1)!;
  }

  static fightReward(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BATTLE_REWARD, id);
  }

  /** The legion's round; 0 when it hasn't signed up. */
  static getTurn(): number {
    if (!this._seasonInfo || this._legionStatus?.isSigned !== 1) return 0;
    return [SeasonState.SignUp, SeasonState.Group, SeasonState.Fight].includes(this._seasonInfo.state) ? 1 : 2;
  }

  static getTurnStr(): string {
    return ["", "一", "二"][this.getTurn()]!;
  }

  static getStateTime(state: SeasonState): string {
    const now = ServerClock.serverTime;
    return windowText((this._seasonInfo && windowOf(this._seasonInfo.stateTime, state)) ?? [now, now]);
  }

  static isShow(): boolean {
    if (!this._seasonInfo || Tools.openLock(UnLockConfig.JTJS) || !LegionPto.isLegion) return false;
    const { signStart, fighting2End } = this._seasonInfo.stateTime;
    return signStart < ServerClock.serverTime && ServerClock.serverTime < fighting2End;
  }
}
