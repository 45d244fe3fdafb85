import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewManager } from "#core/views/view_manager";
import { provideFacts } from "#core/data/facts";
import { ItemPto } from "#items/item_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { offerComparison } from "./comparison";
import { MagicalPto } from "./weapons/magical_pto";
import type { BoxGradeInfo, BoxOpenResult, BoxResults, magicBoxCalls } from "./schema";

type Calls = typeof magicBoxCalls;

/** How far the current forging has come. */
export enum OpenBoxState {
  WAIT = 0,
  /** Asked for; the drum beats until the results are there. */
  CLICK = 1,
  /** The results are there; the better they are, the longer the drum keeps the player in suspense. */
  QUALITY = 2,
  /** Revealed; the player decides. */
  END = 3,
  SELL = 4,
  CHANGE = 5,
}

const BEAT = 0.5;
const REVEAL = 0.8;

/** The player's forge table: the drum of the main screen turns forge items into divine weapons. */
export class MagicBoxPto {
  /** Nothing until the first message of the server. */
  static boxGrade?: BoxGradeInfo;
  static state = OpenBoxState.WAIT;
  /** Forging goes on by itself. */
  static isRepeat = false;
  /** The player may set that up. */
  static isOpenSetting = false;
  /** The buttons that the main screen's column shows now, so that guides find them. */
  static list: readonly { unLock?: string }[] = [];
  /** The results that wait, as the server sent them. */
  static mInfo: BoxOpenResult[] = [];
  /** Beats still to come before the best result shows; below 0 before it is known. */
  private static suspense = -1;

  @c2s() static rpc_server_mbox_grade: Send<Calls, "rpc_server_mbox_grade">;
  @c2s() static rpc_server_mbox_open: Send<Calls, "rpc_server_mbox_open">;
  @c2s() static rpc_server_mbox_sell: Send<Calls, "rpc_server_mbox_sell">;
  @c2s() static rpc_server_mbox_swap: Send<Calls, "rpc_server_mbox_swap">;

