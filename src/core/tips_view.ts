import { component } from "../engine/component";
import { RichText } from "../engine/rich_text";
import { BaseView } from "./base_view";
import { BindView } from "./bind_view";
import { TableConfig } from "./table_config";
import { TableManager } from "./table_manager";
import type { ViewEntry } from "./view_config";

/** Explains one thing with a text of the explanation table; a touch beside it closes it. */
@component("TipsView")
export class TipsView extends BaseView {
  @BindView(RichText) lblDesc!: RichText;

  // A small panel has nothing to fit to the screen's height.
  override onLoad(): void {}

  override initView(viewInfo: ViewEntry, id: string): void {
    super.initView(viewInfo, id);
    const row = TableManager.Instance.getTable(TableConfig.INFO_EXPLAIN, id);
    if (row) this.lblDesc.text = row.desc;
  }
}
