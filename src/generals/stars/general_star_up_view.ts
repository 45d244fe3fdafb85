import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawStars } from "#items/icons/star_row";
import { ItemPto } from "#items/item_pto";
import { awaitStep } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { fillAttRows, valuesOf } from "../attributes/attribute_values";
import { GeneralInfoType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";
import type { GeneralLookRecord, GeneralPropertyRecord, GeneralRecord } from "../schema";
import { listSkills } from "../skills/skill_item";

/** Where the row of stars and its plate stand: beside the next star's, and alone. */
const PLACES = { beside: [-53, -50], alone: [99, 102] } as const;

/** The part of a general's screen with stars, attack, health, skills and, for the player's own, the way to the next star. */
@component("GeneralStarUpView")
export class GeneralStarUpView extends BaseView {
  @BindView() star!: Node;
  @BindView() starBg!: Node;
  @BindView() nextStar!: Node;
  @BindView() nextStarBg!: Node;
  @BindView() arrowImg!: Node;
  @BindView() nodeBtn!: Node;
  @BindView() nodeMax!: Node;
  @BindView(Button) btnStarUp!: Button;
  @BindView() starRed!: Node;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(ProgressBar) proBar!: ProgressBar;
  @BindView(Label) proNum!: Label;
  @BindView(Button) btnAdd!: Button;
  @BindView() attNode!: Node;
  @BindView(Label) playerLv!: Label;
  @BindView(List) skillList!: List;
  @BindView(Button) btnTip!: Button;
  @BindView(Button) btnTalent!: Button;

  private general?: GeneralRecord | GeneralLookRecord;
  private mode = GeneralInfoType.ZR;
  private isSelf = true;
  private property?: GeneralPropertyRecord;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.showFragments, this);
  }

  setInfo(general: GeneralRecord | GeneralLookRecord, mode: GeneralInfoType, isSelf = true): void {
    const { gid, gTmpId, star } = general;
    // Until the new general's attributes come, the former one's must not stand there.
    if (gTmpId !== this.general?.gTmpId) this.setAttr(undefined);
    this.general = general;
    this.mode = mode;
    this.isSelf = isSelf;
    listSkills(this.skillList, gTmpId, star);
    drawStars(this.star, star);
    const own = mode === GeneralInfoType.ZR;
    const rises = own && !!GeneralPto.getGeneralStarTable(star + 1);
    [this.star.x, this.starBg.x] = rises ? PLACES.beside : PLACES.alone;
    for (const node of [this.nextStar, this.nextStarBg, this.arrowImg, this.nodeBtn]) node.active = rises;
    this.nodeMax.active = own && !rises;
    // The one shown before has a dot of his own.
    this.redDic?.clear();
    if (!rises) return;
    drawStars(this.nextStar, star + 1);
    showGeneralHead(this.img, gTmpId);
    this.showFragments();
    this.setRedCb(this.redPath, `GeneralStarUpView${gid}`, this.showRed);
  }

  /** Without a level the general has the player's. */
  setAttr(property: GeneralPropertyRecord | undefined, level?: number): void {
    this.property = property;
    const { attack = 0, hp = 0 } = valuesOf(property);
    const text = (value: number): string => (property ? Tools.getNumberSimplify(value) : "--");
    fillAttRows(this.attNode, [
      ["攻击", text(attack)],
      ["血量", text(hp)],
    ]);
    this.playerLv.text = `${level || (BasicPto.playerInfo?.grade ?? 1)}级`;
  }

  private get redPath(): string {
    const { gid, gTmpId } = this.general!;
    return GeneralPto.getGeneralBagKey(GeneralPto.getGenTable(gTmpId)!.home, gid);
  }

  private showRed(): void {
    this.starRed.active = RedDotManager.Instance.isRedDot(this.redPath);
  }

  private showFragments(changedItem?: number): void {
    if (!this.general || this.mode !== GeneralInfoType.ZR || !this.nodeBtn.active) return;
    const { fragment = 0, quality } = GeneralPto.getGenTable(this.general.gTmpId)!;
    if (changedItem && changedItem !== fragment && changedItem !== GeneralPto.genMiscTable.superFragmentId) return;
    const [own, universal, cost] = [
      ItemPto.getItemCounts(fragment),
      GeneralPto.getSuperFragments(quality),
      GeneralPto.getStarCost(this.general),
    ];
    this.proNum.text = `${getNumberSimplify(own)}${universal ? `+${getNumberSimplify(universal)}` : ""}/${cost}`;
    this.proBar.progress = cost ? Math.min(1, (own + universal) / cost) : 1;
  }

  /** Where universal fragments can't stand in, only the general's own places help. */
  private offerFragments({ gid, gTmpId }: GeneralRecord | GeneralLookRecord): void {
    const { fragment, quality } = GeneralPto.getGenTable(gTmpId)!;
    const views = ViewManager.Instance;
    if (GeneralPto.genMiscTable.fragmentConvert.includes(quality)) void views.showView(ViewConfig.GENERAL_EXCHANGE, gid);
    else void views.showView(ViewConfig.GAIN_VIEW, fragment);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { general, property } = this;
    if (!general) return;
    const views = ViewManager.Instance;
    if (button === this.btnStarUp) GeneralPto.generalStarUp(general.gid, () => awaitStep(button, "rpc_client_general_up_star"));
    else if (button === this.btnAdd) this.offerFragments(general);
    else if (button === this.btnTalent)
      void views.showView(ViewConfig.ATLAS_TALENT, { gid: general.gTmpId, qua: GeneralPto.getGenTable(general.gTmpId)?.quality });
    else void views.showView(ViewConfig.ALL_ATT, this.isSelf ? general.gid : { gen: general, att: property });
  }
}
