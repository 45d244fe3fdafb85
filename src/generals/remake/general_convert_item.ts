/*
 * Fills one side of the convert screen from a general's record: stars and id come from the record,
 * name and fight type from the general's table.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawStars } from "#items/icons/star_row";
import { GeneralPto } from "../general_pto";
import { showPortrait } from "../portrait";
import type { GeneralRecord } from "../schema";

/** One of the two generals of a convert. */
@component("GeneralConvertItem")
export class GeneralConvertItem extends ListItem {
  @BindView(SpriteExtends) genImg!: SpriteExtends;
  @BindView(SpineExtends) genSpine!: SpineExtends;
  @BindView() star!: Node;
  @BindView(SpriteExtends) fightType!: SpriteExtends;
  @BindView(Label) genLabel!: Label;

  updateData({ gTmpId, star }: GeneralRecord): void {
    // The row is taken for granted: an id that is not in the table would throw here, before
    // anything is drawn.
    const { name, fightType } = GeneralPto.getGenTable(gTmpId)!;
    drawStars(this.star, star);
    // Both the image and the spine are handed over, so the choice between them is left to
    // showPortrait.
    showPortrait(this.genImg, this.genSpine, gTmpId);
    this.genLabel.text = name;
    this.fightType.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
  }
}
