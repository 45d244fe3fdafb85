/*
 * Shows the collectable generals as cards under five tabs, and leads from there to a general's
 * details, the recommended line-ups and raising stars for all at once. onLoad wires the lists and
 * reads the collectable ids from the table; initView then selects the first tab, and onTab filters
 * and sorts the ids into the array that both drawing and tapping a card read by index. Events
 * about generals only redraw the cards in place. Red dots mark the tabs and also decide whether
 * the raise-all request is sent.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { GeneralBagTap } from "#core/menus/general_bag_tap";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { Skeleton } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { GeneralDescView } from "../detail/general_desc_view";
import { GeneralPto } from "../general_pto";
import { playRise } from "../portrait";
import { GeneralBagItem } from "./general_bag_item";

/** All, then the camps by their number. */
const TABS = ["全部", "魏", "蜀", "吴", "群"];
/**
 * Tab 0 has the path of the whole bag; tab 2 has that path followed by "|2". A tab's index in TABS
 * is therefore also the last step of its red dot path, and the two must stay in the same order.
 */
const tabPath = (tab: number): string => (tab ? `${RedDotConfig.GENERAL_BAG_HOME}|${tab}` : RedDotConfig.GENERAL_BAG_HOME);
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

/** Every general there is to collect: the line-up first, then the owned ones, then the rest. */
@component("GeneralBagView")
export class GeneralBagView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) genBagList!: List;
  @BindView(List) tapList!: List;
  @BindView(Button) btnRecm!: Button;
  @BindView(Button) btnAllUp!: Button;
  @BindView() red!: Node;
  @BindView() actNode!: Node;
  @BindView(Skeleton) lvUp!: Skeleton;

  /**
   * Ids of the table rows with isAtlas set, filled once in onLoad; the tabs only filter this
   * array.
   */
  private templates: number[] = [];
  /**
   * What the open tab shows, in card order. Cell i stands for shown[i] when drawn and when tapped,
   * so the list's count has to be set again with each new array.
   */
  private shown: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("武 将");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // The second argument is true for each tab but the last: of the five, 0 to 3 get true and 4
    // gets false.
    this.tapList.onRender = (cell, i) => cell.getComponent(GeneralBagTap)!.updateData(TABS[i]!, i < TABS.length - 1, isRed(tabPath(i)));
    this.tapList.onSelect = (_cell, tab, _previous, byTouch) => this.onTab(tab, byTouch);
    // A card that is still selected from the last tap must open its general again.
    this.genBagList.repeatSelect = true;
    this.genBagList.onRender = (cell, i) => cell.getComponent(GeneralBagItem)!.updateData(this.shown[i]!);
    this.genBagList.onSelect = (_, i) => this.openGeneral(this.shown[i]!);
    // Starts at 1, the first camp. A change in one camp's dot redraws the whole tab bar, so the
    // first tab's dot is read again too.
    for (let camp = 1; camp < TABS.length; camp++) this.setRedCb(tabPath(camp), "GeneralBagView", () => this.tapList.refresh());
    this.setRedCb(RedDotConfig.GENERAL_BAG_RECM, "GeneralBagView", () => (this.red.active = isRed(RedDotConfig.GENERAL_BAG_RECM)));
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_GENERALS) ?? {});
    // Object.entries gives the ids as strings; they become numbers here because bagOrder subtracts
    // them. A missing table leaves the bag empty.
    this.templates = rows.filter(([, { isAtlas }]) => isAtlas).map(([id]) => Number(id));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_UPDATE, this.redrawCards, this);
    EventManager.Instance.on(EventConfig.GENERAL_ADD_ALL, this.redrawCards, this);
    EventManager.Instance.on(EventConfig.GENERAL_ALL_STAR_ACT, this.celebrate, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.tapList.count = TABS.length;
    // The cards are filled only by onTab, so a tab has to be selected before there is anything to
    // see.
    this.tapList.selectedIndex = 0;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.tapList.node);
  }

  private onTab(tab: number, byTouch: boolean): void {
    if (byTouch) playClick();
    // Tab 0 lets each id through, a higher tab only those whose home equals its number. filter
    // makes a new array, so sorting it leaves templates as it was.
    this.shown = this.templates.filter((id) => !tab || GeneralPto.getGenTable(id)!.home === tab).sort(bagOrder);
    this.genBagList.count = this.shown.length;
    this.genBagList.scrollTo(0);
  }

  private redrawCards(): void {
    // Neither filters nor sorts: a general that has just joined the player is drawn anew but keeps
    // its place until a tab is selected again.
    this.genBagList.refresh();
  }

  private openGeneral(gTmpId: number): void {
    playClick();
    // The ids in the bag are template ids. An owned general opens with the player's own record,
    // one that is not owned has no record and gets the description of its template.
    const general = GeneralPto.getGeneralInfoByTmpId(gTmpId);
    if (general) void ViewManager.Instance.showView(ViewConfig.GENERAL_BAG_DATAIL, general);
    else GeneralDescView.lookAt(this.node, gTmpId);
  }

  private celebrate(): void {
    playRise(this.lvUp);
    EffectManager.Instance.showEft("tx_ui_shengji_wj", 1, null, EffectType.ACTION, this.actNode);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnRecm) {
      // openLock gives the text to show while the feature is closed, and nothing once it is open.
      const lock = Tools.openLock(UnLockConfig.TJZR);
      if (lock) TipsManager.Instance.showTips(lock);
      else void ViewManager.Instance.showView(ViewConfig.GENERAL_RECM);
    } else if (isRed(RedDotConfig.GENERAL_BAG_HOME)) {
      // Reached by a button other than btnRecm while the bag's dot is lit; without the dot the
      // player gets a tip and no request goes out.
      GeneralPto.rpc_server_general_all_up_star();
      awaitAnswer(button, "rpc_client_general_all_up_star");
    } else {
      TipsManager.Instance.showTips("当前无可升星的武将！");
    }
  }
}

/**
 * Higher standing first, then higher quality, then the lower id. An owned general of quality 3
 * thus comes before a missing one of quality 5, and the id settles ties so that the order is the
 * same each time.
 */
function bagOrder(a: number, b: number): number {
  const quality = (id: number): number => GeneralPto.getGenTable(id)!.quality;
  return standing(b) - standing(a) || quality(b) - quality(a) || a - b;
}

/** 2 in the line-up, 1 owned, else 0. */
function standing(gTmpId: number): number {
  // isInTeam goes by the gid of the player's record, not by the template id, so the record has to
  // be found first.
  const general = GeneralPto.getGeneralInfoByTmpId(gTmpId);
  if (!general) return 0;
  return GeneralPto.isInTeam(general.gid) ? 2 : 1;
}
