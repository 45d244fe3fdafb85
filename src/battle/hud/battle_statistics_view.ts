/*
 * Shows and hides the panel of figures and redraws its bars. Two events open and close it, and
 * they are heard from onLoad until onDestroy, whether the panel is visible or not. initBattle
 * prepares the names, onBattleStart begins the regular redrawing and onBattleEnd stops it. Both
 * preparing steps do nothing in fights whose HUD rules have no statistics.
 */
import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { BattleType } from "../battle_const";
import { CLASS_WORDS, FigureBars, figureRows } from "./figure_bars";
import { nameOf } from "./heads";
import { hudRules } from "./hud_rules";

/** The generals' figures while the fight runs. */
@component("BattleStatisticsView")
export class BattleStatisticsView extends BaseView {
  static ins?: BattleStatisticsView;

  @BindView(Button) btnClose!: Button;

  private battleType?: BattleType;
  private bars!: FigureBars;

  override onLoad(): void {
    super.onLoad();
    BattleStatisticsView.ins = this;
    this.bars = new FigureBars(this.node);
    EventManager.Instance.on(EventConfig.BATTLE_SHOW_STATISTICS, this.showOn, this);
    EventManager.Instance.on(EventConfig.BATTLE_HIDE_STATISTICS, this.hide, this);
  }

  /** It listens on while it is hidden: an event brings it back. */
  override onDisable(): void {}

  override onDestroy(): void {
    EventManager.Instance.removeAll(this);
    if (BattleStatisticsView.ins === this) BattleStatisticsView.ins = undefined;
  }

  initBattle(battleType: BattleType): void {
    this.hide();
    this.battleType = battleType;
    this.updateGeneralInfo();
  }

  updateGeneralInfo(): void {
    if (!hudRules(this.battleType).statistics) return;
    for (const { side, fightType, general } of figureRows()) {
      // Labels are found by name, made of the side and the class word; fight types count from 1,
      // so type 1 takes the word at index 0.
      const label = this.node.find(`lbl${side}${CLASS_WORDS[fightType - 1]}`)!;
      label.getComponent(Label)!.text = general ? nameOf(general) : Tools.getFightName(fightType)!;
      // A class without a general shows the name of the class instead, and its row is dimmed to
      // 90.
      label.parent!.opacity = general ? 255 : 90;
    }
  }

  onBattleStart(battleType: BattleType): void {
    if (!hudRules(battleType).statistics) return;
    this.bars.clear();
    // Draws twice a second rather than at each hit; showOn draws at once, so an opened panel need
    // not wait for the next turn.
    this.schedule(this.refresh, 0.5);
  }

  onBattleEnd(): void {
    this.unschedule(this.refresh);
  }

  showOn(): void {
    this.node.active = true;
    this.refresh();
  }

  hide(): void {
    this.node.active = false;
  }

  override onClickHandler(): void {
    playClick();
    // Closing goes through the event and not straight to hide, because BattleUiView listens too
    // and brings its buttons and the height of its foot back.
    EventManager.Instance.emit(EventConfig.BATTLE_HIDE_STATISTICS);
  }

  /**
   * An arrow function in a field keeps this bound and stays the same object, which unschedule
   * needs to find what schedule was given.
   */
  private readonly refresh = (): void => this.bars.draw();
}
