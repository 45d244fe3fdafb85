import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ChestBarFace } from "#families/score_chests";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { ACT_Id, PlayType } from "../act_id";
import { costOf, playsOf } from "../weekly/games";
import { WeeklyBoardView } from "../weekly/weekly_board_view";
import { WeeklyActPto } from "../weekly_act_pto";
import { WonItems } from "../won_items";
import { flashingOrder } from "./flashing";
import { GuyHuntEdge, GuyHuntMissionRewardBox, GuyHuntReward, showFramedItem } from "./guy_hunt_cells";

/** Seconds for which a region is lit, and between the reveal and the rewards. */
const [STEP, PAUSE] = [0.2, 1];

/** A visit's result while it is being shown. */
interface Visit {
  fresh: number[];
  rewards: RewardEntry[];
  /** The regions that are still to light up. */
  flashes: number[];
  isRevealed: boolean;
}

/** The visit hunt's board: regions under clouds, the bonuses of their lines around them, and the round's progress. */
@component("GuyHuntView")
export class GuyHuntView extends WeeklyBoardView {
  @BindView() nodeEdge!: Node;
  @BindView() nodeReward!: Node;
  @BindView(ChestBarFace) nodeProgress!: ChestBarFace;
  @BindView(SpriteExtends) imgScoreFrame!: SpriteExtends;
  @BindView(SpriteExtends) imgScore!: SpriteExtends;
  @BindView(Label) lblRound!: Label;
  @BindView() nodeBtns!: Node;
  @BindView(Button) btnNext!: Button;

  protected readonly game = ACT_Id.GUY_HUNT;
  private readonly cells = new Map<number, GuyHuntEdge | GuyHuntReward>();
  private visit?: Visit;
  private lit?: GuyHuntReward;

  override onLoad(): void {
    super.onLoad();
    showFramedItem(this.imgScoreFrame, this.imgScore, WeeklyActPto.misc.guy_hunting_cost_id);
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.GUY_HUNT_HUNT_BACK, this.onVisit, this);
    EventManager.Instance.on(EventConfig.GUY_HUNT_TARGET_SUCC, this.showProgress, this);
    EventManager.Instance.on(EventConfig.GUY_HUNT_INFO_UPDATE, this.showBoard, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.showBoard();
  }

  override onDisable(): void {
    if (this.visit && !this.visit.isRevealed) void AudioManager.ins.playSound(AudioConfig.MSXF);
    this.endVisit();
    super.onDisable();
  }

  private showBoard(): void {
    this.endVisit();
    const { guyHuntRound: round, edgeArr, rewardArr } = WeeklyActPto;
    this.lblRound.text = round === undefined ? "" : `第${round}轮`;
    for (const id of [...edgeArr, ...rewardArr]) {
      const row = TableManager.Instance.getTable(TableConfig.INFO_GUY_HUNT, id)!;
      const place = row.coord.join("_");
      const cell = edgeArr.includes(id)
        ? this.nodeEdge.childByName(`edge_${place}`)?.getComponent(GuyHuntEdge)
        : this.nodeReward.childByName(`reward_${place}`)?.getComponent(GuyHuntReward);
      if (!cell) continue;
      this.cells.set(id, cell);
      cell.updateData(id, row);
    }
    if (!WeeklyActPto.filpeds.length) this.lit?.updateLight(false);
    this.showProgress();
    this.showButtons();
  }

  private showProgress(): void {
    const { curItemGot: visited, thresholds, misc } = WeeklyActPto;
    if (visited === undefined) return;
    const [rewards] = misc.guy_hunting_reward;
    this.nodeProgress.show(visited, thresholds, (box, at) => box.getComponent(GuyHuntMissionRewardBox)!.updateData(at, rewards[at]!));
    this.nodeProgress.score.text = `${visited}/${thresholds.at(-1)}`;
  }

  private showButtons(): void {
    const isComplete = WeeklyActPto.filpeds.length >= TableManager.Instance.getLength(TableConfig.INFO_GUY_HUNT);
    this.btnNext.node.active = isComplete;
    this.nodeBtns.active = !isComplete;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const type = this.playTypeOf(button);
    if (type === undefined) {
      awaitAnswer(button, "rpc_client_guy_hunting_iterate");
      WeeklyActPto.rpc_server_guy_hunting_iterate();
    } else if (!this.visit && this.mayPlay(type)) {
      if (type === PlayType.MULTI && WeeklyActPto.regionsLeft < playsOf(this.game, type)) this.askForLastVisits();
      else this.send(type);
    }
  }

  private askForLastVisits(): void {
    const left = WeeklyActPto.regionsLeft;
    const { id, amount } = costOf(this.game);
    SureTipView.openSureTip({
      text: `当前剩余${left}个区域可以寻访，消耗${ItemPto.getTable(id)?.name}*${left * amount}`,
      sureFun: () => {
        if (this.isValid && this.mayPlay(PlayType.MULTI)) this.send(PlayType.MULTI);
      },
    });
  }

  private send(type: PlayType): void {
    this.restUntil("rpc_client_guy_hunting_hunt");
    WeeklyActPto.rpc_server_guy_hunting_hunt(type);
  }

  // --- showing a visit ----------------------------------------------------------------------------------------------

  private onVisit(fresh: number[], rewards: RewardEntry[]): void {
    if (!fresh.length) return this.showButtons();
    this.reveal();
    this.endVisit();
    this.visit = { fresh, rewards, flashes: flashingOrder(WeeklyActPto.rewardArr, WeeklyActPto.filpeds, fresh), isRevealed: false };
    this.schedule(this.flash, STEP);
    this.flash();
  }

  private flash(): void {
    const { flashes } = this.visit!;
    const cell = this.cells.get(flashes.shift() ?? 0);
    if (cell instanceof GuyHuntReward) {
      this.lit?.updateLight(false);
      (this.lit = cell).updateLight(true);
      void AudioManager.ins.playSound(AudioConfig.XF_CHOOSE);
    }
    if (flashes.length) return;
    this.unschedule(this.flash);
    this.reveal();
    this.scheduleOnce(this.endVisit, PAUSE);
  }

  private reveal(): void {
    if (!this.visit || this.visit.isRevealed) return;
    this.visit.isRevealed = true;
    for (const cell of this.visit.fresh.map((id) => this.cells.get(id))) {
      cell?.updateOpen();
      if (cell instanceof GuyHuntReward) cell.playEft();
    }
    this.showProgress();
    void AudioManager.ins.playSound(AudioConfig.MSXF);
  }

  /** Shows the rewards, once, also when the visit is cut short. */
  private endVisit(): void {
    const { visit } = this;
    if (!visit) return;
    this.visit = undefined;
    this.unschedule(this.flash);
    this.unschedule(this.endVisit);
    this.showButtons();
    WonItems.announce(visit.rewards);
  }
}
