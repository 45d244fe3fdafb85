/*
 * Builds the rule texts by message number; 57 is the number the sign-in page asks for. The voucher
 * odds are put together from PACKS and RATES, so the text follows those tables.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import products from "#sdk/tables/ios_iap";
import { PACKS, RATES } from "../voucher_double/odds";

const [DISCOUNTS, SIGN_IN] = [54, 57];
const packs = Object.entries(PACKS).map(([id, chance]) => `${products.rows[id]!.product_name} ${chance}%`);
/**
 * Keys are tenths, so a key of 15 reads as 1.5倍.
 */
const rates = Object.entries(RATES).map(([tenths, chance]) => `${Number(tenths) / 10}倍 ${chance}%`);

export default rules({
  [DISCOUNTS]: "每个礼包每日可购买一次。",
  [SIGN_IN]: [
    "每日登录可签到一次。",
    "本月未登录的日期可以补签。",
    "每日首次登录增加1次补签次数，每月最多以此获得10次。",
    "每充值6元增加1次补签次数，没有上限。",
    "补签次数不超过本月天数减去已签到天数。",
    "累计签到达到要求可领取额外奖励。",
    "补签次数在下个月清零。",
  ],
  [TextConfig.VOUCHER]: ["礼包出现概率：", ...packs, "倍数出现概率：", ...rates].join("\n"),
});
