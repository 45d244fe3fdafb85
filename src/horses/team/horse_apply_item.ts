import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showHorseHead } from "../horse_look";
import { effectSlots } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { showEffects } from "../widgets/horse_skill_item";

export interface HorseApplyEntry {
  /** The slot in which the horse stands, or 0. */
  fightType: number;
  horseItem: HorseRecord;
}

/** The slots of a row are drawn small. */
const LEVEL_SIZE = 32;

/** A horse to choose for a team slot or for a fusion. */
@component("HorseApplyItem")
export class HorseApplyItem extends ListItem {
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView() starNode!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(List) listSkill!: List;
  @BindView(SpriteExtends) imgFightType!: SpriteExtends;

  updateData({ fightType, horseItem: horse }: HorseApplyEntry): void {
    showHorseHead(this, horse);
    this.imgFightType.loadSpriteFrame(fightType ? `icon_common_battl0${fightType + 1}` : "", UrlConfig.COMMON_ATLAS);
    showEffects(this.listSkill, effectSlots(horse), LEVEL_SIZE, false);
  }
}
