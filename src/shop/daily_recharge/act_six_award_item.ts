import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { DailyRechargePto } from "./daily_recharge_pto";

/** One day in the preview of the daily recharge. */
@component("ActSixAwardItem")
export class ActSixAwardItem extends ListItem {
  @BindView(Label) lblDay!: Label;
  @BindView(List) itemList!: List;

  updateData(day: number): void {
    this.lblDay.text = `第${day}天`;
    showRewards(this.itemList, DailyRechargePto.rewardsOf(day));
  }
}
