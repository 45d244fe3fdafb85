import { Button } from "#engine/input/button";
import { type Component, component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { playClick } from "../audio/click_sound";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { CommonPopupBg1 } from "../menus/common_popup_bg1";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { rewardsToArray } from "../data/map_tools";
import type { RewardMap } from "../data/records";
import type { ViewEntry } from "../catalogues/view_config";
import "../widgets/follow_height";

/** The script of an item icon, which the prefab of the cells brings along. */
type ItemBase = Component & { updateData(id: number, amount: number): void };

/** Where a previewed reward stands; any other number shows neither button nor mark. */
export enum RewardStatus {
  UNMET = 0,
  CLAIMABLE = 1,
  CLAIMED = 2,
}

export interface RewardPreviewParams {
  /** "奖励预览" by default. */
  titleStr?: string;
  /** What the reward is for. */
  title: string;
  reward: RewardMap;
  status: RewardStatus | number;
  /** Claims the reward. */
  getFunc?: () => void;
}

/** Shows what a chest holds and, when it is earned, claims it. */
@component("CaptureRewardPreView")
export class CaptureRewardPreView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView(Label) lblNo!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) lblBtn!: Label;
  @BindView() lblGet!: Node;

  private params!: RewardPreviewParams;
  /** The room for icons; fewer of them stand in its middle. */
  private room = 0;

  override onLoad(): void {
    super.onLoad();
    this.room = this.itemList.node.width;
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PVP_GET_DAILY_REWARD, this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: RewardPreviewParams): void {
    super.initView(viewInfo, params);
    this.params = params;
    this.bg.setTitle(params.titleStr || "奖励预览");
    this.lblDesc.text = params.title;
    this.lblNo.node.active = params.status === RewardStatus.UNMET;
    this.btnGet.node.active = params.status === RewardStatus.CLAIMABLE;
    this.lblGet.active = params.status === RewardStatus.CLAIMED;
    this.showItems(params.reward);
  }

  override onClickHandler(_button: Button): void {
    const { status, getFunc } = this.params;
    if (status === RewardStatus.CLAIMABLE) getFunc?.();
    this.closeView();
    playClick();
  }

  private showItems(reward: RewardMap): void {
    const rewards = rewardsToArray(reward);
    const list = this.itemList;
    list.onRender = (cell, index) => {
      const { id, amount } = rewards[index]!;
      cell.getComponent<ItemBase>("ItemBase")!.updateData(id, amount);
    };
    const needed = rewards.length * (list.cellWidth + list.gapX) - list.gapX + list.padLeft + list.padRight;
    list.node.width = Math.min(this.room, needed);
    list.count = rewards.length;
  }
}
