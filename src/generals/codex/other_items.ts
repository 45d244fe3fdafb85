/** The codex cells of horses, treasures and seals. */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { JiangyinPto } from "#growth/seals/jiangyin_pto";
import { HorsePto } from "#horses/horse_pto";
import { drawStars } from "#items/icons/star_row";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import { CardPto } from "./card_pto";
import { tintOf } from "./codex_look";

abstract class AtlasEntry extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) nName!: Label;

  protected showEntry(name: string, picture: string, quality: number): void {
    this.nName.text = name;
    this.img.loadSpriteFrame(picture);
    this.bg.loadSpriteFrame(Tools.getAtlasGenBg(quality), UrlConfig.QUALITY_ATLAS);
  }
}

abstract class StagedEntry extends AtlasEntry {
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(Label) numLabal!: Label;

  protected showStage(fightType: number, stage: number): void {
    this.typeImg.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    this.numLabal.text = stage;
  }
}

@component("AtlasHorseItem")
export class AtlasHorseItem extends AtlasEntry {
  @BindView() starNode!: Node;

  private tmpId = 0;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_CARD_UPDATE, this._updateHorse, this);
  }
  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(tmpId: number): void {
    const row = HorsePto.getHorseTmp(tmpId);
    if (!row) return;
    this.tmpId = tmpId;
    this.showEntry(row.name, UrlConfig.getItemIconById(row.itemId), row.quality);
    this._updateHorse(tmpId);
  }

  _updateHorse(tmpId: number): void {
    if (tmpId !== this.tmpId) return;
    this.img.color = tintOf(!!CardPto.cardHorse?.some(({ hsTmpId }) => hsTmpId === tmpId));
    drawStars(this.starNode, HorsePto.getListByTmpId(tmpId)[0]?.stars ?? 0, true);
  }
}

@component("AtlasTreasureItem")
export class AtlasTreasureItem extends StagedEntry {
  updateData(id: number): void {
    const row = TreasureMainPto.getTable(id);
    if (!row) return;
    const owned = TreasureMainPto.getTreasure(id);
    this.showEntry(row.name, UrlConfig.getTreasureIcon(row.icon), row.quality);
    this.showStage(row.type, owned?.star ?? 0);
    this.img.color = tintOf(!!owned);
  }
}

/** Seals have no quality, and wear the golden rim. */
const SEAL_QUALITY = 7;

/** All seals share one step. */
@component("AtlasSealItem")
export class AtlasSealItem extends StagedEntry {
  updateData(fightType: number): void {
    const row = JiangyinPto.getPrintTabel(fightType);
    if (!row) return;
    this.showEntry(row.name, UrlConfig.getItemIcon(row.icon), SEAL_QUALITY);
    this.showStage(fightType, JiangyinPto.jiangyinDevInfo?.step ?? 0);
  }
}
