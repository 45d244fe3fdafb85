import { PvpMatchRewardSmallItem } from "#arenas/pvp_match_reward_small_item";
import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { allowButton } from "#pve/allow_button";
import type { TrialFastReward } from "./schema";
import { TrialPto } from "./trial_pto";
import { chapterRow } from "./trial_rules";

/** The pioneers' reward of one chapter. */
@component("TrialRewardItem")
export class TrialRewardItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(List) listItem!: List;
  @BindView(Label) lblCounts!: Label;
  @BindView() lblGet!: Node;
  @BindView(Button) btnGet!: Button;
  @BindView(Label) lblBtn!: Label;

  private entry?: TrialFastReward;

  updateData(entry: TrialFastReward): void {
    const { idx, canReward, lastNum } = (this.entry = entry);
    const chapter = chapterRow(idx);
    const rewards = rewardsToArray(TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_REWARD, idx)?.rewards);
    this.lblName.text = chapter ? `通关${chapter.name}${chapter.cshow}-${chapter.levels}` : "";
    this.listItem.onRender = (cell, i) => cell.getComponent(PvpMatchRewardSmallItem)!.updateData(rewards[i]!.id, rewards[i]!.amount);
    this.listItem.count = rewards.length;
    this.lblCounts.text = lastNum;
    this.lblGet.active = canReward === RewardStatus.CLAIMED;
    this.btnGet.node.active = !this.lblGet.active;
    this.lblBtn.text = canReward === RewardStatus.CLAIMABLE ? "领 取" : "未达成";
    allowButton(this.btnGet, canReward === RewardStatus.CLAIMABLE);
  }

  override onClickHandler(): void {
    // The cell may have been given another row while its button rested.
    if (this.entry?.canReward !== RewardStatus.CLAIMABLE) return;
    playClick();
    awaitAnswer(this.btnGet, "rpc_client_trial_fast_reward");
    TrialPto.rpc_server_trial_fast_reward(this.entry.idx);
  }
}
