import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawStars } from "#items/icons/star_row";
import { fillAttRows } from "../attributes/attribute_values";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";
import { skillLevelAt, skillRowOf, skillsOf } from "../skills/skills";
import { GeneralUpEndView, type GeneralUpParams } from "./general_up_end_view";
import { starBonus } from "./star_rules";

/** Shows what a new star has brought. */
@component("StarUpEndView")
export class StarUpEndView extends GeneralUpEndView {
  @BindView() star!: Node;
  @BindView() nextStar!: Node;
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView(Label) lblSkill!: Label;

  protected override readonly title = "img_js_txt07";
  private gid = "";

  override onEnable(): void {
    // The general's new record may follow the result that has opened the window.
    EventManager.Instance.on(EventConfig.GENERAL_STAR_UP, this.showStars, this);
  }

  override initView(viewInfo: ViewEntry, params: GeneralUpParams): void {
    super.initView(viewInfo, params);
    this.gid = params.gid;
    this.showStars();
  }

  private showStars(): void {
    const general = GeneralPto.getGeneralInfoById(this.gid);
    if (!general) return;
    const { gTmpId, star } = general;
    const before = Math.max(0, star - 1);
    const skills = skillsOf(gTmpId);
    const type = Math.max(
      0,
      skills.findLastIndex((_, i) => skillLevelAt(i, star) > skillLevelAt(i, before)),
    );
    showGeneralHead(this.imgHead, gTmpId);
    this.lblSkill.text = skillRowOf(skills[type]!, type)?.name ?? "";
    for (const [at, row, skill, level, bonuses] of [
      [before, this.star, this.skill, this.lv, this.arrtNode],
      [star, this.nextStar, this.skillUp, this.lvUp, this.arrtUp],
    ] as const) {
      drawStars(row, at);
      skill.updateData(skills[type]!, false, type);
      level.text = `Lv.${skillLevelAt(type, at)}`;
      const bonus = starBonus(GeneralPto.getGeneralStarTable(at), GeneralPto.getGenTable(gTmpId)!.fightType);
      fillAttRows(
        bonuses,
        Object.entries(bonus).map(([key, rate]) => [GeneralPto.getBuffDescTabel(key)?.name ?? "", `${rate / 100}%`]),
      );
    }
  }
}
