/*
 * Draws one cell of the strength page's bag: the horse, a mark for its place in the team and a red
 * dot. updateData stores the horse and the shown slot, and updateRed works from these two fields
 * later, since it takes no arguments.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { HorseBagSlotInfo } from "../bag/bag_slots";
import { BagSlotCell } from "../bag/horse_bag_item";
import { slotDot } from "../horse_dots";
import { HorsePto } from "../horse_pto";
import type { HorseRecord } from "../schema";
import { HorseRender } from "../widgets/horse_render";

/** A slot of the bag on the strength page. */
@component("HorseStrengthHorseItem")
export class HorseStrengthHorseItem extends BagSlotCell {
  @BindView(HorseRender) horseItem!: HorseRender;
  @BindView(SpriteExtends) imgTag!: SpriteExtends;

  private horse?: HorseRecord;
  private slot = 1;

  override onLoad(): void {
    super.onLoad();
    if (this.horseItem.btnCom) this.horseItem.btnCom.enabled = false;
  }

  updateData(info: HorseBagSlotInfo, shownHid: string, slot: number): void {
    const { horse } = info;
    // The team slot that holds this horse, or undefined for one that is just in the bag.
    const stands = horse && HorsePto.formationMap.get(horse.hid);
    this.horse = horse;
    this.slot = slot;
    this.showSlot(info);
    this.horseItem.node.active = !!horse;
    this.imgTag.loadSpriteFrame(horse?.hid === shownHid ? "img_horse_mark02" : stands ? "img_horse_mark01" : "", UrlConfig.HORSE_ATLAS);
    // Runs before the return for an empty slot, so a reused cell doesn't keep the last horse's
    // entries.
    this.redDic?.clear();
    if (!horse) return;
    this.horseItem.updateData(horse, false, false);
    for (const path of [slotDot(slot, "apply"), ...(stands ? [slotDot(stands, "lvup"), slotDot(stands, "fusion")] : [])])
      this.setRedCb(path, `HorseStrengthHorseItem${this.listId}`, this.updateRed);
  }

  updateRed(): void {
    const { horse, slot } = this;
    if (!horse) return;
    const isLit = (leaf: Parameters<typeof slotDot>[1]): boolean => RedDotManager.Instance.isRedDot(slotDot(slot, leaf));
    const stands = HorsePto.formationMap.get(horse.hid);
    // A team horse lights up only while its own slot is shown: with slot 1 shown, one in slot 2
    // stays dark. A spare horse needs the apply dot, and its tmpId must not be in the team
    // already.
    this.horseItem.updateRed(
      stands ? stands === slot && (isLit("lvup") || isLit("fusion")) : isLit("apply") && !HorsePto.formationTmpIdMap.has(horse.tmpId),
    );
  }
}
