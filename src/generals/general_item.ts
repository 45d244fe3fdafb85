/*
 * Draws one line-up card and keeps it current. updateData is the way in: it stores the record,
 * class and owner, then redraws portrait, mist, name, stars and marks. For the player's own cards,
 * team events bring in a new general through updateData again, and force events play the gain
 * animation. The class counts from 1 and also picks the slot in the team and in the list of force
 * changes, both of which count from 0.
 */
import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ListItem } from "#core/widgets/list_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getInt64 } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { GeneralFightType, GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { Skeleton } from "#engine/motion/skeleton";
import { drawStars } from "#items/icons/star_row";
import type { ForceDelta } from "#player/power/schema";
import { GeneralTap } from "./general_const";
import { GeneralPto } from "./general_pto";
import { centrePortrait, playRise, showPortrait } from "./portrait";
import type { GeneralLookRecord } from "./schema";

/** The large card of a general in a line-up: the player's own leads to the generals' screen, another one's shows name and stars. */
@component("GeneralItem")
export class GeneralItem extends ListItem {
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) imgGeneral!: SpriteExtends;
  @BindView(SpineExtends) spineGeneral!: SpineExtends;
  @BindView(SpriteExtends) imgClass!: SpriteExtends;
  @BindView(SpriteExtends) imgCamp!: SpriteExtends;
  @BindView() nodeName!: Node;
  @BindView(SpriteExtends) imgNameFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView() starNode!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView() red!: Node;
  /** Shows what a promotion has given. */
  @BindView() nodeGain!: Node;
  @BindView(Label) lblGain!: Label;
  @BindView(Skeleton) spineGain!: Skeleton;

  private info?: GeneralLookRecord;
  private fightType = 1;
  /**
   * Own cards can be clicked, carry red marks and react to events; cards of others only show data.
   */
  private isSelf = true;
  /** The camp whose mist drifts behind the general; 0 for none. */
  private mistOf = 0;

  /**
   * Listens from load to destruction and not only while enabled, so a hidden card still picks up a
   * changed team. onForceUp checks visibility for itself.
   */
  override onLoad(): void {
    super.onLoad();
    EventManager.Instance.on(EventConfig.GEN_FORCE_UP, this.onForceUp, this);
    EventManager.Instance.on(EventConfig.GENERAL_UPDATE, this.onTeamUpdate, this);
  }
  /**
   * Drops every listener registered with this card as its target, so that no event reaches a
   * destroyed card.
   */
  override onDestroy(): void {
    super.onDestroy();
    EventManager.Instance.removeAll(this);
  }

  /**
   * Can be called again on the same card, for another general or an empty slot, so what an earlier
   * call showed has to be replaced or hidden.
   */
  updateData(info: GeneralLookRecord, fightType: number, isSelf = true): void {
    this.info = info;
    this.fightType = fightType;
    this.isSelf = isSelf;
    this.showRed();
    this.imgClass.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    // An empty gid means an empty slot: there is no row, the class icon stays, and the quality
    // image turns into the plain frame.
    const row = info.gid ? GeneralPto.getGenTable(info.gTmpId) : undefined;
    // The click area and the name plate exclude each other: the first is for own cards, the second
    // for cards of others, and an empty slot shows neither.
    this.btnClick.node.active = isSelf && !!row;
    this.nodeName.active = !isSelf && !!row;
    this.imgQuality.loadSpriteFrame(row ? `bg_hero_0${row.home}` : "frame_array_01", UrlConfig.ARRAY_ATLAS);
    this.imgCamp.loadSpriteFrame(row && Tools.getMainCityImg(row.home), UrlConfig.ARRAY_ATLAS);
    showPortrait(this.imgGeneral, this.spineGeneral, row ? info.gTmpId : 0);
    if (row) centrePortrait(this.imgGeneral, this.spineGeneral, info.gTmpId);
    // Only orange quality and above gets the mist; 0 also clears the one left by the previous
    // general.
    this.showMist(row && row.quality >= GeneralQuality.ORANGE ? row.home : 0);
    if (!row) return;
    this.imgNameFrame.loadSpriteFrame(Tools.getWarBgByQua(row.quality), UrlConfig.QUALITY_ATLAS);
    // A name in the record wins over the template's name.
    this.lblName.text = info.name || row.name;
    this.starNode.active = info.star > 0;
    if (info.star > 0) drawStars(this.starNode, info.star);
  }

  private showMist(camp: number): void {
    // The same camp keeps the running effect, so redrawing a card does not start the mist again.
    if (camp === this.mistOf) return;
    this.mistOf = camp;
    if (camp) EffectManager.Instance.showEft(`tx_ui_wj_daiji_shuimo_0${camp}`, 0, null, EffectType.ACTION, this.imgQuality.node);
    else EffectManager.Instance.checkAndDelete(this.imgQuality.node);
  }

  /** The marks of the class; the first card also carries those of the bag, the bonds, the codex and the exchange. */
  private showRed(): void {
    // Turned off first, so a card that now shows another player's general does not keep an old
    // mark.
    this.red.active = false;
    if (!this.isSelf) return;
    const { GENERAL_TEAM, GENERAL_BAG, GENERAL_COLLECT, ATLAS, GENERAL_CONVERT } = RedDotConfig;
    // The shield card is the one that carries the marks shared by all classes.
    const shared = this.fightType === GeneralFightType.SHIELD ? [GENERAL_BAG, GENERAL_COLLECT, ATLAS, GENERAL_CONVERT] : [];
    const paths = [`${GENERAL_TEAM}|${this.fightType}`, ...shared];
    const update = (): void => {
      // Looks at all paths again whenever one changes, so clearing one does not hide the mark
      // while another is still set.
      this.red.active = paths.some((path) => RedDotManager.Instance.isRedDot(path));
    };
    for (const path of paths) this.setRedCb(path, `GeneralItem_${this.fightType}`, update);
  }

  private onTeamUpdate(): void {
    const slot = GeneralPto.teamGenerals[this.fightType - 1];
    // Redraws only when another general has taken the slot. A card that has no record yet counts
    // as different and is drawn too.
    if (this.isSelf && slot && slot.gid !== this.info?.gid) this.updateData(slot, this.fightType);
  }

  private onForceUp(changes: ForceDelta[]): void {
    // The change arrives as a pair that getInt64 joins into one number. A class without an entry
    // counts as 0, and the next line then stops before anything is played.
    const gain = getInt64(changes[this.fightType - 1]?.deltaForce ?? [0, 0]);
    if (!gain || !this.isSelf || !this.node.activeInHierarchy) return;
    this.lblGain.text = `+${Tools.getNumberSimplify(gain)}`;
    playRise(this.spineGain, this.nodeGain);
    EffectManager.Instance.showEft("tx_ui_wj_shengji", 1, null, EffectType.ACTION, this.node);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    // openLock returns the text to show while the feature is locked, and nothing once it is open.
    // An empty slot makes the click sound but opens no screen.
    const lock = Tools.openLock(UnLockConfig.WJ);
    if (lock) TipsManager.Instance.showTips(lock);
    else if (this.info?.gid)
      void ViewManager.Instance.showView(ViewConfig.GENERAL, { selectType: GeneralTap.Team, fightType: this.fightType });
  }
}
