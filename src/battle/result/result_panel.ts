/*
 * Draws the result of a fight from its stars, generals, rewards and extra figures, and handles the
 * presses that follow. `present` is the single way in: it picks the parts by battle type, lays
 * them out, and ends with the buttons, whose texts, cost and countdown come from the battle's
 * mode. A press, a shortcut or the end of the countdown then leads to `leave` or `goOn` of the
 * subclass. `battleType` has to be set before `present`, because the parts and the later presses
 * all read it.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button, ButtonEvent } from "#engine/input/button";
import { stopTweens, tween } from "#engine/motion/tween";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { GuideManager } from "#missions/guides/guide_manager";
import { BattleType } from "../battle_const";
import { battleMode, type ResultButtons } from "../battle_modes";
import { hudRules } from "../hud/hud_rules";
import type { OverGeneral } from "../objects/battle_object_layer";
import type { BattleResult, BattleResultExt } from "../schema";
import { jumpLock, showJump } from "./jumps";
import { playVerdict, ResultBanner } from "./result_banner";
import { presentButtons } from "./result_buttons";
import { BattleOverAvter, BattleOverGeneralItem } from "./result_cards";
import { ResultRewards } from "./result_rewards";

/** The panel's height, and how far the rewards rise where no cards stand above them. */
const HEIGHT = 482;
/**
 * A boss fight shows no generals, so its band is shorter and the rewards move up into their place.
 */
const BOSS_HEIGHT = 388;
const BOSS_RISE = 95;
/**
 * From the lower edge of the last part down to the row of buttons.
 */
const BUTTONS_BELOW = 86;

