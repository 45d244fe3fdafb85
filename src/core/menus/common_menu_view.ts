import { Button } from "#engine/input/button";
import type { PrefabAsset } from "#engine/assets/assets";
import { component, componentClass } from "#engine/scene/component";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { playClick } from "../audio/click_sound";
import { BaseComponent } from "../views/base_component";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { CommonMenuTap } from "./common_menu_tap";
import { CommonPopupBg1 } from "./common_popup_bg1";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import type { MenuTapData } from "./menu_tap_data";
import { ResLoader } from "../resources/res_loader";
import { SpriteExtends } from "../resources/sprite_extends";
import type { ViewEntry } from "../catalogues/view_config";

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
  /** The tabs' screens by tab type. */
  private readonly subViews = new Map<number, { node: Node; info: ViewEntry }>();
  private readonly loadingViews = new Set<number>();
  private selectView: Node | null = null;
  private callBack?: (() => void) | null;
  private thisArg?: unknown;

  override onLoad(): void {
    this.itemTap.onRender = (cell, index) => this.onTapRender(cell, index);
    this.itemTap.onSelect = (cell, index, previous, byTouch) => this.onClickTap(cell, index, previous, byTouch);
    if (this.bgCommon.node.active) this.bgCommon.setTitle("");
  }

  override onEnable(): void {
    // The chosen tab's screen may have arrived while the menu was hidden.
    const tap = this.tapData[this.itemTap.selectedIndex];
    if (tap) void this.upadateSelectView(tap);
  }

  /** Fills the menu; its owner calls it from its own `initView` and hands on the parameters. */
  initView(tabs: MenuTapData[], params?: unknown): void {
    this.tapData = tabs;
    this.viewParams = params;
    this.tapWidth = this.itemTap.node.width / tabs.length;
    // Shown again, the menu begins anew.
    this.hideSelectView();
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
    for (const { node, info } of this.subViews.values()) {
      node.destroy();
      ResLoader.releaseRes(info.bundle, info.path);
    }
    this.subViews.clear();
    this.callBack = null;
    this.thisArg = null;
  }

  private onTapRender(cell: Node, index: number): void {
    tapOf(cell)?.updateData(this.tapData[index]!, this.tapWidth);
  }

  private onClickTap(cell: Node | null, index: number, previous: number | undefined, byTouch: boolean): void {
    if (previous !== undefined) playClick();
    const tap = this.tapData[index];
    if (!tap) return;
    const { checkFun, title, titleAtlas, bgImage } = tap;
    if (checkFun?.callback.call(checkFun.thisArg) === false) return this.itemTap.selectSilently(previous ?? -1);
    if (title) this.iconTitle.loadSpriteFrame(title, titleAtlas);
    tapOf(cell)?.setSelect(true, byTouch);
    if (previous !== undefined) tapOf(this.itemTap.cellAt(previous))?.setSelect(false);
    void this.upadateSelectView(tap);
    if (bgImage) this.setBgImage(bgImage);
  }

  private async upadateSelectView(tap: MenuTapData): Promise<void> {
    const known = this.subViews.get(tap.type)?.node;
    if (known && known === this.selectView) return;
    this.hideSelectView();
    if (this.loadingViews.has(tap.type)) return;
    const node = known ?? (await this.createView(tap));
    // The player may have gone on to another tab meanwhile; in a hidden menu the screen wouldn't find its nodes.
    if (!node || this.selectType() !== tap.type || !this.node.activeInHierarchy) return;
    this.hideSelectView();
    this.selectView = node;
    this.placeFor(tap).addChild(node);
    node.active = true;
    const view = node.getComponent(tap.view.tsScript);
    if (view instanceof BaseView) view.initView(tap.view, this.viewParams);
  }

  private hideSelectView(): void {
    if (!this.selectView) return;
    this.selectView.active = false;
    this.selectView.removeFromParent();
    this.selectView = null;
  }

  private placeFor({ parent }: MenuTapData): Node {
    if (parent === 0) return this.bgCommon.getNodeContent();
    return parent === 1 ? this.bgCommon.getTopNodeContent() : this.nodeContent;
  }

  /** The tab's screen, or nothing when it can't be made; choosing the tab again tries again. */
  private async createView({ type, view }: MenuTapData): Promise<Node | null> {
    this.loadingViews.add(type);
    try {
      if (!componentClass(view.tsScript)) throw new Error(`Component "${view.tsScript}" is not registered: mark its class with @component`);
      const prefab = await this.loadView(view);
      if (!this.isValid) {
        prefab.decRef();
        return null;
      }
      const node = instantiate(prefab);
      this.subViews.set(type, { node, info: view });
      if (!node.getComponent(view.tsScript)) node.addComponent(view.tsScript);
      return node;
    } catch (error) {
      console.error(`---- load view prefab error: ${(error as Error).message} ----`);
      return null;
    } finally {
      this.loadingViews.delete(type);
    }
  }

  private loadView({ bundle, path }: ViewEntry): Promise<PrefabAsset> {
    return new Promise((resolve, reject) => {
      ResLoader.load(bundle, path, "prefab", (error, prefab) => (error ? reject(error) : resolve(prefab)));
    });
  }
}

function tapOf(cell: Node | null): CommonMenuTap | null | undefined {
  return cell?.getComponent(CommonMenuTap);
}
