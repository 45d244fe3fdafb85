/*
 * Prepares the battle screen for each fight, shakes it on demand and switches the layers lying
 * over the map. Loading finds two effect layers inside the fight layer, and initBattle hands them
 * to BattleEffectManager along with the kind of battle, so loading has to come first. The kind is
 * also remembered, because it decides which layer returns when the statistics close.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { drawApart } from "#engine/drawing/draw_order";
import { Skeleton } from "#engine/motion/skeleton";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { random } from "#engine/time/time";
import { BattleType } from "../battle_const";
import { BattleEffectManager } from "../shows/battle_effect_manager";

const JOLTS = 8;
const JOLT_REACH = 10;

/** The screen of a battle: the map with all that lies over it. It stays open through a chain of fights. */
@component("BattleView")
export class BattleView extends BaseView {
  static ins?: BattleView;

  @BindView(SpriteExtends) spBg!: SpriteExtends;
  @BindView() fightLayer!: Node;
  @BindView() overLayer!: Node;
  @BindView() legionBrawlOverView!: Node;
  @BindView() overStatView!: Node;
  @BindView() spDropArea!: Node;

  private bottomEffectLayer!: Node;
  private topEffectLayer!: Node;
  private shakeTime = 0;
  private battleType?: BattleType;

  override onLoad(): void {
    super.onLoad();
    this.bottomEffectLayer = this.fightLayer.childByName("bottomEffectLayer")!;
    this.topEffectLayer = this.fightLayer.childByName("topEffectLayer")!;
    // Effects come and go in every frame; the bars around the map needn't be gathered anew for that.
    drawApart(this.fightLayer);
    BattleView.ins = this;
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.BATTLE_SHOW_OVER_STATISTICS, this.showOverStatView, this);
    EventManager.Instance.on(EventConfig.BATTLE_HIDE_OVER_STATISTICS, this.hideOverStatView, this);
  }

  override onDestroy(): void {
    // A newer view may have put itself into ins before this one is destroyed; its entry must stay.
    if (BattleView.ins === this) BattleView.ins = undefined;
  }

  initBattle(battleType: BattleType, mapId: number): void {
    this.battleType = battleType;
    this.spBg.loadSpriteFrame(`battle/map/bg_combat_scene${mapId}`);
    BattleEffectManager.ins.initBattle(battleType, this.bottomEffectLayer, this.topEffectLayer);
    if (battleType === BattleType.DefensePavilion) this.changeDropInstructView(false);
    // Statistics left open by the previous fight would otherwise cover the new one.
    this.overStatView.active = false;
  }

  changeDropInstructView(show: boolean): void {
    this.spDropArea.active = show;
    if (show) this.spDropArea.getComponent(Skeleton)!.play("newAnimation", true);
  }

  /** Shakes the screen; a shake that is still running begins again. */
  onBattleFullVectory(): void {
    this.shakeTime = 0;
    this.unschedule(this.setShakePos);
    this.setShakePos();
    // One jolt has just run directly. The timer adds a first run and JOLTS - 2 = 6 repeats, eight
    // in all; with fewer, the last jolt, which recentres the node, would not come.
    this.schedule(this.setShakePos, 0.05, JOLTS - 2);
  }

  /**
   * Kept as an arrow function in a field, so that schedule and unschedule receive the same
   * function and `this` stays bound.
   */
  readonly setShakePos = (): void => {
    // Ranges from -10 to 10: a random 0.75 gives 0.5 * 10 = 5.
    const jolt = (): number => (random() * 2 - 1) * JOLT_REACH;
    const last = ++this.shakeTime >= JOLTS;
    if (last) this.shakeTime = 0;
    // The move takes 0.03, less than the 0.05 between jolts, so it can end before the next one
    // begins.
    const motion = tween(this.node).to(0.03, { x: jolt(), y: jolt() });
    if (last) motion.call(() => this.node.setPosition(0, 0));
    motion.start();
  };

  showOverStatView(): void {
    this.overStatView.active = true;
    this.overLayer.active = this.legionBrawlOverView.active = false;
  }

  hideOverStatView(): void {
    this.overStatView.active = false;
    // Just one of the two layers hidden by showOverStatView comes back. Without a battle type it
    // is overLayer.
    (this.battleType === BattleType.LegionBrawl ? this.legionBrawlOverView : this.overLayer).active = true;
  }
}
