import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ItemId } from "#items/item_const";
import { s2c } from "#net/decorators";
import { BattleType } from "../battle_const";
import { FightSide } from "../game_obj_const";
import type {
  BattleResult,
  FightdServerInfo,
  FightGeneralInfo,
  FightSideInfo,
  FightSoldierInfo,
  FightUserInfo,
  gameCalls,
} from "../schema";
import { showSkippedResult } from "./skipped_result";

type Game = typeof gameCalls;

/** What the game server says about a battle: who fights, what was won and how it ended. */
export class GamePto {
  private static _battleType?: BattleType;
  private static attackUser: FightUserInfo | null = null;
  private static defenceUser: FightUserInfo | null = null;
  private static attackGenerals: FightGeneralInfo[] = [];
  private static defenceGenerals: FightGeneralInfo[] = [];
  private static attackSoldiers: FightSoldierInfo[] = [];
  private static plunderItems: RewardEntry[] = [];
  private static rewardItems: RewardEntry[] = [];

  @s2c<Game>()
  static rpc_client_sfight_loading(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_SHOW_LOADING);
  }

  @s2c<Game>()
  static rpc_client_send_fight_info(
    battleType: BattleType,
    roomId: number,
    passwd: string,
    attack: FightSideInfo,
    defence: FightSideInfo,
    serverInfo: FightdServerInfo,
  ): void {
    this._battleType = battleType;
    this.attackUser = attack.userInfo;
    this.defenceUser = defence.userInfo;
    this.attackGenerals = attack.generals;
    this.defenceGenerals = defence.generals;
    this.attackSoldiers = attack.soldiers;
    this.clearPlunderItems();
    this.clearRewardItems();
    EventManager.Instance.emit(EventConfig.BATTLE_RECEIVE_FIGHT_INFO, battleType, roomId, passwd, serverInfo);
  }

  @s2c<Game>()
  static rpc_client_sfight_user_fight_result(result: BattleResult, endReason: number, ext: string): void {
    EventManager.Instance.emit(EventConfig.BATTLE_RESULT_RECEIVE, result, endReason, ext);
  }

  @s2c<Game>()
  static rpc_client_sfight_fight_reward(items: RewardEntry[]): void {
    this.rewardItems = items;
  }

  @s2c<Game>()
  static rpc_client_fight_plunder(items: RewardEntry[]): void {
    this.plunderItems = items;
  }

  @s2c<Game>()
  static rpc_client_sfight_user_skip_fight_result(result: BattleResult): void {
    showSkippedResult(result);
  }

  /** The type of the battle that was announced last. */
  static get battleType(): BattleType | undefined {
    return this._battleType;
  }

  /** The player attacks, except in a tower defence. */
  static isOwnSide(side: FightSide | undefined, battleType = this._battleType): boolean {
    return (side === FightSide.SideAttack) !== (battleType === BattleType.DefensePavilion);
  }

  static getAttackUserInfo(): FightUserInfo | null {
    return this.attackUser;
  }

  static getDefenceUserInfo(): FightUserInfo | null {
    return this.defenceUser;
  }

  static getAttackGeneralDatas(): FightGeneralInfo[] {
    return this.attackGenerals;
  }

  static getDefenceGeneralDatas(): FightGeneralInfo[] {
    return this.defenceGenerals;
  }

  static getAttackSoldierDatas(): FightSoldierInfo[] {
    return this.attackSoldiers;
  }

  static getGeneralInfo(side: FightSide, gid: number): FightGeneralInfo | undefined {
    return (side === FightSide.SideAttack ? this.attackGenerals : this.defenceGenerals).find((general) => general.gid === gid);
  }

  /** Hands out the rewards, once. Merit is shown even when there is none. */
  static getResultItems(): RewardEntry[] {
    const items = this.rewardItems.filter(({ id, amount }) => amount !== 0 || id === ItemId.zhangong);
    this.clearRewardItems();
    return items;
  }

  static getPlunderItems(): RewardEntry[] {
    return this.plunderItems;
  }

  static clearRewardItems(): void {
    this.rewardItems = [];
  }

  static clearPlunderItems(): void {
    this.plunderItems = [];
  }

  /** The attackers of a tower defence's wave. */
  static defenceWarUpdateFight(generals: readonly FightGeneralInfo[], soldiers: readonly FightSoldierInfo[]): void {
    this.attackGenerals = [...generals];
    this.attackSoldiers = [...soldiers];
  }
}
