import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { WonItems } from "../won_items";

export interface DrawResultParams {
  items: RewardEntry[];
  /** The effect that reveals them. */
  eftUrl: string;
}

/** Seconds after which an effect that couldn't be loaded is no longer waited for. */
const PATIENCE = 5;

/** Plays an effect before a draw's rewards are shown. They are shown however the dialog ends. */
@component("WeeklyActResultView")
export class WeeklyActResultView extends BaseView {
  @BindView() nodeEft!: Node;

  private unshown: RewardEntry[] = [];
  private effect?: ActionEffect;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_GET_VIEW_INIT, this.closeView, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: DrawResultParams): void {
    super.initView(viewInfo, params);
    this.unshown.push(...params.items);
    this.effect?.destroy();
    this.effect = EffectManager.Instance.showEft(params.eftUrl, 1, this.handOver, EffectType.ACTION, this.nodeEft);
    this.unschedule(this.handOver);
    this.scheduleOnce(this.handOver, PATIENCE);
  }

  private readonly handOver = (): void => WonItems.show(this.unshown.splice(0));

  override onDisable(): void {
    super.onDisable();
    this.effect?.destroy();
    this.handOver();
  }
}
