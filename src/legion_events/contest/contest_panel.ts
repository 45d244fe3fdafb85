/*
 * Keeps the contest's panels up to date while they are enabled and opens the dialogs behind their
 * buttons. A change of the legion status calls the subclass's `initView`, which draws the panel
 * with the help of `showRound`. Listeners and red dot callbacks last from enabling to disabling,
 * so a subclass has to set up its own again each time it is enabled.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LegionBattlePto } from "../legion_battle_pto";
import { LegionBattleLegionItem } from "./legion_battle_legion_item";

/** What the two panels of the contest's screen share: the legions' cards, round and time, and the ways to the dialogs. */
export abstract class ContestPanel extends BaseComponent {
  @BindView(LegionBattleLegionItem) legionSelf!: LegionBattleLegionItem;
  @BindView(LegionBattleLegionItem) legionEnemy!: LegionBattleLegionItem;
  @BindView() imgVs!: Node;
  @BindView(Label) lblStatusTips!: Label;
  @BindView(Label) lblTurn!: Label;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnFightInfo!: Button;
  @BindView(Button) btnFightReport!: Button;
  @BindView(Button) btnFightResult!: Button;

  /**
   * Runs again at each status event, so it must be able to draw over an earlier state.
   */
  abstract initView(): void;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_LEGION_STATUS, this.initView, this);
  }

  /**
   * Also removes what a subclass has registered with itself as the target, so subclasses need no
   * clean-up of their own for events.
   */
  override onDisable(): void {
    EventManager.Instance.removeAll(this);
    this.redDic?.clear();
  }

  /** Until the panel is disabled. */
  protected follow(path: string, key: string, mark: Node): void {
    // The callback reads the dot's state afresh and returns what it has set on the mark.
    this.setRedCb(path, key, () => (mark.active = RedDotManager.Instance.isRedDot(path)));
  }

  protected showRound(): void {
    this.lblTurn.text = `第${LegionBattlePto.getTurnStr()}轮`;
    // Only in the second round is there a finished one to look back on.
    this.btnFightResult.node.active = LegionBattlePto.getTurn() === 2;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const dialogs = new Map<Button, ViewEntry>([
      [this.btnReward, ViewConfig.LEGION_BATTLE_REWARD],
      [this.btnFightInfo, ViewConfig.LEGION_BATTLE_INFO],
      [this.btnFightReport, ViewConfig.LEGION_BATTLE_REPORT],
      [this.btnFightResult, ViewConfig.LEGION_BATTLE_RESULT],
    ]);
    // A button outside the map would pass undefined on to `showView`, so a subclass with more
    // buttons has to handle those before calling this.
    void ViewManager.Instance.showView(dialogs.get(button)!);
  }
}
