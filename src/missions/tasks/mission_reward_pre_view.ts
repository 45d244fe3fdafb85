import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { showRewards } from "#families/rewards";
import { chestStatus } from "#families/score_chests";
import type { MissionChest } from "./mission_reward_box";

/** The width of the row of rewards, and of one with its gap. */
const [ROW, CELL] = [556, 114];

/** What a chest of the tasks holds, and where it stands. It only shows: chests are opened by a tap on them. */
@component("MissionRewardPreView")
export class MissionRewardPreView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView() imgGet!: Node;
  @BindView() lblNo!: Node;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, chest: MissionChest): void {
    super.initView(viewInfo, chest);
    // A few rewards stand in the middle.
    this.itemList.node.width = Math.min(ROW, Object.keys(chest.reward).length * CELL + 2);
    showRewards(this.itemList, chest.reward);
    const status = chestStatus(chest.value, chest.info);
    this.btnGet.node.active = status === RewardStatus.CLAIMABLE;
    this.imgGet.active = status === RewardStatus.CLAIMED;
    this.lblNo.active = status === RewardStatus.UNMET;
  }

  override onClickHandler(): void {
    playClick();
  }
}
