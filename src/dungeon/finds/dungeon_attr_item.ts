import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** What all gems together add to one attribute, which comes in hundredths of a percent. */
@component("DungeonAttrItem")
export class DungeonAttrItem extends ListItem {
  @BindView(Label) lblName!: Label;

  updateData({ key, val }: { key: string; val: number }): void {
    this.lblName.text = `${TableManager.Instance.getTable(TableConfig.INFO_BUFF_DESC, key)?.name ?? ""} + ${Math.floor(val) / 100}%`;
  }
}
