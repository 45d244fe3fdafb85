import { UrlConfig } from "#core/catalogues/url_config";
import { qualityTools } from "#core/data/quality_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Sprite } from "#engine/drawing/sprite";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

export interface Odds {
  quality: number;
  /** The quality's own by default: "紫色". */
  name?: string;
  /** In 1/10000, one for each column; a column without one is hidden. */
  chances: readonly (number | undefined)[];
  /** Item icons before the columns: "item_200101". */
  icons?: readonly string[];
}

const CERTAIN = 10000;
/** Even the rarest chance has a bar that can be seen. */
const SHORTEST = 14;

/** A chance in 1/10000 in its shortest form: "86.67%", "10%". */
export const percentText = (chance: number): string => `${Number((chance / 100).toFixed(4))}%`;

/** Draws an `OddsRow`: `this.getComponent(OddsFace)!.show(odds)`. */
@component("OddsFace")
export class OddsFace extends Component {
  title!: Label;
  plate!: Sprite;
  /** Each of its children has an icon, a groove with its fill, and a label. */
  columns!: Node;

  show({ quality, name = qualityTools.getQualityName(quality) ?? "", chances, icons = [] }: Odds): void {
    const color = qualityTools.getQualityColor(quality);
    this.title.text = name;
    this.plate.color = color;
    for (const [i, column] of this.columns.children.entries()) {
      const chance = chances[i];
      column.active = chance !== undefined;
      if (chance === undefined) continue;
      const [icon, groove, label] = column.children as [Node, Node, Node];
      const fill = groove.children[0]!;
      icon.active = !!icons[i];
      if (icons[i]) icon.getComponent(SpriteExtends)!.loadSpriteFrame(UrlConfig.getItemIcon(icons[i]));
      fill.active = chance > 0;
      fill.width = SHORTEST + (groove.width - SHORTEST) * Math.min(1, chance / CERTAIN);
      fill.getComponent(Sprite)!.color = color;
      label.getComponent(Label)!.text = percentText(chance);
    }
  }
}
