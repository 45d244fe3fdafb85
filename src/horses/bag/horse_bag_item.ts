import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawHorseStars, showHorseIcon, showHorseName } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { type HorseBagSlotInfo, slotOffer } from "./bag_slots";

/** What the cells of both bag grids show where there is no horse. */
export class BagSlotCell extends ListItem {
  @BindView() bgEmpty!: Node;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;
  @BindView() imgLock!: Node;

  protected showSlot({ horse, open, showCost }: HorseBagSlotInfo): void {
    this.bgEmpty.active = !horse;
    this.nodeCost.active = !horse && !open && !!showCost;
    this.imgLock.active = !horse && !open && !showCost;
    if (!this.nodeCost.active) return;
    const { id, amount } = slotOffer();
    this.imgIcon.loadSmallIcon(id);
    this.lblPrice.text = amount;
  }
}

/** A slot of the bag; the pickers of the patrol and the awakening use it too. */
@component("HorseBagItem")
export class HorseBagItem extends BagSlotCell {
  @BindView() horseItem!: Node;
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() starNode!: Node;
  @BindView() imgTag!: Node;
  @BindView() imgOnhook!: Node;
  @BindView() twoNode!: Node;
  @BindView(Label) numLabel!: Label;
  @BindView() choose!: Node;

  updateData(slot: HorseBagSlotInfo): void {
    const { horse, two, isNoTag } = slot;
    this.showSlot(slot);
    this.addChoose(false);
    this.horseItem.active = !!horse;
    if (!horse) return;
    showHorseIcon(this.iconHorse, horse.tmpId);
    this.imgQuality.loadSpriteFrame(Tools.getAtlasGenBg(horse.qua), UrlConfig.QUALITY_ATLAS);
    showHorseName(this.lblName, horse);
    this.lblLv.text = `${horse.lv}级`;
    drawHorseStars(this.starNode, horse.stars);
    this.imgTag.active = !isNoTag && HorsePto.formationMap.has(horse.hid);
    this.imgOnhook.active = !isNoTag && HorsePto.hookIds.includes(horse.hid);
    this.twoNode.active = !!two;
    this.numLabel.text = two ?? "";
  }

  addChoose(on: boolean): void {
    this.choose.active = on;
  }
}
