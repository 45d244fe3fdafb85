import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawHorseStars, showHorseIcon, showQualityFrame } from "../horse_look";
import { HorsePto } from "../horse_pto";
import type { HorseRecord } from "../schema";

/** A horse's icon with its level, stars and marks. */
@component("HorseRender")
export class HorseRender extends ListItem {
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(Sprite) imgFrame!: Sprite;
  @BindView() applyRed?: Node;
  @BindView(Label) lblLv?: Label;
  @BindView() starNode!: Node;
  @BindView() imgSel!: Node;

  updateData({ tmpId, qua, lv, stars }: HorseRecord, chosen = false, withStars = true): void {
    this.updateByConfig(tmpId, qua);
    this.setChoose(chosen);
    if (this.lblLv) {
      this.lblLv.node.active = true;
      this.lblLv.text = `#${lv}`;
    }
    this.starShow(withStars);
    if (withStars) drawHorseStars(this.starNode, stars);
  }

  /** A kind, or a horse that awakening may have raised above its kind; level and stars stay as they are. */
  updateByConfig(tmpId: number, quality = HorsePto.getHorseTmp(tmpId)?.quality ?? 0): void {
    showHorseIcon(this.iconHorse, tmpId);
    showQualityFrame(this.imgQuality, quality);
  }

  starShow(on: boolean): void {
    this.starNode.active = on;
  }

  updateSel(on: boolean): void {
    this.imgSel.active = on;
  }

  setChoose(on: boolean): void {
    const tick = this.node.childByName("choose");
    if (tick) tick.active = on;
  }

  updateRed(on: boolean): void {
    if (this.applyRed) this.applyRed.active = on;
  }
}
