import { Button } from "#engine/input/button";
import { EditBox, EditEvent } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { setLive } from "../legion_looks";
import { LegionExaminItem } from "./legion_examin_item";

/** `type` is sent as `joinAuth`. */
export interface LegionJoinAuthOption {
  type: number;
  name: string;
}

const OPTIONS: readonly LegionJoinAuthOption[] = [
  { type: 0, name: "自由加入" },
  { type: 1, name: "需要审核" },
];

/** Steps through the rules for joining, for the screens that found and manage a legion. */
export class JoinRuleSelector {
  type = 0;

  constructor(private readonly parts: { listExamin: List; btnLeft: Button; btnRight: Button }) {
    parts.listExamin.onRender = (cell, index) => cell.getComponent(LegionExaminItem)!.updateData(OPTIONS[index]!);
    parts.listExamin.count = OPTIONS.length;
    // Dragged aside, it would show another rule than the one that is sent.
    parts.listExamin.horizontal = false;
  }

  setExaminListSelectIdx(index: number): void {
    if (!OPTIONS[index]) return;
    const { listExamin, btnLeft, btnRight } = this.parts;
    this.type = index;
    listExamin.scrollTo(index, 0.2);
    listExamin.selectedIndex = index;
    setLive(btnLeft, index > 0);
    setLive(btnRight, index < OPTIONS.length - 1);
  }

  step(arrow: Button): void {
    this.setExaminListSelectIdx(this.type + (arrow === this.parts.btnLeft ? -1 : 1));
  }
}

/** The power that was typed; 0 for an empty field, nothing for what is no number that can be sent. */
export function readForce(text: string): number | undefined {
  const force = Math.floor(Number(text));
  return force >= 0 && Number.isSafeInteger(force) ? force : undefined;
}

export function keepAboveZero(field: EditBox): void {
  field.node.on(EditEvent.CHANGED, () => void (Number(field.text) < 0 && (field.text = "0")), field);
}
