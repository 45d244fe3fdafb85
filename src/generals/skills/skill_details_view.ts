import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { SkillType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { SkillItem } from "./skill_item";
import { fillDesc, skillLevelAt, skillRowOf } from "./skills";

export interface SkillTipParams {
  skillId: string;
  skillType: SkillType;
  /** Without one the skill is described at its first level. */
  star?: number;
  /** The template's id. */
  gen: number;
}

/** Says what a skill does at its level, and what unlocks it. */
@component("SkillDetailsView")
export class SkillDetailsView extends BaseView {
  @BindView() tipNode!: Node;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnExit!: Button;
  @BindView() skill!: Node;
  @BindView(Label) skillName!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView() lvBg!: Node;
  @BindView(Label) lv!: Label;

  override initView(viewInfo: ViewEntry, params: SkillTipParams): void {
    super.initView(viewInfo, params);
    const { skillId, skillType, star, gen } = params;
    const row = skillRowOf(skillId, skillType);
    const info = GeneralPto.getSkillInfo(`${gen}${skillId}`);
    this.skill.children[0]!.getComponent(SkillItem)!.updateData(skillId, false, skillType, gen);
    this.typeImg.loadSpriteFrame(skillType === SkillType.SKILL_0 ? "img_hero_skilltype01" : "img_hero_skilltype02", UrlConfig.COMMON_ATLAS);
    this.skillName.text = row?.name ?? "";
    const level = skillType === SkillType.SKILL_BUFF || star === undefined ? 1 : skillLevelAt(skillType, star);
    this.lvBg.active = level === 0;
    if (level === 0) this.lv.text = unlockText(info?.lockNum ?? 0);
    this.desc.text = row ? fillDesc(row, info?.buffArgs[level || 1] ?? []) : "";
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.closeView();
  }
}

function unlockText(star: number): string {
  const tier = Math.max(1, Math.ceil(star / 5));
  return `武将${Tools.getQualityName(tier)}${star - (tier - 1) * 5 || ""}星解锁`;
}
