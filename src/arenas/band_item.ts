import type { RewardMap } from "#core/data/records";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { Label } from "#engine/text/label";
import { bandText, type RankBand, showPlaces, showRewardStrip } from "#families/rank_rewards";

/** A band of places in the daily (0) or the weekly (1) rewards of an arena. */
export interface RewardBand extends RankBand {
  type: number;
}

/** Base of the cells that show a band's rewards in a `RankRewardRow`. */
export class BandItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(List) listItem!: List;

  protected showBand(band: RewardBand, rewards: readonly RewardMap[] = []): void {
    showPlaces(this.lblRank, bandText(band));
    showRewardStrip(this.node, this.listItem, rewards);
  }
}
