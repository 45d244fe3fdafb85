/*
 * Supplies the list cells that show a fusion: an effect with its padlock, a bonus before and
 * after, and a horse that can be marked. They hold no data of their own; a list's owner passes in
 * what to show when a cell is rendered, and the cells hand it on to the widgets bound inside them.
 */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import type { HorsePassiveSkill, HorseRecord } from "../schema";
import { HorseRender } from "../widgets/horse_render";
import { HorseSkillItem } from "../widgets/horse_skill_item";

/** An effect in a fusion's result; a padlock marks one that is locked. */
@component("HorseFusionItem")
export class HorseFusionItem extends ListItem {
  @BindView(HorseSkillItem) skillItem!: HorseSkillItem;
  @BindView() imgLock!: Node;

  updateData(hid: string, effect: HorsePassiveSkill | undefined, locks: readonly string[], fontSize = 26): void {
    this.skillItem.updateData(effect, fontSize);
    // The padlock needs a hid, a filled slot and the effect's uid among the locks; an empty slot
    // hides it.
    this.imgLock.active = !!hid && !!effect?.id && locks.includes(effect.uid);
  }
}

/** A bonus before and after. */
@component("HorseFusionResultItem")
export class HorseFusionResultItem extends ListItem {
  @BindView(Label) lblPreName!: Label;
  @BindView(Label) lblPreVal!: Label;
  @BindView(Label) lblNowName!: Label;
  @BindView(Label) lblNowVal!: Label;

  updateData(name: string, before: number, after: number): void {
    // Both sides carry the same name, so the two values must belong to one attribute.
    this.lblPreName.text = this.lblNowName.text = name;
    this.lblPreVal.text = `+${percentText(before)}`;
    this.lblNowVal.text = `+${percentText(after)}`;
  }
}

/** A horse's icon as a cell that can be marked. */
@component("HorseFusionHorseItem")
export class HorseFusionHorseItem extends ListItem {
  @BindView(HorseRender) horseItem!: HorseRender;

  updateData(horse: HorseRecord): void {
    // The icon's own button is switched off, so it doesn't answer touches inside the cell.
    if (this.horseItem.btnCom) this.horseItem.btnCom.interactable = false;
    this.horseItem.updateData(horse);
  }

  updateSel(on: boolean): void {
    this.horseItem.updateSel(on);
  }
}
