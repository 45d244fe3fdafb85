import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { SealGiftState, sealScoreCalls, SealScoreInfo } from "./schema";

type Calls = typeof sealScoreCalls;

/** The seal score event: a ladder of milestones for a score that the server counts, and a shop with daily limits. */
export class ActivityFengjinPto {
  /** Null until the server has said. */
  static info: SealScoreInfo | null = null;
  static giftInfos: SealGiftState[] = [];
  private static readonly pool = new NodePool();

  @c2s("question") static rpc_server_fengjin_gift_info: Send<Calls, "rpc_server_fengjin_gift_info">;
  @c2s() static rpc_server_fengjin_reward: Send<Calls, "rpc_server_fengjin_reward">;
  @c2s() static rpc_server_fengjin_free_gift: Send<Calls, "rpc_server_fengjin_free_gift">;

  @s2c<Calls>()
  static rpc_client_fengjin_info(info: SealScoreInfo): void {
    const held = this.info;
    this.info = info;
    if (!held) EventManager.Instance.on(EventConfig.CROSS_DAY, () => this.rpc_server_fengjin_gift_info(), this);
    if (held?.endTime !== info.endTime) EventManager.Instance.emit(EventConfig.FENGJIN_TIME_UPDATE);
    setDot(
      RedDotConfig.FENGJIN_SCORE,
      this.milestoneIds.some((id) => this.isClaimable(id)),
    );
    EventManager.Instance.emit(EventConfig.FENGJIN_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_fengjin_gift_info(gifts: SealGiftState[]): void {
    this.giftInfos = gifts;
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_FENGJIN_SHOP) ?? {});
    const anyFree = rows.some(([idx, { productId, limitBuy }]) => !productId && this.getGiftBuyNum(Number(idx)) < limitBuy);
    setDot(RedDotConfig.FENGJIN_SHOP, anyFree);
    EventManager.Instance.emit(EventConfig.FENGJIN_LIST_UPDATE);
  }

  // These two only confirm; the new state follows.
  @s2c<Calls>() static rpc_client_fengjin_reward(): void {}
  @s2c<Calls>() static rpc_client_fengjin_free_gift(): void {}

  static get isOpen(): boolean {
    return !!this.info && this.info.startTime < ServerClock.serverTime && ServerClock.serverTime < this.info.endTime;
  }

  /** The player can take part. */
  static checkIsOpen(): boolean {
    return !Tools.openLock(UnLockConfig.FJGS) && this.isOpen;
  }

  static getGiftBuyNum(idx: number): number {
    return this.giftInfos.find((gift) => gift.idx === idx)?.buyTimes ?? 0;
  }

  /** Rising. */
  static get milestoneIds(): number[] {
    return Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_FENGJIN_SCORE) ?? {}).map(Number);
  }

  static getMilestone(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_FENGJIN_SCORE, id);
  }

  static isReached(id: number): boolean {
    return !!this.info && (this.getMilestone(id)?.needScore ?? Infinity) <= this.info.curScore;
  }

  static isClaimable(id: number): boolean {
    return id > (this.info?.maxRewardIdx ?? 0) && this.isReached(id);
  }

  /** A spare node, or else a new one; `onKilled` takes it back. */
  static createItem(prefab: PrefabAsset): Node {
    return this.pool.get() ?? instantiate(prefab);
  }

  static onKilled(node: Node): void {
    this.pool.put(node);
  }
}
