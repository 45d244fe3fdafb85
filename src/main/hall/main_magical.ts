import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { BoxEquipItem } from "#growth/slots/box_equip_item";
import { BoxItemType } from "#growth/slots/box_item_type";
import { MagicalPto } from "#growth/weapons/magical_pto";

const kinds = [BoxItemType.ACK, BoxItemType.DEF, BoxItemType.DEC] as const;
const weaponsOf = (slot: number) => [MagicalPto.atkSbs, MagicalPto.defSbs, MagicalPto.decSbs].map((used) => used[slot]);

/** The divine weapons of the main screen's line-up: a node for each class with its three slots. */
@component("MainMagical")
export class MainMagical extends BaseView {
  override onLoad(): void {
    for (const [i, slot] of this.node.children.entries()) slot.on(ButtonEvent.CLICK, () => this.onSlot(i), this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BOX_EQUIP_CHANGE, this.onChange, this);
    EventManager.Instance.on(EventConfig.MAGICAL_UPDATE, this.init, this);
  }

  init(): void {
    for (const [i, slot] of this.node.children.entries()) {
      for (const [k, weapon] of weaponsOf(i).entries()) slot.children[k]!.getComponent(BoxEquipItem)!.updateData(weapon, kinds[k]!);
    }
  }

  private onSlot(index: number): void {
    playClick();
    if (weaponsOf(index).some(Boolean)) void ViewManager.Instance.showView(ViewConfig.MAGIC_DESC, { fightType: index + 1 });
  }

  /** A weapon of this class and kind has been replaced. */
  private onChange(fightType: number, kind: number): void {
    const slot = this.node.children[fightType - 1]?.children[kind - 1];
    if (slot) EffectManager.Instance.showEft("tx_ui_dj_tihuan_wj", 1, null, EffectType.ACTION, slot);
  }
}

/** From this quality on a weapon glows. */
const GLOWING = 5;

/** The glow over the better ones of these weapons, laid out in the same way. */
@component("MainMagicalParticle")
export class MainMagicalParticle extends BaseView {
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MAGICAL_UPDATE, this.init, this);
  }

  init(): void {
    for (const [i, slot] of this.node.children.entries()) {
      for (const [k, id] of weaponsOf(i).entries()) slot.children[k]!.active = (MagicalPto.getMagicalById(id ?? "")?.qua ?? 0) >= GLOWING;
    }
  }
}
