/*
 * Shows the short result of a skipped fight: a banner or shields, then either rewards or advice on
 * growing stronger. `initView` stores the battle type first, since the layout, the buttons and the
 * mode's own hooks all depend on it. Each advice is a list cell that jumps to another screen and
 * closes this view when the jump succeeds.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { NodeUtils } from "#core/views/node_utils";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BattleType, starsToWinSkipped } from "../battle_const";
import { battleMode } from "../battle_modes";
import { GamePto } from "../flow/game_pto";
import type { BattleResult } from "../schema";
import { jumpLock, showJump } from "./jumps";
import { playVerdict, ResultBanner } from "./result_banner";
import { presentButtons } from "./result_buttons";
import { ResultRewards } from "./result_rewards";

/** The jumps to where a player grows stronger. */
const funcList = [23, 24, 6, 21, 22];
/** Seconds. */
const REST = 2;

/** A way to grow stronger. */
@component("BattleSkipFightOverItem")
export class BattleSkipFightOverItem extends ListItem {
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) lblDesc!: Label;
  @BindView(Button) btnGo!: Button;

  private jumpId = 0;

  updateData(jumpId: number): void {
    this.jumpId = jumpId;
    showJump(jumpId, this.imgIcon, this.lblDesc);
    // This only greys the button. The click handler doesn't test the lock itself but relies on
    // what `gotoView` answers.
    NodeUtils.setGray(this.btnGo.node, !!jumpLock(jumpId));
  }

  override onClickHandler(): void {
    // A jump that fails leaves the result open, so the player can choose another.
    if (JumpViewUtils.gotoView(this.jumpId)) ViewManager.Instance.closeView(ViewConfig.SKIP_FIGHT_OVER);
    playClick();
  }
}

/** The short result of a fight that the server has decided at once. */
@component("BattleSkipFightOverView")
export class BattleSkipFightOverView extends BaseView {
  @BindView(ResultBanner) banner!: ResultBanner;
  @BindView(ResultRewards) rewards!: ResultRewards;
  @BindView() imgPanel!: Node;
  @BindView(List) listFunc!: List;
  @BindView() lblLose!: Node;
  @BindView(Label) lblMineTips!: Label;
  @BindView() rowButtons!: Node;
  @BindView(Button) btnExit!: Button;
  @BindView(Button) btnNext!: Button;

  private battleType?: BattleType;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, result: BattleResult): void {
    super.initView(viewInfo, result);
    this.initBattle(result.battleType);
    this.showBattleResult(result);
    battleMode(this.battleType).onSkipShown?.();
  }

  override onClickHandler(button: Button): void {
    playClick();
    // Fighting again returns before `closeView`, so this handler leaves the view open.
    if (button === this.btnNext) return this.fightAgain();
    if (this.battleType === BattleType.DUNGEON_MONSTER) EventManager.Instance.emit(EventConfig.DUNGEON_SKIP_BATTLE);
    this.closeView();
  }

  /** It spends a try, and the battle's cover takes a moment to come. */
  private fightAgain(): void {
    // The button rests for two seconds, so that a double tap doesn't spend two tries. A mode
    // without `fightSkippedAgain` does nothing here.
    this.btnNext.interactable = false;
    this.scheduleOnce(() => (this.btnNext.interactable = true), REST);
    battleMode(this.battleType).fightSkippedAgain?.();
  }

  private initBattle(battleType: BattleType): void {
    this.battleType = battleType;
  }

  private showBattleResult(result: BattleResult): void {
    const type = this.battleType;
    const mine = type === BattleType.Mine;
    const dungeon = type === BattleType.DUNGEON_MONSTER || type === BattleType.DUNGEON_PLAYER;
    // A siege shows shields drawn from the whole result, where other modes show a plain banner of
    // victory or defeat.
    if (type === BattleType.PvPSiege) this.banner.showShields(result);
    else this.banner.showBanner(result.star >= starsToWinSkipped(result.battleType));
    // This threshold is separate from the banner's. One star is enough, except in `PvEUnify`,
    // where the mode may set its own number and 1 is the fallback. It decides the sound, the
    // rewards and the layout.
    const earned = result.star >= (type === BattleType.PvEUnify ? (battleMode(type).starsToWin?.() ?? 1) : 1);
    playVerdict(earned);

    if (earned && !mine) this.rewards.show(GamePto.getResultItems());
    else this.rewards.reset();
    this.lblMineTips.node.active = mine;
    this.lblMineTips.text = earned ? "成功驱逐抢夺者" : "未能驱逐抢夺者";
    // Advice goes with a defeat outside mines and dungeons. A mine has its own line of text in
    // either case, and a lost dungeon fight shows `lblBeaten` instead.
    const advises = !earned && !mine && !dungeon;
    this.btnNext.node.active = this.lblLose.active = this.listFunc.node.active = advises;
    // The renderer is set before the count, so that cells made for the new count can already be
    // filled. The count equals the length of `funcList`, which keeps the index in range.
    this.listFunc.onRender = (cell, index) => cell.getComponent(BattleSkipFightOverItem)!.updateData(funcList[index]!);
    this.listFunc.count = advises ? funcList.length : 0;
    this.node.find("lblBeaten")!.active = !earned && dungeon;

    // Buttons and panel both change by 224 between the two layouts (316 to 540, 390 to 614), so
    // adjust them together.
    this.rowButtons.y = earned ? -316 : -540;
    this.imgPanel.height = earned ? 390 : 614;
    // Both buttons stay off until `presentButtons` hands each one to the callback, which turns it
    // on.
    this.btnExit.interactable = this.btnNext.interactable = false;
    presentButtons(this.btnExit, this.btnNext, 1, (button) => (button.interactable = true));
  }
}
