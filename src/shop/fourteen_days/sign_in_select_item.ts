import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "#generals/general_pto";
import { drawStars } from "#items/icons/star_row";

/** A general that can be chosen. */
@component("SignInSelectItem")
export class SignInSelectItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(Label) generalName!: Label;
  @BindView() starNode!: Node;
  @BindView() starNodeBg!: Node;
  @BindView(SpriteExtends) cityImg!: SpriteExtends;
  @BindView(SpriteExtends) cityBg!: SpriteExtends;
  @BindView() isHave!: Node;

  /** A bare template id stands for a general that the player has. */
  updateData(general: { gTmpId: number; star: number } | number): void {
    const { gTmpId, star } = typeof general === "number" ? { gTmpId: general, star: 0 } : general;
    const row = GeneralPto.getGenTable(gTmpId);
    this.isHave.active = typeof general === "number";
    this.starNode.active = this.starNodeBg.active = star > 0;
    if (star > 0) drawStars(this.starNode, star);
    this.generalName.text = row?.name ?? "";
    this.generalImg.loadSpriteFrame(GeneralPto.getGenResTable(gTmpId)?.head, UrlConfig.GENERAL_HEAD_ATLAS);
    this.bg.loadSpriteFrame(row && Tools.getAtlasGenBg(row.quality), UrlConfig.QUALITY_ATLAS);
    this.cityImg.loadSpriteFrame(row && Tools.getCityImgByHome(row.home), UrlConfig.COMMON_ATLAS);
    this.cityBg.loadSpriteFrame(row && Tools.getCityBgByQuality(row.quality), UrlConfig.QUALITY_ATLAS);
  }
}
