/*
 * Fills one row of the ranking rewards from a table row and the player's own place. The row's
 * scope becomes a band, which gives both the text of the places and the answer to whether the
 * player stands among them.
 */
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { bandHolds, bandOf, bandText, showPlaces, showRewardStrip } from "#families/rank_rewards";
import type { InvasionRankRow } from "./tables/invasion";

/** The rewards of a band of places. */
@component("AlienInvadeRewardItem")
export class AlienInvadeRewardItem extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(List) listItem!: List;
  @BindView() imgSelf!: Node;

  updateData({ scope, reward }: InvasionRankRow, ownRank: number): void {
    const band = bandOf(scope);
    showPlaces(this.lblRank, bandText(band, " ~ "));
    // Written on every update, true or false, so that a cell used again loses an old mark.
    // `markOwnRow` reads it back, so it must be set first.
    this.imgSelf.active = bandHolds(band, ownRank);
    markOwnRow(this.bgSp, this.imgSelf.active);
    showRewardStrip(this.node, this.listItem, reward);
  }
}
