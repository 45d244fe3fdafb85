import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { MatchPto } from "#arenas/ladder/match_pto";
import { PvpPto } from "#arenas/siege/pvp_pto";
import { ClientConfig } from "#core/settings/client_config";
import { CommonTipsConfig as Tip } from "#core/catalogues/common_tips_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig as Code } from "#core/data/unlock_config";
import { provideFacts } from "#core/data/facts";
import { LegionPto } from "#legion/legion_pto";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { MinePto } from "#mines/mine_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import { ActivityVoucherPto } from "#shop/voucher_double/activity_voucher_pto";
import { FriendInvitePto } from "#social/friends/friend_invite_pto";
import { SoldierPto } from "#treasures/military/soldier_pto";
import type { userCmdCalls } from "../schema";

type Calls = typeof userCmdCalls;

const setDot = (path: string, on: boolean): void => RedDotManager.Instance.setRedPointCnt(path, on ? 1 : 0);

/** Shows a mark as a red dot. */
const dot = (path: string, tip: string) => (): void => setDot(path, UserCmdPto.getTipBoolen(tip));
/** The same for what is sold: without payment the dot stays as it is. */
const paid = (path: string, tip: string) => (): void => {
  if (ClientConfig.isSupportPayment) dot(path, tip)();
};
const redUpdate = (code: string) => (): void => UserCmdPto.redUpdate(code);

/** What a mark means, by its key; marks without a rule are only kept. */
const TIP_RULES: Record<string, (on: boolean) => void> = {
  [Tip.FRIEND_APPLY]: redUpdate(Code.HY),
  [Tip.FRIEND_REWARD]: redUpdate(Code.HY),
  [Tip.PVP_DEF_REPORT]: (on) => (PvpPto.logRedFlag = on),
  [Tip.MATCH_DEF_REPORT]: (on) => (MatchPto.logRedFlag = on),
  [Tip.MANEUVER_REPORT]: (on) => (ManeuverPto.logRedFlag = on),
  [Tip.MINE_LOG]: (on) => (MinePto.logRedFlag = on),
  [Tip.LEGION_INTRO_CHANGE]: (on) => (LegionPto.noticeRedFlag = on),
  [Tip.FRIEND_INVITE]: (on) => (FriendInvitePto.loginRedFlag = on),
  [Tip.WMG_PROGRAME_GUIDE]: () => WechatGamePto.checkMiniProgressRed(),
  [Tip.WMG_DESKTOP_GUIDE]: () => WechatGamePto.checkDesktopRed(),
  [Tip.WMG_DAILY_SHARE]: () => WechatGamePto.checkDailyShareRed(),
  [Tip.GIFT_NEWBIE]: redUpdate(Code.SCLB),
  [Tip.GIFT_FRIST]: redUpdate(Code.SCLB),
  [Tip.MONTH_CARD]: redUpdate(Code.YK),
  [Tip.FOREVER_RED]: redUpdate(Code.YKZSK),
  [Tip.JS_RED]: redUpdate(Code.JSCZLB),
  [Tip.DJT_RED]: redUpdate(Code.DJTCZLB),
  [Tip.ZG_RED]: redUpdate(Code.ZGTSLB),
  [Tip.ZX_RED]: redUpdate(Code.ZXCZLB),
  [Tip.FLJJ_RED]: redUpdate(Code.CZHKLB),
  [Tip.REC_RED]: paid(Dot.ACTIVITY_REC, Tip.REC_RED),
  [Tip.FESTIVAL_RED]: paid(Dot.ACTIVITY_FESTIVAL_TIP, Tip.FESTIVAL_RED),
  [Tip.IMPERIAL_SEAL]: dot(Dot.ACTIVITY_CGYX, Tip.IMPERIAL_SEAL),
  [Tip.LEGION_BOSS]: redUpdate(Code.LEGION),
  [Tip.FA_OPEN]: redUpdate(Code.YZ),
  [Tip.SOLDIER_UNLOCK]: (on) => (SoldierPto.condUnlockDot = on),
  [Tip.GENERAL_RECM]: redUpdate(Code.TJZR),
  [Tip.DRAW_BUY_RED]: redUpdate(Code.DBDB),
  [Tip.GENERAL_CONVERT]: redUpdate(Code.WJ),
  [Tip.VOUCHER_DOUBLE]: (on) => (ActivityVoucherPto.lookRedFlag = on),
};

