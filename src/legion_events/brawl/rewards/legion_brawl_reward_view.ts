import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText } from "#families/rank_board";
import { awaitAnswer } from "#net/await_answer";
import { TabbedDialog } from "../../tabbed_dialog";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { BrawlClaim, BrawlScope } from "../schema";
import { showTiers } from "./legion_brawl_reward_item";

/** What each place of the two boards brings, and the claim once the turn is settled. */
@component("LegionBrawlRewardView")
export class LegionBrawlRewardView extends TabbedDialog<BrawlScope> {
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Button) btnGet!: Button;
  @BindView() imgGet!: Node;

  protected readonly tabs = [
    { type: BrawlScope.PERSON, name: "个 人", title: "个人奖励", red: RedDotConfig.LEGION_BRAWL_REWARD_PERSON },
    { type: BrawlScope.LEGION, name: "军 团", title: "军团奖励", red: RedDotConfig.LEGION_BRAWL_REWARD_LEGION },
  ];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_USER_INFO_UPDATE, this.showStanding, this);
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_USER_RANK_UPDATE, this.showStanding, this);
  }

  protected showTab(): void {
    this.showStanding();
    showTiers(this.list, this.type);
  }

  private showStanding(): void {
    const { lbu, lur } = LegionBrawlPto;
    const [rank = 0, score = 0, claim] =
      this.type === BrawlScope.PERSON
        ? [lur?.rankNo, lbu?.score, lbu?.ownerReward]
        : [lur?.legionRankNo, lur?.legionScore, lbu?.legionReward];
    this.lblRank.text = `我的排名：${placeText(rank)}`;
    this.lblScore.text = `我的积分：${score}`;
    this.imgGet.active = claim === BrawlClaim.CLAIMED;
    this.btnGet.node.active = claim !== BrawlClaim.CLAIMED;
    this.btnGet.enabled = claim === BrawlClaim.CLAIMABLE;
    this.btnGet.gray = claim !== BrawlClaim.CLAIMABLE;
  }

  override onClickHandler(): void {
    awaitAnswer(this.btnGet, "rpc_client_legion_brawl_get_reward");
    LegionBrawlPto.rpc_server_legion_brawl_get_reward(this.type);
  }
}
