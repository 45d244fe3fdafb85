import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import type { TreasureAttrs } from "../collection/stage_rules";
import { attrName } from "../collection/treasure_look";

/** An attribute now and after a raise; `next` is -1 without one. */
export interface AttrChange {
  key: number;
  value: number;
  next: number;
}

/** How far left of the middle the present value stands while there is a next one. */
const ASIDE = -120;

export const changesOf = (now: TreasureAttrs = {}, next?: TreasureAttrs): AttrChange[] =>
  Object.keys({ ...now, ...next }).map((key) => ({ key: Number(key), value: now[key] ?? 0, next: next?.[key] ?? -1 }));

/** Fills a list, which takes the height of its rows and no room without any. */
export function showChanges(list: List, rows: readonly AttrChange[], draw: (cell: Node, row: AttrChange) => void): void {
  list.node.active = rows.length > 0;
  if (rows.length) list.node.height = rows.length * (list.cellHeight + list.gapY) - list.gapY;
  list.onRender = (cell, i) => draw(cell, rows[i]!);
  list.count = rows.length;
}

abstract class AttrCell extends ListItem {
  @BindView(Label) lblNow!: Label;
  @BindView(Label) lblVal!: Label;

  /** False for an attribute that the tables lack. */
  protected show({ key, value }: AttrChange, format: (value: number) => string): boolean {
    const name = attrName(key);
    if (name === undefined) return false;
    this.lblNow.text = `${name}：`;
    this.lblVal.text = format(value);
    return true;
  }
}

/** A special attribute in the detail window. */
@component("TreasureInfoSpAttr")
export class TreasureInfoSpAttr extends AttrCell {
  @BindView(Label) lblValNext!: Label;
  @BindView() nodeNow!: Node;
  @BindView() nodeNext!: Node;

  updateData(row: AttrChange): void {
    if (!this.show(row, percentText)) return;
    this.nodeNext.active = row.next >= 0;
    this.nodeNow.x = row.next >= 0 ? ASIDE : 0;
    this.lblValNext.text = percentText(row.next);
  }
}

const shortened = (value: number): string => getNumberSimplify(Math.floor(value));

/** An attribute of the grade in the detail window. */
@component("TreasureInfoAttr")
export class TreasureInfoAttr extends AttrCell {
  @BindView(Label) lblNext!: Label;
  @BindView(Label) lblValNext!: Label;

  updateData(row: AttrChange): void {
    if (!this.show(row, shortened)) return;
    this.lblNext.node.active = this.lblValNext.node.active = row.next >= 0;
    this.lblNext.text = this.lblNow.text;
    this.lblValNext.text = shortened(row.next);
  }
}

/** An attribute before and after a raise. */
@component("TreasureResultAttr")
export class TreasureResultAttr extends AttrCell {
  @BindView(Label) lblNext!: Label;

  updateData(row: AttrChange, special = true): void {
    const format = special ? percentText : (value: number) => `${Math.floor(value)}`;
    if (!this.show(row, format)) return;
    this.lblNext.node.active = row.next >= 0;
    this.lblNext.text = format(row.next);
  }
}
