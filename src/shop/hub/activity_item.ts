import { UrlConfig } from "#core/catalogues/url_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { CardType } from "../cards/schema";
import { YuekaPto } from "../cards/yueka_pto";
import { type HubButton, lockOf } from "./hub_buttons";

const KEY = "ActivityItem";

/** The picture button of one family of offers. */
@component("ActivityItem")
export class ActivityItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() red!: Node;
  @BindView() nodeTime!: Node;
  @BindView(Label) lblTime!: Label;
  @BindView() nodeLock!: Node;
  @BindView(Label) lblLock!: Label;

  private redPath = "";

  updateData(button: HubButton, redPath: string): void {
    this.deleteCb(this.redPath, KEY);
    this.redPath = redPath;
    this.setRedCb(redPath, KEY, () => (this.red.active = RedDotManager.Instance.isRedDot(redPath)));
    this.img.loadSpriteFrame(button.image, UrlConfig.ACTIVITY_SHOP_ATLAS);
    this.lblLock.text = lockOf(button);
    this.nodeLock.active = !!this.lblLock.text;

    const card = button.unlock === UnLockConfig.JRTQK ? YuekaPto.getMonthInfo(CardType.FESTIVAL) : null;
    const end = card?.expireDay === 0 ? card.stopBuyTime : 0;
    this.nodeTime.active = !!end;
    countDown(this.lblTime, end, { text: (left) => `${getTimeDesc(left, TimeType.TIME_2)} 后结束购买` });
  }
}
