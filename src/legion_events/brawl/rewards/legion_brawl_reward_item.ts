import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { bandsFrom, bandTitle, type RankBand, showRewardGrid } from "#families/rank_rewards";
import { BrawlScope } from "../schema";

export interface RewardTier extends RankBand {
  type: BrawlScope;
}

/** Without one it is the brawl. */
type Mode = typeof UnLockConfig.BHHM;

function tableOf(type: BrawlScope, mode?: Mode) {
  const [person, legion] =
    mode === UnLockConfig.BHHM
      ? [TableConfig.INFO_BHHM_PLAYER_RANK, TableConfig.INFO_BHHM_LEGION_RANK]
      : [TableConfig.INFO_LEGION_BRAWL_PERSON_RANK_REWARD, TableConfig.INFO_LEGION_BRAWL_LEGION_RANK_REWARD];
  return TableManager.Instance.getWholeTable(type === BrawlScope.PERSON ? person : legion) ?? {};
}

/** The places and rewards of one tier, of the brawl or of the alliance. */
@component("LegionBrawlRewardItem")
export class LegionBrawlRewardItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(List) listItem!: List;

  override adaptiveSize = true;

  updateData(tier: RewardTier, mode?: Mode): void {
    this.lblRank.text = bandTitle(tier);
    showRewardGrid(this.node, this.listItem, tableOf(tier.type, mode)[tier.id]?.reward ?? {});
  }
}

/** Fills a list of these cells with all tiers of a board, from its top. */
export function showTiers(list: List, type: BrawlScope, mode?: Mode): void {
  const bands = bandsFrom(Object.keys(tableOf(type, mode)));
  list.onRender = (cell, index) => cell.getComponent(LegionBrawlRewardItem)!.updateData({ ...bands[index]!, type }, mode);
  list.count = bands.length;
  list.rewind();
}
