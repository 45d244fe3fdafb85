import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";

/** A chance's share, and one item. */
type Weighted = readonly [weight: number, reward: RewardMap];

export interface WeightedPreviewParams {
  weightList: readonly Weighted[];
  /** A bonus that each draw can add, with its chance in 1/10000. */
  extraReward?: Weighted | readonly [] | null;
  /** A picture as the title. */
  title?: string;
  titleAtlas?: string;
  /** The draw's name: "探宝". */
  str: string;
}

const itemOf = (reward: RewardMap) => rewardsToArray(reward).at(-1)!;
const nameOf = (reward: RewardMap): string => ItemPto.getTable(itemOf(reward).id)?.name ?? "";

/** One possible reward with its chance, which is never shown greater than it is. */
@component("WeeklyActRewardPreviewItem")
export class WeeklyActRewardPreviewItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblRate!: Label;

  updateData([weight, reward]: Weighted, total: number): void {
    const { id, amount } = itemOf(reward);
    this.item.updateData(id, amount);
    this.lblName.text = nameOf(reward);
    // Multiplied first: 29 / 100 * 10000 is a hair below 2900.
    this.lblRate.text = percentText(Math.floor((weight * 10000) / (total || 1)));
  }
}

/** All that one draw can bring; opened with `WeightedPreviewParams`. */
@component("WeeklyActRewardPreviewView")
export class WeeklyActRewardPreviewView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lblDesc!: Label;
  @BindView(List) list!: List;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: WeightedPreviewParams): void {
    super.initView(viewInfo, params);
    const { weightList, extraReward: extra, title, titleAtlas, str } = params;
    this.lblDesc.text = extra?.length ? `每次${str}${percentText(extra[0])}几率额外获得${nameOf(extra[1])}` : "每次从如下奖励中获取一份";
    if (title) this.bgCommon.setImgTitle(title, titleAtlas);
    else this.bgCommon.setTitle(str);
    const total = weightList.reduce((sum, [weight]) => sum + weight, 0);
    this.list.onRender = (cell, index) => cell.getComponent(WeeklyActRewardPreviewItem)!.updateData(weightList[index]!, total);
    this.list.count = weightList.length;
  }
}
