import type { ViewEntry } from "#core/catalogues/view_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { DrawFace } from "#families/draw_face";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { PlayType } from "../act_id";
import { WeeklyActPto } from "../weekly_act_pto";
import { costOf, GAMES, PLAY_TYPES, type WeeklyGame } from "./games";
import { countToEnd, overText } from "./time_left";

/** The first tab of a weekly game: its countdown, and the buttons for one play and for many with their costs and dots. */
export abstract class WeeklyBoardView extends BaseView {
  @BindView(Label) lblTime!: Label;
  @BindView(DrawFace) nodeOne!: DrawFace;
  @BindView(DrawFace) nodeMulti!: DrawFace;
  @BindView(Button) btnOne!: Button;
  @BindView(Button) btnMulti!: Button;

  protected abstract readonly game: WeeklyGame;

  override onLoad(): void {
    super.onLoad();
    for (const type of PLAY_TYPES) {
      const path = GAMES[this.game].play[type];
      this.setRedCb(path, "WeeklyBoardView", () => (this.faceOf(type).red.active = RedDotManager.Instance.isRedDot(path)));
    }
  }

  override onEnable(): void {
    WeeklyActPto.shownBoards.add(this.game);
  }

  override onDisable(): void {
    super.onDisable();
    WeeklyActPto.shownBoards.delete(this.game);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    for (const type of PLAY_TYPES) this.faceOf(type).show({ cost: costOf(this.game, type), ofEvent: true });
    countToEnd(this.lblTime, () => WeeklyActPto.getExStopTime(this.game), overText(this.game));
  }

  /** Nothing for a button that doesn't play. */
  protected playTypeOf(button: Button): PlayType | undefined {
    return PLAY_TYPES.find((type) => this.faceOf(type).button === button);
  }

  /** If not, the player is told why, or led to the missing items. */
  protected mayPlay(type: PlayType): boolean {
    const { id, amount } = costOf(this.game, type);
    if (WeeklyActPto.hasTimeLeft(this.game)) return ItemPto.checkItemEnough(id, amount);
    TipsManager.Instance.showTips("活动已结束");
    return false;
  }

  protected restUntil(answer: `rpc_client_${string}`): void {
    for (const button of [this.btnOne, this.btnMulti]) awaitAnswer(button, answer);
  }

  private faceOf(type: PlayType): DrawFace {
    return type === PlayType.ONE ? this.nodeOne : this.nodeMulti;
  }
}
