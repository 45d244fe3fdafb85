/*
 * Shows the generals' figures of the finished fight, with a portrait beside each row. A result
 * panel fills it through `ins` by calling `showOverResult`; closing only emits an event, and the
 * view doesn't hide itself here.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { FigureBars, figureRows } from "../hud/figure_bars";
import { BattleStatGeneralItem } from "./result_cards";

/** The generals' figures after the fight. */
@component("BattleOverStatView")
export class BattleOverStatView extends BaseView {
  static ins?: BattleOverStatView;

  @BindView() winNode!: Node;
  @BindView() loseNode!: Node;
  @BindView() mask!: Node;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnTips!: Button;

  /**
   * Made in `onLoad`, where `ins` is set too, so a caller that comes through `ins` finds it ready.
   */
  private bars!: FigureBars;

  override onLoad(): void {
    super.onLoad();
    BattleOverStatView.ins = this;
    this.bars = new FigureBars(this.node);
    this.mask.on(TouchEvent.END, this.hideView, this);
  }

  override onDestroy(): void {
    if (BattleOverStatView.ins === this) BattleOverStatView.ins = undefined;
  }

  showOverResult(won: boolean): void {
    this.winNode.active = won;
    this.loseNode.active = !won;
    this.updateGeneralInfo();
    this.updateStatistics();
  }

  hideView(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_HIDE_OVER_STATISTICS);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.hideView();
    else void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.BATTLE_STATISC);
  }

  private updateGeneralInfo(): void {
    for (const { side, fightType, general } of figureRows()) {
      // For side `Atk` the name is `genAtk` followed by the fight type. The prefab builds its
      // nodes by the same pattern, so both must change together.
      const slot = this.node.find(`gen${side}${fightType}`)!;
      slot.active = !!general;
      // An empty place keeps its row, dimmed to 90 of 255, or about a third. The 255 restores a
      // row that an earlier fight left dim.
      slot.parent!.opacity = general ? 255 : 90;
      if (general) slot.getComponent(BattleStatGeneralItem)!.showGeneralInfo(general.gid, general.quality, general.name);
    }
  }

  private updateStatistics(): void {
    this.bars.clear();
    this.bars.draw();
  }
}
