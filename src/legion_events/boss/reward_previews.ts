/*
 * Shows what the legion boss can bring before anyone fights it: the rewards of a fight, each boss
 * with its own reward, and the possible contents of a damage box. Both views fill their lists in
 * `initView`, after the base class has done its part, and nothing here sends a request of its own.
 * The boss list hands each row only an id, from which the row looks up the rest.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { showRewards } from "#families/rewards";
import { ItemBase } from "#items/icons/item_base";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog } from "./boss_dialog";

/** One boss with the reward for beating it, and the box that damage brings. */
@component("LegionBossRewardPreItem")
export class LegionBossRewardPreItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(List) listItem!: List;
  @BindView(ItemBase) item!: ItemBase;

  updateData(id: number): void {
    // The id must be a row of the boss table: `!` only silences the type check, so a missing row
    // would throw here.
    const { name, bossRewards } = LegionBossPto.getLegionBoss(id)!;
    this.lblName.text = name;
    showRewards(this.listItem, bossRewards);
    // The number of boxes depends on the damage of a fight, so the icon gets 0 in place of a
    // count.
    this.item.updateData(LegionBossPto.legionBossMisc.fightBoxItemId, 0);
  }
}

/** What every fight brings, and what each boss does. */
@component("LegionBossRewardPreView")
export class LegionBossRewardPreView extends BossDialog {
  @BindView(List) listItem!: List;
  @BindView(List) list!: List;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    showRewards(this.listItem, LegionBossPto.legionBossMisc.fightRewards);
    centre(this.listItem);
    // Keys are strings and become numbers again for the rows; a missing table gives an empty
    // board.
    const ids = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BOSS) ?? {}).map(Number);
    showBoard(ids, { list: this.list, render: (cell, id) => cell.getComponent(LegionBossRewardPreItem)!.updateData(id) });
  }
}

/** What a damage box may hold; its icon opens this on any screen. */
@component("LegionBossHurtRewardPreView")
export class LegionBossHurtRewardPreView extends FramedView {
  @BindView(List) list!: List;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    const [box] = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BOSS_BOX) ?? {});
    // The set drops repeats: item 103000 stands in two of the five entries, with 10 and with 20,
    // so four icons remain. The amounts are left at 0 below.
    const ids = new Set(Object.values(box?.damageReward ?? {}).flatMap(({ reward }) => Object.keys(reward)));
    showRewards(
      this.list,
      [...ids].map((id) => ({ id: Number(id), amount: 0 })),
    );
    centre(this.list);
  }
}
