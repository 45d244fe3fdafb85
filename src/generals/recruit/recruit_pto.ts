import { rewardsToArray } from "#core/data/map_tools";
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
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { carried, counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RECRUIT_AD, type recruitCalls, type RecruitInfo } from "./schema";

type Calls = typeof recruitCalls;

const DRAWS = [1, 10];
/** Seconds after which the answer to a wish list is taken for lost. */
const PATIENCE = 10;

/** The pools that generals are drawn from. What a draw brings comes as an item notice. */
export class RecruitPto {
  /** The pool of the last draw. */
  static recruitId = 1;

  private static _recuitInfos?: RecruitInfo[];
  private static _initEventsFlag = false;
  /** The wish lists that the server has not answered yet, oldest first, each with the one that holds if it is refused. */
  private static unsaved: { recruitId: number; slots: number[]; former: number[]; since: number }[] = [];

  @c2s("question") static rpc_server_recruit_info: Send<Calls, "rpc_server_recruit_info">;
  @c2s() static rpc_server_recruit: Send<Calls, "rpc_server_recruit">;
  @c2s() static rpc_server_recruit_wish_list: Send<Calls, "rpc_server_recruit_wish_list">;
  @c2s() static rpc_server_recruit_count_reward: Send<Calls, "rpc_server_recruit_count_reward">;

  static get recuitInfos(): RecruitInfo[] | undefined {
    return this._recuitInfos;
  }
  static getRecuitInfo(recruitId: number): RecruitInfo | undefined {
    return this._recuitInfos?.find((info) => info.recruitId === recruitId);
  }
  static checkSingleFree(recruitId: number): boolean {
    return this.getRecuitInfo(recruitId)?.isUseFree === 0;
  }

  /** The red dot of a draw button; it lies outside the main screen's tree. */
  static getRedConfig(recruitId: number, count: number): string {
    return `${RedDotConfig.RECRUIT_ONLY}|${recruitId}|${count}`;
  }
  static getTapRed(recruitId: number): string {
    return `${RedDotConfig.RECRUIT}|${recruitId}`;
  }

  static getTable(recruitId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_RECRUIT, recruitId);
  }
  /** Of so many draws; nothing for an unknown pool. */
  static getCost(recruitId: number, count: number): RewardEntry | undefined {
    const [cost] = rewardsToArray(this.getTable(recruitId)?.cost);
    return cost && { id: cost.id, amount: cost.amount * count };
  }
  /** The row of the count reward that comes next. */
  static getCountReward({ isInCir, getCountRewardId }: RecruitInfo) {
    const name = isInCir ? TableConfig.INFO_RECRUIT_AWARD_CIRCULATE : TableConfig.INFO_RECRUIT_AWARD;
    return TableManager.Instance.getTable(name, getCountRewardId);
  }

  /** Whether so many draws are free or can be paid; with `prompt`, a player who lacks tokens is led to them. */
  static canDraw(recruitId: number, count: number, prompt: boolean): boolean {
    const cost = this.getCost(recruitId, count);
    return (count === 1 && this.checkSingleFree(recruitId)) || (!!cost && ItemPto.checkItemEnough(cost.id, cost.amount, prompt));
  }

  static sendPto(): void {
    this.rpc_server_recruit_info();
  }

  /** The list holds at once, until the server refuses it. */
  static setWish(recruitId: number, slots: readonly number[]): void {
    const info = this.getRecuitInfo(recruitId);
    if (!info) return;
    const now = ServerClock.serverTime;
    this.unsaved = this.unsaved.filter(({ since }) => now - since < PATIENCE);
    this.unsaved.push({ recruitId, slots: [...slots], former: info.wishList, since: now });
    info.wishList = [...slots];
    this.rpc_server_recruit_wish_list(recruitId, info.wishList);
  }

  @s2c<Calls>()
  static rpc_client_recruit_info(infos: RecruitInfo[]): void {
    this._recuitInfos = infos;
    if (!this._initEventsFlag) this.initEvents(infos);
    for (const { recruitId } of infos) for (const count of DRAWS) this.updateDrawRed(recruitId, count);
    const [first] = infos;
    if (first) {
      const reward = this.getCountReward(first);
      if (reward) setDot(RedDotConfig.RECRUIT_AWARD, first.recruitCount >= reward.recruitCount);
      setDot(RedDotConfig.RECRUIT_WISH, first.wishList.includes(0));
    }
    EventManager.Instance.emit(EventConfig.UPDATE_RECRUIT_INFO);
  }

  @s2c<Calls>()
  static rpc_client_recruit(count: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.RECRUIT_SUCCESS_MISSION, count);
  }

  @s2c<Calls>()
  static rpc_client_recruit_wish_list(result: number): void {
    const sent = this.unsaved.shift();
    if (!sent) return;
    const held = result === 1 ? sent.slots : sent.former;
    const newer = this.unsaved.find(({ recruitId }) => recruitId === sent.recruitId);
    // The player only hears what has become of the newest list.
    if (newer) return void (newer.former = held);
    const info = this.getRecuitInfo(sent.recruitId);
    if (info) info.wishList = held;
    if (result !== 1) TipsManager.Instance.showTips("心愿单保存失败");
    else if (!held.includes(0)) TipsManager.Instance.showTips("心愿成功启用");
    EventManager.Instance.emit(EventConfig.RECRUIT_WISH_UPDATE);
  }

  /** The items come as a notice, the new count with the next state. */
  @s2c<Calls>()
  static rpc_client_recruit_count_reward(): void {}

  private static initEvents(infos: readonly RecruitInfo[]): void {
    this._initEventsFlag = true;
    for (const { recruitId } of infos) {
      for (const path of [this.getTapRed(recruitId), ...DRAWS.map((count) => this.getRedConfig(recruitId, count))])
        RedDotManager.Instance.insertNode(path);
    }
    EventManager.Instance.on(EventConfig.CROSS_DAY, this.sendPto, this);
    EventManager.Instance.on(EventConfig.ITEM_INCREASE, this.onItemIncrease, this);
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateAdRed, this);
    this.updateAdRed();
  }

  private static updateDrawRed(recruitId: number, count: number): void {
    if (Tools.openLock(UnLockConfig.DJ) || !this.getTable(recruitId)) return;
    if (count === 1) setDot(RedDotConfig.RECRUIT_FREE, this.checkSingleFree(recruitId));
    setDot(this.getRedConfig(recruitId, count), this.canDraw(recruitId, count, false));
  }

  /** New tokens only light buttons; it is the next state that darkens them. */
  private static onItemIncrease(itemIds: readonly number[]): void {
    if (!ViewManager.Instance.getView("RecruitView")) return;
    for (const { recruitId } of this._recuitInfos ?? []) {
      if (!itemIds.includes(this.getCost(recruitId, 1)?.id ?? 0)) continue;
      for (const count of DRAWS)
        if (!RedDotManager.Instance.isRedDot(this.getRedConfig(recruitId, count))) this.updateDrawRed(recruitId, count);
    }
  }

  private static updateAdRed(): void {
    if (!ClientConfig.isSupportAds) return;
    setDot(RedDotConfig.RECRUIT_AD, !!RewardAdHandler.getAdInfoById(RECRUIT_AD) && RewardAdHandler.checkAdCanPlay(RECRUIT_AD));
  }
}

provideMissions({ trackers: { RecruitCntTemplate: counts(EventConfig.RECRUIT_SUCCESS_MISSION, carried) } });
