import { ActivityFengjinPto } from "#activities/seal/activity_fengjin_pto";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig as Code, type UnLockCode } from "#core/data/unlock_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TargetLotteryPto } from "#draws/wheel/target_lottery_pto";
import { ThornsPto } from "#draws/dig/thorns_pto";
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { PveAdventureRankPto } from "#pve/progress_rank/pve_adventure_rank_pto";
import { ActivityDailyRewardPto } from "#shop/daily_reward/activity_daily_reward_pto";
import { CheckinPto } from "#shop/fourteen_days/checkin_pto";
import { GiftFirstPayPto } from "#shop/first_pay/gift_first_pay_pto";
import { fundButtons, HUB_DOTS, isAnyRed, packButtons } from "#shop/hub/hub_buttons";
import { GiftRcmdPto } from "#shop/pushed/gift_rcmd_pto";
import { XsGiftPto } from "#shop/packs/xs_gift_pto";
import { StartupTargetPto } from "#shop/opening/startup_target_pto";
import { welfareDots, welfareTabs } from "#shop/welfare_hub/welfare_tabs";
import type { ButtonEntry } from "./button_item";
import { JumpViewUtils } from "../jumps/jump_view_utils";
import { SysOpenPto } from "../preview/sys_open_pto";

/** Days of the first sign-in page; from then on its button is eager. */
const SIGN_PAGE = 7;

/** A button of the column: everything that the main screen knows of it. */
interface Offer extends Omit<ButtonEntry, "checkOpen" | "btnImg"> {
  /** Drawn by `art/entries.ts`. */
  btnImg?: string;
  unLock: UnLockCode;
  /** Is it there now? */
  shown: boolean;
  /** The event on which the column looks again whether it is. */
  event?: string;
  /** When it ends, in server seconds: the column looks again then. */
  ends?: number;
}

const isOpen = (code: string): boolean => Tools.openLock(code) === "";

