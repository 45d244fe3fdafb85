import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { ResItem } from "#items/icons/res_item";
import { ACT_Id } from "../act_id";
import { type EventMenu, EventMenuView, GIFT_TAB } from "../events/event_menu_view";

const [DOUBLE_SCORE_ITEM, CURRENCY] = [112008, 112009];

/** The forge event's menu; its gifts and its vault are the weekly activities' screens. */
@component("MillionForgeMenuView")
export class MillionForgeMenuView extends EventMenuView {
  @BindView(ResItem) resCurrency!: ResItem;

  protected describe(): EventMenu {
    const tabs = [
      { type: 1, iconTitle: "炼 兵", view: ViewConfig.MILLION_FORGE_VIEW, redConfig: RedDotConfig.MILLION_FORGE_LIANBING },
      { type: GIFT_TAB, iconTitle: "礼 包", view: ViewConfig.WEEKLY_ACT_GIFT, redConfig: RedDotConfig.MILLION_FORGE_GIFT },
      { type: 4, iconTitle: "兑 换", view: ViewConfig.TREWA_HUNT_EXCHANGE, redConfig: RedDotConfig.MILLION_FORGE_EXCHANGE },
    ];
    return {
      title: "百炼成兵",
      itemId: DOUBLE_SCORE_ITEM,
      rules: TextConfig.MILLION_FORGE,
      actId: ACT_Id.MILLION_FORGE,
      tabs: tabs
        .filter(({ type }) => type !== GIFT_TAB || !ClientConfig.isVerify)
        .map((tab) => ({ ...tab, atlas: UrlConfig.COMMON_ATLAS })),
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_END, (ended: number[]) => ended.includes(ACT_Id.MILLION_FORGE) && this.closeView(), this);
  }

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    this.resCurrency.setResType(CURRENCY);
    this.resCurrency.hidePlusBtn();
  }
}
