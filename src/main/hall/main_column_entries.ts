import { ClientConfig } from "#core/settings/client_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TargetLotteryPto } from "#draws/wheel/target_lottery_pto";
import { ThornsPto } from "#draws/dig/thorns_pto";
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { PveAdventureRankPto } from "#pve/progress_rank/pve_adventure_rank_pto";
import { ActivityDailyRewardPto } from "#shop/daily_reward/activity_daily_reward_pto";
import { CheckinPto } from "#shop/fourteen_days/checkin_pto";
import { GiftFirstPayPto } from "#shop/first_pay/gift_first_pay_pto";
import { GiftRcmdPto } from "#shop/pushed/gift_rcmd_pto";
import { StartupTargetPto } from "#shop/opening/startup_target_pto";
import type { ButtonEntry } from "./button_item";
import { JumpViewUtils } from "../jumps/jump_view_utils";
import { SysOpenPto } from "../preview/sys_open_pto";

/** Days of the first sign-in page; from then on its button is eager. */
const SIGN_PAGE = 7;

type Offer = Omit<ButtonEntry, "checkOpen" | "btnImg"> & {
  btnImg?: string;
  shown: boolean;
  /** When it ends, in server seconds: the column looks again then. */
  ends?: number;
};

const isOpen = (code: string): boolean => Tools.openLock(code) === "";

/** All buttons that the column can have, in their order, with whether they are shown now. */
function offers(): Offer[] {
  const { isSupportPayment: pays, isVerify } = ClientConfig;
  const live = !isVerify;
  const { finishTick = 0 } = StartupTargetPto.startUpInfo ?? {};
  const eager = CheckinPto.canGet >= SIGN_PAGE && CheckinPto.hadGot >= SIGN_PAGE;
  const { DJ, SCLB, CHECKIN, HD, FL, HUODONG, XSTZ, MXCB, DBDB, GNYL, ZHZS, PJZJ, BHHM, MRJL, XSTSLB } = UnLockConfig;
  const pushed = pays && live && GiftRcmdPto.isOpen;
  return [
    { btnName: "点将", btnImg: "btn_recharge05", toView: ViewConfig.RECRUIT_VIEW, unLock: DJ, shown: isOpen(DJ) },
    {
      btnName: "首充",
      spineName: "ui_recommend02",
      toView: ViewConfig.NEW_PEOPLE,
      unLock: SCLB,
      shown: pays && live && GiftFirstPayPto.isOpen,
    },
    {
      btnName: "签到",
      spineName: "ui_recommend03",
      spineAni: eager ? "2" : "1",
      toView: ViewConfig.SIGN_IN,
      unLock: CHECKIN,
      shown: CheckinPto.isOpen,
    },
    { btnName: "超值礼包", btnImg: "btn_recharge15", toView: ViewConfig.ACTIVITY, unLock: HD, shown: pays && isOpen(HD) },
    { btnName: "福利", btnImg: "btn_recharge28", toView: ViewConfig.WELFARE, unLock: FL, shown: isOpen(FL) },
    { btnName: "活动", btnImg: "btn_recharge30", toView: ViewConfig.ACTIVITY_ENTRANCE, unLock: HUODONG, shown: live && isOpen(HUODONG) },
    { btnName: "限时挑战", btnImg: "btn_recharge29", toView: ViewConfig.LIMIT_CHALLENGE_VIEW, unLock: XSTZ, shown: live && isOpen(XSTZ) },
    {
      btnName: "本服冲榜",
      btnImg: "btn_recharge17",
      toView: ViewConfig.ADVENTURE_RANK,
      unLock: MXCB,
      shown: live && PveAdventureRankPto.isOpen(),
      ends: PveAdventureRankPto.endTime,
    },
    {
      btnName: "送2024抽",
      btnImg: "btn_recharge24_01",
      toView: ViewConfig.DRAW,
      unLock: DBDB,
      shown: pays && TargetLotteryPto.isOpen,
      ends: TargetLotteryPto.ttInfo?.endTs,
    },
    { btnName: "日程", btnImg: "btn_recharge25_01", toView: ViewConfig.FUNC_PREVIEW, unLock: GNYL, shown: live && SysOpenPto.isShow() },
    {
      btnName: "诸侯之始",
      btnImg: "btn_recharge04_01",
      toView: ViewConfig.START_UP,
      unLock: ZHZS,
      shown: pays && live && isOpen(ZHZS) && finishTick > ServerClock.serverTime,
      ends: finishTick,
    },
    timed(
      { btnName: "披荆斩棘", btnImg: "btn_recharge26_01", toView: ViewConfig.ACT_PJZJ, unLock: PJZJ, shown: live && ThornsPto.isOpen },
      ThornsPto.ttInfo?.endTs,
    ),
    timed(
      {
        btnName: "八荒会盟",
        btnImg: "btn_recharge27_01",
        toView: null,
        clickCallback: () => void JumpViewUtils.gotoLegionBhhm(),
        unLock: BHHM,
        shown: live && LegionAllyPto.isOpen,
      },
      LegionAllyPto.info?.endTs,
    ),
    {
      btnName: "每日福利",
      btnImg: "btn_array_day01",
      toView: ViewConfig.FL,
      unLock: MRJL,
      shown: live && ActivityDailyRewardPto.isOpen,
      time: ActivityDailyRewardPto.time,
    },
    timed(
      { btnName: "推送礼包", spineName: "ui_recommend01", toView: ViewConfig.RCMD_VIEW, unLock: XSTSLB, shown: pushed },
      pushed ? GiftRcmdPto.expireTime : undefined,
    ),
  ];
}

