/*
 * Adds an explanation to the name and value row: `updateData` keeps the row's `desc` and hides the
 * button when there is none, and a click opens a tip with that text.
 */
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { AttItem, type AttRow } from "./att_item";
import { playClick } from "../audio/click_sound";
import { BindView } from "../views/bind_view";
import type { BuffTipParams } from "../tips/buff_tip_view";
import { ViewConfig } from "../catalogues/view_config";
import { ViewManager } from "../views/view_manager";

/** An attribute's row with a button that explains it. */
@component("AttLabelItem")
export class AttLabelItem extends AttItem {
  @BindView(Button) btnClick!: Button;

  private desc = "";

  override updateData(row: AttRow): void {
    // Must come before the base call, whose first run keeps the label's current colour as the
    // fallback: rows without a `color` thus get white, not the layout's colour.
    this.attNum.color = "#FFFFFF";
    super.updateData(row);
    this.desc = row.desc ?? "";
    this.btnClick.node.active = !!this.desc;
  }

  override onClickHandler(_button: Button): void {
    if (!this.desc) return;
    playClick();
    const tip: BuffTipParams = { desc: this.desc, clickNode: this.node, x: -120, y: 10 };
    void ViewManager.Instance.showView(ViewConfig.BUFF_TIP, tip);
  }
}
