/*
 * Draws an event window of three tabs, of which the score has a list to itself while tasks and
 * shop rows take turns in a second one. Choosing a tab runs `showTab`, which switches the nodes,
 * swaps the second list's template and calls the tab's draw method. The same draw methods run
 * again when an event arrives while their tab is selected. `missions` keeps the tasks in the order
 * drawn last, so that a progress event can find the one row it concerns.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GeneralTapItem } from "#core/menus/general_tap_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { Mission_Type } from "#missions/mission_const";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { ActHorseMissionItem } from "../horse/act_horse_tabs";
import { TabbedEventWindow } from "../events/tabbed_window";
import { ActivityFengjinGiftItem } from "./activity_fengjin_gift_item";
import { ActivityFengjinItem } from "./activity_fengjin_item";
import { ActivityFengjinPto } from "./activity_fengjin_pto";

/**
 * These are positions in `TABS` and are compared with the selected index, so both must change
 * together.
 */
const [SCORE, TASKS, SHOP] = [0, 1, 2];
const TABS = [
  { title: "士气", frame: "img_weekly_sq", atlas: UrlConfig.ACTIVITY_EXT_ATLAS, dot: RedDotConfig.FENGJIN_SCORE },
  { title: "任务", frame: "img_weekly_task", atlas: UrlConfig.ACTIVITY_EXT_ATLAS, dot: RedDotConfig.FENGJIN_TASK },
  { title: "礼包", frame: "img_commom_lb", atlas: UrlConfig.COMMON_ATLAS, dot: RedDotConfig.FENGJIN_SHOP },
];
/**
 * Must equal the key `SEAL_SCORE` in the events' rules table, under which this window's text
 * stands.
 */
const RULES_TEXT = 34;

/** The seal score event's window: milestones, tasks and the shop. It needs the event's info record. */
@component("ActivityFengjinView")
export class ActivityFengjinView extends TabbedEventWindow {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(List) scoreList!: List;
  /** Shows the tasks or the shop's rows. */
  @BindView(List) list!: List;
  @BindView() nodeTotal!: Node;
  @BindView(Label) lblTotal!: Label;
  @BindView() line!: Node;
  @BindView() nodeEmpty!: Node;
  taskPrefab!: PrefabAsset;
  shopPrefab!: PrefabAsset;

  private missions: MissionObj[] = [];

  override onEnable(): void {
    const events = EventManager.Instance;
    // Makes a handler that draws only while its tab is selected. An event for another tab can be
    // dropped, because `showTab` reads the data afresh when that tab is chosen. The methods are
    // passed unbound, hence `draw.call(this)`.
    const onTab = (tab: number, draw: () => void) => (): void => void (this.itemTap.selectedIndex === tab && draw.call(this));
    // Set on every tab, unlike the redraw below, since an update may bring another end time.
    events.on(EventConfig.FENGJIN_UPDATE, () => this.closeAt(ActivityFengjinPto.info?.endTime), this);
    events.on(EventConfig.FENGJIN_UPDATE, onTab(SCORE, this.showScore), this);
    events.on(EventConfig.FENGJIN_LIST_UPDATE, onTab(SHOP, this.showShop), this);
    events.on(EventConfig.MISSION_COMPLETE, onTab(TASKS, this.showTasks), this);
    events.on(EventConfig.MISSION_UPDATE, onTab(TASKS, this.showTasks), this);
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.refreshTask, this);
    events.on(EventConfig.MISSION_ACHIEVE, this.refreshTask, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.beginWithFirstTab(TABS.length);
    this.closeAt(ActivityFengjinPto.info?.endTime);
  }

  protected renderTab(cell: Node, index: number): void {
    const { title, frame, atlas, dot } = TABS[index]!;
    cell.getComponent(GeneralTapItem)!.updateData(title, frame, atlas, RedDotManager.Instance.isRedDot(dot));
  }

  protected override onTabChanged(cell: Node | null): void {
    super.onTabChanged(cell);
    if (cell) EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, cell);
  }

  protected showTab(tab: number): void {
    // The list is emptied before its template changes: the tasks' renderer expects an
    // `ActHorseMissionItem` on each cell, the shop's an `ActivityFengjinGiftItem`.
    this.list.count = 0;
    for (const node of [this.nodeTotal, this.scoreList.node]) node.active = tab === SCORE;
    for (const node of [this.line, this.list.node]) node.active = tab !== SCORE;
    // Only `fill` shows this hint, and the score tab doesn't call it, so a hint left by an empty
    // list must be hidden here.
    this.nodeEmpty.active = false;
    if (tab === SCORE) return this.showScore();
    this.list.template = tab === TASKS ? this.taskPrefab : this.shopPrefab;
    this.list.gapY = tab === TASKS ? 8 : 0;
    if (tab === TASKS) this.showTasks();
    else this.showShop();
    // Only a change of tab returns to the top; redraws caused by events go straight to the draw
    // methods.
    this.list.scrollTo(0);
  }

  private showScore(): void {
    const ids = ActivityFengjinPto.milestoneIds.reverse();
    this.lblTotal.text = ActivityFengjinPto.info?.curScore ?? 0;
    this.scoreList.onRender = (cell, index) => cell.getComponent(ActivityFengjinItem)!.updateData(ids[index]!, index, ids.length);
    this.scoreList.count = ids.length;
    // The first hit is the highest milestone reached, and the row before it is the next goal. At a
    // score of 100, milestone 20 of 200 is at index 180, so the list scrolls to 179, which needs
    // 105. With none reached the last index stands in for the -1, and with all reached the result
    // is held at 0.
    const reached = ids.findIndex((id) => ActivityFengjinPto.isReached(id));
    this.scoreList.scrollTo(Math.max(0, (reached < 0 ? ids.length - 1 : reached) - 1));
  }

  private showTasks(): void {
    // An id without a mission object becomes an empty array, which `flatMap` drops; a table that
    // isn't there counts as empty and leads to the hint.
    const ids = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_FENGJIN_TASK) ?? {});
    const missions = (this.missions = ids.flatMap((id) => MissionPto.getMissionObj(id) ?? []).sort(MissionPto.doSort));
    this.fill(missions.length, (cell, index) => cell.getComponent(ActHorseMissionItem)!.updateData(missions[index]!));
  }

  private showShop(): void {
    const keys = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_FENGJIN_SHOP) ?? {});
    this.fill(keys.length, (cell, index) => cell.getComponent(ActivityFengjinGiftItem)!.updateData(keys[index]!));
  }

  private fill(count: number, render: (cell: Node, index: number) => void): void {
    // The renderer is set before the count, so that no row of the new count is drawn by the former
    // tab's renderer.
    this.list.onRender = render;
    this.list.count = count;
    this.nodeEmpty.active = !count;
  }

  /**
   * Redraws one row where it stands, without the sorting that `showTasks` does. The tab is checked
   * first because on the shop tab the index found in `missions` would point at a pack.
   */
  private refreshTask(id: string, type: number): void {
    if (this.itemTap.selectedIndex !== TASKS || type !== Mission_Type.FENGJIN_TASK) return;
    this.list.refresh(this.missions.findIndex((mission) => mission.id === id));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.closeView();
    else void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, RULES_TEXT);
  }
}
