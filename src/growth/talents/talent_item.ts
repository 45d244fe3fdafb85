/*
 * Draws one talent from its id, and falls back to the empty slot when the id is 0 or unknown. The
 * same cell serves two looks: the usual one with its quality image, and the one for comparisons
 * with a background and the class image instead. A click opens the details of the id given last.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showTalentFrame } from "./talent_look";
import { TalentPto } from "./talent_pto";

/** A talent in its slot, or the empty slot. */
@component("TalentItem")
export class TalentItem extends ListItem {
  @BindView() bg!: Node;
  @BindView(SpriteExtends) frame!: SpriteExtends;
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView() quaImg!: Node;
  @BindView(SpriteExtends) fightImg!: SpriteExtends;
  @BindView(Label) lv!: Label;
  @BindView() star!: Node;
  @BindView(Button) btnClick!: Button;

  private tid = 0;

  /**
   * `clickable` counts only with a talent present, so an empty slot never opens the details.
   */
  updateData(tid = 0, clickable = false, compared = false): void {
    const talent = TalentPto.getTalentInfo(tid);
    const row = talent && TalentPto.getTalentTable(talent.tfTmpId);
    this.tid = tid;
    showTalentFrame(this.frame, this.star, talent?.qua ?? 0);
    this.icon.node.active = this.lv.node.active = !!row;
    this.quaImg.active = !!row && !compared;
    this.bg.active = this.fightImg.node.active = compared;
    this.btnClick.node.active = clickable && !!row;
    // Everything that must be hidden for an empty slot is set above this line; what follows needs
    // both the record and its table row.
    if (!talent || !row) return;
    this.icon.loadSpriteFrame(row.icon, UrlConfig.TALENT_ATLAS);
    this.fightImg.loadSpriteFrame(Tools.getMainFightByType(row.fightType), UrlConfig.ARRAY_ATLAS);
    this.lv.text = talent.lv;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TALENT_DESC, this.tid);
  }
}
