import { TabbedEventWindow } from "#activities/events/tabbed_window";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonGameTap } from "#core/menus/common_game_tap";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { Mission_Type } from "#missions/mission_const";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { rowsOf } from "../table_rows";
import { showGifts } from "../typed_gift_item";
import { ActPjzjTopItem, actPjzMissionItem } from "./dig_cells";
import { DigFieldTab } from "./field_tab";
import { digMisc } from "./layers";
import { ThornsPto } from "./thorns_pto";

const TABS = [
  { title: "开 垦", dot: RedDotConfig.PJZJ_DRAW },
  { title: "任 务", dot: RedDotConfig.PJZJ_MISSION, resets: "任务" },
  { title: "奖 励" },
  { title: "礼 包", dot: RedDotConfig.PJZJ_GIFT, resets: "礼包" },
];
const [FIELD, TASKS, REWARDS, GIFTS] = [0, 1, 2, 3];
const TAB_WIDTH = 155;
const RULES = 53;

/** The dig event's window: the field, and one list for the daily tasks, the layers' rewards and the gifts. */
@component("actPjzjView")
export class actPjzjView extends TabbedEventWindow {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(DigFieldTab) fieldTab!: DigFieldTab;
  @BindView() nodeStrip!: Node;
  @BindView() digRed!: Node;
  @BindView() nodeLists!: Node;
  @BindView() nodeTasks!: Node;
  @BindView(RichText) lblDone!: RichText;
  @BindView() nodeRewards!: Node;
  @BindView(List) topList!: List;
  @BindView() nodeGifts!: Node;
  @BindView(List) list!: List;
  missionCell!: PrefabAsset;
  giftCell!: PrefabAsset;

  private tab = FIELD;
  private missions: MissionObj[] = [];
  /** Many missions may change at once: the list is drawn in the next frame, and then perhaps from its top. */
  private outdated?: "in place" | "from the top";

  override onLoad(): void {
    super.onLoad();
    for (const entry of this.nodeStrip.children) entry.on(ButtonEvent.CLICK, () => (this.itemTap.selectedIndex = REWARDS));
    this.schedule(this.showTime, 1);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    const startOver = (): void => void (this.outdated = "from the top");
    events.on(EventConfig.ACT_PJZJ_GIFT_UPDATE, () => this.tab === GIFTS && this.fillList(), this);
    events.on(EventConfig.MISSION_COMPLETE, () => (this.outdated ??= "in place"), this);
    events.on(EventConfig.MISSION_UPDATE, startOver, this);
    events.on(EventConfig.MISSION_ACHIEVE, (_: string, type: number) => type === Mission_Type.PJZJ_TASK && startOver(), this);
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.redrawTask, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.beginWithFirstTab(TABS.length);
    this.initRedInfo(viewInfo.redDot);
  }

  override update(): void {
    const { outdated } = this;
    this.outdated = undefined;
    if (!outdated || this.tab !== TASKS) return;
    if (outdated === "from the top") this.list.rewind();
    this.fillList();
  }

  override updateARedPointNum(): void {
    super.updateARedPointNum();
    this.digRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.PJZJ_DRAW_COUNT);
  }

  protected renderTab(cell: Node, index: number): void {
    const { title, dot } = TABS[index]!;
    cell.getComponent(CommonGameTap)!.updateData(title, index < TABS.length - 1, TAB_WIDTH, !!dot && RedDotManager.Instance.isRedDot(dot));
  }

  protected showTab(index: number): void {
    this.tab = index;
    for (const [i, panel] of [this.fieldTab.node, this.nodeTasks, this.nodeRewards, this.nodeGifts].entries()) panel.active = i === index;
    this.nodeLists.active = index !== FIELD;
    this.list.count = 0;
    this.showTime();
    if (index === FIELD) return this.fieldTab.showLayer();
    this.list.template = index === GIFTS ? this.giftCell : this.missionCell;
    this.fillList();
    // The rewards begin with the present layer's.
    this.list.scrollTo(index === REWARDS ? (ThornsPto.tlInfo?.layer ?? 1) - 1 : 0);
  }

  private showTime(): void {
    const left = Math.ceil((ThornsPto.ttInfo?.endTs ?? 0) - ServerClock.serverTime);
    const { resets } = TABS[this.tab]!;
    if (left <= 0) this.scheduleOnce(this.closeView);
    else this.lblTime.text = resets ? `次日0点重置${resets}` : `${Tools.getTimeDesc(left, TimeType.TIME_5)}后结束`;
  }

  private fillList(): void {
    if (this.tab === TASKS) this.showTasks();
    else if (this.tab === REWARDS) this.showLayers();
    else showGifts(this.list, TableConfig.INFO_PJZJ_GIFT);
  }

  private showTasks(): void {
    const missions = (this.missions = MissionPto.getMissionList(Mission_Type.PJZJ_TASK).sort(MissionPto.doSort));
    const claimed = missions.filter((mission) => mission.isCompleted()).length;
    this.lblDone.text = `已完成： <color=#b8f08a>${claimed}</color>/${missions.length}`;
    this.list.onRender = (cell, index) => cell.getComponent(actPjzMissionItem)!.updateData(missions[index]!);
    this.list.count = missions.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private redrawTask(id: string): void {
    const index = this.missions.findIndex((mission) => mission.id === id);
    if (this.tab === TASKS && index >= 0) this.list.refresh(index);
  }

  private showLayers(): void {
    const { topList } = digMisc();
    const layers = rowsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_PJZJ_AWARD));
    this.list.onRender = (cell, index) => cell.getComponent(actPjzMissionItem)!.updateData(null, layers[index]!.id);
    this.list.count = layers.length;
    this.topList.onRender = (cell, index) => cell.getComponent(ActPjzjTopItem)!.updateData(topList[index]!);
    this.topList.count = topList.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.closeView();
    else void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, RULES);
  }
}
