/*
 * Runs the display before a fight: show lays it out by the HUD rules, showSeconds updates the
 * chosen countdown label, playVersus starts the clash of the two cards and hide ends it all. The
 * display has two forms, "panel" and "versus", and any other value leaves just the disc with the
 * seconds. show must come before playVersus, because it decides whether the cards are active at
 * all.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Animation, AnimationEvent } from "#engine/motion/animation";
import { Particles, restartParticles } from "#engine/motion/particles";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { FightSide } from "../game_obj_const";
import { BattleUserInfo } from "./battle_user_info";
import type { HudRules } from "./hud_rules";

/** What stands on the map until the first drop: who fights whom, and how long the player may still look. */
@component("BattleIntro")
export class BattleIntro extends BaseComponent {
  @BindView(Label) lblViewTime!: Label;
  @BindView(Label) lblViewTime2!: Label;
  @BindView() timeView!: Node;
  @BindView() timeViewTips!: Node;
  @BindView(SpriteExtends) timeBg!: SpriteExtends;
  @BindView() timeDisc!: Node;
  @BindView(Animation) infoView!: Animation;
  @BindView(BattleUserInfo) userInfo!: BattleUserInfo;
  @BindView(BattleUserInfo) enemyInfo!: BattleUserInfo;
  @BindView() vsEffect!: Node;

  private countdown!: Label;
  private flash!: Animation;

  override onLoad(): void {
    // A default, so that showSeconds has a label to write to even before show has chosen one.
    this.countdown = this.lblViewTime;
    this.flash = this.vsEffect.getComponentInChildren(Animation)!;
    this.flash.events.on(AnimationEvent.FINISHED, () => restartParticles(this.vsEffect));
  }

  /** A defender has nothing to prepare: the seconds stand alone. */
  show({ intro, secondLabel }: HudRules, defends: boolean): void {
    this.node.active = true;
    // Later calls of showSeconds write to this label alone; the other one is hidden by the loop
    // below.
    this.countdown = secondLabel ? this.lblViewTime2 : this.lblViewTime;
    for (const label of [this.lblViewTime, this.lblViewTime2]) {
      label.text = "0";
      label.node.active = label === this.countdown;
    }
    this.timeView.active = intro === "panel";
    this.timeDisc.active = intro !== "panel";
    this.timeViewTips.active = !defends;
    // Beside the tips the seconds move to 86; with the tips hidden, or without the panel, they sit
    // at 0.
    this.countdown.node.x = intro === "panel" && !defends ? 86 : 0;
    if (defends) {
      this.timeBg.loadSpriteFrame("btn_common_tab11", UrlConfig.COMMON_ATLAS);
      this.timeBg.node.setSize(148, 88);
    }
    this.vsEffect.active = false;
    this.infoView.node.active = intro === "versus";
    if (intro !== "versus") return;
    this.userInfo.show(FightSide.SideAttack);
    this.enemyInfo.show(FightSide.SideDefence);
  }

  showSeconds(seconds: number): void {
    this.countdown.text = String(seconds);
  }

  hide(): void {
    // Drops the half-second callback of playVersus, which would otherwise still switch the effect
    // on after the display has gone.
    this.unscheduleAll();
    this.node.active = false;
  }

  /** The cards come in and clash, once they can be seen. */
  playVersus(): void {
    // The cards are active only in the "versus" form, so this call does nothing in other fights or
    // after hide.
    if (!this.infoView.node.activeInHierarchy) return;
    this.infoView.play("newAnimation");
    this.scheduleOnce(() => {
      this.vsEffect.active = true;
      // Particles stay still until the flash has finished; the listener set in onLoad then
      // restarts them.
      this.vsEffect.getComponentInChildren(Particles)!.stop();
      this.flash.play();
    }, 0.5);
  }
}
