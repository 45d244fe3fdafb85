import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { VisitPto } from "./visit_pto";

/** Another player's city as `VisitPto` holds it: the map with its buildings, and the generals who defend it. */
@component("VisitDefenceView")
export class VisitDefenceView extends BaseView {
  @BindView(CommonPopupBg1) comm!: CommonPopupBg1;
  @BindView() pnlContent!: Node;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.comm.setTitle("阵型");
    this.comm.setContent(this.pnlContent);
    this.comm.setCloseCallBack(this.closeView, this);
  }

  /** The next visit begins with an empty store. */
  override onDestroy(): void {
    super.onDestroy();
    VisitPto.clearVisiData();
  }
}
