import { Tools } from "#core/data/tools";
import type { Node } from "#engine/scene/node";
import { showRankChange } from "../rank_change";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player on the ladder, with the places won or lost. */
@component("RankMatchItem")
export class RankMatchItem extends OwnRankCell {
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblChange!: Label;
  @BindView() tapNo!: Node;
  @BindView() tagDown!: Node;
  @BindView() tagUp!: Node;

  protected override showValue({ force = [0, 0], rankChange = 0 }: RankEntry): void {
    this.lblPower.text = Tools.getNumberSimplify(force);
    showRankChange(this, rankChange);
  }
}
