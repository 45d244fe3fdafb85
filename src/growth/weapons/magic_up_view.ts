import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { AttRow } from "#core/widgets/att_item";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitStep } from "#net/await_answer";
import { attributeName, percent } from "../attribute_texts";
import { showPrices } from "../item_marks";
import { MagicalPto } from "./magical_pto";
import { slotIds, prefixOf } from "./roll_texts";
import { showRows } from "./attribute_rows";
import { prefixRow, showSlot } from "./roll_texts";

const stepRow = (step: number) => TableManager.Instance.getTable(TableConfig.INFO_SB_STEP, step);

function bonusRows(step: number): AttRow[] {
  const { hp = 0, atk = 0 } = stepRow(step)?.props ?? {};
  return [
    { name: "血量", num: percent(hp) },
    { name: "攻击", num: percent(atk) },
  ];
}

/** The line of a reforge slot, as refining opens it. */
@component("MagicAttrItem")
export class MagicAttrItem extends ListItem {
  @BindView(Label) lblAttr!: Label;

  updateData(slot: number, fightType: number): void {
    showSlot(this.lblAttr, slot, fightType, {
      empty: "无属性加成，可洗炼获得",
      nameOf: (roll) => `【${prefixRow(prefixOf(roll))?.name}】 ${attributeName(roll.id)}`,
    });
  }
}

/** The armoury's page that raises a class's refine step. */
@component("MagicUpView")
export class MagicUpView extends BaseView {
  @BindView(Label) lblNow!: Label;
  @BindView(Label) lblNext!: Label;
  @BindView() nowRows!: Node;
  @BindView() nextRows!: Node;
  @BindView() nodeNow!: Node;
  @BindView() nodeNext!: Node;
  @BindView() nodeFull!: Node;
  @BindView(List) slotList!: List;
  @BindView() costNode!: Node;
  @BindView(Button) btnUp!: Button;
  @BindView(Button) btnAchieve!: Button;

  private fightType = 1;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MAGICAL_STEP_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showCost, this);
  }

  override initView(viewInfo: undefined, fightType: number): void {
    super.initView(viewInfo, fightType);
    this.fightType = fightType;
    this.draw();
  }

  private get step(): number {
    return MagicalPto.rfSteps[this.fightType - 1] ?? 0;
  }

  private showCost(): void {
    showPrices(this.costNode, stepRow(this.step)?.upStepCost);
  }

  private draw(): void {
    const { step } = this;
    const hasNext = !!stepRow(step + 1);
    const slots = slotIds();
    this.lblNow.text = `精炼${step}阶`;
    this.lblNext.text = hasNext ? `精炼${step + 1}阶` : "";
    showRows(this.nowRows, bonusRows(step));
    showRows(this.nextRows, bonusRows(step + 1));
    this.showCost();
    for (const node of [this.nodeNext, this.costNode, this.btnUp.node]) node.active = hasNext;
    this.nodeFull.active = !hasNext;
    this.nodeNow.x = hasNext ? -this.nodeNext.x : 0;
    this.slotList.onRender = (cell, i) => cell.getComponent(MagicAttrItem)!.updateData(slots[i]!, this.fightType);
    this.slotList.count = slots.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnAchieve) void ViewManager.Instance.showView(ViewConfig.MAGIC_CJ);
    else if (MagicalPto.stepUp(this.fightType)) awaitStep(button, "rpc_client_magical_refine_upstep");
  }
}
