import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { stepAside } from "#core/tips/step_aside";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { GeneralPto } from "#generals/general_pto";
import { showGeneralHead } from "#generals/portrait";
import { HorseDialog } from "../horse_dialog";
import { askLevelReset } from "../horse_levels";
import { drawHorseStars, showHorseFigure, showHorseName } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { effectSlots, knownHorse } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { battleSkillText } from "../skill_texts";
import { showAttrs } from "../widgets/horse_attr";
import { showEffects } from "../widgets/horse_skill_item";
import { askRelease, legendaryQuestion, releaseHorses } from "./release";

/** Base of the two dialogs about one horse. */
export abstract class HorseCard extends HorseDialog {
  /** All that there is only with a horse. */
  @BindView() nodeHave!: Node;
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

  protected horse?: HorseRecord;
  protected abstract readonly effectPreview: ViewEntry;

  protected show(horse: HorseRecord | undefined): void {
    this.horse = knownHorse(horse);
    this.nodeHave.active = !!this.horse;
    if (this.horse) this.draw(this.horse);
  }

  protected draw(horse: HorseRecord): void {
    showHorseFigure(this.iconHorse, horse.tmpId);
    showHorseName(this.lblName, horse);
    this.lblLv.text = `${horse.lv}级`;
    drawHorseStars(this.starNode, horse.stars);
    showAttrs(this.listAttr, horse);
    showEffects(this.listSkill, effectSlots(horse));
    this.lblDesc.text = battleSkillText(horse, "#685646", "#19980b");
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTips3) void ViewManager.Instance.showView(this.effectPreview);
    else if (button === this.btnTips2 && this.horse) void ViewManager.Instance.showView(ViewConfig.HORSE_ACTIVE_SKILL_DETAILS, this.horse);
  }
}

/** One of the player's horses with its rider; it can be reset, fused or released. */
@component("HorseDetailsView")
export class HorseDetailsView extends HorseCard {
  @BindView(SpriteExtends) quaName!: SpriteExtends;
  @BindView(Label) lblGen!: Label;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(SpriteExtends) quaBg!: SpriteExtends;
  @BindView(Button) btnBreak!: Button;
  @BindView(Button) btnLvReset!: Button;
  @BindView(Button) btnFusion!: Button;

  protected readonly effectPreview = ViewConfig.HORSE_SKILL_SHOW;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_UPDATE_INFO, this.onHorses, this);
    EventManager.Instance.on(EventConfig.HORSE_BREAK_BACK, this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: { horseItem: HorseRecord }): void {
    super.initView(viewInfo, params);
    this.show(params.horseItem);
    stepAside(this.node, this.btnBreak.node);
  }

  /** The horse as it is now. One that was released without an answer has no details any more. */
  override refill(): void {
    const horse = HorsePto.getHorseItem(this.horse?.hid ?? "");
    if (horse) this.show(horse);
    else this.closeView();
  }

  private onHorses(hids: readonly string[]): void {
    if (this.horse && hids.includes(this.horse.hid)) this.show(HorsePto.getHorseItem(this.horse.hid));
  }

  protected override draw(horse: HorseRecord): void {
    super.draw(horse);
    const slot = HorsePto.formationMap.get(horse.hid);
    this.quaName.loadSpriteFrame(Tools.getWarBgByQua(horse.qua), UrlConfig.QUALITY_ATLAS);
    this.btnLvReset.node.active = horse.lv > 1;
    this.btnBreak.node.active = !slot && horse.qua <= HorsePto.getMisc().maxQuaCanFree;
    this.showRider((slot && GeneralPto.teamGenerals[slot - 1]?.gTmpId) || 0);
  }

  private showRider(gTmpId: number): void {
    const general = GeneralPto.getGenTable(gTmpId);
    this.lblGen.node.parent!.active = !!general;
    if (!general) return;
    this.lblGen.text = general.name;
    showGeneralHead(this.generalImg, gTmpId);
    this.quaBg.loadSpriteFrame(Tools.getAtlasGenBg(general.quality), UrlConfig.QUALITY_ATLAS);
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    const { horse } = this;
    if (!horse) return;
    if (button === this.btnBreak) this.letGo(horse);
    else if (button === this.btnLvReset) askLevelReset(horse);
    else if (button === this.btnFusion) void ViewManager.Instance.showView(ViewConfig.HORSE_FUSION, horse.hid);
  }

  private letGo(horse: HorseRecord): void {
    const hids = [horse.hid];
    if (HorsePto.hookIds.includes(horse.hid)) return askRelease("坐骑正在巡视中，是否继续放生", hids, this.btnBreak);
    const question = legendaryQuestion([horse]);
    if (question) askRelease(question, hids, this.btnBreak);
    else releaseHorses(hids, this.btnBreak);
  }
}
