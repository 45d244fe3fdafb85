/*
 * Holds the player's state of the merit bonus and passes each change on as an event. The first
 * message also starts a daily renewal: from then on every CROSS_DAY asks the server again, and the
 * answer replaces info as a whole.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { asDot, provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { imperialSealCalls, ImperialSealInfo } from "./schema";

type Calls = typeof imperialSealCalls;

/** The bonus on the merit of the forge: bought once, it grows with the forge items that are spent. */
export class ImperialSealPto {
  static info: ImperialSealInfo | null = null;

  @c2s("question") static rpc_server_imperial_seal_main: Send<Calls, "rpc_server_imperial_seal_main">;

  @s2c<Calls>()
  static rpc_client_imperial_seal_main(info: ImperialSealInfo): void {
    const before = this.info;
    // Only the first message subscribes, so later ones do not add further requests per day.
    if (!before) EventManager.Instance.on(EventConfig.CROSS_DAY, this.onCrossDay, this);
    this.info = info;
    // The flag says whether the tier has changed since the last message; the first message sends
    // false.
    EventManager.Instance.emit(EventConfig.BOX_EXP_UP_UPDATE, !!before && before.lv !== info.lv);
    // A purchase is a step up from a known tier 0. A first message with tier 3 is no purchase.
    if (before?.lv === 0 && info.lv > 0) EventManager.Instance.emit(EventConfig.BOX_EXP_UP_BUY);
  }

  private static onCrossDay(): void {
    this.rpc_server_imperial_seal_main();
  }

  static getTier(lv: number) {
    return TableManager.Instance.getTable(TableConfig.BOX_EXP_UP_LV, lv);
  }
}

provideMarks({ [CommonTipsConfig.IMPERIAL_SEAL]: { show: asDot(RedDotConfig.ACTIVITY_CGYX) } });
