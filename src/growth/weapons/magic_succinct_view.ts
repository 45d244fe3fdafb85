import { ButtonEvent } from "#engine/input/button";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ink } from "#core/pieces/art";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitStep } from "#net/await_answer";
import { attributeName, percent } from "../attribute_texts";
import { showPrices } from "../item_marks";
import { MagicalPto } from "./magical_pto";
import { isSlotOpen, rollBonus, rollColor, slotIds } from "./roll_texts";
import { MagicBuffItem, SuccinctItem } from "./reforge_cells";
import type { ReforgeRoll } from "./schema";

const REQUESTS = {
  btnDraw: ["rpc_server_magical_xilian_draw", "rpc_client_magical_xilian_draw"],
  btnSwap: ["rpc_server_magical_xilian_swap", "rpc_client_magical_xilian_swap"],
  btnDelete: ["rpc_server_magical_xilian_delete", "rpc_client_magical_xilian_delete"],
} as const;

/** The armoury's page that rolls extra attributes: choose a slot, roll, then accept or discard. */
@component("MagicSuccinctView")
export class MagicSuccinctView extends BaseView {
  @BindView() slots!: Node;
  @BindView() prefixes!: Node;
  @BindView(Label) lblNow!: Label;
  @BindView(Label) lblNew!: Label;
  @BindView() hint!: Node;
  @BindView() costNode!: Node;
  @BindView(Button) btnDraw!: Button;
  @BindView(Button) btnSwap!: Button;
  @BindView(Button) btnDelete!: Button;
  @BindView(Button) btnInfo!: Button;

  private fightType = 1;
  /** From 1; 0 for none. */
  private slot = 0;

  override onLoad(): void {
    for (const [i, cell] of this.slots.children.entries()) cell.on(ButtonEvent.CLICK, () => this.touch(i + 1));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MAGICAL_ATTR_EQUIP, this.draw, this);
    EventManager.Instance.on(EventConfig.MAGICAL_ATTR_CHANGE, this.draw, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showCost, this);
  }

  override initView(viewInfo: undefined, fightType: number): void {
    super.initView(viewInfo, fightType);
    this.fightType = fightType;
    if (!BaseView.isRefilling) this.slot = 0;
    this.draw();
  }

  private get pending() {
    const pending = MagicalPto.getXlOpen(this.fightType);
    return pending?.slot ? pending : undefined;
  }

  private draw(): void {
    const { fightType, pending } = this;
    const slot = (this.slot = pending?.slot ?? this.slot);
    for (const [i, id] of slotIds().entries()) {
      const cell = this.slots.children[i]?.getComponent(SuccinctItem);
      cell?.updateData(id, fightType);
      cell?.isChoose(id === slot);
    }
    const counts = Object.entries(MagicalPto.getBuffArr(fightType));
    for (const [i, cell] of this.prefixes.children.entries()) {
      const [prefix, count = 0] = counts[i] ?? [];
      cell.active = !!prefix;
      if (prefix) cell.getComponent(MagicBuffItem)!.updateData(Number(prefix), count);
    }
    this.hint.active = !slot;
    this.showRoll(this.lblNow, !!slot, MagicalPto.getXl(fightType)?.[slot - 1]);
    this.showRoll(this.lblNew, !!pending, pending?.prop);
    this.btnSwap.node.active = this.btnDelete.node.active = !!pending;
    this.btnDraw.node.active = this.costNode.active = !!slot && !pending;
    // The buttons that decide lie where the one that rolls was.
    tapGuard.screenChanged();
    this.showCost();
  }

  private showCost(): void {
    showPrices(this.costNode, MagicalPto.misc?.xilianCost);
  }

  /** In the colour of its quality, as in the slots: the new one need not be the better. */
  private showRoll(label: Label, shown: boolean, roll?: ReforgeRoll): void {
    label.text = shown ? "无属性" : "";
    label.color = ink.light;
    if (!shown || !roll?.id) return;
    const bonus = rollBonus(roll, this.fightType);
    label.text = `${attributeName(roll.id)} ${percent(roll.val)}${bonus ? `(${percent(bonus)})` : ""}`;
    label.color = rollColor(roll);
  }

  private touch(slot: number): void {
    playClick();
    if (this.pending || slot === this.slot) return;
    if (!isSlotOpen(slot, this.fightType)) return TipsManager.Instance.showTips("当前神兵附加属性未解锁");
    this.slot = slot;
    this.draw();
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnInfo) return void ViewManager.Instance.showView(ViewConfig.MAGIC_ATTR);
    const [request, answer] = REQUESTS[button.node.name as keyof typeof REQUESTS];
    MagicalPto[request](this.fightType, this.slot);
    awaitStep(button, answer);
  }
}
