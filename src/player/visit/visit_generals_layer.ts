import { Component, component } from "#engine/scene/component";
import type { List } from "#engine/lists/list";
import type { GeneralLookRecord } from "#generals/schema";
import { VisitGeneralItem } from "./visit_general_item";
import { VisitPto } from "./visit_pto";

/** The generals who defend the visited city. */
@component("VisitGeneralsLayer")
export class VisitGeneralsLayer extends Component {
  fighterList: List | null = null;
  generalInfos: GeneralLookRecord[] = [];

  override start(): void {
    const list = this.fighterList;
    if (!list) return;
    list.onRender = (cell, i) => cell.getComponent(VisitGeneralItem)!.updateData(this.generalInfos[i]!);
    this.generalInfos = VisitPto.getGenerals().filter((general) => general?.gTmpId);
    list.count = this.generalInfos.length;
  }
}
