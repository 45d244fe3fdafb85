/*
 * Previews the contest's rewards from the INFO_LEGION_BATTLE_REWARD table. Rows of the legion's
 * type go into fixed children of legionList, the others into a list sorted by their order. Both
 * use LegionBattleRewardItem, which gets only an id, looks the reward up in LegionBattlePto and
 * lays the icons out in a strip of its own.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { bestFirst } from "#families/rewards";
import { ItemBase } from "#items/icons/item_base";
import { LegionBattlePto } from "../legion_battle_pto";

/** The `rewardType` of what the whole legion gets, and the `fightType` of a win. */
const FOR_LEGION = 1;
const WIN = 1;
const ICON_WIDTH = 116;
const WIDEST_STRIP = 400;

/** An outcome and what it brings. */
@component("LegionBattleRewardItem")
export class LegionBattleRewardItem extends ListItem {
  @BindView(Label) lblResult!: Label;
  @BindView(Sprite) imgLeft!: Sprite;
  @BindView(Sprite) imgRight!: Sprite;
  @BindView(List) itemList!: List;

  private _itemInfos: RewardEntry[] = [];

  updateData(id: number): void {
    const { desc, fightType, reward } = LegionBattlePto.fightReward(id)!;
    this.imgLeft.color = this.imgRight.color = fightType === WIN ? "#B8AB99" : "#B0B4AA";
    this.lblResult.color = fightType === WIN ? "#9D5B3A" : "#5C6061";
    this.lblResult.text = desc;
    this._itemInfos = bestFirst(reward);

    const strip = this.itemList;
    // There is one gap fewer than icons. With no padding and a gap of 10, three icons need 3 * 126
    // - 10 = 368; four need 494 and are held to 400. An empty reward can't go below 0. The strip
    // ends up 1 wider than the result.
    const width = strip.padLeft + this._itemInfos.length * (ICON_WIDTH + strip.gapX) - strip.gapX;
    strip.node.width = Math.min(WIDEST_STRIP, Math.max(0, width)) + 1;
    strip.onRender = (cell, index) => {
      const item = this._itemInfos[index]!;
      cell.find("item")!.getComponent(ItemBase)!.updateData(item.id, item.amount);
    };
    // Set last, when the icons and the handler that reads them are in place.
    strip.count = this._itemInfos.length;
  }
}

/** All that the contest pays: to the legion for a round, and to a member for an attack. */
@component("LegionBattleRewardView")
export class LegionBattleRewardView extends FramedView {
  @BindView() legionList!: Node;
  @BindView(List) list!: List;

  private _infos: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("奖励预览");
    // Reads _infos at the time of drawing, so initView can replace the array without setting the
    // handler again.
    this.list.onRender = (cell, index) => cell.getComponent(LegionBattleRewardItem)!.updateData(this._infos[index]!);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    const rows = TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BATTLE_REWARD)!;
    const ids = Object.keys(rows).map(Number);
    // filter returns a new array, so sorting it leaves ids as they were for the loop below.
    this._infos = ids.filter((id) => rows[id]!.rewardType !== FOR_LEGION).sort((a, b) => rows[a]!.order - rows[b]!.order);
    this.list.count = this._infos.length;
    // The first legion row goes to the first child and so on; rows beyond the last child are
    // skipped.
    for (const [i, id] of ids.filter((id) => rows[id]!.rewardType === FOR_LEGION).entries())
      this.legionList.children[i]?.getComponent(LegionBattleRewardItem)!.updateData(id);
  }
}
