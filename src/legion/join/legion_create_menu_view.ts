import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { CommonMenuView } from "#core/menus/common_menu_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";

/** Where a player without a legion finds one, or founds one. */
@component("LegionCreateMenuView")
export class LegionCreateMenuView extends BaseView {
  @BindView(CommonMenuView) menu!: CommonMenuView;

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    this.menu.setTitle("军团");
    this.menu.setCloseCallBack(this.closeView, this);
    const tabs = [
      { type: 1, iconTitle: "军团列表", view: ViewConfig.LEGION_LIST },
      { type: 2, iconTitle: "创建军团", view: ViewConfig.LEGION_CREATE },
    ];
    this.menu.initView(tabs, params ?? {});
  }
}
