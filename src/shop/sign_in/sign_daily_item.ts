import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { YuekaPto } from "../cards/yueka_pto";
import { MonthlySignPto } from "./monthly_sign_pto";

/** One day of the month. */
@component("SignDailyItem")
export class SignDailyItem extends ListItem {
  @BindView(Label) day!: Label;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Button) btnClick!: Button;
  /** A month card doubles it. */
  @BindView() twoNode!: Node;
  /** It was missed and is the next to be made up for. */
  @BindView() againNode!: Node;
  @BindView() getNode!: Node;
  @BindView() canNode!: Node;
  /** It was signed without a month card. */
  @BindView() imgContinue!: Node;
  @BindView() imgMask!: Node;
  @BindView() red!: Node;

  private dayNo = 0;

  updateData(day: number, { monthDay }: { monthDay: number }): void {
    const { ms } = MonthlySignPto;
    if (!ms) return;
    const row = TableManager.Instance.getTable(TableConfig.INFO_SIGN_DAILY, day);
    const signed = ms.signedDays.includes(day);
    const half = signed && ms.unYueKaDays.includes(day);
    const due = !signed && ms.canSignDays.includes(day);
    const missed = !signed && !ms.canSignDays.length && day - 1 === ms.signNum && day <= monthDay;
    this.dayNo = day;
    this.day.text = `第${day}天`;
    this.twoNode.active = !!row?.rate;
    this.imgMask.active = signed || missed;
    this.getNode.active = signed && !half;
    this.imgContinue.active = half;
    this.canNode.active = due;
    this.againNode.active = missed;
    this.btnClick.node.active = half || due || missed;
    this.red.active = due || (half && YuekaPto.isOpenMonth) || (missed && ms.patchNum > 0);
    const [reward] = rewardsToArray(row?.reward[ms.turn]);
    if (reward) this.item.updateData(reward.id, reward.amount, true, signed);
    this.item.updateEft(due);
  }

  override onClickHandler(): void {
    playClick();
    const { ver, patchNum } = MonthlySignPto.ms!;
    if (this.imgContinue.active && !YuekaPto.isOpenMonth) return void JumpViewUtils.gotoMonthCard();
    if (this.againNode.active && patchNum <= 0) {
      return SureTipView.openSureTip({
        text: "每充值6元可获得1次签到次数，是否前往充值?",
        sureFun: () => void JumpViewUtils.gotoRecharge(),
      });
    }
    awaitAnswer(this.btnClick, "rpc_client_monthly_sign_info");
    if (this.againNode.active) MonthlySignPto.rpc_server_monthly_sign_patch(ver, this.dayNo);
    else MonthlySignPto.rpc_server_monthly_sign_sign(ver, 0);
  }
}
