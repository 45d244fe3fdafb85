/*
 * Adapts the shared drawing flow to talents: it supplies the cost, batch size and speed, sends the
 * requests and announces the stages as events. The waiting results and the state live on
 * `TalentPto`, which owns the one flow and passes server messages on to it. Only the type of
 * `TalentPto` is imported here, so the object itself comes in through the constructor.
 */
import { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { DrawFlow, DrawState, type Terms } from "../draw_flow";
import type { TalentDrawResult } from "./schema";
import type { TalentPto } from "./talent_pto";

/** Seconds of a step of the animation. */
const STEP = 1.1;

const emit = (event: string, ...values: unknown[]): void => void EventManager.Instance.emit(event, ...values);

/** Comprehending: the animation goes on step by step, and ends with the one in which the results come. */
export class TalentFlow extends DrawFlow<TalentDrawResult> {
  constructor(private readonly pto: typeof TalentPto) {
    super(pto, {
      results: EventConfig.TALENT_ITEM_SHOW,
      sold: EventConfig.TALENT_SELL_ACT,
      changed: EventConfig.TALENT_CHANGE,
      free: EventConfig.TALENT_CLICK,
      stopped: EventConfig.TALENT_SETTING_UPDATE,
    });
  }

  protected get results(): TalentDrawResult[] {
    return this.pto.retInfo;
  }
  protected set results(results) {
    this.pto.retInfo = results;
  }

  /**
   * A result carries just the id of its talent, whose record comes in another message. Without an
   * id there is nothing to wait for.
   */
  protected isKnown({ openId }: TalentDrawResult): boolean {
    return !openId || !!this.pto.getTalentInfo(openId);
  }

  /**
   * Batches and higher speed need both the automatic mode and their tick. An amount of 0 or
   * missing settings fall back to 1.
   */
  protected terms(auto: boolean): Terms {
    const { pto } = this;
    return {
      item: pto.talentMisc.actTalentCost,
      count: (auto && pto.getTick("dz")[0] && pto.tSetting?.amount) || 1,
      speed: auto && pto.getTick("js")[0] ? pto.quaSpeed : 1,
    };
  }

  /**
   * The pause mark is cleared first, so a new round does not start as already met.
   */
  protected ask(count: number): void {
    this.pto.isEought = false;
    this.pto.rpc_server_talent_draw(count);
  }

  /**
   * Goes through `TalentPto.sellTalent`, which also moves the flow to its selling state; the
   * unconditional sale below sends its request alone.
   */
  protected sell(indices: number[]): void {
    this.pto.sellTalent(indices);
  }

  protected sellUnconditionally(indices: number[]): void {
    this.pto.rpc_server_talent_uncondition_sell(indices);
  }

  /**
   * Plays one step and calls itself until the state is QUALITY, then concludes. A step lasts 1.1
   * seconds, or 0.55 at speed 2, so results that come midway wait for its end.
   */
  move(): void {
    emit(EventConfig.TALENT_ACT_UPDATE, "tx_ui_tf_chou", 1, EffectType.ACTION, null, this.speed);
    this.after(STEP / this.speed, () => (this.pto.state === DrawState.QUALITY ? this.conclude() : this.move()));
  }

  protected pause(): void {
    this.pto.isEought = true;
    setDot(RedDotConfig.TALENT_RED, true);
    emit(EventConfig.TALENT_AUTO_UPDATE);
    TipsManager.Instance.showTips("满足条件，自动领悟已暂停");
  }

  protected offer(): void {
    // By hand, results that offer no talent leave nothing to decide, so the flow goes back to
    // waiting.
    if (!this.pto.isRepeat && !this.pto.getDrawTalentId()) this.enter(DrawState.WAIT);
    if (ViewManager.Instance.checkIsInTalent()) emit(EventConfig.TALENT_VS_UPDATE);
  }

  protected override next(): void {
    super.next();
    emit(EventConfig.TALENT_AUTO_UPDATE);
  }
}
