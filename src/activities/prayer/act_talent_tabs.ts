/** The prayer draw's missions and gifts; both begin anew at midnight, and neither counts down. */
import { ViewConfig } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { TipsManager } from "#core/tips/tips_manager";
import { component } from "#engine/scene/component";
import type { GiftFace } from "#families/gift_face";
import { ItemPto } from "#items/item_pto";
import { Mission_Type } from "#missions/mission_const";
import { DailyGiftItem, DailyGiftTab, type DailyPack } from "../events/daily_gift_tab";
import { MissionTabItem, MissionTabView } from "../tabs/mission_tab";
import { ActTalentPto } from "./act_talent_pto";

/**
 * Both this row and the gifts' tab belong to the same menu.
 */
@component("ActTalentMissionItem")
export class ActTalentMissionItem extends MissionTabItem {
  protected readonly menus = [ViewConfig.ACT_TALENT_MENU];
}

@component("ActTalentMissionView")
export class ActTalentMissionView extends MissionTabView {
  protected get missionType(): number {
    return Mission_Type.ACT_TALENT_TASK;
  }
}

@component("ActTalentGiftItem")
export class ActTalentGiftItem extends DailyGiftItem {
  /**
   * The pack's price is checked here first, so a purchase that is too dear shows a toast and sends
   * nothing. A pack with an empty cost list passes, since some() finds nothing in it.
   */
  protected buy(face: GiftFace, { id, row }: DailyPack): void {
    const isShort = rewardsToArray(row.cost).some((cost) => ItemPto.getItemCounts(cost.id) < cost.amount);
    if (isShort) return TipsManager.Instance.showTips("元宝不足。");
    // The version is read when face calls send, not when the closure is made.
    face.buy({ send: () => ActTalentPto.rpc_server_draw_act_gift_buy(id, ActTalentPto.ver), answer: "rpc_client_draw_act_gift_buy" });
  }
}

@component("ActTalentGiftView")
export class ActTalentGiftView extends DailyGiftTab {
  protected readonly changed = EventConfig.ACT_TALENT_UPDATE_GIFT;

  /**
   * Joins each tag, which holds the bought count, to its row in the gift table. A tag without a
   * row becomes an empty array, which flatMap drops; missing tags give an empty list rather than
   * an error.
   */
  protected packs(): DailyPack[] {
    return (ActTalentPto.tags ?? []).flatMap(({ id, amount }) => {
      const row = ActTalentPto.getGiftTable(id);
      return row ? { id, row, bought: amount } : [];
    });
  }
}
