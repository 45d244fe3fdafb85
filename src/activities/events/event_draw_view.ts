import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { DrawFace } from "#families/draw_face";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import type { WeightedPreviewParams } from "../odds/weekly_act_reward_preview_view";
import { WonItems } from "../won_items";
import { countDownToZero } from "./event_watch";

export interface EventDraw {
  /** Each draw costs one. */
  itemId: number;
  endTime: () => number;
  /** The red dots of the button for one draw and of that for ten. */
  dots: [one: string, ten: string];
  odds: WeightedPreviewParams;
  /** Both buttons rest until this message has come. */
  answer: `rpc_client_${string}`;
}

const COUNTS = [1, 10] as const;

/** The draw tab of the prayer draw and of the horse event. What is won is held back during the show, and never lost. */
export abstract class EventDrawView extends BaseView {
  @BindView(DrawFace) nodeOne!: DrawFace;
  @BindView(DrawFace) nodeTen!: DrawFace;
  @BindView(Button) btnCommon!: Button;
  @BindView(Button) btnAdvance!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips1!: Button;
  @BindView(Label) lblTime!: Label;

  protected isAnimating = false;
  /** The rewards of each draw that hasn't been shown yet. */
  protected readonly won: RewardEntry[][] = [];

  protected abstract describe(): EventDraw;
  protected abstract send(count: 1 | 10): void;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    const { itemId, endTime, dots } = this.describe();
    for (const [i, face] of [this.nodeOne, this.nodeTen].entries()) {
      face.show({ cost: { id: itemId, amount: COUNTS[i]! }, ofEvent: true });
      this.setRedCb(
        dots[i]!,
        this.viewInfo?.tsScript ?? "EventDrawView",
        () => (face.red.active = RedDotManager.Instance.isRedDot(dots[i]!)),
      );
    }
    countDownToZero(this.lblTime, endTime);
  }

  override onDisable(): void {
    super.onDisable();
    this.endShow();
  }

  protected endShow(): void {
    this.isAnimating = false;
    for (const items of this.won.splice(0)) WonItems.announce(items);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCommon) this.draw(1);
    else if (button === this.btnAdvance) this.draw(10);
    else if (button !== this.btnTick) void ViewManager.Instance.showView(ViewConfig.WEEKLY_ACT_REWARD_PREVIEW, this.describe().odds);
  }

  private draw(count: 1 | 10): void {
    const { itemId, answer } = this.describe();
    if (this.isAnimating || !ItemPto.checkItemEnough(itemId, count)) return;
    for (const button of [this.btnCommon, this.btnAdvance]) awaitAnswer(button, answer);
    this.send(count);
  }
}
