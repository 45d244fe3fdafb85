/*
 * Draws one equipment slot, either with a weapon or as the empty frame of its kind. `updateData`
 * may be called again and again on the same cell, so it sets each part anew in both cases, and
 * nothing of the former weapon stays visible. Pictures, light and stars go through the helpers
 * that `BoxItem` uses too.
 */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { type BoxItemType, EMPTY_SLOTS } from "./box_item_type";
import { MagicalPto } from "../weapons/magical_pto";
import type { MagicalRecord } from "../schema";
import { replacePicture, shine, showStars } from "./slot_look";

/** One of the twelve slots for divine weapons, the player's own or another one's. */
@component("BoxEquipItem")
export class BoxEquipItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) lv!: Label;
  @BindView() actNode!: Node;
  @BindView() star!: Node;

  /** Shows a weapon, by its id or its record, or the empty slot of the kind. */
  updateData(content: string | MagicalRecord | null | undefined, type: BoxItemType): void {
    // An id is looked up through `MagicalPto`, while a record is shown as it stands, which is how
    // another player's weapon gets here.
    const magical = typeof content === "string" ? MagicalPto.getMagicalById(content) : content;
    // An empty slot counts as quality 0, which makes `shine` remove the light and `showStars` hide
    // the row. Quality 11 gets the light numbered 10 and one star.
    const quality = magical?.qua ?? 0;
    replacePicture(this.img, magical && MagicalPto.getMagicalTabel(magical.sbTmpId)?.icon, UrlConfig.MAGICAL_HEAD_ATLAS);
    // `type` matters only for an empty slot; kinds that `EMPTY_SLOTS` doesn't list give no frame.
    this.bgImg.loadSpriteFrame(magical ? Tools.getQualityMainEquipBg(quality) : EMPTY_SLOTS[type], UrlConfig.ARRAY_ATLAS);
    this.lv.node.active = !!magical;
    if (magical) this.lv.text = magical.grade;
    shine(this.actNode, "tx_ui_kuang_wj_", quality);
    showStars(this.star, quality);
  }
}
