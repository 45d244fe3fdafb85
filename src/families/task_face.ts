import { getNumberSimplify } from "#core/text/number_text";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import type { ProgressBar } from "#engine/drawing/progress_bar";
import { Button, ButtonEvent } from "#engine/input/button";
import type { List } from "#engine/lists/list";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import { type Rewards, showRewards } from "./rewards";

export interface Task {
  text: string;
  /** Without it the row has no bar. */
  progress?: readonly [done: number, target: number];
  rewards: Rewards;
  /** Without it the row has neither buttons nor marks: the player is no part of it. */
  status?: RewardStatus;
  /** An unmet task leads to where it is done; otherwise it only says that it is unmet. */
  canGo?: boolean;
}

/** Seconds in which a second tap still means the claim. */
const DOUBLE_TAP = 0.5;

/** Draws a `TaskRow`: `this.getComponent(TaskFace)!.show(task)`. Its buttons report to the row's own class. */
@component("TaskFace")
export class TaskFace extends Component {
  title!: Label;
  bar!: ProgressBar;
  count!: Label;
  rewards!: List;
  go!: Node;
  claim!: Node;
  claimed!: Node;
  unmet!: Node;
  red!: Node;
  lit!: Node;

  override onLoad(): void {
    this.claim.on(ButtonEvent.CLICK, this.holdGo, this);
  }

  /** What is claimed makes room for the next task, whose way out then lies under the finger. */
  private holdGo(): void {
    this.go.getComponent(Button)!.rest(true);
    this.unschedule(this.freeGo);
    this.scheduleOnce(this.freeGo, DOUBLE_TAP);
  }

  private freeGo(): void {
    this.go.getComponent(Button)!.rest(false);
  }

  show({ text, progress, rewards, status, canGo = false }: Task): void {
    this.title.text = text;
    this.bar.node.active = !!progress;
    if (progress) {
      const [done, target] = progress;
      this.bar.progress = done >= target ? 1 : done / target;
      this.count.text = `${getNumberSimplify(done)}/${getNumberSimplify(target)}`;
    }
    showRewards(this.rewards, rewards);
    for (const node of [this.claim, this.red, this.lit]) node.active = status === RewardStatus.CLAIMABLE;
    this.claimed.active = status === RewardStatus.CLAIMED;
    this.go.active = status === RewardStatus.UNMET && canGo;
    this.unmet.active = status === RewardStatus.UNMET && !canGo;
  }
}
