/*
 * Sets up the two research buttons from the cost in ZhanfaPto and sends the request when one is
 * pressed. showButtons needs the bound nodes in place and ends with showFree, which can also run
 * alone when just the free research has changed.
 */
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { WarDrawBtn } from "./war_draw_btn";
import { ZhanfaPto } from "./zhanfa_pto";

/** What the research and its result share: the two buttons, of which the first is free once a day. */
export abstract class ResearchView extends BaseView {
  @BindView(WarDrawBtn) one!: WarDrawBtn;
  @BindView(WarDrawBtn) five!: WarDrawBtn;
  @BindView() freeLabel!: Node;

  protected showButtons(): void {
    const { id, amount } = ZhanfaPto.drawCost;
    for (const [button, count] of [
      [this.one, 1],
      [this.five, 5],
    ] as const)
      button.updateData(count, id, amount * count, () => {
        // The button waits for an answer only if zhanfaClick reports a request; otherwise there
        // would be no reply to release it.
        if (ZhanfaPto.zhanfaClick(count)) awaitAnswer(button.btnRecurit, "rpc_client_zhanfa_draw");
      });
    this.showFree();
  }

  protected showFree(): void {
    // A freeNum of 0 means today's free research is unused; the label then replaces the cost.
    this.freeLabel.active = ZhanfaPto.freeNum === 0;
    this.one.setCostActive(!this.freeLabel.active);
  }

  protected toggleSkip(tick: Node): void {
    tick.active = !tick.active;
    // Saved as the text "true" or "false"; a reader must compare the text, since "false" is itself
    // truthy.
    BasicPto.setUp(setType.ZHANFA_ACT, `${tick.active}`);
  }
}
