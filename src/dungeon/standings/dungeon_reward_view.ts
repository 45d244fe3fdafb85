/*
 * Shows the reward brackets for players and for teams, with the own result and the claim button
 * beneath. The brackets come from the tables, so they can be drawn at once; the own result needs
 * the settlement, which is asked for on opening. When it arrives, an event has the own line and
 * the visible brackets drawn again. Claiming sends the chosen tab's kind.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText } from "#families/rank_board";
import { awaitAnswer } from "#net/await_answer";
import { DUNGEON_STATE, SettleKind } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { showTabs } from "../tabs";
import { DungeonRewardItem } from "./dungeon_reward_item";
import { bracketsOf, resultOf } from "./settlement";

const TABS = [
  { kind: SettleKind.PERSON, name: "个 人", title: "个人奖励", red: RedDotConfig.DUNGEON_REWARD_PERSON },
  { kind: SettleKind.TEAM, name: "队 伍", title: "队伍奖励", red: RedDotConfig.DUNGEON_REWARD_TEAM },
];

/** What each place earns, for players and for teams; during the settlement the player claims both here. */
@component("DungeonRewardView")
export class DungeonRewardView extends FramedView {
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Button) btnGet!: Button;
  @BindView() imgGet!: Node;

  private kind = SettleKind.PERSON;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_SETTLE_INFO_UPDATE, this.onSettled, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    showTabs(this.itemTap, TABS, (tab) => this.choose(tab));
    DungeonPto.rpc_server_dungeon_settle_show();
  }

  private choose({ kind, title }: (typeof TABS)[number]): void {
    const rows = bracketsOf(kind);
    // Set before `drawOwnLine`, which reads it to pick the result and the captions.
    this.kind = kind;
    this.bgCommon.setTitle(title);
    this.drawOwnLine();
    // Set before the count, so that cells filled for the new count take their rows from this tab.
    this.list.onRender = (cell, index) => cell.getComponent(DungeonRewardItem)!.updateData(rows[index]!);
    this.list.count = rows.length;
    this.list.rewind();
  }

  private onSettled(): void {
    this.drawOwnLine();
    // The brackets themselves stay the same; the cells are redrawn because the own place, and with
    // it the marked bracket, may have changed.
    this.list.refresh();
  }

  private drawOwnLine(): void {
    const result = resultOf(this.kind);
    // Claiming needs a known result, a place above 0 and the reward phase: place 0 leaves the
    // button grey even in that phase. This is worked out when a tab is chosen or a settlement
    // arrives.
    this.btnGet.enabled = !!result && result.rank > 0 && DungeonPto.info?.state === DUNGEON_STATE.REWARD;
    this.btnGet.gray = !this.btnGet.enabled;
    // The button is already disabled by now, so an unknown result can't be claimed; the labels and
    // the claimed mark are left as they were.
    if (!result) return;
    const [rank, score] = this.kind === SettleKind.PERSON ? ["我的排名：", "我的积分："] : ["队伍排名：", "队伍积分："];
    this.lblRank.text = rank + placeText(result.rank);
    this.lblScore.text = score + result.score;
    this.btnGet.node.active = !result.isClaimed;
    this.imgGet.active = result.isClaimed;
  }

  override onClickHandler(): void {
    playClick();
    // Set up before the request goes out, so the answer can't come unawaited. The claimed mark
    // doesn't hang on that answer but on the next settlement.
    awaitAnswer(this.btnGet, "rpc_client_dungeon_settle_reward");
    DungeonPto.rpc_server_dungeon_settle_reward(this.kind);
  }
}
