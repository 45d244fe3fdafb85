import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { showHorseName } from "../horse_look";
import { HorsePto } from "../horse_pto";
import type { HorseRecord } from "../schema";
import { showEffects } from "../widgets/horse_skill_item";
import { HorseCard } from "./horse_details_view";

export interface HorseDescParams {
  /** The kind's id, or else its item. */
  hid?: number | null;
  itemId?: number | null;
  star: number;
  lv: number;
}

/** A kind of horse that the player need not own, as the server works it out. */
@component("HorseDescView")
export class HorseDescView extends HorseCard {
  protected readonly effectPreview = ViewConfig.HORSE_SKILL_PRE;

  override initView(viewInfo: ViewEntry, params: HorseDescParams): void {
    super.initView(viewInfo, params);
    this.show(undefined);
    HorsePto.getHorseInfo(params.hid, params.itemId, params.star, params.lv, (horse) => {
      if (this.isValid && this.viewParams === params) this.show(horse);
    });
  }

  protected override draw(horse: HorseRecord): void {
    super.draw(horse);
    showHorseName(this.lblName, horse, "");
    // Which effects it will have is open.
    showEffects(this.listSkill, Array(HorsePto.getMisc().maxHorseSkills).fill(undefined));
  }
}
