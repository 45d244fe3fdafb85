import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { HorsePto } from "../horse_pto";
import type { HorseRecord } from "../schema";
import { colored, ownSkillText } from "../skill_texts";
import { HorseRender } from "../widgets/horse_render";

/** An offer with the battle skill that it would bring. */
@component("HorseCatchPreView")
export class HorseCatchPreView extends BaseView {
  @BindView(HorseRender) horseItem!: HorseRender;
  @BindView(Label) lblName!: Label;
  @BindView(RichText) lblDesc!: RichText;

  override initView(viewInfo: ViewEntry, offer: HorseRecord): void {
    super.initView(viewInfo, offer);
    this.horseItem.updateData(offer, false, false);
    this.lblName.text = HorsePto.getHorseTmp(offer.tmpId)?.name ?? "";
    this.lblName.color = Tools.getColorByQuality(offer.qua);
    this.lblDesc.text = colored(ownSkillText(offer, "#90ff5f"), "#ffffff");
  }
}
