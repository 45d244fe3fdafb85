import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { TaskFace } from "#families/task_face";
import { awaitAnswer } from "#net/await_answer";
import { TabbedDialog } from "../../tabbed_dialog";
import { type Achievement, achievementsOf, AchievementStatus, achievementTable, matchesOf } from "../brawl_rules";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { BrawlScope } from "../schema";

const LOOKS = {
  [AchievementStatus.CLAIMABLE]: RewardStatus.CLAIMABLE,
  [AchievementStatus.SHORT]: RewardStatus.UNMET,
  [AchievementStatus.CLAIMED]: RewardStatus.CLAIMED,
};

/** A number of matches and its reward. One claim takes all that are reached. */
@component("LegionBrawlAchieveItem")
export class LegionBrawlAchieveItem extends ListItem {
  @BindView(Label) lblLimit!: Label;
  @BindView(Label) lblNo!: Label;
  @BindView(Button) btnClick!: Button;
  @BindView(Button) btnGo!: Button;

  private scope = BrawlScope.PERSON;

  updateData({ id, status }: Achievement, scope: BrawlScope): void {
    this.scope = scope;
    const { lbu, canJoin } = LegionBrawlPto;
    const { matchCnt, reward } = achievementTable(scope)[id]!;
    const count = Math.min(matchesOf(scope, lbu), matchCnt);
    const text = `${scope === BrawlScope.PERSON ? "累计出战" : "军团总出战"}${matchCnt}次`;
    this.getComponent(TaskFace)!.show({ text, rewards: reward, status: canJoin ? LOOKS[status] : undefined, canGo: true });
    this.lblNo.text = canJoin ? "" : "不满足领取条件";
    this.lblLimit.node.active = canJoin && status !== AchievementStatus.CLAIMED;
    this.lblLimit.text = `${count}/${matchCnt}`;
    this.lblLimit.color = count === matchCnt ? "#584c45" : "#c0635c";
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGo) return ViewManager.Instance.closeView(ViewConfig.LEGION_BRAWL_ACHIEVE);
    awaitAnswer(button, "rpc_client_legion_brawl_get_achievement_reward");
    LegionBrawlPto.rpc_server_legion_brawl_get_achievement_reward(this.scope);
  }
}

/** The rewards for the player's matches, and for those of the whole legion. */
@component("LegionBrawlAchieveView")
export class LegionBrawlAchieveView extends TabbedDialog<BrawlScope> {
  protected readonly tabs = [
    { type: BrawlScope.PERSON, name: "个 人", red: RedDotConfig.LEGION_BRAWL_ACHIEVE_PERSON },
    { type: BrawlScope.LEGION, name: "军 团", red: RedDotConfig.LEGION_BRAWL_ACHIEVE_LEGION },
  ];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_ACHIEVE_UPDATE, this.showTab, this);
  }

  override initView(viewInfo: ViewEntry): void {
    LegionBrawlPto.rpc_server_legion_brawl_achievement_info();
    super.initView(viewInfo);
  }

  protected showTab(): void {
    const { type, list } = this;
    const claimed = LegionBrawlPto.achievementMap.get(type);
    if (!claimed) return;
    const rows = achievementsOf(type, claimed, LegionBrawlPto.lbu);
    list.onRender = (cell, index) => cell.getComponent(LegionBrawlAchieveItem)!.updateData(rows[index]!, type);
    list.count = rows.length;
    list.rewind();
  }
}
