/*
 * Shows the legion's tasks, the activity bar with its boxes, and the gift at the bar's end. Events
 * from missions and from the legion drive the redraws: changes to the tasks are gathered and drawn
 * in the next frame, while progress, activity, taken boxes and the gift are drawn at once. All
 * figures are read from MissionPto and LegionPto at drawing time, so an event serves merely as a
 * signal. The rows and boxes get their data from here but send their claims themselves.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ChestBarFace } from "#families/score_chests";
import { Mission_Type } from "#missions/mission_const";
import type { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { LegionPto } from "../legion_pto";
import { LegionMissionItem } from "./legion_mission_item";
import { LegionMissionRewardBox } from "./legion_mission_reward_box";

const { LEGION_TASK } = Mission_Type;

/** The member's tasks below the bar of the legion's activity, which leads past boxes to the day's gift. */
@component("LegionMissionView")
export class LegionMissionView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  /** Draws the points, the bar and the boxes. */
  @BindView(ChestBarFace) nodeChests!: ChestBarFace;
  @BindView(SpriteExtends) iconScore!: SpriteExtends;
  @BindView(Button) btnGift!: Button;
  @BindView(SpriteExtends) iconGift!: SpriteExtends;
  @BindView() lblDiscount!: Node;
  @BindView() giftReached!: Node;
  @BindView(Label) lblPoints!: Label;
  @BindView(Button) btnClose!: Button;

  /**
   * The rows as last drawn; onRender and showProgress look up tasks by their index in it.
   */
  private missions: MissionObj[] = [];
  /**
   * Whether the effect around the gift is running, so that showGift acts on a change alone.
   */
  private giftShines = false;
  /** The redraws that wait for the next frame. */
  private readonly due = new Set<() => void>();

  override onLoad(): void {
    super.onLoad();
    const { activeItemId, giftDiscountActive } = LegionPto.getMisc();
    this.iconScore.loadSpriteFrame(UrlConfig.getItemIconById(activeItemId));
    this.lblPoints.text = giftDiscountActive;
    // The bar is full at 60 points, where the gift stands; box 45 therefore sits at three
    // quarters.
    this.nodeChests.full = giftDiscountActive;
    this.list.onRender = (cell, index) => cell.getComponent(LegionMissionItem)!.updateData(this.missions[index]!);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    // A claim redraws the tasks where the player has scrolled to, whereas the two events below
    // bring the list back to its top.
    events.on(EventConfig.MISSION_COMPLETE, () => this.soon(this.showAll), this);
    events.on(EventConfig.MISSION_UPDATE, () => this.soon(this.showFromTop), this);
    // This event reports other types of mission too, which must not scroll this list.
    events.on(EventConfig.MISSION_ACHIEVE, (_id: string, type: number) => type === LEGION_TASK && this.soon(this.showFromTop), this);
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.showProgress, this);
    events.on(EventConfig.LEGION_ACTIVE_INFO_UPDATE, this.showActivity, this);
    events.on(EventConfig.LEGION_ACTIVE_REWARD_UPDATE, this.showBar, this);
    events.on(EventConfig.LEGION_GIFT_UPDATE, this.showGift, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.showAll();
  }

  /** However many events ask for a redraw in one frame, it is done once. */
  private soon(redraw: () => void): void {
    // The method itself is the key: this.showAll is the same function each time, while an arrow
    // made at the call would be new each time and defeat the check.
    if (this.due.has(redraw)) return;
    this.due.add(redraw);
    this.scheduleOnce(() => {
      // Removed before the redraw runs, so that an event raised during it can ask for another
      // frame.
      this.due.delete(redraw);
      // The method arrives unbound, hence the call with `this`.
      redraw.call(this);
    }, 0);
  }

  private showAll(): void {
    this.showTasks();
    this.showActivity();
  }

  private showFromTop(): void {
    this.list.stopScrolling();
    this.list.scrollTo(0);
    this.showTasks();
  }

  private showTasks(): void {
    // The new array must be in place before count is set, because onRender reads it by index.
    this.missions = MissionPto.getMissionList(LEGION_TASK).sort(MissionPto.doSort);
    this.list.count = this.missions.length;
    this.nodeEmpty.active = !this.missions.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private showProgress(id: string, type: number): void {
    // Gives -1 for another type of mission or a task that isn't listed, and then nothing is
    // redrawn; otherwise a single row is.
    const index = type === LEGION_TASK ? this.missions.findIndex((mission) => mission.id === id) : -1;
    if (index >= 0) this.list.refresh(index);
  }

  private showActivity(): void {
    this.showBar();
    this.showGift();
  }

  private showBar(): void {
    // Points and taken boxes come in separate messages, so the bar waits for both. Comparing with
    // undefined lets 0 points through.
    if (LegionPto.active === undefined || !LegionPto.drawedActiveReward) return;
    const boxes = LegionPto.getActiveBoxes();
    // Integer keys of an object come in ascending order, so the boxes arrive as 10, 20, 30, 45.
    // The keys are strings and become numbers for the bar.
    this.nodeChests.show(LegionPto.active, Object.keys(boxes).map(Number), (box, threshold) =>
      box.getComponent(LegionMissionRewardBox)!.updateData(threshold, boxes[threshold]!),
    );
  }

  private showGift(): void {
    const discounted = LegionPto.isGiftDiscounted();
    const bought = LegionPto.giftBought === 1;
    this.lblDiscount.active = discounted;
    this.giftReached.active = discounted;
    this.iconGift.loadSpriteFrame(UrlConfig.getItemIcon(discounted ? "item_41" : "item_42"));
    this.iconGift.gray = bought;
    const shines = discounted && !bought;
    // Activity may change often while the gift stays cheap; returning here keeps the effect from
    // being started again with each update.
    if (shines === this.giftShines) return;
    this.giftShines = shines;
    // Runs from the moment the discount is reached until the gift is bought or the points are
    // reset.
    if (shines) EffectManager.Instance.showEft("tx_ui_tips_quan2", 0, null, EffectType.ACTION, this.iconGift.node);
    else EffectManager.Instance.checkAndDelete(this.iconGift.node);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGift) void ViewManager.Instance.showView(ViewConfig.LEGION_GIFT);
    else this.closeView();
  }
}
