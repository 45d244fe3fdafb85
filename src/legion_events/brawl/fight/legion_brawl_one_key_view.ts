import type { ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { LegionBrawlPto } from "../legion_brawl_pto";

/** Seconds after which the match's end is no longer waited for. */
const PATIENCE = 15;

/** Stands while the server fights the rest of a match; the match's result closes it. */
@component("LegionBrawlOneKeyView")
export class LegionBrawlOneKeyView extends BaseView {
  @BindView(Label) lblLoading!: Label;

  private dots = 0;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // The result may have been quicker than this dialog's layout.
    if (LegionBrawlPto.lbme) return this.closeView();
    this.schedule(this.addDot, 0.5);
    this.scheduleOnce(this.closeView, PATIENCE);
  }

  private addDot(): void {
    this.dots = (this.dots + 1) % 4;
    this.lblLoading.text = `厮杀中${".".repeat(this.dots)}`;
  }
}
