import { Tools } from "#core/data/tools";
import { trialText } from "../rank_texts";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player by the level of the strategy trial. */
@component("RankTrialItem")
export class RankTrialItem extends OwnRankCell {
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblChapter!: Label;

  protected override showValue(entry: RankEntry): void {
    this.lblPower.text = Tools.getNumberSimplify(entry.force ?? 0);
    this.lblChapter.text = trialText(entry);
  }
}
