import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { bandsFrom } from "#families/rank_rewards";
import { MatchPto } from "../match_pto";
import { PvpMatchRewardItem, rewardsOfLadder } from "./pvp_match_reward_item";

const TABS = ["txt_fuben_txt08", "txt_fuben_txt09"];

/** What each band of the ladder is paid every day and every season. */
@component("PvpMatchRewardView")
export class PvpMatchRewardView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView(Label) lblRank!: Label;

  override onLoad(): void {
    this.bg.setCloseCallBack(this.closeView, this);
    this.itemTap.onRender = (cell, type) => cell.getComponent(FightTypeTapItem)!.updateDate(TABS[type]!, UrlConfig.MATCH_ATLAS, 240);
    this.itemTap.onSelect = (_cell, type, _previous, byTouch) => {
      const bands = bandsFrom(Object.keys(rewardsOfLadder(type)));
      this.list.onRender = (cell, i) => cell.getComponent(PvpMatchRewardItem)!.updateData({ ...bands[i]!, type });
      this.list.count = bands.length;
      this.list.rewind();
      if (byTouch) playClick();
    };
  }

  /** Somebody may take the player's place meanwhile. */
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPATE_MATCH_FIGHT_LIST, this.showRank, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.itemTap.count = TABS.length;
    this.itemTap.selectedIndex = 0;
    this.showRank();
  }

  private showRank(): void {
    this.lblRank.text = `我的排名：${MatchPto.getShowRank(MatchPto.rankNo)}`;
    this.list.refresh();
  }
}
