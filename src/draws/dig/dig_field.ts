import { WonItems } from "#activities/won_items";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import type { RewardEntry } from "#core/data/records";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { random } from "#engine/time/time";
import { ActPjzjItem } from "./act_pjzj_item";
import { layerRow, ringsOf } from "./layers";
import type { DigCellReward, DigLayerInfo } from "./schema";

/** Small fields are drawn larger, by their size. */
const ZOOM: Record<number, number> = { 2: 1.9, 4: 1.4 };
const FALSE_STOPS = 5;

/** The light wanders over the cells that stand, never twice in a row onto the same, and ends on the target. */
function lightPath(standing: readonly number[], target: number): number[] {
  if (standing.length < 2) return [...standing];
  const path: number[] = [];
  while (path.length < FALSE_STOPS) {
    const others = standing.filter((idx) => idx !== path.at(-1));
    path.push(others[Math.floor(random() * others.length)]!);
  }
  return [...path, target];
}

export interface Dig {
  dug: readonly number[];
  rewards: readonly DigCellReward[];
  /** Its finds show together at the end, not one by one. */
  inOneGo: boolean;
  /** The light doesn't wander. */
  skip: boolean;
}

/** The cells of the present layer, and how a dig uncovers them. */
@component("DigField")
export class DigField extends BaseComponent {
  @BindView() nodeCells!: Node;
  cellPrefab!: PrefabAsset;

  /** The finds of the running dig that the player has not seen yet. */
  private unseen: readonly DigCellReward[] = [];

  private cell(idx: number): ActPjzjItem | null | undefined {
    return this.nodeCells.children[idx - 1]?.getComponent(ActPjzjItem);
  }

  build(layer: number): void {
    const size = layerRow(layer).matrix;
    const rings = Object.entries(ringsOf(layer));
    const { nodeCells } = this;
    while (nodeCells.children.length < size * size) nodeCells.addChild(instantiate(this.cellPrefab));
    for (const [i, cell] of nodeCells.children.entries()) {
      cell.active = i < size * size;
      if (!cell.active) continue;
      cell.setPosition((i % size) * cell.width, -Math.floor(i / size) * cell.height);
      this.cell(i + 1)!.updateData(layer, Number(rings.find(([, cells]) => cells.includes(i + 1))?.[0] ?? 1), i + 1);
    }
    const { width, height } = nodeCells.children[0]!;
    nodeCells.setPosition((-width * size) / 2, (height * size) / 2 + 10);
    this.node.scale = ZOOM[size] ?? 1;
  }

  /** Hides the outer rings that are cleared, and the cells that are dug. */
  showStanding({ layer, ring, gridIdxs }: DigLayerInfo): void {
    const count = layerRow(layer).matrix ** 2;
    for (const [i, cell] of this.nodeCells.children.entries())
      cell.active = i < count && this.cell(i + 1)!.ring >= ring && !gridIdxs.includes(i + 1);
  }

  /** Plays a dig on the layer as it was before it. */
  uncover({ layer, ring }: DigLayerInfo, { dug, rewards, inOneGo, skip }: Dig, onEnd: () => void): void {
    const standing = (ringsOf(layer)[ring] ?? []).filter((idx) => this.cell(idx)?.node.active);
    const big = layerRow(layer).bigRewardIndex[ring]?.gridIndex ?? 0;
    const clears = dug.includes(big);
    const target = clears ? big : (dug[0] ?? 0);
    const order = clears ? [big, ...standing.filter((idx) => idx !== big)] : dug;

    this.unseen = rewards;

    // Not on the scheduler, which rests while another tab shows.
    const steps = tween(this);
    const path = skip ? [target] : lightPath(standing, target);
    for (const [i, idx] of path.entries()) {
      const toCome = path.length - 1 - i;
      steps.call(() => this.cell(idx)?.playChoose(true));
      steps.delay(toCome >= 1 && toCome <= 3 ? 0.3 : 0.2).call(() => this.cell(idx)?.playChoose(false));
    }
    if (skip) steps.delay(0.4);
    for (const [i, idx] of order.entries()) {
      const items = rewards.find(({ gridIdx }) => gridIdx === idx)?.items ?? [];
      steps.call(() => this.reveal(idx, items, !inOneGo)).delay(i < order.length - 1 ? 0.1 : 0.5);
    }
    if (inOneGo) steps.call(() => this.showUnseen());
    steps.delay(0.3).call(onEnd).start();
  }

  /** The window may close in the middle of a dig. */
  override onDestroy(): void {
    stopTweens(this);
    this.showUnseen();
  }

  private showUnseen(): void {
    WonItems.show(this.unseen.flatMap(({ items }) => items));
    this.unseen = [];
  }

  private reveal(idx: number, items: RewardEntry[], withTips: boolean): void {
    this.cell(idx)?.playDie();
    this.cell(idx)?.playAct(items);
    if (withTips) this.unseen = this.unseen.filter(({ gridIdx }) => gridIdx !== idx);
    if (withTips && items.length) TipsManager.Instance.showItemTips(items, { x: 0, y: 100 });
    AudioManager.ins.playSound(AudioConfig.PJZJ);
  }
}
