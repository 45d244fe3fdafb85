import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import type { EffectBase } from "#core/effects/effect_base";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import { ButtonEvent } from "#engine/input/button";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { skipsAnimation } from "#families/draw_face";
import { AppraisalScreen, SKIP_KEY } from "./appraisal_screen";
import { qualityOfFind, tierOf, TreasureRecruitResultItem } from "./treasure_recruit_result_item";

/** Seconds of the opening effect, of the finds' way in, and from its start until the window can be closed. */
const [OPENING, SLIDE, BLOCKED] = [1, 0.1, 0.3];

/** Reveals what an appraisal has found, and offers the next. */
@component("TreasureRecruitResultView")
export class TreasureRecruitResultView extends AppraisalScreen {
  @BindView() effNode!: Node;
  @BindView() itemNode!: Node;
  /** Keeps touches from the mask, which would close the window. */
  @BindView() nodeBlock!: Node;
  @BindView() lblTips!: Node;
  /** The layout of a find. */
  item!: PrefabAsset;

  protected readonly redKey = "TreasureRecruitResultView";
  private readonly pools = new NodePool(() => instantiate(this.item));
  private opening?: EffectBase;
  private slide?: { stop(): unknown };

  override onLoad(): void {
    super.onLoad();
    this.lblTips.on(ButtonEvent.CLICK, this.closeView, this);
  }

  /** By now the tick hears its own button, and so stores before this tells. */
  override start(): void {
    this.btnTick.node.on(ButtonEvent.CLICK, () => EventManager.Instance.emit(EventConfig.TREASURE_RECRUIT_SKIP_ANIMATION));
  }

  override onDestroy(): void {
    super.onDestroy();
    this.pools.clear();
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, finds: readonly RewardEntry[] = []): void {
    super.initView(viewInfo, finds);
    this.drawState();
    this.clearReveal();
    this._tag = true;
    this.block(true);
    if (skipsAnimation(SKIP_KEY)) return this.reveal(finds);
    AudioManager.ins.playSound(AudioConfig.BATTLE_FULL_VICTORY);
    const best = Math.max(...finds.map(({ id }) => qualityOfFind(id)));
    this.opening = EffectManager.Instance.showEft(`tx_ui_bw_ck_g_0${tierOf(best)}`, 1, null, EffectType.ACTION, this.effNode);
    this.scheduleOnce(() => this.reveal(finds), OPENING);
  }

  /** Also one that is still running: the next finds may come at any time. */
  private clearReveal(): void {
    this.unscheduleAll();
    this.slide?.stop();
    this.opening?.destroy();
    for (const cell of [...this.itemNode.children]) {
      EffectManager.Instance.onViewDestroy(cell);
      this.pools.put(cell);
    }
  }

  private reveal(finds: readonly RewardEntry[]): void {
    AudioManager.ins.playSound(AudioConfig.BTN_EQUIP);
    this.itemNode.setPosition(750, 75);
    for (const [i, { id, amount }] of finds.entries()) {
      const cell = this.itemNode.addChild(this.pools.get()!);
      cell.getComponent(TreasureRecruitResultItem)!.updateData(id, amount);
      cell.setPosition(...((finds.length > 1 ? [140 * i - 280, -17] : [0, 0]) as [number, number]));
    }
    this.slide = tween(this.itemNode)
      .to(SLIDE, { x: 0 })
      .call(() => (this._tag = false))
      .start();
    this.scheduleOnce(() => this.block(false), BLOCKED);
  }

  private block(on: boolean): void {
    this.nodeBlock.active = on;
    this.lblTips.active = !on;
    if (!on) EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.lblTips);
  }
}
