/*
 * Compares the attributes of the present step with those of the step after it, once for the chosen
 * seal and once for the attributes that the seals share. `initView` reads the player's progress,
 * and `showLine` writes both kinds of line, which differ only in the prefix of their label names.
 * Without progress data the dialog's own texts stay as the layout has them.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GrowthDialog } from "../growth_dialog";
import { JiangyinPto } from "./jiangyin_pto";
import { gradeText, labelIn, ownAttribute, partsOf } from "./seal_texts";
import type { SealAttribute } from "./tables/print";

/**
 * The present attribute decides whether the line shows and also gives its name. A missing `next`,
 * as after the last step, is no error: `partsOf` turns it into an empty id and 0.
 */
function showLine(line: Node, prefix: string, now?: SealAttribute, next?: SealAttribute): void {
  line.active = !!now;
  labelIn(line, `${prefix}Name`).text = JiangyinPto.getSpAttrName(partsOf(now)[0]);
  labelIn(line, `${prefix}Cur`).text = JiangyinPto.getSpAttrDesc(...partsOf(now), false);
  labelIn(line, `${prefix}Next`).text = JiangyinPto.getSpAttrDesc(...partsOf(next), false);
}

/** What the next step brings to a seal and to all of them. */
@component("SealUpgradeTips")
export class SealUpgradeTips extends GrowthDialog {
  @BindView(Label) lblLevel!: Label;
  @BindView(Label) lblUpTips!: Label;
  @BindView() sealSpAttr!: Node;
  @BindView() lblNoSealSpAttr!: Node;
  @BindView() spAttr!: Node;

  override initView(viewInfo: ViewEntry, params: { sealId: string }): void {
    super.initView(viewInfo, params);
    const dev = JiangyinPto.jiangyinDevInfo;
    if (!dev) return;
    const { step, level } = dev;
    // Counts the levels up to this step's maximum: step 3 ends at level 30, so level 26 leaves 4.
    // At 0 the text says that the step can be raised.
    const missing = JiangyinPto.getPrintQualityTabel(step)!.maxLevel - level;
    this.lblLevel.text = gradeText(dev);
    this.lblUpTips.text = missing ? `再升${missing}级可进阶` : "可进阶";
    showLine(this.sealSpAttr, "lblSealSpAttr", ownAttribute(params.sealId, step), ownAttribute(params.sealId, step + 1));
    // Must follow `showLine`, which has just set `active`. The first seal has no attribute of its
    // own, so its line is hidden and this note takes its place.
    this.lblNoSealSpAttr.active = !this.sealSpAttr.active;
    // After the last step there is no further row, hence the optional chaining here and below.
    const [now, next] = [step, step + 1].map((each) => JiangyinPto.getPropTabel(each)?.specialAttr);
    // Lines and attributes are paired by position. A line beyond the end of the list gets no
    // attribute and is hidden.
    for (const [i, line] of this.spAttr.children.entries()) showLine(line, "lblSpAttr", now?.[i], next?.[i]);
  }
}
