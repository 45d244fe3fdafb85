import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { ViewManager } from "#core/views/view_manager";
import type { List } from "#engine/lists/list";
import { type Node, NodeEvent } from "#engine/scene/node";
import { ScrollEvent } from "#engine/lists/scroll_view";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { type ButtonEntry, ButtonItem } from "./button_item";
import { columnEntries, isEntryRed } from "./main_column_entries";

/** Beyond this number the column can be folded. */
const MOST = 5;
const FOLDED = 4;

/** The column of activity buttons on the main screen, which owns it. */
export class MainColumn {
  /** All buttons, and those of the folded column. */
  private all: ButtonEntry[] = [];
  private folded: ButtonEntry[] = [];
  private isFolded = false;
  /** Server seconds at which a button goes. */
  private ends: number[] = [];
  private watching = false;

  /** The list's parent is the room that it may take; `more` tells that there are buttons further down. */
  constructor(
    private readonly list: List,
    private readonly more: Node,
  ) {
    list.node.parent!.on(NodeEvent.SIZE_CHANGED, this.fit, this);
    list.node.on(ScrollEvent.SCROLLING, this.showMore, this);
    list.onRender = (cell, i) => this.render(cell, i);
    list.repeatSelect = true;
    list.onSelect = (cell, i) => {
      if (cell) this._click(this.shown[i]!);
    };
  }

  private get shown(): ButtonEntry[] {
    return this.isFolded ? this.folded : this.all;
  }

  /** Decides anew which buttons there are. */
  rebuild(): void {
    const { entries, ends } = columnEntries();
    this.ends = ends;
    this.all = entries;
    const foldable = entries.length > MOST;
    if (foldable) {
      const fold: ButtonEntry = {
        btnName: "按钮",
        btnImg: "btn_array_retract",
        toView: null,
        clickCallback: () => this._scaleClick(),
        checkOpen: Tools.openLock,
      };
      this.folded = [...entries.slice(0, FOLDED), fold];
      this.all = [...entries, fold];
    } else this.isFolded = false;
    this.show();
    this.watch(this.ends.length > 0);
  }

  private _scaleClick(): void {
    // First, while the list still has as many rows as it shows.
    this.list.scrollTo(0);
    this.isFolded = !this.isFolded;
    this.show();
  }

  /** As high as the screen allows, but no button is cut off. */
  private fit(): void {
    const { node, cellHeight } = this.list;
    const room = node.parent!.height;
    node.height = Math.floor(room / cellHeight) * cellHeight;
    this.more.y = room / 2 - node.height;
    this.showMore();
  }

  private showMore(): void {
    const { scrollY, maxScrollY, cellHeight } = this.list;
    this.more.active = maxScrollY - scrollY > cellHeight / 2;
  }

  private show(): void {
    this.redraw();
    this.fit();
    MagicBoxPto.list = this.shown;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  /** Draws the same buttons again, with their red dots. */
  redraw(): void {
    this.list.count = this.shown.length;
  }

  private render(cell: Node, index: number): void {
    const entry = this.shown[index]!;
    const isFold = !entry.unLock;
    const item = cell.getComponent(ButtonItem)!;
    item.updateData(entry, isFold ? this.hidesRed : isEntryRed(entry), !isFold && entry.checkOpen(entry.unLock!) !== "");
    if (isFold) item.img.node.setScale(this.isFolded ? -1 : 1, 1);
    // The fold button is smaller than the others.
    item.red.setPosition(isFold ? 22 : 28, isFold ? 22 : 42);
  }

  /** A button that the folded column leaves out calls the player. */
  private get hidesRed(): boolean {
    return this.isFolded && this.all.slice(FOLDED).some(isEntryRed);
  }

  private _click({ toView, clickCallback, checkOpen, unLock = "" }: ButtonEntry): void {
    if (toView) {
      const lock = checkOpen(unLock);
      if (lock) return TipsManager.Instance.showTips(lock);
      void ViewManager.Instance.showView(toView);
    } else if (clickCallback) clickCallback();
    else TipsManager.Instance.showTips("暂未开启");
    playClick();
  }

  private watch(on: boolean): void {
    if (on === this.watching) return;
    this.watching = on;
    if (on) GlobalSchedule.Instance.schedule(this.lookForEnds, 1);
    else GlobalSchedule.Instance.unschedule(this.lookForEnds);
  }

  private readonly lookForEnds = (): void => {
    // Some events are moved without a word to the column.
    const isMoved = columnEntries().ends.length !== this.ends.length;
    if (isMoved || this.ends.some((end) => end <= ServerClock.serverTime)) this.rebuild();
  };

  destroy(): void {
    this.watch(false);
  }
}
