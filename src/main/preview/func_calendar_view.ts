import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { serverDate } from "#core/time/time_texts";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TimeUtils } from "#core/time/time_utils";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { PrefabAsset } from "#engine/assets/assets";
import { component } from "#engine/scene/component";
import { List } from "#engine/lists/list";
import { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { ScrollEvent, ScrollView } from "#engine/lists/scroll_view";
import { arrangeRows, type EventRuns } from "./calendar_rows";
import { type CalendarDate, FuncCalendarDateItem, FuncCalendarItem } from "./func_calendar_item";
import type { Prediction } from "../schema";
import { SysOpenPto } from "./sys_open_pto";

/** A day cell and the gaps between cells. */
const itemW = 128;
const itemH = 88;
const marginX = 6;
const marginY = 10;
const COLUMN = itemW + marginX;
const ROW = itemH + marginY;
/** The background, which moves along by whole columns. Of its rows one more is there when the bars need it. */
const GRID_COLUMNS = 6;
const GRID_ROWS = 6;
/** Bars lie in the middle of their cells. */
const BAR_TOP = 4;

const across = (days: number): number => itemW * days + marginX * (days - 1);
const down = (rows: number): number => Math.max(0, itemH * rows + marginY * (rows - 1));

/** Which events run on the coming days: dates on top, a bar for each run below; both scroll sideways together. */
@component("FuncCalendarView")
export class FuncCalendarView extends BaseView {
  @BindView(List) listDate!: List;
  @BindView(ScrollView) scrollContent!: ScrollView;
  @BindView() nodeGrid!: Node;
  @BindView() nodeContent!: Node;
  /** Behind the column of today. */
  @BindView() imgFirstLine!: Node;
  @BindView() nodeEmpty!: Node;
  itemPrefab!: PrefabAsset;

  /** 1 activities, 2 gameplay. */
  private _type = 1;
  private _curList: CalendarDate[] = [];
  private readonly _gridPools = new NodePool(makeCell);
  private readonly _contentPools = new NodePool(() => instantiate(this.itemPrefab));

  private get days(): number {
    return TableManager.Instance.getTable(TableConfig.INFO_PREDICTION_MISC, 1)?.maxPredictDays ?? 0;
  }

  override onLoad(): void {
    super.onLoad();
    // Everything is placed from the upper left corner.
    this.scrollContent.content!.setAnchor(0, 1);
    this.listDate.onRender = (cell, index) => this.onItemRender(cell, index);
  }

  override onEnable(): void {
    this.scrollContent.node.on(ScrollEvent.SCROLLING, this.onContentScrolling, this);
    this.listDate.node.on(ScrollEvent.SCROLLING, this.onDateScrolling, this);
    EventManager.Instance.on(EventConfig.FUNC_PREDICTION_UPDATE, this.updateInfo, this);
  }

  override initView(viewInfo: ViewEntry, type: number): void {
    super.initView(viewInfo, type);
    this._type = type;
    if (!SysOpenPto.predictionList.length) SysOpenPto.rpc_server_prediction_info();
    this.init();
  }

  init(): void {
    for (const view of [this.listDate, this.scrollContent]) {
      view.stopScrolling();
      view.scrollX = 0;
      view.scrollY = 0;
    }
    this.updateInfo();
  }

  updateInfo(): void {
    this.updateDateList();
    this.updateCalender();
  }

  updateDateList(): void {
    this._curList = Array.from({ length: this.days }, (_, ahead) => {
      const date = serverDate(ServerClock.serverTime + ahead * TimeUtils.ONE_DAY_SEC);
      return { week: date.getUTCDay(), month: date.getUTCMonth(), date: date.getUTCDate(), day: SysOpenPto.curDay + ahead };
    });
    this.listDate.count = this._curList.length;
  }

  onItemRender(cell: Node, index: number): void {
    cell.getComponent(FuncCalendarDateItem)!.updateData(this._curList[index]!, index);
  }

  updateCalender(): void {
    const events = new Map<number, EventRuns>();
    for (const entry of SysOpenPto.predictionList) {
      const row = TableManager.Instance.getTable(TableConfig.INFO_PREDICTION, entry.id);
      // What is over needs no room any more.
      if (row?.type !== this._type || entry.endDay < SysOpenPto.curDay) continue;
      const known = events.get(entry.id);
      if (known) known.entries.push(entry);
      else events.set(entry.id, { id: entry.id, priority: row.priority, entries: [entry] });
    }
    const rows = arrangeRows([...events.values()]);
    this.nodeEmpty.active = !rows.length && SysOpenPto.curDay > 0;
    this.updateGridReact(rows.length);
    this.updateContent(rows);
  }

  /** Lays out the background for this many rows of bars. */
  updateGridReact(rowCount: number): void {
    const gridRows = rowCount > GRID_ROWS ? GRID_ROWS + 1 : GRID_ROWS;
    const cells = fill(this.nodeGrid, GRID_COLUMNS * gridRows, this._gridPools);
    for (const [i, cell] of cells.entries()) {
      cell.setPosition((i % GRID_COLUMNS) * COLUMN + itemW / 2, -(Math.floor(i / GRID_COLUMNS) * ROW + itemH / 2));
    }
    const height = down(rowCount);
    this.nodeGrid.setSize(across(GRID_COLUMNS), height);
    this.scrollContent.content!.setSize(across(this.days), height);
    this.imgFirstLine.height = Math.max(height, down(gridRows));
    this.updateNodeGridPos();
  }

  updateNodeGridPos(): void {
    this.nodeGrid.setPosition(COLUMN * Math.max(1, Math.floor(this.scrollContent.scrollX / COLUMN)), 0);
  }

  updateContent(rows: readonly Prediction[][]): void {
    const today = SysOpenPto.curDay;
    const bars = fill(this.nodeContent, rows.flat().length, this._contentPools).values();
    for (const [row, entries] of rows.entries()) {
      for (const entry of entries) {
        const bar = bars.next().value!;
        bar.setPosition(Math.max(0, entry.startDay - today) * COLUMN, -row * ROW - BAR_TOP);
        bar.getComponent(FuncCalendarItem)!.updateData(entry, this._type, itemW, marginX, entry.startDay > today + this.days);
      }
    }
  }

  onContentScrolling(): void {
    this.follow(this.listDate, this.scrollContent);
  }

  onDateScrolling(): void {
    this.follow(this.scrollContent, this.listDate);
  }

  private follow(follower: ScrollView, leader: ScrollView): void {
    if (follower.scrolling) follower.stopScrolling();
    follower.scrollX = leader.scrollX;
    this.updateNodeGridPos();
  }

  override onDestroy(): void {
    super.onDestroy();
    this._gridPools.clear();
    this._contentPools.clear();
  }
}

function makeCell(): Node {
  const cell = new Node("cell");
  const sprite = cell.addComponent(SpriteExtends);
  sprite.mode = "sliced";
  sprite.loadSpriteFrame("bg_function_02", UrlConfig.FUNC_ATLAS);
  cell.setSize(itemW, itemH);
  return cell;
}

/** Has the parent carry exactly this many nodes of the pool. */
function fill(parent: Node, count: number, pool: NodePool): readonly Node[] {
  while (parent.children.length > count) pool.put(parent.children.at(-1)!);
  while (parent.children.length < count) parent.addChild(pool.get()!);
  return parent.children;
}
