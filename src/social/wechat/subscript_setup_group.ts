/*
 * Draws one cell of the reminder list: a title and a switch row for each key. Rows are created
 * when a group needs more than the cell has, and are kept for later groups. Each switch writes
 * back into the `subscribed` set passed in, so a cell drawn again shows the latest state.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { SubscriptSetupItem } from "./subscript_setup_item";

export interface ReminderGroup {
  type: number;
  title: string;
  keys: string[];
}

const ROW_HEIGHT = 58;

/** The reminders of one feature, under its name. */
@component("SubscriptSetupGroup")
export class SubscriptSetupGroup extends ListItem {
  @BindView(Label) lblTitle!: Label;
  @BindView() listItem!: Node;
  itemPrefab!: PrefabAsset;

  /**
   * The height without rows, kept from the first call; adding to the current height would make the
   * cell grow with every redraw.
   */
  private ownHeight?: number;

  /** `subscribed` follows the switches. */
  updateData({ title, keys }: ReminderGroup, subscribed: Set<string>): void {
    this.lblTitle.text = title;
    this.node.height = (this.ownHeight ??= this.node.height) + keys.length * ROW_HEIGHT;
    while (this.listItem.children.length < keys.length) this.listItem.addChild(instantiate(this.itemPrefab));
    for (const [i, row] of this.listItem.children.entries()) {
      const key = keys[i];
      // Rows left over from a longer group are hidden and kept.
      row.active = !!key;
      if (!key) continue;
      // The half puts the row's middle in its slot: rows 0 and 1 stand at -29 and -87.
      row.y = -(i + 0.5) * ROW_HEIGHT;
      const text = TableManager.Instance.getTable(TableConfig.INFO_WECHAT_MSG_SUBSCRIPT, key)!.conent;
      row
        .getComponent(SubscriptSetupItem)!
        .updateData(key, text, subscribed.has(key), (on) => (on ? subscribed.add(key) : subscribed.delete(key)));
    }
  }
}
