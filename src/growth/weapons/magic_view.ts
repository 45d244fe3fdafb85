import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { GeneralTapItem } from "#core/menus/general_tap_item";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { carriedBy } from "./carried";

const TABS = [
  { picture: "img_commom_wjzr", code: UnLockConfig.SB, title: "神兵" },
  { picture: "img_commom_wjlb", code: UnLockConfig.SBJL, title: "神兵精炼" },
  { picture: "img_commom_wjtj", code: UnLockConfig.SBXL, title: "神兵洗炼" },
];
const CLASSES = 4;

/** The armoury: the weapons of one class, their refining and their reforging. Opens with the class. */
@component("MagicView")
export class MagicView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView(List) classList!: List;
  @BindView() pages!: Node;
  @BindView(Label) lblTitle!: Label;
  @BindView(Button) btnClose!: Button;

  private fightType = 0;

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, i) =>
      cell.getComponent(GeneralTapItem)!.updateData("", TABS[i]!.picture, UrlConfig.COMMON_ATLAS, false, !Tools.openLock(TABS[i]!.code));
    this.itemTap.onSelect = (cell, index, previous) => this.chooseTab(cell, index, previous ?? -1);
    this.classList.onRender = (cell, i) =>
      cell.getComponent(FightTypeTapItem)!.updateDate(Tools.getTapFightByType(i + 1)!, UrlConfig.GENERAL_ATLAS, 160);
    this.classList.onSelect = (_, index, previous) => this.chooseClass(index + 1, previous ?? -1);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
  }

  override initView(viewInfo: ViewEntry, fightType = 1): void {
    super.initView(viewInfo, fightType);
    this.itemTap.count = TABS.length;
    this.classList.count = CLASSES;
    this.classList.selectedIndex = fightType - 1;
  }

  private onFuncOpen(opened: string): void {
    if (TABS.some(({ code }) => code === opened)) this.itemTap.refresh();
  }

  private chooseTab(cell: Node | null, index: number, previous: number): void {
    const { code, title } = TABS[index]!;
    const lock = Tools.openLock(code);
    if (lock) {
      this.itemTap.selectSilently(previous);
      return TipsManager.Instance.showTips(lock);
    }
    if (previous >= 0) {
      playClick();
      EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, cell);
    }
    this.lblTitle.text = title;
    this.showPage(index);
  }

  private chooseClass(fightType: number, previous: number): void {
    if (previous >= 0) playClick();
    if (!carriedBy(fightType).some(Boolean)) return this.classList.selectSilently(previous);
    this.fightType = fightType;
    if (this.itemTap.selectedIndex >= 0) this.showPage(this.itemTap.selectedIndex);
    else this.itemTap.selectedIndex = 0;
  }

  private showPage(index: number): void {
    if (!this.fightType) return;
    for (const [i, page] of this.pages.children.entries()) page.active = i === index;
    this.pages.children[index]!.getComponent(BaseView)!.initView(undefined, this.fightType);
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
