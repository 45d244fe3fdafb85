import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { CommonPopupBg1 } from "../menus/common_popup_bg1";
import { TableConfig } from "../data/table_config";
import { TableManager } from "../data/table_manager";
import { TextConfig } from "../catalogues/text_config";
import type { ViewEntry } from "../catalogues/view_config";
import "../widgets/follow_height";
import "../widgets/scroll_text";

/** The rules popup behind every help button: `showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.HORSE)`. */
@component("TipsTextView")
export class TipsTextView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(RichText) desc!: RichText;
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) fightName!: Label;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    const row = TableManager.Instance.getTable(TableConfig.INFO_TEXT, id);
    if (!row) console.error(`The text table has no row ${id}`);
    this.desc.node.active = true;
    this.lblDesc.node.active = false;
    this.desc.text = row?.message ?? "";
    this.fightName.text = id === TextConfig.VOUCHER ? "概率预览" : "玩法说明";
  }
}
