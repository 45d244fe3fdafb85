/*
 * Shows a banner for each kill and reuses the nodes through a pool. `show` takes a node, fills it
 * and sets timers that flash it and put it back after two seconds. `shown` holds the banners that
 * are out, so that `clear` can take them back early.
 */
import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { Skeleton } from "#engine/motion/skeleton";
import type { BattleType } from "../battle_const";
import { BattleTimers } from "../battle_timers";
import type { BattleKillTips } from "../shows/battle_kill_tips";
import { playEffect } from "./play_effect";

/** The banners that tell of a general's death; they overlap when deaths come fast. */
export class KillBanners {
  private readonly killNodePool: NodePool;
  private readonly shown = new Set<Node>();
  private readonly timers = new BattleTimers();

  constructor(
    prefab: PrefabAsset,
    private readonly parent: Node,
  ) {
    this.killNodePool = new NodePool(() => instantiate(prefab));
    for (let i = 0; i < 2; i++) this.killNodePool.put(instantiate(prefab));
  }

  show(battleType: BattleType, killerFid: number, victimFid: number): void {
    const banner = this.parent.addChild(this.killNodePool.get()!);
    this.shown.add(banner);
    banner.setPosition(0, 400);
    banner.getComponent<BattleKillTips>("BattleKillTips")!.updateKillInfo(battleType, killerFid, victimFid);
    banner.getComponent(Skeleton)?.play("newAnimation");
    const flash = banner.find("killEff")!;
    // `clear` may have taken this banner back in the middle of its flash, so the flash is put out
    // before the new timers begin.
    flash.active = false;
    this.timers.after(0.6, () => playEffect(flash));
    this.timers.after(1.34, () => (flash.active = false));
    this.timers.after(2, () => this.takeBack(banner));
  }

  clear(): void {
    // The timers go first: one left running could take back a banner that is already in the pool
    // or in use again.
    this.timers.clear();
    for (const banner of this.shown) this.takeBack(banner);
  }

  destroy(): void {
    this.timers.clear();
    this.killNodePool.clear();
  }

  private takeBack(banner: Node): void {
    // Runs while `clear` walks the same set, which JavaScript allows: a deleted entry doesn't
    // disturb the loop.
    this.shown.delete(banner);
    this.killNodePool.put(banner);
  }
}
