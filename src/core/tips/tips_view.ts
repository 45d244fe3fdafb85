import { component } from "#engine/scene/component";
import { RichText } from "#engine/text/rich_text";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { TableConfig } from "../data/table_config";
import { TableManager } from "../data/table_manager";
import type { ViewEntry } from "../catalogues/view_config";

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
