import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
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

  /** Changes the player's choice. It shows at once: who saw nothing on a slow line would tap on, and change it back. */
  static flip(type: BattleType): void {
    const flag = this.getSkipFight(type) ? 0 : 1;
    this.rpc_server_set_skip_fight(type, flag);
    this.rpc_client_skip_fight_info([...(this.infoList ?? []).filter((entry) => entry.type !== type), { type, flag }]);
  }

  /** 1 to skip, 0 to play. */
  static getSkipFight(type: BattleType): number {
    return this.infoList?.find((entry) => entry.type === type)?.flag ?? 0;
  }
}
