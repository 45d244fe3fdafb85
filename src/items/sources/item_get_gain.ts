import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ClientConfig } from "#core/settings/client_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { fitList } from "../fit_list";
import { GainItem } from "./gain_item";
import { ItemPto } from "../item_pto";

/** Lists the ways to obtain an item, whose id it is opened with. */
@component("ItemGetGain")
export class ItemGetGain extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(Label) vName!: Label;
  /** Shown when the only ways are paid ones, and nothing is sold. */
  @BindView() nodeEmpty!: Node;

  private _arrIds: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.hideTitle();
    this.bgCommon.changeTopLineCover(false);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, index) => cell.getComponent(GainItem)!.updateData(this._arrIds[index]!, index < this._arrIds.length - 1);
  }

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    const { name = "", source = [] } = ItemPto.getTable(id) ?? {};
    this.vName.text = `通过以下途径获得${name}`;
    this._arrIds = source.filter((jump) => ClientConfig.isSupportPayment || !isPaid(jump));
    this.nodeEmpty.active = !this._arrIds.length;
    this.list.node.active = !this.nodeEmpty.active;
    fitList(this.list, this._arrIds.length, 5);
  }
}

const isPaid = (jump: number): boolean => TableManager.Instance.getTable(TableConfig.INFO_JUMP, jump)?.openId === UnLockConfig.HD;
