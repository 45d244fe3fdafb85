import { PvePto } from "#pve/campaign/pve_pto";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player by the stage of the campaign. */
@component("RankPveItem")
export class RankPveItem extends OwnRankCell {
  @BindView(Label) lblProgress!: Label;

  protected override showValue({ levelId = 0 }: RankEntry): void {
    const stage = PvePto.getPassTable(levelId);
    this.lblProgress.text = stage ? `${stage.cid}-${stage.lid}` : "无";
  }
}
