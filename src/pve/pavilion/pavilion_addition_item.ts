import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "#generals/general_pto";
import { DefenceWarPto } from "./defence_war_pto";
import { type AdditionType, AdditionTypeName } from "./pavilion_const";
import type { DefenceWarProp } from "./schema";

export enum AdditionStatus {
  LOCK = 0,
  EMPTY = 1,
  FILL = 2,
}

const BEST_QUALITY = 5;

export const attributeName = (id: string): string => GeneralPto.getBuffDescTabel(id)?.name ?? "";

/** An addition, or a slot for one. */
@component("PavilionAdditionItem")
export class PavilionAdditionItem extends ListItem {
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView() imgAdd!: Node;
  @BindView() imgSelect!: Node;
  @BindView() imgLevelUp!: Node;
  @BindView() nodeLock!: Node;
  @BindView(Label) lblLock!: Label;
  @BindView() nodeLevel!: Node;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblType!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblValue!: Label;

  /** Slots count from 1. */
  setAddition(slot: number, status: AdditionStatus, addition?: DefenceWarProp): void {
    this.updateSelect(false);
    this.nodeLock.active = status === AdditionStatus.LOCK;
    this.imgAdd.active = status === AdditionStatus.EMPTY;
    this.imgBg.node.active = status !== AdditionStatus.EMPTY;
    this.nodeLevel.active = (addition?.lv ?? 0) > 0;
    for (const { node } of [this.lblType, this.lblName, this.lblValue]) node.active = status === AdditionStatus.FILL;
    if (status === AdditionStatus.LOCK) {
      this.lblLock.text = `第${DefenceWarPto.InfoPropUnlock(slot)}章`;
      this.imgBg.loadSpriteFrame("img_guard_05", UrlConfig.DEFENSE_PAVILION);
    } else if (addition) {
      this.imgBg.loadSpriteFrame(`frame_guard_level0${Math.min(addition.qua, BEST_QUALITY)}`, UrlConfig.DEFENSE_PAVILION);
      this.lblType.text = AdditionTypeName[addition.type as AdditionType] ?? "";
      this.lblName.text = attributeName(addition.id);
      this.lblValue.text = `+${addition.val / 100}%`;
      this.lblLv.text = `${addition.lv}`;
    }
  }

  /** Shows one of the player's own slots, counted from 0, as it is in this chapter. */
  showHeld(index: number, chapter: number): void {
    const held = DefenceWarPto.getCurPropList()[index];
    if (chapter < DefenceWarPto.InfoPropUnlock(index + 1)) this.setAddition(index + 1, AdditionStatus.LOCK);
    else this.setAddition(index + 1, held ? AdditionStatus.FILL : AdditionStatus.EMPTY, held);
  }

  updateSelect(on: boolean): void {
    this.imgSelect.active = on;
  }

  updateLevelUp(on: boolean): void {
    this.imgLevelUp.active = on;
  }
}
