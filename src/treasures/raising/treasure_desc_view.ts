/*
 * Shows one treasure's stage, power and special attributes, either as owned or as they would be at
 * the cap. The flag atCap picks between the two, and draw derives everything else from it, so a
 * click only flips the flag and draws again. The power at the cap is not known locally: it is
 * asked for once per treasure, and its answer draws again.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { Int64Pair } from "#core/data/records";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { AttItem } from "#core/widgets/att_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import { CardPto } from "#generals/codex/card_pto";
import { AtlasType } from "#generals/general_const";
import { attrName } from "../collection/treasure_look";
import { TreasureMainPto } from "../treasure_main_pto";

/** A treasure as it is, or as it will be at the cap. */
@component("TreasureDescView")
export class TreasureDescView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(SpriteExtends) bgInner!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) treasureName!: Label;
  @BindView(Label) stepLabel!: Label;
  @BindView(Label) warNum!: Label;
  @BindView() arrtNode!: Node;
  @BindView(Button) btnMax!: Button;
  @BindView(Label) lblMax!: Label;

  private tid = 0;
  private atCap = false;
  /**
   * Keeps repeated draws from asking again while the answer is still on its way.
   */
  private asked = false;
  private capForce?: Int64Pair;

  override initView(viewInfo: ViewEntry, tid: number): void {
    super.initView(viewInfo, tid);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const row = TreasureMainPto.getTable(tid);
    if (!row) return;
    this.tid = tid;
    this.asked = false;
    this.capForce = undefined;
    // Without the treasure there is no present state to show, so the view starts at the cap and
    // the switch is hidden. Past this point atCap is false only for an owned treasure.
    this.atCap = !TreasureMainPto.getTreasure(tid);
    this.btnMax.node.active = !this.atCap;
    this.bgInner.loadSpriteFrame(...UrlConfig.getTreasureInner(row.quality));
    this.img.loadSpriteFrame(UrlConfig.getTreasureIcon(row.icon));
    this.treasureName.text = row.name;
    this.draw();
  }

  private draw(): void {
    // Leaving owned undefined at the cap makes both fallbacks below apply: the stage becomes
    // maxStar and the force becomes capForce.
    const owned = this.atCap ? undefined : TreasureMainPto.getTreasure(this.tid);
    const stage = owned?.star ?? TreasureMainPto.getRules(this.tid)!.maxStar;
    const force = owned?.force ?? this.capForce;
    this.stepLabel.text = stage;
    if (force) this.warNum.text = getNumberSimplify(force);
    else this.askForce();
    this.btnMax.getComponent(SpriteExtends)!.loadSpriteFrame(this.atCap ? "btn_hero_view01" : "btn_hero_view02", UrlConfig.GENERAL_ATLAS);
    this.lblMax.text = this.atCap ? "当前属性" : "满阶预览";
    const attributes = Object.entries(TreasureMainPto.getTreasureSpAttr(this.tid, stage));
    for (const [i, slot] of this.arrtNode.children.entries()) {
      // A slot beyond the last attribute gets key 0, and counts on attrName having no name for it
      // to be hidden. With one attribute, the second slot disappears.
      const [key, value] = attributes[i] ?? [0, 0];
      const name = attrName(key);
      slot.active = !!name;
      if (name) slot.getComponent(AttItem)!.updateData({ name, num: percentText(value) });
    }
  }

  private askForce(): void {
    if (this.asked) return;
    this.asked = true;
    const { tid } = this;
    CardPto.getMaxInfo(AtlasType.TREASURE, tid, (force) => {
      // The answer may come after the view is gone or has been given another treasure; then it
      // must not be stored as this one's force.
      if (!this.isValid || this.tid !== tid) return;
      this.capForce = force;
      this.draw();
    });
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.atCap = !this.atCap;
    this.draw();
  }
}
