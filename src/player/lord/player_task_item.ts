/*
 * Draws one row of the lord's task list and reacts to a touch on its button. The list hands the
 * row a task's id through updateData, and the row keeps it so that later mission events and
 * touches find the same mission again. An event that names this id runs updateData once more, so
 * the look comes from the mission's present state. A touch either asks the server for the reward
 * or leaves guides in LordPto and closes the dialog, whose onDestroy starts them.
 */
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { AwardState } from "#main/preview/award_state";
import { DevelopmentAwardItem } from "#main/preview/development_award_item";
import { MissionPto } from "#missions/mission_pto";
import { awaitAnswer } from "#net/await_answer";
import { LordPto } from "./lord_pto";
import { progressText } from "./rank_texts";

const CLAIMED = { text: "已领取", color: "#deddd2", frame: "bg_position_06" };
const CLAIMABLE = { text: "可领取", color: "#fffbcf", frame: "bg_position_05" };
const UNDER_WAY = { text: "进行中", color: "#fffbcf", frame: "bg_position_04" };

/** A task of the lord's rank. */
@component("PlayerTaskItem")
export class PlayerTaskItem extends ListItem {
  @BindView(Label) desc!: Label;
  @BindView(Label) proLabel!: Label;
  @BindView(Label) stateLabel!: Label;
  @BindView(DevelopmentAwardItem) item!: DevelopmentAwardItem;
  @BindView(Button) btnGet!: Button;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(ProgressBar) pro!: ProgressBar;

  private _taskId = "";

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MISSION_COMPLETE, this.onComplete, this);
    EventManager.Instance.on(EventConfig.MISSION_UPDATE_PROGRESS, this.onProgress, this);
  }
  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  private onComplete(ids: readonly string[]): void {
    if (ids.includes(this._taskId)) this.updateData(this._taskId);
  }
  private onProgress(id: string): void {
    if (id === this._taskId) this.updateData(id);
  }

  updateData(id: string): void {
    // Kept before the mission is looked up, so a row whose mission hasn't arrived yet still
    // answers to later events that name it.
    this._taskId = id;
    const mission = MissionPto.getMissionObj(id);
    if (!mission) return;
    const [progress, goal] = [mission.getShowProgress(), mission.getShowValue()];
    this.desc.text = mission.getConfig().description;
    // A task at 3 of 12 fills 0.25 of the bar.
    this.pro.progress = progress / goal;
    this.proLabel.text = progressText(progress, goal);
    const claimed = mission.isCompleted();
    // Claimed is asked first, so a mission that reports both states shows as claimed; the same
    // order picks the award's state below.
    const look = claimed ? CLAIMED : mission.isCanReceive ? CLAIMABLE : UNDER_WAY;
    this.btnGet.node.active = !claimed;
    this.stateLabel.text = look.text;
    this.stateLabel.color = look.color;
    this.img.loadSpriteFrame(look.frame, UrlConfig.ZHUGONG_ATLAS);
    const [reward] = mission.getReward();
    const state = claimed ? AwardState.CLAIMED : mission.isCanReceive ? AwardState.CLAIMABLE : AwardState.PLAIN;
    // The cell has room for one reward, so further ones aren't shown.
    if (reward) this.item.updateData({ id: Number(reward.key), amount: reward.value }, state);
  }

  /** Takes the reward, or leads the player to where the task is done. */
  override onClickHandler(_button: Button): void {
    playClick();
    const mission = MissionPto.getMissionObj(this._taskId);
    if (!mission) return;
    if (mission.isCanReceive) {
      awaitAnswer(this.btnGet, "rpc_client_mission_complete");
      return MissionPto.sendMissionComplete([mission]);
    }
    const { guideIds } = mission.getConfig();
    // Stored before the dialog closes, because its onDestroy looks at this list. A task without
    // guides leaves the list as it was.
    if (guideIds?.length) LordPto.guideIds = guideIds;
    ViewManager.Instance.closeView(ViewConfig.PLAYER_UP);
  }
}
