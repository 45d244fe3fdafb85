import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { RewardEntry } from "#core/data/records";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { SettingExtraConfig } from "#core/catalogues/setting_extra_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ABOVE_REWARDS, TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { MissedRewards } from "#core/data/missed_rewards";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { BaseView } from "#core/views/base_view";
import { ViewManager } from "#core/views/view_manager";
import { provideFacts } from "#core/data/facts";
import { provideMissions } from "#missions/room_missions";
import { counts, ofItems } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { GatheredIds } from "./gathered_ids";
import { ItemCategory, ItemId, ItemOptType } from "./item_const";
import { offerWay } from "./item_shortage";
import { showReward } from "./rewards/reward_notice";
import type { itemCalls, NoticeExtra } from "./schema";

export { ItemCategory, ItemId, ItemOptType };

type Calls = typeof itemCalls;

/** An item that the player holds. */
export type ItemRecord = RewardEntry;

/**
 * The player's items: every amount, cost and reward on the screen is read here. Changes are announced as events; rewards
 * show themselves in the way that their source asks for.
 */
export class ItemPto {
  private static readonly _itemMap = new Map<number, ItemRecord>();
  /** What the bag lists. */
  private static readonly bagShowSet = new Set<number>();
  private static readonly increaseList = new GatheredIds(EventConfig.ITEM_INCREASE);
  private static readonly reduceList = new GatheredIds(EventConfig.ITEM_REDUCE);
  private static readonly updateList = new GatheredIds(EventConfig.ITEM_UPDATE);
  private static readonly showUpdateList = new GatheredIds(EventConfig.ITEM_SHOW_UPDATE);
  private static _giftRed = 0;
  private static generalFramentMap?: ReadonlyMap<number, number>;
  private static _composeMap?: ReadonlyMap<number, number>;

  /** The mine's rewards came while its screen was closed; it shows its log when it opens next. */
  static mineRwardsTag = false;
  /** How often the open choose dialog takes each entry of its box. */
  static selectMap: Map<number, number> | null = null;

  @c2s() static rpc_server_item_use: Send<Calls, "rpc_server_item_use">;
  @c2s() static rpc_server_item_choose: Send<Calls, "rpc_server_item_choose">;
  @c2s() static rpc_server_item_compose: Send<Calls, "rpc_server_item_compose">;

  // --- questions ----------------------------------------------------------------------------------------------------

