/*
 * Wraps a MineView to show someone else's area, passing the parameters in and answering questions
 * about the owner and the log entry from it.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { MineLogEntry } from "../schema";
import { AreaType } from "./area_type";
import { MineView, type MineVisitParams } from "./mine_view";

/** Another player's area, over the own one. */
@component("MineOtherView")
export class MineOtherView extends BaseView {
  @BindView(MineView) mineView!: MineView;

  override onLoad(): void {
    super.onLoad();
    // Must be set before the inner initView, which reads the type to choose controls and to leave
    // the announcement to this view.
    this.mineView.type = AreaType.VISITED;
  }

  override initView(viewInfo: ViewEntry, params?: MineVisitParams): void {
    super.initView(viewInfo, params);
    this.mineView.initView(viewInfo, params);
  }

  getOwnId(): string {
    return this.mineView.getOwnId();
  }

  getRecordData(): MineLogEntry | undefined {
    return this.mineView.getRecordData();
  }
}
