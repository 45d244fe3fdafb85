import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { markOwnRow, showBoard } from "#families/rank_board";
import { BasicPto } from "#player/basic_pto";
import { isOwnEntry } from "../../rank/player_row";
import { MatchPto } from "../match_pto";
import { PvpMatchRankItem } from "./pvp_match_rank_item";

const TABS = ["战 力", "群雄争霸"];
const LADDER = 1;

/** The ladder's board with the changes of place, and the player's own row below it. */
@component("PvpMatchRankView")
export class PvpMatchRankView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView(PvpMatchRankItem) mine!: PvpMatchRankItem;

  override onLoad(): void {
    this.bg.setCloseCallBack(this.closeView, this);
    this.itemTap.onRender = (cell, i) => cell.getComponent(CommonTabItem)!.updateData(TABS[i]!, true);
    this.itemTap.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      if (index === LADDER) return;
      TipsManager.Instance.showTips("敬请期待");
      this.itemTap.selectedIndex = LADDER;
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPATE_MATCH_RANK_LIST, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    MatchPto.rpc_server_match_rank();
    this.itemTap.count = TABS.length;
    this.itemTap.selectedIndex = LADDER;
    this.draw();
  }

  private draw(): void {
    const { rankList, rankChange } = MatchPto;
    showBoard(rankList, { list: this.list, render: (cell, row) => cell.getComponent(PvpMatchRankItem)!.updateData(row) });
    const { uid, name, force, avatarFrame } = BasicPto.playerInfo!;
    const unplaced = { rankOrder: -1, uid, name, force, rankChange, avatar: BasicPto.headUrl, avaFrame: Number(avatarFrame) };
    this.mine.updateData(rankList.find(isOwnEntry) ?? unplaced);
    markOwnRow(this.mine.bgSp, true);
  }
}
