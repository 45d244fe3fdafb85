import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ChestFace } from "#families/score_chests";
import { awaitAnswer } from "#net/await_answer";
import { PvpPto } from "./pvp_pto";
import type { PvpDailyBox } from "./schema";

const STATUSES = [RewardStatus.UNMET, RewardStatus.CLAIMABLE, RewardStatus.CLAIMED];
const CLAIMABLE = 1;

/** One of the siege's daily boxes; a tap on one that is ready claims all that are. */
@component("CaptureRewardBox")
export class CaptureRewardBox extends BaseComponent {
  @BindView(Button) btnBox!: Button;
  @BindView(Label) lblPoints!: Label;
  @BindView(Label) lblCounts!: Label;

  private status = 0;
  private item?: RewardEntry;

  updateData({ id, status }: PvpDailyBox): void {
    this.status = status;
    this.item = Tools.rewardsToArray(PvpPto.boxRewards[id] ?? {}).at(-1);
    this.getComponent(ChestFace)!.show({ text: id, status: STATUSES[status] ?? RewardStatus.UNMET, item: this.item });
  }

  setScale(scale: number): void {
    for (const part of this.node.children) part.scale = scale;
  }

  setLabelsY(points: number, counts: number): void {
    this.lblPoints.node.y = points;
    this.lblCounts.node.y = counts;
  }

  setClickable(on: boolean): void {
    this.btnBox.enabled = on;
  }

  override onClickHandler(): void {
    if (this.status === CLAIMABLE) {
      const ready = PvpPto.getPvpInfo()!.drs.filter(({ status }) => status === CLAIMABLE);
      awaitAnswer(this.btnBox, "rpc_client_pvp_get_daily_reward");
      PvpPto.rpc_server_pvp_get_daily_reward(ready.map(({ id }) => id));
    } else if (this.item) {
      const { worldPosition: pos, height, scaleY } = this.node;
      void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, {
        id: this.item.id,
        counts: this.item.amount,
        pos,
        itemH: height * scaleY,
      });
    }
    playClick();
  }
}
