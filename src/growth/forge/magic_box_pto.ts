import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { provideFacts } from "#core/data/facts";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ItemPto } from "#items/item_pto";
import { listed } from "#missions/mission_rules";
import { provideMissions } from "#missions/room_missions";
import { carried, counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import { NetName, NetworkManager } from "#net/network_manager";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { DrawState as OpenBoxState } from "../draw_flow";
import { MagicalPto } from "../weapons/magical_pto";
import { isWorthKeeping, parseTicks, type TickKey } from "./keep_filter";
import { OpenFlow } from "./open_flow";
import type { BoxGradeInfo, BoxOpenResult, BoxResults, BoxSettingInfo, magicBoxCalls, QualityItemAmount } from "./schema";

export { OpenBoxState };

type Calls = typeof magicBoxCalls;

/** What can be done about the forge's level. */
export enum UpType {
  /** An upgrade runs, and can be shortened. */
  SPEED = 0,
  /** It is over; asking the server brings the new level. */
  UP = 1,
  /** The next one has to be paid. */
  STAGE = 2,
  MAX = 3,
}

/** The advert that shortens an upgrade. */
export const SPEED_UP_AD = 1;

/** The player's forge table: its level, its settings and the results that wait. `OpenFlow` leads through each forging. */
export class MagicBoxPto {
  /** Nothing until the first message of the server. */
  static boxGrade?: BoxGradeInfo;
  static boxType?: UpType;
  static boxSetting?: BoxSettingInfo;
  static state: OpenBoxState = OpenBoxState.WAIT;
  /** Forging goes on by itself. */
  static isRepeat = false;
  /** The player may set that up. */
  static isOpenSetting = false;
  /** The buttons that the main screen's column shows now, so that guides find them. */
  static list: readonly { unLock?: string }[] = [];
  /** The results that wait, as the server sent them. */
  static mInfo: BoxOpenResult[] = [];
  /** The lowest quality that the forge yields at its level. */
  static _starQua: number = GeneralQuality.WHILE;
  private static _tickMap = new Map<string, string[]>();
  /** The settings that were sent, until the server tells them again: its yes may come first. */
  private static asked?: BoxSettingInfo;
  private static _quaItemAmountList: QualityItemAmount[] = [];
  private static readonly flow = new OpenFlow(MagicBoxPto);

  @c2s("question") static rpc_server_mbox_grade: Send<Calls, "rpc_server_mbox_grade">;
  @c2s() static rpc_server_mbox_upstage: Send<Calls, "rpc_server_mbox_upstage">;
  @c2s() static rpc_server_mbox_upgrade_accelerate: Send<Calls, "rpc_server_mbox_upgrade_accelerate">;
  @c2s() static rpc_server_mbox_setting: Send<Calls, "rpc_server_mbox_setting">;
  @c2s() static rpc_server_mbox_open: Send<Calls, "rpc_server_mbox_open">;
  @c2s() static rpc_server_mbox_sell: Send<Calls, "rpc_server_mbox_sell">;
  @c2s() static rpc_server_mbox_uncondition_sell: Send<Calls, "rpc_server_mbox_uncondition_sell">;
  @c2s() static rpc_server_mbox_swap: Send<Calls, "rpc_server_mbox_swap">;

  /** The forge's rules. */
  static get boxOtherTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_MAGIC_BOX_MISC, 1);
  }
  static getBoxLvTabel(grade: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_BOX_LV, grade);
  }

  // --- the level ----------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_mbox_grade(info: BoxGradeInfo): void {
    const timers = GlobalSchedule.Instance;
    const row = this.getBoxLvTabel(info.grade);
    if (!row) return;
    if (this.boxGrade && info.grade > this.boxGrade.grade) timers.scheduleOnce(this.celebrate, 0.4);
    this._starQua = row.qualityRate.find(([rate]) => rate > 0)?.[1] ?? GeneralQuality.WHILE;
    if (!this.boxGrade) EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.onItem, this);
    this.boxGrade = info;
    if (info.grade === this.boxOtherTabel?.maxGrade) this.boxType = UpType.MAX;
    else if (info.endTime > ServerClock.serverTime) this.boxType = UpType.SPEED;
    else this.boxType = info.stage === row.stage ? UpType.UP : UpType.STAGE;
    timers.unschedule(watchUpgrade);
    if (this.boxType === UpType.SPEED) timers.schedule(watchUpgrade, 1);
    this.updateBoxLvRed();
    this.updateFree();
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    if (Tools.openLock(UnLockConfig.DZT)) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    EventManager.Instance.emit(EventConfig.BOX_LV_UPDATE);
  }

  private static readonly celebrate = (): void => {
    AudioManager.ins.playSound(AudioConfig.OBJ_LEVEL_UP);
    EventManager.Instance.emit(EventConfig.GAME_ACTION_PLAY, "tx_ui_gu_shengji", 1, EffectType.ACTION);
  };

  private static onItem(id: number): void {
    const { speedUpItemId, upstageCostItemId } = this.boxOtherTabel ?? {};
    if (id === speedUpItemId || id === upstageCostItemId) this.updateBoxLvRed();
  }

  private static onFuncOpen(code: string): void {
    if (code === UnLockConfig.DZT) this.updateBoxLvRed();
  }

  /** Shows whether the running upgrade can be shortened, or the next one paid. */
  static updateBoxLvRed(): void {
    const { boxGrade, boxType, boxOtherTabel: rules } = this;
    if (!boxGrade || !rules || Tools.openLock(UnLockConfig.DZT)) return;
    const price = this.getBoxLvTabel(boxGrade.grade)?.costAmount ?? Infinity;
    const on =
      (boxType === UpType.SPEED && ItemPto.getItemCounts(rules.speedUpItemId) > 0) ||
      (boxType === UpType.STAGE && ItemPto.getItemCounts(rules.upstageCostItemId) >= price);
    setDot(RedDotConfig.BOX_LV, on);
  }

  /** Shows whether an advert can shorten it. */
  static updateFree(): void {
    const offered = this.boxType === UpType.SPEED && ClientConfig.isSupportAds;
    const on = offered && RewardAdHandler.getAdLeftPlayCnt(SPEED_UP_AD) > 0 && RewardAdHandler.getAdCdWithSec(SPEED_UP_AD) <= 0;
    setDot(RedDotConfig.BOX_FREE, on);
  }

  static boxGradeUp(): void {
    this.rpc_server_mbox_grade();
  }

  /** Starts the next upgrade if the player can pay it; answers whether it has asked. */
  static boxStageUp(): boolean {
    const price = this.getBoxLvTabel(this.boxGrade?.grade ?? 0)?.costAmount;
    const payable = price !== undefined && ItemPto.checkItemEnough(this.boxOtherTabel!.upstageCostItemId, price);
    if (payable) this.rpc_server_mbox_upstage();
    return payable;
  }

  /** Spends so many speed-up items. */
  static boxTimeClear(count: number): void {
    this.rpc_server_mbox_upgrade_accelerate(count);
  }

  @s2c<Calls>()
  static rpc_client_mbox_upstage(result: number): void {
    if (!result) TipsManager.Instance.showTips("升阶失败");
  }

  @s2c<Calls>()
  static rpc_client_mbox_upgrade_accelerate(result: number): void {
    TipsManager.Instance.showTips(result ? "加速成功" : "加速失败");
  }

  // --- the settings -------------------------------------------------------------------------------------------------

  /** Forging by itself begins with the server's yes. */
  static sendSetting(setting: BoxSettingInfo): void {
    this.asked = setting;
    this.rpc_server_mbox_setting(setting);
  }

  @s2c<Calls>()
  static rpc_client_mbox_setting(setting: BoxSettingInfo): void {
    if (!this.boxSetting) {
      EventManager.Instance.on(EventConfig.GAME_RECONNECT, this.flow.gameReconnect, this.flow);
      EventManager.Instance.on(EventConfig.PLAYED_ELSEWHERE, this.flow.stop, this.flow);
      EventManager.Instance.on(EventConfig.MAGICAL_ADD_MISSION, this.flow.onRecord, this.flow);
      // Not every server tells of a new weapon by itself; the whole list does as well.
      NetworkManager.getDispatch(NetName.DEFAULT).handled.on("rpc_client_magical_list", this.flow.onRecord, this.flow);
    }
    this.asked = undefined;
    this.boxSetting = { ...setting, qua: setting.qua || GeneralQuality.GREEN };
    this._tickMap = parseTicks(setting.extra);
    EventManager.Instance.emit(EventConfig.BOX_SETTING_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_mbox_setting_ret(result: number): void {
    if (!result) return;
    if (this.asked) this.rpc_client_mbox_setting(this.asked);
    this.isRepeat = !!this.clickBox(true);
    EventManager.Instance.emit(EventConfig.BOX_SETTING_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_mbox_setting_open(on: number): void {
    this.isOpenSetting = !!on;
    EventManager.Instance.emit(EventConfig.SETTING_OPEN);
  }

  static getTick(key: TickKey): string[] {
    return this._tickMap.get(key) ?? [];
  }
  static isTicked(key: TickKey, index = 0): boolean {
    return this.getTick(key)[index] === "1";
  }

  /** Each card that the player holds doubles the speed of forging by itself. */
  static get quaSpeed(): number {
    return 2 ** [YuekaPto.isOpenAct, YuekaPto.isOpenForever, YuekaPto.isOpenMonth].filter(Boolean).length;
  }

  // --- forging ------------------------------------------------------------------------------------------------------

  /** Begins a forging; true when it has begun, false when it can't, nothing while another one runs. */
  static clickBox(auto = false): boolean | undefined {
    return this.flow.begin(auto);
  }

  /** Sells results, by their `index`. */
  static sellBox(indices: number[]): void {
    this.flow.decide(OpenBoxState.SELL);
    this.rpc_server_mbox_sell(indices);
  }

  /** Puts a result to use; what it replaces becomes the result. */
  static changeItem(index: number): void {
    this.flow.decide(OpenBoxState.CHANGE);
    this.rpc_server_mbox_swap(index);
  }

  @s2c<Calls>()
  static rpc_client_mbox_info({ mis }: BoxResults): void {
    console.log(`[magical] rpc_client_mbox_info length:${this.mInfo.length}, stat: ${this.state}`);
    this.mInfo = mis;
    this.flow.onResults();
  }

  @s2c<Calls>()
  static rpc_client_mbox_open(count: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.BOX_OPEN_MISSION, count);
    else if (this.state === OpenBoxState.CLICK) this.flow.giveUp();
  }

  // What has been sold or taken shows in the next list of results.
  @s2c<Calls>() static rpc_client_mbox_sell(): void {}
  @s2c<Calls>() static rpc_client_mbox_swap(): void {}

  /** The effect that reveals a quality. */
  static getQuaActionName(quality: number): string {
    return `tx_ui_dz_${`${Math.min(quality, 10)}`.padStart(2, "0")}`;
  }

  // --- results ------------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_mbox_quality_item_amount(amounts: QualityItemAmount[]): void {
    this._quaItemAmountList = amounts;
    EventManager.Instance.emit(EventConfig.GET_GENERAL_MAGICAL_MISSION);
  }

  /** How many things of each kind and quality the player has obtained; empty until the server has said. */
  static getQuaItemAmountList(): QualityItemAmount[] {
    return this._quaItemAmountList;
  }

  /** The first result that waits. */
  static getBoxId(): BoxOpenResult | null {
    return this.mInfo.find(({ openId }) => openId) ?? null;
  }

  /** The result of the highest quality. */
  static getMaxBox(): BoxOpenResult | null {
    const best = this.bestQuality;
    return this.mInfo.find(({ openId }) => MagicalPto.getMagicalById(openId)?.qua === best) ?? null;
  }

  static get bestQuality(): number {
    return Math.max(1, ...this.mInfo.map(({ openId }) => MagicalPto.getMagicalById(openId)?.qua ?? 1));
  }

  /** The result meets the player's settings; without any, every one does. */
  static autoTrue(result: BoxOpenResult): boolean {
    return !this.boxSetting || isWorthKeeping(result, this.boxSetting.qua, (key) => this.getTick(key));
  }

  /** Some result does. */
  static isItemTure(): boolean {
    return this.mInfo.some((result) => this.autoTrue(result));
  }
}

/** Each second of an upgrade; once it is over the server is asked for the new level. */
function watchUpgrade(): void {
  const { boxGrade } = MagicBoxPto;
  if (boxGrade && boxGrade.endTime <= ServerClock.serverTime) MagicBoxPto.rpc_server_mbox_grade();
  MagicBoxPto.updateFree();
}

provideFacts({ forgeGrade: () => MagicBoxPto.boxGrade?.grade ?? 0 });

provideMissions({
  trackers: {
    BoxLvUpTemplate: follows(EventConfig.BOX_LV_UPDATE, () => MagicBoxPto.boxGrade?.grade),
    MagicBoxBuyTemplate: follows(EventConfig.BOX_LV_UPDATE, () => MagicBoxPto.boxGrade?.upStageGameCnt ?? 0),
    BoxSettingTemplate: follows(EventConfig.SETTING_OPEN, (mission) => (MagicBoxPto.isOpenSetting ? mission.getValue() : undefined)),
    GetMagicalOrGeneralTemplate: follows(EventConfig.GET_GENERAL_MAGICAL_MISSION, (mission) => {
      const { itemType: kinds, qua: least = 0 } = mission.getConfig().extraData ?? {};
      const wanted = MagicBoxPto.getQuaItemAmountList().filter(({ itemType, qua }) => listed(kinds).includes(itemType) && qua >= least);
      return wanted.reduce((sum, { amount }) => sum + amount, 0);
    }),
    OpenBoxTemplate: counts(EventConfig.BOX_OPEN_MISSION, carried),
    SellGoldTemplate: counts<RewardEntry[]>(EventConfig.BOX_SELL_JINBI_MISSION, (items, mission) =>
      items.reduce((sum, { id, amount }) => (id === mission.getKey() ? sum + amount : sum), 0),
    ),
  },
});
