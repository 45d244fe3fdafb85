import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ChestFace } from "#families/score_chests";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { awaitAnswer } from "#net/await_answer";
import { StartupTargetPto } from "./startup_target_pto";

/** A score box of the opening event. A tap claims all that are reached, or explains what it holds. */
@component("ScoreItem")
export class ScoreItem extends ListItem {
  @BindView(Button) btnClick!: Button;
  @BindView(SpriteExtends) iconImg!: SpriteExtends;
  @BindView(Label) scoreLabel!: Label;

  private item?: RewardEntry;
  private state = RewardStatus.UNMET;

  updateDate(reward: RewardMap, threshold: number, state: RewardStatus): void {
    [this.item] = rewardsToArray(reward);
    this.state = state;
    this.getComponent(ChestFace)!.show({ text: `积分${threshold}`, status: state, item: this.item });
    this.scoreLabel.color = state === RewardStatus.UNMET ? "#db612c" : "#ffee8d";
  }

  override onClickHandler(): void {
    playClick();
    if (this.state === RewardStatus.CLAIMABLE) {
      awaitAnswer(this.btnClick, "rpc_client_mission_active_info");
      MissionPto.rpc_server_mission_active_reward(Mission_Type.ZHZS_TASK, StartupTargetPto.claimableBoxes);
    } else if (this.state === RewardStatus.UNMET && this.item) {
      const { worldPosition: pos, height, scaleY } = this.node;
      void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, {
        id: this.item.id,
        counts: this.item.amount,
        pos,
        itemH: height * scaleY,
      });
    }
  }
}
