import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** A dialog for explanations of attributes; it has none to list. */
@component("GeneralAttDetails")
export class GeneralAttDetails extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.count = 0;
  }
}

/** One explanation, with a line to the next. */
@component("GeneralAttItem")
export class GeneralAttItem extends ListItem {
  @BindView(Label) strLabel!: Label;
  @BindView() line!: Node;

  updateData(text: string, showLine: boolean): void {
    this.strLabel.text = text;
    this.line.active = showLine;
  }
}
