import { ClientConfig } from "#core/settings/client_config";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { gotoVoucher } from "#sdk/goto_voucher";
import { ItemCategory, ItemId, ItemOptType } from "./item_const";
import type { ItemPto } from "./item_pto";

interface Options {
  /** Comes back with the result of a quick purchase. */
  fastBuyKey: string;
  /** After the player has agreed to recharge. */
  onRecharge: () => void;
}

/** The player's items, handed in by those who ask: `ItemPto` itself is one of them. */
type Items = typeof ItemPto;

/** Leads a player who lacks an item to the nearest way to get it. */
export function offerWay(own: Items, id: number, missing: number, { fastBuyKey, onRecharge }: Options): void {
  const row = own.getTable(id);
  if (!row) return console.error("物品表没有：", id);
  if (row.fromIds?.some((from) => openUse(own, from, { id, missing }))) return;

  const views = ViewManager.Instance;
  const short = `${row.name}不足`;
  if (id === ItemId.yuanbao && ClientConfig.isSupportPayment && !Tools.openLock(UnLockConfig.SD)) {
    const sureFun = (): void => {
      gotoVoucher();
      onRecharge();
    };
    SureTipView.openSureTip({ text: `${short}，是否前往充值？`, sureFun });
  } else if (id === ItemId.yuanbao) TipsManager.Instance.showTips(short);
  else if (TableManager.Instance.getTable(TableConfig.INFO_MARKET_FAST_BUY, id)) {
    void views.showView(ViewConfig.ITEM_FAST_BUY, { itemId: id, fastBuyKey, counts: missing });
  } else if (row.source) void views.showView(ViewConfig.GAIN_VIEW, id);
  else TipsManager.Instance.showTips(short);
}

/** Opens the dialog in which a held item is used; false when the item isn't held or can't be used. */
export function openUse(own: Items, id: number, wanted?: { id: number; missing: number }): boolean {
  const row = own.getTable(id);
  if (!row || !own.getItemCounts(id)) return false;
  const views = ViewManager.Instance;
  if (row.optType === ItemOptType.SELECT_USE) {
    void views.showView(ViewConfig.ITEM_SELECT_USE_VIEW, { id, selId: wanted?.id, selNum: wanted?.missing });
  } else if (row.optType === ItemOptType.OPEN) {
    const isBox = row.category === ItemCategory.box || row.category === ItemCategory.horse_box;
    void views.showView(isBox ? ViewConfig.ITEM_BOX_USE : ViewConfig.ITEM_USE_VIEW, id);
  } else return false;
  return true;
}
