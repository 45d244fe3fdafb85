import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ItemPto } from "#items/item_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { DungeonPhasePto } from "../dungeon_phase_pto";
import { boxesHeld, boxIds } from "../dungeon_rules";
import type { DungeonBuffEntry, dungeonCalls } from "../schema";

type Calls = typeof dungeonCalls;

/** What the player brings out of the dungeon: boxes and gems, and what its traders sell. */
export class DungeonFindsPto {
  private static _buffInfos?: DungeonBuffEntry[];

  @c2s("question") static rpc_server_dungeon_buff_item: Send<Calls, "rpc_server_dungeon_buff_item">;
  @c2s() static rpc_server_dungeon_open_box: Send<Calls, "rpc_server_dungeon_open_box">;
  @c2s() static rpc_server_sell_buy: Send<Calls, "rpc_server_sell_buy">;

  static get buffInfos() {
    return this._buffInfos;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_buff_item(entries: DungeonBuffEntry[]): void {
    this._buffInfos = entries;
    EventManager.Instance.emit(EventConfig.DUNGEON_BUFF_ITEM_INFO_UPDATE);
  }

  static checkBoxRed(): void {
    const opens = (id: number): boolean =>
      boxesHeld(DungeonPhasePto.info, id) > 0 && ItemPto.getItemCounts(DungeonPhasePto.misc.boxKey[id] ?? 0) > 0;
    setDot(RedDotConfig.DUNGEON_BOX, DungeonPhasePto.isShow() && boxIds().some(opens));
  }
}