/** Counts down on the button to the moment at which it ends. */
const timed = (offer: Offer, end: number | undefined): Offer => ({ ...offer, time: end, ends: end });

/** The buttons that the column has now, and the server seconds at which one of them ends. */
export function columnEntries(): { entries: ButtonEntry[]; ends: number[] } {
  const shown = offers().filter((offer) => offer.shown);
  return {
    entries: shown.map(({ shown: _shown, ends: _ends, btnImg = "", ...entry }) => ({
      ...entry,
      btnImg,
      checkOpen: (code) => Tools.openLock(code),
    })),
    ends: shown.flatMap(({ ends }) => ends ?? []),
  };
}

const paths: Readonly<Record<string, string>> = {
  [UnLockConfig.DJ]: RedDotConfig.RECRUIT,
  [UnLockConfig.SCLB]: RedDotConfig.GIFT_FRIST,
  [UnLockConfig.HD]: RedDotConfig.ACTIVITY,
  [UnLockConfig.FL]: RedDotConfig.WELFARE,
  [UnLockConfig.HUODONG]: RedDotConfig.ACT_ENTRANCE,
  [UnLockConfig.DBDB]: RedDotConfig.DRAW,
  [UnLockConfig.GNYL]: RedDotConfig.FUNCPRE_GET,
  [UnLockConfig.ZHZS]: RedDotConfig.ACTIVITY_ZHZS,
  [UnLockConfig.CHECKIN]: RedDotConfig.ACTIVITY_SIGN,
  [UnLockConfig.PJZJ]: RedDotConfig.PJZJ,
  [UnLockConfig.BHHM]: RedDotConfig.LEGION_BHHM,
  [UnLockConfig.XSTSLB]: RedDotConfig.ACTIVITY_REC,
};

/** Does a button call the player? */
export function isEntryRed({ unLock = "" }: ButtonEntry): boolean {
  const redDots = RedDotManager.Instance;
  if (unLock === UnLockConfig.XSTZ) {
    return Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_LIMIT_CHALLENGE) ?? {}).some(({ red }) =>
      redDots.isRedDot(red),
    );
  }
  if (unLock === UnLockConfig.DBDB && ClientConfig.isVerify) return false;
  return redDots.isRedDot(paths[unLock] ?? "");
}
