import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { TimeType } from "#core/time/time_texts";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";

/** An event's window that draws its tabs itself, shows their red dots, and closes at the event's end. */
export abstract class TabbedEventWindow extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView(Label) lblTime!: Label;

  protected abstract renderTab(cell: Node, index: number): void;
  protected abstract showTab(index: number): void;

  /** The player has gone on to another tab. */
  protected onTabChanged(_cell: Node | null): void {
    playClick();
  }

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, index) => this.renderTab(cell, index);
    this.itemTap.onSelect = (cell, index, previous) => {
      if (previous !== undefined) this.onTabChanged(cell);
      this.showTab(index);
    };
  }

  override updateARedPointNum(): void {
    this.itemTap.refresh();
  }

  protected beginWithFirstTab(count: number): void {
    this.itemTap.selectSilently(-1);
    this.itemTap.count = count;
    this.itemTap.selectedIndex = 0;
  }

  /** An end that is unknown has passed. */
  protected closeAt(endTime: number | null | undefined): void {
    const text = (left: number): string => `${Tools.getTimeDesc(left, TimeType.TIME_5)}后结束`;
    countDown(this.lblTime, endTime || 1, { text, over: text(0), onEnd: () => this.closeView() });
  }
}
