/*
 * Shows a finished round with both legions, the members' ranking and the reward, and lets the
 * player claim it. Opening the dialog asks the server for the rounds; each result comes back as an
 * event and is drawn by `showTurn`, which passes the reward part on to `showReward`. The chosen
 * tab in `_selectTurn` decides which round is claimed, and the claim's answer redraws both the
 * tabs' marks and the round. The rows of the ranking are a list item of their own, which opens a
 * member's card.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { showRewards } from "#families/rewards";
import { openCard } from "#legion/legion_looks";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { SeasonState } from "../legion_battle_data";
import { LegionBattlePto } from "../legion_battle_pto";
import { LegionBattleResultCard } from "./legion_battle_legion_item";
import { isBye, placeCards, showFace } from "./looks";
import { RoundDialog } from "./round_dialog";
import { type LegionBattleResultPlayerEntry, RoundReward, WinFlag } from "./schema";

/** A member's place in a round. */
@component("LegionBattleResultItem")
export class LegionBattleResultItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) imgAvatar!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(Button) btnAvatar!: Button;

  private uid = 0;

  updateData(rank: number, entry: LegionBattleResultPlayerEntry): void {
    this.uid = entry.uid;
    this.lblRank.text = rank;
    this.lblScore.text = `${entry.score}%`;
    // A level without a row in the table leaves the title empty.
    this.lblTitle.text = TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, entry.lordLv)?.name ?? "";
    showFace(this, entry);
    // Called for the other rows too, so that a cell used again for someone else doesn't keep the
    // own row's look.
    markOwnRow(this.imgBg, entry.uid === BasicPto.playerInfo?.uid);
  }

  /**
   * The button isn't looked at: a tap on any button of the row leads to the member's card.
   */
  override onClickHandler(): void {
    playClick();
    this.onClickHead();
  }

  onClickHead(): void {
    openCard(this.uid);
  }
}

/** How a round has ended, what the members did in it, and its reward. */
@component("LegionBattleFightResult")
export class LegionBattleFightResult extends RoundDialog {
  @BindView(LegionBattleResultCard) legionSelf!: LegionBattleResultCard;
  @BindView(LegionBattleResultCard) legionEnemy!: LegionBattleResultCard;
  @BindView() imgVs!: Node;
  @BindView() nodeInfo!: Node;
  @BindView(List) fightList!: List;
  /** In the place of the whole round, of the members, and of the reward. */
  @BindView() nodeEmpty!: Node;
  @BindView() nodeEmpty1!: Node;
  @BindView() nodeEmpty2!: Node;
  @BindView(List) nodeReward!: List;
  @BindView(Button) btnGetReward!: Button;
  @BindView() nodeGotReward!: Node;
  @BindView() red1!: Node;
  @BindView() red2!: Node;

  /**
   * Filled by `showTurn` before `showReward` runs, which needs its length to tell whether there
   * are members to show.
   */
  private _playerList: LegionBattleResultPlayerEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    // Hidden until a result has come, so that no reward state shows while the answer is awaited.
    this.btnGetReward.node.active = this.nodeGotReward.active = false;
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_FIGHT_RESULT, this.updateView, this);
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_GET_REWARD, this.onClaim, this);
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_LEGION_STATUS, this.refill, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.initRedInfo(viewInfo?.redDot);
    // The second tab needs more than the second round: the season must also have left its active
    // states. While that round is fought, only the first one can be viewed.
    this.btnTurn2.node.active = LegionBattlePto.getTurn() === 2 && LegionBattlePto.seasonInfo?.state === SeasonState.None;
    this.askForRounds(LegionBattlePto.rpc_server_legion_battle_fight_result);
  }

  override updateARedPointNum(): void {
    const lit = RedDotManager.Instance.isRedDot(RedDotConfig.LEGION_BATTLE_REWARD);
    // The dot alone can't tell which round waits, so each mark also needs its own round's status.
    // Index 0 stands for round 1.
    for (const [i, mark] of [this.red1, this.red2].entries())
      mark.active = lit && LegionBattlePto.getRewardStatus(i + 1) === RoundReward.CLAIMABLE;
  }

  /** The dot doesn't change while the other round's reward waits, so the tabs' marks are drawn here too. */
  private onClaim(round: number): void {
    this.updateARedPointNum();
    this.updateView(round);
  }

  protected showTurn(round: number): void {
    const result = LegionBattlePto.getFightResult(round);
    // Without an answer for this round the view stays as it is, and the result's event draws it
    // later.
    if (!result) return;
    const { my, enemy } = result;
    this.nodeInfo.active = !!my.lid;
    this.nodeEmpty.active = !my.lid;
    // No legion id means that the legion had no part in the round, so the empty note stands alone
    // and nothing below is filled.
    if (!my.lid) return;

    this._playerList = LegionBattlePto.getFightResultPlayerList(round) ?? [];
    this.fightList.onRender = (cell, index) => cell.getComponent(LegionBattleResultItem)!.updateData(index + 1, this._playerList[index]!);
    this.fightList.count = this._playerList.length;
    // On a bye the enemy's card is left out of the layout and isn't filled either.
    placeCards(this.legionSelf.node, this.imgVs, this.legionEnemy.node, !isBye(enemy));
    this.legionSelf.showRound(my, round);
    if (!isBye(enemy)) this.legionEnemy.showRound(enemy, round);
    // The flags count from 0 and rounds from 1, so round 2 reads `winFlag[1]`. A missing flag
    // becomes undecided through the default of `showReward`.
    this.showReward(LegionBattlePto.getRewardStatus(round), my.winFlag[round - 1]);
  }

  private showReward(status: RoundReward, outcome = WinFlag.UNDECIDED): void {
    const isDecided = outcome === WinFlag.WON || outcome === WinFlag.LOST;
    // Falls back to an empty reward when there is no status, the round is undecided or no reward
    // is found for the outcome, which also clears the items of a round shown before.
    showRewards(this.nodeReward, (status && isDecided && LegionBattlePto.fightReward(outcome)?.reward) || {});
    // Appears only when both the reward and the members are missing, while `nodeEmpty2` needs the
    // missing reward alone.
    this.nodeEmpty1.active = status === RoundReward.NONE && !this._playerList.length;
    this.nodeEmpty2.active = status === RoundReward.NONE;
    this.btnGetReward.node.active = status === RoundReward.CLAIMABLE;
    this.nodeGotReward.active = status === RoundReward.CLAIMED;
  }

  override onClickHandler(button: Button): void {
    // The base class gets the tap first, whichever button it was; only the claim is handled here.
    super.onClickHandler(button);
    if (button !== this.btnGetReward) return;
    awaitAnswer(button, "rpc_client_legion_battle_get_reward");
    // Claims the round of the open tab. The button changes only when the answer has updated the
    // status, not at the tap.
    LegionBattlePto.rpc_server_legion_battle_get_reward(this._selectTurn);
  }
}
