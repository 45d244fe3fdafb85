import { BaseView } from "../core/base_view";
import { BindView } from "../core/bind_view";
import { EventConfig } from "../core/event_config";
import { EventManager } from "../core/event_manager";
import { Tools } from "../core/tools";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import { List } from "../engine/list";
import type { Node } from "../engine/node";
import { GeneralPto } from "../generals/general_pto";
import { LordPto } from "./lord_pto";
import { UpGeneralItem } from "./up_general_item";

const SLOTS = 4;

/** Bonuses are kept in hundredths of a percent. */
export const percent = (value: number): string => `${value / 100}%`;

const setText = (node: Node | undefined, text: string | undefined): void => {
  if (!node) return;
  node.active = text !== undefined;
  node.getComponent(Label)!.text = text ?? "";
};

/** What a promotion has brought, inside the promotion dialog. */
@component("UpResultView")
export class UpResultView extends BaseView {
  @BindView(Label) nowName!: Label;
  @BindView(Label) nextName!: Label;
  /** Labels: the bonuses of the former rank, those of the new one, and what they are. */
  @BindView() attNode!: Node;
  @BindView() attUp!: Node;
  @BindView() nameNode!: Node;
  @BindView(List) genList!: List;

  /** The server may name the gains after the rank. */
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GEN_FORCE_UP, this.showGenerals, this);
  }

  updateData(): void {
    const lv = LordPto.info?.lv ?? 0;
    const [former, present] = [LordPto.getRank(lv - 1), LordPto.getRank(lv)];
    const [before, now] = [Tools.dic2Arr(former?.buffs), Tools.dic2Arr(present?.buffs)];
    this.nowName.text = former?.name ?? "";
    this.nextName.text = present?.name ?? "";
    for (const [i, node] of this.attNode.children.entries()) {
      const bonus = before[i];
      setText(node, bonus && percent(bonus.value));
      setText(this.nameNode.children[i], bonus && GeneralPto.getBuffDescTabel(`${bonus.key}`)?.name);
    }
    for (const [i, node] of this.attUp.children.entries()) setText(node, now[i] && percent(now[i].value));
    this.showGenerals();
  }

  private showGenerals(): void {
    this.genList.onRender = (cell, i) => cell.getComponent(UpGeneralItem)!.updateData(i + 1);
    this.genList.count = SLOTS;
  }
}
