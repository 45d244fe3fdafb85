/*
 * Shows an activity's offers in a tab, either as a plain grid or grouped by the vault's levels.
 * `initView` fixes the activity, sets up the head and fills the list; afterwards the two exchange
 * events run the same `rebuild`. That drops offers without a table row, lets the subclass fill the
 * list and then decides whether the empty notice shows. `showVault` stands apart from the classes,
 * so that any list with fitting templates can use it.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { ExchangeEntry } from "../schema";
import { showTabHead } from "../tabs/tab_head";
import { type ActParams, offersOf } from "../weekly/act_records";
import { WeeklyActPto } from "../weekly_act_pto";
import { offerOf, vaultRows } from "./offer";
import { TreaHuntExchangeItem, TreaHuntExchangeTitleItem } from "./trea_hunt_exchange_item";
import { WeeklyActExchangeItem } from "./weekly_act_exchange_item";

/** Fills a list of `VaultLevel` rows, with a `VaultTitle` as the template of their titles. */
export function showVault(list: List, title: Node, actId: number, entries: readonly ExchangeEntry[]): void {
  // Both callbacks below read this one snapshot, so changed offers need another call of
  // `showVault`.
  const rows = vaultRows(actId, entries);
  // Titles and levels alternate and carry different components, so the template must be chosen by
  // the same test as in `onRender`.
  list.templateFor = (index) => ("title" in rows[index]! ? title : list.template!);
  list.onRender = (cell, index) => {
    const row = rows[index]!;
    if ("title" in row) cell.getComponent(TreaHuntExchangeTitleItem)!.updateData(actId, row);
    else cell.getComponent(TreaHuntExchangeItem)!.updateData(actId, row);
  };
  // Set last, so that the cells are made with the new callbacks and not with those of the previous
  // rows.
  list.count = rows.length;
}

/**
 * A subclass's `fill` must set `list.count`, even to 0, because `rebuild` reads it afterwards.
 */
abstract class ExchangeTab extends BaseView {
  @BindView(SpriteExtends) imgBanner!: SpriteExtends;
  @BindView(Label) lblTime!: Label;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  protected actId = 0;
  protected abstract fill(entries: ExchangeEntry[]): void;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_EXCHANGE_UPDATE, this.rebuild, this);
    EventManager.Instance.on(EventConfig.ACT_EXCHANGE_ROUND_UPDATE, this.rebuild, this);
  }

  override initView(viewInfo: ViewEntry, params: ActParams): void {
    super.initView(viewInfo, params);
    this.actId = params.actId;
    // The stop time goes in as a function, so it can be read when needed and not just once here.
    showTabHead(this, this.actId, () => WeeklyActPto.getExStopTime(this.actId));
    this.rebuild();
  }

  private rebuild(): void {
    // `filter` also makes a new array, which `fill` may sort in place without reordering the
    // stored offers.
    this.fill(offersOf(this.actId).filter(({ exchangeId }) => offerOf(this.actId, exchangeId)));
    this.nodeEmpty.active = !this.list.count;
  }
}

/** An activity's offers in a plain grid. */
@component("WeeklyActExchangeView")
export class WeeklyActExchangeView extends ExchangeTab {
  protected fill(entries: ExchangeEntry[]): void {
    entries.sort((a, b) => a.exchangeId - b.exchangeId);
    this.list.onRender = (cell, index) => cell.getComponent(WeeklyActExchangeItem)!.updateData(this.actId, entries[index]!);
    this.list.count = entries.length;
  }
}

/** An activity's offers by the level of the vault that opens them. */
@component("TreaHuntExchangeView")
export class TreaHuntExchangeView extends ExchangeTab {
  @BindView() titleTemplate!: Node;

  /**
   * Filled from the prefab's `props`. It makes the cells inside the levels, while the list's own
   * template makes the levels.
   */
  itemPrefab!: PrefabAsset;

  override onLoad(): void {
    super.onLoad();
    // Has to precede the first `fill`, whose level rows ask `WeeklyActPto` for cells.
    WeeklyActPto.setPrefab(this.itemPrefab);
  }

  protected fill(entries: ExchangeEntry[]): void {
    showVault(this.list, this.titleTemplate, this.actId, entries);
  }

  /**
   * The pool belongs to `WeeklyActPto` and would outlive the view.
   */
  override onDestroy(): void {
    WeeklyActPto.clearNodes();
  }
}
