import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText } from "#families/rank_board";
import { PlayerRow } from "../../rank/player_row";
import { showRankChange } from "../../rank/rank_change";
import type { RankEntry } from "../../rank/schema";

/** A player on the ladder's own board. */
@component("PvpMatchRankItem")
export class PvpMatchRankItem extends PlayerRow {
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblChange!: Label;
  @BindView() tagUp!: Node;
  @BindView() tagDown!: Node;
  @BindView() tapNo!: Node;

  updateData(row: RankEntry): void {
    this.showPlayer(row);
    this.lblRank.text = placeText(row.rankOrder);
    this.lblPower.text = Tools.getNumberSimplify(row.force ?? 0);
    showRankChange(this, row.rankChange ?? 0);
  }
}
