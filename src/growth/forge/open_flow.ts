import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { MagicBoxPto, OpenBoxState } from "./magic_box_pto";

/** Seconds; the first two at the plain speed. */
const BEAT = 0.5;
const REVEAL = 0.8;
const BEFORE_SALE = 0.1;
const BEFORE_NEXT = 1.3;
/** After so many an answer is no longer waited for. */
const PATIENCE = 6;

const emit = (event: string, ...values: unknown[]): void => void EventManager.Instance.emit(event, ...values);
const trace = (step: string): void => console.log(`[magical] ${step}${MagicBoxPto.state}`);

/** Not while something else has the player's attention. */
function sound(clip: string): void {
  if (!GameConst.IS_IN_BATTLE && ViewManager.Instance.canShowVsView) AudioManager.ins.playSound(clip);
}

/**
 * Leads `MagicBoxPto.state` from the stroke of the drum to the player's decision, and round again while forging goes on by
 * itself. One step at most is due at any time, and every request has a deadline: so no two rounds overlap and none sticks.
 */
export class OpenFlow {
  private static _speed = 1;
  /** Beats still to come before the best result shows; below 0 before it is known. */
  private static _num = -1;
  private static due?: () => void;
  /** An answer has been given up, and may still come. */
  private static isOverdue = false;
  /** The sale that was asked for last is not the player's. */
  private static sellsAll = false;

  static begin(auto: boolean): boolean | undefined {
    trace("clickBox: ");
    if (MagicBoxPto.state !== OpenBoxState.WAIT) return undefined;
    if (MagicBoxPto.getBoxId() || (auto && this.stopsForTickets())) return false;
    const item = MagicBoxPto.boxOtherTabel!.boxItemId;
    const wanted = auto && MagicBoxPto.isTicked("dz") ? MagicBoxPto.boxSetting!.openAmount : 1;
    const count = Math.max(1, Math.min(wanted, ItemPto.getItemCounts(item)));
    const offersWay = !GameConst.IS_IN_BATTLE && !GameConst.IS_HOT_UPATE && !GameConst.IS_SYS_GUIDING;
    if (!ItemPto.checkItemEnough(item, count, offersWay)) return false;
    this._speed = auto && MagicBoxPto.isTicked("js") ? MagicBoxPto.quaSpeed : 1;
    this._num = -1;
    this.ask(OpenBoxState.CLICK);
    this.beat();
    MagicBoxPto.rpc_server_mbox_open(count);
    return true;
  }

  /** A sale or a swap is about to be asked for. */
  static decide(state: OpenBoxState): void {
    this.sellsAll = false;
    this.ask(state);
  }

  /** The server has said which results wait. */
  static onResults(): void {
    const { state, mInfo, isRepeat } = MagicBoxPto;
    if (state === OpenBoxState.CLICK) {
      if (!mInfo.length) return;
      MagicBoxPto.state = OpenBoxState.QUALITY;
      GlobalSchedule.Instance.unschedule(this.watchAnswer);
      if (isRepeat) this.autoSell();
    } else if (state === OpenBoxState.SELL) this.afterSale();
    else if (state === OpenBoxState.CHANGE) this.afterSwap();
    // They may have been decided on elsewhere while the line was down.
    else if (state !== OpenBoxState.WAIT && !mInfo.length) this.enter(OpenBoxState.WAIT);
    else if (this.isOverdue) {
      this.isOverdue = false;
      this.redraw();
    }
  }

  /** The request was refused or lost: the drum, or the result that waits, is the player's again. */
  static giveUp(): void {
    this.enter(OpenBoxState.WAIT);
    this.stop();
    this.redraw();
  }

  /** The server has sent its results again; if the drum still waits for some, the request was lost with the line. */
  static gameReconnect(): void {
    trace("gameReconnect: ");
    const { state, mInfo, isRepeat } = MagicBoxPto;
    if (state === OpenBoxState.CLICK) this.giveUp();
    else if (state === OpenBoxState.END) emit(EventConfig.BOX_UPDATE);
    else if (!isRepeat || state === OpenBoxState.SELL || state === OpenBoxState.CHANGE) return;
    else if (!mInfo.length) this.next();
    else {
      this.enter(state === OpenBoxState.QUALITY ? OpenBoxState.END : state);
      this.autoSell();
      this.actionEnd();
    }
  }

  private static beat(): void {
    this.show("animation1", "tx_ui_dz_11");
    sound(AudioConfig.DRAW_CARD);
    this.after(BEAT / this._speed, () => this.afterBeat());
  }

