/*
 * Draws the two appraisal buttons and sends their requests. A tap goes through onClickHandler to
 * appraise, which looks at the running reveal, the free use and the stones, in that order, before
 * it sends. TREASURE_RECRUIT_INFO_UPDATE then makes drawState show the new cost. A subclass
 * supplies redKey and holds _tag true while its reveal runs.
 */
import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { FastBuyConfig } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { DrawFace } from "#families/draw_face";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { MANY_APPRAISALS } from "../collection/schema";
import { TreasureMainPto } from "../treasure_main_pto";

/** The key of the tick "跳过动画" in the local storage. */
export const SKIP_KEY = EventConfig.TREASURE_RECRUIT_SKIP_ANIMATION;

/**
 * Without recruitInfo this is false, so a single appraisal is treated as paid until the info is
 * there.
 */
const isFree = (): boolean => TreasureMainPto.recruitInfo?.isUseFree === 0;

/** What the appraisal's page and its result share: the buttons for one and for five, and the tick. */
export abstract class AppraisalScreen extends BaseView {
  @BindView(DrawFace) drawCommon!: DrawFace;
  @BindView(DrawFace) drawAdvance!: DrawFace;
  @BindView(Button) btnCommon!: Button;
  @BindView(Button) btnAdvance!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;

  /** The key of its red dots' callbacks. */
  protected abstract readonly redKey: string;
  /** A reveal is running. */
  protected _tag = false;

  override onLoad(): void {
    super.onLoad();
    // Ties one red dot path to one button; the callback asks for the current state and shows or
    // hides the dot to match.
    const follow = (path: string, { red }: DrawFace): void =>
      this.setRedCb(path, this.redKey, () => (red.active = RedDotManager.Instance.isRedDot(path)));
    follow(RedDotConfig.TREASURE_RECRUIT_COMMON, this.drawCommon);
    follow(RedDotConfig.TREASURE_RECRUIT_ADVANCE, this.drawAdvance);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TREASURE_RECRUIT_INFO_UPDATE, this.drawState, this);
  }

  /**
   * onEnable only subscribes, so the first drawing is up to the subclass.
   */
  protected drawState(): void {
    const id = TreasureMainPto.sundry.recruitItem;
    this.drawCommon.show({ cost: { id, amount: 1 }, free: isFree() ? "本次免费" : "", ofEvent: true });
    this.drawAdvance.show({ cost: { id, amount: MANY_APPRAISALS }, ofEvent: true });
  }

  private appraise(count: number, fastBuyKey: string): void {
    if (this._tag) return;
    const free = count === 1 && isFree();
    // A free single skips the check of the stones, while five are never free. With 4 stones a
    // request for five stops here.
    if (!free && !ItemPto.checkItemEnough(TreasureMainPto.sundry.recruitItem, count, true, undefined, undefined, undefined, fastBuyKey))
      return;
    // Both buttons wait for the one answer; otherwise the other button could send a second
    // appraisal in the meantime.
    for (const button of [this.btnCommon, this.btnAdvance]) awaitAnswer(button, "rpc_client_treasure_recruit");
    TreasureMainPto.rpc_server_treasure_recruit(count);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCommon) this.appraise(1, FastBuyConfig.TREASURE_RECRUIT_1);
    else if (button === this.btnAdvance) this.appraise(MANY_APPRAISALS, FastBuyConfig.TREASURE_RECRUIT_5);
  }
}
