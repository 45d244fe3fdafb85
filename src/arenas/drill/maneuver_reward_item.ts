import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { component } from "#engine/scene/component";
import { BandItem, type RewardBand } from "../band_item";

/** The rewards of the day (0) or of the week (1), by the first place of each band. */
export const rewardsOfDrill = (type: number) =>
  TableManager.Instance.getWholeTable(type ? TableConfig.INFO_MANEUVER_WEEKLY_REWARD : TableConfig.INFO_MANEUVER_DAILY_REWARD) ?? {};

/** A band of the drill's board with what it is paid. */
@component("ManeuverRewardItem")
export class ManeuverRewardItem extends BandItem {
  updateData(range: RewardBand): void {
    this.showBand(range, rewardsOfDrill(range.type)[range.id]?.reward);
  }
}
