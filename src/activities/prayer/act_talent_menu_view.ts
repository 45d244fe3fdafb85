import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { component } from "#engine/scene/component";
import { type EventMenu, EventMenuView, GIFT_TAB } from "../events/event_menu_view";
import { EventNews } from "../events/event_watch";
import { ActTalentPto } from "./act_talent_pto";

/** The prayer draw's menu, under the night sky of its edition. */
@component("ActTalentMenuView")
export class ActTalentMenuView extends EventMenuView {
  protected describe(): EventMenu {
    const { ACTIVITY_EXT_ATLAS: atlas, COMMON_ATLAS } = UrlConfig;
    return {
      title: ActTalentPto.getActName(),
      itemId: ActTalentPto.actCfg?.actItemId ?? 0,
      rules: TextConfig.ACT_TALENT,
      tabs: [
        { type: 1, iconTitle: "祈 福", atlas, view: ViewConfig.ACT_TALENT, redConfig: RedDotConfig.ACT_TALENT_DRAW },
        { type: 2, iconTitle: "任 务", atlas, view: ViewConfig.ACT_TALENT_MISSION, redConfig: RedDotConfig.ACT_TALENT_MISSION },
        {
          type: GIFT_TAB,
          iconTitle: "礼 包",
          atlas: COMMON_ATLAS,
          view: ViewConfig.ACT_TALENT_GIFT,
          redConfig: RedDotConfig.ACT_TALENT_GIFT,
        },
      ],
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_TALENT_TIME_UPDATE, (news?: EventNews) => news === EventNews.ENDED && this.closeView(), this);
  }

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    if (ActTalentPto.taInfo) this.menu.setBgImage(`ui/weekly/bg_act_draw_${ActTalentPto.taInfo.actId}`);
  }
}
