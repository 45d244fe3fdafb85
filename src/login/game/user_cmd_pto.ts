import { CommonTipsConfig as Tip } from "#core/catalogues/common_tips_config";
import { provideFacts } from "#core/data/facts";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import type { userCmdCalls } from "../schema";

type Calls = typeof userCmdCalls;

/** What a mark means. */
interface MarkRule {
  /** The unlock code of its feature: all rules of the code are applied at once, only while it is open, and again when it opens. */
  code?: string;
  /** Gets false once the player has looked. */
  show?(on: boolean): void;
}

const rules = new Map<string, MarkRule>();

/** A room hands in what its marks mean, by their keys, below its own protocol class. Marks without a rule are only kept. */
export function provideMarks(own: Readonly<Record<string, MarkRule>>): void {
  for (const [key, rule] of Object.entries(own)) rules.set(key, rule);
}

/** Shows a mark as a red dot. */
export const asDot =
  (path: string) =>
  (on: boolean): void =>
    setDot(path, on);
/** The same for what is sold: without payment the dot stays as it is. */
export const asOfferDot =
  (path: string) =>
  (on: boolean): void => {
    if (ClientConfig.isSupportPayment) setDot(path, on);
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
    const code = rules.get(key)?.code;
    if (code) this.redUpdate(code);
    else this.applyMark(key);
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
    if (Tools.openLock(code)) return;
    for (const [key, rule] of rules) if (rule.code === code) this.applyMark(key);
  }

  private static applyMark(key: string): void {
    rules.get(key)?.show?.(this.getTipBoolen(key));
  }

  /** The boss is here on some days only, so its dot is set anew on each. */
  static checkLegionBossRed(): void {
    this.applyMark(Tip.LEGION_BOSS);
  }
}

/** Puts out the dot of something new, if it is lit, and tells the server that the player has looked. */
export function markSeen(dot: string, key: string): void {
  if (!RedDotManager.Instance.isRedDot(dot)) return;
  UserCmdPto.setCommonTips(key);
  setDot(dot, false);
}

provideFacts({ hasCommonTip: (key) => UserCmdPto.getTipBoolen(key) });

provideMarks({
  [Tip.WMG_PROGRAME_GUIDE]: { show: () => WechatGamePto.checkMiniProgressRed() },
  [Tip.WMG_DESKTOP_GUIDE]: { show: () => WechatGamePto.checkDesktopRed() },
  [Tip.WMG_DAILY_SHARE]: { show: () => WechatGamePto.checkDailyShareRed() },
});