  private static afterBeat(): void {
    if (MagicBoxPto.state === OpenBoxState.CLICK) return this.beat();
    if (this._num < 0) this._num = MagicBoxPto.bestQuality - MagicBoxPto._starQua;
    if (this._num-- > 0) return this.beat();
    emit(EventConfig.BOX_ITEM_ACT_UPDATE);
    this.show("animation2", MagicBoxPto.getQuaActionName(MagicBoxPto.bestQuality));
    this.enter(OpenBoxState.END);
    this.after(REVEAL / this._speed, () => this.actionEnd());
  }

  private static actionEnd(): void {
    trace("actionEnd: ");
    sound(AudioConfig.BOX_OPEN);
    if (MagicBoxPto.isRepeat && !MagicBoxPto.isItemTure()) this.after(BEFORE_SALE, () => this.sellAll());
    else {
      if (MagicBoxPto.isRepeat) TipsManager.Instance.showTips("满足条件，锻造委托已暂停");
      const views = ViewManager.Instance;
      if (MagicBoxPto.state === OpenBoxState.END && views.canShowVsView) void views.showView(ViewConfig.BOX_VS);
    }
    emit(EventConfig.BOX_UPDATE);
  }

  /** Where some results are worth keeping, the others go at once. */
  private static autoSell(): void {
    const { mInfo } = MagicBoxPto;
    trace(`autoSell length:${mInfo.length}, stat: `);
    const kept = mInfo.filter((result) => MagicBoxPto.autoTrue(result));
    if (!kept.length) return;
    MagicBoxPto.mInfo = kept;
    MagicBoxPto.rpc_server_mbox_uncondition_sell(mInfo.filter((result) => !kept.includes(result)).map(({ index }) => index));
  }

  private static sellAll(): void {
    if (!MagicBoxPto.isRepeat) return;
    MagicBoxPto.sellBox(MagicBoxPto.mInfo.map(({ index }) => index));
    this.sellsAll = true;
  }

  private static afterSale(): void {
    this.enter(OpenBoxState.WAIT);
    sound(AudioConfig.SELL_ITEM);
    const isEmpty = !MagicBoxPto.mInfo.length;
    if (isEmpty) emit(EventConfig.SELL_BOX_ACT);
    // After a refused sale the next forging can't begin, which ends the commission; a reconnect meanwhile sells again.
    if (MagicBoxPto.isRepeat && (isEmpty || this.sellsAll)) this.after(BEFORE_NEXT, () => this.next());
    else if (isEmpty) emit(EventConfig.DRUM_ACTION_UPDATE);
    emit(EventConfig.BOX_UPDATE, "sell");
  }

  private static afterSwap(): void {
    this.enter(OpenBoxState.WAIT);
    emit(EventConfig.BOX_CHANGE);
    if (MagicBoxPto.mInfo.length) return;
    if (MagicBoxPto.isRepeat) this.next();
    else emit(EventConfig.DRUM_ACTION_UPDATE, true);
  }

  private static next(): void {
    if (MagicBoxPto.isRepeat && !MagicBoxPto.clickBox(true)) this.stop();
  }

  private static stop(): void {
    if (!MagicBoxPto.isRepeat) return;
    MagicBoxPto.isRepeat = false;
    emit(EventConfig.BOX_SETTING_UPDATE);
  }

  private static stopsForTickets(): boolean {
    const ticket = ManeuverPto.misc!.itemId;
    const stops = MagicBoxPto.isTicked("tzj") && ItemPto.getItemCounts(ticket) >= ManeuverPto.getChallengeMax();
    if (stops) TipsManager.Instance.showTips(`${ItemPto.getTable(ticket)?.name}已满，委托停止`);
    return stops;
  }

  /** What the former state waited for is void. */
  private static enter(state: OpenBoxState): void {
    MagicBoxPto.state = state;
    if (this.due) GlobalSchedule.Instance.unschedule(this.due);
    GlobalSchedule.Instance.unschedule(this.watchAnswer);
  }

  private static ask(state: OpenBoxState): void {
    this.enter(state);
    this.isOverdue = false;
    GlobalSchedule.Instance.scheduleOnce(this.watchAnswer, PATIENCE);
  }

  private static readonly watchAnswer = (): void => {
    this.isOverdue = true;
    this.giveUp();
  };

  private static after(seconds: number, step: () => void): void {
    if (this.due) GlobalSchedule.Instance.unschedule(this.due);
    GlobalSchedule.Instance.scheduleOnce((this.due = step), seconds);
  }

  private static redraw(): void {
    emit(EventConfig.BOX_UPDATE);
    emit(EventConfig.DRUM_ACTION_UPDATE);
  }

  /** A movement of the drum, and an effect upon it. */
  private static show(movement: string, effect: string): void {
    emit(EventConfig.GAME_ACTION_PLAY, movement, 1, EffectType.SPINE, null, this._speed);
    emit(EventConfig.GAME_ACTION_PLAY, effect, 1, EffectType.ACTION, null, this._speed);
  }
}
