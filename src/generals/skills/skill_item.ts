import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { SkillType } from "../general_const";
import { GeneralPto } from "../general_pto";
import type { SkillTipParams } from "./skill_details_view";
import { skillLevelAt, skillRowOf, skillsOf } from "./skills";

const badges: Partial<Record<SkillType, string>> = { [SkillType.SKILL_0]: "img_hero_skilltype03", [SkillType.SKILL_BUFF]: "" };

/** The icon of a skill; with a star it shows the level that the skill has there. */
@component("SkillItem")
export class SkillItem extends ListItem {
  @BindView(SpriteExtends) skillImg!: SpriteExtends;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(Button) btnClick!: Button;
  @BindView() lvNode!: Node;
  @BindView(Label) lv!: Label;

  private tip?: SkillTipParams;

  updateData(skillId: string, clickable = false, skillType = SkillType.SKILL_BUFF, gen = 0, star?: number): void {
    this.tip = { skillId, skillType, star, gen };
    this.btnClick.interactable = clickable;
    this.typeImg.loadSpriteFrame(badges[skillType] ?? "img_hero_skilltype04", UrlConfig.COMMON_ATLAS);
    // A plain buff may also be an active skill that is shown for itself.
    const icon = (skillRowOf(skillId, skillType) ?? GeneralPto.getSkillTable(skillId))?.icon;
    this.skillImg.loadSpriteFrame(icon && `char/skill/${icon}`);
    const level = star === undefined ? undefined : skillLevelAt(skillType, star);
    this.skillImg.gray = level === 0;
    this.lvNode.active = !!level;
    this.lv.text = `${level ?? ""}`;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (this.tip) void ViewManager.Instance.showView(ViewConfig.SKILL_TIP, this.tip);
  }
}

/** Fills a list of `SkillItem` cells with the skills of a template. */
export function listSkills(list: List, gTmpId: number, star?: number): void {
  const skills = skillsOf(gTmpId);
  list.onRender = (cell, type) => cell.getComponent(SkillItem)!.updateData(skills[type]!, true, type, gTmpId, star);
  list.count = skills.length;
}
