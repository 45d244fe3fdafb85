/*
 * Plays a draw from its answer to its rewards, over ten lanterns and a bar of target boxes that
 * are filled from ActTalentPto. A draw brings two events: the items won, which keepWon stores, and
 * the indexes hit, which start the run in showResult. The run lights some lanterns, reveals the
 * hits and ends in settle, which calls the inherited endShow. While isAnimating is set, neither
 * event starts a second run or a timer. The items have to come before the hits, because showResult
 * does nothing while won is empty.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Animation } from "#engine/motion/animation";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { skipsAnimation } from "#families/draw_face";
import { ChestBarFace } from "#families/score_chests";
import { ItemPto } from "#items/item_pto";
import { PATIENCE } from "#net/await_answer";
import { type EventDraw, EventDrawView } from "../events/event_draw_view";
import { shuffled } from "../shuffled";
import { ActTalenRewardBox } from "./act_talen_reward_box";
import { ActTalentPto } from "./act_talent_pto";
import { ActTalentReward } from "./act_talent_reward";

/** So many lanterns light up in turn, each for a step's seconds; then those that were hit shine for a while. */
const [LIGHTS, STEP, SHINE] = [5, 0.15, 1.2];
/** The number of the light over the censer, by the best quality won. */
const EFFECTS: Readonly<Record<number, number>> = { 2: 1, 3: 2, 4: 3, 5: 4, 8: 5 };

/** The prayer draw's own tab: ten rewards on sky lanterns, the bar of target boxes, and the draw buttons. */
@component("ActTalentView")
export class ActTalentView extends EventDrawView {
  /** Holds the cells "reward1" to "reward10". */
  @BindView() nodeGrid!: Node;
  @BindView(ChestBarFace) nodeChests!: ChestBarFace;
  @BindView(SpriteExtends) iconScore!: SpriteExtends;
  @BindView(Label) lblTips!: Label;
  @BindView(Animation) shakeEft!: Animation;
  @BindView() nodeEft!: Node;

  private qualityEffect?: ActionEffect;

  /**
   * The children's order is what counts: a cell's index here is its index in drawWeight and in the
   * hits of an answer.
   */
  private get cells(): ActTalentReward[] {
    return this.nodeGrid.children.map((node) => node.getComponent(ActTalentReward)!);
  }

  protected describe(): EventDraw {
    // The defaults let the tab be described before the configuration is there, with item 0 and no
    // odds.
    const { actItemId = 0, drawShowWeight: weightList = [] } = ActTalentPto.actCfg ?? {};
    return {
      itemId: actItemId,
      // As a function it reads taInfo anew at each call, so an end that is moved while the tab is
      // open is seen.
      endTime: () => ActTalentPto.taInfo?.endTs ?? 0,
      dots: [RedDotConfig.ACT_TALENT_DO_1, RedDotConfig.ACT_TALENT_DO_10],
      odds: { weightList, extraReward: null, title: "font_weekly_06", titleAtlas: UrlConfig.ACT_TALENT_ATLAS, str: "祈福" },
      answer: "rpc_client_draw_act_draw",
    };
  }

  protected send(count: number): void {
    ActTalentPto.rpc_server_draw_act_draw(count, ActTalentPto.ver);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.ACT_TALENT_UPDATE_INFO, this.showBoxes, this);
    events.on(EventConfig.ACT_TALENT_UPDATE_AMOUNT, this.showBoxes, this);
    events.on(EventConfig.ACT_TALENT_ITEM_RESULT, this.keepWon, this);
    events.on(EventConfig.ACT_TALENT_DRAW_RESULT, this.showResult, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    const { actItemId = 0, drawWeight = [] } = ActTalentPto.actCfg ?? {};
    for (const [i, cell] of this.cells.entries()) {
      // With eight entries in drawWeight, cells 8 and 9 would be hidden; light and settle then
      // pass over them.
      cell.node.active = i < drawWeight.length;
      if (cell.node.active) cell.updateData(drawWeight[i]!);
    }
    this.iconScore.loadSpriteFrame(UrlConfig.getItemIconById(actItemId));
    this.lblTips.text = `活动结束时，清空${ItemPto.getTable(actItemId)?.name ?? ""}`;
    // Playing takes the first frame's pose.
    this.shakeEft.play();
    this.shakeEft.stop();
    this.showBoxes();
  }

