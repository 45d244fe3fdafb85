import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { HorseBagPto } from "../bag/horse_bag_pto";
import { LOCKED_STALL } from "../horse_const";
import { areHorsesOpen } from "../horse_rules";
import type { HorseStableInfo } from "../schema";
import { milestones, patrolMisc } from "./patrol_rules";
import type { HorseOnHookEntry, HorseOnHookReward, patrolCalls } from "./schema";

type Calls = typeof patrolCalls;

/** The share of the cap from which the income is worth fetching. */
const WORTH_FETCHING = 0.3;

/** The patrol: its stables, and the feed that the horses in them bring. */
export class HorsePatrolPto {
  /** The stables by ascending quality. */
  static hookList?: HorseStableInfo[];
  /** The feed: waiting, drawn so far, and the milestones claimed. */
  static curHad?: number;
  static curGot?: number;
  static accDrawed?: number[];
  /** The income is being polled. */
  static isRedFlag = false;
  /** The older form of the patrol. */
  static hookInfo?: HorseOnHookEntry[];
  static hookCount?: number;
  static hookRewards?: HorseOnHookReward[];

  @c2s("question") static rpc_server_horse_hook_info: Send<Calls, "rpc_server_horse_hook_info">;
  @c2s() static rpc_server_horse_hook_draw: Send<Calls, "rpc_server_horse_hook_draw">;
  @c2s() static rpc_server_horse_hook_draw_acc_reward: Send<Calls, "rpc_server_horse_hook_draw_acc_reward">;
  @c2s() static rpc_server_horse_hook_up: Send<Calls, "rpc_server_horse_hook_up">;
  @c2s() static rpc_server_horse_hook_down: Send<Calls, "rpc_server_horse_hook_down">;
  @c2s() static rpc_server_horse_hook_extend: Send<Calls, "rpc_server_horse_hook_extend">;

  @s2c<Calls>()
  static rpc_client_horse_hook_info(curHad: number, curGot: number, accDrawed: number[]): void {
    this.curHad = curHad;
    this.curGot = curGot;
    this.accDrawed = accDrawed;
    this.checkOnHookRewardRed();
    if (!this.isRedFlag && !RedDotManager.Instance.isRedDot(RedDotConfig.HORSE_ONHOOK_REWARD)) {
      this.isRedFlag = true;
      GlobalSchedule.Instance.schedule(this.watchIncome, patrolMisc().hookIncomeRate);
    }
    EventManager.Instance.emit(EventConfig.HORSE_ONHOOK_UPDATE);
  }

  /** Asks for the income in every period, until it is worth fetching. */
  private static watchIncome(): void {
    if (!RedDotManager.Instance.isRedDot(RedDotConfig.HORSE_ONHOOK_REWARD)) return HorsePatrolPto.rpc_server_horse_hook_info();
    GlobalSchedule.Instance.unschedule(HorsePatrolPto.watchIncome);
    HorsePatrolPto.isRedFlag = false;
  }

  @s2c<Calls>()
  static rpc_client_horse_hook_list(stables: HorseStableInfo[]): void {
    this.hookList = stables.toSorted((a, b) => a.slotType - b.slotType);
    HorseBagPto.hookIds = this.hookList.flatMap(({ hidList }) => hidList.filter((hid) => hid && hid !== LOCKED_STALL));
    HorseBagPto.checkFusionRed();
    this.checkOnHookReplaceRed();
    EventManager.Instance.emit(EventConfig.HORSE_ONHOOK_LIST);
  }

  // What these five change comes with the next income or list.
  @s2c<Calls>() static rpc_client_horse_hook_draw(): void {}
  @s2c<Calls>() static rpc_client_horse_hook_draw_acc_reward(): void {}
  @s2c<Calls>() static rpc_client_horse_hook_up(): void {}
  @s2c<Calls>() static rpc_client_horse_hook_down(): void {}
  @s2c<Calls>() static rpc_client_horse_hook_extend(): void {}

  @s2c<Calls>()
  static rpc_client_horse_on_hook_info(entries: HorseOnHookEntry[], count: number): void {
    this.hookInfo = entries;
    this.hookCount = count;
  }

  @s2c<Calls>()
  static rpc_client_horse_on_hook_reward(rewards: HorseOnHookReward[]): void {
    this.hookRewards = rewards;
    EventManager.Instance.emit(EventConfig.HORSE_ONHOOK_REWARD_UPDATE);
  }

  /** The dot of one slot, from 0, of a stable. */
  static getHookRedKey(quality: number, index: number): string {
    return `${RedDotConfig.HORSE_ONHOOK_REPLACE}${quality}_${index}`;
  }

  static checkOnHookReplaceRed(): void {
    if (!this.hookList || !areHorsesOpen()) return;
    const slots = this.hookList.flatMap(({ slotType, hidList }) =>
      hidList.map((hid, i) => ({ path: this.getHookRedKey(slotType, i), lit: wantsOtherHorse(hid, slotType) })),
    );
    for (const { path, lit } of slots) {
      RedDotManager.Instance.insertNode(path);
      setDot(path, lit);
    }
    setDot(
      RedDotConfig.HORSE_ONHOOK_REPLACE,
      slots.some(({ lit }) => lit),
    );
  }

  static checkOnHookRewardRed(): void {
    const { curHad, curGot = 0, accDrawed } = this;
    const due = (threshold: number): boolean => threshold <= curGot && !accDrawed?.includes(threshold);
    setDot(RedDotConfig.HORSE_ONHOOK_REWARD_ALL, curHad !== undefined && milestones().some(due));
    setDot(RedDotConfig.HORSE_ONHOOK_REWARD, curHad !== undefined && curHad >= WORTH_FETCHING * patrolMisc().maxHookIncome);
  }
}

/** Would an idle horse bring more in this slot of a stable? */
function wantsOtherHorse(hid: string, stableQuality: number): boolean {
  if (hid === LOCKED_STALL) return false;
  const idle = HorseBagPto.getHorseList().filter((horse) => !HorseBagPto.hookIds.includes(horse.hid));
  if (!hid) return idle.length > 0;
  const standing = HorseBagPto.getHorseItem(hid);
  return !!standing && standing.qua !== stableQuality && idle.some(({ qua }) => qua === stableQuality);
}
