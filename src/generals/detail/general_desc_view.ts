/*
 * Shows a general that the player can only look at, from a look record and an attribute record
 * that the caller hands over. For a bare template, lookAt first asks GeneralPto for both records
 * and opens the view from the callback. initView draws the template's stage, then lays the
 * record's own name, stars and force over it.
 */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GeneralInfoType } from "../general_const";
import { GeneralPto } from "../general_pto";
import type { GeneralLookRecord, GeneralPropertyRecord } from "../schema";
import { GeneralStageView } from "./general_stage_view";

export interface GeneralDescParams {
  type: GeneralInfoType;
  gen: GeneralLookRecord;
  arrt: GeneralPropertyRecord;
}

/** Any general, to look at only: a template, another player's, an enemy. */
@component("GeneralDescView")
export class GeneralDescView extends GeneralStageView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  /** Asks how strong a template would be and shows it, unless the node that asked is gone by then. */
  static lookAt(asker: Node, gTmpId: number, star = 0, grade = 1): void {
    GeneralPto.lookGenInfo(gTmpId, star, grade, (gen, arrt) => {
      if (asker.isValid && asker.activeInHierarchy)
        void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, gen, arrt });
    });
  }

  override initView(viewInfo: ViewEntry, params: GeneralDescParams): void {
    super.initView(viewInfo, params);
    const { gen, arrt } = params;
    // Must come before the name is set: drawInFrame writes the template's name, and the record's
    // own name then replaces it. A record with an empty name keeps the template's.
    this.drawInFrame(this.bgCommon, gen.gTmpId);
    if (gen.name) this.generalName.text = gen.name;
    this.generalStar.setInfo(gen, GeneralInfoType.WJ, false);
    this.generalStar.setAttr(arrt, gen.grade);
    this.warNum.text = Tools.getNumberSimplify(gen.force);
  }
}
