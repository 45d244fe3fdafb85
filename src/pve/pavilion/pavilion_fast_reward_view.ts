/*
 * Shows what a fast fight pays, one row per chapter, and marks the chapters the player has passed.
 * On opening, the view reads the chapter table, hands each row's number, reward and state to its
 * cell, and scrolls to the last chapter passed. That number comes once, with the opening
 * parameters, and no later change is followed.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";

/** What a fast fight pays for one chapter. */
@component("PavilionFastRewardItem")
export class PavilionFastRewardItem extends ListItem {
  @BindView(Label) lblChapter!: Label;
  @BindView(List) listItem!: List;
  @BindView() nodeReached!: Node;
  @BindView() lblAhead!: Node;

  updateData(chapter: number, rewards: RewardMap, reached: boolean): void {
    this.lblChapter.text = `通关第${chapter}章`;
    showRewards(this.listItem, rewards);
    // The two marks get opposite values because the prefab puts both at the same place.
    this.nodeReached.active = reached;
    this.lblAhead.active = !reached;
  }
}

@component("PavilionFastRewardView")
export class PavilionFastRewardView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: { passChapter: number }): void {
    super.initView(viewInfo, params);
    this.bgCommon.setTitle("速通奖励");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Whole-number keys are listed in ascending order, so with ids that run from 1 without gaps
    // index 0 is chapter 1. A missing table gives an empty list.
    const chapters = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_DEFENCE_WAR_CHAPTER) ?? {});
    // With passChapter 3 the cells at 0, 1 and 2 are reached, and the one at 3, chapter 4, is
    // still ahead.
    this.list.onRender = (cell, index) =>
      cell.getComponent(PavilionFastRewardItem)!.updateData(index + 1, chapters[index]!.fastPassReward, index < params.passChapter);
    this.list.count = chapters.length;
    this.list.scrollTo(params.passChapter - 1);
  }
}
