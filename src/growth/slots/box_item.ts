import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "#generals/general_pto";
import { BoxItemType, EMPTY_SLOTS } from "./box_item_type";
import { MagicalPto } from "../weapons/magical_pto";
import type { MagicalRecord } from "../schema";
import { replacePicture, shine, showStars } from "./slot_look";

export { BoxItemType };

/** How large the holder shows the slot. */
export enum BoxScale {
  S = 100,
  SM = 124,
  M = 136,
  L = 208,
}

/** Scales of class mark and light, of the weapon and of the stars, and the size of the level. */
const proportions: Record<BoxScale, { mark: number; weapon: number; stars: number; level: number }> = {
  [BoxScale.S]: { mark: 0.5, weapon: 0.8, stars: 1, level: 24 },
  [BoxScale.SM]: { mark: 0.6, weapon: 1, stars: 1.3, level: 30 },
  [BoxScale.M]: { mark: 0.6, weapon: 1, stars: 1.3, level: 30 },
  [BoxScale.L]: { mark: 1, weapon: 1.6, stars: 2, level: 30 },
};

/** The side of the frame that the lights of the qualities are made for. */
const LIGHT_SIDE = 110;

/** A general in some line-up, an enemy's too. */
interface ShownGeneral {
  gTmpId: number;
  grade: number;
}

/** What the slot shows. */
interface Look {
  quality: number;
  fightType: number;
  level: number;
}

/** A slot with a general or a divine weapon, as many screens show it; layouts place it with the piece `TeamSlot`. */
@component("BoxItem")
export class BoxItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(SpriteExtends) frameImg!: SpriteExtends;
  @BindView(Label) lv!: Label;
  @BindView(SpriteExtends) maImg!: SpriteExtends;
  @BindView(SpriteExtends) typeFight!: SpriteExtends;
  @BindView() actNode!: Node;
  @BindView() star!: Node;

  /** Shows a general or a weapon, by its id or its record. Without one, or with a general of no template, the slot is empty. */
  updateData(
    content: string | ShownGeneral | MagicalRecord | null | undefined,
    type: BoxItemType,
    gray = false,
    size = BoxScale.S,
    hideClass = false,
  ): void {
    this.img.node.active = false;
    this.maImg.node.active = false;
    const look = content
      ? type === BoxItemType.GEN
        ? this.showGeneral(content as string | ShownGeneral)
        : this.showWeapon(content as string | MagicalRecord)
      : undefined;
    this.frameImg.node.active = !look;
    this.frameImg.loadSpriteFrame(look ? "" : EMPTY_SLOTS[type], UrlConfig.ARRAY_ATLAS);
    this.bgImg.loadSpriteFrame(look && Tools.getQualityBg(look.quality), UrlConfig.ARRAY_ATLAS);
    this.typeFight.node.active = !!look && !hideClass;
    this.typeFight.loadSpriteFrame(look && Tools.getMainFightByType(look.fightType), UrlConfig.ARRAY_ATLAS);
    this.lv.text = look ? `#${look.level}` : "";
    this.proportion(size);
    shine(this.actNode, "tx_ui_kuang_", look?.quality ?? 0);
    showStars(this.star, look?.quality ?? 0);
    for (const sprite of [this.img, this.bgImg, this.frameImg]) sprite.gray = gray;
  }

  private showGeneral(content: string | ShownGeneral): Look | undefined {
    const general = typeof content === "string" ? GeneralPto.getGeneralInfoById(content) : content;
    const row = general && GeneralPto.getGenTable(general.gTmpId);
    if (!row) return undefined;
    this.img.node.active = true;
    replacePicture(this.img, GeneralPto.getGenResTable(general.gTmpId)?.head, UrlConfig.GENERAL_HEAD_ATLAS);
    return { quality: row.quality, fightType: row.fightType, level: typeof content === "string" ? 1 : content.grade };
  }

  private showWeapon(content: string | MagicalRecord): Look | undefined {
    const magical = typeof content === "string" ? MagicalPto.getMagicalById(content) : content;
    const row = magical && MagicalPto.getMagicalTabel(magical.sbTmpId);
    if (!row) return undefined;
    this.maImg.node.active = true;
    replacePicture(this.maImg, row.icon, UrlConfig.MAGICAL_HEAD_ATLAS);
    return { quality: magical.qua, fightType: row.fightType, level: magical.grade };
  }

  private proportion(size: BoxScale): void {
    const { mark, weapon, stars, level } = proportions[size];
    this.typeFight.node.setScale(mark, mark);
    this.actNode.setScale(mark, mark);
    // The light runs along the slot's edge, whatever size the holder has given it.
    this.actNode.parent!.scale = this.node.width / (LIGHT_SIDE * mark);
    this.maImg.node.setScale(weapon, weapon);
    this.star.setScale(stars, stars);
    this.lv.size = level;
  }
}
