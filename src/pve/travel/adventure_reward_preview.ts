/*
 * Shows the description of a place and the rewards that its table row lists, and closes on a
 * click. The place's id comes as a string, because `AdventureView` cuts it out of a button's name.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { AdventurePto } from "./adventure_pto";

/** What can be found in a province. */
@component("AdventureRewardPreview")
export class AdventureRewardPreview extends BaseView {
  @BindView(Label) lblTitle!: Label;
  @BindView(List) list!: List;
  @BindView(Button) btnClose!: Button;

  override initView(viewInfo: ViewEntry, params: { placeId: string }): void {
    super.initView(viewInfo, params);
    // An unknown place gives an empty title and an empty list instead of an error.
    const { desc = "", showRewardList = [] } = AdventurePto.getPlace(params.placeId) ?? {};
    this.lblTitle.text = desc;
    // Each entry of the row is a map of its own; they are joined in table order, and an item found
    // in two of them appears twice.
    showRewards(this.list, showRewardList.flatMap(rewardsToArray));
    centre(this.list);
  }

  /**
   * The button is not looked at: whichever click arrives here closes the view.
   */
  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
