import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { ItemId, ItemPto } from "../item_pto";

/** The amount is a little further to the right when no plus button follows it. */
const ALONE_X = 13;

/** Counts a resource in top bars and beside costs: it follows the item store by itself, and its plus button leads to more. */
@component("ResItem")
export class ResItem extends ListItem {
  @BindView(Button) btnIcon!: Button;
  @BindView(Button) btnAdd!: Button;
  @BindView(Label) count!: Label;
  @BindView(SpriteExtends) rIcon!: SpriteExtends;

  private _resId?: number;
  private _count = 0;
  private _max = -1;
  private _callback: (() => void) | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hidePlusBtn(!ClientConfig.isSupportPayment);
    // Also while the counter is hidden, so that it is right when it shows again.
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.onCounts, this);
  }

  /** Shows the amount held of an item, with a maximum behind it if there is one. */
  setResType(id: number, max = 0): void {
    this.setIcon(id);
    if (max) this._max = max;
    this._count = ItemPto.getItemCounts(id);
    this.count.text = amountText(this._count, max);
    this.updateCountsX();
  }

  setIcon(id: number): void {
    this._resId = id;
    this.rIcon.loadSmallIcon(id);
  }

  setMax(max: number): void {
    this._max = max;
  }

  setCounts(count: number, text?: string): void {
    this._count = count;
    this.count.text = text || amountText(count, this._max);
  }

  /** Gives the plus button another action. */
  bindCallBack<A extends unknown[]>(callback: (...args: A) => void, target?: unknown, ...args: A): void {
    this._callback = () => callback.apply(target, args);
  }

  hidePlusBtn(hide = true): void {
    this.btnAdd.node.active = !hide;
    this.updateCountsX();
  }

  updateCountsX(): void {
    this.count.node.setPosition(this.btnAdd.node.active ? 0 : ALONE_X, 0);
  }

  /** Stops following the item store. */
  removeEvent(): void {
    EventManager.Instance.off(EventConfig.ITEM_COUNTS_UPDATE, this.onCounts, this);
  }

  private onCounts(id: number): void {
    if (id === this._resId) this.setCounts(ItemPto.getItemCounts(id));
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnIcon) this.explain();
    else if (this._callback) this._callback();
    else if (this._resId === ItemId.yuanbao) JumpViewUtils.gotoRecharge();
    else JumpViewUtils.gotoResShop();
    playClick();
  }

  private explain(): void {
    const { worldPosition: pos, height, scaleY } = this.node;
    void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, { id: this._resId, counts: this._count, pos, itemH: height * scaleY });
  }

  override onDestroy(): void {
    super.onDestroy();
    this.removeEvent();
    this._callback = null;
  }
}

function amountText(count: number, max: number): string {
  const text = Tools.getNumberSimplify(count);
  return max > 0 ? `${text}/${Tools.getNumberSimplify(max)}` : text;
}