/** All buttons that the column can have, in their order. */
function offers(): Offer[] {
  const { isSupportPayment: pays, isVerify } = ClientConfig;
  const live = !isVerify;
  const { finishTick = 0 } = StartupTargetPto.startUpInfo ?? {};
  const eager = CheckinPto.canGet >= SIGN_PAGE && CheckinPto.hadGot >= SIGN_PAGE;
  // Its dots stay lit after its end, when nothing leads there.
  const sealEnd = ActivityFengjinPto.checkIsOpen() ? ActivityFengjinPto.info?.endTime : undefined;
  const pushed = pays && live && GiftRcmdPto.isOpen;
  return [
    {
      btnName: "点将",
      btnImg: "btn_recharge05",
      toView: ViewConfig.RECRUIT_VIEW,
      unLock: Code.DJ,
      red: [Dot.RECRUIT],
      shown: isOpen(Code.DJ),
    },
    {
      btnName: "首充",
      spineName: "ui_recommend02",
      toView: ViewConfig.NEW_PEOPLE,
      unLock: Code.SCLB,
      red: [Dot.GIFT_FRIST],
      shown: pays && live && GiftFirstPayPto.isOpen,
      event: EventConfig.GIFT_FRIST_CLOSE,
    },
    {
      btnName: "签到",
      spineName: "ui_recommend03",
      spineAni: eager ? "2" : "1",
      toView: ViewConfig.SIGN_IN,
      unLock: Code.CHECKIN,
      red: [Dot.ACTIVITY_SIGN],
      shown: CheckinPto.isOpen,
      event: EventConfig.SIGN_UPDATE,
    },
    {
      btnName: "超值礼包",
      btnImg: "btn_recharge15",
      toView: ViewConfig.ACTIVITY,
      unLock: Code.HD,
      red: Object.values(HUB_DOTS),
      isRed: () => isAnyRed([...packButtons(), ...fundButtons()]),
      shown: pays && isOpen(Code.HD),
    },
    {
      btnName: "福利",
      btnImg: "btn_recharge28",
      toView: ViewConfig.WELFARE,
      unLock: Code.FL,
      red: welfareDots(),
      isRed: () => welfareTabs().some(({ redConfig }) => RedDotManager.Instance.isRedDot(redConfig!)),
      shown: isOpen(Code.FL),
      event: EventConfig.CHARGE_MAIN_UPDATE,
    },
    {
      btnName: "活动",
      btnImg: "btn_recharge30",
      toView: ViewConfig.ACTIVITY_ENTRANCE,
      unLock: Code.HUODONG,
      red: [Dot.ACT_ENTRANCE, ...(sealEnd ? [Dot.FENGJIN] : [])],
      shown: live && isOpen(Code.HUODONG),
      event: EventConfig.FENGJIN_TIME_UPDATE,
      ends: sealEnd,
    },
    {
      btnName: "限时挑战",
      btnImg: "btn_recharge29",
      toView: ViewConfig.LIMIT_CHALLENGE_VIEW,
      unLock: Code.XSTZ,
      red: Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_LIMIT_CHALLENGE) ?? {}).map(({ red }) => red),
      shown: live && isOpen(Code.XSTZ),
    },
    {
      btnName: "本服冲榜",
      btnImg: "btn_recharge17",
      toView: ViewConfig.ADVENTURE_RANK,
      unLock: Code.MXCB,
      shown: live && PveAdventureRankPto.isOpen(),
      event: EventConfig.PVE_ADVENTURE_RANK,
      ends: PveAdventureRankPto.endTime,
    },
    {
      btnName: "送2024抽",
      btnImg: "btn_recharge24_01",
      toView: ViewConfig.DRAW,
      unLock: Code.DBDB,
      red: live ? [Dot.DRAW] : [],
      shown: pays && TargetLotteryPto.isOpen,
      event: EventConfig.ACT_DRAW_MAIN_UPDATE,
      ends: TargetLotteryPto.ttInfo?.endTs,
    },
    {
      btnName: "日程",
      btnImg: "btn_recharge25_01",
      toView: ViewConfig.FUNC_PREVIEW,
      unLock: Code.GNYL,
      red: [Dot.FUNCPRE_GET],
      shown: live && SysOpenPto.isShow(),
      event: EventConfig.FUNC_PREVIEW_UPDATE_SHOW,
    },
    {
      btnName: "诸侯之始",
      btnImg: "btn_recharge04_01",
      toView: ViewConfig.START_UP,
      unLock: Code.ZHZS,
      red: [Dot.ACTIVITY_ZHZS],
      shown: pays && live && isOpen(Code.ZHZS) && finishTick > ServerClock.serverTime,
      event: EventConfig.START_UP_UPDATE,
      ends: finishTick,
    },
    {
      btnName: "披荆斩棘",
      btnImg: "btn_recharge26_01",
      toView: ViewConfig.ACT_PJZJ,
      unLock: Code.PJZJ,
      red: [Dot.PJZJ],
      shown: live && ThornsPto.isOpen,
      event: EventConfig.ACT_PJZJ_MAIN_UPDATE,
      ...countsDown(ThornsPto.ttInfo?.endTs),
    },
    {
      btnName: "八荒会盟",
      btnImg: "btn_recharge27_01",
      toView: null,
      clickCallback: () => void JumpViewUtils.gotoLegionBhhm(),
      unLock: Code.BHHM,
      red: [Dot.LEGION_BHHM],
      shown: live && LegionAllyPto.isOpen,
      event: EventConfig.BHHM_MAIN_UPDATE,
      ...countsDown(LegionAllyPto.info?.endTs),
    },
    {
      btnName: "每日福利",
      btnImg: "btn_array_day01",
      toView: ViewConfig.FL,
      unLock: Code.MRJL,
      shown: live && ActivityDailyRewardPto.isOpen,
      event: EventConfig.ACT_DAILY_UPDATE,
      time: ActivityDailyRewardPto.time,
    },
    {
      btnName: "推送礼包",
      spineName: "ui_recommend01",
      toView: ViewConfig.RCMD_VIEW,
      unLock: Code.XSTSLB,
      red: [Dot.ACTIVITY_REC],
      shown: pushed,
      event: EventConfig.GIFT_REC_UPDATE,
      ...countsDown(pushed ? GiftRcmdPto.expireTime : undefined),
    },
    {
      btnName: "限时礼遇",
      btnImg: "btn_recharge31",
      toView: ViewConfig.ACT_DISCOUNT,
      unLock: Code.XSLY,
      red: [Dot.DISCOUNT],
      shown: pays && live && isOpen(Code.XSLY) && XsGiftPto.endTime > ServerClock.serverTime,
      event: EventConfig.DISCOUNT_MAIN_UPDATE,
      ...countsDown(XsGiftPto.endTime),
    },
  ];
}

/** The button counts down to its end. */
const countsDown = (end: number | undefined) => ({ time: end, ends: end });

/** The buttons that the column has now, and the server seconds at which one of them ends. */
export function columnEntries(): { entries: ButtonEntry[]; ends: number[] } {
  const shown = offers().filter((offer) => offer.shown);
  return {
    entries: shown.map(({ shown: _shown, ends: _ends, event: _event, btnImg = "", ...entry }) => ({
      ...entry,
      btnImg,
      checkOpen: (code) => Tools.openLock(code),
    })),
    ends: shown.flatMap(({ ends }) => ends ?? []),
  };
}

export const columnEvents = (): string[] => offers().flatMap(({ event }) => event ?? []);
/** Also those that count only at times. */
export const columnDots = (): string[] => [...offers().flatMap(({ red }) => red ?? []), Dot.FENGJIN];
export const isInColumn = (code: string): boolean => offers().some(({ unLock }) => unLock === code);

/** Does a button call the player? */
export const isEntryRed = ({ red = [], isRed }: ButtonEntry): boolean =>
  isRed?.() ?? red.some((path) => RedDotManager.Instance.isRedDot(path));
