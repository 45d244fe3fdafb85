import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import type { ItemSourceRow } from "../tables/items_resource";

/** A place where an item comes from; its button leads there. */
@component("ItemResourceItem")
export class ItemResourceItem extends ListItem {
  @BindView(Label) nameLabel!: Label;
  @BindView(Label) desLabel!: Label;
  @BindView(Button) btnGo!: Button;
  @BindView() imgRecommend!: Node;
  @BindView(Label) lblRecommend!: Label;

  private _table?: ItemSourceRow;

  updateData(source: number): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_ITEMS_RESOURCE, source);
    this._table = row;
    // The cell may have shown another source before.
    const { title = "其他途径", desc = "敬请期待", recommend, jumpId } = row ?? {};
    this.nameLabel.text = title;
    this.desLabel.text = desc;
    this.imgRecommend.active = recommend === 1;
    this.lblRecommend.node.active = recommend === 1;
    this.btnGo.gray = !jumpId;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    const jumpId = this._table?.jumpId ?? 0;
    if (jumpId <= 0) return this.openTest();
    if (!JumpViewUtils.gotoView(jumpId)) return;
    for (const entry of [ViewConfig.BAG, ViewConfig.ITEM_RESOURCE_VIEW]) {
      ViewManager.Instance.closeIfOpen(entry);
    }
  }

  openTest(): void {
    TipsManager.Instance.showTips("暂未开启");
  }
}
