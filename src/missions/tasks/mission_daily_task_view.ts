/*
 * Shows the missions of one type as a sorted list below a score bar with chests. `initView` picks
 * the type and draws everything at once, so one panel can serve several types by being initialised
 * again. After that, events drive it: changes to the missions go through `rebuildSoon`, which
 * gathers them into one rebuild in the next frame, while plain progress redraws a single cell and
 * a new score redraws just the chests.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ChestBarFace } from "#families/score_chests";
import { awaitAnswer } from "#net/await_answer";
import { Mission_Type } from "../mission_const";
import type { MissionObj } from "../mission_obj";
import { MissionPto } from "../mission_pto";
import { MissionItem } from "./mission_item";
import { MissionRewardBox } from "./mission_reward_box";

/** The tasks of one type below the chests that their score opens. */
@component("MissionDailyTaskView")
export class MissionDailyTaskView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(SpriteExtends) iconScore!: SpriteExtends;
  /** Draws the score, the bar and the chests. */
  @BindView(ChestBarFace) nodeChests!: ChestBarFace;
  @BindView() nodeList!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnGetAll!: Button;

  private type = Mission_Type.DAILY_TASK;
  /**
   * In the order shown, so an index here is also the index of a list cell. `showList` replaces the
   * array whole.
   */
  private missions: MissionObj[] = [];
  /** What the next frame is to do. */
  private pending?: { toTop: boolean };

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, index) => cell.getComponent(MissionItem)!.updateData(this.missions[index]!);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    // Completing a mission keeps the scroll position; the two events below send the list back to
    // its top.
    events.on(EventConfig.MISSION_COMPLETE, () => this.rebuildSoon(false), this);
    events.on(EventConfig.MISSION_UPDATE, () => this.rebuildSoon(true), this);
    // The type is compared when the event comes, so a change of tab needs no new registration.
    events.on(EventConfig.MISSION_ACHIEVE, (_id: string, type: number) => type === this.type && this.rebuildSoon(true), this);
    events.on(EventConfig.MISSION_UPDATE_SCORE, this.showScore, this);
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.onProgress, this);
  }

  override initView(viewInfo?: ViewEntry, type = Mission_Type.DAILY_TASK): void {
    super.initView(viewInfo, type);
    this.type = type;
    const isDaily = type === Mission_Type.DAILY_TASK;
    this.bg.setTitle(isDaily ? "日常任务" : "周常任务");
    this.iconScore.loadSpriteFrame(UrlConfig.getItemIcon(isDaily ? "item_29" : "item_30"));
    this.showList(true);
    // The chests of the former tab go.
    this.nodeChests.show(0, [], () => {});
    this.showScore();
  }

  private showList(toTop: boolean): void {
    this.missions = MissionPto.getMissionList(this.type).sort(MissionPto.doSort);
    const filled = this.missions.length > 0;
    this.nodeList.active = filled;
    this.nodeEmpty.active = !filled;
    this.btnGetAll.gray = !MissionPto.checkMissionRed(this.type);
    this.list.count = this.missions.length;
    if (!filled) return;
    if (toTop) {
      this.list.stopScrolling();
      this.list.scrollTo(0);
    }
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private showScore(): void {
    const info = MissionPto.getInfos(this.type);
    // Without a record for the type the bar stays as it was; on a change of tab that is the
    // emptied bar from `initView`.
    if (!info) return;
    const chests = MissionPto.getChests(info);
    this.nodeChests.show(info.value, Object.keys(chests).map(Number), (chest, threshold) =>
      chest.getComponent(MissionRewardBox)!.updateData(threshold, info, chests[threshold]!),
    );
  }

  /** However many events a frame brings, the list is built once. */
  private rebuildSoon(toTop: boolean): void {
    // The first request books the rebuild, later ones before it runs just merge into it. `toTop`
    // sticks once set: false, true, false leaves it true, so a rebuild that would keep the
    // position can't cancel a scroll to the top.
    if (!this.pending) this.scheduleOnce(this.rebuild, 0);
    this.pending = { toTop: toTop || !!this.pending?.toTop };
  }

  private readonly rebuild = (): void => {
    const toTop = !!this.pending?.toTop;
    // Cleared before the list is built, so a request raised during the build books a new rebuild
    // instead of being wiped out.
    this.pending = undefined;
    this.showList(toTop);
    this.showScore();
  };

  private onProgress(id: string): void {
    // A mission of another type isn't in the array and gives -1. The cell is redrawn where it
    // stands, without sorting again.
    const index = this.missions.findIndex((mission) => mission.id === id);
    if (index >= 0) this.list.refresh(index);
  }

  /** Claims all that can be claimed. */
  override onClickHandler(): void {
    playClick();
    const claimable = this.missions.filter((mission) => mission.isCanReceive);
    if (claimable.length) awaitAnswer(this.btnGetAll, "rpc_client_mission_complete");
    MissionPto.sendMissionComplete(claimable);
  }
}
