/*
 * Shows what a fusion did to the kept horse, from the two records in the change it is opened with.
 * One list pairs the attributes, two others set the old effects beside the new. Everything is
 * filled in once, on opening.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { centreCells } from "../horse_lists";
import { HorsePto } from "../horse_pto";
import { type HorseChange, HorseResult } from "../horse_result";
import { effectSlots } from "../horse_rules";
import { attrsOf } from "../widgets/horse_attr";
import { HorseFusionItem, HorseFusionResultItem } from "./fusion_cells";

/** The kept horse before and after a fusion. */
@component("HorseFusionResultView")
export class HorseFusionResultView extends HorseResult {
  @BindView(List) listAttr!: List;
  @BindView(List) listPre!: List;
  @BindView(List) listNow!: List;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, change: HorseChange): void {
    super.initView(viewInfo, change);
    const { pre, now } = change;
    // Without a template for the horse, neither the head nor the lists are filled.
    if (!HorsePto.getHorseTmp(now.tmpId)) return;
    this.showHead("img_js_txt15", now);
    const [before, after] = [attrsOf(pre), attrsOf(now)];
    // Pairs old and new by position, so attrsOf has to give both records the same attributes in
    // the same order.
    this.listAttr.onRender = (cell, i) =>
      cell.getComponent(HorseFusionResultItem)!.updateData(after[i]!.name, before[i]!.value, after[i]!.value);
    this.listAttr.count = after.length;
    for (const [list, slots] of [
      [this.listPre, effectSlots(pre)],
      [this.listNow, effectSlots(now)],
    ] as const) {
      // The empty list of locks keeps padlocks off both sides. The renderer is set before the
      // cells are laid out, and slots belongs to this turn of the loop, so either list keeps its
      // own.
      list.onRender = (cell, i) => cell.getComponent(HorseFusionItem)!.updateData("", slots[i], [], 30);
      centreCells(list, slots.length);
    }
  }
}
