import { ActivityTargetPto } from "#activities/target/activity_target_pto";
import { PvpPto } from "#arenas/siege/pvp_pto";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import type { UnLockCode } from "#core/data/unlock_config";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { TargetLotteryPto } from "#draws/wheel/target_lottery_pto";
import { ThornsPto } from "#draws/dig/thorns_pto";
import { CardPto } from "#generals/codex/card_pto";
import { AtlasType } from "#generals/general_const";
import { GeneralFramePto } from "#generals/frames/general_frame_pto";
import { GeneralPto } from "#generals/general_pto";
import { ImperialSealPto } from "#growth/merit/imperial_seal_pto";
import { JiangyinPto } from "#growth/seals/jiangyin_pto";
import { TalentPto } from "#growth/talents/talent_pto";
import { ZhanfaPto } from "#growth/tactics/zhanfa_pto";
import { HorsePto } from "#horses/horse_pto";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { MINE_RPC_OP, MinePto } from "#mines/mine_pto";
import { MineRewardPto } from "#mines/bowl/mine_reward_pto";
import { GuidePto } from "#missions/guides/guide_pto";
import { BasicPto } from "#player/basic_pto";
import { PvePto } from "#pve/campaign/pve_pto";
import { ActivityVoucherPto } from "#shop/voucher_double/activity_voucher_pto";
import { DailyRechargePto } from "#shop/daily_recharge/daily_recharge_pto";
import { GiftChaozhiPto } from "#shop/packs/gift_chaozhi_pto";
import { GiftGrowPto } from "#shop/funds/gift_grow_pto";
import { GiftOptionalPto } from "#shop/optional/gift_optional_pto";
import { MarketPto } from "#shop/market/market_pto";
import { MonthlySignPto } from "#shop/sign_in/monthly_sign_pto";
import { StartupTargetPto } from "#shop/opening/startup_target_pto";
import { XsGiftPto } from "#shop/packs/xs_gift_pto";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { FriendInvitePto } from "#social/friends/friend_invite_pto";
import type { FuncOpenTipsView } from "./func_open_tips_view";
import { announce, MissedFeatures } from "./missed_features";

const showCards = (): void => YuekaPto.redDot();
const showFunds = (): void => GiftGrowPto.redDot();

/** How a feature that opens during play gets its first state; at login the follow-up requests fetch it. */
const reactions: Partial<Record<UnLockCode, () => void>> = {
  KQ() {
    MinePto.rpc_server_mine_info(MINE_RPC_OP.NORMAL);
    MinePto.refreshRedFlag = true;
  },
  JBP: () => MineRewardPto.rpc_server_mine_reward_info(),
  GCLD: () => PvpPto.initEvents(),
  YW: () => RankPto.rpc_server_fetch_rank_info(Rank_Type.MANEUVER),
  GJ() {
    PvePto.onhookLoop();
    PvePto.updateFreeRed();
  },
  WJ: () => GeneralPto.itemUpdate([]),
  ZS: () => GeneralFramePto.updateRed(),
  HORSE() {
    HorsePto.checkRed();
    HorsePto.initEvents();
    CardPto.redUpdate(AtlasType.HORSE);
  },
  JY() {
    JiangyinPto.redDot();
    CardPto.redUpdate(AtlasType.SEAL);
  },
  BW: () => CardPto.redUpdate(AtlasType.TREASURE),
  TALENT: () => TalentPto.setBoxCnt(),
  ZF() {
    ZhanfaPto.itemUpdate([]);
    ZhanfaPto.updateFreeRed();
    ZhanfaPto.checkFreedRed();
  },
  IMPERIAL_SEAL: () => ImperialSealPto.rpc_server_imperial_seal_main(),
  LEGION_BRAWL: () => LegionBrawlPto.rpc_server_legion_brawl_turn_info(),
  YQ: () => FriendInvitePto.checkRed(),
  SD() {
    MarketPto.chcekRed();
    MarketPto.rpc_server_market_info(ShopType.SECRET_ID);
  },
  YK: showCards,
  YKZSK: showCards,
  JSCZLB: showFunds,
  DJTCZLB: showFunds,
  ZGTSLB: showFunds,
  ZHZS: () => StartupTargetPto.updateRed(),
  CZLB: () => GiftChaozhiPto.redDot(),
  XSLY: () => XsGiftPto.updateRed(),
  ZXLB: () => GiftOptionalPto.rpc_server_activity_gift_optional_info(),
  MRQD: () => MonthlySignPto.rpc_server_monthly_sign_info(),
  MRCZ: () => DailyRechargePto.rpc_server_daily_recharge_info(),
  DQFB() {
    ActivityVoucherPto.checkRed();
    ActivityVoucherPto.rpc_server_voucher_double_info();
  },
  DB() {
    ActivityTargetPto.taskRedUpdate();
    ActivityTargetPto.giftRedUpdate();
  },
  DBDB() {
    TargetLotteryPto.rpc_server_target_lottery_time();
    TargetLotteryPto.rpc_server_target_lottery_info();
  },
  PJZJ: () => ThornsPto.rpc_server_thorns_time(),
};

/** Answers newly opened features: fetches their state and shows them to the player. */
export class FuncOpenManager {
  private static instance?: FuncOpenManager;
  static get ins(): FuncOpenManager {
    return (FuncOpenManager.instance ??= new FuncOpenManager());
  }

  /** Since then features may open here that another device has led the player through already. */
  private wasElsewhere = false;

  init(): void {
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpenHandler, this);
    EventManager.Instance.on(EventConfig.PLAYED_ELSEWHERE, () => (this.wasElsewhere = true), this);
  }

  onFuncOpenHandler(code: string): void {
    if (Object.hasOwn(reactions, code)) reactions[code as UnLockCode]!();
    UserCmdPto.redUpdate(code);
    const row = BasicPto.getLockLvTabel(code);
    if (this.wasElsewhere && row?.guide && GuidePto.getGuide(row.guide)) return;
    if ((row?.showView || row?.preViewDesc) && isLeading()) MissedFeatures.add(code);
    else announce(code);
  }
}

/** A guide runs, or the notice that it follows is open: neither is to be broken off by the next feature. */
function isLeading(): boolean {
  const { viewName } = ViewConfig.FUNC_OPEN_TIPS;
  const views = ViewManager.Instance;
  return GameConst.IS_SYS_GUIDING || (views.isOpen(viewName) && (views.getView(viewName) as FuncOpenTipsView).hasGuide);
}
