import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { playClick } from "../audio/click_sound";
import { BaseComponent } from "../views/base_component";
import { BindView } from "../views/bind_view";
import { CommonMenuTap } from "./common_menu_tap";
import { CommonPopupBg1 } from "./common_popup_bg1";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import type { MenuTapData } from "./menu_tap_data";
import { SpriteExtends } from "../resources/sprite_extends";
import { SubViews } from "./sub_views";

/** What the menu itself reads of its owner's parameters; the screens below the tabs get all of them. */
interface MenuParams {
  /** The type of the tab to begin with. */
  selectType?: number;
}

/**
 * A popup frame with tabs, nested in menu screens. Each tab's own screen is loaded when the tab is chosen for the first
 * time, and ends with the menu.
 */
@component("CommonMenuView")
export class CommonMenuView extends BaseComponent {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView() nodeContent!: Node;
  @BindView(Button) btnClose1!: Button;
  @BindView(SpriteExtends) iconTitle!: SpriteExtends;

  private tapData: MenuTapData[] = [];
  private viewParams: unknown;
  private tapWidth = 0;
  private readonly subViews = new SubViews(this, {
    chosen: () => this.tapData[this.itemTap.selectedIndex],
    place: (tap) => this.placeFor(tap),
    params: () => this.viewParams,
  });
  private callBack?: (() => void) | null;
  private thisArg?: unknown;

  override onLoad(): void {
    this.itemTap.repeatSelect = true;
    this.itemTap.onRender = (cell, index) => this.onTapRender(cell, index);
    this.itemTap.onSelect = (cell, index, previous, byTouch) => this.onClickTap(cell, index, previous, byTouch);
    if (this.bgCommon.node.active) this.bgCommon.setTitle("");
  }

  override onEnable(): void {
    // The chosen tab's screen may have arrived while the menu was hidden.
    this.upadateSelectView();
  }

  /** Fills the menu; its owner calls it from its own `initView` and hands on the parameters. */
  initView(tabs: MenuTapData[], params?: unknown): void {
    this.tapData = tabs;
    this.viewParams = params;
    this.tapWidth = this.itemTap.node.width / tabs.length;
    // Shown again, the menu begins anew.
    this.subViews.hide();
    this.itemTap.selectSilently(-1);
    this.itemTap.count = tabs.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.itemTap.node);
    const wanted = (params as MenuParams | undefined)?.selectType ?? 0;
    const first = wanted > 0 ? tabs.findIndex((tap) => tap.type === wanted) : 0;
    this.itemTap.selectedIndex = Math.max(0, first);
  }

  setCloseCallBack(callback: () => void, thisArg: unknown): void {
    this.callBack = callback;
    this.thisArg = thisArg;
  }

  override onClickHandler(button: Button): void {
    if (button !== this.btnClose1 || !this.callBack) return;
    this.callBack.call(this.thisArg);
    playClick();
  }

  setBgImage(frame: string, atlas: string | null = null): void {
    this.bgCommon.setCustomBgImage(frame, atlas);
  }
  setTitle(text: string): void {
    this.bgCommon.setTitle(text);
  }
  setContent1(node: Node): void {
    this.bgCommon.setTopContent(node);
  }

  /** The type of the chosen tab. */
  selectType(): number | undefined {
    return this.tapData[this.itemTap.selectedIndex]?.type;
  }
  /** Chooses a tab as the player would. */
  jumpToIndex(index: number): void {
    this.itemTap.selectedIndex = index;
  }
  getTapData(): MenuTapData[] {
    return this.tapData;
  }
  /** Has the tab follow another red dot. */
  updateRedKey(index: number, key: string): void {
    tapOf(this.itemTap.cellAt(index))?.updateRedKey(key);
  }

  override onDestroy(): void {
    this.subViews.destroy();
    this.callBack = null;
    this.thisArg = null;
  }

  private onTapRender(cell: Node, index: number): void {
    tapOf(cell)?.updateData(this.tapData[index]!, this.tapWidth);
  }

  private onClickTap(cell: Node | null, index: number, previous: number | undefined, byTouch: boolean): void {
    // Its screen may have failed to load.
    if (index === previous) return this.upadateSelectView();
    if (byTouch) playClick();
    const tap = this.tapData[index];
    if (!tap) return;
    const { checkFun, title, titleAtlas, bgImage } = tap;
    if (checkFun?.callback.call(checkFun.thisArg) === false) return this.itemTap.selectSilently(previous ?? -1);
    if (title) this.iconTitle.loadSpriteFrame(title, titleAtlas);
    tapOf(cell)?.setSelect(true, byTouch);
    if (previous !== undefined) tapOf(this.itemTap.cellAt(previous))?.setSelect(false);
    this.upadateSelectView();
    if (bgImage) this.setBgImage(bgImage);
  }

  private upadateSelectView(): void {
    this.subViews.showChosen();
  }

  private placeFor({ parent }: MenuTapData): Node {
    if (parent === 0) return this.bgCommon.getNodeContent();
    return parent === 1 ? this.bgCommon.getTopNodeContent() : this.nodeContent;
  }
}

function tapOf(cell: Node | null): CommonMenuTap | null | undefined {
  return cell?.getComponent(CommonMenuTap);
}
