import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import type { LockRow } from "#core/tables/lock_lv";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { TouchEvent } from "#engine/input/touch";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import { BasicPto } from "#player/basic_pto";

/** Seconds in which a hasty tap doesn't close the notice. */
const GUARD = 1;

/** Announces a feature that has just opened, by its unlock code; the feature's guide starts when the notice is gone. */
@component("FuncOpenTipsView")
export class FuncOpenTipsView extends BaseView {
  @BindView(Label) lblDesc!: Label;
  @BindView(SpriteExtends) iconFunc!: SpriteExtends;
  @BindView() tempMask!: Node;

  private _table?: LockRow;
  private _touchFlag = false;

  get hasGuide(): boolean {
    return !!this._table?.guide;
  }

  override onLoad(): void {
    super.onLoad();
    this.tempMask.on(TouchEvent.END, this.onClickEnd, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, code: string): void {
    super.initView(viewInfo, code);
    const row = BasicPto.getLockLvTabel(code);
    if (!row) return;
    this._table = row;
    this._touchFlag = true;
    this.iconFunc.loadSpriteFrame(row.preViewIcon, UrlConfig.ARRAY_ATLAS);
    this.lblDesc.text = row.preViewDesc ?? "";
    this.unschedule(this.allowTouch);
    this.scheduleOnce(this.allowTouch, GUARD);
  }

  private readonly allowTouch = (): void => {
    this._touchFlag = false;
  };

  onClickEnd(): void {
    if (this._touchFlag) return;
    playClick();
    // The guide begins on a free main screen.
    if (this.hasGuide) ViewManager.Instance.closeAllViewExceptMain([this.node.name]);
    this.closeView();
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this._table?.guide) GuideSysOpenManager.ins.sysOpen(this._table.guide, false);
  }
}
