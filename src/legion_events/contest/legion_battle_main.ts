/*
 * Switches one frame between two panels and redraws the one it shows. Opening asks the server for
 * the overview and at once draws what LegionBattlePto already holds; LEGION_BATTLE_VIEW_CHANGE
 * makes it choose again. The choice rests on isUnderway alone, and the panel that isn't chosen is
 * taken out of the tree.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { LegionBattlePto } from "../legion_battle_pto";
import { LegionBattleFight } from "./legion_battle_fight";
import { LegionBattleView } from "./legion_battle_view";
import { isUnderway } from "./looks";

/** The contest's screen. Its frame holds the fight panel while the legion fights an opponent, and else the overview. */
@component("LegionBattleMain")
export class LegionBattleMain extends FramedView {
  @BindView(LegionBattleView) pnlView!: LegionBattleView;
  @BindView(LegionBattleFight) pnlFight!: LegionBattleFight;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnClose!: Button;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_VIEW_CHANGE, this.changeView, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    LegionBattlePto.rpc_server_legion_battle_overview();
    this.bgCommon.setTitle("军团竞赛");
    this.showView();
  }

  changeView(): void {
    this.showView();
  }

  showView(): void {
    // LegionBattleView.initView emits the change event when isUnderway holds. The same test picks
    // pnlFight here, so the two don't call each other without end.
    const [shown, other] = isUnderway() ? [this.pnlFight, this.pnlView] : [this.pnlView, this.pnlFight];
    other.node.active = false;
    // Takes the old panel out before the frame gets the new one; the field still holds it, so it
    // can come back later.
    other.node.removeFromParent();
    this.bgCommon.setContent(shown.node);
    shown.node.active = true;
    shown.initView();
  }

  override onClickHandler(button: Button): void {
    playClick();
    // Any button but btnClose opens the LEGION_BATTLE text.
    if (button === this.btnClose) this.closeView();
    else void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.LEGION_BATTLE);
  }

  /** The panel that is out of the tree doesn't end with it. */
  override onDestroy(): void {
    for (const { node } of [this.pnlView, this.pnlFight]) node.destroy();
  }
}
