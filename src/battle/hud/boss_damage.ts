/*
 * Adds up the damage reported by events and shows it as progress to the next reward, sending a box
 * to the chest for each reward gained. begin activates the node, which subscribes it through
 * onEnable, and sets the sum to zero. After a hit the sum grows, the bar is redrawn and boxes fly
 * if the hit passed a step. Disabling the node ends the counting.
 */
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { clone } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import type { BossRewards } from "../battle_modes";
import { BattleBoxReward } from "./battle_box_reward";

/** The damage dealt to a boss as the way to the next reward box, and the chest that the boxes fly into. */
@component("BossDamage")
export class BossDamage extends BaseComponent {
  @BindView(ProgressBar) barHurt!: ProgressBar;
  @BindView() nodeBar!: Node;
  @BindView(Label) lblHurt!: Label;
  @BindView(Label) lblRewardCnts!: Label;
  @BindView() nodeRewardBoxTemplate!: Node;
  @BindView() nodeChest!: Node;

  private bossHurt = 0;
  private rewards?: BossRewards;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BATTLE_BOSS_HURT, this.onBossHurt, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  /** Without steps of rewards it only counts. */
  begin(rewards: BossRewards | undefined): void {
    this.node.active = true;
    this.rewards = rewards;
    this.nodeChest.active = !!rewards;
    this.bossHurt = 0;
    this.draw();
  }

  private onBossHurt(damage: number, boss?: { node: Node }): void {
    const before = this.earned;
    this.bossHurt += damage;
    this.draw();
    // One hit can pass several steps: with 2 rewards before and 4 after it, two boxes fly.
    const boxes = this.earned - before;
    if (boxes <= 0) return;
    // The damage is already counted and drawn here; only the boxes are skipped, as they need the
    // boss as a starting point.
    if (!boss?.node?.isValid) return console.error("!!!Boss节点已被销毁");
    for (let i = 0; i < boxes; i++) this.flyBox(boss.node);
  }

  private get earned(): number {
    // Derived from the sum at each reading, so onBossHurt has to read it once before and once
    // after adding. Without rewards it is 0 and no box flies.
    return this.rewards?.getCurReward(this.bossHurt) ?? 0;
  }

  private draw(): void {
    const { rewards, bossHurt } = this;
    const steps = rewards ? [rewards.getCurVal(bossHurt), rewards.getCurMax(bossHurt)] : [bossHurt];
    // Without rewards there is one number and max equals cur, so any damage fills the bar and zero
    // leaves it empty. With 30 of 100 the bar stands at 0.3.
    const [cur = 0, max = cur] = steps;
    this.lblRewardCnts.text = String(rewards?.getNextReward(bossHurt) ?? 0);
    this.lblHurt.text = steps.map((value) => Tools.getNumberSimplify(value)).join("/");
    this.barHurt.progress = max > 0 ? cur / max : 0;
    // Read after progress is set, so that nodeBar follows the new length of the bar.
    this.nodeBar.width = this.barHurt.bar!.width;
  }

  private flyBox(boss: Node): void {
    const template = this.nodeRewardBoxTemplate;
    const box = clone(template);
    // Kept inactive until flyPos is set, because BattleBoxReward starts its flight as soon as it
    // is enabled.
    box.active = false;
    box.parent = template.parent;
    // Set after the parent, since a world position is turned into a local one relative to the
    // parent.
    box.worldPosition = boss.worldPosition;
    box.addComponent(BattleBoxReward).flyPos = this.nodeChest.worldPosition;
    box.active = true;
  }
}
