/*
 * Draws one page of a guide: the step's picture and, when the view passes one, the reward. The
 * step's text is not drawn here, as the view shows it in a label outside the pages.
 */
import type { RewardMap } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { showRewards } from "#families/rewards";
import type { GuideStep } from "./tables/wechat_mise";

/** A page of a guide; the last one may show the reward. */
@component("WechatShortcutItem")
export class WechatShortcutItem extends ListItem {
  @BindView(SpriteExtends) imgStep!: SpriteExtends;
  @BindView(List) listItem!: List;

  updateData({ icon }: GuideStep, reward?: RewardMap): void {
    this.imgStep.loadSpriteFrame(`ui/wechat/${icon}`);
    // Set on every call, since a cell that showed the reward may be drawn again for another page.
    this.listItem.node.active = !!reward;
    if (reward) showRewards(this.listItem, reward);
  }
}
