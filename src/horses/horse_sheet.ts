/*
 * Draws one horse with its figure, name, level, stars, attributes, effects and battle skill, and
 * answers the two explaining buttons. A screen hands its horse to `show`, which keeps it for later
 * clicks and passes it to `draw` if the tables know it. Subclasses name their effect preview and
 * may replace `slotsOf` or `describe` to change a part without redrawing the rest.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { drawHorseStars, showHorseName, showHorseFigure } from "./horse_look";
import { HorsePto } from "./horse_pto";
import { qualityRow, kindQuality, effectSlots } from "./horse_rules";
import type { HorsePassiveSkill, HorseRecord } from "./schema";
import { battleSkillText } from "./skill_texts";
import { showAttrs } from "./widgets/horse_attr";
import { showEffects } from "./widgets/horse_skill_item";

/** Base of the screens that show one horse in full. */
export abstract class HorseSheet extends BaseView {
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView() starNode!: Node;
  @BindView(List) listAttr!: List;
  @BindView(List) listSkill!: List;
  @BindView(RichText) lblDesc!: RichText;
  /** They explain the battle skill and the passive effects. */
  @BindView(Button) btnTips2!: Button;
  @BindView(Button) btnTips3!: Button;

  /**
   * Undefined until `show` accepts a horse, and again after it refuses one.
   */
  protected horse?: HorseRecord;
  protected abstract readonly effectPreview: ViewEntry;

  /** Draws nothing of a horse that the tables don't know. */
  protected show(horse: HorseRecord | undefined): void {
    // Both the kind's quality and the horse's own, which may have risen, need a row. A refused
    // horse clears the field, but what was drawn before stays on screen.
    this.horse = horse && qualityRow(kindQuality(horse)) && qualityRow(horse.qua) ? horse : undefined;
    if (this.horse) this.draw(this.horse);
  }

  protected draw(horse: HorseRecord): void {
    showHorseFigure(this.iconHorse, horse.tmpId);
    showHorseName(this.lblName, horse);
    this.lblLv.text = `${horse.lv}级`;
    drawHorseStars(this.starNode, horse.stars);
    showAttrs(this.listAttr, horse);
    showEffects(this.listSkill, this.slotsOf(horse));
    this.lblDesc.text = this.describe(horse);
  }

  /**
   * Gives the open slots and then undefined for each locked one: four effects in a count of six
   * yield four and two undefined.
   */
  protected slotsOf(horse: HorseRecord): (HorsePassiveSkill | undefined)[] {
    return effectSlots(horse);
  }

  protected describe(horse: HorseRecord): string {
    return battleSkillText(horse, "#685646", "#19980b");
  }

  protected askLevelReset({ hid }: HorseRecord): void {
    SureTipView.openSureTip({
      text: "重置后等级将变为1，并返还所有升级消耗的饲料，是否确定重置等级？",
      // The id is taken when the question is asked, so the answer concerns that horse even if the
      // sheet has since moved to another.
      sureFun: () => HorsePto.rpc_server_horse_reset(hid),
    });
  }

  /**
   * The click sounds for any button. A subclass that overrides this for its own buttons must call
   * super to keep the sound and both explanations.
   */
  override onClickHandler(button: Button): void {
    playClick();
    // The effect preview needs no horse; the skill details open only while one is shown.
    if (button === this.btnTips3) void ViewManager.Instance.showView(this.effectPreview);
    else if (button === this.btnTips2 && this.horse) void ViewManager.Instance.showView(ViewConfig.HORSE_ACTIVE_SKILL_DETAILS, this.horse);
  }
}
