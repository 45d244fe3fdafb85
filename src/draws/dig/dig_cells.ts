import { MissionTabItem } from "#activities/tabs/mission_tab";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { Purchase } from "#families/offer_face";
import { TaskFace } from "#families/task_face";
import { ItemBase } from "#items/icons/item_base";
import { ItemBaseRound } from "#items/icons/item_base_round";
import type { MissionObj } from "#missions/mission_obj";
import type { GiftBuyRecord } from "../schema";
import { TypedGiftItem } from "../typed_gift_item";
import { coreRewardsOf, digMisc } from "./layers";
import { ThornsPto } from "./thorns_pto";

/** A daily task of the dig, or without one the core rewards of a layer. */
@component("actPjzMissionItem")
export class actPjzMissionItem extends MissionTabItem {
  @BindView() lblLoop!: Node;
  @BindView() imgObtained!: Node;

  protected readonly menus = [ViewConfig.ACT_PJZJ];

  override updateData(mission: MissionObj | null, layer = 0): void {
    const isLoop = !mission && layer === digMisc().layerLimit;
    const { layer: present = 0, next = 0 } = ThornsPto.tlInfo ?? {};
    this.lblLoop.active = isLoop;
    this.imgObtained.active = !mission && !isLoop && layer < present + next;
    if (mission) return super.updateData(mission);
    const face = this.getComponent(TaskFace)!;
    face.show({ text: `第${layer}层核心奖励${isLoop ? "(循环层)" : ""}`, rewards: coreRewardsOf(layer), status: RewardStatus.UNMET });
    face.unmet.active = false;
  }
}

/** A featured layer, with its best reward. */
@component("ActPjzjTopItem")
export class ActPjzjTopItem extends ListItem {
  @BindView(Label) lblLayer!: Label;
  @BindView(ItemBaseRound) item!: ItemBaseRound;

  updateData(layer: number): void {
    this.lblLayer.text = `第${layer}层`;
    this.item.updateData(coreRewardsOf(layer)[0]!);
  }
}

/** The best reward of the present layer or a neighbour, above the field. */
@component("DigStripItem")
export class DigStripItem extends ListItem {
  @BindView(Label) lblLayer!: Label;
  @BindView(ItemBase) item!: ItemBase;
  @BindView() imgObtained!: Node;

  updateData(layer: number, obtained: boolean): void {
    const [best] = coreRewardsOf(layer);
    this.node.active = !!best;
    if (!best) return;
    this.lblLayer.text = `第${layer}层`;
    this.item.updateData(best.id, best.amount, false);
    this.imgObtained.active = obtained;
  }
}

/** A daily gift of the dig. */
@component("actPjzjGiftItem")
export class actPjzjGiftItem extends TypedGiftItem {
  protected readonly table = TableConfig.INFO_PJZJ_GIFT;

  protected recordOf(giftId: number): GiftBuyRecord | null {
    return ThornsPto.getGiftInfo(giftId);
  }

  protected purchase(giftId: number): Purchase {
    return { send: () => ThornsPto.rpc_server_thorns_gift_buy(giftId), answer: "rpc_client_thorns_gift_buy" };
  }
}
