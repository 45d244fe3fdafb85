import { BindView } from "#core/views/bind_view";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { drawStars } from "#items/icons/star_row";
import { GeneralPto } from "./general_pto";
import type { GeneralLookRecord } from "./schema";

/** The badge with name and stars below a general of the main screen's line-up. */
@component("GeneralNameItem")
export class GeneralNameItem extends ListItem {
  @BindView() badge!: Node;
  @BindView(SpriteExtends) frameImg!: SpriteExtends;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView() nameAct!: Node;
  @BindView(Label) nameLabel!: Label;
  @BindView() star!: Node;

  private info?: GeneralLookRecord;
  private fightType = 1;

  override onLoad(): void {
    super.onLoad();
    EventManager.Instance.on(EventConfig.GENERAL_STAR_UP, this.onStarUp, this);
    EventManager.Instance.on(EventConfig.GENERAL_UPDATE, this.onTeamUpdate, this);
  }
  override onDestroy(): void {
    super.onDestroy();
    EventManager.Instance.removeAll(this);
  }

  updateData(info: GeneralLookRecord, fightType: number): void {
    this.info = info;
    this.fightType = fightType;
    this.typeImg.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    const row = info.gid ? GeneralPto.getGenTable(info.gTmpId) : undefined;
    this.badge.active = !!row;
    const glows = row?.quality === GeneralQuality.RED;
    if (!glows) EffectManager.Instance.checkAndDelete(this.nameAct);
    else if (!this.nameAct.children.length)
      EffectManager.Instance.showEft("tx_ui_wj_daiji_wushuang", 0, null, EffectType.ACTION, this.nameAct);
    if (!row) return;
    this.frameImg.loadSpriteFrame(Tools.getWarBgByQua(row.quality), UrlConfig.QUALITY_ATLAS);
    this.nameLabel.text = info.name || row.name;
    this.showStars(info.star);
  }

  private showStars(stars: number): void {
    this.star.active = stars > 0;
    if (stars > 0) drawStars(this.star, stars);
  }

  private onStarUp({ gid, star }: { gid: string; star: number }): void {
    if (gid === this.info?.gid) this.showStars(star);
  }

  private onTeamUpdate(): void {
    const slot = GeneralPto.teamGenerals[this.fightType - 1];
    if (slot && (slot.gid !== this.info?.gid || slot.star !== this.info.star)) this.updateData(slot, this.fightType);
  }
}
