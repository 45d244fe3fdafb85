import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { tapGuard } from "#engine/input/tap_guard";
import { c2s, s2c } from "#net/decorators";
import { NetName, NetworkManager } from "#net/network_manager";
import type { Send } from "#net/schema_dsl";
import type { BattleType } from "../battle_const";
import type { skipFightCalls, SkipFightEntry } from "../schema";

/** The types of battle that the player wants decided at once. The server keeps the choice. */
export class SkipfightPto {
  private static infoList?: SkipFightEntry[];

  @c2s() static rpc_server_set_skip_fight: Send<typeof skipFightCalls, "rpc_server_set_skip_fight">;

  @s2c<typeof skipFightCalls>()
  static rpc_client_skip_fight_info(infoList: SkipFightEntry[]): void {
    this.infoList = infoList;
    EventManager.Instance.emit(EventConfig.SKIP_FIGHT_UPDATE);
  }

  /** Asks for the other choice, which shows once the server has answered. Whoever has tapped on until then doesn't change it back. */
  static flip(type: BattleType): void {
    const tap = tapGuard.lastTap;
    NetworkManager.getDispatch(NetName.DEFAULT).handled.on("rpc_client_skip_fight_info", () => tapGuard.targetChanged(tap), this, true);
    this.rpc_server_set_skip_fight(type, this.getSkipFight(type) ? 0 : 1);
  }

  /** 1 to skip, 0 to play. */
  static getSkipFight(type: BattleType): number {
    return this.infoList?.find((entry) => entry.type === type)?.flag ?? 0;
  }
}
