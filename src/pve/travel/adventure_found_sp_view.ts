/*
 * Shows a single reward together with the portrait, name and greeting of the general who belongs
 * to a place. `AdventureView` opens it when a single travel brings the place's jackpot item, and
 * hands over the place's id and the reward. The place row leads to the general's id, and that to
 * his name and picture.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { GeneralPto } from "#generals/general_pto";
import { AdventurePto } from "./adventure_pto";

/** The general of a province greets the traveller with a gift. */
@component("AdventureFoundSpView")
export class AdventureFoundSpView extends BaseView {
  @BindView(SpriteExtends) imgGeneral!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblContent!: Label;
  @BindView(ItemBase) itemReward!: ItemBase;

  override initView(viewInfo: ViewEntry, params: { placeId: number; reward: RewardEntry }): void {
    super.initView(viewInfo, params);
    // The place must exist, since its fields are unpacked without a fallback; a missing general
    // only leaves the name empty.
    const { generalId, specialDesc } = AdventurePto.getPlace(params.placeId)!;
    const card = GeneralPto.getGenResTable(generalId)?.card;
    this.lblName.text = GeneralPto.getGenTable(generalId)?.name ?? "";
    // Without a card, `undefined` is passed on instead of a path that ends in "undefined".
    this.imgGeneral.loadSpriteFrame(card && `${UrlConfig.GENERAL_BIG_IMG}/${card}`);
    this.lblContent.text = specialDesc;
    this.itemReward.updateData(params.reward.id, params.reward.amount);
  }
}
