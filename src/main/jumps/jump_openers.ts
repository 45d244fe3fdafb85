/*
 * Turns the names in rows of the jump table into screens. An opener usually checks its unlock code
 * with `allowed`, then any state of its own, and ends in `show` or `refuse`, whose true or false
 * it passes on. False does not always come with a toast: where the data it needs is still unset,
 * an opener may give up in silence. State is read from the Pto classes at the moment of the call,
 * and nothing is kept here. The keys of `openers` are what rows refer to, so renaming one cuts off
 * its rows.
 */
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { GeneralFightType } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ShopType, ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { MatchPto } from "#arenas/ladder/match_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { DungeonPto } from "#dungeon/dungeon_pto";
import { GeneralTap } from "#generals/general_const";
import { TalentPage } from "#growth/talents/talent_pto";
import { LegionPto } from "#legion/legion_pto";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { coverUntilPassed } from "#net/await_answer";
import { PvePto } from "#pve/campaign/pve_pto";
import { gotoVoucher } from "#sdk/goto_voucher";

/**
 * Returns false so that it can end a check: `!lock || refuse(lock)` shows the toast and gives the
 * answer in one step.
 */
function refuse(why: string): false {
  TipsManager.Instance.showTips(why);
  return false;
}

/**
 * True means that the screen was asked for, not that it is there: the promise of `showView` is
 * dropped, so a caller can neither wait for it nor learn that it failed.
 */
function show(entry: ViewEntry, params?: unknown): true {
  void ViewManager.Instance.showView(entry, params);
  return true;
}

/** Is the feature open? If not, the player reads what is missing. */
function allowed(code: string): boolean {
  // An empty text means open. Any other text is itself the toast, and the answer is then false.
  const lock = Tools.openLock(code);
  return !lock || refuse(lock);
}

/**
 * A closed feature stops the chain at `allowed`, so `showView` is not called for it.
 */
const open = (code: string, entry: ViewEntry, params?: unknown): boolean => allowed(code) && show(entry, params);

/** Paid offers are not even mentioned where nothing may be sold. */
const offer = (code: string, entry: ViewEntry, params?: unknown): boolean =>
  ClientConfig.isSupportPayment && !ClientConfig.isVerify && open(code, entry, params);

/**
 * Three names in the table share this. It leads to the same screen as `gotoSign`, which passes 1
 * as `selectType` instead of 7.
 */
const gotoShop = (): boolean => open(UnLockConfig.SD, ViewConfig.WELFARE, { selectType: 7 });

const gotoRank = (kind?: number): boolean => open(UnLockConfig.RANK, ViewConfig.RANK, kind);

