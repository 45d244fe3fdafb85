/*
 * Draws two kinds of list cells for reforging: one for a slot with its prefix icon, lock and line
 * of text, the other for a prefix with the number of its rolls. Both are filled through
 * `updateData` and share `showPrefix` for the icon. What a slot holds and whether it is open is
 * read from `MagicalPto` and the reforge tables at each update, so a cell must be updated again
 * after a change.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { attributeName } from "../attribute_texts";
import { MagicalPto } from "./magical_pto";
import { isSlotOpen, prefixOf } from "./roll_texts";
import { showSlot } from "./roll_texts";

export const showPrefix = (sprite: SpriteExtends, prefix: number): void =>
  sprite.loadSpriteFrame(`icon_prefix_${prefix}`, "ui/magic/atlas/magic");

/** A reforge slot that can be chosen. */
@component("SuccinctItem")
export class SuccinctItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() choose!: Node;
  @BindView(Label) lblName!: Label;
  @BindView() lock!: Node;

  updateData(slot: number, fightType: number): void {
    // Slots count from 1 and rolls from 0, so slot 1 reads entry 0; a class without rolls gives
    // undefined and the slot is drawn as empty.
    const roll = MagicalPto.getXl(fightType)?.[slot - 1];
    this.lock.active = !isSlotOpen(slot, fightType);
    // A roll record can exist with an empty id, so the id decides and not the record.
    this.img.node.active = !!roll?.id;
    if (roll?.id) showPrefix(this.img, prefixOf(roll));
    showSlot(this.lblName, slot, fightType, { empty: "无属性加成", nameOf: ({ id }) => attributeName(id) });
  }

  isChoose(chosen: boolean): void {
    this.choose.active = chosen;
  }
}

/** How many rolls of one prefix a class has; a tap explains its bonus. */
@component("MagicBuffItem")
export class MagicBuffItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) lblNum!: Label;
  @BindView(Button) btnClick!: Button;

  /**
   * Kept from the last update because the tap passes both numbers on to the tips view.
   */
  private shown = { id: 0, num: 0 };

  updateData(id: number, num: number): void {
    this.shown = { id, num };
    this.lblNum.text = num;
    showPrefix(this.img, id);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.MAGIC_ATTR_TIPS, this.shown);
  }
}
