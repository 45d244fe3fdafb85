import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { Skeleton } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { AwakenType } from "../horse_const";
import { HorsePto } from "../horse_pto";
import { awakenRow } from "../horse_rules";
import { STAGE_NAMES, bonusText } from "./awaken_stages";

/** How far a stage and its text stand from the middle of the track. */
const [STAGE_X, TEXT_X] = [50, 196];
/** Its number stands on its outer side, clear of the line. */
const NUMBER_X = 28;

/** A stage on the awakening's track, which runs upwards from side to side. */
@component("HorseAwakenItem")
export class HorseAwakenItem extends ListItem {
  @BindView() nodeStage!: Node;
  @BindView(Sprite) imgLine!: Sprite;
  @BindView(Skeleton) emblem!: Skeleton;
  /** They mark a stage that brings more than its bonus, and one that is reached. */
  @BindView() action1!: Node;
  @BindView() action2!: Node;
  @BindView(Label) lblStage!: Label;
  @BindView(Label) lblDesc!: Label;

  updateData(stage: number, hid: string): void {
    const awakenLv = HorsePto.getHorseItem(hid)?.awakenLv ?? 0;
    const { type } = awakenRow(stage)!;
    const reached = awakenLv >= stage;
    const side = this.listId % 2 ? 1 : -1;
    this.nodeStage.x = side * STAGE_X;
    this.lblStage.node.x = side * NUMBER_X;
    this.lblDesc.node.x = side * TEXT_X;
    this.imgLine.node.active = this.listId > 0;
    this.imgLine.node.setScale(-side, 1);
    this.imgLine.color = awakenLv > stage ? "#ffd25e" : "#6b5646";
    this.action1.active = type !== AwakenType.ATTR;
    this.action2.active = reached;
    this.emblem.play(`${reached ? "jh" : ""}0${type}`, true);
    this.lblStage.text = stage;
    this.lblDesc.text = `${type === AwakenType.ATTR ? "" : `${STAGE_NAMES[type]}\n`}${bonusText(stage)}`;
    this.lblDesc.color = reached ? "#52d644" : "#b9b9b9";
  }
}
