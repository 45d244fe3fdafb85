import type { ActTimeWindow } from "#activities/schema";
import { isRunning } from "#activities/time_window";
import { WonItems } from "#activities/won_items";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { ItemPto } from "#items/item_pto";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { hasFreeGift } from "../daily_gifts";
import type { GiftBuyRecord } from "../schema";
import { digMisc } from "./layers";
import type { DigCellReward, DigCountInfo, DigLayerInfo, thornsCalls } from "./schema";

type Calls = typeof thornsCalls;

/** What `ACT_PJZJ_UPDATE` carries. */
export enum DigChange {
  LAYER_CLEARED = 1,
  RING_CLEARED = 2,
  CELLS_DUG = 3,
  NEW_LAYER = 4,
}

function changeBetween(old: DigLayerInfo, now: DigLayerInfo): DigChange {
  if (old.next !== now.next) return now.next ? DigChange.LAYER_CLEARED : DigChange.NEW_LAYER;
  return old.ring === now.ring ? DigChange.CELLS_DUG : DigChange.RING_CLEARED;
}

/** The dig event: a field of thorns that is cleared ring by ring and layer by layer. */
export class ThornsPto {
  /** Each is nothing until the server has said. */
  static ttInfo?: ActTimeWindow;
  static tlInfo?: DigLayerInfo;
  static tcInfo?: DigCountInfo;
  static tgsInfos?: GiftBuyRecord[];

  @c2s("question") static rpc_server_thorns_time: Send<Calls, "rpc_server_thorns_time">;
  @c2s() static rpc_server_thorns_draw: Send<Calls, "rpc_server_thorns_draw">;
  @c2s() static rpc_server_thorns_next_layer: Send<Calls, "rpc_server_thorns_next_layer">;
  @c2s() static rpc_server_thorns_get_cnt_reward: Send<Calls, "rpc_server_thorns_get_cnt_reward">;
  @c2s() static rpc_server_thorns_gift_buy: Send<Calls, "rpc_server_thorns_gift_buy">;

  @s2c<Calls>()
  static rpc_client_thorns_time(window: ActTimeWindow): void {
    this.ttInfo = window;
    withClock(this.watchBegin, this);
    EventManager.Instance.emit(EventConfig.ACT_PJZJ_MAIN_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_thorns_layer(info: DigLayerInfo): void {
    const old = this.tlInfo;
    this.tlInfo = info;
    if (old) EventManager.Instance.emit(EventConfig.ACT_PJZJ_UPDATE, changeBetween(old, info));
    else {
      EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
      EventManager.Instance.emit(EventConfig.ACT_PJZJ_BEGIN);
    }
    this.itemUpdate();
  }

  @s2c<Calls>()
  static rpc_client_thorns_cnt(info: DigCountInfo): void {
    this.tcInfo = info;
    this.updateMainRed();
    EventManager.Instance.emit(EventConfig.ACT_PJZJ_COUNT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_thorns_gift(gifts: GiftBuyRecord[]): void {
    this.tgsInfos = gifts;
    this.updateRedGift();
    EventManager.Instance.emit(EventConfig.ACT_PJZJ_GIFT_UPDATE);
  }

  /** Comes before the layer record that the dig has made. */
  @s2c<Calls>()
  static rpc_client_thorns_draw(dug: number[], rewards: DigCellReward[], result: number): void {
    if (result !== 1) return;
    WonItems.announceUnheard(
      EventConfig.ACT_PJZJ_RETURN,
      rewards.flatMap(({ items }) => items),
    );
    EventManager.Instance.emit(EventConfig.ACT_PJZJ_RETURN, dug, rewards);
  }

  /** What these two have changed comes as records. */
  @s2c<Calls>() static rpc_client_thorns_gift_buy(): void {}
  @s2c<Calls>() static rpc_client_thorns_get_cnt_reward(): void {}

  static get isOpen(): boolean {
    return isRunning(UnLockConfig.PJZJ, this.ttInfo);
  }

  /** What one dig costs on the present layer. */
  static get digCost(): RewardEntry {
    const { drawItemId, drawCostNum } = digMisc();
    return { id: drawItemId, amount: Tools.getFloorValue(this.tlInfo?.layer ?? 1, drawCostNum) ?? 0 };
  }

  /** The next reward for the count of digs; nothing after the last. */
  static get nextCountReward() {
    const row = this.tcInfo && TableManager.Instance.getTable(TableConfig.INFO_PJZJ_MISSION, this.tcInfo.id + 1);
    return row && { ...row, reached: this.tcInfo!.costAmount >= row.condition };
  }

  static getGiftInfo(giftId: number): GiftBuyRecord | null {
    return this.tgsInfos?.find((entry) => entry.giftId === giftId) ?? null;
  }

  /** Runs again once the event has begun: its records come in the very second of `startTs`, when it isn't open yet. */
  private static readonly watchBegin = (): void => {
    this.updateDots();
    watchUntil(this.ttInfo!.startTs + 1, this.watchBegin);
  };

  /** All dots come and go with the event. */
  private static updateDots(): void {
    this.itemUpdate();
    this.updateMainRed();
    this.updateRedGift();
    MissionPto.checkPjzjMissionRed();
  }

  static itemUpdate(changedIds?: readonly number[]): void {
    const { id, amount } = this.digCost;
    if (!changedIds || changedIds.includes(id))
      setDot(RedDotConfig.PJZJ_DRAW_COUNT, this.isOpen && ItemPto.checkItemEnough(id, amount, false));
  }

  static updateMainRed(): void {
    setDot(RedDotConfig.PJZJ_DRAW_GET, this.isOpen && !!this.nextCountReward?.reached);
  }

  static updateRedGift(): void {
    setDot(RedDotConfig.PJZJ_GIFT, this.isOpen && hasFreeGift(TableConfig.INFO_PJZJ_GIFT, this.tgsInfos ?? []));
  }
}

provideMissions({ running: { [Mission_Type.PJZJ_TASK]: () => ThornsPto.isOpen } });
