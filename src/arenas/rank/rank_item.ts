import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { isOwnEntry, PlayerRow, showDrillIcon } from "./player_row";
import { lordTitle, progressText } from "./rank_texts";
import type { Rank_Type } from "./rank_type";
import type { RankEntry } from "./schema";

/** A player below the podium, in the rank window and on the boards of the weekly activities. */
@component("RankItem")
export class RankItem extends PlayerRow {
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(SpriteExtends) img!: SpriteExtends;

  updateData(entry: RankEntry, kind: Rank_Type): void {
    this.showPlayer(entry);
    markOwnRow(this.bgSp, isOwnEntry(entry));
    this.lblRank.text = `${entry.rankOrder}`;
    this.lblTitle.text = lordTitle(entry);
    this.lblProgress.text = progressText(entry, kind);
    showDrillIcon(this.img, kind);
  }
}
