/*
 * Fills a list cell with one icon, taken from the atlas by rank for a talent and from the skill
 * table by id otherwise, and greys it while it isn't open.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { GeneralPto } from "../general_pto";

/** The bare icon of an active skill or of a talent's rank. */
@component("GeneralSkillItem")
export class GeneralSkillItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;

  updateData({ id, isTalent, rank, isOpen }: { id: string; isTalent: boolean; rank: number; isOpen: boolean }): void {
    // Rank 3 gives icon_talent_points03.
    if (isTalent) this.img.loadSpriteFrame(`icon_talent_points0${rank}`, UrlConfig.ARRAY_ATLAS);
    else this.img.loadSpriteFrame(`char/skill/${GeneralPto.getSkillTable(id)?.icon}`);
    this.img.gray = !isOpen;
  }
}
