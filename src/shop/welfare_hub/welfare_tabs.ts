import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig as Code } from "#core/data/unlock_config";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { ActivityVoucherPto } from "#shop/voucher_double/activity_voucher_pto";
import { ChargeAmountPto } from "#shop/charge/charge_amount_pto";
import { ChargeDaysPto } from "#shop/charge/charge_days_pto";
import { RirurEdavadavTokenPto } from "#shop/token_pass/rirur_edavadav_token_pto";
import { FriendInvitePto } from "#social/friends/friend_invite_pto";

type Tab = [type: number, text: string, page: ViewEntry, dot: string, present: boolean];

function allTabs(): Tab[] {
  const live = !ClientConfig.isVerify;
  const isOpen = (code: string): boolean => !Tools.openLock(code);
  return [
    [1, "签 到", ViewConfig.SIGN_MOMTH, Dot.SIGN_MONTH, live],
    [8, "点券翻倍", ViewConfig.VOUCHER, Dot.ACTIVITY_VOUCHER, live && isOpen(Code.DQFB) && ActivityVoucherPto.isOpen],
    [3, "每日特惠", ViewConfig.GIFT, Dot.ACTIVITY_GIFT, live],
    [2, "每日充值", ViewConfig.ACT_SIX, Dot.ACT_SIX, live],
    [4, "三国令", ViewConfig.ACT_TKT_MENU, Dot.ACT_TKT, live && RirurEdavadavTokenPto.checkIsOpen()],
    [5, "累 充", ViewConfig.CHARGE, Dot.ACTIVITY_CHARGE, live && isOpen(Code.LC) && (ChargeAmountPto.isOpen || ChargeDaysPto.isOpen)],
    [6, "邀请好友", ViewConfig.WECHAT_INVITE, Dot.WECHAT_INVITE, FriendInvitePto.isShow()],
    [7, "黑 市", ViewConfig.SHOP, Dot.SHOP, isOpen(Code.SD)],
  ];
}

/** The tabs that the welfare hub has now, in their order. */
export const welfareTabs = (): MenuTapData[] =>
  allTabs()
    .filter(([, , , , present]) => present)
    .map(([type, iconTitle, view, redConfig]) => ({ type, iconTitle, view, redConfig }));

/** The red dots of all its tabs, there or not. */
export const welfareDots = (): string[] => allTabs().map(([, , , dot]) => dot);
