import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { bestFirst, showRewards } from "#families/rewards";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { progressColor } from "../progress_color";
import { ChargeType } from "./charge_days_pto";
import { ladderOf, pickReward } from "./ladders";

/** One milestone of the accumulated recharge. */
@component("ChargeAwardItem")
export class ChargeAwardItem extends ListItem {
  @BindView(Label) desc!: Label;
  @BindView(Label) limit!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnClick!: Button;
  @BindView(Label) lblClick!: Label;
  @BindView() red!: Node;
  @BindView() cardLit!: Node;
  @BindView() getImg!: Node;

  private shown?: { id: number; type: ChargeType; reached: boolean };

  updateDate(id: number, chargeType: ChargeType): void {
    const { milestones, cnt, ids } = ladderOf(chargeType);
    const { demand, reward } = milestones.find((row) => row.id === id)!;
    const [claimed, reached] = [ids.includes(id), cnt >= demand];
    this.shown = { id, type: chargeType, reached };
    this.desc.text = `累计充值达到${demand}${chargeType === ChargeType.add ? "元" : "天"}`;
    showRewards(this.itemList, bestFirst(reward));
    this.getImg.active = claimed;
    this.btnClick.node.active = this.limit.node.active = !claimed;
    this.red.active = this.cardLit.active = reached && !claimed;
    this.limit.text = `${cnt}/${demand}`;
    this.limit.color = progressColor(reached);
    this.btnClick.getComponent(SpriteExtends)!.loadSpriteFrame(reached ? "btn_common_12" : "btn_common_13", UrlConfig.COMMON_ATLAS);
    this.lblClick.text = reached ? "领 取" : "前 往";
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (this.shown?.reached) pickReward(button, this.shown.type, this.shown.id);
    else JumpViewUtils.gotoRecharge();
  }
}
