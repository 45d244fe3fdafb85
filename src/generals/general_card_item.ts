/*
 * Draws a small general card from a template id and, if the player owns the general, its record.
 * The template gives the name, head and quality backgrounds, while the record decides the stars
 * and the mark for a missing general. Subclasses call drawCard and can go on with the row it
 * returns.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawStars } from "#items/icons/star_row";
import { GeneralPto } from "./general_pto";
import { showGeneralHead } from "./portrait";
import type { GeneralRecord } from "./schema";
import type { GeneralRow } from "./tables/generals";

/** Base of the small cards in lists of generals. */
export abstract class GeneralCardItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(SpriteExtends) cityBg!: SpriteExtends;
  @BindView(SpriteExtends) cityImg!: SpriteExtends;
  @BindView(Label) generalName!: Label;
  @BindView() starNode!: Node;
  @BindView() starNodeBg!: Node;
  /** Marks a general whom the player does not own. */
  @BindView() isHave!: Node;

  /** Without a record the general is not owned. */
  protected drawCard(gTmpId: number, record: GeneralRecord | null): GeneralRow {
    // The id must be in the general table, as the row is used without a check.
    const row = GeneralPto.getGenTable(gTmpId)!;
    this.generalName.text = row.name;
    showGeneralHead(this.generalImg, gTmpId);
    this.bg.loadSpriteFrame(Tools.getTroopsGenByQuality2(row.quality), UrlConfig.QUALITY_ATLAS);
    this.cityBg.loadSpriteFrame(Tools.getCityBgByQuality(row.quality), UrlConfig.QUALITY_ATLAS);
    this.cityImg.loadSpriteFrame(Tools.getCityImgByHome(row.home), UrlConfig.COMMON_ATLAS);
    this.isHave.active = !record;
    this.starNode.active = !!record;
    // Without a record the star node is hidden and the count falls to 0, which hides the star
    // background as well. An owned general with 0 stars loses only the background.
    this.showStars(record?.star ?? 0);
    return row;
  }

  protected showStars(star: number): void {
    this.starNodeBg.active = star > 0;
    drawStars(this.starNode, star);
  }
}
