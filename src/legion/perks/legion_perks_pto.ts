import { ViewConfig } from "#core/catalogues/view_config";
import { facts } from "#core/data/facts";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { ViewManager } from "#core/views/view_manager";
import { claimableChests } from "#families/score_chests";
import { Mission_Type } from "#missions/mission_const";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { LegionHelpEntry, LegionHelpRequest, legionPerkCalls, LegionRedPackRecord } from "./schema";

type Calls = typeof legionPerkCalls;

/** Without a legion none of its dots is lit, whatever message comes late. */
export const setLegionDot = (path: string, on: boolean): void => setDot(path, on && !!GameConst.LEGION_ID);

/**
 * The half of `LegionPto` that keeps activity, gift, red packets and help; everybody reaches it through that class. As its
 * base it writes its state under its own name.
 */
export class LegionPerksPto {
  private static _active?: number;
  /** The activity has been told since the player last left a legion. */
  private static _isActiveTold = false;
  private static _giftBought?: number;
  private static _drawedActiveReward?: number[];
  private static _packIdList?: LegionRedPackRecord[];
  private static _redPackDailyCnt?: number;
  private static _helpInfoList?: LegionHelpRequest[];
  private static _helpItemList?: LegionHelpEntry[];

  @c2s("question") static rpc_server_legion_active_info: Send<Calls, "rpc_server_legion_active_info">;
  @c2s("question") static rpc_server_legion_active_drawed: Send<Calls, "rpc_server_legion_active_drawed">;
  @c2s() static rpc_server_legion_active_draw_reward: Send<Calls, "rpc_server_legion_active_draw_reward">;
  @c2s() static rpc_server_legion_active_buy_gift: Send<Calls, "rpc_server_legion_active_buy_gift">;
  @c2s() static rpc_server_legion_redpack_draw: Send<Calls, "rpc_server_legion_redpack_draw">;
  @c2s() static rpc_server_legion_help_send_help: Send<Calls, "rpc_server_legion_help_send_help">;
  @c2s("question") static rpc_server_legion_help_list: Send<Calls, "rpc_server_legion_help_list">;
  @c2s() static rpc_server_legion_help_do_help_all: Send<Calls, "rpc_server_legion_help_do_help_all">;
  @c2s() static rpc_server_legion_help_do_help: Send<Calls, "rpc_server_legion_help_do_help">;

  /** The player has left the legion: its packets and its calls for help are gone, and so are its offers. */
  static cleanPerks(): void {
    for (const path of [RedDotConfig.LEGION_BARGAIN, RedDotConfig.LEGION_SHOP]) setLegionDot(path, false);
    LegionPerksPto._isActiveTold = false;
    this.updatePackIdList([]);
    this.rpc_client_legion_help_info([]);
  }

  /** What the server has sent before the first status, or before that of a new legion, could not light its dot. */
  protected static checkPerkDots(): void {
    if (LegionPerksPto._isActiveTold) this.checkMissionGiftRed();
    this.checkRedPacketRed();
    this.updateHelpInfo();
  }

  // --- activity and gift --------------------------------------------------------------------------------------------

  /** Today's points. Like all values here they are absent until the server has sent them. */
  static get active(): number | undefined {
    return this._active;
  }
  /** 1 once today's gift has been bought. */
  static get giftBought(): number | undefined {
    return this._giftBought;
  }
  /** The thresholds whose boxes have been taken. */
  static get drawedActiveReward(): number[] | undefined {
    return this._drawedActiveReward;
  }

  /** What the boxes of the player's level hold, by their thresholds. */
  static getActiveBoxes(): Record<number, RewardMap> {
    const bands = TableManager.Instance.getTable(TableConfig.INFO_MISSION_MISC, Mission_Type.LEGION_TASK)?.target_reward;
    return Tools.getFloorValue(facts.playerLevel(), bands) ?? {};
  }

  /** There is enough activity for the gift's low price. */
  static isGiftDiscounted(): boolean {
    return (this._active ?? 0) >= TableManager.Instance.getTable(TableConfig.INFO_LEGION_MISC, 1)!.giftDiscountActive;
  }

  @s2c<Calls>()
  static rpc_client_legion_active_info(giftBought: number, active: number): void {
    LegionPerksPto._giftBought = giftBought;
    LegionPerksPto._active = active;
    LegionPerksPto._isActiveTold = true;
    EventManager.Instance.emit(EventConfig.LEGION_ACTIVE_INFO_UPDATE);
    this.checkMissionScoreRed();
    this.checkMissionGiftRed();
  }

  @s2c<Calls>()
  static rpc_client_legion_active_drawed(thresholds: number[]): void {
    LegionPerksPto._drawedActiveReward = thresholds;
    this.checkMissionScoreRed();
    EventManager.Instance.emit(EventConfig.LEGION_ACTIVE_REWARD_UPDATE);
  }

  /** The list of taken boxes tells all that this does. */
  @s2c<Calls>() static rpc_client_legion_active_draw_reward(): void {}