/** The openers that rows of the jump table name; each answers whether it opened something. */
export const openers = {
  // The war.
  gotoPass: () => open(UnLockConfig.YTTX, ViewConfig.PASS),
  // Unset campaign data counts as no hook here and gives the toast; `gotoQuickHook` is silent in
  // the same case.
  gotoPassOnhook: () => allowed(UnLockConfig.GJ) && (PvePto.pveInfo?.isHook ? show(ViewConfig.PASS_ONHOOK) : refuse("功能未开启")),
  gotoQuickHook(): boolean {
    // The order decides what the player reads: a closed feature gives a toast, but unset data or
    // no hook gives none. `hasQuickClaim` is read only once both records are there.
    if (!allowed(UnLockConfig.GJ) || !PvePto.pveInfo?.isHook || !PvePto.pveHookInfo) return false;
    return PvePto.hasQuickClaim ? show(ViewConfig.ONHOOK_BUY) : refuse("今日购买已达上限");
  },
  goToCapture: () => open(UnLockConfig.GCLD, ViewConfig.CAPTURE),
  goToPvpMatch(): boolean {
    // An unknown season is silent, while a known one with `isAct` 0 gets the toast below.
    if (!allowed(UnLockConfig.QXZB) || !MatchPto.seasonInfo) return false;
    return MatchPto.seasonInfo.isAct ? show(ViewConfig.PVP_MATCH) : refuse("赛季未开启");
  },
  gotoManeuver: () => open(UnLockConfig.YW, ViewConfig.MANEUVER_VIEW),
  gotoTrial: () => open(UnLockConfig.BFSL, ViewConfig.TRIAL),
  gotoTrialMJ: () => open(UnLockConfig.MJSL, ViewConfig.TRIAL_MINGJIANG),
  gotoAlienInvade: () => open(UnLockConfig.MZRQ, ViewConfig.ALIEN_INVADE),
  gotoDefense: () => open(UnLockConfig.SWJG, ViewConfig.DEFENSE_PAVILION_VIEW),
  // No unlock code is asked here; `isShow` alone decides.
  gotoDungeon: () => (DungeonPto.isShow() ? show(ViewConfig.DUNGEON_VIEW) : refuse("活动未开启")),
  gotoAdventure: () => open(UnLockConfig.YL, ViewConfig.ADVENTURE_VIEW),
  gotoMine: () => open(UnLockConfig.KQ, ViewConfig.MINE_VIEW),

  // Generals and what makes them strong.
  goToRecurit: () => show(ViewConfig.RECRUIT_VIEW),
  gotoGeneral: () => show(ViewConfig.GENERAL, { selectType: GeneralTap.Team, fightType: GeneralFightType.SHIELD }),
  gotoHorseStrength: () => open(UnLockConfig.HORSE, ViewConfig.GENERAL, { selectType: GeneralTap.Bag }),
  gotoHorseCatch: () => open(UnLockConfig.HORSE, ViewConfig.HORSE_CATCH),
  gotoHorseOnhook: () => open(UnLockConfig.HORSE, ViewConfig.HORSE_ONHOOK),
  gotoPrintUp: () => open(UnLockConfig.JY, ViewConfig.SEAL_VIEW, 1),
  gotoTalent(): boolean {
    if (!allowed(UnLockConfig.TALENT)) return false;
    // Closed only after the lock has let the player through, so a refusal leaves that screen as it
    // was.
    ViewManager.Instance.closeIfOpen(ViewConfig.WAR_DRAW);
    return show(ViewConfig.TALENT);
  },
  gotoZhanFa: () => open(UnLockConfig.ZF, ViewConfig.TALENT, TalentPage.DRAW),
  gotoBoxLv: () => show(ViewConfig.BOX_LV),
  /** The forge lies on the main screen. */
  gotoForge(): boolean {
    // Closing the other views is the whole jump, so it counts as success although nothing is
    // shown.
    ViewManager.Instance.closeAllViewExceptMain();
    return true;
  },
  gotoTreasure: () => open(UnLockConfig.BW, ViewConfig.TREASURE_MENU),
  gotoTreasureRecruit: () => open(UnLockConfig.BW, ViewConfig.TREASURE_MENU, { selectType: 2 }),
  /** This screen no longer exists. */
  goToTreasureAffairs: () => false,
  goToBuilding: () => open(UnLockConfig.JS, ViewConfig.MILITARY_VIEW),

  // The legion.
  gotoLegion(): boolean {
    if (!allowed(UnLockConfig.LEGION)) return false;
    // Sent before `myInfo` is checked, so listeners hear it even when the opener then answers
    // false without a toast.
    EventManager.Instance.emit(EventConfig.OPEN_LEGION_MISSION);
    return !!LegionPto.myInfo && show(LegionPto.inLegion() ? ViewConfig.LEGION : ViewConfig.LEGION_CREATE_MENU);
  },
  gotoLegionRedPack: () => open(UnLockConfig.LEGION, ViewConfig.LEGION_RED_PACKET),
  /** Never reports success: lists that lead here stay open. */
  gotoLegionShop(): boolean {
    if (!allowed(UnLockConfig.LEGION) || !LegionPto.myInfo) return false;
    if (!LegionPto.inLegion()) return refuse("请先加入军团");
    show(ViewConfig.LEGION_SHOP);
    return false;
  },
  /** It opens with the answer. */
  gotoLegionBrawl(): boolean {
    // No lock is checked, and true is returned without waiting for the server.
    LegionBrawlPto.rpc_server_legion_brawl_user_info(1);
    coverUntilPassed();
    return true;
  },
  gotoLegionBhhm(): boolean {
    if (LegionPto.inLegion()) return show(ViewConfig.LEGION_BHHM);
    // The toast and a screen come together here, yet the answer is false, because the screen is
    // not the one the jump was meant for.
    refuse("请先加入/创建一个军团");
    show(ViewConfig.LEGION_CREATE_MENU);
    return false;
  },

  // Missions, shops and offers.
  gotoMission: () => open(UnLockConfig.RCRW, ViewConfig.MISSION_VIEW),
  gotoSign: () => show(ViewConfig.WELFARE, { selectType: 1 }),
  gotoRank,
  gotoPassRank: () => gotoRank(Rank_Type.PVE),
  gotoRecharge: gotoVoucher,
  gotoVoucher,
  gotoShop,
  gotoResShop: gotoShop,
  gotoResHeiShi: gotoShop,
  // Has a code of its own, so it still opens when the shop's code `SD` is closed.
  gotoActivity: () => open(UnLockConfig.HD, ViewConfig.ACTIVITY, ShopType.ACTIVITY_ID),
  gotoNewPeople: () => offer(UnLockConfig.SCLB, ViewConfig.NEW_PEOPLE),
  gotoCZGift: () => offer(UnLockConfig.CZLB, ViewConfig.CZ_GIFT),
  // This and the next opener share one screen; they differ in the unlock code and in the 1 or 2
  // passed to it.
  gotoMonthCard: () => offer(UnLockConfig.YK, ViewConfig.MONTH_CARD, 1),
  gotoZsCard: () => offer(UnLockConfig.YKZSK, ViewConfig.MONTH_CARD, 2),
  gotoGift: () => open(UnLockConfig.XSTSLB, ViewConfig.RCMD_VIEW),
};
