/*
 * Fills one cell of the promotion result: the general of a team slot, the power it has gained, and
 * two level-up effects. UpResultView passes the slot when the list draws a cell.
 */
import { BindView } from "#core/views/bind_view";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { ListItem } from "#core/widgets/list_item";
import { Tools } from "#core/data/tools";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { Skeleton } from "#engine/motion/skeleton";
import { GeneralPto } from "#generals/general_pto";
import { BoxItem, BoxItemType, BoxScale } from "#growth/slots/box_item";
import { GameForcePto } from "../power/game_force_pto";

/** What a promotion has given the general of one slot. */
@component("UpGeneralItem")
export class UpGeneralItem extends ListItem {
  @BindView(BoxItem) genItem!: BoxItem;
  @BindView(Skeleton) lvUpAct!: Skeleton;
  @BindView(Label) warNum!: Label;
  @BindView() lvAct!: Node;

  /** Slots count from 1. */
  updateData(slot: number): void {
    // Slot 1 reads index 0 here and in totalInfo, so both lists must keep the slots' order.
    this.genItem.updateData(GeneralPto.teamGenerals[slot - 1], BoxItemType.GEN, false, BoxScale.SM);
    // A slot without a power record counts as a gain of 0.
    this.warNum.text = `+${Tools.getNumberSimplify(GameForcePto.totalInfo[slot - 1]?.deltaForce ?? 0)}`;
    this.lvUpAct.play("up02");
    EffectManager.Instance.showEft("tx_ui_wj_js_shengji", 1, null, EffectType.ACTION, this.lvAct);
  }
}
