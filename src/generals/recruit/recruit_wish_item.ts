/*
 * Draws one general of the wish screen, either as a card with a tick or as an empty slot with its
 * add sign. The owning list decides what a tap on the cell does; the item itself handles only its
 * button, which opens the general's description.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GeneralDescView } from "../detail/general_desc_view";
import { GeneralCardItem } from "../general_card_item";
import { GeneralPto } from "../general_pto";

/** A slot of the wish list, or a general who can be wished for. */
@component("RecruitWishItem")
export class RecruitWishItem extends GeneralCardItem {
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView() infoNode!: Node;
  @BindView() addNode!: Node;
  @BindView() tick!: Node;
  @BindView(Button) btnLook!: Button;

  private gTmpId = 0;

  /** 0 is an empty slot. */
  updateData(gTmpId: number, chosen = false): void {
    this.gTmpId = gTmpId;
    this.addNode.active = !gTmpId;
    this.infoNode.active = !!gTmpId;
    // Set before the early return, so a reused cell that becomes empty also loses its tick.
    this.choose(chosen);
    // An empty slot has no general to look up; the previous picture may remain, hidden with
    // infoNode.
    if (!gTmpId) return;
    const { fightType } = this.drawCard(gTmpId, GeneralPto.getGeneralInfoByTmpId(gTmpId));
    this.typeImg.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
  }

  choose(chosen: boolean): void {
    this.tick.active = chosen;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    GeneralDescView.lookAt(this.node, this.gTmpId);
  }
}
