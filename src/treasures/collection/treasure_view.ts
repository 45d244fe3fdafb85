/*
 * Shows the treasures of the chosen class on shelves of three and keeps them up to date. Selecting
 * a tab runs `updateList`, which sorts the ids, stores them in `TreasureMainPto.treasureShowList`
 * and sets the number of shelves; each shelf then reads its own slice of that shared list. A
 * raised treasure or changed fragments only redraw the cells concerned, while a finished appraisal
 * sorts the whole list again.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { CollectType } from "#generals/general_const";
import { TreasureMainPto } from "../treasure_main_pto";
import type { TreasureRaised } from "./stage_rules";
import { PER_ROW, type TreasureCommonItem, TreasureDetailsItem } from "./treasure_cells";
import { TreasureTypeTap } from "./treasure_type_tap";

/** Shield, sword, bow and fan. */
const KINDS = [1, 2, 3, 4].map((type) => ({ type }));

/** What can be composed or raised comes first, then what is owned, then the better. */
function inOrder(ids: readonly number[]): number[] {
  // Flags become 1 or 0 so that they can be subtracted, and a difference of 0 passes on to the
  // next criterion. With no dots lit, an owned treasure of quality 3 therefore precedes a missing
  // one of quality 8; the higher id settles what is still equal.
  const lit = (tid: number): number => Number(RedDotManager.Instance.isRedDot(TreasureMainPto.getTreasureKey(tid)));
  const owned = (tid: number): number => Number(!!TreasureMainPto.getTreasure(tid));
  const quality = (tid: number): number => TreasureMainPto.getTable(tid)!.quality;
  return ids.toSorted((a, b) => lit(b) - lit(a) || owned(b) - owned(a) || quality(b) - quality(a) || b - a);
}

/** The shelves with the treasures of one class. */
@component("TreasureView")
export class TreasureView extends BaseView {
  @BindView(Button) btnAttr!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnCollect!: Button;
  @BindView(List) list!: List;
  @BindView(List) itemTap1!: List;
  @BindView() collectRed!: Node;
  /** The layout of a treasure's cell. */
  nodePrefab!: PrefabAsset;

  override onLoad(): void {
    super.onLoad();
    // Must be set before the first shelf is drawn, because shelves take their cells from the pool
    // that `TreasureMainPto` keeps.
    TreasureMainPto.setPrefab(this.nodePrefab);
    // Reads the shared list at the time of drawing: shelf 2 takes the ids from 6 up to, but not
    // including, 9.
    this.list.onRender = (row, i) =>
      row.getComponent(TreasureDetailsItem)!.updateData(TreasureMainPto.treasureShowList.slice(i * PER_ROW, (i + 1) * PER_ROW));
    this.itemTap1.onRender = (cell, i) => cell.getComponent(TreasureTypeTap)!.updateData(KINDS[i]!);
    this.itemTap1.onSelect = (_cell, _index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.list.scrollTo(0);
      this.updateList();
    };
    const path = RedDotConfig.TREASURE_COLLECT;
    this.setRedCb(path, "TreasureView", () => (this.collectRed.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TREASURE_UP_BACK, this.onRaised, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
    EventManager.Instance.on(EventConfig.TREASURE_RECRUIT_SUCESS, this.updateList, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    // The pool and the shown list belong to `TreasureMainPto` and outlive this view, so they are
    // emptied here.
    TreasureMainPto.clearNodes();
    TreasureMainPto.treasureShowList = [];
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.itemTap1.count = KINDS.length;
    // Selecting the tab is what fills the shelves for the first time, through `onSelect`; the tabs
    // must have their count by then.
    this.itemTap1.selectedIndex = 0;
  }

  private updateList(): void {
    const ids = inOrder(TreasureMainPto.getInfoListByType(KINDS[this.itemTap1.selectedIndex]!.type));
    // Stored before the count is set, since the shelves are drawn from it. Seven ids make three
    // shelves, the last with a single treasure.
    TreasureMainPto.treasureShowList = ids;
    this.list.count = Math.ceil(ids.length / PER_ROW);
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private get cells(): TreasureCommonItem[] {
    return this.list.cells.flatMap((row) => row.getComponent(TreasureDetailsItem)!.cells);
  }

  private onRaised({ tid }: TreasureRaised): void {
    // Redraws the cell where it stands. The list is not sorted again, so the cell's stored
    // position still fits it.
    for (const cell of this.cells) if (cell._tid === tid) cell.updateData(tid, cell._listIdx);
  }

  private onItems(ids: readonly number[]): void {
    // Owned treasures show a stage instead of fragments and are passed over, which also avoids the
    // fragment id that a cell may keep from earlier.
    for (const cell of this.cells) if (!TreasureMainPto.getTreasure(cell._tid) && ids.includes(cell._fraId)) cell.updateFra();
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    if (button === this.btnAttr) void views.showView(ViewConfig.TREASURE_ATTR);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.TREASURE);
    else void views.showView(ViewConfig.COLLECT, CollectType.Treasure);
  }
}
