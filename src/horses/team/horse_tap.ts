/*
 * Draws one class tab and keeps its red dot and chosen look current. updateData fills the cell for
 * a class, and itemChoose alone sets the frame and the grey, both at filling and when the choice
 * changes.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { slotDot } from "../horse_dots";

/** A team slot as a tab: its class's sign, grey until it is chosen. */
@component("HorseTap")
export class HorseTap extends ListItem {
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView() bgSel!: Node;
  @BindView() red!: Node;

  updateData(fightType: number): void {
    const path = slotDot(fightType);
    this.icon.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    // The cell may be filled after the choice was made, so the list's selectedIndex decides the
    // look.
    this.itemChoose(this.listId === this.ownerList.selectedIndex);
    // Drops the entry of the class shown before, as the cell can be filled again for another.
    this.redDic?.clear();
    this.setRedCb(path, "HorseTap", () => (this.red.active = RedDotManager.Instance.isRedDot(path)));
  }

  override itemChoose(selected: boolean): void {
    this.bgSel.active = selected;
    this.icon.gray = !selected;
  }
}
