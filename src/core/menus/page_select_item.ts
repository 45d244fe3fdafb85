import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";

/** One entry of a drop-down. */
export interface PageSelectOption {
  str: string;
  /** White by default. */
  color?: string;
  /** What keeps it closed at first: 1 the level of the forge, 2 the talents' layer. */
  lockType?: number;
  /** The level or layer that opens it. */
  lock?: number;
}

/** Labels of two characters get room between them. */
export const optionLabel = (text: string): string => ([...text].length === 2 ? [...text].join(" ") : text);

/** One line in the open panel of a `PageSelectView`. */
@component("PageSelectItem")
export class PageSelectItem extends ListItem {
  @BindView(Label) titleStr!: Label;
  @BindView() choose!: Node;

  updateData({ str, color = "#FFFFFF" }: PageSelectOption, chosen: boolean, width = 186): void {
    this.node.width = width;
    this.titleStr.color = color;
    this.titleStr.text = optionLabel(str);
    this.setChoose(chosen);
  }

  setChoose(chosen: boolean): void {
    this.choose.active = chosen;
  }
}
