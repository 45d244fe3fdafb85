/*
 * Draws one general inside a recommended line-up and sends a click to the place that fits.
 * listGenerals connects an array of template ids to a list, whose cells call updateData with their
 * own id. That call also stores the id, which a later click hands to the detail view.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import type { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { GeneralDescView } from "../detail/general_desc_view";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";

/** A general of a recommendation: one who is owned shows the details, any other leads to recruiting. */
@component("RecommendGenItem")
export class RecommendGenItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(SpriteExtends) cityImg!: SpriteExtends;
  @BindView(SpriteExtends) cityBg!: SpriteExtends;
  @BindView(Label) generalName!: Label;
  @BindView() mask!: Node;
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnClick!: Button;

  private gTmpId = 0;

  /**
   * An id without a table row returns before anything is touched, so the cell keeps its former
   * look and its former gTmpId.
   */
  updateData(gTmpId: number): void {
    const row = GeneralPto.getGenTable(gTmpId);
    if (!row) return;
    this.gTmpId = gTmpId;
    this.generalName.text = row.name;
    showGeneralHead(this.generalImg, gTmpId);
    this.bg.loadSpriteFrame(Tools.getAtlasGenBg(row.quality), UrlConfig.QUALITY_ATLAS);
    this.cityBg.loadSpriteFrame(Tools.getCityBgByQuality(row.quality), UrlConfig.QUALITY_ATLAS);
    this.cityImg.loadSpriteFrame(Tools.getCityImgByHome(row.home), UrlConfig.COMMON_ATLAS);
    // Ownership is looked up once, and the next line reads the result back from btnClick. Keep
    // this order: mask and btnGo must be the opposite of btnClick, so that just one button can be
    // pressed.
    this.btnClick.node.active = !!GeneralPto.getGeneralInfoByTmpId(gTmpId);
    this.mask.active = this.btnGo.node.active = !this.btnClick.node.active;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGo) JumpViewUtils.goToRecurit();
    else GeneralDescView.lookAt(this.node, this.gTmpId);
  }
}

/** Fills a list of `RecommendGenItem` cells. */
export function listGenerals(list: List, gTmpIds: readonly number[]): void {
  // The renderer is set before the count, so no cell of the new count is drawn by a former
  // renderer. It reads the array when a cell is drawn and does not copy it.
  list.onRender = (cell, i) => cell.getComponent(RecommendGenItem)!.updateData(gTmpIds[i]!);
  list.count = gTmpIds.length;
}
