import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { BindView } from "../views/bind_view";
import { ListItem } from "./list_item";

/** One attribute of a general, a treasure, a rank. */
export interface AttRow {
  name: string;
  num: string | number;
  /** Of the value. */
  color?: string;
  /** The name takes the colour too. */
  isOther?: boolean;
  /** Rich text that explains the attribute; only `AttLabelItem` shows it. */
  desc?: string;
}

/** A row with an attribute's name and value. */
@component("AttItem")
export class AttItem extends ListItem {
  @BindView(Label) attName!: Label;
  @BindView(Label) attNum!: Label;

  /** The layout's colours: a cell that is used again must not keep those of its last row. */
  private plain?: { name: string; num: string };

  updateData({ name, num, color, isOther }: AttRow): void {
    this.attNum.text = num;
    this.attName.text = name;
    this.plain ??= { name: this.attName.color, num: this.attNum.color };
    this.attNum.color = color || this.plain.num;
    this.attName.color = (isOther && color) || this.plain.name;
  }
}
