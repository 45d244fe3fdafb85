import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { component } from "#engine/scene/component";
import { type EventMenu, EventMenuView, GIFT_TAB } from "../events/event_menu_view";
import { EventNews } from "../events/event_watch";
import { ActivityHorsePto } from "./activity_horse_pto";

/** The horse event's menu. */
@component("ActHorseMenuView")
export class ActHorseMenuView extends EventMenuView {
  protected describe(): EventMenu {
    const { ACTIVITY_EXT_ATLAS: own, COMMON_ATLAS: common } = UrlConfig;
    return {
      title: "厉兵秣马",
      itemId: ActivityHorsePto.misc.drawCostItemId,
      rules: TextConfig.ACT_HORSE,
      tabs: [
        { type: 1, iconTitle: "整 备", atlas: own, view: ViewConfig.ACT_HORSE, redConfig: RedDotConfig.ACT_HORSE_DRAW },
        { type: 2, iconTitle: "任 务", atlas: own, view: ViewConfig.ACT_HORSE_MISSION, redConfig: RedDotConfig.ACT_HORSE_MISSION },
        { type: 4, iconTitle: "挑 战", atlas: common, view: ViewConfig.ACT_HORSE_CHALLENGE, redConfig: RedDotConfig.ACT_HORSE_CHALLENGE },
        { type: GIFT_TAB, iconTitle: "礼 包", atlas: common, view: ViewConfig.ACT_HORSE_GIFT, redConfig: RedDotConfig.ACT_HORSE_GIFT },
      ],
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_HORSE_TIME_UPDATE, (news?: EventNews) => news === EventNews.ENDED && this.closeView(), this);
  }
}
