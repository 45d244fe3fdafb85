import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { OfferDialog } from "../offer_dialog";
import { ActivityTapItem } from "../tabs/activity_tap_item";
import { StartupTargetPto } from "./startup_target_pto";

const TABS = [
  { picture: "text_zhzs_01", dot: RedDotConfig.ACTIVITY_ZHZS_TASK },
  { picture: "text_zhzs_03", dot: RedDotConfig.ACTIVITY_ZHZS_WAR },
  { picture: "text_zhzs_05", dot: RedDotConfig.ACTIVITY_ZHZS_GIFT },
];

/** The window of the opening event, with its pages of tasks, power and gifts; it closes at the event's end. */
@component("OpenServerActView")
export class OpenServerActView extends OfferDialog {
  @BindView(List) tList!: List;
  @BindView() viewNode!: Node;
  @BindView() redNode!: Node;
  @BindView(Label) timeLabel!: Label;

  protected readonly updateEvent = EventConfig.START_UP_UPDATE;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateARedPointNum();
    this.tList.onRender = (cell, index) => cell.getComponent(ActivityTapItem)!.updateDate(TABS[index]!.picture);
    this.tList.onSelect = (_, index) => {
      playClick();
      this.showPage(index);
    };
    this.tList.count = TABS.length;
    this.tList.selectSilently(0);
    this.showPage(0);
    this.updateList();
  }

  override updateARedPointNum(): void {
    for (const [i, { dot }] of TABS.entries()) this.redNode.children[i]!.active = RedDotManager.Instance.isRedDot(dot);
  }

  private showPage(index: number): void {
    for (const [i, page] of this.viewNode.children.entries()) page.active = i === index;
    this.viewNode.children[index]!.getComponent(BaseView)!.initView();
  }

  protected updateList(): void {
    this.closeAt(this.timeLabel, StartupTargetPto.startUpInfo?.finishTick, (left) => getTimeDesc(left, TimeType.TIME_4));
  }
}
