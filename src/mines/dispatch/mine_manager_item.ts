import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { MinePto } from "../mine_pto";
import { pointReward } from "../mine_rows";
import { askToRecall } from "../questions";
import type { MineDispatch } from "../schema";
import { MineManagerActor } from "./sides";

const working = (left: number): string => `正在采集\n${TimeUtils.CD2StrNum(left)}`;

/** A point at which the player's miners work: both sides, who wins and when. */
@component("MineManagerItem")
export class MineManagerItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(MineManagerActor) ownerSide!: MineManagerActor;
  @BindView(MineManagerActor) robSide!: MineManagerActor;
  @BindView() imgArrow!: Node;
  @BindView(Label) lblTime!: Label;
  @BindView(Button) btnRecall!: Button;
  @BindView(Button) btnGo!: Button;

  private dispatch!: MineDispatch;

  updateData(dispatch: MineDispatch): void {
    this.dispatch = dispatch;
    const reward = pointReward(dispatch.mineTmp);
    if (reward) this.item.updateData(reward.id, reward.amount);
    this.updateActor(dispatch);
    countDown(this.lblTime, dispatch.endTime, { text: working, over: working(0) });
  }

  private updateActor({ oneId, totalSpeed, num, otherNum, otherName }: MineDispatch): void {
    const toOwner = totalSpeed > 0;
    this.imgArrow.scaleX = toOwner ? 1 : -1;
    this.imgArrow.x = toOwner ? -158 : -26;
    this.lblTime.node.x = (toOwner ? this.ownerSide : this.robSide).node.x + 5;
    const [own, other] = MinePto.isOwnId(oneId) ? [this.ownerSide, this.robSide] : [this.robSide, this.ownerSide];
    own.updateData(num, "我");
    other.updateData(otherNum, otherName);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const mineInfo = this.dispatch;
    const { oneId, mineType, idx } = mineInfo;
    if (button === this.btnRecall)
      return askToRecall(() => {
        if (button.isValid) awaitAnswer(button, "rpc_client_mine_dispatch");
        MinePto.rpcMineDispatch(oneId, mineType, idx, 0);
      });
    const views = ViewManager.Instance;
    views.closeView(ViewConfig.MINE_MANAGER);
    if (MinePto.isOwnId(oneId)) views.closeView(ViewConfig.MINE_OHTER_VIEW);
    else void views.showView(ViewConfig.MINE_OHTER_VIEW, { mineInfo });
  }
}
