/*
 * Shows a single talent in a dialog, given its `tid`: icon, name and attribute rows are all looked
 * up in `TalentPto` by that id. No rival is passed on, so the rows carry no arrows of comparison.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { TalentItem } from "./talent_item";
import { showTalentLines } from "./talent_labal_item";
import { showTalentName } from "./talent_look";
import { GrowthDialog } from "../growth_dialog";

/** One talent with its attributes. */
@component("TalentDescView")
export class TalentDescView extends GrowthDialog {
  @BindView(TalentItem) selfItem!: TalentItem;
  @BindView(Label) selfItemName!: Label;
  @BindView() attList0!: Node;

  override initView(viewInfo: ViewEntry, tid: number): void {
    super.initView(viewInfo, tid);
    this.selfItem.updateData(tid);
    showTalentName(this.selfItemName, tid, false);
    showTalentLines(this.attList0, tid);
  }
}
