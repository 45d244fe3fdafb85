import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { skipsAnimation } from "#families/draw_face";
import type { PlayType } from "../act_id";
import type { DrawResultParams } from "../odds/weekly_act_result_view";
import type { WeightedPreviewParams } from "../odds/weekly_act_reward_preview_view";
import { rulesOf, VERBS } from "../weekly/games";
import { WeeklyBoardView } from "../weekly/weekly_board_view";
import { WonItems } from "../won_items";

/** What tells the two weekly draws apart. */
export interface WeeklyDraw {
  menu: ViewEntry;
  /** The key of the skip tick in the local storage. */
  skipKey: string;
  effect: string;
  sound: string;
  send(type: PlayType): void;
  answer: `rpc_client_${string}`;
}

/** The board of a draw from a weighted pool: plays, odds, and the result with or without its effect. */
export abstract class DrawBoardView extends WeeklyBoardView {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips1!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;

  protected abstract readonly draw: WeeklyDraw;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.TREA_HUNT_RESULT_UPDATE, this.showResult, this);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const type = this.playTypeOf(button);
    if (type !== undefined) this.play(type);
    else if (button === this.btnClose) ViewManager.Instance.closeView(this.draw.menu);
    else if (button === this.btnRank) void ViewManager.Instance.showView(ViewConfig.WEEKLY_ACT_RANK, { actId: this.game });
    else if (button === this.btnReward) void ViewManager.Instance.showView(ViewConfig.WEEKLY_ACT_RANK_REWARD, { actId: this.game });
    else if (button === this.btnTips || button === this.btnTips1) this.showOdds();
  }

  private play(type: PlayType): void {
    if (!this.mayPlay(type)) return;
    void AudioManager.ins.playSound(this.draw.sound);
    this.restUntil(this.draw.answer);
    this.draw.send(type);
  }

  private showOdds(): void {
    const weightList = rulesOf(this.game).pickReward ?? [];
    const params: WeightedPreviewParams = { weightList, extraReward: [], title: "", titleAtlas: "", str: VERBS[this.game]! };
    void ViewManager.Instance.showView(ViewConfig.WEEKLY_ACT_REWARD_PREVIEW, params);
  }

  private showResult(items: RewardEntry[]): void {
    const showAtOnce = (): void => WonItems.show(items);
    if (skipsAnimation(this.draw.skipKey)) return showAtOnce();
    const params: DrawResultParams = { items, eftUrl: this.draw.effect };
    ViewManager.Instance.showView(ViewConfig.WEEKLY_RESULT, params).catch(showAtOnce);
  }
}
