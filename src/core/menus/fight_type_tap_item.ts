import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";
import { RedDotManager } from "../red_dots/red_dot_manager";
import { SpriteExtends } from "../resources/sprite_extends";

/** A tab with a picture or a text, and a red dot or a count. */
@component("FightTypeTapItem")
export class FightTypeTapItem extends ListItem {
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(Label) titleName!: Label;
  @BindView() red!: Node;
  /** The badge that holds the count. */
  @BindView() red1!: Node;
  @BindView(Label) lblRedNum!: Label;

  private redKey = "";
  /** Higher counts are shown as this one and a plus sign; without it the plain dot shows. */
  private _showMaxNum = -1;

  /** A picture as the tab. */
  updateDate(frame: string, atlas: string, width = 140, red = false): void {
    this.typeImg.loadSpriteFrame(frame, atlas);
    this.fill(true, width, red);
  }

  /** A text as the tab. */
  updateLabelDate(text: string, width = 140, red = false): void {
    this.titleName.text = text;
    this.fill(false, width, red);
  }

  private fill(picture: boolean, width: number, red: boolean): void {
    this.typeImg.node.active = picture;
    this.titleName.node.active = !picture;
    this.node.width = width;
    this.red.active = red;
  }

  override itemChoose(selected: boolean): void {
    (this.typeImg.node.active ? this.typeImg : this.titleName).color = selected ? "#fff893" : "#c2c2c2";
  }

  bindRed(path: string, showMaxNum = -1): void {
    if (!path) return;
    this._showMaxNum = showMaxNum;
    if (path === this.redKey) return this.updateRed();
    this.deleteCb(this.redKey, "FightTypeTapItem");
    this.redKey = path;
    this.setRedCb(path, "FightTypeTapItem", this.updateRed);
  }

  updateRed(): void {
    if (!this.redKey) return;
    const most = this._showMaxNum;
    const count = RedDotManager.Instance.getRedPointCnt(this.redKey);
    const counted = most > 0 && count > 0;
    this.red.active = most <= 0 && count > 0;
    this.red1.active = counted;
    this.lblRedNum.node.active = counted;
    if (counted) this.lblRedNum.text = count > most ? `${most}+` : `${count}`;
  }
}
