/*
 * Plays one card of a draw from its drop to its lasting shine, or shows it finished when no
 * animation is wanted. A single card runs through drop, flip and burst on its own timers. Several
 * cards report their landing through a shared counter, and the last one emits an event; their flip
 * has to be started from outside through playFlipEft. Timers, tween and effects belong to the card
 * and are ended by stop, both before new data and when the card is disabled.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Skeleton } from "#engine/motion/skeleton";
import { type Tween, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "../general_pto";
import { type DrawnGeneral, drawnGeneral } from "./drawn_general";
import { EDGE_ON, FLIP_SECONDS } from "./flip_timing";

/** A card of a draw: it drops face down, turns over and shines in its general's quality. */
@component("RecuritGeneralItem")
export class RecuritGeneralItem extends ListItem {
  /** The cards of this deal that have landed. */
  static playedCnt = 0;

  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(Label) generalName!: Label;
  @BindView(SpriteExtends) bgCity!: SpriteExtends;
  @BindView(SpriteExtends) imgCity!: SpriteExtends;
  @BindView(SpriteExtends) fightImg!: SpriteExtends;
  @BindView() lblSuipian!: Node;
  @BindView() nodeEft!: Node;
  @BindView() nodeGeneral!: Node;
  @BindView(Skeleton) ske!: Skeleton;
  @BindView(Skeleton) skeYan!: Skeleton;

  private general?: DrawnGeneral;
  private index = 0;
  private drop?: ActionEffect;
  private effects: ActionEffect[] = [];
  private turn?: Tween<Node>;

  updateData(entry: RewardEntry, index: number, animate: boolean): void {
    // A reused card may still be in the middle of its animation; its old timers would otherwise
    // act on the new general.
    this.stop();
    this.index = index;
    this.general = drawnGeneral(entry);
    this.ske.node.active = this.skeYan.node.active = false;
    // A tween that was stopped midway leaves the card narrowed, so the width is restored here.
    this.nodeGeneral.scaleX = 1;
    // With animation the face and the name stay hidden: the flip reveals the face, the burst the
    // name.
    this.nodeGeneral.active = this.generalName.node.active = !!this.general && !animate;
    // The face is drawn even while hidden, so the flip has only to reveal it.
    if (this.general) this.drawFace(this.general);
    if (animate) return;
    this.playShineEft();
    // Without animation every card reports completion by itself, whereas after a flip only the
    // first one does.
    EventManager.Instance.emit(EventConfig.RECRUIT_ANIMATION_COMPLETE);
  }

  private drawFace({ gTmpId, row, fragments }: DrawnGeneral): void {
    this.lblSuipian.active = fragments > 0;
    // With 10 fragments the label reads the general's name followed by 碎片*10; with 0 it is the
    // name alone.
    this.generalName.text = fragments ? `${row.name}碎片*${fragments}` : row.name;
    this.imgCity.loadSpriteFrame(Tools.getCityImgByHome(row.home), UrlConfig.COMMON_ATLAS);
    this.bgCity.loadSpriteFrame(Tools.getCityBgByQuality(row.quality), UrlConfig.QUALITY_ATLAS);
    this.bg.loadSpriteFrame(Tools.getTroopsGenByQuality2(row.quality), UrlConfig.QUALITY_ATLAS);
    this.fightImg.loadSpriteFrame(Tools.getMainFightByType(row.fightType), UrlConfig.ARRAY_ATLAS);
    this.generalImg.loadSpriteFrame(`${UrlConfig.GENERAL_BIG_IMG}/${GeneralPto.getGenResTable(gTmpId)?.onCard}`);
  }

  /** The mode is the number of cards that are dealt: a single one goes on by itself, several wait for each other. */
  playEft(delay: number, mode = 1): void {
    // A single card drops at once and ignores the delay.
    if (mode === 1) this.playDropEft(mode);
    else this.scheduleOnce(() => this.playDropEft(mode), delay);
  }

  playDropEft(mode: number): void {
    if (mode === 1) this.scheduleOnce(() => this.playYan(), 0.1);
    const landed = (): void => {
      AudioManager.ins.playSound(AudioConfig.DRAW_DOWN);
      // The single card rests for 0.4 seconds after landing and then turns without any event.
      if (mode === 1) return this.scheduleOnce(() => this.playFlipEft(), 0.4);
      this.playYan();
      // The counter is shared by all cards and has to stand at 0 when a deal begins. With a mode
      // of 10, the tenth landing makes it 10 and emits the event once.
      if (++RecuritGeneralItem.playedCnt === mode) EventManager.Instance.emit(EventConfig.RECRUIT_ANIMATION_PLAYFLIPEFT);
    };
    this.drop = EffectManager.Instance.showEft("tx_ui_dj_ck2_chuxian_00", 1, landed, EffectType.ACTION, this.nodeEft, true, 0, 0, false);
  }

  playYan(): void {
    this.skeYan.node.active = true;
    this.skeYan.play("animation");
  }

  playFlipEft(): void {
    // The drop effect is kept in a field so that it can be removed here, just as the turning
    // animation takes its place.
    this.drop?.destroy();
    this.ske.node.active = true;
    this.ske.play("dj02");
    this.nodeGeneral.active = !!this.general;
    this.nodeGeneral.scaleX = 0;
    // The face waits at zero width for EDGE_ON, then widens for the rest of FLIP_SECONDS, so both
    // parts together last exactly until the burst.
    this.turn = tween(this.nodeGeneral)
      .delay(EDGE_ON)
      .to(FLIP_SECONDS - EDGE_ON, { scaleX: 1 }, { easing: "backOut" })
      .start();
    // Cards that turn together would each play the sound; the first one plays it for all.
    if (!this.index) this.scheduleOnce(() => AudioManager.ins.playSound(AudioConfig.DRAW_TURN), EDGE_ON / 2);
    this.scheduleOnce(() => this.burst(), FLIP_SECONDS);
  }

  /** A card that is empty, or whose quality has no effect, is through at once. */
  private burst(): void {
    this.playShineEft();
    const end = (): void => {
      this.generalName.node.active = !!this.general;
      // The first card speaks for the whole deal, so listeners hear of the end once.
      if (!this.index) EventManager.Instance.emit(EventConfig.RECRUIT_ANIMATION_COMPLETE);
    };
    const name = this.getQualityTable()?.flipEft;
    if (!name) return end();
    if (this.general?.row.quality === GeneralQuality.RED) AudioManager.ins.playSound(AudioConfig.DRAW_QUA);
    // Kept in the list so that stop can remove the effect if the card is reused before it ends.
    this.effects.push(EffectManager.Instance.showEft(name, 1, end, EffectType.ACTION, this.nodeEft));
  }

  playShineEft(): void {
    const name = this.getQualityTable()?.shineEft;
    if (name) this.effects.push(EffectManager.Instance.showEft(name, 0, null, EffectType.ACTION, this.nodeEft));
  }

  getQualityTable() {
    // An empty card has no quality row, and both effects are then left out.
    return this.general && TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, this.general.row.quality);
  }

  private stop(): void {
    // Timers go first, so none can start a new effect after the cleanup.
    this.unscheduleAll();
    this.turn?.stop();
    this.drop?.destroy();
    // splice(0) empties the list while handing over its effects, so a second stop does not destroy
    // them again.
    for (const effect of this.effects.splice(0)) effect.destroy();
  }

  override onDisable(): void {
    this.stop();
  }
}
