/*
 * Hosts two pages behind a tab bar and lets one of them be active at a time. Opening stores a copy
 * of the parameters and selects a tab; onTab then refuses a locked page or activates the chosen
 * one and initialises it with those parameters. The chosen class travels between the pages through
 * GeneralPto.tapFightType, which is read anew at each change of tabs.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { CommonGameTap } from "#core/menus/common_game_tap";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { markSeen } from "#login/game/user_cmd_pto";
import { GeneralTap } from "../general_const";
import { GeneralPto } from "../general_pto";

export interface GeneralViewParams {
  selectType: GeneralTap;
  /** The class to show. */
  fightType?: number | null;
}

/**
 * One index serves this array, the GeneralTap values and the children of "pages", so all three
 * have to keep the same order.
 */
const TABS = [
  { title: "武 将", red: RedDotConfig.GENERAL_TEAM },
  { title: "坐 骑", red: RedDotConfig.HORSE },
];

/** Hosts the line-up and the horses: a tab for each child of "pages", which share the chosen class. */
@component("GeneralView")
export class GeneralView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView() pages!: Node;
  @BindView(Button) btnClose1!: Button;

  private params: GeneralViewParams = { selectType: GeneralTap.Team };

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, i) => {
      const { title, red } = TABS[i]!;
      cell.getComponent(CommonGameTap)!.updateData(title, i < TABS.length - 1, 220, RedDotManager.Instance.isRedDot(red));
    };
    this.itemTap.onSelect = (cell, index, previous, byTouch) => this.onTab(cell, index, previous, byTouch);
  }

  override initView(viewInfo: ViewEntry, params: GeneralViewParams = { selectType: GeneralTap.Team }): void {
    super.initView(viewInfo, params);
    // A copy, because onTab writes the class into it and would otherwise change the caller's
    // object.
    this.params = { ...params };
    // Has to be set before a tab is selected: onTab copies it into the parameters, and a class
    // left from an earlier visit would win over the requested one.
    GeneralPto.tapFightType = params.fightType ?? null;
    this.itemTap.count = TABS.length;
    // Drops the old selection without a callback; the assignment below then runs onTab, which
    // fills the page.
    this.itemTap.selectSilently(-1);
    this.itemTap.selectedIndex = params.selectType;
    this.initRedInfo(viewInfo.redDot);
  }

  override updateARedPointNum(): void {
    this.itemTap.refresh();
  }

  private onTab(cell: Node | null, index: number, previous: number | undefined, byTouch: boolean): void {
    const page = this.pages.children[index];
    const refusal = index === GeneralTap.Bag && Tools.openLock(UnLockConfig.HORSE);
    if (refusal) {
      TipsManager.Instance.showTips(refusal);
      // Without a previous tab the view was opened straight on the locked page and nothing is
      // drawn yet, so the ordinary setter runs onTab again for the line-up. Otherwise the old page
      // is still active and only the selection has to go back.
      if (previous === undefined) this.itemTap.selectedIndex = GeneralTap.Team;
      else this.itemTap.selectSilently(previous);
      return;
    }
    if (byTouch) {
      playClick();
      EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, cell);
    }
    for (const other of this.pages.children) other.active = other === page;
    this.params.fightType = GeneralPto.tapFightType;
    page!.getComponent(BaseView)!.initView(undefined, this.params);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    // Closing from the horses leaves the mark for converting as it is; only a player who leaves
    // from the line-up counts as having seen it.
    if (this.itemTap.selectedIndex === GeneralTap.Team) markSeen(RedDotConfig.GENERAL_CONVERT, CommonTipsConfig.GENERAL_CONVERT);
    this.closeView();
  }
}
