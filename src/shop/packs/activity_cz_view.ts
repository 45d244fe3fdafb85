import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { OfferDialog } from "../offer_dialog";
import { CzTapItem } from "../tabs/cz_tap_item";
import { CzItem } from "./cz_item";
import { GiftChaozhiPto, VALUE_PACK_TABS } from "./gift_chaozhi_pto";

/** The value packs of the day and of the week. */
@component("ActivityCzView")
export class ActivityCzView extends OfferDialog {
  @BindView(List) tList!: List;
  @BindView(List) list!: List;
  @BindView() nodeTime!: Node;
  @BindView(Label) lblTime!: Label;
  @BindView() nodeEmpty!: Node;

  protected readonly updateEvent = EventConfig.CZ_GIFT_UPDATE;

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.tList.onRender = (cell, index) => {
      const { type, dot } = VALUE_PACK_TABS[index]!;
      cell.getComponent(CzTapItem)!.updateDate(RedDotManager.Instance.isRedDot(dot), type);
    };
    this.tList.onSelect = () => this._onClick();
    this.tList.count = VALUE_PACK_TABS.length;
    this.tList.selectSilently(0);
    this.updateList();
  }

  override updateARedPointNum(): void {
    this.tList.refresh();
  }

  private _onClick(): void {
    playClick();
    this.updateList();
    this.list.scrollTo(0);
  }

  protected updateList(): void {
    const { type } = VALUE_PACK_TABS[this.tList.selectedIndex] ?? VALUE_PACK_TABS[0];
    const packs = (GiftChaozhiPto.getGiftInfos(type) ?? [])
      .filter(({ giftId }) => GiftChaozhiPto.getCzGiftTabel(giftId))
      .sort((a, b) => a.giftId - b.giftId);
    this.list.onRender = (cell, index) => cell.getComponent(CzItem)!.updateDate(packs[index]!);
    this.list.count = packs.length;
    this.nodeEmpty.active = !packs.length;
    this._setTime(GiftChaozhiPto.getGiftTime(type));
  }

  private _setTime(end: number): void {
    this.nodeTime.active = end > ServerClock.serverTime;
    countDown(this.lblTime, end, {
      text: (left) => `${getTimeDesc(left, TimeType.TIME_2)}后刷新`,
      onEnd: () => (this.nodeTime.active = false),
    });
  }
}
