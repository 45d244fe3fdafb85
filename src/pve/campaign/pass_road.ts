import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import type { EffectBase } from "#core/effects/effect_base";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Skeleton } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { clone } from "#engine/scene/prefab";
import { random } from "#engine/time/time";
import { PvePto } from "./pve_pto";

/** Where a coin has reached the cart. */
const PICKED_UP = 130;

/** The tax cart on its endless road: the land passes by, and coins come towards it. */
@component("PassRoad")
export class PassRoad extends BaseComponent {
  @BindView(Skeleton) mache!: Skeleton;
  @BindView() bNode!: Node;
  @BindView() roadNode!: Node;
  @BindView() grassNode!: Node;
  @BindView() coinNode!: Node;
  /** Has an anchor for the effect of each coin. */
  @BindView() actionNode!: Node;
  @BindView() jinbi!: Node;

  private readonly _imgArr = ["img_pve_scenery06", "img_pve_scenery07", "img_pve_scenery08", "img_pve_scenery09", "img_pve_scenery010"];
  private readonly _pool = new NodePool(() => clone(this.jinbi));
  /** The coins on the road, by their anchors. */
  private readonly coins = new Map<Node, Node>();
  private _eft?: EffectBase;
  private load = "";
  private isRolling = false;

  /** Lays out a wave of coins, and sets off. */
  roll(): void {
    this.layCoins();
    if (this.isRolling) return;
    this.isRolling = true;
    for (const piece of this.roadNode.children) this.plant(piece);
    this.schedule(this._timer, 0.024);
    this.schedule(this._timer0, 0.12);
  }

  /** The cart carries what has accrued. */
  updateCart(): void {
    const isLoaded = PvePto.pveInfo?.isHook && PvePto.pveHookInfo?.rewards.length && !Tools.openLock(UnLockConfig.GJ);
    if (!isLoaded) {
      this._eft?.destroy();
      this._eft = undefined;
      return this.carry("mache1");
    }
    const { share } = PvePto.accrued;
    const level = share >= 0.5 ? 2 : share >= 0.2 ? 1 : 0;
    this.carry(`mache${level + 2}`);
    this._eft ??= EffectManager.Instance.showEft(`tx_ui_guaji_${level + 1}`, 0, null, EffectType.ACTION, this.bNode);
  }

  override onDestroy(): void {
    this._pool.clear();
  }

  private carry(load: string): void {
    if (load !== this.load) this.mache.play((this.load = load), true);
  }

  private readonly _timer = (): void => {
    for (const piece of this.roadNode.children) if (moveOn(piece, 2)) this.plant(piece);
    for (const [anchor, coin] of this.coins) if ((coin.x -= 2) <= PICKED_UP) this.pickUp(coin, anchor);
  };

  private readonly _timer0 = (): void => {
    for (const piece of this.grassNode.children) moveOn(piece, 1);
  };

  /** Gives a piece of the road other things to stand beside it. */
  private plant({ children }: Node): void {
    const frames = [...this._imgArr];
    const last = Math.floor(random() * children.length);
    for (const [i, thing] of children.entries()) {
      thing.active = i <= last;
      const [frame] = frames.splice(Math.floor(random() * frames.length), 1);
      if (thing.active) thing.getComponent(SpriteExtends)!.loadSpriteFrame(frame, UrlConfig.PASS_ATLAS);
    }
  }

  private layCoins(): void {
    for (const anchor of this.actionNode.children) {
      const coin = this.coins.get(anchor) ?? this.coinNode.addChild(this._pool.get()!);
      coin.active = true;
      coin.setPosition(780 + 780 * random(), 150 * random() - 400);
      this.coins.set(anchor, coin);
    }
    for (const [i, coin] of [...this.coins.values()].sort((a, b) => b.y - a.y).entries()) coin.siblingIndex = i;
  }

  private pickUp(coin: Node, anchor: Node): void {
    anchor.setPosition(coin.x, coin.y);
    this.coins.delete(anchor);
    this._pool.put(coin);
    const refill = (): void => {
      if (this.isValid && !this.coins.size) this.layCoins();
    };
    EffectManager.Instance.showEft("tx_ui_guaji_shiqu", 1, refill, EffectType.ACTION, anchor);
  }
}

/** Moves one of two pieces to the left; true when it has left the screen and come round to the right. */
function moveOn(piece: Node, step: number): boolean {
  piece.x -= step;
  const isGone = piece.x <= -piece.width;
  if (isGone) piece.x += 2 * piece.width;
  return isGone;
}