/** The red dots of a feature that follow from marks, by its unlock code. */
const CODE_RULES: Record<string, () => void> = {
  [Code.SCLB]: () => {
    if (ClientConfig.isSupportPayment) setDot(Dot.GIFT_FRIST_ONE, UserCmdPto.isMarked(Tip.GIFT_FRIST));
  },
  [Code.YK]: paid(Dot.ACTIVITY_MOUTH_TIP, Tip.MONTH_CARD),
  [Code.YKZSK]: paid(Dot.ACTIVITY_FOREVER_TIP, Tip.FOREVER_RED),
  [Code.JSCZLB]: paid(Dot.ACTIVITY_DEVELOP0_TIP, Tip.JS_RED),
  [Code.DJTCZLB]: paid(Dot.ACTIVITY_DEVELOP1_TIP, Tip.DJT_RED),
  [Code.ZGTSLB]: paid(Dot.ACTIVITY_DEVELOP2_TIP, Tip.ZG_RED),
  [Code.ZXCZLB]: paid(Dot.ACTIVITY_DEVELOP3_TIP, Tip.ZX_RED),
  [Code.CZHKLB]: paid(Dot.ACTIVITY_FLJJ_TIP, Tip.FLJJ_RED),
  [Code.HY]: () => {
    dot(Dot.FRIEND_APPLY, Tip.FRIEND_APPLY)();
    dot(Dot.FRIEND_REWARD, Tip.FRIEND_REWARD)();
  },
  [Code.LEGION]: () => UserCmdPto.checkLegionBossRed(),
  [Code.YZ]: () => EventManager.Instance.emit(EventConfig.YZ_RED),
  [Code.TJZR]: dot(Dot.GENERAL_BAG_RECM, Tip.GENERAL_RECM),
  [Code.DBDB]: dot(Dot.DRAW_MISSION_NOBUY, Tip.DRAW_BUY_RED),
  [Code.WJ]: dot(Dot.GENERAL_CONVERT, Tip.GENERAL_CONVERT),
};

/** The player's standing on the game server: scenes, heartbeats, and the server's marks for what is new to look at. */
export class UserCmdPto {
  /** The marks by their key in `CommonTipsConfig`; 0 is cleared. */
  private static readonly _commonTipsMap = new Map<string, number>();

  @c2s() static rpc_server_enter_scene: Send<Calls, "rpc_server_enter_scene">;
  @c2s() static rpc_server_heartbeat: Send<Calls, "rpc_server_heartbeat">;
  @c2s() static rpc_server_fightd_reserve: Send<Calls, "rpc_server_fightd_reserve">;
  @c2s() static rpc_server_common_tips_click: Send<Calls, "rpc_server_common_tips_click">;

  @s2c<Calls>()
  static rpc_client_user_login_finish(): void {
    EventManager.Instance.emit(EventConfig.USER_LOGIN_FINISH);
  }

  @s2c<Calls>()
  static rpc_client_enter_scene(scene: number, argument: number): void {
    EventManager.Instance.emit("rpc_client_enter_scene", scene, argument);
  }

  @s2c<Calls>()
  static rpc_client_heartbeat(time: number): void {
    EventManager.Instance.emit(EventConfig.HEARTBEAT_BACK, time);
  }

  @s2c<Calls>()
  static rpc_client_common_tips(key: string, value: number): void {
    this._commonTipsMap.set(key, value);
    if (Object.hasOwn(TIP_RULES, key)) TIP_RULES[key]!(value !== 0);
  }

  /** False once the player has looked; a mark that the server never sent counts as set. */
  static getTipBoolen(key: string): boolean {
    return this._commonTipsMap.get(key) !== 0;
  }

  /** True only for a mark that the server has sent. */
  static isMarked(key: string): boolean {
    return !!this._commonTipsMap.get(key);
  }

  /** The player has looked; the view clears the red dot itself. */
  static setCommonTips(key: string): void {
    this._commonTipsMap.set(key, 0);
    this.rpc_server_common_tips_click(key);
  }

  /** Computes the red dot of a feature anew, from the marks; nothing while the feature is locked. */
  static redUpdate(code: string): void {
    if (Object.hasOwn(CODE_RULES, code) && !Tools.openLock(code)) CODE_RULES[code]!();
  }

  static checkLegionBossRed(): void {
    setDot(Dot.LEGION_BOSS_REWARD, LegionBossPto.isOpen && this.isMarked(Tip.LEGION_BOSS));
  }
}

provideFacts({ hasCommonTip: (key) => UserCmdPto.getTipBoolen(key) });
