import type { PrefabAsset } from "#engine/assets/assets";
import { Button, ButtonEvent } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Layout } from "#engine/layout/layout";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { playClick } from "../audio/click_sound";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { optionLabel, PageSelectItem, type PageSelectOption } from "./page_select_item";
import { TipsManager } from "../tips/tips_manager";
import { facts } from "../data/facts";

/** What the player lacks for an option, as a toast; nothing for an open one. */
function lockText({ lockType, lock = 0 }: PageSelectOption): string | undefined {
  if (lockType === 1 && facts.forgeGrade() < lock) return `锻造台达到Lv.${lock}解锁`;
  if (lockType === 2 && facts.talentLayer() < lock) return `第${lock}层天赋解锁`;
  return undefined;
}

/**
 * A drop-down inside a settings screen. Its host calls `setSelectHandler` while it loads and then `setInfos`; several
 * drop-downs of one host share a full-screen button below them that folds them all.
 */
@component("PageSelectView")
export class PageSelectView extends BaseView {
  @BindView(Button) btnClick!: Button;
  @BindView(Label) selectName!: Label;
  /** The panel with the options. */
  @BindView() selectView!: Node;
  @BindView() content!: Node;
  /** The layout of an option. */
  selectItem!: PrefabAsset;

  private options: PageSelectOption[] = [];
  private _isChoose = false;
  private _selectId = 0;
  private _btnClose?: Button;
  private onChoose: (index: number) => void = () => {};
  private readonly pool = new NodePool(() => {
    const node = instantiate(this.selectItem);
    node.on(ButtonEvent.CLICK, () => this.choose(node.siblingIndex));
    return node;
  });

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PAGE_VIEW_OPEN, this.closePageView, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.pool.clear();
  }

  setSelectHandler(target: unknown, callback: (index: number) => void, btnClose: Button): void {
    this.onChoose = (index) => callback.call(target, index);
    this._btnClose = btnClose;
  }

  /** Fills the drop-down; a negative index shows "任 意" and leaves the choice as it was. */
  setInfos(options: PageSelectOption[], index: number): void {
    this.options = options;
    if (index >= 0) this._selectId = index;
    this.selectView.height = this.panelHeight();
    this.selectName.text = index >= 0 ? optionLabel(options[index]!.str) : "任 意";
    this.setArrow();
  }

  /** Folds the panel, or brings what is shown up to date. */
  setArrow(open = true): void {
    if (!open) this._isChoose = false;
    this.selectView.active = this._isChoose;
    if (this._btnClose) this._btnClose.node.active = this._isChoose;
    tapGuard.screenChanged();
    if (!this._isChoose) return;
    this.fillPanel();
    EventManager.Instance.emit(EventConfig.PAGE_VIEW_OPEN, this.node);
  }

  /** Another drop-down has opened; the shared close button is its own now. */
  closePageView(node: Node): void {
    if (node === this.node) return;
    this._isChoose = false;
    this.selectView.active = false;
  }

  override onClickHandler(_button: Button): void {
    this._isChoose = !this._isChoose;
    this.setArrow();
    // The panel hangs over the drop-downs below.
    this.node.siblingIndex = Number.POSITIVE_INFINITY;
    playClick();
  }

  private panelHeight(): number {
    const sample = this.pool.get()!;
    const { height } = sample;
    this.pool.put(sample);
    const gap = this.content.getComponent(Layout)?.gapY ?? 0;
    return this.options.length * (height + gap) - gap;
  }

  private fillPanel(): void {
    for (const cell of [...this.content.children]) this.pool.put(cell);
    for (const _ of this.options) this.content.addChild(this.pool.get()!);
    this.renderCells();
  }

  private renderCells(): void {
    const { width } = this.btnClick.node;
    for (const [i, cell] of this.content.children.entries()) {
      cell.getComponent(PageSelectItem)!.updateData(this.options[i]!, i === this._selectId, width);
    }
  }

  private choose(index: number): void {
    const option = this.options[index]!;
    const locked = lockText(option);
    if (locked) return TipsManager.Instance.showTips(locked);
    this.onChoose(index);
    this.selectName.text = optionLabel(option.str);
    this._selectId = index;
    this.renderCells();
    this.setArrow(false);
    playClick();
  }
}
