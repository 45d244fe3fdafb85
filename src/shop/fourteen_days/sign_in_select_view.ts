import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { SignInSelectItem } from "./sign_in_select_item";

/** Shows the generals among whom the last day's prize lets the player choose, the best first. */
@component("SignInSelectView")
export class SignInSelectView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) genBagList!: List;

  override initView(viewInfo: ViewEntry, choices: readonly RewardMap[] = []): void {
    super.initView(viewInfo, choices);
    this.bgCommon.setTitle("可选武将");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const generals = choices
      .flatMap((choice) => rewardsToArray(choice).slice(0, 1))
      .map(({ id }) => {
        const { generalId = 0, star = 0 } = (ItemPto.getTable(id)?.extraData ?? {}) as { generalId?: number; star?: number };
        return { itemId: id, gTmpId: generalId, star, quality: GeneralPto.getGenTable(generalId)?.quality ?? -1 };
      })
      .sort((a, b) => b.quality - a.quality || b.star - a.star);
    this.genBagList.onRender = (cell, index) => cell.getComponent(SignInSelectItem)!.updateData(generals[index]!);
    this.genBagList.onSelect = (cell, index) => {
      playClick();
      JumpViewUtils.clickItemShowView(generals[index]!.itemId, 1, cell ?? this.node);
    };
    this.genBagList.count = generals.length;
  }
}
