import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { defenceWarCalls, DefenceWarInfo } from "./schema";

type Calls = typeof defenceWarCalls;

/** The tower defence. */
export class DefenceWarPto {
  private static info?: DefenceWarInfo;

  @c2s() static rpc_server_defence_war_info: Send<Calls, "rpc_server_defence_war_info">;
  @c2s() static rpc_server_defence_war_fight: Send<Calls, "rpc_server_defence_war_fight">;

  @s2c<Calls>()
  static rpc_client_defence_war_info(info: DefenceWarInfo): void {
    this.info = info;
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_INFO);
  }

  /** Nothing until the server has sent it. */
  static getDefenseInfo(): DefenceWarInfo | undefined {
    return this.info;
  }

  /** The day that requests carry; 0, and a toast, while the server hasn't said. */
  static get dayNo(): number {
    if (!this.info) TipsManager.Instance.showTips("数据异常，请重试");
    return this.info?.dayNo ?? 0;
  }

  /** The mode's rules. */
  static InfoMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_DEFENCE_WAR_MISC, 1);
  }

  /** A wave. */
  static InfoLayer(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_DEFENCE_WAR_LAYER, id);
  }
}
