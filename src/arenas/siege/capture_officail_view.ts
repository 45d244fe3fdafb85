import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { CaptureOfficailItem } from "./capture_officail_item";

/** The official posts, opened with the siege score whose post is to be marked. */
@component("CaptureOfficailView")
export class CaptureOfficailView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) officalList!: List;

  override initView(viewInfo: ViewEntry, score = 0): void {
    super.initView(viewInfo, score);
    this.bg.setCloseCallBack(this.closeView, this);
    const posts = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_PVP_OFFICAIL) ?? {});
    this.officalList.onRender = (cell, i) => cell.getComponent(CaptureOfficailItem)!.initOfficailItem(score, posts[i]!);
    this.officalList.count = posts.length;
    this.officalList.scrollTo(posts.findLastIndex(({ scoreRange }) => scoreRange[0] <= score));
  }
}
