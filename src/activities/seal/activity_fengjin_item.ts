import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { ActAwardItem } from "./act_award_item";
import { ActivityFengjinPto } from "./activity_fengjin_pto";
import { trackOf } from "./track";

const needOf = (id: number): number | undefined => ActivityFengjinPto.getMilestone(id)?.needScore;

/** One milestone of the seal score event, with its part of the track. */
@component("ActivityFengjinItem")
export class ActivityFengjinItem extends ListItem {
  @BindView(Label) lblScore!: Label;
  @BindView() reached!: Node;
  @BindView() nodeReward!: Node;
  @BindView() nodeAwards!: Node;
  @BindView(Button) btnGet!: Button;
  @BindView() upperBg!: Node;
  @BindView() upper!: Node;
  @BindView() lower!: Node;
  @BindView() bottomBg!: Node;
  @BindView() bottom!: Node;

  /** The highest of the `count` milestones has the position 0. */
  updateData(id: number, position: number, count: number): void {
    const { needScore, reward } = ActivityFengjinPto.getMilestone(id)!;
    const { curScore = 0, maxRewardIdx = 0 } = ActivityFengjinPto.info ?? {};
    const claimable = ActivityFengjinPto.isClaimable(id);
    this.lblScore.text = needScore;
    this.reached.active = ActivityFengjinPto.isReached(id);

    const side = position % 2 ? 1 : -1;
    this.nodeReward.x = side * Math.abs(this.nodeReward.x);
    this.btnGet.node.x = -side * Math.abs(this.btnGet.node.x);
    this.btnGet.node.active = claimable;

    const track = trackOf(curScore, { below: needOf(id - 1), own: needScore, above: needOf(id + 1) });
    for (const bar of ["upper", "lower", "bottom"] as const) this[bar].height = track[bar];
    this.upperBg.active = position > 0;
    this.bottomBg.active = position === count - 1;

    const rewards = rewardsToArray(reward);
    for (const [i, node] of this.nodeAwards.children.entries()) {
      node.active = i < rewards.length;
      if (!node.active) continue;
      const award = node.getComponent(ActAwardItem)!;
      award.updateData(rewards[i]!, id <= maxRewardIdx);
      award.updateEft(claimable);
    }
  }

  override onClickHandler(button: Button): void {
    playClick();
    awaitAnswer(button, "rpc_client_fengjin_reward");
    ActivityFengjinPto.rpc_server_fengjin_reward();
  }
}
