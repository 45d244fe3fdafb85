import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { RewardEntry } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import { Label } from "#engine/text/label";
import { Layout } from "#engine/layout/layout";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { clone } from "#engine/scene/prefab";
import { random } from "#engine/time/time";
import { stopTweens, tween } from "#engine/motion/tween";
import { ItemId } from "#items/item_const";

/** Pieces that each pool holds from the start. */
const POOL = 10;
const RADIUS = 100;
const JITTER = 30;
const RISE = 50;
/** Amounts rise in the open sky, this far below where the pieces land: they must not cover what they add to. */
const BELOW = 170;

/** Points on a ring around a centre, each a little off, the last one first. */
function getCirclePoints({ x, y }: Vec2, count: number): Vec2[] {
  const step = (Math.round(360 / count) * Math.PI) / 180;
  const points: Vec2[] = [];
  for (let k = 0; k < count; k++) {
    points.unshift({ x: x + RADIUS * Math.sin(k * step) + random() * JITTER, y: y + RADIUS * Math.cos(k * step) + random() * JITTER });
  }
  return points;
}

const distance = (a: Vec2, b: Vec2): number => Math.hypot(a.x - b.x, a.y - b.y);

/** What a sale at the forge brings flies to where the main screen counts it. */
@component("CoinFlyView")
export class CoinFlyView extends BaseView {
  @BindView() startPos!: Node;
  /** Where merit goes; its first child tells how much it was. */
  @BindView() endPos0!: Node;
  /** Where everything else goes; a child for each reward. */
  @BindView() endPos1!: Node;
  @BindView() coinPrefab!: Node;
  @BindView() expPrefab!: Node;

  private coinPool!: NodePool;
  private expPool!: NodePool;
  private flying: Node[] = [];
  private rewards: RewardEntry[] = [];
  private merit?: RewardEntry;

  override onLoad(): void {
    this.coinPool = poolOf(this.coinPrefab, "coin");
    this.expPool = poolOf(this.expPrefab, "exp");
  }

  /** What the next burst brings. The list itself belongs to all who hear of the sale. */
  setItems(rewards: readonly RewardEntry[]): void {
    this.merit = rewards.findLast(({ id }) => id === ItemId.zhanGong);
    this.rewards = rewards.filter((reward) => reward !== this.merit);
  }

  playAnim(): void {
    const count = 5 + random() * 5;
    for (const piece of this.flying.splice(0)) this.recall(piece);
    const { merit } = this;
    if (merit) this.fly(this.expPool, count, this.endPos0, () => showReward(this.endPos0.children[0]!, merit));
    if (this.rewards.length) this.fly(this.coinPool, count, this.endPos1, () => this.showRewards());
  }

  private fly(pool: NodePool, count: number, { x, y }: Node, onArrive: () => void): void {
    const start = { x: this.startPos.x, y: this.startPos.y };
    const end = { x, y };
    const points = getCirclePoints(start, count).sort((a, b) => distance(a, end) - distance(b, end));
    for (const [k, point] of points.entries()) {
      const piece = pool.get()!;
      const control = { x: point.x + (point.x > start.x ? -20 : 20), y: point.y + 100 };
      this.flying.push(piece);
      piece.setPosition(start.x, start.y);
      this.node.addChild(piece);
      tween(piece)
        .curve(0.2, control, point, { easing: "backIn" })
        .by(0.05, { y: 20 })
        .by(0.05, { y: -20 })
        .delay(0.1 + 0.01 * k)
        .to(0.5, end)
        .call(() => {
          this.flying.splice(this.flying.indexOf(piece), 1);
          this.recall(piece);
          onArrive();
        })
        .start();
    }
  }

  private recall(piece: Node): void {
    stopTweens(piece);
    (piece.name === "coin" ? this.coinPool : this.expPool).put(piece);
  }

  private showRewards(): void {
    const labels = this.endPos1.children.slice(0, this.rewards.length);
    for (const label of labels) label.active = true;
    this.endPos1.getComponent(Layout)?.arrange();
    for (const [i, label] of labels.entries()) showReward(label, this.rewards[i]!);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.coinPool.clear();
    this.expPool.clear();
  }
}

function poolOf(template: Node, name: string): NodePool {
  const make = (): Node => {
    const piece = clone(template);
    piece.name = name;
    piece.active = true;
    return piece;
  };
  const pool = new NodePool(make);
  for (let i = 0; i < POOL; i++) pool.put(make());
  return pool;
}

/** The amount with its icon, which rises and is gone. */
function showReward(label: Node, { id, amount }: RewardEntry): void {
  stopTweens(label);
  label.y = -BELOW;
  label.active = true;
  label.childByName("resIcon")!.getComponent(SpriteExtends)!.loadSmallIcon(id);
  label.childByName("addLabel")!.getComponent(Label)!.text = `+${Tools.getNumberSimplify(amount)}`;
  tween(label)
    .by(0.5, { y: RISE })
    .call(() => {
      label.active = false;
      label.y = 0;
    })
    .start();
}
