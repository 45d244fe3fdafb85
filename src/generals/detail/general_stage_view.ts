/*
 * Draws the parts that the full-height general screens share, all looked up from the template id:
 * name, war badge, scenery, banner, family, portrait and idle effects. Subclasses call drawStage
 * directly, or drawInFrame when they sit in a popup, and then fill in what depends on the single
 * general, such as stars and force.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { upright } from "../family";
import { GeneralPto } from "../general_pto";
import { showPortrait } from "../portrait";
import { GeneralStarUpView } from "../stars/general_star_up_view";
import type { GeneralRow } from "../tables/generals";

/** Base of the screens that show one general at full height before the scenery of the camp, with the star panel. */
export abstract class GeneralStageView extends BaseView {
  @BindView(SpriteExtends) warImg!: SpriteExtends;
  @BindView(Label) warNum!: Label;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(SpineExtends) genSpine!: SpineExtends;
  @BindView(SpriteExtends) banner!: SpriteExtends;
  @BindView(Label) family!: Label;
  @BindView() quaAct!: Node;
  @BindView(Label) generalName!: Label;
  @BindView(SpriteExtends) bgCity!: SpriteExtends;
  @BindView(SpriteExtends) quaBgImg!: SpriteExtends;
  @BindView(GeneralStarUpView) generalStar!: GeneralStarUpView;

  protected drawStage(gTmpId: number): GeneralRow | undefined {
    const row = GeneralPto.getGenTable(gTmpId);
    // An id without a table row leaves the screen as it was, and the caller learns of it from the
    // undefined result.
    if (!row) return undefined;
    const { quality } = row;
    this.generalName.text = row.name;
    this.warImg.loadSpriteFrame(Tools.getWarBgByQua(quality), UrlConfig.QUALITY_ATLAS);
    this.bgCity.loadSpriteFrame(`${UrlConfig.GENERAL_PATH}/bg_hero_force0${row.home}`);
    this.quaBgImg.loadSpriteFrame(Tools.getGenTopQuaBg(quality), UrlConfig.GENERAL_ATLAS);
    this.banner.loadSpriteFrame(`banner_${row.home}`, UrlConfig.GENERAL_ATLAS);
    // The family comes from a second table that may have no row for this id; the banner then stays
    // blank.
    this.family.text = upright(GeneralPto.getGenResTable(gTmpId)?.family ?? "");
    showPortrait(this.generalImg, this.genSpine, gTmpId);
    const effects = EffectManager.Instance;
    effects.showEft(`tx_ui_dj_wj_daiji_0${quality}_di`, 0, null, EffectType.ACTION, this.quaAct);
    // The front effect is for purple and above. Below that it is removed, because the node may
    // still carry the effect of a general drawn earlier on the same screen.
    if (quality < GeneralQuality.PURPLE) effects.checkAndDelete(this.generalImg.node);
    else effects.showEft(`tx_ui_dj_wj_daiji_0${quality}`, 0, null, EffectType.ACTION, this.generalImg.node);
    return row;
  }

  /** For the screens that are dialogs. */
  protected drawInFrame(frame: CommonPopupBg1, gTmpId: number): void {
    frame.setCloseCallBack(this.closeView, this);
    // Drawing the stage also yields the row whose class names the title. Without a row the class
    // counts as 0, and if that has no name either, the title reads 武将详情.
    frame.setTitle(`${Tools.getFightName(this.drawStage(gTmpId)?.fightType ?? 0) ?? "武"}将详情`);
  }
}
