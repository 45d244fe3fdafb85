import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { PlayerRow, showDrillIcon } from "./player_row";
import { lordTitle, serverText } from "./rank_texts";
import type { Rank_Type } from "./rank_type";
import type { RankEntry } from "./schema";

/** A player with score and server, on the boards of the drill, the brawl and the alliance. */
@component("LegionBrawlRankItem")
export class LegionBrawlRankItem extends PlayerRow {
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(Label) lblProgress1!: Label;
  @BindView(SpriteExtends) img!: SpriteExtends;

  updateData(entry: RankEntry, kind: Rank_Type | 0 = 0): void {
    this.showPlayer(entry);
    this.lblRank.text = `${entry.rankOrder}`;
    this.lblTitle.text = lordTitle(entry);
    this.lblProgress.text = Tools.getNumberSimplify(entry.score ?? 0);
    this.lblProgress1.text = serverText(entry);
    showDrillIcon(this.img, kind);
  }
}
