import type { AssetType } from "#engine/assets/assets";
import { Component, component } from "#engine/scene/component";
import { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { type AssetKinds, ResLoader } from "../resources/res_loader";

export interface EffectOptions {
  /** 0 plays until the effect is destroyed. */
  playCount?: number;
  /** After the last play; never for an endless effect. */
  onComplete?: (() => void) | null;
  /** Goes as fast as the class-wide factor says. */
  followSpeed?: boolean;
  /** True by default. */
  destroyWhenDone?: boolean;
  /** Without one nothing is seen. */
  parent?: Node | null;
}

/** Tells an effect that its node is at its end, mostly because the view around it is. */
@component("EffectEnd")
class EffectEnd extends Component {
  tell: () => void = () => {};
  override onDetach(): void {
    this.tell();
  }
}

/** What all kinds of effects share; `EffectManager.showEft` starts them, whoever keeps the handle may end them. */
export abstract class EffectBase {
  /** Multiplies the speed of the effects that follow it. */
  static globalSpeed = 1;
  private static OBJECT_ID = 0;
  private static readonly pools = new NodePool(() => new Node("effect"));

  readonly id = ++EffectBase.OBJECT_ID;
  name = "";
  gNode: Node | null = null;
  /** The asset's own speed. */
  protected originSpeed = 1;
  protected options: EffectOptions = {};
  /** Changes with each play and at the end: an asset that arrives for an older one is not used. */
  private run = 0;

  abstract speed: number;
  abstract play(name: string, options?: EffectOptions): void;

  get node(): Node | null {
    return this.gNode;
  }
  get playCounts(): number {
    return this.options.playCount ?? 0;
  }

  setMulteSpeed(): void {
    this.speed = EffectBase.globalSpeed * this.originSpeed;
  }

  /** Ends the effect, shown or still on its way; a second call does nothing. */
  destroy(): void {
    this.run++;
  }

  static getNode(): Node {
    return EffectBase.pools.get()!;
  }
  /** Back into the pool, as if new. */
  static pushNode(node: Node): void {
    if (!node.isValid) return;
    node.destroyAllChildren();
    for (const c of [...node.components]) c.destroy();
    node.setPosition(0, 0);
    node.setScale(1);
    node.setSize(0, 0);
    node.angle = 0;
    node.opacity = 255;
    node.active = true;
    EffectBase.pools.put(node);
  }

  /** Hands over the asset, with a reference that `use` gives back or keeps, if it is still wanted when it arrives. */
  protected fetch<K extends AssetType>(path: string, type: K, use: (asset: AssetKinds[K]) => void): void {
    const run = ++this.run;
    ResLoader.load(null, path, type, (error, asset) => {
      if (error) return;
      if (run === this.run) use(asset);
      else asset.decRef();
    });
  }

  protected followSpeed(originSpeed: number): void {
    this.originSpeed = originSpeed;
    if (this.options.followSpeed) this.setMulteSpeed();
  }

  protected complete(): void {
    try {
      this.options.onComplete?.();
    } finally {
      if (this.options.destroyWhenDone ?? true) this.destroy();
    }
  }

  protected onNodeEnd(node: Node, tell: () => void): void {
    node.addComponent(EffectEnd).tell = tell;
  }
}

/** An effect that is one component on a node of the pool. The component itself holds the asset that it shows. */
export abstract class PooledEffect<K extends AssetType> extends EffectBase {
  /** Plays completed. */
  protected counts = 0;
  /** Changes its speed at once when the factor changes. */
  protected readonly registers: boolean = true;
  protected abstract readonly type: K;

  protected abstract pathOf(name: string): string;
  protected abstract show(node: Node, asset: AssetKinds[K]): void;

  play(name: string, options: EffectOptions = {}): void {
    this.name = name;
    this.options = options;
    this.counts = 0;
    const node = this.takeNode();
    options.parent?.addChild(node);
    if (this.registers && options.followSpeed) EventManager.Instance.emit(EventConfig.ADD_GLOBAL_SPEED, this.id, this);
    else this.leaveRegister();
    this.fetch(this.pathOf(name), this.type, (asset) => {
      if (node.isValid) this.show(node, asset);
      asset.decRef();
    });
  }

  override destroy(): void {
    super.destroy();
    const node = this.gNode;
    this.gNode = null;
    if (node) EffectBase.pushNode(node);
  }

  protected override complete(): void {
    this.gNode?.removeFromParent();
    super.complete();
  }

  protected readonly countPlay = (): void => {
    if (++this.counts === this.playCounts) this.complete();
  };

  private takeNode(): Node {
    if (this.gNode?.isValid) return this.gNode;
    this.gNode = EffectBase.getNode();
    this.onNodeEnd(this.gNode, () => this.leaveRegister());
    return this.gNode;
  }

  private leaveRegister(): void {
    EventManager.Instance.emit(EventConfig.REMOVE_GLOBAL_SPEED, this.id);
  }
}
