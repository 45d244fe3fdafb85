/*
 * Draws one cell of the picker for a candidate, owned or not, and sets the frame to the quality
 * that `drawCard` answers with.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { GeneralCardItem } from "../general_card_item";
import type { Candidate } from "./general_change_view";

/** A general to pick. */
@component("GeneralChangeItem")
export class GeneralChangeItem extends GeneralCardItem {
  @BindView(SpriteExtends) frameImg!: SpriteExtends;

  updateData(candidate: Candidate): void {
    // A bare number is a template's id with no record behind it, hence the null.
    const { quality } = typeof candidate === "number" ? this.drawCard(candidate, null) : this.drawCard(candidate.gTmpId, candidate);
    this.frameImg.loadSpriteFrame(Tools.getAtlasGenBg(quality), UrlConfig.QUALITY_ATLAS);
  }
}
