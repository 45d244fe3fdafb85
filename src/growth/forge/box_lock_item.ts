/*
 * One cell of the extra list in BoxLvView: it shows the first reward of a table row and whether
 * the forge's level has opened it.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { MagicBoxPto } from "./magic_box_pto";

/** An item that the forge yields besides weapons, from one of its levels on. */
@component("BoxLockItem")
export class BoxLockItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView() unlocked!: Node;
  @BindView() lock!: Node;
  @BindView(Label) lblLock!: Label;

  updateData(key: string): void {
    const { openLevel, reward } = TableManager.Instance.getTable(TableConfig.INFO_BOX_SELL_RANK_REWARD, key)!;
    const { id, amount } = Tools.rewardsToArray(reward)[0]!;
    this.item.updateData(id, amount, true, false, false, true);
    // Reaching the level is enough: at grade 5 a row with openLevel 5 is open and one with 6 is
    // locked. Until the grade is known it counts as 0.
    this.unlocked.active = (MagicBoxPto.boxGrade?.grade ?? 0) >= openLevel;
    this.lock.active = !this.unlocked.active;
    this.lblLock.text = `${openLevel}级解锁`;
  }
}
