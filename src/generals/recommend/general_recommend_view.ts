/*
 * Shows the player's own recommendations, with one free place after them for adding another.
 * GeneralRecommendPto holds the data: each list from the server replaces recmInfos and emits an
 * event, on which the view draws its cells anew. The cells change nothing locally; copying and
 * deleting go out as requests after a confirmation, and adding goes through a further view.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { fitList } from "#items/fit_list";
import { GeneralPto } from "../general_pto";
import { offerCopy } from "./copying";
import { GeneralRecommendPto } from "./general_recommend_pto";
import { listGenerals } from "./recommend_gen_item";
import type { RecommendedLineup } from "./schema";

function recommendCurrent(): void {
  // The limit comes from row 1 of the table, and reaching it already refuses: with a limit of 5,
  // four saved line-ups pass and five do not. This check comes first, so a full list is reported
  // even if the team would fail the next one.
  const most = TableManager.Instance.getTable(TableConfig.INFO_RECM_MISC, 1)!.maxRecommendNum;
  // Goes over the four fixed slots instead of the team itself, since every() on an empty team
  // would be true.
  const allRed = [0, 1, 2, 3].every(
    (slot) => GeneralPto.templateOf(GeneralPto.teamGenerals[slot]?.gid ?? "")?.quality === GeneralQuality.RED,
  );
  if (GeneralRecommendPto.recmInfos.length >= most) TipsManager.Instance.showTips("最多保存5条记录，请先删除记录以留出空位");
  else if (!allRed) TipsManager.Instance.showTips("全阵容无双武将才可以进行推荐！");
  else void ViewManager.Instance.showView(ViewConfig.GEN_RECM_MY);
}

/** One of the player's recommendations, or the free place after them. */
@component("GeneralRecommendMyItem")
export class GeneralRecommendMyItem extends ListItem {
  @BindView() addNode!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView() infoNode!: Node;
  @BindView(Label) rankLabel!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnCopy!: Button;
  @BindView(Button) btnDel!: Button;

  /**
   * Undefined in the free place; the click handler tells the two kinds of cell apart by this.
   */
  private lineup?: RecommendedLineup;

  updateData(lineup: RecommendedLineup | undefined, index: number): void {
    this.lineup = lineup;
    this.rankLabel.text = index + 1;
    // Exactly one of the two nodes is shown, so a cell that is reused for the other kind switches
    // completely.
    this.addNode.active = !lineup;
    this.infoNode.active = !!lineup;
    if (lineup) listGenerals(this.itemList, lineup.gTmpIds);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { lineup } = this;
    // Only btnClick can be pressed in a free place, as the other two buttons lie in the hidden
    // infoNode. In a filled one, whatever is not btnCopy counts as delete.
    if (!lineup) recommendCurrent();
    else if (button === this.btnCopy) offerCopy(lineup.gTmpIds);
    else
      SureTipView.openSureTip({
        text: "确认删除此条推荐阵容？",
        // Uses the line-up taken at the click, so a list that arrives while the question is open
        // cannot change which one is deleted.
        sureFun: () => GeneralRecommendPto.rpc_server_general_recommend_del(lineup.formationId),
      });
  }
}

/** The line-ups that the player recommends. */
@component("GeneralRecommendView")
export class GeneralRecommendView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_RECM_MY_UPDATE, this.showList, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setTitle("我的推荐");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Draws what has already arrived; later lists come in through the event.
    this.showList();
  }

  private showList(): void {
    // A copy, so the cells keep reading the same list until the next showList, even if recmInfos
    // is changed meanwhile.
    const lineups = [...GeneralRecommendPto.recmInfos];
    this.list.onRender = (cell, i) => cell.getComponent(GeneralRecommendMyItem)!.updateData(lineups[i], i);
    // One cell more than there are line-ups: with three, cell 3 reads lineups[3], gets undefined
    // and becomes the free place.
    fitList(this.list, lineups.length + 1, 3);
  }
}