  override onDisable(): void {
    // The run's steps hang on this node's tween. Stopping it keeps reveal and settle from acting
    // on a tab that is no longer shown.
    stopTweens(this.node);
    this.qualityEffect?.destroy();
    super.onDisable();
  }

  private showBoxes(): void {
    const { data, taas } = ActTalentPto;
    // An empty list must stop here too, as Math.max of nothing is -Infinity.
    if (!data || !taas?.length) return;
    const thresholds = taas.map(({ id }) => id);
    const largest = Math.max(...thresholds);
    // The bar hands back a target's id, and indexOf leads from it to the entry in taas. The
    // largest id marks the last box and is also the right-hand number of the score, as in
    // "22/200".
    this.nodeChests.show(data.amount, thresholds, (node, id) =>
      node.getComponent(ActTalenRewardBox)!.updateData(taas[thresholds.indexOf(id)]!, id === largest),
    );
    this.nodeChests.score.text = `${data.amount}/${largest}`;
  }

  /** The draw's own answer follows and starts the run; should it not come, the rewards are shown without one. */
  private keepWon(items: RewardEntry[]): void {
    this.won.push(items);
    // During a run no timer is needed, because settle shows whatever has gathered in won by then.
    if (!this.isAnimating) this.scheduleOnce(this.endShow, PATIENCE);
  }

  /** A draw that is answered during a run is shown at that run's end. */
  private showResult(hits: number[]): void {
    // An answer with nothing won, such as one that comes after the timer has already shown the
    // rewards, starts no run.
    if (this.isAnimating || !this.won.length) return;
    // Left pending, the timer of keepWon could open the rewards in the middle of the run.
    this.unschedule(this.endShow);
    if (skipsAnimation(LocalStorageConfig.ACT_TALENT_ANIMATION)) return this.endShow();
    this.isAnimating = true;
    void AudioManager.ins.playSound(AudioConfig.QF);
    this.shakeEft.play();
    // Shuffling the indexes before cutting them to five makes the five differ from each other.
    const [first, ...others] = shuffled([...this.cells.keys()]).slice(0, LIGHTS);
    this.light([first!]);
    // The first lantern is lit at once and the other four at 0.15, 0.3, 0.45 and 0.6 seconds. The
    // hits follow at 0.75, and settle comes 1.2 seconds later, at 1.95.
    const run = tween(this.node).delay(STEP);
    for (const index of others) run.call(() => this.light([index])).delay(STEP);
    run
      .call(() => this.reveal(hits))
      .delay(SHINE)
      .call(() => this.settle())
      .start();
  }

  private light(indexes: readonly number[]): void {
    // Each call sets every visible lantern, so lighting one puts out the one before, and an empty
    // list puts out all.
    for (const [i, { light, node }] of this.cells.entries()) if (node.active) light.active = indexes.includes(i);
  }

  private reveal(hits: number[]): void {
    this.light(hits);
    // Looks through all the lists in won, not just the latest. A best quality of 5 gives
    // tx_ui_pinzhi_04; one that EFFECTS does not list, such as 6, falls back to 01.
    const best = Math.max(...this.won.flat().map(({ id }) => ItemPto.getTable(id)?.quality ?? 0));
    this.qualityEffect = EffectManager.Instance.showEft(`tx_ui_pinzhi_0${EFFECTS[best] ?? 1}`, 1, null, EffectType.ACTION, this.nodeEft);
  }

  private settle(): void {
    this.endShow();
    this.light([]);
    for (const cell of this.cells) if (cell.node.active) cell.float();
  }
}
