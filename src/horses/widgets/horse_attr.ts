import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import type { HorseRecord } from "../schema";

export interface HorseAttrEntry {
  name: string;
  /** Hundredths of a percent. */
  value: number;
}

/** One bonus of a horse. */
@component("HorseAttr")
export class HorseAttr extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblVal!: Label;

  updateData({ name, value }: HorseAttrEntry): void {
    this.lblName.text = name;
    this.lblVal.text = `+${percentText(value)}`;
  }
}

export const attrsOf = ({ atk, hp }: HorseRecord): HorseAttrEntry[] => [
  { name: "攻击", value: atk },
  { name: "血量", value: hp },
];

export function showAttrs(list: List, horse: HorseRecord): void {
  const entries = attrsOf(horse);
  list.onRender = (cell, i) => cell.getComponent(HorseAttr)!.updateData(entries[i]!);
  list.count = entries.length;
}
