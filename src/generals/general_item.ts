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
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { GeneralFightType } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { stopTweens, tween } from "#engine/motion/tween";
import { drawStars } from "#items/icons/star_row";
import type { ForceDelta } from "#player/power/schema";
import { GeneralTap } from "./general_const";
import { GeneralPto } from "./general_pto";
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
  @BindView(Label) lblName!: Label;
  @BindView() starNode!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView() red!: Node;
  /** Shows what a promotion has given. */
  @BindView(Label) lblGain!: Label;

  private info?: GeneralLookRecord;
  private fightType = 1;
  private isSelf = true;
  private gainY?: number;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GEN_FORCE_UP, this.onForceUp, this);
    EventManager.Instance.on(EventConfig.GENERAL_UPDATE, this.onTeamUpdate, this);
  }
  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(info: GeneralLookRecord, fightType: number, isSelf = true): void {
    this.info = info;
    this.fightType = fightType;
    this.isSelf = isSelf;
    this.showRed();
    this.imgClass.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    const row = info.gid ? GeneralPto.getGenTable(info.gTmpId) : undefined;
    const looks = row && TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, info.gTmpId);
    this.btnClick.node.active = isSelf && !!row;
    this.nodeName.active = !isSelf && !!row;
    this.imgQuality.loadSpriteFrame(row ? `bg_hero_0${row.home}` : "frame_array_01", UrlConfig.ARRAY_ATLAS);
    this.imgCamp.loadSpriteFrame(row && Tools.getMainCityImg(row.home), UrlConfig.ARRAY_ATLAS);
    this.spineGeneral.node.active = !!looks?.anima;
    this.imgGeneral.loadSpriteFrame(looks && !looks.anima ? `${UrlConfig.GENERAL_BIG_IMG}/${looks.card}` : "");
    if (looks?.anima) this.spineGeneral.loadSpine(`${UrlConfig.GENERAL_SPINE}/${looks.anima}/${looks.anima}`);
    if (!row) return;
    this.lblName.text = info.name || row.name;
    this.starNode.active = info.star > 0;
    if (info.star > 0) drawStars(this.starNode, info.star);
  }

  /** The marks of the class; the first card also carries those of the bag, the bonds, the codex and the exchange. */
  private showRed(): void {
    this.red.active = false;
    if (!this.isSelf) return;
    const { GENERAL_TEAM, GENERAL_BAG, GENERAL_COLLECT, ATLAS, GENERAL_CONVERT } = RedDotConfig;
    const shared = this.fightType === GeneralFightType.SHIELD ? [GENERAL_BAG, GENERAL_COLLECT, ATLAS, GENERAL_CONVERT] : [];
    const paths = [`${GENERAL_TEAM}|${this.fightType}`, ...shared];
    const update = (): void => {
      this.red.active = paths.some((path) => RedDotManager.Instance.isRedDot(path));
    };
    for (const path of paths) this.setRedCb(path, `GeneralItem_${this.fightType}`, update);
  }

  private onTeamUpdate(): void {
    const slot = GeneralPto.teamGenerals[this.fightType - 1];
    if (this.isSelf && slot && slot.gid !== this.info?.gid) this.updateData(slot, this.fightType);
  }

  private onForceUp(changes: ForceDelta[]): void {
    const { deltaForce } = changes[this.fightType - 1] ?? {};
    if (!deltaForce || !this.isSelf) return;
    const { node } = this.lblGain;
    this.lblGain.text = `+${Tools.getNumberSimplify(deltaForce)}`;
    stopTweens(node);
    this.gainY ??= node.y;
    node.y = this.gainY;
    node.active = true;
    tween(node)
      .by(0.8, { y: 60 }, { easing: "quartOut" })
      .call(() => {
        node.active = false;
      })
      .start();
    EffectManager.Instance.showEft("tx_ui_wj_js_shengji", 1, null, EffectType.ACTION, this.node);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    const lock = Tools.openLock(UnLockConfig.WJ);
    if (lock) TipsManager.Instance.showTips(lock);
    else if (this.info?.gid)
      void ViewManager.Instance.showView(ViewConfig.GENERAL, { selectType: GeneralTap.Team, fightType: this.fightType });
  }
}
