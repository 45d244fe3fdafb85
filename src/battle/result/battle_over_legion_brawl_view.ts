/*
 * Shows how a fight of the legions' brawl ended: the verdict, both players and the points won.
 * `onLoad` publishes the panel as `ins` and makes a tap on the mask close it, `showBattleResult`
 * fills and shows it, and `resetAll` hides it again. Closing tells the rest of the game by an
 * event and keeps the panel for another fight.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { BattleType } from "../battle_const";
import { battleMode } from "../battle_modes";
import { showPlayerHead } from "../hud/heads";
import type { OverGeneral } from "../objects/battle_object_layer";
import type { BattleResult, BattleResultExt } from "../schema";
import { BattleOverStatView } from "./battle_over_stat_view";
import { playVerdict, ResultBanner } from "./result_banner";
import { signed } from "./result_rewards";

/** The jump to the brawl's screen. */
const BRAWL = 34;

/** The panel that closes a fight of the legions' brawl. */
@component("BattleOverLegionBrawlView")
export class BattleOverLegionBrawlView extends BaseView {
  static ins?: BattleOverLegionBrawlView;

  @BindView() mask!: Node;
  @BindView(ResultBanner) banner!: ResultBanner;
  @BindView(SpriteExtends) myHeadImg!: SpriteExtends;
  @BindView(SpriteExtends) myFrame!: SpriteExtends;
  @BindView(Label) lblMyName!: Label;
  @BindView(SpriteExtends) enemyHeadImg!: SpriteExtends;
  @BindView(SpriteExtends) enemyFrame!: SpriteExtends;
  @BindView(Label) lblEnemyName!: Label;
  @BindView(SpriteExtends) imgFight!: SpriteExtends;
  @BindView(RichText) lblScore!: RichText;
  @BindView(RichText) lblTotalScore!: RichText;
  @BindView(Button) btnStat!: Button;

  override onLoad(): void {
    super.onLoad();
    BattleOverLegionBrawlView.ins = this;
    this.mask.on(TouchEvent.END, this.onClose, this);
  }

  override onDestroy(): void {
    // Another panel may have loaded and taken `ins` before this one is destroyed; clearing it
    // without the test would lose the newer one.
    if (BattleOverLegionBrawlView.ins === this) BattleOverLegionBrawlView.ins = undefined;
  }

  initBattle(_battleType: BattleType): void {
    this.resetAll();
  }

  /** Without the mask it only shows, as inside the dialog of a skipped fight. */
  showBattleResult({ star }: BattleResult, _generals?: OverGeneral[], _ext?: BattleResultExt, showMask = true): void {
    this.node.active = true;
    // The mask carries the tap that closes the panel, so without it the surrounding dialog has to
    // offer the way out.
    this.mask.active = this.btnStat.node.active = showMask;
    this.imgFight.loadSpriteFrame("txt_brawling_fight", UrlConfig.LEGION_BRAWL_ATLAS);
    // Three stars or more win; two already count as a defeat for the banner, the verdict and the
    // statistics.
    const won = star >= 3;
    this.banner.showBanner(won);
    playVerdict(won);
    // The player's own entry comes first, then the enemy's. A mode without `scores` yields an
    // empty list, which leaves both undefined, and the names and score lines below are then
    // emptied.
    const [mine, enemy] = battleMode(BattleType.LegionBrawl).scores?.() ?? [];
    showPlayerHead(this.myHeadImg, this.myFrame, mine);
    showPlayerHead(this.enemyHeadImg, this.enemyFrame, enemy);
    this.lblMyName.text = mine?.name ?? "";
    this.lblEnemyName.text = enemy?.name ?? "";
    this.lblScore.text = mine ? `积分<color=#54a359>${signed(mine.delta)}</color>` : "";
    this.lblTotalScore.text = mine ? `累计积分<color=#54a359>${signed(mine.total)}</color>` : "";
    // The statistics are filled only when their button is shown, and skipped when that view isn't
    // loaded.
    if (showMask) BattleOverStatView.ins?.showOverResult(won);
  }

  resetAll(): void {
    this.banner.reset();
    this.node.active = false;
  }

  onClose(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_EXIT, true, false, BRAWL);
    this.resetAll();
    playClick();
  }

  /**
   * `btnStat` is the only button bound here, so the handler doesn't ask which one was tapped; a
   * second button would need a test.
   */
  override onClickHandler(): void {
    playClick();
    EventManager.Instance.emit(EventConfig.BATTLE_SHOW_OVER_STATISTICS);
  }
}