  @s2c<Calls>()
  static rpc_client_legion_active_buy_gift(result: number): void {
    if (result === 1) LegionPerksPto._giftBought = 1;
    EventManager.Instance.emit(EventConfig.LEGION_GIFT_UPDATE);
    this.checkMissionGiftRed();
  }

  static checkMissionScoreRed(): void {
    const { active: value, drawedActiveReward: took } = this;
    if (Tools.openLock(UnLockConfig.LEGION) || value === undefined || !took) return;
    const thresholds = Object.keys(this.getActiveBoxes()).map(Number);
    setLegionDot(RedDotConfig.LEGION_MISSION_SCORE, claimableChests(thresholds, { value, took }).length > 0);
  }

  static checkMissionGiftRed(): void {
    if (Tools.openLock(UnLockConfig.LEGION)) return;
    setLegionDot(RedDotConfig.LEGION_MISSION_GIFT, this.isGiftDiscounted() && this._giftBought === 0);
  }

  // --- red packets --------------------------------------------------------------------------------------------------

  /** The packets that wait; the first is opened next. */
  static get packIdList(): LegionRedPackRecord[] | undefined {
    return this._packIdList;
  }
  /** How many the player may still open today. */
  static get redPackDailyCnt(): number | undefined {
    return this._redPackDailyCnt;
  }

  static hasRedPacket(): boolean {
    return !!this._packIdList?.length && (this._redPackDailyCnt ?? 0) > 0;
  }

  @s2c<Calls>()
  static rpc_client_legion_redpack_list(left: number, packets: LegionRedPackRecord[]): void {
    LegionPerksPto._redPackDailyCnt = left;
    this.updatePackIdList(packets);
  }

  static updatePackIdList(packets: LegionRedPackRecord[]): void {
    LegionPerksPto._packIdList = packets;
    this.checkRedPacketRed();
    EventManager.Instance.emit(EventConfig.LEGION_RED_PACKET_UPDATE);
  }

  /** What an opened packet held comes as a gain of items, which shows it. One that could not be opened is dropped. */
  @s2c<Calls>()
  static rpc_client_legion_redpack_draw(packId: number, result: number): void {
    const views = ViewManager.Instance;
    views.closeIfOpen(ViewConfig.LEGION_RED_PACKET_OPEN);
    if (result === 1) return;
    const packets = this._packIdList ?? [];
    const player = packets.find((packet) => packet.packId === packId);
    if (player) this.updatePackIdList(packets.filter((packet) => packet !== player));
    void views.showView(ViewConfig.LEGION_RED_PACKET_RESULT, { player });
  }

  static checkRedPacketRed(): void {
    setLegionDot(RedDotConfig.LEGION_RED_PACKET, this.hasRedPacket());
  }

  // --- help with the forge ------------------------------------------------------------------------------------------

  /** The upgrades that wait for the player's help. */
  static get helpInfoList(): LegionHelpRequest[] | undefined {
    return this._helpInfoList;
  }

  /** The rows of the help screen. */
  static getHelpItemList(): LegionHelpEntry[] | undefined {
    return this._helpItemList;
  }

  static getHelpMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_HELP_MISC, 1)!;
  }

  static hesHelpInfo(): boolean {
    return !!this._helpInfoList?.length;
  }

  static needHelp(uid: number): boolean {
    return !!this._helpInfoList?.some((request) => request.uid === uid);
  }

  @s2c<Calls>()
  static rpc_client_legion_help_info(requests: LegionHelpRequest[]): void {
    LegionPerksPto._helpInfoList = requests;
    this.updateHelpInfo();
  }

  /** Shows whether anybody waits, and looks again when the first upgrade ends. */
  static updateHelpInfo(): void {
    if (!this._helpInfoList) return;
    withClock(LegionPerksPto.watchFirstEnd, LegionPerksPto);
    setLegionDot(RedDotConfig.LEGION_HELP, this.hesHelpInfo());
    EventManager.Instance.emit(EventConfig.LEGION_HELP_INFO_UPDATE);
  }

  private static watchFirstEnd(): void {
    const ends = this._helpInfoList!.map(({ endTime }) => endTime);
    const timers = GlobalSchedule.Instance;
    timers.unscheduleByRealTime(this.dropEndedRequests);
    if (ends.length) timers.scheduleOnceByRealTime(this.dropEndedRequests, Math.min(...ends) - ServerClock.serverTime);
  }

  private static dropEndedRequests(): void {
    LegionPerksPto._helpInfoList = LegionPerksPto._helpInfoList?.filter(({ endTime }) => endTime > ServerClock.serverTime);
    LegionPerksPto.updateHelpInfo();
  }

  @s2c<Calls>()
  static rpc_client_legion_help_list(entries: LegionHelpEntry[]): void {
    LegionPerksPto._helpItemList = entries;
    EventManager.Instance.emit(EventConfig.LEGION_HELP_ITEM_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_help_do_help_all(): void {
    this.rpc_server_legion_help_list();
  }
}
