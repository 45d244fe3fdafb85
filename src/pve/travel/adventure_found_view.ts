/*
 * Lists the rewards of a travel on a sheet that grows with their number. One reward is shown in a
 * single large cell, several in a list of up to four columns, and only one of the two is active at
 * a time.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { ItemBase } from "#items/icons/item_base";
import { AdventurePto } from "./adventure_pto";

const COLUMNS = 4;
/**
 * The pitch of the cells, used for the height of a row and the width of a column alike.
 */
const ROW = 124;

/** What a travel has brought. */
@component("AdventureFoundView")
export class AdventureFoundView extends BaseView {
  @BindView(Label) lblContent!: Label;
  @BindView(ItemBase) itemReward!: ItemBase;
  @BindView(List) list!: List;
  /** Hangs from its upper edge. */
  @BindView() paper!: Node;
  @BindView() lblHint!: Node;

  /**
   * The sheet's height before it first grew. Without it, a second filling would add a row to a
   * sheet that is already taller.
   */
  private lowest?: number;

  override initView(viewInfo: ViewEntry, params: { placeId: number; list: RewardEntry[] }): void {
    super.initView(viewInfo, params);
    const { placeId, list: rewards } = params;
    this.lblContent.text = AdventurePto.getPlace(placeId)?.normalDesc ?? "";
    const rows = rewards.length > COLUMNS ? 2 : 1;
    this.paper.height = (this.lowest ??= this.paper.height) + (rows - 1) * ROW;
    // The sheet's lower edge is its y minus its height, so the hint must be placed after the
    // height is set.
    this.lblHint.y = this.paper.y - this.paper.height - 36;
    this.itemReward.node.active = rewards.length === 1;
    this.list.node.active = rewards.length > 1;
    if (rewards.length === 1) return this.itemReward.updateData(rewards[0]!.id, rewards[0]!.amount);
    this.list.columns = Math.min(rewards.length, COLUMNS);
    // The last column needs no gap: four columns with a gap of 14 are 4 * 124 - 14 = 482 wide.
    this.list.node.setSize(this.list.columns * ROW - this.list.gapX, rows * ROW);
    // A second row moves the list's middle down by half a row, 62, so the first row stays where
    // the single cell would be.
    this.list.node.y = this.itemReward.node.y - ((rows - 1) * ROW) / 2;
    showRewards(this.list, rewards);
  }
}