  /** The forge's rules. */
  static get boxOtherTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_MAGIC_BOX_MISC, 1);
  }
  static getBoxLvTabel(grade: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_BOX_LV, grade);
  }

  @s2c<Calls>()
  static rpc_client_mbox_grade(info: BoxGradeInfo): void {
    const risen = !!this.boxGrade && info.grade > this.boxGrade.grade;
    this.boxGrade = info;
    if (risen) {
      AudioManager.ins.playSound(AudioConfig.OBJ_LEVEL_UP);
      this.show("tx_ui_shengji", EffectType.ACTION);
    }
    this.updateBoxLvRed();
    EventManager.Instance.emit(EventConfig.BOX_LV_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_mbox_setting_open(on: number): void {
    this.isOpenSetting = on === 1;
    EventManager.Instance.emit(EventConfig.SETTING_OPEN);
  }

  /** Shows whether the running upgrade can be shortened, or the next one paid. */
  static updateBoxLvRed(): void {
    const { boxGrade, boxOtherTabel: rules } = this;
    if (!boxGrade || !rules || Tools.openLock(UnLockConfig.DZT)) return;
    const { costAmount, stage } = this.getBoxLvTabel(boxGrade.grade) ?? {};
    const running = boxGrade.endTime > ServerClock.serverTime;
    const payable = boxGrade.stage !== stage && costAmount !== undefined && ItemPto.getItemCounts(rules.upstageCostItemId) >= costAmount;
    const on = boxGrade.grade < rules.maxGrade && (running ? ItemPto.getItemCounts(rules.speedUpItemId) > 0 : payable);
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.BOX_LV, on ? 1 : 0);
  }

  // --- forging ------------------------------------------------------------------------------------------------------

  /** Begins a forging; true when it has begun, false when forge items are short, nothing while another one runs. */
  static clickBox(_auto = false): boolean | undefined {
    if (this.state !== OpenBoxState.WAIT) return undefined;
    const { IS_IN_BATTLE, IS_HOT_UPATE, IS_SYS_GUIDING } = GameConst;
    const offersWay = !IS_IN_BATTLE && !IS_HOT_UPATE && !IS_SYS_GUIDING;
    if (!ItemPto.checkItemEnough(this.boxOtherTabel!.boxItemId, 1, offersWay)) return false;
    this.state = OpenBoxState.CLICK;
    EventManager.Instance.on(EventConfig.GAME_RECONNECT, this.gameReconnect, this);
    this.beat();
    this.rpc_server_mbox_open(1);
    return true;
  }

  private static readonly beat = (): void => {
    this.show("animation1", EffectType.SPINE);
    this.show("tx_ui_dz_11", EffectType.ACTION);
    this.sound(AudioConfig.DRAW_CARD);
    GlobalSchedule.Instance.scheduleOnce(this.afterBeat, BEAT);
  };

  private static readonly afterBeat = (): void => {
    if (this.state === OpenBoxState.CLICK) return this.beat();
    EventManager.Instance.off(EventConfig.GAME_RECONNECT, this.gameReconnect, this);
    if (this.state !== OpenBoxState.QUALITY) return;
    if (this.suspense < 0) this.suspense = this.bestQuality - this.lowestQuality;
    if (this.suspense <= 0) return this.reveal();
    this.suspense--;
    this.beat();
  };

  private static reveal(): void {
    this.suspense = -1;
    EventManager.Instance.emit(EventConfig.BOX_ITEM_ACT_UPDATE);
    this.show("animation2", EffectType.SPINE);
    this.show(this.getQuaActionName(this.bestQuality), EffectType.ACTION);
    this.state = OpenBoxState.END;
    GlobalSchedule.Instance.scheduleOnce(this.end, REVEAL);
  }

  private static readonly end = (): void => {
    this.sound(AudioConfig.BOX_OPEN);
    if (this.state === OpenBoxState.END && ViewManager.Instance.canShowVsView) offerComparison();
    EventManager.Instance.emit(EventConfig.BOX_UPDATE);
  };

  /** The effect that reveals a quality. */
  static getQuaActionName(quality: number): string {
    return `tx_ui_dz_${`${Math.min(quality, 10)}`.padStart(2, "0")}`;
  }

  @s2c<Calls>()
  static rpc_client_mbox_info({ mis }: BoxResults): void {
    this.mInfo = mis;
    const { state } = this;
    const events = EventManager.Instance;
    if (state === OpenBoxState.CLICK && mis.length) this.state = OpenBoxState.QUALITY;
    // The results may have been decided on elsewhere while the line was down.
    else if ((state === OpenBoxState.QUALITY || state === OpenBoxState.END) && !mis.length) this.state = OpenBoxState.WAIT;
    else if (state === OpenBoxState.SELL) {
      this.state = OpenBoxState.WAIT;
      this.sound(AudioConfig.SELL_ITEM);
      if (!mis.length) {
        events.emit(EventConfig.SELL_BOX_ACT);
        events.emit(EventConfig.DRUM_ACTION_UPDATE);
      }
      events.emit(EventConfig.BOX_UPDATE, "sell");
    } else if (state === OpenBoxState.CHANGE) {
      this.state = OpenBoxState.WAIT;
      events.emit(EventConfig.BOX_CHANGE);
      if (!mis.length) events.emit(EventConfig.DRUM_ACTION_UPDATE, true);
    }
  }

  /** The server had no forge items to take: the drum may be struck again. */
  @s2c<Calls>()
  static rpc_client_mbox_open(count: number, result: number): void {
    if (result === 1) return void EventManager.Instance.emit(EventConfig.BOX_OPEN_MISSION, count);
    this.giveUp();
  }

  /** The server has sent its results again; if the drum still waits for some, the request was lost with the line. */
  static gameReconnect(): void {
    this.giveUp();
  }

  private static giveUp(): void {
    if (this.state !== OpenBoxState.CLICK) return;
    this.state = OpenBoxState.WAIT;
    EventManager.Instance.emit(EventConfig.DRUM_ACTION_UPDATE);
  }

  /** Sells results, by their `index`. */
  static sellBox(indices: number[]): void {
    this.state = OpenBoxState.SELL;
    this.rpc_server_mbox_sell(indices);
  }

  /** Puts a result to use; what it replaces becomes the result. */
  static changeItem(index: number): void {
    this.state = OpenBoxState.CHANGE;
    this.rpc_server_mbox_swap(index);
  }

  // --- results ------------------------------------------------------------------------------------------------------

  /** How many things of each kind and quality the player has obtained; empty until the server has said. */
  static quaItemAmounts: { itemType: string; qua: number; amount: number }[] = [];
  static getQuaItemAmountList() {
    return this.quaItemAmounts;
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

  /** Some result is worth keeping; without the player's rules for that every one is. */
  static isItemTure(): boolean {
    return this.mInfo.length > 0;
  }

  private static get bestQuality(): number {
    return Math.max(1, ...this.mInfo.map(({ openId }) => MagicalPto.getMagicalById(openId)?.qua ?? 1));
  }
  /** What the forge yields at least. */
  private static get lowestQuality(): number {
    const rates = this.getBoxLvTabel(this.boxGrade?.grade ?? 1)?.qualityRate ?? [];
    return rates.find(([rate]) => rate > 0)?.[1] ?? 1;
  }

  private static show(name: string, kind: EffectType): void {
    EventManager.Instance.emit(EventConfig.GAME_ACTION_PLAY, name, 1, kind, null, 1);
  }
  /** Not while something else has the player's attention. */
  private static sound(clip: string): void {
    if (!GameConst.IS_IN_BATTLE && ViewManager.Instance.canShowVsView) AudioManager.ins.playSound(clip);
  }
}

provideFacts({ forgeGrade: () => MagicBoxPto.boxGrade?.grade ?? 0 });
