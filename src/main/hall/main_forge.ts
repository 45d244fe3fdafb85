import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import type { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import type { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import { BoxItem } from "#growth/slots/box_item";
import { offeredBy } from "#growth/weapons/carried";
import { MagicalPto } from "#growth/weapons/magical_pto";
import { MagicBoxPto, OpenBoxState } from "#growth/forge/magic_box_pto";
import { ItemPto } from "#items/item_pto";

/** What the main screen binds for its forge. */
export interface ForgeNodes {
  btnBox: Button;
  bgSpine: Skeleton;
  imgIcon: SpriteExtends;
  countLabel: Label;
  lvLabel: Label;
  btnSetUp: Button;
  setAction: Node;
  btnBoxItem: Button;
  boxItem: BoxItem;
  jumpAct: Skeleton;
  shanAct: Node;
  actNode: Node;
  lvAction: Node;
}

const LEVEL_UP = "tx_ui_shengji";

const isForging = (): boolean => MagicBoxPto.state === OpenBoxState.CLICK || MagicBoxPto.state === OpenBoxState.QUALITY;

const compare = (): void => void ViewManager.Instance.showView(ViewConfig.BOX_VS);

/** The forge of the main screen: the drum, the result that waits, and what runs by itself. */
export class MainForge {
  constructor(private readonly nodes: ForgeNodes) {
    nodes.jumpAct.events.on(SkeletonEvent.COMPLETE, () => {
      nodes.jumpAct.node.active = false;
      nodes.shanAct.active = true;
    });
  }

  showLevel(): void {
    this.nodes.lvLabel.text = MagicBoxPto.boxGrade?.grade ?? 1;
  }

  /** The forge items left, with their icon. */
  showItems(): void {
    const id = MagicBoxPto.boxOtherTabel!.boxItemId;
    this.nodes.imgIcon.loadSmallIcon(id);
    this.nodes.countLabel.text = Tools.getNumberSimplify(ItemPto.getItemCounts(id));
  }

  /** The button that sets up forging by itself, and the sign that it runs. */
  showSettings(): void {
    const { btnSetUp } = this.nodes;
    btnSetUp.gray = !MagicBoxPto.isOpenSetting;
    btnSetUp.node.opacity = btnSetUp.gray ? 150 : 255;
    this._setSetUpAction();
  }
  _setSetUpAction(): void {
    this.nodes.setAction.active = MagicBoxPto.isRepeat;
    this._setClickAction();
  }

  /** Whether the drum can be struck; by default when nothing runs and nothing waits. It never shows beside a result. */
  _setClickAction(on = !MagicBoxPto.isRepeat && !MagicBoxPto.getBoxId()): void {
    const { btnBox, btnBoxItem, bgSpine } = this.nodes;
    btnBox.node.active = on && !(btnBoxItem.node.active && MagicBoxPto.getBoxId());
    if (!btnBox.node.active) return;
    btnBoxItem.node.active = false;
    bgSpine.play("animation2", true);
  }

  /** After a reconnect other results may wait than before; a forging that runs shows its own. */
  showWaiting(): void {
    if (isForging()) return;
    this._setBoxItme();
    this._setClickAction();
  }

  strike(): void {
    this._setClickAction(!MagicBoxPto.clickBox());
  }

  play(name: string, count: number, kind: EffectType, onComplete: (() => void) | null, speed = 1): void {
    const { bgSpine, lvAction, actNode } = this.nodes;
    if (kind === EffectType.SPINE) {
      bgSpine.timeScale = speed;
      bgSpine.play(name);
    } else if (kind === EffectType.ACTION) {
      EffectManager.Instance.showEft(name, count, onComplete, EffectType.ACTION, name === LEVEL_UP ? lvAction : actNode).speed = speed;
    }
  }

  /** The best result that waits, with a light on it. */
  _setBoxItme(flash = true, result = MagicBoxPto.getMaxBox()): void {
    const { btnBox, btnBoxItem, boxItem, shanAct } = this.nodes;
    const magical = result && (offeredBy(result) ?? MagicalPto.getMagicalById(result.openId));
    btnBoxItem.node.active = !!magical;
    if (magical) btnBox.node.active = false;
    if (flash) shanAct.active = true;
    if (magical) boxItem.updateData(magical, MagicalPto.getMagicalTabel(magical.sbTmpId)?.kind ?? 1);
  }

  /** What a result leaves to decide on hangs on what is carried, too. */
  showOffer(): void {
    if (this.nodes.btnBoxItem.node.active) this._setBoxItme(false);
  }

  /** A result has jumped out of the drum. */
  jump(): void {
    const { jumpAct, shanAct } = this.nodes;
    this._setBoxItme(false);
    shanAct.active = false;
    jumpAct.node.active = true;
    jumpAct.play("wait");
  }

  /** Reminds the player of a result that waits. */
  _openVs(): void {
    if (!isForging() && MagicBoxPto.getBoxId()) compare();
  }

  clickResult(): void {
    if (MagicBoxPto.state !== OpenBoxState.SELL) compare();
  }

  /** The player has been given a weapon by other means. */
  extraGain(): void {
    if (MagicBoxPto.isRepeat) this.endAuto();
    this._setBoxItme(true, MagicBoxPto.getBoxId());
    compare();
    this._setClickAction();
  }

  endAuto(): void {
    MagicBoxPto.isRepeat = false;
    EventManager.Instance.emit(EventConfig.BOX_SETTING_UPDATE);
    // The button below the stop would set it up anew.
    tapGuard.screenChanged();
    TipsManager.Instance.showTips("委托结束了");
  }

  clickSettings(): void {
    if (MagicBoxPto.isRepeat) this.endAuto();
    else if (MagicBoxPto.getBoxId()) TipsManager.Instance.showTips("请先处理当前神兵");
    else void ViewManager.Instance.showView(ViewConfig.BOX_SETTING);
  }

  /** Whoever strikes the drum doesn't need the finger that points at it. */
  static cancelGuide(): void {
    if (!GameConst.IS_SYS_GUIDING) EventManager.Instance.emit(EventConfig.GUIDE_CANCEL);
  }
}
