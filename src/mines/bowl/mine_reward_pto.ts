import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { MineRewardRow } from "../tables/mine";
import type { MineBowlTier } from "./schema";

import type { mineRewardCalls } from "./schema";

type Calls = typeof mineRewardCalls;

export const tierRow = (idx: number): MineRewardRow | undefined => TableManager.Instance.getTable(TableConfig.INFO_MINE_REWARD, idx);
export const tierDot = (idx: number): string => `${RedDotConfig.MINE_REWARD_GET}|${idx}`;

/** The treasure bowl, which fills with every robbery. */
export class MineRewardPto {
  private static _infos?: MineBowlTier[];

  @c2s("question") static rpc_server_mine_reward_info: Send<Calls, "rpc_server_mine_reward_info">;
  @c2s() static rpc_server_mine_reward_do: Send<Calls, "rpc_server_mine_reward_do">;

  @s2c<Calls>()
  static rpc_client_mine_reward_info(tiers: MineBowlTier[]): void {
    this._infos = tiers;
    for (const { idx } of tiers) RedDotManager.Instance.insertNode(tierDot(idx));
    EventManager.Instance.emit(EventConfig.MINE_REWARD_UPDATE);
    this.checkRed();
  }

  /** The tiers follow by themselves. */
  @s2c<Calls>()
  static rpc_client_mine_rewrad_do(_result: number, _idx: number): void {}

  static get infos(): MineBowlTier[] | undefined {
    return this._infos;
  }

  static checkRed(): void {
    if (ClientConfig.isVerify || Tools.openLock(UnLockConfig.JBP)) return;
    for (const { idx, isReward, isOpen, progress } of this._infos ?? [])
      setDot(tierDot(idx), !isReward && isOpen === 1 && progress >= (tierRow(idx)?.maxProgress ?? Infinity));
  }
}
