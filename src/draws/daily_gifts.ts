import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ClientConfig } from "#core/settings/client_config";
import type { GiftBuyRecord } from "./schema";
import { rowsOf } from "./table_rows";
import type { TypedGiftRow } from "./typed_gift_row";

export type GiftTable = typeof TableConfig.INFO_DRAW_GIFT | typeof TableConfig.INFO_PJZJ_GIFT;

const [FREE, ADVERT] = [1, 2];

/** The gifts that can be had on this platform, in the table's order. */
export const offeredGifts = (table: GiftTable): (TypedGiftRow & { id: number })[] =>
  rowsOf(TableManager.Instance.getWholeTable(table)).filter(({ giftType }) => giftType !== ADVERT || ClientConfig.isSupportAds);

/** Is a gift left that costs nothing, or only an advert? */
export const hasFreeGift = (table: GiftTable, bought: readonly GiftBuyRecord[]): boolean =>
  offeredGifts(table).some(
    ({ id, giftType, limit }) =>
      (giftType === FREE || giftType === ADVERT) && (bought.find(({ giftId }) => giftId === id)?.amount ?? 0) < limit,
  );
