import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LOCKED_STALL } from "../horse_const";
import type { HorseStableInfo } from "../schema";
import { OnhookNodeItem } from "./onhook_node_item";
import { stableRow } from "./patrol_rules";

const BUILDINGS: Record<number, string> = { 2: "bg_horse_05", 3: "bg_horse_06", 4: "bg_horse_07", 5: "bg_horse_08", 8: "bg_horse_09" };

/** One stable with its four slots. */
@component("HorseOnhookItem")
export class HorseOnhookItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(Label) quaLabel!: Label;
  @BindView(Label) quaDesc!: Label;
  @BindView() horseList!: Node;

  updateData({ slotType, hidList }: HorseStableInfo): void {
    const row = stableRow(slotType);
    this.bgImg.loadSpriteFrame(`${UrlConfig.HORSE_PATH}/${BUILDINGS[slotType] ?? BUILDINGS[2]}`);
    this.quaLabel.text = row?.name ?? "";
    this.quaDesc.text = row?.desc ?? "";
    for (const [i, slot] of this.horseList.children.entries())
      slot.getComponent(OnhookNodeItem)!.updateData(hidList[i] ?? LOCKED_STALL, slotType, i + 1);
  }
}
