import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { LordPto } from "./lord_pto";
import { bonusesOf } from "./rank_texts";
import { UpGeneralItem } from "./up_general_item";

const SLOTS = 4;

/** Writes the texts into the labels of a column, and hides those that are left over. */
function showColumn(column: Node, texts: readonly string[]): void {
  for (const [i, node] of column.children.entries()) {
    node.active = i < texts.length;
    node.getComponent(Label)!.text = texts[i] ?? "";
  }
}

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
    const former = bonusesOf(lv - 1);
    this.nowName.text = LordPto.getRank(lv - 1)?.name ?? "";
    this.nextName.text = LordPto.getRank(lv)?.name ?? "";
    showColumn(
      this.nameNode,
      former.map(({ name }) => name),
    );
    showColumn(
      this.attNode,
      former.map(({ num }) => num),
    );
    showColumn(
      this.attUp,
      bonusesOf(lv).map(({ num }) => num),
    );
    this.showGenerals();
  }

  private showGenerals(): void {
    this.genList.onRender = (cell, i) => cell.getComponent(UpGeneralItem)!.updateData(i + 1);
    this.genList.count = SLOTS;
  }
}