  /** An item's row, or nothing for an unknown id. */
  static getTable(id: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_ITEMS, id);
  }

  static getItem(id: number): ItemRecord | undefined {
    return this._itemMap.get(id);
  }

  /** How many of an item the player has. */
  static getItemCounts(id: number): number {
    return this.getItem(id)?.amount ?? 0;
  }

  /** Can the item be used or opened from the bag? */
  static canOpen(id: number): boolean {
    const optType = this.getTable(id)?.optType;
    return optType === ItemOptType.OPEN || optType === ItemOptType.SELECT_USE;
  }

  static getBagShowList(): ReadonlySet<number> {
    return this.bagShowSet;
  }

  /**
   * Is there enough of an item? When not, the player is led to a way to get it, unless `prompt` is false. The callback
   * runs once the player has agreed to a recharge; the quick-buy key comes back with the purchase's result.
   */
  static checkItemEnough(
    id: number,
    need: number,
    prompt = true,
    callback?: () => void,
    target?: unknown,
    _tickKey?: string,
    fastBuyKey = "",
  ): boolean {
    const missing = need - this.getItemCounts(id);
    if (missing > 0 && prompt) offerWay(this, id, missing, { fastBuyKey, onRecharge: () => callback?.call(target) });
    return missing <= 0;
  }

  /** The general whose fragment the item is, 0 for other items. */
  static getGeneralFragment(id: number): number {
    this.generalFramentMap ??= indexBy(TableConfig.INFO_GENERALS, "fragment");
    return this.generalFramentMap.get(id) ?? 0;
  }

  /** The fragment from which an item is composed. */
  static getComposeFragmentId(id: number): number | undefined {
    this._composeMap ??= indexBy(TableConfig.INFO_ITEM_COMPOSE, "composeItemId");
    return this._composeMap.get(id);
  }

  // --- changes ------------------------------------------------------------------------------------------------------

  /** All items that the player holds; replaces what was known. */
  @s2c<Calls>()
  static rpc_client_item_list(items: ItemRecord[]): void {
    const ids = items.map(({ id }) => id);
    const before = new Map(this._itemMap);
    this._itemMap.clear();
    this.bagShowSet.clear();
    let red = false;
    for (const item of items) {
      this._itemMap.set(item.id, item);
      if (this.updateBagShowList(item)) red = true;
    }
    // Items may have been spent elsewhere while the line was down, and the bag may have stayed open.
    const gone = [...before.keys()].filter((id) => !this._itemMap.has(id));
    for (const id of [...ids, ...gone]) {
      const amount = this.getItemCounts(id);
      const had = before.get(id)?.amount ?? 0;
      if (amount !== had) this.updateBagShowList({ id, amount }, true);
      if (amount < had) this.reduceList.add(id);
      if (amount > had && id !== ItemId.STRENGTH) MissedRewards.add(id, amount - had);
    }
    this.announce();
    // Listeners come last: they read other items too, and one that fails must not cost the player any.
    this.giftRed = red ? 1 : 0;
    for (const id of [...ids, ...gone]) EventManager.Instance.emit(EventConfig.ITEM_COUNTS_UPDATE, id);
    EventManager.Instance.emit(EventConfig.ITEM_INCREASE, ids);
    EventManager.Instance.emit(EventConfig.ITEM_UPDATE, [...ids, ...gone]);
  }

  /** Items with their new amounts. */
  @s2c<Calls>()
  static rpc_client_item_update(items: ItemRecord[]): void {
    let red = false;
    for (const item of items) {
      const { id, amount } = item;
      const increased = amount > this.getItemCounts(id);
      (increased ? this.increaseList : this.reduceList).add(id);
      this.updateList.add(id);
      if (amount) this._itemMap.set(id, item);
      else this._itemMap.delete(id);
      if (this.updateBagShowList(item, true, increased)) red = true;
    }
    this.announce();
    for (const { id } of items) {
      EventManager.Instance.emit(EventConfig.ITEM_COUNTS_UPDATE, id);
    }
    if (this._giftRed) return;
    // What comes after the bag was read is news again.
    if (this.bagReadTime !== 0) BasicPto.setSettingExtra(SettingExtraConfig.BAG_RED_READ_TIME, "0");
    this.giftRed = red ? 1 : 0;
  }

  private static announce(): void {
    for (const list of [this.updateList, this.increaseList, this.reduceList, this.showUpdateList]) list.announce();
  }

  /** Puts an item on the bag's list or takes it off; answers whether it is a gift that the player should notice. */
  static updateBagShowList({ id, amount }: ItemRecord, isUpdate = false, increased = false): boolean {
    const row = this.getTable(id);
    if (row?.showInBag !== 1) return false;
    if (amount) this.bagShowSet.add(id);
    else this.bagShowSet.delete(id);
    if (isUpdate && ViewManager.Instance.isOpen(ViewConfig.BAG.viewName)) this.showUpdateList.add(id);
    return this.canOpen(id) && (!isUpdate || increased);
  }

  /** Server seconds at which the bag was last opened; 0 when items have changed since. */
  static get bagReadTime(): number {
    return Number(BasicPto.getSettingExtra(SettingExtraConfig.BAG_RED_READ_TIME)?.v ?? 0);
  }

  /** The bag's red dot; it stays dark for the rest of a day on which the bag was read. */
  static set giftRed(count: number) {
    this._giftRed = count;
    this.showGiftDot();
    if (!ServerClock.serverTime) withClock(this.showGiftDot, this);
  }

  private static showGiftDot(): void {
    const count = this._giftRed;
    // The first list comes before the server's time is known: two zeros are no day.
    const hidden = count > 0 && this.bagReadTime !== 0 && Tools.isSameDay(this.bagReadTime, ServerClock.serverTime);
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.BAG_GIFT, hidden ? 0 : count);
  }

  // --- rewards and answers ------------------------------------------------------------------------------------------

  /** The player has received something; the source says from where. */
  @s2c<Calls>()
  static rpc_client_item_tips(source: string, items: RewardEntry[], extra: NoticeExtra[]): void {
    if (!TableManager.Instance.isLoaded) return;
    EventManager.Instance.emit(EventConfig.ITEM_COLLECT_MISSION, items);
    showReward({ source, items, extra, own: this });
  }

  /** One toast that names everything in the list. */
  static floatTips(items: readonly RewardEntry[], prefix = ""): void {
    const texts = items.flatMap(({ id, amount }) => {
      const row = this.getTable(id);
      return row ? [`${row.name}*${amount} `] : [];
    });
    TipsManager.Instance.showTips(prefix + texts.join(""));
  }

  /** The last dialog that has asked the server to use its item. It stays known: another answer may still come. */
  static asker?: BaseView;

  @s2c<Calls>()
  static rpc_client_item_use(result: number): void {
    if (result !== 1) return;
    closeAsker(ViewConfig.ITEM_BOX_USE);
    if (closeAsker(ViewConfig.ITEM_USE_VIEW)) TipsManager.Instance.showTips("使用成功", ABOVE_REWARDS);
  }

  @s2c<Calls>()
  static rpc_client_item_choose(result: number): void {
    if (result === 1) closeAsker(ViewConfig.ITEM_SELECT_USE_VIEW);
  }

  @s2c<Calls>()
  static rpc_client_item_compose(result: number): void {
    if (result === 1) ViewManager.Instance.closeIfOpen(ViewConfig.ITEM_COMPOSE_VIEW);
  }
}

/** Closes a dialog whose item was used. The one that asked may have made way for that of another item, which only counts anew. */
function closeAsker(entry: ViewEntry): boolean {
  if (!ViewManager.Instance.isOpen(entry.viewName)) return false;
  const open = ViewManager.Instance.getView(entry.viewName);
  const isOther = !!ItemPto.asker && ItemPto.asker !== open;
  if (isOther) open?.refill();
  else ViewManager.Instance.closeView(entry);
  return !isOther;
}

/** Row ids of a table by the item that a column names. */
function indexBy(table: string, column: string): ReadonlyMap<number, number> {
  const rows = TableManager.Instance.getWholeTable<Record<string, unknown>>(table) ?? {};
  return new Map(Object.entries(rows).flatMap(([id, row]) => (row[column] ? [[Number(row[column]), Number(id)]] : [])));
}

provideFacts({
  ingots: () => ItemPto.getItemCounts(ItemId.yuanbao),
  vouchers: () => ItemPto.getItemCounts(ItemId.VOUCHER),
  announcesItem(id) {
    const row = ItemPto.getTable(id);
    return !!row && row.category !== ItemCategory.specialItem;
  },
});

provideMissions({ trackers: { ItemCollectTemplate: counts(EventConfig.ITEM_COLLECT_MISSION, ofItems) } });
