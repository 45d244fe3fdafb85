import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { tapGuard } from "#engine/input/tap_guard";
import { ItemPto } from "#items/item_pto";
import { DrawFlow, DrawState, type Terms } from "../draw_flow";
import { MagicalPto } from "../weapons/magical_pto";
import type { MagicBoxPto } from "./magic_box_pto";
import type { BoxOpenResult } from "./schema";

/** Seconds at the plain speed. */
const BEAT = 0.5;
const REVEAL = 0.8;

const emit = (event: string, ...values: unknown[]): void => void EventManager.Instance.emit(event, ...values);

/** Not while something else has the player's attention. */
function sound(clip: string): void {
  if (!GameConst.IS_IN_BATTLE && ViewManager.Instance.canShowVsView) AudioManager.ins.playSound(clip);
}

/** Forging: the drum beats for the results, and the longer the better they are. */
export class OpenFlow extends DrawFlow<BoxOpenResult> {
  /** Beats still to come before the best result shows; below 0 before it is known. */
  private _num = -1;

  constructor(private readonly box: typeof MagicBoxPto) {
    super(box, {
      results: EventConfig.BOX_UPDATE,
      sold: EventConfig.SELL_BOX_ACT,
      changed: EventConfig.BOX_CHANGE,
      free: EventConfig.DRUM_ACTION_UPDATE,
      stopped: EventConfig.BOX_SETTING_UPDATE,
    });
  }

  protected get results(): BoxOpenResult[] {
    return this.box.mInfo;
  }
  protected set results(results) {
    this.box.mInfo = results;
  }

  protected isKnown({ openId }: BoxOpenResult): boolean {
    return !openId || !!MagicalPto.getMagicalById(openId);
  }

  protected terms(auto: boolean): Terms | undefined {
    const { box } = this;
    if (box.getBoxId() || (auto && this.stopsForTickets())) return undefined;
    return {
      item: box.boxOtherTabel!.boxItemId,
      count: auto && box.isTicked("dz") ? box.boxSetting!.openAmount : 1,
      speed: auto && box.isTicked("js") ? box.quaSpeed : 1,
    };
  }

  protected ask(count: number): void {
    this.box.rpc_server_mbox_open(count);
  }

  protected sell(indices: number[]): void {
    this.box.sellBox(indices);
  }

  protected sellUnconditionally(indices: number[]): void {
    this.box.rpc_server_mbox_uncondition_sell(indices);
  }

  protected move(): void {
    this._num = -1;
    this.beat();
  }

  private beat(): void {
    this.show("animation1", "tx_ui_dz_11");
    sound(AudioConfig.DRAW_CARD);
    this.after(BEAT / this.speed, () => this.afterBeat());
  }

  private afterBeat(): void {
    const { state, bestQuality, _starQua } = this.box;
    if (state === DrawState.CLICK) return this.beat();
    if (this._num < 0) this._num = bestQuality - _starQua;
    if (this._num-- > 0) return this.beat();
    emit(EventConfig.BOX_ITEM_ACT_UPDATE);
    this.show("animation2", this.box.getQuaActionName(bestQuality));
    this.enter(DrawState.END);
    this.after(REVEAL / this.speed, () => this.conclude());
  }

  override conclude(): void {
    sound(AudioConfig.BOX_OPEN);
    super.conclude();
  }

  protected pause(): void {
    TipsManager.Instance.showTips("满足条件，锻造委托已暂停");
  }

  protected offer(): void {
    const views = ViewManager.Instance;
    if (this.box.state !== DrawState.END || !views.canShowVsView) return;
    // Whoever has left the forge to a commission is about to tap on something else.
    if (this.box.isRepeat) tapGuard.changesByItself();
    void views.showView(ViewConfig.BOX_VS);
  }

  protected override afterSale(): void {
    // Who sells by hand does so in the comparison, which is still open.
    if (this.sellsAll) sound(AudioConfig.SELL_ITEM);
    else AudioManager.ins.playSound(AudioConfig.SELL_ITEM);
    super.afterSale();
  }

  protected override trace(step: string): void {
    console.log(`[magical] ${step}${this.box.state}`);
  }

  private stopsForTickets(): boolean {
    const ticket = ManeuverPto.misc!.itemId;
    const stops = this.box.isTicked("tzj") && ItemPto.getItemCounts(ticket) >= ManeuverPto.getChallengeMax();
    if (stops) TipsManager.Instance.showTips(`${ItemPto.getTable(ticket)?.name}已满，委托停止`);
    return stops;
  }

  /** A movement of the drum, and an effect upon it. */
  private show(movement: string, effect: string): void {
    emit(EventConfig.GAME_ACTION_PLAY, movement, 1, EffectType.SPINE, null, this.speed);
    emit(EventConfig.GAME_ACTION_PLAY, effect, 1, EffectType.ACTION, null, this.speed);
  }
}
