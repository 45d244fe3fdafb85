import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { TalentItem } from "./talent_item";
import { showTalentLines } from "./talent_labal_item";
import { showTalentName } from "./talent_look";

/** One talent with its attributes. */
@component("TalentDescView")
export class TalentDescView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(TalentItem) selfItem!: TalentItem;
  @BindView(Label) selfItemName!: Label;
  @BindView() attList0!: Node;

  override initView(viewInfo: ViewEntry, tid: number): void {
    super.initView(viewInfo, tid);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.selfItem.updateData(tid);
    showTalentName(this.selfItemName, tid, false);
    showTalentLines(this.attList0, tid);
  }
}
