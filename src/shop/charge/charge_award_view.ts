import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { ItemBase } from "#items/icons/item_base";
import { ChargeAwardItem } from "./charge_award_item";
import { ChargeType } from "./charge_days_pto";
import { ladderOf, pickReward } from "./ladders";
import { listedMilestones } from "./milestones";

const TABS = [
  { type: ChargeType.add, title: "累 充", dot: RedDotConfig.CHARGE_ADD, banner: "img_recharge_02" },
  { type: ChargeType.day, title: "累 天", dot: RedDotConfig.CHARGE_DAY, banner: "img_recharge_01" },
];

/** The accumulated recharge, a page of the welfare hub with a tab for each ladder that is running. */
@component("ChargeAwardView")
export class ChargeAwardView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView(SpriteExtends) topImg!: SpriteExtends;
  @BindView(Label) timeLabel!: Label;
  /** The free top reward. */
  @BindView(ItemBase) awardItem!: ItemBase;
  @BindView(Button) btnAward!: Button;
  @BindView() getNode!: Node;
  @BindView(Button) btnClose!: Button;

  private tabs: typeof TABS = [];
  private chargeType = ChargeType.add;

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, index) =>
      cell.getComponent(CommonTabItem)!.updateData(this.tabs[index]!.title, true, this.tabs[index]!.dot);
    this.itemTap.onSelect = (_, index, previous) => {
      if (previous !== undefined) playClick();
      const { type, banner } = this.tabs[index]!;
      this.chargeType = type;
      this.topImg.src = `ui/activity/recharge/${banner}`;
      this.refresh(type);
      this.list.scrollTo(0);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.CHARGE_UPDATE, this.refresh, this);
    EventManager.Instance.on(EventConfig.CHARGE_DAYS_UPDATE, this.refresh, this);
    this.schedule(this.dropEnded, 1);
  }

  override onDisable(): void {
    super.onDisable();
    this.unschedule(this.dropEnded);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Inside the hub there is the hub's way back.
    this.btnClose.node.active = ViewManager.Instance.isOpen(ViewConfig.CHARGE.viewName);
    this.buildTabs();
  }

  private readonly dropEnded = (): void => {
    if (this.tabs.some(({ type }) => !ladderOf(type).isOpen)) this.buildTabs();
  };

  private buildTabs(): void {
    this.itemTap.selectSilently(-1);
    this.tabs = TABS.filter(({ type }) => ladderOf(type).isOpen);
    this.itemTap.count = this.tabs.length;
    if (this.tabs.length) this.itemTap.selectedIndex = 0;
    else this.closeView();
  }

  private refresh(type: ChargeType): void {
    if (type !== this.chargeType) return;
    const { milestones, ids, endTs } = ladderOf(type);
    const text = (left: number): string => `${TimeUtils.CD2Str(left)}后结束`;
    countDown(this.timeLabel, endTs, { text, over: text(0) });
    const top = milestones[0]!;
    const [gift] = rewardsToArray(top.reward);
    const taken = ids.includes(top.id);
    if (gift) this.awardItem.updateData(gift.id, gift.amount);
    this.awardItem.updateEft(!taken);
    this.btnAward.node.active = !taken;
    this.getNode.active = taken;
    const rows = listedMilestones(milestones, ids);
    this.list.onRender = (cell, index) => cell.getComponent(ChargeAwardItem)!.updateDate(rows[index]!.id, type);
    this.list.count = rows.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.closeView();
    else pickReward(button, this.chargeType, ladderOf(this.chargeType).milestones[0]!.id);
  }
}
