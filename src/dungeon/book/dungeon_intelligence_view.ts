/*
 * Builds the layer tabs from the layer table and lists the chosen layer's entries as pages.
 * Selecting a tab replaces the page list's renderer and count, and the first tab is selected on
 * opening. The pages share one pool of spare icons, which this view owns and destroys at its end.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { PrefabAsset } from "#engine/assets/assets";
import { DungeonIntelligenceItem } from "./dungeon_intelligence_item";
import { DungeonIntelligenceTap } from "./dungeon_intelligence_tap";
import { bookEntries } from "./entries";

/** What can be met on each layer, and what it gives. */
@component("DungeonIntelligenceView")
export class DungeonIntelligenceView extends BaseView {
  itemBase!: PrefabAsset;
  @BindView(List) tapList!: List;
  @BindView(List) list!: List;
  @BindView(Button) btnClose!: Button;

  /** Item icons that no cell needs at present. */
  private readonly pool: Node[] = [];

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Pairs of key and row: the key is the layer number passed to showLayer, the row gives the
    // tab's name.
    const tabs = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_LAYER) ?? {});
    // Both handlers are set before the count and the selection, which depend on them.
    this.tapList.onRender = (cell, index) => cell.getComponent(DungeonIntelligenceTap)!.updateData(tabs[index]![1].layerName);
    this.tapList.onSelect = (_cell, index, _previous, byTouch) => {
      // Only a touch clicks; the selection made on opening is silent.
      if (byTouch) playClick();
      this.showLayer(Number(tabs[index]![0]));
    };
    this.tapList.count = tabs.length;
    this.tapList.selectedIndex = 0;
  }

  private showLayer(layer: number): void {
    const entries = bookEntries(layer);
    this.list.rewind();
    // The renderer holds this layer's entries, so it is replaced before the count changes;
    // otherwise an index could refer to the previous layer's list.
    this.list.onRender = (cell, index) => cell.getComponent(DungeonIntelligenceItem)!.updateData(entries[index]!, this.pool, this.itemBase);
    this.list.count = entries.length;
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }

  override onDestroy(): void {
    // Pooled icons have been taken off their parent, so they are not destroyed along with the
    // view's nodes. The splice also empties the pool.
    for (const icon of this.pool.splice(0)) icon.destroy();
  }
}
