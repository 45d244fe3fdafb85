/*
 * Draws one tactic with its icon, level, name and red dot, both on a shelf and in a class's slot.
 * The same cell can be given another tactic later, so `updateData` removes the previous red dot
 * callback before it registers a new one.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { qualityOfTactic, showTacticIcon } from "./tactic_look";
import { ZhanfaPto } from "./zhanfa_pto";

/** A tactic on its shelf, or in the slot of its class. */
@component("WarItem")
export class WarItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() lvNode!: Node;
  @BindView(Label) lv!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() equipImg!: Node;
  @BindView() red!: Node;

  /**
   * The path now registered, or empty when there is none. It is needed to remove the callback when
   * the cell gets other data.
   */
  private redPath = "";

  updateData(id: number, equipped = false): void {
    const lv = ZhanfaPto.getLevel(id);
    showTacticIcon(this.img, id);
    this.bg.loadSpriteFrame(Tools.getZhanfaQuaBg(qualityOfTactic(id)), UrlConfig.ZHANFA_ATLAS);
    // Level 0 means not activated: the pictures turn grey and the level is hidden.
    for (const picture of [this.img, this.bg]) picture.setGray(!lv);
    this.lvNode.active = lv > 0;
    this.lv.text = lv;
    this.lblName.text = ZhanfaPto.getZhanfaTable(id)?.name ?? "";
    this.equipImg.active = equipped;
    if (this.redPath) this.deleteCb(this.redPath, this.uuid);
    // Clears what the former tactic left behind; an equipped cell registers no callback that could
    // do it.
    this.red.active = false;
    // Equipped cells carry no dot, as the same tactic shows it on its shelf.
    this.redPath = equipped ? "" : ZhanfaPto.getZhanfaKey(id);
    if (this.redPath) this.setRedCb(this.redPath, this.uuid, () => (this.red.active = RedDotManager.Instance.isRedDot(this.redPath)));
  }
}
