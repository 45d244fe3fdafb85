import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GrowthDialog } from "../growth_dialog";
import { JiangyinPto } from "./jiangyin_pto";
import { SealRunePage } from "./rune_page";
import { SealPage } from "./seal_page";

/** The generals' seals and their runes, each on a page. It is empty until the server has told the seals. */
@component("SealMain2")
export class SealMain2 extends GrowthDialog {
  @BindView(Button) btnTabSeal!: Button;
  @BindView(Button) btnTabRune!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView() nodeEmpty!: Node;
  @BindView() nodePages!: Node;
  @BindView(SealPage) sealNode!: SealPage;
  @BindView(SealRunePage) runeNode!: SealRunePage;
  @BindView() red0!: Node;
  @BindView() red1!: Node;
  @BindView() redRuneTab!: Node;

  private _isInited = false;

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.PRINT_UPDATE, this.build, this);
    for (const event of [EventConfig.JIANGYIN_STATUS_CHANGE_MISSION, EventConfig.JIANGYIN_UPGRADE_MISSION, EventConfig.ITEM_COUNTS_UPDATE])
      events.on(event, this.drawSeals, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.initRedInfo(viewInfo.redDot);
    this.showTab(this.btnTabSeal);
    JiangyinPto.rpc_server_jiangyin_total_info();
  }

  override refill(): void {
    if (this._isInited) this.showTab(this.runeNode.node.active ? this.btnTabRune : this.btnTabSeal);
  }

  override updateARedPointNum(path: string): void {
    const mark = path === RedDotConfig.PRINT_UP_LEVEL ? this.red0 : path === RedDotConfig.PRINT_UP_STEP ? this.red1 : this.redRuneTab;
    mark.active = RedDotManager.Instance.isRedDot(path);
  }

  private build(): void {
    if (this._isInited) return this.drawSeals();
    this._isInited = true;
    this.nodeEmpty.active = false;
    this.nodePages.active = true;
    this.sealNode.build();
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.sealNode.btnLevelUp.node);
  }

  private drawSeals(): void {
    if (this._isInited) this.sealNode.draw();
  }

  private showTab(chosen: Button): void {
    const showsRunes = chosen === this.btnTabRune;
    for (const tab of [this.btnTabSeal, this.btnTabRune])
      tab.node
        .find("bg")!
        .getComponent(SpriteExtends)!
        .loadSpriteFrame(tab === chosen ? "tab_on" : "tab_off", UrlConfig.COMMON_ATLAS);
    this.bgCommon.setTitle(showsRunes ? "铭刻" : "将印");
    this.sealNode.node.active = !showsRunes;
    this.runeNode.node.active = showsRunes;
    if (showsRunes) this.runeNode.initRune();
    else this.drawSeals();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTips)
      return void ViewManager.Instance.showView(
        ViewConfig.TIPS_TEXT_VIEW,
        this.runeNode.node.active ? TextConfig.SEAL_RUNE : TextConfig.PRINT,
      );
    const { runeUnlockStep } = JiangyinPto.printMiscTabel;
    const isTooLow = (JiangyinPto.jiangyinDevInfo?.step ?? 0) < runeUnlockStep;
    const lock = button === this.btnTabRune && (Tools.openLock(UnLockConfig.JYMK) || (isTooLow && `将印达到${runeUnlockStep}阶开启`));
    if (lock) TipsManager.Instance.showTips(lock);
    else if (this._isInited) this.showTab(button);
  }
}
