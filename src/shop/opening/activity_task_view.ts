import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { ChestBarFace, chestStatus } from "#families/score_chests";
import { MissionPto } from "#missions/mission_pto";
import { ActivityTaskTapItem } from "../tabs/activity_task_tap_item";
import { ActivityTaskItem } from "./activity_task_item";
import { missionsOf } from "./opening_mission_item";
import { ScoreItem } from "./score_item";
import { dotOfDay, StartupTargetPto } from "./startup_target_pto";

/** The opening event's page of tasks: the score with its boxes, and the tasks of one day. */
@component("ActivityTaskView")
export class ActivityTaskView extends BaseView {
  @BindView(List) dayList!: List;
  @BindView(List) list!: List;
  @BindView(ChestBarFace) nodeChests!: ChestBarFace;
  @BindView(SpriteExtends) iconScore!: SpriteExtends;

  private days: number[] = [];
  private chosen = 0;

  override onLoad(): void {
    super.onLoad();
    this.days = StartupTargetPto.days;
    this.dayList.onRender = (cell, index) => {
      const day = this.days[index]!;
      cell
        .getComponent(ActivityTaskTapItem)!
        .updateDate(day, StartupTargetPto.isDayOpen(day), RedDotManager.Instance.isRedDot(dotOfDay(day)));
    };
    this.dayList.onSelect = (_, index) => this._onClick(index);
    for (const day of this.days) this.setRedCb(dotOfDay(day), "task1", () => this.updateTabs());
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MISSION_UPDATE_SCORE, this._updateScore, this);
    EventManager.Instance.on(EventConfig.MISSION_UPDATE, this.updateList, this);
    EventManager.Instance.on(EventConfig.START_UP_UPDATE, this.updateTabs, this);
  }

  override initView(): void {
    super.initView();
    this.dayList.count = this.days.length;
    this.showDay(0);
    this._updateScore();
  }

  private updateTabs(): void {
    this.dayList.refresh();
  }

  private _onClick(index: number): void {
    playClick();
    if (StartupTargetPto.isDayOpen(this.days[index]!)) this.showDay(index);
    else this.dayList.selectSilently(this.chosen);
  }

  private showDay(index: number): void {
    this.chosen = index;
    this.dayList.selectSilently(index);
    this.updateList();
    this.list.scrollTo(0);
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private updateList(): void {
    const day = this.days[this.chosen]!;
    const missions = missionsOf(StartupTargetPto.getTaskTabel(day)?.msnIdList).sort(MissionPto.doSort);
    this.list.onRender = (cell, index) => cell.getComponent(ActivityTaskItem)!.updateDate(missions[index]!.id, day);
    this.list.count = missions.length;
  }

  private _updateScore(): void {
    const { score, boxes, miscTabel } = StartupTargetPto;
    if (miscTabel) this.iconScore.loadSpriteFrame(UrlConfig.getItemIconById(miscTabel.scoreId));
    this.nodeChests.show(score.value, Object.keys(boxes).map(Number), (box, threshold) =>
      box.getComponent(ScoreItem)!.updateDate(boxes[threshold]!, threshold, chestStatus(threshold, score)),
    );
  }
}
