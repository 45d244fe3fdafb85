import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GeneralDescView } from "#generals/detail/general_desc_view";
import { GeneralPto } from "#generals/general_pto";
import { BasicPto } from "#player/basic_pto";

/** A general by his template, dark unless the player owns him; a tap shows him at the player's level. */
@component("DungeonHeroItem")
export class DungeonHeroItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(Button) btnClick!: Button;

  private gTmpId = 0;

  updateData(gTmpId: number): void {
    const row = GeneralPto.getGenTable(gTmpId);
    if (!row) return;
    this.gTmpId = gTmpId;
    this.generalImg.loadSpriteFrame(GeneralPto.getGenResTable(gTmpId)?.head, UrlConfig.GENERAL_HEAD_ATLAS);
    this.generalImg.color = GeneralPto.getGeneralInfoByTmpId(gTmpId) ? "#ffffff" : "#494949";
    this.typeImg.loadSpriteFrame(Tools.getMainFightByType(row.fightType), UrlConfig.ARRAY_ATLAS);
    this.bg.loadSpriteFrame(Tools.getAtlasGenBg(row.quality), UrlConfig.QUALITY_ATLAS);
  }

  override onClickHandler(): void {
    playClick();
    const star = GeneralPto.getGeneralInfoByTmpId(this.gTmpId)?.star ?? 0;
    if (this.gTmpId) GeneralDescView.lookAt(this.node, this.gTmpId, star, BasicPto.playerInfo!.grade);
  }
}
