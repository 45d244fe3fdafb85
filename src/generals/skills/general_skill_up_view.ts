/*
 * Shows a general's skills and six attributes, for an owned general or one from a line-up.
 * initView must come first, as it stores the general from which the other methods read; setArrt
 * then brings the attributes, and with them perhaps a star count that the skill list is to use. A
 * star-up event draws the skills again.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { fillAttRows, twoDecimals, valuesOf } from "../attributes/attribute_values";
import { GeneralInfoType } from "../general_const";
import { GeneralPto } from "../general_pto";
import type { GeneralLookRecord, GeneralPropertyRecord, GeneralRecord } from "../schema";
import { listSkills } from "./skill_item";

/** A panel with a general's skills and six basic attributes. */
@component("GeneralSkillUpView")
export class GeneralSkillUpView extends BaseView {
  @BindView(Button) btnTip!: Button;
  @BindView(List) skillList!: List;
  @BindView() attNode!: Node;

  private gen?: GeneralRecord | GeneralLookRecord;
  private type = GeneralInfoType.ZR;
  private star?: number;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_STAR_UP, this.onStarUp, this);
  }

  override initView(viewInfo: ViewEntry | undefined, params: { gen: GeneralRecord | GeneralLookRecord; type: GeneralInfoType }): void {
    super.initView(viewInfo, params);
    this.gen = params.gen;
    this.type = params.type;
    this.showSkills();
  }

  /**
   * Attack, health, speed and anger come from the property, range and movement from the table row;
   * what is missing shows as 0. An attack speed of 123.7 is cut to 123 and shown as 1.23.
   */
  setArrt(property: GeneralPropertyRecord, star?: number): void {
    const { attack = 0, hp = 0, atkSpeed = 0, anger = 0 } = valuesOf(property);
    const row = GeneralPto.getGenTable(this.gen?.gTmpId ?? 0);
    fillAttRows(this.attNode, [
      ["攻击", Tools.getNumberSimplify(attack)],
      ["血量", Tools.getNumberSimplify(hp)],
      ["攻速", Math.floor(atkSpeed) / 100],
      ["射程", row?.attackRange ?? 0],
      ["移速", row?.moveSpeed ?? 0],
      ["回怒", twoDecimals(anger)],
    ]);
    // Without a star count the skills and the count set earlier stay as they are.
    if (star === undefined) return;
    this.star = star;
    this.showSkills();
  }

  private onStarUp({ gid }: GeneralRecord): void {
    // Other generals' star-ups are ignored, and so are all of them when the panel was opened with
    // another type.
    if (this.type === GeneralInfoType.ZR && gid === this.gen?.gid) this.showSkills();
  }

  private showSkills(): void {
    if (this.gen) listSkills(this.skillList, this.gen.gTmpId, this.star);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (this.gen) void ViewManager.Instance.showView(ViewConfig.ALL_ATT, this.gen.gid);
  }
}
