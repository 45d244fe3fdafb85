/*
 * Gives the rule texts shown for red packets and bargaining; the recharge sum is read from the
 * misc table, so wording and setting stay in step.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc } from "./legion_misc";

export default rules({
  [TextConfig.LEGION_RED_PACKET]: [
    `军团成员充值与购买礼包每累计${misc.redPackTriggerVal}元，全体成员各获得一个红包。`,
    "红包为个人专属，打开后随机获得一种道具，每日可开启的数量有限。",
    "离开军团后，未打开的红包将会消失。",
  ],
  [TextConfig.LEGION_BARGAIN]: [
    "商品每日0:00更换。",
    "每名成员每日可议价一次，参与的成员越多，最终价格越低。",
    "最终价格低于0时，免费获得商品，并额外获得相应数量的元宝。",
    "议价后方可购买，每日限购一次；更换军团不会重置议价与购买次数。",
  ],
});
