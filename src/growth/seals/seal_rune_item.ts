import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { colorOnDark, percent } from "../attribute_texts";
import { JiangyinPto, JiangyinFightType } from "./jiangyin_pto";

/** One rune slot of a class, with its lock. */
@component("SealRuneItem")
export class SealRuneItem extends ListItem {
  @BindView() lock!: Node;
  @BindView(Label) lblSlotLockDesc!: Label;
  @BindView() unlock!: Node;
  @BindView() empty!: Node;
  @BindView() entry!: Node;
  @BindView(Label) lblProperty!: Label;
  @BindView(Label) lblRange!: Label;
  @BindView(ProgressBar) pbProperty!: ProgressBar;
  @BindView(Button) btnLock!: Button;
  @BindView(SpriteExtends) imgLock!: SpriteExtends;
  @BindView(Skeleton) lockSpine!: Skeleton;
  @BindView(Skeleton) spineQuality!: Skeleton;
  @BindView(Skeleton) spineQuality1!: Skeleton;

  private _fightType = JiangyinFightType.Sheild;
  private _slotId = 0;

  private get _isEntryLock(): boolean {
    return JiangyinPto.isEntryLock(this._fightType, this._slotId);
  }
  private get rune() {
    return JiangyinPto.getRuneInfo(this._fightType, this._slotId);
  }

  override onLoad(): void {
    super.onLoad();
    for (const effect of [this.lockSpine, this.spineQuality1]) {
      effect.events.on(SkeletonEvent.COMPLETE, () => {
        effect.node.active = false;
        this.draw();
      });
    }
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.JIANGYIN_RUNE_START, this.flash, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(fightType: JiangyinFightType, slotIdx: number): void {
    if (fightType !== this._fightType || slotIdx !== this._slotId) this.lockSpine.node.active = this.spineQuality1.node.active = false;
    this._fightType = fightType;
    this._slotId = slotIdx;
    this.draw();
  }

  private draw(): void {
    const { rune } = this;
    this.unlock.active = this._slotId < JiangyinPto.getUnlockRuneSlotCnt();
    this.lock.active = !this.unlock.active;
    this.lblSlotLockDesc.text = `将印达到${JiangyinPto.getRuneSlotUnlockStep(this._slotId + 1)}阶解锁`;
    this.empty.active = !rune;
    this.entry.active = !!rune;
    if (!rune) return;
    if (!this.spineQuality1.node.active) this.spineQuality.play(`lv${rune.quality}`, true);
    this.lblProperty.text = JiangyinPto.getRuneDesc(rune.runeIdx, rune.val);
    this.lblProperty.color = colorOnDark(rune.quality);
    this.lblRange.text = percent(rune.range);
    this.pbProperty.progress = rune.range / 10000;
    this.imgLock.node.active = !this.lockSpine.node.active;
    this.imgLock.loadSpriteFrame(this._isEntryLock ? "btn_horse_close" : "btn_horse_open", UrlConfig.SEAL_ATLAS);
  }

  /** The rune is about to be replaced. */
  private flash(): void {
    if (!this.rune || this._isEntryLock || !this.unlock.active) return;
    this.spineQuality1.node.active = true;
    this.spineQuality1.play(`levelup0${this.rune.quality}`);
  }

  override onClickHandler(): void {
    playClick();
    const locks = !this._isEntryLock;
    if (locks && JiangyinPto.getEntryLockCnt(this._fightType) >= JiangyinPto.getUnlockRuneSlotCnt() - 1)
      return TipsManager.Instance.showTips("至少保留一条铭刻属性");
    this.lockSpine.node.active = true;
    this.lockSpine.play(locks ? "01" : "02");
    JiangyinPto.setEntryLock(this._fightType, this._slotId, locks);
    this.draw();
  }
}
