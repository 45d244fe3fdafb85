/*
 * Shows a general's active skill and its passives with the range that each number covers over the
 * levels. skillsOf gives the ids, the first being the active skill; the texts come from the skill
 * and buff tables and the numbers from the arguments stored for this template. describe joins the
 * two for the skill as well as for the passives.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { GeneralPto } from "../general_pto";
import { SkillItem } from "../skills/skill_item";
import { skillsOf } from "../skills/skills";
import type { SkillArguments } from "../tables/generals";

/** A description with the span of each number, from the skill's first level to its last. */
function describe({ desc, descTag }: { desc: string; descTag: number[] }, args: SkillArguments): string {
  // Whole-number keys come out in ascending order whatever their order in the table, so the first
  // and the last entry are the two ends of the range.
  const levels = Object.values(args);
  const spans = descTag.map((isRate, i) => {
    // Rates are stored in hundredths of a percent: 1500 becomes 15. A missing argument counts as
    // 0.
    const [least, most] = [levels[0], levels.at(-1)].map((values) => (values?.[i] ?? 0) / (isRate ? 100 : 1));
    // A rate from 1500 to 3000 reads 15%-30; the sign after the last number is left to the
    // description. A value that does not change is written once.
    return least === most ? `${least}` : `${least}${isRate ? "%" : ""}-${most}`;
  });
  // Each placeholder takes the next span, so descTag must follow the order of the placeholders.
  // Surplus ones become empty.
  return desc.replaceAll("%s", () => spans.shift() ?? "");
}

/** What a template's skill and passives can become. */
@component("AtlasTalentView")
export class AtlasTalentView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) sName!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView(SkillItem) skill!: SkillItem;
  @BindView() talentNode!: Node;

  override initView(viewInfo: ViewEntry, params: { gid: number; qua: number }): void {
    super.initView(viewInfo, params);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Arguments are kept per general, under the template id directly followed by the skill id.
    const argsOf = (id: string): SkillArguments => GeneralPto.getSkillInfo(`${params.gid}${id}`)?.buffArgs ?? {};
    const [active = "", ...passives] = skillsOf(params.gid);
    const skill = GeneralPto.getSkillTable(active);
    this.skill.updateData(active, false);
    this.sName.text = skill?.name ?? "";
    this.desc.text = skill ? describe(skill, argsOf(active)) : "";
    // Nodes without a passive are hidden, and passives beyond the number of nodes are not shown.
    for (const [i, node] of this.talentNode.children.entries()) {
      const talent = passives[i] && GeneralPto.getBuffDescTabel(passives[i]);
      node.active = !!talent;
      if (talent)
        node.childByName("talentDesc")!.getComponent(RichText)!.text = `【${talent.name}】${describe(talent, argsOf(passives[i]!))}`;
    }
  }
}