/** The result of a fight, played or skipped. Subclasses say where its buttons lead. */
export abstract class ResultPanel extends BaseView {
  @BindView(ResultBanner) banner!: ResultBanner;
  @BindView(ResultRewards) rewards!: ResultRewards;
  @BindView() imgPanel!: Node;
  @BindView() nodeGeneral!: Node;
  @BindView() bossLa!: Node;
  @BindView(Label) attackNum!: Label;
  @BindView() yizhuResult!: Node;
  @BindView() winLines!: Node;
  @BindView() loseLine!: Node;
  @BindView(Label) lblGetScore!: Label;
  @BindView(Label) lblTotalHurt!: Label;
  @BindView() nodePvp!: Node;
  @BindView(BattleOverAvter) avterMine!: BattleOverAvter;
  @BindView(BattleOverAvter) avterTarget!: BattleOverAvter;
  @BindView() loseGo!: Node;
  @BindView() goNode!: Node;
  @BindView() rowButtons!: Node;
  @BindView(Button) btnExit!: Button;
  @BindView(Label) exitLabel!: Label;
  @BindView(Button) btnNext!: Button;
  @BindView(Label) nextLabel!: Label;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Label) nextTime!: Label;
  @BindView(Button) btnStat!: Button;
  /**
   * Must be set before a result with generals is presented, since `showGenerals` uses it without a
   * check.
   */
  generalInfoPrefab: PrefabAsset | null = null;

  protected battleType?: BattleType;
  private secondsLeft = 0;

  /** With a jump when the player wants to grow stronger there. */
  protected abstract leave(goId?: number): void;
  /**
   * Called by a confirmed press or by the countdown, and unlike `leave` not followed by `resetAll`
   * here.
   */
  protected abstract goOn(): void;

  override onLoad(): void {
    super.onLoad();
    // The index links an icon to the entry of `shortcuts` at the same place, so the children's
    // order matters.
    for (const [index, icon] of this.goNode.children.entries()) icon.on(ButtonEvent.CLICK, () => this.onShortcut(index));
  }

  /**
   * Stops what still moves before hiding the panel. The buttons stay transparent until
   * `presentButtons` fades them in again.
   */
  resetAll(): void {
    this.stopCountdown();
    this.banner.reset();
    this.rewards.reset();
    this.nodeGeneral.destroyAllChildren();
    for (const { node } of [this.btnExit, this.btnNext]) {
      stopTweens(node);
      node.opacity = 0;
    }
    this.node.active = false;
  }

  override onClickHandler(button: Button): void {
    // Stops for each button, even when the mode then refuses the next fight, so the player isn't
    // carried off after having acted.
    this.stopCountdown();
    // Without a click sound here, as `confirmNext` plays it only if the press is accepted.
    if (button === this.btnNext) return this.confirmNext();
    playClick();
    if (button === this.btnStat) return EventManager.Instance.emit(EventConfig.BATTLE_SHOW_OVER_STATISTICS);
    this.leave();
    this.resetAll();
  }

  /** Returns whether the fight counts as won. */
  protected present(
    result: BattleResult,
    generals: readonly OverGeneral[],
    ext: BattleResultExt,
    rewards: readonly RewardEntry[],
  ): boolean {
    const type = this.battleType;
    const mode = battleMode(type);
    // The buttons may still be locked from the countdown of an earlier result.
    this.node.active = this.btnExit.interactable = this.btnNext.interactable = true;
    this.stopCountdown();
    GuideManager.ins.firstFightExit();
    // One star is enough unless the mode asks for another number. A mode that asks for 0 counts
    // each fight as won.
    const won = result.star >= (mode.starsToWin?.() ?? 1);
    if (type === BattleType.PvPSiege) this.banner.showShields(result);
    else this.banner.showBanner(won);
    playVerdict(won);
    this.rewards.show(rewards);

    const boss = hudRules(type).boss === "damage";
    this.bossLa.active = boss;
    this.attackNum.text = this.lblTotalHurt.text = Tools.getNumberSimplify(ext.totalDamage ?? 0);
    this.imgPanel.height = boss ? BOSS_HEIGHT : HEIGHT;
    this.rewards.node.y = boss ? BOSS_RISE : 0;
    this.yizhuResult.active = type === BattleType.FightAlien;
    this.winLines.active = won;
    this.loseLine.active = !won;
    this.lblGetScore.text = `+${ext.totalAddScore ?? 0}`;
    // Has to come before `showGenerals`, which reads `nodePvp.active` to leave out the cards where
    // the players' scores take their place.
    this.showScores();
    this.showGenerals(boss || this.nodePvp.active ? [] : generals);
    this.showShortcuts(!won && (type === BattleType.PvEUnify || type === BattleType.Trial_MJ));

    // Relies on the visibility set above. These parts hang from their upper edge, so `y` less the
    // height is the lower one: a band at 241 with a height of 482 puts the buttons at 241 - 482 -
    // 86 = -327.
    const last = [this.loseGo, this.yizhuResult].find(({ active }) => active) ?? this.imgPanel;
    this.rowButtons.y = last.y - last.height - BUTTONS_BELOW;
    // A mode without `buttons` gets just the exit with its usual text.
    this.showButtons(mode.buttons?.({ won, result, ext }) ?? {});
    return won;
  }

  private showGenerals(generals: readonly OverGeneral[]): void {
    this.nodeGeneral.destroyAllChildren();
    // A gid of 0 is an empty place. Filtering before counting keeps the remaining cards centred:
    // four of them stand at -1.5, -0.5, 0.5 and 1.5 widths.
    const shown = generals.filter(({ gid }) => gid > 0);
    for (const [index, general] of shown.entries()) {
      const card = this.nodeGeneral.addChild(instantiate(this.generalInfoPrefab!));
      card.x = (index - (shown.length - 1) / 2) * card.width;
      card.getComponent(BattleOverGeneralItem)!.showGeneralInfo(general);
      // A turn to its edge and back.
      tween(card).to(0.5, { scaleX: 0 }, { easing: "sineIn" }).to(0.5, { scaleX: 1 }, { easing: "sineOut" }).start();
    }
  }

  /**
   * Only a drill has scores. With fewer than two sides the card left over is hidden.
   */
  private showScores(): void {
    this.nodePvp.active = this.battleType === BattleType.Maneuver;
    if (!this.nodePvp.active) return;
    const sides = battleMode(this.battleType).scores?.() ?? [];
    for (const [index, card] of [this.avterMine, this.avterTarget].entries()) {
      const side = sides[index];
      card.node.active = !!side;
      if (!side) continue;
      const { name, avatar, avaFrame, total, delta } = side;
      // A delta of 12 becomes a green (+12), 0 a red (0) and -5 a red (-5), which brings its own
      // sign.
      const progress = `${total}<color=${delta > 0 ? "#00ff00" : "#ff0000"}>(${delta > 0 ? "+" : ""}${delta})</color>`;
      card.setItemData({ avter: avatar, avaFrame, name, imgIcon: ["btn_Practicing_challenge01", UrlConfig.PRACTICING], progress });
    }
  }

  /**
   * Empty when the table or its entry is missing, which hides the icons.
   */
  private get shortcuts(): readonly number[] {
    return TableManager.Instance.getTable(TableConfig.INFO_BATTLE_MISC, 1)?.fail_go ?? [];
  }

  private showShortcuts(shown: boolean): void {
    this.loseGo.active = shown;
    if (!shown) return;
    for (const [index, node] of this.goNode.children.entries()) {
      const id = this.shortcuts[index];
      node.active = !!id;
      if (!id) continue;
      const icon = node.getComponentInChildren(SpriteExtends)!;
      showJump(id, icon, node.getComponentInChildren(Label)!);
      // A locked shortcut turns grey but can still be pressed, so that the press can tell what is
      // lacking.
      icon.gray = !!jumpLock(id);
    }
  }

  private onShortcut(index: number): void {
    const id = this.shortcuts[index]!;
    // Asked again at the press instead of trusting the grey icon. A locked one leaves the panel
    // and its countdown as they are.
    const lock = jumpLock(id);
    if (lock) return TipsManager.Instance.showTips(lock);
    playClick();
    this.leave(id);
    this.resetAll();
  }

  /**
   * `exit` has three cases: left out it gives the usual text, a string replaces that text, and
   * false hides the button.
   */
  private showButtons({ next, exit = "退 出" }: ResultButtons): void {
    this.btnExit.node.active = exit !== false;
    this.exitLabel.text = exit || "";
    this.btnNext.node.active = !!next;
    this.nextLabel.text = next?.text ?? "";
    this.nodeCost.active = !!next?.cost;
    if (next?.cost) {
      this.iconCost.loadSmallIcon(next.cost[0]);
      this.lblCost.text = String(next.cost[1]);
    }
    // A countdown of 0 counts as none.
    if (next?.countdown) this.startCountdown(next.countdown);
    // Needs the visibility from above, because it decides between side by side and the middle.
    presentButtons(this.btnExit, this.btnNext, 2);
    for (const { node } of [this.btnExit, this.btnNext])
      if (node.active) EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, node);
  }

  private confirmNext(): void {
    // The mode may keep this and call it after a question. By then the panel can be closed or
    // destroyed, and the fight must not start.
    const go = (): void => {
      if (this.isValid && this.node.active) this.goOn();
    };
    // Without a rule of its own a mode goes on at once. That returns undefined, which isn't a
    // refusal, so the click sounds.
    const { confirmNext = (next) => next() } = battleMode(this.battleType);
    if (confirmNext(go) !== false) playClick();
  }

  private startCountdown(seconds: number): void {
    this.nextTime.node.active = true;
    this.showSeconds(seconds);
    this.schedule(this.tick, 1);
  }

  /**
   * Harmless when nothing is running, so `present` and `resetAll` call it without asking.
   */
  private stopCountdown(): void {
    this.unschedule(this.tick);
    this.nextTime.node.active = false;
  }

  private showSeconds(seconds: number): void {
    this.secondsLeft = seconds;
    this.nextTime.text = `${seconds}秒后自动挑战`;
  }

  /**
   * An arrow function in a field, so that `schedule` and `unschedule` get the same function and
   * `this` stays the panel. From 5 it shows 4, 3, 2, 1 and 0, and goes on at the fifth call.
   */
  private readonly tick = (): void => {
    this.showSeconds(this.secondsLeft - 1);
    if (this.secondsLeft > 0) return;
    this.unschedule(this.tick);
    // A next fight that can't be had must not lock the player in.
    this.btnExit.interactable = this.btnNext.interactable = false;
    // Scheduled before `goOn`, so the unlocking doesn't depend on what that does.
    this.scheduleOnce(() => (this.btnExit.interactable = this.btnNext.interactable = true), 3);
    this.goOn();
  };
}
