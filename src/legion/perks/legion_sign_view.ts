/*
 * Lets a member sign in and shows what it brings, with a seal in place of the button once it is
 * done. `draw` reads everything afresh from `LegionPto`; it runs on opening, after a successful
 * sign-in and when the legion's status changes. A tap only sends the request, so the window stays
 * as it is until one of those events arrives.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";
import { Legion_Op } from "../positions";

/** A member's daily sign-in. */
@component("LegionSignView")
export class LegionSignView extends BaseView {
  @BindView(List) itemList!: List;
  @BindView(Label) lblDesc!: Label;
  @BindView(Button) btnGet!: Button;
  @BindView() lblSign!: Node;
  @BindView(Button) btnClose!: Button;

  override onEnable(): void {
    // The event serves all legion operations and carries the one that succeeded; the others don't
    // concern this window.
    EventManager.Instance.on(EventConfig.LEGION_OPERATE_SUCCESS, (op: Legion_Op) => op === Legion_Op.Sign && this.draw(), this);
    EventManager.Instance.on(EventConfig.LEGION_STATUS_UPDATE, this.draw, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.draw();
  }

  private draw(): void {
    const { dailySignCnt, signReward } = LegionPto.getMisc();
    this.lblDesc.text = `每天可签到${dailySignCnt}次`;
    this.lblSign.active = !LegionPto.canSign;
    // The opposite of the seal, so exactly one of the two is visible.
    this.btnGet.node.active = !this.lblSign.active;
    showRewards(this.itemList, rewardsToArray(signReward));
    centre(this.itemList);
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnGet) {
      // The wait begins before the request is sent, so the answer can't come too early for it.
      awaitAnswer(button, "rpc_client_legion_operate");
      // The operation takes a uid and a position too; signing in concerns neither, so both are 0.
      LegionPto.rpc_server_legion_operate(Legion_Op.Sign, 0, 0);
    } else this.closeView();
    playClick();
  }
}
