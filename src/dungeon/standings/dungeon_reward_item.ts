/*
 * Draws one bracket of the reward list: its places, its reward, and the mark on the player's or
 * the team's own bracket.
 */
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { bandHolds, bandTitle, showRewardGrid } from "#families/rank_rewards";
import { type Bracket, resultOf, rewardRows } from "./settlement";

/** A bracket of places with its reward; the one in which the player stands is lit. */
@component("DungeonRewardItem")
export class DungeonRewardItem extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(List) listItem!: List;

  updateData({ id, rank, nextRank, kind }: Bracket): void {
    // `nextId` is the first place of the following bracket, so 36 with 51 covers places 36 to 50.
    const band = { id: rank, nextId: nextRank };
    this.lblRank.text = bandTitle(band);
    // Place 0 stands both for having no place and for a settlement that hasn't come yet.
    markOwnRow(this.bgSp, bandHolds(band, resultOf(kind)?.rank ?? 0));
    showRewardGrid(this.node, this.listItem, rewardRows(kind)[id]?.reward ?? {});
  }
}
