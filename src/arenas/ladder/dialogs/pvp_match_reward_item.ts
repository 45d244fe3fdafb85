import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { bandHolds } from "#families/rank_rewards";
import { BandItem, type RewardBand } from "../../band_item";
import { MatchPto } from "../match_pto";

const TABLES = [
  [TableConfig.INFO_MATCH_TURN_REWARD, TableConfig.INFO_MATCH_SEASON_REWARD],
  [TableConfig.INFO_MATCH_CROSS_TURN_REWARD, TableConfig.INFO_MATCH_CROSS_SEASON_REWARD],
] as const;

/** The rewards of the day (0) or of the season (1) on the player's ladder, by the first place of each band. */
export function rewardsOfLadder(type: number): Record<string, { fixReward?: RewardMap[]; reward?: RewardMap[] }> {
  return TableManager.Instance.getWholeTable(TABLES[MatchPto.seasonInfo?.crossFlag ? 1 : 0][type ? 1 : 0]) ?? {};
}

/** A band of the ladder with what it is paid. */
@component("PvpMatchRewardItem")
export class PvpMatchRewardItem extends BandItem {
  @BindView() imgSelf!: Node;

  updateData(band: RewardBand): void {
    const row = rewardsOfLadder(band.type)[band.id];
    this.showBand(band, band.type ? row?.reward : row?.fixReward);
    this.imgSelf.active = bandHolds(band, MatchPto.rankNo ?? 0);
  }
}
