import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { passText } from "../rank_texts";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player by the stage of the campaign. */
@component("RankPveItem")
export class RankPveItem extends OwnRankCell {
  @BindView(Label) lblProgress!: Label;

  protected override showValue(entry: RankEntry): void {
    this.lblProgress.text = passText(entry);
  }
}
