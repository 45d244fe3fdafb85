/*
 * Shows two tabs over one list: suggestions from the tables, and line-ups that the server reports
 * as popular. Each change of tab goes through showTab, which picks the entries, sets the count and
 * tells listeners that the list is filled. The popular ones come later: showTab sends the request,
 * and the update event brings control back to showTab with the data.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { GeneralBagTap } from "#core/menus/general_bag_tap";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { markSeen } from "#login/game/user_cmd_pto";
import { GeneralRecommendItem } from "./general_recommend_item";
import { GeneralRecommendPto } from "./general_recommend_pto";
import type { RecommendedLineup } from "./schema";

const TABS = ["系统推荐", "热门推荐"];
/**
 * An index into TABS, so the two must be changed together.
 */
const HOT = 1;

/** The game's own suggestions, and the line-ups that are popular among players. */
@component("TeamRecommendView")
export class TeamRecommendView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) tapList!: List;
  @BindView(List) list!: List;
  @BindView(Button) btnMy!: Button;
  @BindView() nodeEmpty!: Node;

  /**
   * A string is a key of the suggestions table, an object is a line-up from the hot list.
   */
  private entries: readonly (string | RecommendedLineup)[] = [];
  /** Asked for once in each opening. */
  private hotList?: RecommendedLineup[];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("阵容推荐");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.tapList.onRender = (cell, i) => cell.getComponent(GeneralBagTap)!.updateData(TABS[i]!, i === 0, false, cell.width);
    this.tapList.onSelect = (_, tab) => {
      playClick();
      this.showTab(tab);
    };
    // The entries are read when a cell is drawn, so showTab can replace the array without setting
    // the renderer again.
    this.list.onRender = (cell, i) => cell.getComponent(GeneralRecommendItem)!.updateData(this.entries[i]!, i);
    markSeen(RedDotConfig.GENERAL_BAG_RECM, CommonTipsConfig.GENERAL_RECM);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_RECM_HOT_UPDATE, this.onHotList, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.tapList.count = TABS.length;
    // The silent selection leaves out onSelect with its click sound, which is why showTab is
    // called separately.
    this.tapList.selectSilently(0);
    this.showTab(0);
  }

  private showTab(tab: number): void {
    this.bgCommon.setTitle(TABS[tab]!);
    // Until the reply comes, the tab shows as empty. An empty array is truthy, so a reply without
    // line-ups does not lead to another request.
    if (tab === HOT && !this.hotList) GeneralRecommendPto.rpc_server_general_recommend_hot();
    this.entries = tab === HOT ? (this.hotList ?? []) : Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_RECM) ?? {});
    this.nodeEmpty.active = !this.entries.length;
    this.list.count = this.entries.length;
    this.list.scrollTo(0);
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private onHotList(): void {
    // A reply that arrives while the other tab is selected is not kept; hotList stays unset, and
    // the next visit to the hot tab asks again.
    if (this.tapList.selectedIndex !== HOT) return;
    // Must be stored before showTab runs, which would otherwise find no list and send a new
    // request.
    this.hotList = GeneralRecommendPto.hotInfos;
    this.showTab(HOT);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.GEN_RECM);
  }
}
