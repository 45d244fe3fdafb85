import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemId } from "#items/item_const";

export const signed = (value: number): string => (value >= 0 ? `+${value}` : String(value));

@component("BattleOverViewItem")
export class BattleOverViewItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;

  updateData(id: number, amount: number): void {
    this.item.updateData(id, amount, true, false, false, true);
  }
}

/** What a fight has brought: its points in a line, and the items below. */
@component("ResultRewards")
export class ResultRewards extends BaseComponent {
  @BindView() nodeResTips!: Node;
  @BindView(SpriteExtends) iconZhangong!: SpriteExtends;
  @BindView(Label) lblZhangong!: Label;
  @BindView() lblTip!: Node;
  @BindView(List) listResource!: List;
  @BindView() lblNothing!: Node;

  show(rewards: readonly RewardEntry[]): void {
    const trialItem = TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_MISC, 1)?.itemId;
    const score = rewards.find(({ id }) => id === ItemId.zhangong || id === trialItem);
    const items = rewards.filter((entry) => entry !== score);
    this.node.active = true;
    this.nodeResTips.active = rewards.length > 0;
    this.lblNothing.active = !items.length;
    this.lblTip.active = !score;
    this.iconZhangong.node.active = this.lblZhangong.node.active = !!score;
    if (score) {
      this.iconZhangong.loadSpriteFrame(UrlConfig.getItemIconById(score.id));
      this.lblZhangong.text = signed(score.amount);
      this.lblZhangong.color = score.amount > 0 ? "#8DFB51" : "#FC4F3D";
    }
    const list = this.listResource;
    list.padLeft = Math.max(list.padRight, (list.node.width - items.length * (list.cellWidth + list.gapX) + list.gapX) / 2);
    list.onRender = (cell, index) => cell.getComponent(BattleOverViewItem)!.updateData(items[index]!.id, items[index]!.amount);
    list.count = items.length;
    list.scrollTo(0);
  }

  reset(): void {
    this.listResource.count = 0;
    this.node.active = false;
  }
}
