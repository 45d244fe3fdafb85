/*
 * Shows a player's score, beaten force and reward for a round, and switches from the claim button
 * to the claimed mark. Both ways of filling it end in `showDeeds`, which draws whatever
 * `rewardItems` holds at that moment. The claim's answer comes as an event, heard only while the
 * panel is enabled.
 */
import type { Int64Pair, RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { getNumberSimplify } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { LegionBattlePto } from "../legion_battle_pto";
import { FighterFace } from "./fighter_face";
import { type LegionBattlePlayerEntry, type LegionBattleScore, RoundReward } from "./schema";

/** What the player has achieved in a round, with its reward. */
@component("FightSelfInfo")
export class FightSelfInfo extends FighterFace {
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblFightForce!: Label;
  @BindView(List) rewardList!: List;
  @BindView() btnGetReward!: Node;
  @BindView() imgHadGet!: Node;
  @BindView() redReward!: Node;

  /**
   * Has to be set before one of the init methods is called, as a later change isn't drawn by
   * itself. Left empty, it gives an empty reward list.
   */
  rewardItems: RewardEntry[] = [];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_GET_REWARD, this.onClaim, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  initView({ score, fightGetForce }: LegionBattleScore, player: LegionBattlePlayerEntry): void {
    this.showFighter(player);
    this.showDeeds(`${score}%`, getNumberSimplify(fightGetForce));
  }

  /** For a player who has taken no part. */
  initViewBySelf(avatar: string, avaFrame: string, name: string, force: Int64Pair): void {
    // Without an entry in the round the face is put together from the single values, which is all
    // that `showFighter` needs.
    this.showFighter({ avatar, avaFrame, name, force });
    this.showDeeds("0", "0");
  }

  private showDeeds(score: string, beaten: string): void {
    this.lblScore.text = score;
    this.lblFightForce.text = beaten;
    showRewards(this.rewardList, this.rewardItems);
  }

  /**
   * The event tells only the round, so success is read from the stored status, which must be
   * updated before the event is emitted. After a failure the button stays for another try.
   */
  private onClaim(round: number): void {
    if (LegionBattlePto.getRewardStatus(round) !== RoundReward.CLAIMED) return TipsManager.Instance.showTips("领取失败");
    this.btnGetReward.active = false;
    this.imgHadGet.active = true;
  }
}
