/*
 * Fills one row of the contest's rewards from its table key: the range of places, a mark if the
 * player's own place lies in it, and a widget for each reward. Widgets once made stay with the row
 * and are hidden when not needed, so a row can be filled again with another key.
 */
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { bandHolds, bandOf, bandText } from "#families/rank_rewards";
import { AwardState } from "#main/preview/award_state";
import { DevelopmentAwardItem } from "#main/preview/development_award_item";

/** The rewards of a band of places. */
@component("AdventureRankRewardItem")
export class AdventureRankRewardItem extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(Label) lblRankRange!: Label;
  @BindView() pnlRewards!: Node;
  /**
   * Has no BindView, so it must be set in another way before the row needs its first widget.
   */
  rewardPrefab!: PrefabAsset;

  updateData(key: number): void {
    const { rankRange, rewards } = TableManager.Instance.getTable(TableConfig.INFO_PVE_ADVENTURE_REWARD, key)!;
    const band = bandOf(rankRange);
    this.lblRankRange.text = bandText(band, "~");
    // While no board is there to read, -1 serves as the player's place.
    markOwnRow(this.bgSp, bandHolds(band, RankPto.getRank(Rank_Type.PVE_ADVENTURE)?.mine.rankOrder ?? -1));
    const items = rewardsToArray(rewards);
    // Only the shortfall is made: two widgets and three rewards add one, and a single reward
    // afterwards hides two.
    while (this.pnlRewards.children.length < items.length) this.pnlRewards.addChild(instantiate(this.rewardPrefab));
    for (const [i, widget] of this.pnlRewards.children.entries()) {
      widget.active = i < items.length;
      if (widget.active) widget.getComponent(DevelopmentAwardItem)!.updateData(items[i]!, AwardState.PLAIN);
    }
  }
}
