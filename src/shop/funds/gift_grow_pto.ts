import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { asOfferDot, provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { isClaimable } from "../reward_track";
import { FUNDS } from "./funds";
import type { giftGrowCalls, GrowFundInfo, GrowthFundReward } from "./schema";

type Calls = typeof giftGrowCalls;

/** The funds that pay for growth. */
export class GiftGrowPto {
  private static readonly funds = new Map<number, GrowFundInfo>();

  @c2s() static rpc_server_gift_grow_draw: Send<Calls, "rpc_server_gift_grow_draw">;

  /** Funds that the message leaves out stay as they are. */
  @s2c<Calls>()
  static rpc_client_gift_grow_info(funds: GrowFundInfo[]): void {
    for (const fund of funds) this.funds.set(fund.type, fund);
    this.redDot();
    EventManager.Instance.emit(EventConfig.DEVELOP_GIFT_UPDATE);
  }

  /** Shows which fund has something to claim. */
  static redDot(): void {
    if (!ClientConfig.isSupportPayment) return;
    for (const [key, { unlock, claimDot }] of Object.entries(FUNDS)) {
      const type = Number(key);
      setDot(claimDot, (this.isBuy(type) || !Tools.openLock(unlock)) && !!this.getGiftInfos(type)?.some(isClaimable));
    }
  }

  static getGiftInfos(type: number): GrowthFundReward[] | null {
    return this.funds.get(type)?.rewardList ?? null;
  }

  /** The player's progress in the fund's measure. */
  static curLevel(type: number): number {
    return this.funds.get(type)?.curLevel ?? 0;
  }

  static isBuy(type: number): boolean {
    return !!this.funds.get(type)?.paied;
  }

  /** A fund is listed until its last paid reward is claimed. */
  static isGiftShow(type: number): boolean {
    return !!this.getGiftInfos(type)?.some(({ payDrawed }) => payDrawed !== 2);
  }

  static phase(type: number): number | undefined {
    return this.funds.get(type)?.phase;
  }

  static getGiftTabel(rewardId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_GIFT_GROW, rewardId);
  }

  static getTypeTabel(type: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_GROW_TYPE, type);
  }

  /** The product of the current phase. */
  static getPayId(type: number): string {
    return this.getTypeTabel(type)?.phaseProductIdMap[this.phase(type) ?? 0] ?? "";
  }

  static getEntranceImage(type: number): string {
    return this.getTypeTabel(type)?.entranceImg[this.phase(type) ?? 0] ?? "";
  }
}

for (const { tip, unlock, tipDot } of Object.values(FUNDS)) provideMarks({ [tip]: { code: unlock, show: asOfferDot(tipDot) } });
